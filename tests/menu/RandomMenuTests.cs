/*
 * Plays the menus with twenty thousand random inputs from a fixed seed and checks at the end that
 * goods, members and gold have survived. The test fills the bag, weakens the characters and saves
 * before it takes its snapshots, so that a game loaded later can be held against them. Its loop
 * calls OpenMenu whenever no menu is open or the field has been left, notes the type of the top
 * screen and lets Do make one input. All of them draw from one Random, so one more draw anywhere
 * changes the rest of the run.
 */
using Tollmire.App;
using Tollmire.Menu;
using Tollmire.Party;
using Tollmire.Shop;
using Tollmire.Tests.Party;

namespace Tollmire.Tests.Menus;

/// <summary>
/// Somebody who plays with the menus for hours and looks at nothing: things may be used, teams may change, games may be
/// saved, loaded and left, but nothing else can come or go.
/// </summary>
public sealed class RandomMenuTests
{
    const int Deeds = 20_000, MostBacks = 30, LotteryTicket = 321, SkillNotes = 62;

    /// <summary>
    /// Enter stands here three times among thirteen, so 3 of 13 key presses decide something.
    /// </summary>
    static readonly string[] keys = ["up", "down", "left", "right", "enter", "enter", "enter", "page up", "page down", "escape", "pad a", "pad b", "pad left"];

    /// <summary>
    /// Screens the run must have met by its end. Others may turn up too, but one listed here that a
    /// seed does not reach fails the test.
    /// </summary>
    static readonly HashSet<Type> reached =
    [
        typeof(BagScreen), typeof(EquipmentScreen), typeof(FieldSkillScreen), typeof(FollowerScreen), typeof(FormationScreen), typeof(HelpScreen),
        typeof(HeroEquipmentScreen), typeof(ItemScreen), typeof(JobRanksScreen), typeof(LoadScreen), typeof(MainMenu), typeof(MemberScreen),
        typeof(OptionScreen), typeof(PracticeScreen), typeof(QuestPagesScreen), typeof(QuestScreen), typeof(RecordsScreen), typeof(SaveScreen),
        typeof(SkillScreen), typeof(SkillsScreen), typeof(SlotScreen), typeof(StatusScreen), typeof(StickPlaceScreen), typeof(StrategyScreen),
        typeof(SystemScreen), typeof(TacticsScreen), typeof(TeamMembersScreen), typeof(TeamScreen), typeof(UseScreen), typeof(WorldMapScreen),
    ];

    [Theory]
    [InlineData(1)]
    [InlineData(4)]
    [InlineData(3)]
    public void Nothing_is_lost_or_made_and_every_menu_closes(int seed)
    {
        var random = new Random(seed);
        using var play = Play.OnMap(1, moment: "v21=5");
        PartyModel party = play.game.party;
        for (int item = 0; item < play.game.data.ItemCount; item++)
        {
            // Item 0 is not given: its turn goes to item 1, which is therefore handed out twice.
            if (item != LotteryTicket) party.item_chk(item == 0 ? 1 : item, 1, 3);
        }
        for (int chr = 0; chr < CharacterRecord.Count; chr++)
        {
            // With 1 HP and 1 MP left, whatever heals has something to restore, and things get
            // used up.
            party.SetHp(chr, 1);
            play.game.party.Record(chr).Mp = 1;
        }
        // A save must exist before the first input, because OpenMenu goes on with one after the
        // game was left for the title.
        play.game.sys.SaveBoth(0);
        int[] before = PartyCheck.Owned(party);
        short[] members = PartyCheck.Members(play.app), teams = PartyCheck.Teams(play.app);
        int gold = play.game.shop.Owned(Money.Gold);
        var seen = new HashSet<Type>();
        int used = 0, exchanged = 0;
        for (int i = 0; i < Deeds; i++)
        {
            while (play.game.menu.Top == null || play.Phase != game_phase_field) OpenMenu(play, random);
            seen.Add(play.game.menu.Top!.GetType());
            if (play.game.menu.Top is MainMenu)
            {
                // Loading can bring used things back, so the highest number counts and not the
                // last.
                used = Math.Max(used, before.Sum() - PartyCheck.Owned(party).Sum());
                // Counts the looks at the main menu that found other teams than at the start, not
                // the exchanges themselves.
                if (!teams.SequenceEqual(PartyCheck.Teams(play.app))) exchanged++;
            }
            Do(play, random);
            play.Frames(random.Next(12));
        }
        if (play.Phase != game_phase_field) OpenMenu(play, random);
        for (int i = 0; play.game.menu.Top != null; i++)
        {
            Assert.True(i < MostBacks, "The menu does not close.");
            play.Press("escape").Frames(10);
        }

        int[] after = PartyCheck.Owned(party);
        // From FirstWeapon on the numbers must match exactly. Below it things may be used up: of 3
        // owned, 0 to 3 may be left, but not 4.
        Assert.Equal(before[Tollmire.Data.GameData.FirstWeapon..], after[Tollmire.Data.GameData.FirstWeapon..]);
        Assert.All(before.Zip(after).Take(Tollmire.Data.GameData.FirstWeapon), owned => Assert.InRange(owned.Second, 0, owned.First));
        Assert.Equal(gold, play.game.shop.Owned(Money.Gold));
        PartyCheck.Consistent(play.game);
        Assert.Equal(members, PartyCheck.Members(play.app));
        // A run that used and changed nothing would pass the checks above, so it has to prove that
        // it did something.
        Assert.True(used > 5 && exchanged > 0, "He got nowhere.");
        Assert.Empty(reached.Except(seen));
    }

    /// <summary>A finger, the mouse, its wheel, a key or the gamepad.</summary>
    static void Do(Play play, Random random)
    {
        int x = random.Next(720), y = random.Next(480);
        // Of eight numbers 0 to 2 tap, 3 drags, 4 turns the wheel and 5 to 7 press a key. The
        // point is drawn before the choice, even for a key that has no use for it.
        switch (random.Next(8))
        {
            case < 3: play.Tap(x, y); break;
            case 3:
                play.TouchDown(x, y).Frames(2).TouchMove(random.Next(720), random.Next(480));
                play.Frames(random.Next(1, 4)).TouchUp(random.Next(720), random.Next(480));
                break;
            case 4: play.Turn(random.Next(-3, 4)).Point(x, y); break;
            default: play.Press(keys[random.Next(keys.Length)]); break;
        }
    }

    /// <summary>The main menu, or a screen that one seldom comes to from there by chance. Whoever has left for the title goes on with his game.</summary>
    static void OpenMenu(Play play, Random random)
    {
        (gameSystem game, GameLib app) = (play.game, play.app);
        while (game.sys.Ends && play.Phase == game_phase_field) play.Press("escape").Frames(30);
        if (play.Phase != game_phase_field)
        {
            play.Until(() => play.Phase is game_phase_title_menu or game_phase_over_title or game_phase_field);
            // The wait above also ends in the field, and then there is nothing to continue.
            if (play.Phase != game_phase_field) Assert.True(game.title.GoOnWith(AppFrame.AutomaticSlot));
            play.Until(() => play.Phase == game_phase_field);
        }
        play.PastScenes();
        // Six of twelve numbers open the main menu, the other six one screen each. A menu that is
        // open already stays.
        if (game.menu.Top == null) game.menu.add_menu(random.Next(12) switch
        {
            0 => new WorldMapScreen(game),
            1 => new SaveScreen(game),
            2 => new LoadScreen(game),
            3 => new OptionScreen(game),
            4 => new UseScreen(game, new ItemUse(game, SkillNotes)),
            5 => new StickPlaceScreen(game),
            _ => new MainMenu(game),
        });
        play.Frames(3);
    }
}
