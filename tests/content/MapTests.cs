/*
 * Checks that maps which a player could not get through fairly are refused, with file, line and
 * reason. The constructor lays out a small tree of content in a temporary folder: a story, the
 * kinds of a tile sheet and one stamp. Write or DrawBy put a map of two rooms into it, Faults
 * reads and checks that map, and Expect compares the outcome. Further tests take maps of the game
 * and spoil them, turn plans into tiles, draw a map as a picture, and build it to see where its
 * exits lead.
 */
using Tollmire.Content;
using Tollmire.Content.Maps;
using Tollmire.Content.Pictures;
using Tollmire.Host;

namespace Tollmire.Tests.Building;

/// <summary>
/// The test runner makes a new object for each case, so a map that one case spoils is not seen by
/// another.
/// </summary>
public sealed class MapTests : IDisposable
{
    readonly TemporaryFolder temporary = new();
    string root => temporary.Path;
    readonly string folder, stamps;

    // Two rooms and a door between them. Tiles: # wall, . floor, = stairs, > ^ < v belts, o a hole, ~ slippery floor, - a fence.
    const string Map = """
        map 23 Parlor / 談話室
        tiles s
        stop one 0,0 13x12
        stop two 30,0 13x10
        entry world one 5,8 up
        exit world one 5,10 -> 0 parlor
        door one 3,3 down <> two 5,8 up

        """;
    /// <summary>
    /// Floor from 1,3 to 10,8, and a way out through 5,9 and 5,10, where the exit lies. Cases spoil
    /// this room by Replace, which changes nothing when it does not find its rows: whoever redraws
    /// the room has to go through those cases too.
    /// </summary>
    const string One = """
        #############
        #############
        #############
        #..........##
        #..........##
        #..........##
        #..........##
        #..........##
        #..........##
        #####.#######
        #####.#######
        #############
        """;
    /// <summary>
    /// Floor from 1,3 to 10,7, and the door at 5,8. The things that close off a part of it in the
    /// constants below count on a floor of ten cells in width.
    /// </summary>
    const string Two = """
        #############
        #############
        #############
        #..........##
        #..........##
        #..........##
        #..........##
        #..........##
        #####.#######
        #############
        """;
    /// <summary>
    /// A slide along row 4 runs from 1,4 to 10,4 and passes below 6,3 and 7,3 without a stop.
    /// Somebody at 6,3 is therefore out of reach, unless something stands in 7,4 and ends the slide
    /// at 6,4, as the walker of one case does.
    /// </summary>
    const string Soap = """
        #############
        #############
        #############
        ######..#####
        #.~~~~~~~~.##
        #.########.##
        #.########.##
        #..........##
        #####.#######
        #############
        """;
    /// <summary>
    /// From 6,3 one slides straight down to 6,7. Whoever could turn off at 6,5 would end in an arm
    /// of row 5, and from there only slide from one end to the other, past the crossing.
    /// </summary>
    const string Crossing = """
        #############
        #############
        #############
        #..........##
        ######~######
        ##~~~~~~~~~##
        ######~######
        #..........##
        #..........##
        #####.#######
        #####.#######
        #############
        """;
    const string Gate = "thing gate 140 two 5,6 if no tick\nthing wall-1 0 two 1,6 4x1\nthing wall-2 0 two 6,6 5x1\nperson far 5 two 5,3\n";
    /// <summary>
    /// Here the gates stand while tick is on, so something on the plate shuts them. Together with
    /// the fence of fenced, 5,6 and 8,5 are the only gaps of the part at the upper left. A crate
    /// that stays on the plate closes both, while a player who steps off it opens them again.
    /// </summary>
    const string Trap =
        "thing gate 140 two 5,6 if tick\nthing wall-1 0 two 1,6 4x1\nthing wall-2 0 two 6,6 5x1\n"
        + "thing gate-2 140 two 8,5 if tick\nthing plate 143 two 9,4 flat holds-down tick\n";
    /// <summary>
    /// The block fills the only gap of row 5. Pushed up from 8,6 it goes to 8,4 and then to 8,3,
    /// and from 8,4 one gets past it to the left; a thing on 8,4 holds it where it is.
    /// </summary>
    const string Block = "thing block 127 two 8,5 push\nthing wall-1 0 two 1,5 7x1\nthing wall-2 0 two 9,5 2x1\nperson far 5 two 5,3\n";
    /// <summary>
    /// Lies one cell to the left of 8,7, where two cases put a plate that opens Gate for a certain
    /// face. A 6 can be brought there, a 7 cannot.
    /// </summary>
    const string Die = "thing die 165 two 7,7 die 3\n";
    /// <summary>
    /// The wall covers row 6 from 2 to 10, so one enters the lane of row 5 at its left end, by 1,6.
    /// The things that cases add fill rows 3 and 4: 4x2 and 5x2 leave column 5 free to step aside,
    /// and 10x2 leaves nothing.
    /// </summary>
    const string Lane = "person watch 20 two 4,5 right patrols\nthing wall 0 two 2,6 9x1\n";
    /// <summary>
    /// The same lane as above, with a cart. Things of 3x2 and 2x2 leave the columns 4 to 8 free as
    /// a niche.
    /// </summary>
    const string Track = "person cart 170 two 4,5 left returns\nthing wall 0 two 2,6 9x1\n";
    /// <summary>
    /// Roams in the room into which the door at 5,8 leads; an area on 5,7, the cell before the
    /// door, keeps it off.
    /// </summary>
    const string Nest = "thing spider 169 two 5,4 up roams\n";
    /// <summary>
    /// Closes 8,3 on three sides; the fourth, 8,2, is wall already.
    /// </summary>
    const string Sealed = "thing a 0 one 7,3\nthing b 0 one 9,3\nthing c 0 one 8,4\n";

    public MapTests()
    {
        folder = Path.Combine(root, "content/maps/23-parlor");
        Directory.CreateDirectory(folder);
        Directory.CreateDirectory(Path.Combine(root, "content/pictures/tiles"));
        // Two moments, v20=5 and v20=30. Conditions in the cases are measured by them: somebody
        // who comes from v20=31 on is never seen, as the story ends before.
        File.WriteAllText(Path.Combine(root, "content/maps/story.txt"), "# story\nv20=5 q2=1  the well\nv20=30      noon\n");
        // Writes one line for each tile of the sheet. Numbers from 256 on belong to the upper
        // sheet, which counts from 0 again: t = 257 is its tile 1, the shelf. The tiles 0 to 6 and
        // 87 to 90 are those that TileOf gives for the letters of the rooms. A tile called free is
        // one that no map may use.
        File.WriteAllLines(Path.Combine(root, "content/pictures/tiles/s_kinds.txt"), Enumerable.Range(0, TileSheet.Count).Select(t => t switch
        {
            0 => "base 0 1 void", 1 => "base 1 0 floor", 2 => "base 2 23 stairs", 3 => "base 3 22 wall",
            4 => "base 4 21 hole", 5 => "base 5 4 soap", 6 => "base 6 20 fence",
            >= 87 and <= 90 => $"base {t} 0 belt", < 256 => $"base {t} 22 free", _ => $"upper {t - 256} 22 {(t == 257 ? "shelf" : "free")}",
        }));
        stamps = Path.Combine(root, "content/pictures/tiles/s_stamps.txt");
        // Puts the upper tile 1 on one cell, the one that the kinds above call shelf.
        File.WriteAllText(stamps, "stamp shelf 1x1\nupper\n1\n");
    }

    public void Dispose() => temporary.Dispose();

    /// <summary>
    /// Replaces the map and its cells, but leaves an upper.txt, a plan.txt and, without heights, a
    /// heights.txt from before as they are. A test that writes more than one map has to delete
    /// those itself.
    /// </summary>
    void Write(string lines, string one = One, string two = Two, string? heights = null)
    {
        // Turns a drawn room into rows of tile numbers with blanks between: "#.=" becomes "3 1 2".
        static string Grid(string room) => string.Join('\n', room.Split('\n').Select(row => string.Join(' ', row.Trim().Select(TileOf))));
        // The place of a letter in the text chooses its tile. The belts > ^ < v stand at 5 to 8,
        // and 82 more makes 87 to 90. A letter that is not in the text, such as the fence, has the
        // place -1 and becomes tile 6.
        static int TileOf(char letter) => "#.=o~>^<v".IndexOf(letter) switch { -1 => 6, 0 => 3, 1 => 1, 2 => 2, 3 => 4, 4 => 5, var belt => 82 + belt };

        File.WriteAllText(folder + "/map.txt", Map + lines);
        File.WriteAllText(folder + "/cells.txt", $"[one]\n{Grid(one)}\n\n[two]\n{Grid(two)}\n");
        if (heights is not null) File.WriteAllText(folder + "/heights.txt", $"[two]\n{heights}\n");
    }

    /// <summary>The ground comes from a plan, not from its cells.</summary>
    void DrawBy(string plan)
    {
        // Needs a map.txt, which an earlier Write has left. Without the cells, the ground can only
        // come from the plan.
        File.Delete(folder + "/cells.txt");
        File.WriteAllText(folder + "/plan.txt", plan);
    }

    /// <summary>
    /// Gives the faults of reading and those of checking in one form, such as "map.txt:8: ...". A
    /// map that cannot be read throws them all together and is not checked any further, so then
    /// only the faults of reading are found.
    /// </summary>
    string[] Faults()
    {
        try
        {
            var map = new GameMap(folder, Path.Combine(root, "content/pictures"));
            return [.. new MapCheck(map, new Story(Path.Combine(root, "content/maps/story.txt"))).Run()
                .Select(f => $"{Path.GetFileName(f.File)}:{f.Line}: {f.Message}")];
        }
        catch (AggregateException e)
        {
            // An exception of any other kind makes the cast fail and with it the test, instead of
            // passing for a fault of the map.
            return [.. e.InnerExceptions.Cast<ContentException>().Select(f => $"{Path.GetFileName(f.File)}:{f.Line}: {f.Message}")];
        }
    }

    [Theory]
    [InlineData("nothing special", "", "")]
    [InlineData("somebody behind a counter", "person keeper 5 one 8,3 over down\nthing a 0 one 7,3\nthing b 0 one 9,3\n", "")]
    [InlineData("somebody walled in", "person keeper 5 one 8,3\n" + Sealed, "map.txt:8: keeper (one 8,3) cannot be reached (the beginning")]
    [InlineData("a double door", "door one 6,3 2x1 down <> two 2,3 2x1 down\n", "")]
    [InlineData("somebody on one half of it", "door one 6,3 2x1 down <> two 2,3 2x1 down\nperson a 5 one 7,3\n",
        "map.txt:9: a (one 7,3) stands on one half of a door")]
    [InlineData("a box on one half behind it", "door one 6,3 2x1 down -> two 2,3 2x1 down\nthing a 161 two 2,3\n",
        "map.txt:9: a (two 2,3) stands on one half of a door")]
    [InlineData("a gate and its lever", Gate + "thing lever 121 two 9,7 toggles tick\n", "")]
    [InlineData("a gate whose lever lies behind it", Gate + "thing lever 121 two 9,3 toggles tick\n", "map.txt:11: far (two 5,3) cannot be reached")]
    [InlineData("a plate that a block holds down", Gate + "thing plate 143 two 8,7 flat holds-down tick\nthing block 127 two 7,7 push\n", "")]
    [InlineData("a plate that somebody must hold down for himself",
        Gate + "thing plate 143 two 8,7 flat holds-down tick\n", "map.txt:11: far (two 5,3) cannot be reached")]
    [InlineData("a gate that two can pass, and close behind them",
        Gate + "thing plate 143 two 8,7 flat holds-down tick\npartner two 5,7\n", "cells.txt:19: two 1,3: here one can be caught")]
    [InlineData("a gate with a plate on both sides",
        Gate + "thing plate 143 two 8,7 flat holds-down tick\nthing inner 143 two 8,4 flat holds-down tick\npartner two 5,7\n", "")]
    [InlineData("a second hero in another room", Gate + "thing plate 143 two 8,7 flat holds-down tick\npartner one 8,5\n",
        "map.txt:11: far (two 5,3) cannot be reached")]
    [InlineData("two second heroes", "partner one 8,5\npartner two 5,7\n", "map.txt:9: the name partner is taken (line 8)")]
    [InlineData("a plate that a crate holds down", Gate + "thing plate 143 two 8,7 flat holds-down tick\nthing crate 161 two 7,7 lift 2\n", "")]
    [InlineData("a crate in the way", "thing crate 161 two 5,6 lift 2\nthing wall-1 0 two 1,6 4x1\nthing wall-2 0 two 6,6 5x1\nperson far 5 two 5,3\n", "")]
    [InlineData("a wall that a keg breaks",
        "thing gate 110 two 5,6 breaks tick if no tick\nthing wall-1 0 two 1,6 4x1\nthing wall-2 0 two 6,6 5x1\n"
        + "person far 5 two 5,3\nthing powder 109 two 8,7 keg 3\n", "")]
    [InlineData("a wall without a keg",
        "thing gate 110 two 5,6 breaks tick if no tick\nthing wall-1 0 two 1,6 4x1\nthing wall-2 0 two 6,6 5x1\nperson far 5 two 5,3\n",
        "map.txt:11: far (two 5,3) cannot be reached")]
    [InlineData("a scale that can hang level", "thing pan 0 two 3,4 2x2 weighs level 3\nthing a 161 two 8,5 lift 1\nthing b 161 two 9,5 lift 2\n", "")]
    [InlineData("a scale that cannot",
        "thing pan 0 two 3,4 2x2 weighs level 4\nthing a 161 two 8,5 lift 1\nthing b 161 two 9,5 lift 2\n",
        "map.txt:8: pan (two 3,4) wants 4, and no things of this room weigh that")]
    [InlineData("a pan that is too small", "thing pan 0 two 3,4 weighs level 1\nthing a 161 two 8,5 lift 1\n",
        "map.txt:8: pan (two 3,4) is a pan, and that is 2x2")]
    [InlineData("two scales", "thing a 161 two 8,5 lift 1\nthing pan 0 two 3,4 2x2 weighs level 1\nthing pan-2 0 two 6,4 2x2 weighs level 1\n",
        "map.txt:10: pan-2 (two 6,4) belongs to a second scale")]
    [InlineData("cards without a pair", "thing a 161 two 3,4 pairs nines\nthing b 129 two 5,4 pairs nines\n", "map.txt:8: a (two 3,4) has no partner")]
    [InlineData("a die that arrives with the right face", Gate + Die + "thing plate 143 two 8,7 shows tick 6\n", "")]
    [InlineData("a die that arrives with the wrong one", Gate + Die + "thing plate 143 two 8,7 shows tick 7\n", "map.txt:11: far (two 5,3) cannot be reached")]
    [InlineData("a mark for a face that no die has", "thing die 165 two 7,5 die 2\nthing plate 143 two 8,5 shows tick 6\n",
        "map.txt:9: plate (two 8,5) wants a 6, and no die of this room has that")]
    [InlineData("a die beside a scale", Die + "thing pan 0 two 3,4 2x2 weighs level 3\nthing a 161 two 8,5 lift 3\n",
        "map.txt:8: die (two 7,7) lies in a room with a scale")]
    [InlineData("a lane with an alcove", Lane + "thing c 0 two 1,3 4x2\nthing d 0 two 6,3 5x2\n", "")]
    [InlineData("a lane without one", Lane + "thing c 0 two 1,3 10x2\n", "map.txt:8: watch (two 4,5) lets nobody get to two 9,5")]
    [InlineData("a lane with something in it", Lane + "thing c 0 two 8,5\n", "map.txt:8: watch (two 4,5) walks into c (two 8,5)")]
    [InlineData("a cart with a niche", Track + "thing c 0 two 1,3 3x2\nthing d 0 two 9,3 2x2\n", "")]
    [InlineData("a cart without any", Track + "thing c 0 two 1,3 10x2\n", "map.txt:8: cart (two 4,5) lets nobody get to two ")]
    [InlineData("a monster that comes to the door", Nest, "map.txt:8: spider (two 5,4) comes by where one comes in")]
    [InlineData("a monster that an area keeps away from it", Nest + "area sill two 5,7\n", "")]
    [InlineData("a watchman at the door", "person watch 20 two 4,7 right patrols\n", "map.txt:8: watch (two 4,7) comes by where one comes in")]
    [InlineData("somebody in a tent", "thing tent 112 two 4,3 3x3 pen\narea inside two 5,5\n", "")]
    [InlineData("somebody in the cloth of a tent", "thing tent 112 two 4,3 3x3 pen\narea inside two 5,4\n", "map.txt:9: inside (two 5,4) cannot be reached")]
    [InlineData("a block that can be pushed out of the way", Block, "")]
    [InlineData("a block that gets stuck", Block + "thing stop 0 two 8,4\n", "map.txt:11: far (two 5,3) cannot be reached")]
    [InlineData("two people in one place at different times", "person a 5 one 8,4 until v20=30\nperson b 6 one 8,4 from v20=30\n", "")]
    [InlineData("two people in one place at once", "person a 5 one 8,4 until v20=30\nperson b 6 one 8,4 from v20=5\n",
        "map.txt:9: b (one 8,4) and a (one 8,4) stand in one cell (v20=5")]
    [InlineData("somebody in the doorway", "person a 5 one 3,4\n", "map.txt:8: a (one 3,4) stands where one comes out of a door")]
    [InlineData("a door that is walled in later",
        "thing a 0 one 2,3 1x2 from v20=30\nthing b 0 one 4,3 1x2 from v20=30\nthing c 0 one 3,5 from v20=30\n",
        "map.txt:7: door (one 3,3) could be used before, and now one 3,3 is out of reach")]
    [InlineData("a place above the walls, for those who fly", "area roof one 3,1 aloft\n", "")]
    [InlineData("a place above the walls", "area roof one 3,1\n", "map.txt:8: roof (one 3,1) cannot be reached")]
    [InlineData("somebody where one arrives", "person a 5 one 5,8\n", "map.txt:8: a (one 5,8) stands where one arrives")]
    [InlineData("somebody who comes when all is over", "person a 5 one 8,5 from v20=31\n", "map.txt:8: a (one 8,5) is never seen by any player")]
    [InlineData("a round that runs into somebody", "person a 5 one 2,5 walks R6 L6\nperson b 6 one 6,5\n",
        "map.txt:8: a (one 2,5) walks into something at 6,5")]
    [InlineData("a box that the tables do not count", "box a 113 one 8,5 holds mid-potion\n", "places.txt:")]
    [InlineData("a box for a moment whose switch stays on",
        "thing lever 121 two 9,7 toggles tick\nbox a 113 two 8,5 holds mid-potion if tick for 4\n",
        "map.txt:9: a (two 8,5) turns tick off again after 4 s, but lever toggles it: use sets")]
    [InlineData("somebody for a moment", "person a 5 two 8,5 if tick for 4\n", "map.txt:8: for 4 belongs behind the switch of a box")]
    [InlineData("a name that is taken", "mark a one 8,5\nmark a one 8,6\n", "map.txt:9: the name a is taken (line 8)")]
    [InlineData("a switch that nobody sets",
        "thing lever 121 two 9,7 toggles tick\nthing gate 140 two 5,6 if no tock\n",
        "map.txt:9: gate (two 5,6) asks for a switch tock, and nothing here sets it; did you mean tick?")]
    [InlineData("a word that means nothing", "person a 5 one 8,4 sideways\n", "map.txt:8: the word \"sideways\" means nothing here")]
    [InlineData("a direction that is a number", "person a 5 one 8,4 -1\n", "map.txt:8: the word \"-1\" means nothing here")]
    [InlineData("somebody with two habits", "person a 5 one 8,4 greets fixed\n", "map.txt:8: fixed and greets: the game keeps one habit for each")]
    [InlineData("something that is two things", "thing a 0 one 8,4 push roams\n", "map.txt:8: nothing is two things at once: push and roams")]
    [InlineData("a thought without a picture", "person a 5 one 8,4 thinks aslep\n", "map.txt:8: nobody thinks of 'aslep'; did you mean asleep?")]
    [InlineData("a picture that is not there", "person a -1 one 8,4\n", "map.txt:8: a (one 8,4) has the image -1")]
    [InlineData("a picture too far to the left", "thing a 130 one 8,4 shift -29,0\n", "map.txt:8: a (one 8,4) has its picture moved too far")]
    [InlineData("one too far to the right of two cells", "thing a 130 one 8,4 over left shift 64,0\n", "map.txt:8: a (one 8,4) has its picture moved too far")]
    [InlineData("a place for the tub on rough ground", "mark isle one 8,4 landing\n", "map.txt:8: isle (one 8,4) is no ground for the tub")]
    [InlineData("a mark outside", "mark a one 8,99\n", "map.txt:8: a (one 8,99) lies outside its stop")]
    [InlineData("an item that no table has", "box a 113 one 8,5 holds low-poton\n", "map.txt:8: there is no item low-poton; did you mean low-potion?")]
    [InlineData("a stop without cells", "stop three 60,0 0x5\n", "map.txt:8: a stop is written")]
    [InlineData("a stop without end", "stop three 60,0 99999x99999\n", "map.txt:8: three reaches beyond cell 254")]
    [InlineData("a quest that is not there", "person a 5 one 8,4 from q118=on\n", "map.txt:8: the game has no q118")]
    [InlineData("the place of something else among the quests", "person a 5 one 8,4 from q100=on\n", "map.txt:8: the game has no q100")]
    [InlineData("a stop that is not there", "person a 5 three 8,4\n", "map.txt:8: there is no stop \"three\"")]
    public void What_a_player_could_not_reach_is_refused(string what, string lines, string fault)
    {
        Write(lines);
        Expect(what, fault);
    }

    /// <summary>
    /// These cases spoil the ground itself, which lines added to map.txt cannot do, so each brings
    /// an action of its own. Their order matters in one place: nothing writes s_stamps.txt anew
    /// between them, so the cases that put a shelf by a plan have to stand before those that spoil
    /// the stamp.
    /// </summary>
    [Fact]
    public void Grids_are_refused_with_their_line()
    {
        (string What, Action Break, string Fault)[] cases =
        [
            ("an open edge", () => Write("", One.Replace("#..........##\n#####.", "#............\n#####.")), "cells.txt:10: one 12,8: the right edge is open"),
            ("a belt into a wall", () => Write("", One.Replace("#..........##\n#####.", "#.........>##\n#####.")),
                "cells.txt:10: one 10,8: the floor carries into a wall"),
            ("a belt that leads on", () =>
                Write("", two: Two.Replace("##\n#..........##\n#..........##\n#####", "##\n#....>.....##\n#..........##\n#####")), ""),
            ("a plan that names no such group", () => DrawBy("in one\nput shelf 3,4\nput tree 3,4\n"), "plan.txt:3: there is no stamp \"tree\""),
            ("a room that the plan leaves out", () => DrawBy("in one\nput shelf 3,4\n"), "map.txt:0: two has no ground in plan.txt"),
            ("a plan beyond all maps", () => DrawBy("in one\nput shelf 3,4 9999999999x1\n"), "plan.txt:2: \"9999999999x1\" leads out of any map"),
            ("an area that reaches out of its room", () => DrawBy("in one\narea 3 0,0 13x13\n"), "plan.txt:2: one has no cell 0,12"),
            ("a stamp that lacks a row", () => { File.WriteAllText(stamps, "stamp shelf 1x2\nupper\n1\n"); DrawBy("in one\n"); },
                "s_stamps.txt:1: this stamp is 1x2"),
            ("a tile in a stamp that no sheet has", () => { File.WriteAllText(stamps, "stamp shelf 1x1\nupper\n256\n"); DrawBy("in one\n"); },
                "s_stamps.txt:3: this line cannot be read"),
            ("a short row", () => Write("", One.Replace("#####.#######\n#############", "#####.#######\n############")),
                "cells.txt:13: 12 cells, but one is 13 wide"),
            ("a missing row", () => Write("", One.Replace("#####.#######\n#############", "#####.#######")), "cells.txt:1: 11 rows, but one is 12 high"),
            ("a tile that is not there", () => CoverWith("2"), "upper.txt:2: one 0,0: sheet s has no such tile 2"),
            ("a tile beyond the sheet", () => CoverWith("255"), "upper.txt:2: one 0,0: sheet s has no such tile 255"),
            ("somebody whom one slides past", () => Write("person a 5 two 6,3\n", two: Soap), "map.txt:8: a (two 6,3) cannot be reached"),
            ("a sign that one slides past", () => Write("thing a 0 two 6,3\n", two: Soap), ""),
            ("somebody where a slide may end", () => Write("person a 5 two 6,3\nperson b 5 two 7,3 walks D1 W60 U1 W60\n", two: Soap), ""),
            ("a crossing where only boots let one turn off", () => Write("", Crossing), "cells.txt:7: one 2,5: here one can be caught"),
            ("a ledge without stairs", () => Write("person up 5 two 2,3\n", heights: ledge), "map.txt:8: up (two 2,3) cannot be reached"),
            ("the same ledge with stairs",
                () => Write("person up 5 two 2,3\n",
                    two: Two.Replace("##\n#..........##\n#..........##\n#####", "##\n#....=.....##\n#..........##\n#####"), heights: ledge), ""),
            ("a hollow that one hops into", () => Write("", heights: hollow), "cells.txt:22: two 2,6: here one can be caught"),
            ("a hollow with stairs", () =>
                Write("", two: Two.Replace("##\n#..........##\n#..........##\n#####", "##\n#.=........##\n#..........##\n#####"), heights: hollow), ""),
            ("gates that shut behind a crate that nobody gets back",
                () => Write(Trap + "thing crate 161 two 3,4 lift 2\n", two: fenced), "cells.txt:19: two 1,3: here one can be caught"),
            ("the same gates without a crate", () => Write(Trap, two: fenced), ""),
        ];
        foreach (var (what, spoil, fault) in cases)
        {
            // Every case starts from the flawless map. Write brings back the cells that DrawBy
            // deletes, and the three files that it leaves alone are removed here; File.Delete does
            // not mind if one is not there.
            Write("");
            File.Delete(folder + "/upper.txt");
            File.Delete(folder + "/heights.txt");
            File.Delete(folder + "/plan.txt");
            spoil();
            Expect(what, fault);
        }

        void CoverWith(string tile) =>
            File.WriteAllText(folder + "/upper.txt", "[one]\n" + string.Concat(Enumerable.Repeat(string.Join(' ', Enumerable.Repeat(tile, 13)) + "\n", 12)));
    }

    /// <summary>One throws the other, who gets on alone.</summary>
    [Fact]
    public void Two_get_over_a_pit()
    {
        // Holes from 1,5 to 10,5 cut the room in two between the door and far. The partner must
        // stand on the near side, at 5,7; without one, the same pit makes far unreachable.
        string pit = string.Join('\n', Two.Split('\n').Select((row, y) => y == 5 ? row.Replace('.', 'o') : row));
        Write("person far 5 two 5,3\npartner two 5,7\n", two: pit);
        Expect("two", "");
        Write("person far 5 two 5,3\n", two: pit);
        Expect("one", "map.txt:8: far (two 5,3) cannot be reached");
    }

    /// <summary>
    /// Crates stay where they were pushed, and some could shut one in: the porter puts them back.
    /// A lid carries people over the long bath, and nobody may stand in its way; a ferry is called from where one comes.
    /// </summary>
    [Theory]
    [InlineData("25-mint", "", "", "")]
    [InlineData("25-mint", "puts-back", "", "b1 1,3: here one can be caught (the beginning, side quests new)")]
    [InlineData("27-bathhouse", "", "", "")]
    [InlineData("27-bathhouse", " floor", " flat", "far-side (long 20,4) cannot be reached")]
    [InlineData("27-bathhouse", "long 4,5 1x2 floor", "long 4,5 1x2 floor\nthing post 150 long 9,6", "lid (long 4,5) runs into post (long 9,6)")]
    [InlineData("27-bathhouse", "long 4,5 1x2 floor", "long 4,6 1x2 floor", "lid (long 4,6) lies beside its way")]
    [InlineData("21-toll-house", "lever 121 front 11,13", "lever 121 front 2,16", "ferry-lever (front 2,16) cannot be reached")]
    [InlineData("21-toll-house", "sets rung if no rung", "toggles rung", "ferry (front 3,15) waits for rung, and that is no switch that stays on")]
    [InlineData("21-toll-house", "waits-for rung", "waits-for rang",
        "ferry (front 3,15) waits for rang, and that is no switch that stays on; did you mean rung?")]
    [InlineData("27-bathhouse", "long 4,5 1x2 floor", "long 4,5 1x9 floor", "lid (long 4,5) leaves its room")]
    [InlineData("02-firwood", "door village 14,7 down <>", "door village 15,9 down <>", "village 14,7: one sees a way in (door)")]
    public void Maps_of_the_game_are_refused_without_what_makes_them_fair(string map, string what, string instead, string fault)
    {
        // Works on a copy in the temporary folder, under the folder name of the map, so the game's
        // own map stays as it is.
        string copy = Path.Combine(root, map);
        Directory.CreateDirectory(copy);
        File.Copy($"{SourceTree.Maps}/{map}/plan.txt", copy + "/plan.txt");
        string text = File.ReadAllText($"{SourceTree.Maps}/{map}/map.txt");
        // Replace would silently change nothing if the map no longer had these words, and the case
        // would then check the map as it is. An empty text is found in any map, which lets the
        // unchanged ones through.
        Assert.Contains(what, text);
        // Changes every place where the words stand, not just the first. The unchanged maps have
        // to be without fault, which shows that the faults of the other cases come from the
        // change.
        File.WriteAllText(copy + "/map.txt", what == "" ? text : text.Replace(what, instead));
        // Takes the messages without file and line, so that the cases survive when lines are added
        // to these maps.
        string[] faults = [.. new MapCheck(new GameMap(copy, SourceTree.Pictures), new Story(SourceTree.Maps + "/story.txt")).Run().Select(f => f.Message)];
        if (fault == "") Assert.Empty(faults);
        else Assert.Contains(faults, f => f.StartsWith(fault));
    }

    // The upper rows of the second room lie a level higher; the stairs between carry the lower one.
    static readonly string ledge = string.Join('\n', Enumerable.Range(0, 10).Select(y => string.Join(' ', Enumerable.Repeat(y < 6 ? "2" : "1", 13))));

    // Nobody gets out of the two rows in the middle but by stairs.
    static readonly string hollow =
        string.Join('\n', Enumerable.Range(0, 10).Select(y => string.Join(' ', Enumerable.Range(0, 13).Select(x => y is 6 or 7 && x is 2 or 3 ? 1 : 2))));

    // The right end of the upper rows lies behind a fence with a gap.
    static readonly string fenced =
        string.Join('\n', Two.ReplaceLineEndings("\n").Split('\n').Select((row, y) => y is 3 or 4 ? row[..8] + "-" + row[9..] : row));

    /// <summary>
    /// An empty fault asks for a map without any. Otherwise it is enough that one of the found
    /// faults begins with the text, so a case may leave out the rest of a long message, and other
    /// faults beside it do not matter.
    /// </summary>
    void Expect(string what, string fault)
    {
        string[] found = Faults();
        if (fault == "" ? found.Length > 0 : !found.Any(f => f.StartsWith(fault)))
            Assert.Fail($"{what}: expected \"{fault}\", got \"{string.Join("\", \"", found)}\"");
    }

    // The plan says what is meant; the tiles round it follow.
    [Theory]
    [InlineData("d2", "dig mint 1,3 8x6\nlay water 4,5 2x2\nput safe 4,4", "upper", 3, 4, "75 121 68")]
    [InlineData("d2", "dig mint 1,3 8x6\nlay water 4,5 2x2\nput belt-right 4,4 2x1", "upper", 3, 4, "75 48 48")]
    [InlineData("d2", "dig mint 1,3 8x6\nlay water 3,4 3x1 5,5 3,6 3x1", "upper", 4, 5, "67")]
    [InlineData("d2", "dig mint 1,3 8x6\nlay water 3,4 3x1 5,5 3,6 3x1", "top", 4, 5, "68")]
    [InlineData("s", "lay path 0,0 5x1", "base", 0, 0, "217 217 217 216 217")]
    [InlineData("s", "lay clouds 0,1 3x1", "base", 0, 1, "224 225 224")]
    [InlineData("m3", "house onyx 1,1 3 window 1", "upper", 2, 4, "244")]
    public void A_plan_becomes_the_tiles_that_it_means(string tiles, string plan, string layer, int x, int y, string expected)
    {
        // Replaces the usual map by a single room of 10x9, whose tiles come from a sheet of the
        // game.
        File.WriteAllText(folder + "/map.txt", $"map 23 Trial\ntiles {tiles}\nstop one 0,0 10x9\n");
        File.WriteAllText(folder + "/plan.txt", $"in one\n{plan}\n");
        // Looks through all folders of pictures, as sheets do not lie in one place; a name that is
        // nowhere fails here at the index.
        string kinds = Directory.GetFiles(SourceTree.Pictures, tiles + "_kinds.txt", SearchOption.AllDirectories)[0];
        Grid grid = new Plan(new(folder), new(kinds)).Layer(layer);
        // Reads as many cells to the right of x as there are numbers expected: "75 121 68" at 3,4
        // compares 3,4, 4,4 and 5,4.
        Assert.Equal(expected, string.Join(' ', Enumerable.Range(x, expected.Split(' ').Length).Select(i => grid[new("one", i, y)])));
    }

    [Fact]
    public void A_map_is_drawn_as_it_stands_at_a_moment_of_the_story()
    {
        // Two plain colours tell which sheet a pixel came from; any other colour belongs to
        // something drawn over it.
        const uint ground = 0xFF00FF00, roof = 0xFF0000FF;
        Write("person late 5 one 8,5 from v20=30\nperson below 5 one 3,6\n");
        // Lays tile 1 of the top layer over 3,6, where below stands, and nothing elsewhere.
        File.WriteAllText(folder + "/top.txt",
            "[one]\n" + string.Concat(Enumerable.Range(0, 12).Select(y =>
                string.Join(' ', Enumerable.Range(0, 13).Select(x => (x, y) is (3, 6) ? "1" : ".")) + "\n")));
        foreach (var (name, colour) in (ReadOnlySpan<(string, uint)>)[("s_map_png", ground), ("s_map_k_png", roof)])
        {
            // Paints just the 16 x 16 pixels of tile 1, the second in the first row. It is the
            // floor in one sheet and the roof in the other.
            var sheet = new Pixels(256, 256);
            for (int y = 0; y < 16; y++)
                for (int x = 16; x < 32; x++) sheet[x, y] = colour;
            File.WriteAllBytes($"{root}/content/pictures/tiles/{name}.png", sheet.ToPng());
        }

        Assert.NotEqual(ground, At(8, 5));              // the moment when most people are there
        Assert.Equal(ground, At(8, 5, "v20=5"));
        Assert.Equal(roof, At(3, 6));                   // what lies on top hides people
        // An unknown map, an unknown stop, two stops, a moment without a value and one whose value
        // is no number: each has to end with 1.
        foreach (string[] wrong in (string[][])[["parlour"], ["parlor", "three"], ["parlor", "one", "two"], ["parlor", "v20"], ["parlor", "v20=x"]])
            Assert.Equal(1, Draw(wrong));

        uint At(int x, int y, params string[] moment)
        {
            // Each call draws into the same file again, so the picture is read at once, before the
            // next call replaces it.
            Assert.Equal(0, Draw(["parlor", "one", .. moment]));
            const int cell = 64;
            // Takes the pixel in the middle of a cell; the 1 steps over a margin of one cell round
            // the room. For 8,5 that is 9 * 64 + 32 = 608 across and 6 * 64 + 32 = 416 down.
            return Pixels.Read(root + "/23-parlor-one.png")[(x + 1) * cell + cell / 2, (y + 1) * cell + cell / 2];
        }
        // The last word is the folder for the picture, here the temporary one.
        int Draw(params string[] words) => MapView.Run(root + "/content/maps", AssetFolder.Find(), [.. words, root + "/"]);
    }

    [Fact]
    public void Exits_lead_to_entries_that_are_there()
    {
        Write("");
        var builder = new Builder(root, root + "/data");
        builder.Run(new MapFamily());
        Assert.Contains(builder.Faults, f => f.EndsWith("map.txt(6): error: world (one 5,10): map 0 has no entry \"parlor\""));

        // A map that can't be read is told once, not again by each exit that leads there.
        Directory.CreateDirectory(root + "/content/maps/00-world");
        // Now map 0 is there, but its second line means nothing. Whether it has the entry cannot
        // be known, so the exit that leads there must stay unblamed.
        File.WriteAllText(root + "/content/maps/00-world/map.txt", "map 0 World\nsideways\n");
        builder = new Builder(root, root + "/data");
        builder.Run(new MapFamily());
        Assert.Contains(builder.Faults, f => f.Contains("00-world/map.txt(2)"));
        Assert.DoesNotContain(builder.Faults, f => f.Contains("has no entry"));
    }
}
