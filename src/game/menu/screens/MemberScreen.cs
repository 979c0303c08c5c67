// Everything about a member: level, job and strength; what heroes wear, or how far the others are in their jobs; and all skills.
using Tollmire.App;
using Tollmire.Party;
using static Tollmire.Party.CharacterRecord;

namespace Tollmire.Menu;

/// <summary>
/// The upper half is alike for everybody. Below it, those with jobs get a button for their ranks
/// and the others see their equipment, so the number of buttons differs and Opens says what each
/// one means.
/// </summary>
public sealed class MemberScreen(gameSystem game, int chr) : Screen(game)
{
    const int Jobs = 0, Skills = 1, Small = 1;

    /// <summary>What lasts between battles, called as in the help. Idleness changes the figures above, and says so.</summary>
    static readonly (int Ailment, Text Name)[] ailments =
    [
        (Poisoned, new("どく", "Poison")), (Paralyzed, new("まひ", "Paralysis")),
        (Idle, new("すいじゃく：ＨＰとＭＰが半分。宿屋で治る", "Idle: half of HP and MP. A night at an inn helps.")),
    ];

    readonly Choice buttons = new(game) { AlwaysShown = true };

    public override Text Title { get; } = new(game.party.get_chr_name(chr), game.party.get_chr_name(chr));

    /// <summary>Heroes and animals have no other job.</summary>
    bool HasJobs => chr is >= Heroes and < FirstAnimal;

    /// <summary>What the button in that place opens.</summary>
    int Opens(int button) => HasJobs ? button : Skills;

    /// <summary>
    /// With a single button its number is 0, the same as Jobs; Opens turns it into Skills for
    /// heroes and animals.
    /// </summary>
    public override void Open() => buttons.Reset(HasJobs ? 2 : 1);

    public override void Step()
    {
        // While this variable is 1 the buttons are not even stepped, and the screen can only be
        // looked at.
        const int OnlyToLookAt = hensu_map_msg_block - 1;
        if (app.scr_hensu[OnlyToLookAt] == 1 || !buttons.Step()) return;
        snd.Play(sound_id_decide);
        menu.add_menu(Opens(buttons.Chosen) == Jobs ? new JobRanksScreen(game, chr) : new SkillsScreen(game, chr));
    }

    public override void Draw()
    {
        DrawFigures();
        DrawStrength();
        draw.Rule(8, 236);
        if (HasJobs) buttons.Button(0, Say("Ｊｏｂ．ランク確認", "View Job Rank"), 216, 264, 288, 64);
        else DrawEquipment();
        // The skills come last in either case: button 1 beside the job ranks, button 0 alone.
        buttons.Button(buttons.Count - 1, Say("スキル確認", "View Skills"), 216, 364, 288, 64);
    }

    void DrawFigures()
    {
        const int ExperienceMark = 193, NextMark = 70, Left = 190, Middle = 376, Right = 500, End = 664, Top = 66, Pitch = 26, MostDigits = 7;
        Figures who = menu.boxes.Of(chr);
        ref readonly Member member = ref party.Member(chr);
        int level = Top, next = Top + Pitch, job = Top + 2 * Pitch;
        draw.draw_ptn_sub2(who.Picture, 90, 62, 400, 400);
        menu.boxes.Amounts(who, Left, Top, Pitch);

        menu.boxes.LevelOf(who, Middle, level);
        draw.draw_ptn(ExperienceMark, Right, level);
        draw.draw_kazu_img(member.Experience, 1, End, level + 2, 0, Small);
        draw.draw_ptn(NextMark, Right, next);
        // At the top level there is no next one to count towards, so minus signs stand in the
        // place of the number.
        if (who.Level >= TopLevel) draw.minus_draw(End, next + 2, MostDigits, 0, Small);
        else draw.draw_kazu_img(member.NextLevel, 1, End, next + 2, 0, Small);
        menu.boxes.Rank(chr, member.Job, Middle, next, End - 40, job + 2);

        // These letters hold to the end of the method, so the widths measured in the loop are
        // those of the names drawn there.
        using var letters = draw.Letters(20);
        draw.Label(data.type_name_tbl[chr], Left, job - 2);
        draw.Label(party.get_chr_job_name(chr), Middle, job - 2);
        int x = Left;
        foreach (var (ailment, name) in ailments)
        {
            // Status is a set of bits, so several ailments can be shown side by side, each
            // starting where the one before it ended.
            if ((who.Status & ailment) == 0) continue;
            x = menu.boxes.Ailments(ailment, x, job + Pitch, 24);
            // The name gets what is left up to 8 from the right edge; x has already moved past the
            // icon.
            draw.LabelWithin(AppFrame.LogicalWidth - 8 - x, Say(name), x, job + Pitch - 2, TextColour.Gold);
            x += draw.str_getWidth(Say(name)) + 12;
        }
    }

    void DrawStrength()
    {
        // The width of the first name sets the distance for all numbers, which keeps them in line
        // in either language.
        int number = draw.str_getWidth(Say(data.stat_str_tbl[0])) + 50;
        for (int i = 0; i < data.stat_str_tbl.Length; i++)
        {
            // Three in a row: number 4 stands at x = 74 + 210 = 284, y = 170 + 32 = 202.
            int x = 74 + 210 * (i % 3), y = 170 + 32 * (i / 3);
            draw.Label(data.stat_str_tbl[i], x, draw.BesideNumber(y + 4));
            // The order on the screen is that of the names; stat_idx_tbl translates it into the
            // number that chr_para_get wants.
            draw.draw_kazu(party.chr_para_get(chr, data.stat_idx_tbl[i]), 1, x + number, y + 4);
        }
    }

    void DrawEquipment()
    {
        for (int slot = 0; slot < PartyModel.SlotCount; slot++)
        {
            // Two in a row: slot 3 stands at x = 74 + 316 = 390, y = 256 + 52 = 308.
            int x = 74 + 316 * (slot % 2), y = 256 + 52 * (slot / 2);
            draw.draw_ptn(menu.SlotIcon(chr, slot), x, y);
            draw.LabelWithin(250, Say(menu.WornBy(chr, slot)), x + 52, y + 8, TextColour.White);
        }
    }
}
