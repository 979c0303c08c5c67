/*
 * Builds games from the embedded tables with rows added as text, and checks that the game takes
 * the new entries like its own. With makes such a game; several tests first ask an unchanged one
 * for its counts, since these give the next free numbers, and then write rows with them. The games
 * of one test share one host, so what is stored through it passes from one game to the next.
 */
using Tollmire.Data;
using Tollmire.Host;
using Tollmire.Host.Headless;
using Tollmire.Party;
using Tollmire.Tests.Battle;

namespace Tollmire.Tests.Data;

/// <summary>Tables can be continued: a new row is all that a new thing needs.</summary>
public sealed class AppendedTests : IDisposable
{
    readonly HeadlessHost host = new(AssetFolder.Find(), null);
    public void Dispose() => host.Dispose();

    /// <summary>
    /// Rows are put in one after another, and a later row for the same file sees the text with the
    /// earlier ones in it. An empty Behind means the end of the file; otherwise the row follows the
    /// line where that text first occurs. Without rows the dictionary stays empty and the tables
    /// are used unchanged.
    /// </summary>
    gameSystem With(params (string File, string Behind, string Line)[] rows)
    {
        var texts = new Dictionary<string, string>();
        foreach (var (file, behind, line) in rows)
        {
            string text = texts.GetValueOrDefault(file) ?? new StreamReader(typeof(GameData).Assembly.GetManifestResourceStream(file)!).ReadToEnd();
            int at = behind == "" ? text.Length : text.IndexOf('\n', text.IndexOf(behind, StringComparison.Ordinal) + 1) + 1;
            texts[file] = text.Insert(at, line + "\n");
        }
        return new gameSystem(host, texts);
    }

    [Fact]
    public void Items_of_any_kind_follow_the_last_one()
    {
        // The number whisk + 1 is left free: one in a gap has to have no group, just like one
        // behind the last item.
        int whisk = With().data.ItemCount, soup = whisk + 2;
        gameSystem game = With(
            ("items.txt", " 115 |",
                $"""{whisk} | a-test-whisk | "あわだて器" | "Whisk" | 9000 | 3 | sword | all | 77 | SPD+10 | poisons 25, blinds 10 | """
                + """ "よくまざる。" | "" | "Mixes well." | "" """),
            ("items.txt", "   1 |", $"""{soup} | a-test-soup | "スープ" | "Soup" | 20 | 3 | both | hp | 700 | 19 | "あたたかい。" | "" | "Warm." | "" """));
        GameData data = game.data;
        Assert.Equal((ItemGroup.Weapon, ItemGroup.None, ItemGroup.Thing, ItemGroup.None, ItemGroup.None),
            (data.GroupOf(whisk), data.GroupOf(whisk + 1), data.GroupOf(soup), data.GroupOf(soup + 1), data.GroupOf(30_000)));
        Assert.Equal((77, 25, 10, 700),
            (data.Item(whisk).Attack, data.EffectOf(whisk, (int)Gear.Poisons), data.EffectOf(whisk, (int)Gear.Blinds), data.Item(soup).Hp));
        Assert.Equal(whisk, data.ItemsOf(ItemGroup.Weapon)[^1]); // anyone may hold it

        PartyModel party = game.party;
        party.AddItems(whisk, 2);
        party.item_soubi_sub(PartyModel.WeaponSlot, whisk, 1, -1, 0, 0);
        Assert.Equal((1, 1, 77), (party.get_have_item_num(whisk, 1), party.chk_equ_party(1, whisk), party.get_chr_equ_param(1, 0)));
        party.AddItems(soup, 1);
        game.menu.item_list_make(ItemGroup.Thing);
        Assert.Contains((short)soup, game.party.have_item_list[..game.party.have_item_list_max]);
    }

    /// <summary>
    /// Each pair of use and place is tried with a row of its own. Either the loader refuses the
    /// pair with exactly the expected reason, or using the thing has to have an effect; idle
    /// gathers the pairs that have none.
    /// </summary>
    [Fact]
    public void A_thing_does_something_wherever_the_build_lets_one_use_it()
    {
        const int Abram = 0;
        int thing = With().data.ItemCount;
        using var battle = new SkillScene();
        var (idle, used) = (new List<string>(), 0);
        foreach (string use in new Words(typeof(UseKind)).All.Where(use => use != "hp-and-mp"))       // there is no room for a fifth ether
            foreach (string where in (string[])["field", "battle"])
            {
                gameSystem game;
                string much = use is "teach" or "throw" ? "fire" : "20";
                string line = $"""{thing} | a-test-thing | "もの" | "Thing" | 20 | | {where} | {use} | {much} | 19 | "もの。" | "" | "Thing." | "" """;
                // The filter lets just this refusal pass, so another mistake in the row still ends
                // the test.
                try { game = With(("items.txt", "   1 |", line)); }
                catch (TableException e) when (e.Reason == $"{use} does nothing {(where == "field" ? "on the field" : "in battle")}") { continue; }
                used++;
                if (!(where == "battle" ? battle.Matters(game.data, thing) : Helps(game))) idle.Add($"{where} {use}");
            }
        Assert.Empty(idle);
        // Without this count the test would also pass if the loader refused nearly everything.
        Assert.InRange(used, 40, 60);

        bool Helps(gameSystem game)
        {
            if (game.data.Item(thing).Use is UseKind.Warp or UseKind.WayOut or UseKind.MonsterBook) return true;      // they open a screen
            // HP 1, MP 0 and three conditions at once give a thing that restores something to work
            // on, so it isn't taken for idle because nothing was amiss.
            game.sys.game_data_init();
            game.party.SetHp(Abram, 1);
            game.party.Record(Abram).Mp = 0;
            game.party.Record(Abram).Status = CharacterRecord.Poisoned | CharacterRecord.Paralyzed | CharacterRecord.Idle;
            return game.party.UseItem(thing, Abram).Worked;
        }
    }

    [Fact]
    public void Whoever_publishes_the_game_says_where_letters_and_reviews_go()
    {
        var platform = With(("pages.txt", "", """contact | "hello@example.org" """),
            ("pages.txt", "", """reviews | "https://example.org/reviews" """)).platform;
        Assert.Equal(("hello@example.org", "example.org"), (platform.ContactAddress, platform.ReviewPage?.Host));
        Assert.Throws<TableException>(() => With(("pages.txt", "", """reviews | "file:///etc" """)));
    }

    /// <summary>Settings that were stored before there was this option keep all the others, and later also this one.</summary>
    [Fact]
    public void A_new_option_begins_for_everybody_as_its_line_says()
    {
        GameData now = With().data;
        int option = now.sys_sav_tbl.Length, place = Setting.FullScreen + now.NewOptions + 1;
        using var saves = new TemporaryFolder();
        using var folder = new UserFolder(saves.Path);
        // Games started from here on read and store in the same temporary folder, which is how
        // settings get from one to the next.
        host.Saves = folder;
        (sbyte[] Settings, Action Store) Started(params (string, string, string)[] rows)
        {
            // The array handed back has to be the game's own, because store must save what the
            // test writes into it.
            gameSystem game = With(rows);
            game.sys.Start();
            game.sys.ReadSettings();
            return (game.app.sys_save, () => game.sys.SaveSystem());
        }

        var (settings, store) = Started();
        (settings[Setting.Written], settings[Setting.MiniMap], settings[Setting.Vibration]) = (1, 4, 0);
        store();
        var bells = ("options.txt", "", $"""{option} | "かね" | "Bells" | {place} | Loud | "なし/小/大" | "Off/Soft/Loud" | "" | "" | "" | "" | "" | "" """);
        (settings, store) = Started(bells);
        // Loud is the third of Off/Soft/Loud, so counted from 0 the option begins with 2, though
        // the stored settings knew nothing of it.
        Assert.Equal((2, 4, 0), (settings[place], settings[Setting.MiniMap], settings[Setting.Vibration]));
        settings[place] = 0;
        store();
        // A stored 0 is a choice too, and must not give way to the 2 from the option's line.
        Assert.Equal(0, Started(bells).Settings[place]);
    }

    [Fact]
    public void A_monster_brings_its_skill_its_thoughts_and_its_group()
    {
        GameData now = With().data;
        int tickle = now.SkillCount, fluff = now.Monsters.Count, group = now.monster_group_tbl.Length;
        // The rows refer to each other by a-test-tickle and a-test-fluff, so one load has to
        // resolve names across five files.
        gameSystem game = With(
            ("skills.txt", $"{tickle - 1} | ", $"""{tickle} | a-test-tickle | "くすぐる" | "Tickle" | | 5 | | harm | one | | | | | paralysis | | 20 | 40 | | """),
            ("monsters.txt", "",
                $"""{fluff} | a-test-fluff | "わたぼこり" | "Fluff" | 0 | 1 | one | 5 | 40 | 10 | 20 | 20 | 20 | 20 | 20 | beast | 9 | 3 | | | | hovers | | """),
            ("monster_skills.txt", "", "a-test-fluff | a-test-tickle, level"),
            ("thinking.txt", "", "a-test-fluff | turn 2 once: now a-test-tickle / else: 40% attack, skill 2"),
            ("monster_groups.txt", " 149 |", $"{group} | a-test-fluff, slime | 1-3 | a-test-fluff 1"));
        GameData data = game.data;
        Monster monster = data.Monster(fluff);
        Assert.Equal((40, MonsterMark.Hovers, MonsterKind.Beast), (monster.Hp, monster.Marks, monster.Kind));
        // SkillSet counts from 1, hence the - 1. The two skills of the row come first, and 999
        // fills the set up to five.
        Assert.Equal([tickle, data.Skills.Numbers["level"], 999, 999, 999], data.monster_skill_tbl[monster.SkillSet - 1].Select(skill => (int)skill));
        short[] thoughts = data.btl_mon_thk_tbl[monster.Thinking];
        Assert.Equal([11, 2, 107, 0, (short)tickle, 1], thoughts[1..7]);
        // thoughts[9] leads to the row for the else branch: the 40% of the line stays 40, and the
        // last choice, which names no chance, ends at 100.
        Assert.Equal([40, 0, 100, 4], data.btl_mon_act_tbl[thoughts[9]]);
        Assert.Equal((false, fluff), (data.IsFormation(group), data.monster_group_tbl[group][0]));
        Assert.Equal(SkillEffect.Paralysis, data.Skill(tickle).Effect);
        Assert.Equal("Gorilla Bomb", data.skill_name_tbl[game.party.sp_skill_name_chk(19, 53)].En); // the animals' own words still follow the last skill
    }
}
