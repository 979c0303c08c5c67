/*
 * Plays whole journeys in a running game: feathers, crumbs and scenes that move the party, and the
 * maps that tell of goals and boxes. Each test builds a Play at a moment of the story, sends keys,
 * taps and frames, and then reads where the party stands. Script flags (scr_flg) and script
 * variables (scr_hensu) hold the state that is set before and checked after. Input needs frames to
 * take effect, so waits stand between a press and what is read. Landing places and doors are
 * looked up in the game's own tables, not written out here.
 */
using Tollmire.Menu;
using static Tollmire.SavedGame;

namespace Tollmire.Tests.Interface;

public sealed class JourneyTests
{
    /// <summary>
    /// Feather is the number of an item; the others are indexes into scr_hensu, where a vehicle's
    /// place is kept at 64 units to a cell. The ship's y follows her x, at ShipX + 1.
    /// </summary>
    const int Feather = 38, ShipX = 253, AirshipX = 93, TubX = 95;

    /// <summary>
    /// The visited towns are a bit set, bit n for town n: 1 &lt;&lt; 0 | 1 &lt;&lt; 2 gives 5,
    /// which is towns 0 and 2.
    /// </summary>
    static Play InTheWorld(string moment, int towns, int feathers)
    {
        var play = Play.OnMap(0, "", moment);
        play.app.scr_hensu[hensu_town_visit_bits] = (short)towns;
        if (feathers > 0) play.game.party.item_chk(Feather, 1, feathers);
        return play;
    }

    /// <summary>From the map of the world, with keys or fingers, or out of the bag. The party lands on foot, and its vehicles wait where they can.</summary>
    [Theory]
    [InlineData("keys", 0)]
    [InlineData("fingers", Ride.Ship)]
    [InlineData("keys", Ride.Airship)]
    [InlineData("keys", Ride.Tub)]
    [InlineData("bag", 0)]
    public void A_feather_leads_to_a_town_and_vehicles_come_along(string by, int ride)
    {
        // With just towns 0 and 2 visited, one step down from the first entry of the list reaches
        // this one. Two feathers are given so that the 1 left at the end shows that the journey
        // used up exactly one.
        const int Cascafalls = 2;
        using Play play = InTheWorld("v20=185", 1 << 0 | 1 << Cascafalls, feathers: 2);
        GameLib app = play.app;
        app.scr_flg[flg_vehicle] = (sbyte)ride;
        play.game.menu.OpenMainMenu();
        play.game.menu.add_menu(by == "bag" ? new BagScreen(play.game, ItemGroup.Thing) : new WorldMapScreen(play.game));
        play.Frames(3);
        if (by == "keys") play.Press("enter"); // brings the cursor
        // The same three presses serve the map and the bag. By keys the map needs the extra enter
        // above, since the first one there presses nothing.
        if (by != "fingers") play.Press("enter").Press("down").Press("enter");
        else play.Tap(360, 454).Frames(2).Tap(588, 134).Frames(2).Tap(588, 134);
        Assert.Contains("Warp to Cascafalls City?", play.Frames(2).Seen);
        if (by != "fingers") play.Press("enter");
        else play.Tap(360, 166);
        // The places below mean something once the menus are gone and the field runs again, so
        // both are awaited in this order.
        play.Until(() => play.game.menu.Top == null).Until(() => play.Phase == game_phase_field).Frames(40);

        // Rows for the party, the ship and the airship, each x and y in cells. The factor 64 below
        // turns them into field units: cell 20 becomes 1280.
        short[][] landing = [play.game.data.map_jump_pos_tbl[Cascafalls],
            play.game.data.ship_jump_pos_tbl[Cascafalls], play.game.data.air_ship_jump_pos_tbl[Cascafalls]];
        FieldCharacter hero = play.Hero;
        Assert.Equal((0, 64 * landing[0][0], 64 * landing[0][1]), (app.scr_flg[flg_vehicle], hero.x, hero.y));
        // Ship and airship must stand by the town whatever the party rode, even if it came on
        // foot; the tub is looked for just where it was ridden.
        Assert.Equal((64 * landing[1][0], 64 * landing[2][0]), (app.scr_hensu[ShipX], app.scr_hensu[AirshipX]));
        Assert.Equal((1, 1), (app.scr_flg[flg_ship_moored], app.scr_flg[flg_airship_parked]));
        if (ride == Ride.Tub) Assert.Equal((1, 64 * play.game.data.rikka_jump_pos_tbl[Cascafalls][0]), (app.scr_flg[flg_tub_parked], app.scr_hensu[TubX]));
        Assert.Equal(1, play.game.party.get_have_item_num(Feather, 0));
        // Walking off shows that the hero is neither held fast nor shut in where the feather put
        // him down.
        play.Press("down", 10);
        Assert.NotEqual(64 * landing[0][1], hero.y);
    }

    /// <summary>She waits beside land on which one gets to her, also while the world is muddy; and what flies waits in nobody's way.</summary>
    [Theory]
    [InlineData("v20=145")]
    [InlineData("v21=25")]
    public void The_ship_waits_within_reach_of_each_town(string moment)
    {
        using Play play = InTheWorld(moment, 0, feathers: 0);
        for (int town = 0; town < Tollmire.Data.GameData.Towns; town++)
        {
            // TravelTo goes past the menus, so neither feathers nor visited towns are needed here.
            // One play serves the whole loop: from the second town on, the party sets out from
            // aboard the ship, as the last assertion left it.
            play.game.hud.TravelTo(town);
            play.Frames().Until(() => play.Phase == game_phase_field).PastScenes().Frames(20);
            foreach (short[] beside in (short[][])[play.game.data.air_ship_jump_pos_tbl[town], play.game.data.rikka_jump_pos_tbl[town]])
                Assert.False(play.IsWay(beside[0], beside[1]), $"airship or tub would wait in the gate of town {town}");
            // The ship's place is in field units, so it is divided by 64 to get the cell to walk
            // to. Enter boards her, which works if the party can get beside her.
            play.WalkBefore(play.app.scr_hensu[ShipX] / 64, play.app.scr_hensu[ShipX + 1] / 64).Press("enter").PastScenes();
            Assert.Equal(Ride.Ship, play.app.scr_flg[flg_vehicle]);
        }
    }

    /// <summary>Crumbs lead out of all caves and ruins but those that keep their heroes, onto the cell of their door and into its light.</summary>
    [Fact]
    public void Crumbs_lead_out_before_the_door()
    {
        const int Crumbs = 75, FirstCave = 11;
        // Collects the maps that refuse the crumbs. The whole list is compared at the end, so a
        // cave that begins to refuse fails the test just as one that stops refusing.
        var shut = new List<int>();
        using var play = new Play().ToTitle();
        foreach (int map in SourceTree.MapNumbers.Where(map => map >= FirstCave))
        {
            play.ToMap(map, moment: "v20=185");
            play.game.party.item_chk(Crumbs, 1);
            play.game.menu.OpenMainMenu();
            play.game.menu.add_menu(new BagScreen(play.game, ItemGroup.Thing));
            play.Frames(3).Press("enter").Frames(2);
            // A refusal leaves the bag on top of the menus, while the question puts another screen
            // there.
            if (play.game.menu.Top is BagScreen)
            {
                shut.Add(map);
                continue;
            }
            Assert.Contains("Leave this place?", play.Seen);
            play.Press("enter").Until(() => play.game.menu.Top == null).Until(() => play.Phase == game_phase_field).Frames(40);
            // The row for a map is one below its number: map 11 finds its door in row 10.
            short[] door = play.game.data.map_pos_tbl[map - 1];
            Assert.Equal((0, 0, (int)door[0], (int)door[1], 0),
                ((int)play.app.scr_hensu[hensu_map], (int)play.app.scr_hensu[hensu_town],
                    play.Here.X, play.Here.Y, play.game.party.get_have_item_num(Crumbs, 1)));
            Assert.False(play.game.script.Scr_lock_chk());
        }
        Assert.Equal([20, 21, 22, 36, 37, 38], shut);
    }

    /// <summary>A scene may lead out as well. Where a place has several ways out, the one by which the party came in decides.</summary>
    [Theory]
    [InlineData(0, 3, 0)]
    [InlineData(1, 3, 3)]
    [InlineData(1, 4, -1)]
    public void Scenes_lead_out_too(int ways, short cameBy, int map)
    {
        // The expected map is 0 for the world before the door, 3 for the town, and -1 for staying
        // put. Cascafalls is 3 here, as the number of a map, but 2 in the feather test, as the
        // index of a town.
        const int Archive = 16, Cascafalls = 3;
        using var play = Play.OnField("""
            #####
            #@..#
            #####
            """, $"on arrive\n  wait 1\n  raw \"%H(260,{Archive})%%H(268,{cameBy})%%U(53)%%t(X1,Y1)%\"\n  \"Out.\" 「外へ。」");
        var data = play.game.data;
        // The one way out names Cascafalls and the cell (20, 20). A party that came by 3 lands
        // there; for one that came by 4 no entry fits, and it stays.
        if (ways > 0)
            (data.map_escape_tbl[Archive], data.map_escape_ex_idx_tbl, data.map_escape_ex_tbl) = ([9999, 0, 1, 0], [2], [[Cascafalls, 20, 20, Cascafalls]]);
        // Read before the scene runs, because these are the expected values where the party must
        // not move.
        int here = play.app.scr_hensu[hensu_map];
        var place = play.Here;
        play.Frames(60).PastScenes().Frames(60);
        short[] door = data.map_pos_tbl[Archive - 1];
        Assert.Equal(map < 0 ? here : map, play.app.scr_hensu[hensu_map]);
        Assert.Equal(map == 0 ? (door[0], door[1]) : map == Cascafalls ? (20, 20) : place, play.Here);
    }

    /// <summary>Behind the map of the world lies that of the place. It tells of boxes that are still closed.</summary>
    [Fact]
    public void A_place_has_a_map_that_counts_its_boxes()
    {
        using var play = Play.OnMap(1, "", "v20=55");
        foreach (var (opened, boxes) in ((int, string)[])[(0, "6 chests are still closed."), (5, "One chest is still closed."), (6, "All chests are open.")])
        {
            // The rounds add up in one game: the third notes boxes 0 to 4 again and adds the
            // sixth, and a box noted twice must still count once.
            for (int box = 0; box < opened; box++) play.game.map.NoteOpened(Tollmire.Field.Map.FieldMap.FirstBox + box);
            play.Press("x").Until(() => play.game.menu.Top != null).Frames(2).Tap(500, 454).Frames(5);
            Assert.Contains(boxes, play.Seen);
            play.Press("escape").Frames(3).Press("escape").Until(() => play.game.menu.Top == null && !play.game.draw.efe_runs, 40);
        }
    }

    /// <summary>Where several places are ringed, each is told of in its turn, whatever one plays with.</summary>
    [Theory]
    [InlineData("v20=145", 0, 0, "Sail to the isle", "Sail to the isle")]              // the fare before it leads nowhere
    [InlineData("v21=10", 0, 0, "The elven crown", "Three crowned heads")]
    [InlineData("f75=5", 9, 1, "Sorrel owes her grandmother", "Ottmar has twelve pages")]
    [InlineData("f75=25", 9, 0, "Sorrel owes her grandmother", "Sorrel owes her grandmother")]
    public void The_map_tells_what_waits_in_each_place_that_it_rings(string moment, short goal, short secondGoal, string first, string then)
    {
        // Frames for which one place is told of. Reading at half a turn, at frames 90, 270 and
        // 450, keeps clear of the change from one text to the next.
        const int Turn = 180;
        using Play play = InTheWorld(moment, 0, feathers: 0);
        // A goal of 0 leaves the goals as the moment sets them, and secondGoal is then not used.
        if (goal > 0) (play.app.scr_hensu[hensu_map_goal], play.app.scr_hensu[hensu_second_goal]) = (goal, secondGoal);
        play.game.menu.add_menu(new WorldMapScreen(play.game));
        foreach (string told in (string[])[first, then, first])
        {
            Assert.Contains(told, play.Frames(Turn / 2).Seen);
            play.Frames(Turn / 2);
        }
    }

    /// <summary>
    /// Three hindrances in one game, each lifted to bring out the next: no feather, travel locked,
    /// no town visited. The feather must still be there at the end, since a refusal may not use it
    /// up.
    /// </summary>
    [Fact]
    public void Nobody_flies_without_a_feather_a_town_or_leave()
    {
        using Play play = InTheWorld("v20=6", 0, feathers: 0);
        var map = new WorldMapScreen(play.game);
        play.game.menu.add_menu(map);
        play.Press("enter").Press("enter").Frames(2);
        Assert.Same(map, play.game.menu.Top);

        play.game.party.item_chk(Feather, 1);
        play.app.scr_hensu[hensu_travel_lock] = 1;
        play.Press("enter").Frames(2);
        Assert.Contains("Cannot use at this time!", play.Seen);
        // The press comes before the assignment, so the message is dismissed while the lock still
        // holds.
        play.Press("enter").app.scr_hensu[hensu_travel_lock] = 0;
        play.Press("enter").Frames(2).Press("enter").Frames(2);
        Assert.Contains("No town visited yet", play.Seen);
        play.Press("escape").Press("escape").Until(() => play.game.menu.Top == null && !play.game.draw.efe_runs, 40);
        Assert.Equal(1, play.game.party.get_have_item_num(Feather, 0));
    }
}
