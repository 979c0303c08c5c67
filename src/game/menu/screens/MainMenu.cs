// The main menu: ten entries, and the button that changes the team on the field. It is the lowest screen of the stack.
using Tollmire.Shop;

namespace Tollmire.Menu;

/// <summary>
/// Open collects the texts about place and quest once, and Draw shows them from the fields without
/// asking again.
/// </summary>
public sealed class MainMenu(gameSystem game) : Screen(game)
{
    const int Columns = 5, TeamButton = KEY_DIR_21;

    /// <summary>
    /// The place in this list is the number of the entry, which also picks its icon, caption and
    /// lock from the tables. A new screen needs a row in each of them.
    /// </summary>
    static readonly Func<gameSystem, Screen>[] screens =
    [
        game => new ItemScreen(game), game => new SkillScreen(game), game => new TeamScreen(game),
        game => new StrategyScreen(game), game => new QuestScreen(game),
        game => new EquipmentScreen(game), game => new StatusScreen(game), game => new HelpScreen(game),
        game => new SystemScreen(game), game => new PremiumShop(game),
    ];

    readonly Choice entries = new(game, Columns) { Below = TeamButton };

    public override Text Title => new("MENU", "Menu");

    /// <summary>Where the party is, what for, and how that goes on.</summary>
    string place = "", quest = "";
    (string Upper, string Lower) goal = ("", "");

    public override void Open()
    {
        entries.Reset(screens.Length);
        entries.BelowWorks = party.get_party_num() > 1;
        FieldCharacter leader = hero.Self;
        place = hud.PlaceName(app.scr_hensu[hensu_town], map.map_stop_area_chk(leader.x, leader.y));
        int current = menu.get_now_quest();
        // A negative number means there is none. Requests are asked for only when no ordinary
        // quest is found, and without either the quest texts are not set.
        bool isRequest = current < 0;
        if (isRequest) current = menu.get_now_quest(requests: true);
        if (current < 0) return;
        quest = Line(data.quest_name_tbl[current]);
        // The description of a request starts at its third line, so its row must hold at least
        // five lines; three are enough for an ordinary quest.
        goal = InTwoLines(data.quest_setumei_tbl[current].AsSpan(isRequest ? 2 : 0, 3));
    }

    /// <summary>Of three lines the two that are shorter together become one.</summary>
    (string, string) InTwoLines(ReadOnlySpan<Text> lines)
    {
        // The lengths compared below are those after get_pname_chg, as the text is drawn.
        string first = Line(lines[0]), second = Line(lines[1]), third = Line(lines[2]);
        if (third == "") return (first, second);
        string join = japan ? "" : " ";
        // The second line is part of either join, so comparing the outer two is enough. Lengths
        // 10, 12 and 20 give 10 + 1 + 12 = 23 and 20 in English, where the other way would give 10
        // and 33.
        return first.Length <= third.Length ? (first + join + second, third) : (first, second + join + third);
    }

    string Line(Text line) => talk.get_pname_chg(Say(line));

    public override void Step()
    {
        if (entries.Step())
        {
            // A locked entry stays silent and opens nothing.
            if (IsLocked(entries.Chosen)) return;
            snd.Play(sound_id_decide);
            menu.add_menu(screens[entries.Chosen](game));
        }
        else if (entries.PressedBelow && ChangeTeam()) snd.Play(sound_id_decide);
    }

    /// <summary>While one of two heroes waits on the field, the other team stands where he does.</summary>
    bool ChangeTeam() => hero.AreApart ? hero.ply_main_chg() : party.TakeNextTeam();

    /// <summary>The hero goes on, in other shoes perhaps.</summary>
    public override void Close()
    {
        const int StandsFor = 5;
        tap.Rest(StandsFor);
        chars.SetPace();
    }

    /// <summary>
    /// A lock is a row of exactly two numbers, the variable and the least value it must have: [12,
    /// 3] locks until variable 12 reaches 3. A row of another length, or with a negative variable,
    /// never locks.
    /// </summary>
    bool IsLocked(int entry) => data.main_menu_lock_tbl[entry] is [>= 0 and var variable, var least] && app.scr_hensu[variable] < least;

    public override void Draw()
    {
        for (int i = 0; i < screens.Length; i++)
            entries.IconButton(i, data.fld_menu_idx_tbl[i], data.main_menu_str_tbl[i], 69 + 120 * (i % Columns), 60 + 94 * (i / Columns), dim: IsLocked(i));
        menu.DrawBand();
        entries.ButtonBelow(Say(Menus.TeamNames[app.scr_hensu[Party.PartyModel.CurrentTeam]]), 28, 308, 184, 36);
        if (entries.IsBelow)
        {
            draw.Caption(new Text("左のボタンで、メインとなる", "The main team can be swapped by"), 468, 300);
            draw.Caption(new Text("チームの変更ができます。", "using the left button."), 468, 328);
        }
        else
        {
            // Without a quest the place moves down to the middle of the two lines, 300 and 328.
            draw.Caption(place, 468, quest == "" ? 314 : 300);
            draw.Caption(quest, 468, 328, TextColour.Gold);
        }
        using (draw.Letters(20))
        {
            draw.CaptionWithin(660, goal.Upper, 360, 241, TextColour.White);
            draw.CaptionWithin(660, goal.Lower, 360, 263, TextColour.White);
        }
        menu.DrawParty();
    }
}
