using Tollmire.Input;
using static Tollmire.Party.CharacterRecord;
using static Tollmire.Party.PartyModel;
using Parameter = Tollmire.Party.Parameter;

namespace Tollmire.Menu;

/// <summary>What a box tells about somebody, now or in a saved game.</summary>
public record struct Figures(string Name, int Picture, int Level, int Hp, int MostHp, int Mp, int MostMp, int Status);

/// <summary>How characters are: the large box below the menus and in the save slots, and the cells of lists.</summary>
public sealed class StatusBoxes(gameSystem game) : Subsystem(game)
{
    const int LevelMark = 67, HpMark = 68, MpMark = 69, RankMark = 194, FirstBadge = 201;

    /// <summary>What has a mark; other states of a fighter do not ail him.</summary>
    public const int Ailing = (int)(Ailment.Bending & ~Ailment.Weariness);

    /// <summary>The pixel picture of a character's head.</summary>
    public static int PictureOf(int chr, in Member member) => chr switch
    {
        < Heroes => 400 + chr,
        >= FirstAnimal => 480 + chr,
        _ => 403 + 32 * member.Race + 2 * member.Job + member.Sex,
    };

    public Figures Of(int chr)
    {
        ref readonly Member member = ref party.Member(chr);
        return new(party.get_chr_name(chr), PictureOf(chr, member), member.Level,
            member.Hp, party.chr_para_get(chr, Parameter.MostHp),
            member.Mp, party.chr_para_get(chr, Parameter.MostMp), member.Status);
    }

    /// <summary>Somebody's head.</summary>
    public void Picture(int chr, int x, int y, int alpha = 100, int zoom = 200) =>
        draw.draw_ptn_sub2(PictureOf(chr, party.Member(chr)), x, y, zoom, zoom, alpha);

    readonly Figures[] team = new Figures[TeamSize];

    /// <summary>The team that walks the field, at the lower edge of the screen.</summary>
    public void Party()
    {
        for (int place = 0; place < TeamSize; place++)
        {
            int chr = app.scr_hensu[Teams + TeamSize * app.scr_hensu[CurrentTeam] + place];
            team[place] = chr < 0 ? default : Of(chr);
        }
        Party(team);
    }

    /// <summary>Up to four members side by side, until one has no name.</summary>
    public void Party(ReadOnlySpan<Figures> members)
    {
        const int Left = 76, Top = 390, Width = 138;
        int count = 0;
        while (count < members.Length && members[count].Name != null) count++;
        if (count == 0) return;
        draw.__setColor(TextColour.White);
        draw.window_draw(Left, Top, count * Width + 4, 90, WindowStyle.Framed, 0, 100);
        for (int place = 0; place < count; place++)
        {
            if (place > 0) draw.window_rule(Left + Width * place, Top + 8, 74);
            Box(members[place], Left + Width * place, Top);
        }
    }

    /// <summary>The large box, 138 x 90.</summary>
    public void Box(in Figures who, int x, int y)
    {
        using var letters = draw.Letters(20);
        draw.CaptionWithin(130, who.Name, x + 68, y + 6);
        draw.draw_ptn_sub2(who.Picture, x + 16, y + 26, 200, 200);
        LevelOf(who, x + 6, y + 64);
        HpAndMp(who, x + 58, y + 28, 62, 0, 20);
        Ailments(who.Status, x + 66, y + 66, 24);
    }

    /// <summary>A cell of a list, 290 x 64; its colours are those of the button around it.</summary>
    public void Row(int chr, int x, int y, ButtonLook look)
    {
        Figures who = Of(chr);
        ref readonly Member member = ref party.Member(chr);
        using var letters = draw.Letters(20);
        draw.CaptionWithin(114, who.Name, x + 118, y + 14, look.Colour);
        string job = party.get_chr_job_name(chr);
        draw.LabelWithin(110, job, x + Math.Clamp(277 - draw.str_getWidth(job), 170, 176), y + 14, look.Colour);      // clear of the name, and of the frame
        draw.draw_ptn_sub2(who.Picture, x + 10, y + 14, 200, 200);
        HpAndMp(who, x + 67, y + 38, 60, 75, 0);
        draw.draw_ptn(RankMark, x + 213, y + 38);
        draw.draw_kazu_img(member.Rank + 1, 1, x + 264, y + 40, 0, 1);
        if (member.Team > 0) draw.draw_ptn(FirstBadge + member.Team, x + 22, y - 4);
        Ailments(who.Status, x + 44, y + 13, 0, down: 15);
    }

    public void LevelOf(in Figures who, int x, int y)
    {
        draw.draw_ptn(LevelMark, x, y);
        draw.draw_kazu_img(who.Level + 1, 1, x + 42, y + 2, 0, 1);
    }

    /// <summary>HP and below them MP, each with the most there can be.</summary>
    public void Amounts(in Figures who, int x, int y, int pitch)
    {
        Amount(HpMark, 0, who.Hp, who.MostHp, x, y);
        Amount(MpMark, 1, who.Mp, who.MostMp, x, y + pitch);
    }

    void Amount(int mark, int mode, int amount, int most, int x, int y)
    {
        const int DigitWidth = 14;
        draw.draw_ptn(mark, x, y - 2);
        draw.hp_mp_kazu_draw(amount, most, draw.OutOf(most, x + 140, y), y, mode, -1, 0, DigitWidth);
    }

    /// <summary>The rank in a job, and how much of the way to the next one is done.</summary>
    public void Rank(int chr, int job, int x, int y, int gaugeX, int gaugeY)
    {
        const int Mastered = 245;
        ref readonly Member member = ref party.Member(chr);
        int rank = member.Ranks[job], needed = party.job_next_exp_get(chr, 0, job);
        draw.draw_ptn(RankMark, x, y);
        draw.draw_kazu_img(rank + 1, 1, x + 51, y + 2, 0, 1);
        if (rank >= TopRank(job)) draw.draw_ptn(Mastered, gaugeX, gaugeY);
        else draw.stat_gage_draw(needed - member.RankPoints[job], needed, gaugeX, gaugeY, GaugeStyle.Rank);
    }

    /// <summary>Name, job and rank of somebody in a line.</summary>
    public void JobLine(int chr, int x, int y)
    {
        int job = party.Member(chr).Job, number = y + 4;
        draw.LabelWithin(160, party.get_chr_name(chr), x, draw.BesideNumber(number));
        using (draw.Letters(20)) draw.Label(party.get_chr_job_name(chr), x + 242, draw.BesideNumber(number));
        Rank(chr, job, x + 167, number - 2, x + 358, number + 2);
    }

    /// <summary>
    /// Both marks with their numbers, which end so many pixels to the right; MP stands below HP, or beside it, where it has room for one digit less.
    /// </summary>
    public void HpAndMp(in Figures who, int x, int y, int numbers, int mpRight, int mpDown)
    {
        const int Digits = 1, Shorter = 6;
        draw.draw_ptn(HpMark, x, y);
        draw.hp_mp_kazu_draw(who.Hp, who.MostHp, x + numbers, y + 2, 0, -1, Digits, 12);
        draw.draw_ptn(MpMark, x + mpRight, y + mpDown);
        draw.hp_mp_kazu_draw(who.Mp, who.MostMp, x + mpRight + numbers - (mpRight > 0 ? Shorter : 0), y + mpDown + 2, 1, -1, Digits, 12);
    }

    /// <summary>A mark for each of them; answers where the next one would be.</summary>
    public int Ailments(int status, int x, int y, int pitch, int down = 0) => AllAilments(status & Ailing, x, y, pitch, down);

    /// <summary>The same with fury and weariness, as enemies show them.</summary>
    public int AllAilments(int status, int x, int y, int pitch, int down = 0)
    {
        for (int i = 0; i < data.stat_darw_list.Length; i++)
        {
            if ((status & data.stat_darw_list[i]) == 0) continue;
            draw.draw_ptn(data.stat_darw_icon_tbl[i], x, y);
            x += pitch;
            y += down;
        }
        return x;
    }
}
