// What a hero wears: four slots, each with a list of what else there is, and the choice of the strongest for him or for all heroes.
using Tollmire.Input;
using Tollmire.Party;

namespace Tollmire.Menu;

/// <summary>
/// Step serves either the open question or the entries, never both at once. A slot opens a
/// SlotScreen; the two entries for the strongest ask first, and WearStrongest then follows with a
/// second question that only tells.
/// </summary>
public sealed class HeroEquipmentScreen(gameSystem game, int[] heroes, int first) : Screen(game)
{
    /// <summary>
    /// The slots come first among the entries, so an entry below Slots is a slot number as it
    /// stands.
    /// </summary>
    const int Slots = PartyModel.SlotCount, Strongest = 4, StrongestForAll = 5, Entries = 6;
    const int NameButton = KEY_DIR_21, Yes = 0;

    readonly Choice entries = new(game, columns: 2) { Below = NameButton };
    readonly Question question = new(game);

    /// <summary>The hero that is shown, of all who can be, and the name of his button.</summary>
    int shown;
    /// <summary>
    /// Holds the hero's name, so it has to be made again whenever shown changes; Show does both.
    /// </summary>
    string strongest = "";

    /// <summary>The open question only tells something.</summary>
    bool tells;

    int Hero => heroes[shown];

    public override Text Title => data.main_menu_str_tbl[5];

    public override void Open()
    {
        entries.Reset(Entries);
        // With one hero there is nobody to go on to, and ShowNext returns at once as well.
        entries.BelowWorks = heroes.Length > 1;
        Show(first);
    }

    void Show(int hero)
    {
        shown = hero;
        string name = party.get_chr_name(Hero);
        strongest = Say($"{name}自動装備", $"{name}'s Strongest");
    }

    /// <summary>
    /// The question gets the first chance to go back; the answer is true only when it had no use
    /// for that.
    /// </summary>
    public override bool Back() => !question.Back();

    public override void Step()
    {
        if (question.IsOpen)
        {
            // Without tells, a yes to the closing notice would dress the heroes again and bring up
            // the same notice anew.
            if (question.Step() && !tells && question.Answer == Yes) WearStrongest();
            return;
        }
        if (entries.Step()) Decide();
        else if (entries.PressedBelow) ShowNext();
    }

    void ShowNext()
    {
        if (heroes.Length == 1) return;
        // Goes round: with three heroes, 2 is followed by 3 % 3 = 0.
        Show((shown + 1) % heroes.Length);
        snd.Play(sound_id_cursor);
    }

    void Decide()
    {
        const int FirstPrompt = 8;
        snd.Play(sound_id_decide);
        if (entries.Chosen < Slots) menu.add_menu(new SlotScreen(game, Hero, entries.Chosen));
        else
        {
            tells = false;
            // Prompts lie in the order of the entries: entry 4 asks prompt 8, for one hero, and
            // entry 5 asks prompt 9, for all.
            question.Ask(new(data, FirstPrompt + entries.Chosen - Strongest));
        }
    }

    void WearStrongest()
    {
        bool all = entries.Chosen == StrongestForAll;
        foreach (int hero in all ? heroes : [Hero]) party.saikyou_soubi_set(hero, 0);
        tells = true;
        question.Ask(new([all
            ? new("全員の装備を自動で行いました。", "The party's strongest equipment was equipped!")
            : new("装備を自動で行いました。", "Equipped strongest equipment!")], []) { Top = 138 });
    }

    public override void Draw()
    {
        DrawHero();
        for (int slot = 0; slot < Slots; slot++) DrawSlot(slot);
        entries.Button(Strongest, strongest, 44, 280, 300, 64);
        entries.Button(StrongestForAll, Say("全員自動装備", "Party Strongest"), 372, 280, 300, 64);
        draw.Rule(8, 356);
        entries.ButtonBelow(party.get_chr_name(Hero), 28, 378, 184, 42);
        draw.Caption(new Text("変更したいそうびを選択してください", "Select equipment change."), 468, 386);
        question.Draw();
    }

    void DrawHero()
    {
        const int LevelMark = 67, Top = 62, Pitch = 24;
        Figures who = menu.boxes.Of(Hero);
        draw.draw_ptn_sub2(who.Picture, 68, 56, 400, 400);
        draw.draw_ptn(LevelMark, 150, Top);
        draw.draw_kazu(who.Level + 1, 1, 220, Top);
        menu.boxes.Amounts(who, 150, Top + Pitch, Pitch);
        using var letters = draw.Letters(20);
        // The width of the first label sets the distance for all numbers, so they line up within
        // each column.
        int number = draw.str_getWidth(Say(data.soubi_str_tbl[0])) + 46;
        for (int i = 0; i < data.soubi_str_tbl.Length; i++)
        {
            int x = 330 + 178 * (i % 2), y = Top + Pitch * (i / 2);
            draw.Label(data.soubi_str_tbl[i], x, draw.BesideNumber(y));
            draw.draw_kazu(party.chr_para_get(Hero, data.soubi_stat_idx_tbl[i]), 1, x + number, y);
        }
    }

    void DrawSlot(int slot)
    {
        // Two columns, filled row by row; the lower slots end at 144 + 68 + 64 = 276, just above
        // the buttons at 280.
        int x = 44 + 328 * (slot % 2), y = 144 + 68 * (slot / 2);
        ButtonLook look = entries.Window(slot, x, y, 300, 64);
        draw.draw_ptn_sub2(menu.SlotIcon(Hero, slot), x + 20, y + 12 + look.Lower, rgb_alpha: look.Light);
        draw.LabelWithin(214, Say(menu.WornBy(Hero, slot)), x + 72, y + 20 + look.Lower, look.Colour);
    }
}
