// Parties with as much as there can be, and with next to nothing: every screen must hold and look well with both.
using System.Reflection;
using Tollmire.Menu;
using Tollmire.Party;
using Tollmire.Shop;
using static Tollmire.Party.CharacterRecord;
using static Tollmire.SavedGame;
using Parameter = Tollmire.Party.Parameter;

namespace Tollmire.Tests;

/// <summary>
/// Screens gathers a maker for every screen: Found gets the simple ones by reflection, and the
/// table of others adds those that need chosen arguments. The table must stand before Screens,
/// because static fields are filled in the order of the text. A name may occur in only one of the
/// two, or ToDictionary throws. WithNothing and WithEverything bring a play into the two extreme
/// states in which the screens are looked at.
/// </summary>
public static class TestRoom
{
    /// <summary>Screens that can show more than the game alone tells them.</summary>
    static readonly Dictionary<string, Func<gameSystem, Screen>> others = new()
    {
        ["BagScreen of weapons"] = game => new BagScreen(game, ItemGroup.Weapon),
        ["FollowerScreen for somebody"] = game => new FollowerScreen(game, 0, 3),
        ["HeroEquipmentScreen"] = game => new HeroEquipmentScreen(game, [0, 1, 2], 0),
        ["PracticeScreen for 20 points"] = game => new PracticeScreen(game, 0, 20),
        ["MonsterPageScreen"] = game => new MonsterPageScreen(game, new(game), [30, 31, 0], 0),
        ["UseScreen for herbs"] = game => new UseScreen(game, new ItemUse(game, 5)),
        ["UseScreen for notes"] = game => new UseScreen(game, new ItemUse(game, 62)),
        ["UseScreen for stew"] = game => new UseScreen(game, new ItemUse(game, 14)),
        ["TravelScreen"] = game => new TravelScreen(game, game.data.item_nam_tbl[38], () => { }),
        ["ShopScreen that sells equipment"] = game => Shop(game, Trade.Buy, equipment: 1),
        ["ShopScreen that sells things"] = game => Shop(game, Trade.Buy, equipment: 0),
        ["ShopScreen that buys"] = game => Shop(game, Trade.Sell, equipment: 0),
        ["QuestPagesScreen of requests"] = game => new QuestPagesScreen(game, requests: true),
        ["ShopScreen for points"] = game => new ShopScreen(game, new PointsTrade(game)),
        ["SaveScreen for the lottery"] = game => new SaveScreen(game, SaveFor.Lottery),
    };

    /// <summary>
    /// The shelf is written before the shop opens, so that the screen finds it: 1 for equipment, 0
    /// for things.
    /// </summary>
    static ShopScreen Shop(gameSystem game, Trade trade, short equipment)
    {
        const int Dunestrand = 6;
        game.app.scr_hensu[hensu_shelf] = equipment;
        return game.shop.To(trade, Dunestrand);
    }

    /// <summary>Every screen of the game by its name. Those that open with the game and numbers are found by themselves, the others stand above.</summary>
    public static readonly SortedDictionary<string, Func<gameSystem, Screen>> Screens = new(Found().Concat(others).ToDictionary(), StringComparer.Ordinal);

    /// <summary>
    /// Takes the first public constructor of each concrete screen and leaves the screen out if a
    /// parameter after the game is neither optional nor a value type, as a list would be. The first
    /// parameter isn't checked: it has to accept the game. A constructor with the game, an int and
    /// an optional bool would be called with the game, 0 and the bool's default.
    /// </summary>
    static IEnumerable<KeyValuePair<string, Func<gameSystem, Screen>>> Found() =>
        from type in typeof(Screen).Assembly.GetTypes()
        where type.IsSubclassOf(typeof(Screen)) && !type.IsAbstract
        let parameters = type.GetConstructors()[0].GetParameters()
        where parameters.Skip(1).All(parameter => parameter.HasDefaultValue || parameter.ParameterType.IsValueType)
        select KeyValuePair.Create<string, Func<gameSystem, Screen>>(type.Name,
            game => (Screen)type.GetConstructors()[0].Invoke([game, .. parameters.Skip(1).Select(Usual)]));

    /// <summary>The first chapter, the first member: 0 means something to all screens.</summary>
    static object? Usual(ParameterInfo parameter) => parameter.HasDefaultValue ? parameter.DefaultValue : Activator.CreateInstance(parameter.ParameterType);

    /// <summary>On the field with a hero who owns nothing at all.</summary>
    public static Play WithNothing(this Play play)
    {
        play.ToMap(1);
        // -1 marks an empty slot. Only the record of character 0 is stripped.
        for (int slot = 0; slot < PartyModel.SlotCount; slot++) play.game.party.Record(0).Equipment[slot] = -1;
        return play;
    }

    /// <summary>On the field at the end of the story, with everybody, all of them called by the widest names, and 99 of everything.</summary>
    public static Play WithEverything(this Play play)
    {
        // The play time is 999:59:59 in seconds, 3,599,999.
        const int Spare = 25, TopRank = 9, LastStoryQuest = 68, FirstRequest = 69, LastRequest = 93,
            PlayTime = 999 * 3600 + 59 * 60 + 59, AllAilments = Poisoned | Paralyzed | Idle;
        const int GoldSpent = 1005, FirstCourse = 119, Courses = 12;
        // The map and the moment come first; all that follows is written over the state they
        // leave.
        gameSystem game = play.ToMap(1, "", "q49=2").game;
        short[] hensu = play.app.scr_hensu;
        for (int item = 1; item < game.data.ItemCount; item++)
        {
            // Numbers without a Japanese name are gaps in the table and are not handed out.
            if (game.data.item_nam_tbl[item].Ja == "") continue;
            game.party.item_chk(item, 1, PartyModel.MostHeld);
        }
        game.party.hen_gold_add(PartyModel.MostGold);
        game.shop.kakin_dat_set(Shops.MostPoints, 0);
        play.app.sys_save[Setting.ShopVisited] = 1;
        play.app.scr_flg.AsSpan(FirstCourse, Courses).Fill(1);
        // -1 sets all sixteen bits of the short, so every job is open; the three shorts of the
        // towns below are filled in the same way.
        hensu[hensu_job_open_bits] = -1;
        // Half of the largest int can be added to a counter that already holds as much without
        // overflow.
        foreach (int counter in (int[])[1010, 1037, 1085, 1097, 1099, 1103, 1105]) game.party.Update_Counter(counter, int.MaxValue / 2);
        game.sys.sint_set(hensu, GoldSpent, PartyModel.MostGold);
        hensu.AsSpan(hensu_town_visit_bits, 3).Fill(-1);
        // One byte serves four monsters, and one more takes the remainder: 10 monsters fill 3
        // bytes. -1 sets all bits in each.
        play.app.scr_flg.AsSpan(flg_monster_seen, game.data.Monsters.Count / 4 + 1).Fill(-1);
        // Measured by the English name, whatever language the game runs in; this one quest then
        // gets state 1.
        int longest = Enumerable.Range(0, LastStoryQuest).MaxBy(quest => game.data.quest_name_tbl[quest].En.Length);
        play.app.scr_flg[Menus.QuestStates + longest] = 1;
        // Lets the states 1, 2 and 3 take turns, so that lists show each of them: 69 gets 1, 70
        // gets 2, 71 gets 3.
        for (int quest = FirstRequest; quest <= LastRequest; quest++) play.app.scr_flg[Menus.QuestStates + quest] = (sbyte)(1 + quest % 3);
        for (int chr = 0; chr < Spare; chr++)
        {
            // A reference, not a copy: level, skills, ranks and status are written straight into
            // the party.
            ref Member record = ref game.party.Record(chr);
            game.party.add_party(chr, PartyModel.TeamCount);
            game.party.name_data_set(game.japan ? "マキシミリ" : "WWWWWWWWWW", chr);
            game.party.name_str_set(chr);
            record.Level = TopLevel;
            ((Span<short>)record.Skills).Fill(-1);
            ((Span<short>)record.Ranks).Fill(TopRank);
            // Comes after the level is set, as wherever a test raises somebody.
            game.party.lvup_dat_set(chr, 2);
            // Odd numbers stay healthy, even ones get every ailment, so screens show both kinds
            // side by side.
            if (chr % 2 != 0) continue;
            // Set before the points below, because the most that somebody can have is asked for
            // with the ailments already counted.
            record.Status |= AllAilments;
            game.party.SetHp(chr, game.party.chr_para_get(chr, Parameter.MostHp)); // who is idle has less
            game.party.SetMp(chr, game.party.chr_para_get(chr, Parameter.MostMp));
        }
        // Saved last, so that the saved game holds all of the above. The L matters: 3,599,999,000
        // milliseconds don't fit into an int.
        game.sys.game_save(PlayTime * 1000L, 0);
        return play;
    }
}
