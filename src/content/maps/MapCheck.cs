/*
 * Checks one map against the tables and against the limits of the game, and gathers what is wrong
 * as faults in one list that Run hands back. Run sets the order: first Shape and Tiles, which need
 * the text, the grids and the sheet alone, then the checks that ask the lazily built ground, and
 * last the walk through the story, which stands on all of them. Shape also calls the counts,
 * conditions, names and puzzles. A method here mostly reports and goes on, so one run tells of
 * many faults; only Ways answers whether the next step makes sense.
 */
using Tollmire.App;
using Tollmire.Data;
using Tollmire.Field.Chars;
using Tollmire.Field.Map;
using Tollmire.Script;

namespace Tollmire.Content.Maps;

/// <summary>Refuses what the game could not read: sizes, numbers, names, tiles, and places where nobody can stand.</summary>
public sealed partial class MapCheck(GameMap map, Story story)
{
    /// <summary>
    /// Map numbers, both limits inclusive: boxes are refused from map 37 on, and maps 1 to 10 may
    /// have no hole.
    /// </summary>
    const int World = 0, LastWithBoxes = 36, LastTown = 10;

    /// <summary>The hero, whoever goes with him, and the marker of ways come before everybody else.</summary>
    const int FirstSlots = 3;

    /// <summary>
    /// Both are still allowed: the 21st card and height 15 are the first to be refused.
    /// </summary>
    const int MostCards = 20, TopLevel = 14;

    /// <summary>
    /// Shared by all checks and never cleared. Run returns this very list, so a second call would
    /// add to what the first one found.
    /// </summary>
    readonly List<ContentException> faults = [];
    readonly MapText text = map.Text;

    /// <summary>Only to be asked once all tiles are known to be there.</summary>
    Ground ground => field ??= new(map);

    /// <summary>Every fault of the map.</summary>
    public IReadOnlyList<ContentException> Run()
    {
        if (MapTable.Of(map.Number) is not { } table)
        {
            Fault(0, $"the tables know no map {map.Number}");
            return faults;
        }
        Shape(table);
        Tiles();
        // The ground is built from the tiles when it is first asked for, so no check above this
        // line may touch it. A fault of Shape ends the run here too.
        if (faults.Count > 0) return faults;
        Places();
        TravellingFloors();
        Neighbours();
        // Faults from the three checks before do not keep the walk from starting; only a door in
        // something solid does.
        if (Ways()) WalkThrough();
        return faults;
    }

    void Fault(int line, string reason) => faults.Add(new(text.File, line, reason));
    /// <summary>
    /// The text of p goes in front, so a reason passed here starts with the verb.
    /// </summary>
    void Fault(Placed p, string reason) => faults.Add(new(text.File, p.Line, $"{p} {reason}"));
    void Fault(Grid grid, Cell cell, string reason) => faults.Add(new(grid.File, grid.LineOf(cell), $"{cell}: {reason}"));

    /// <summary>
    /// Holds the map against its row in the tables, then runs the checks that need no ground.
    /// </summary>
    void Shape(MapTable table)
    {
        if (!Path.GetFileName(text.Folder).StartsWith($"{map.Number:D2}-")) Fault(0, $"the folder of map {map.Number} is called {map.Number:D2}-NAME");
        if (table.Tiles != text.Tiles) Fault(0, $"the tables give this map the sheet {table.Tiles}, not {text.Tiles}");
        if (text.Stops.Count > FieldMap.MostStops) Fault(0, $"{text.Stops.Count} stops; {FieldMap.MostStops} is the most");
        // Only too few stops are a fault here: a map may have more than the tables name.
        if (text.Stops.Count < table.Stops) Fault(0, $"the tables name {table.Stops} stops, the map has {text.Stops.Count}");
        // This fault points to the row in places.txt and not to the map, because the number is to
        // be changed there. The pattern always matches; it only gives the count a name, which the
        // next check uses again.
        if (text.Numbers.End("box") is var boxes && boxes != table.Boxes)
            faults.Add(new(Tables.TableCheck.Folder + "places.txt", table.Line,
                $"map {map.Number} has places for {boxes} boxes, not {table.Boxes}: write {boxes} in the column \"boxes\""));
        if (map.Number > LastWithBoxes && boxes > 0) Fault(0, $"saved games have no room for the boxes of maps from {LastWithBoxes + 1} on");
        if (!GameData.HasEncounters(map.Number) && map.Areas.Any) faults.Add(new(map.Areas.File, 0, "this map has no file for encounters: areas.txt must go"));
        if (map.Number == World && !IsRound())
            Fault(0, $"the world is one stop of {WorldWidth}x{WorldHeight} cells; its first {Repeated} columns and rows repeat the last {Repeated}");
        if (map.Number == AppFrame.SecondMap && text.CellAt(AppFrame.SecondX, AppFrame.SecondY) == null)
            Fault(0, $"a second round begins at cell {AppFrame.SecondX},{AppFrame.SecondY}, and no stop holds it");
        Room();
        Conditions();
        Names();
    }

    /// <summary>The game has room for so much on a map.</summary>
    void Room()
    {
        Placed[] doors = [.. text.Of("door")];
        // A door costs a way for each cell of its starts: two starts of 2x1 cells make 4. An exit
        // counts as one below, whatever its size.
        static int Size(Placed door) => door.Starts.Sum(start => start.Width * start.Height);
        int inner = doors.Where(d => d.When.Count == 0).Sum(Size), others = doors.Where(d => d.When.Count > 0).Sum(Size) + text.Of("exit").Count();
        // Doors without a condition have a limit of their own and also count towards the whole;
        // conditional doors and exits share what is left.
        if (inner > FieldMap.MostInnerWays || inner + others > FieldMap.MostWays)
            Fault(0, $"{inner} inner ways and {others} others; {FieldMap.MostInnerWays} and {FieldMap.MostWays} in all are the most");
        // All plates together take one more slot. With 10 people, boxes, things and areas, and any
        // plate among everything placed, that is 3 + 10 + 1 = 14.
        int slots = FirstSlots + text.Of("person", "box", "thing", "area").Count() + (text.All.Any(p => p.IsPlate) ? 1 : 0);
        if (slots > FieldCharacter.Most) Fault(0, $"{slots} people and things; {FieldCharacter.Most} is the most");
        if (text.All.Count(p => p.IsBlock || p.Weight > 0) > FieldCharacters.MostKept)
            Fault(0, $"more than {FieldCharacters.MostKept} things to push or to lift");
        Puzzles();
        if (text.All.Count(p => p.Walks.Count > 0) > FieldCharacters.MostWalks) Fault(0, $"more than {FieldCharacters.MostWalks} people who walk");
    }

    /// <summary>Those that the tables cannot hold are worked out into variables, and switches are such variables too.</summary>
    void Conditions()
    {
        // A letter and then a digit, as in q12. The length is asked first, since a key of one
        // letter has no second character.
        static bool IsNumbered(string key) => key.Length > 1 && char.IsDigit(key[1]);
        // A variable goes to any condition whose value is TableCode.First or more, to every
        // numbered q, and to a numbered f from that number on. The number is parsed for f keys
        // alone.
        static bool NeedsVariable(Condition c) => c.Value >= TableCode.First
            || IsNumbered(c.Key) && (c.Key[0] == 'q' || c.Key[0] == 'f' && int.Parse(c.Key.AsSpan(1)) >= TableCode.First);

        // Equal conditions share one variable, however many places ask for them.
        int scratch = text.All.SelectMany(p => p.When).Distinct().Count(NeedsVariable);
        if (scratch + switches.Count > FieldMap.Switches)
            Fault(0, $"{scratch} conditions need a variable of their own and {switches.Count} switches too; {FieldMap.Switches} is the most");
        foreach (Placed p in text.All)
            foreach (Condition c in p.When)
                if (!IsNumbered(c.Key) && !switches.Contains(c.Key))
                    Fault(p, $"asks for a switch {c.Key}, and nothing here sets it{Spelling.Hint(c.Key, switches)}");
    }

    /// <summary>
    /// Entries are grouped apart from everything else, so an entry and a person may share a name,
    /// but two entries may not. The first holder keeps it, and each later one gets the fault.
    /// </summary>
    void Names()
    {
        foreach (var twins in text.All.Where(p => p.Name != "").GroupBy(p => (p.Kind == "entry", p.Name)))
            foreach (Placed twin in twins.Skip(1)) Fault(twin.Line, $"the name {twin.Name} is taken (line {twins.First().Line})");
        foreach (Placed box in text.Of("box").Where(box => box.Holds.Count == 0)) Fault(box, "holds nothing");
        foreach (Placed box in text.Of("box").Where(box => box.Seconds > 0))
            if (text.All.FirstOrDefault(p => p.Switch == box.WaitsFor && p.SwitchWord != "sets") is { } other)
                Fault(box, $"turns {box.WaitsFor} off again after {box.Seconds} s, but {other.Name} {other.SwitchWord} it: use sets");
    }

    /// <summary>A map has room for one scale and one game of cards, and both can be solved.</summary>
    void Puzzles()
    {
        Placed[] pans = [.. text.All.Where(p => p.IsPan)], cards = [.. text.All.Where(p => p.SwitchWord == "pairs")];
        // Counted over the whole map, not by room: one pan with a load and one without are the
        // most.
        if (pans.Count(p => p.Load > 0) > 1 || pans.Count(p => p.Load == 0) > 1) Fault(pans[^1], "belongs to a second scale");
        foreach (Placed pan in pans)
        {
            if ((pan.Width, pan.Height) != (2, 2)) Fault(pan, "is a pan, and that is 2x2 cells");
            if (pan.Load == 0) continue;
            // Grows into every sum that the things of the room can make, each used once or not at
            // all. Weights 2 and 3 give 0, 2, 3 and 5, so a pan that wants 4 is refused.
            var loads = new HashSet<int> { 0 };
            // The new sums are put into a list before the union, as a set must not grow while it
            // is being enumerated.
            foreach (Placed thing in text.All.Where(p => p.Weight > 0 && p.Stop == pan.Stop)) loads.UnionWith([.. loads.Select(load => load + thing.Weight)]);
            if (!loads.Contains(pan.Load)) Fault(pan, $"wants {pan.Load}, and no things of this room weigh that together");
        }
        if (cards.Select(card => card.Switch).Distinct().Count() > 1) Fault(cards[^1], "belongs to a second game");
        if (cards.Length > MostCards) Fault(cards[^1], $"is one of more than {MostCards} cards");
        // A fault only when all pictures differ: 5, 5 and 7 pass, since one pair is there.
        if (cards.Length > 0 && cards.DistinctBy(card => card.Image).Count() == cards.Length) Fault(cards[0], "has no partner, and neither has any other card");

        foreach (Placed die in text.All.Where(p => p.Die > 0))
        {
            // Two tests in one: the top face must lie in the range, and a die with two faces may
            // not begin with a 6.
            if (die.TopFace is < Placed.FirstFace or > Placed.LastFace || die.Die == 2 && die.TopFace == 6)
                Fault(die, "is a die, and its picture is its first face: 165 to 167, with two faces 165 or 167");
            if (pans.Any(pan => pan.Stop == die.Stop)) Fault(die, "lies in a room with a scale, which would take its six for a win");
        }
        // Only a die with Die 3 can show a 6; any other wanted face is met by whichever die lies
        // in the same room.
        foreach (Placed mark in text.All.Where(p => p.WantedFace > 0))
            if (!text.All.Any(p => p.Die > 0 && p.Stop == mark.Stop && (p.Die == 3 || mark.WantedFace != 6)))
                Fault(mark, $"wants a {mark.WantedFace}, and no die of this room has that");
        // GetPast reckons with the round of one watchman at a time, so its answer would not hold
        // for a room where two go about.
        foreach (Placed second in text.All.Where(p => p.KeepsLane).GroupBy(p => p.Stop).SelectMany(room => room.Skip(1)))
            Fault(second, "is the second of a room who patrols, returns or roams");
        // LaneOf follows a single cell, the walker's own, so further cells of a larger one would
        // go unchecked.
        foreach (Placed large in text.All.Where(p => p.WalksOn && (p.Width, p.Height) != (1, 1)))
            Fault(large, "walks by itself, and whoever does is one cell large");
    }

    /// <summary>Floors that travel stay in their room, and nobody stands in their way but those whom they carry.</summary>
    void TravellingFloors()
    {
        // Seconds above zero mark the timed boxes, which Names looks after; what waits without a
        // time has to be a travelling floor.
        foreach (Placed floor in text.All.Where(p => p.WaitsFor != "" && p.Seconds == 0))
        {
            // Switches that can go off again by themselves or by a second use are left out.
            string[] lasting = [.. text.All.Where(p => p.Switch != "" && p.SwitchWord is not ("toggles" or "holds-down")).Select(p => p.Switch)];
            if (text.WayOf(floor) == null) Fault(floor, "waits, but it is no floor that travels: holes.txt has no line for it");
            else if (!lasting.Contains(floor.WaitsFor))
                Fault(floor, $"waits for {floor.WaitsFor}, and that is no switch that stays on{Spelling.Hint(floor.WaitsFor, lasting)}");
        }
        foreach (HoleTable.Way way in HoleTable.Floors(map.Number))
        {
            if (text.Floors.ElementAtOrDefault(way.Floor) is not { } floor)
            {
                faults.Add(new(Tables.TableCheck.Folder + "holes.txt", way.Line, $"map {map.Number} has no floor {way.Floor}; they are counted from 0"));
                continue;
            }
            // The table counts in cells of the whole map, the floor in cells of its stop, so they
            // are compared only after OnMap. Both ends belong to the way: from 3 to 7, a floor at
            // 7 passes and one at 8 does not.
            var (x, y) = text.OnMap(floor.Cell);
            if (x < way.Left || x > way.Right || y < way.Top || y > way.Bottom)
                Fault(floor, $"lies beside its way in holes.txt, {way.Left},{way.Top} to {way.Right},{way.Bottom}: it is at {x},{y}");
            else if (text.CellsOver(floor).Any(c => ground.Of(c) < 0)) Fault(floor, "leaves its room");
            // The table knows a floor by its count from the top, so those before it matter too:
            // for floor 2, floors 0, 1 and 2 are looked at.
            if (text.Floors.Take(way.Floor + 1).Any(p => p.When.Count > 0))
                Fault(floor, "travels: neither it nor any floor on the lines above may come and go");
            // Whoever has his own cell on the floor at the start is carried and needs a later
            // line. Everybody else is an obstacle as soon as one of his cells lies where the floor
            // passes.
            foreach (Placed p in text.All.Where(p => p.Kind is "person" or "thing" or "box" && !p.LiesFlat))
                if (floor.Cells().Contains(p.Cell))
                {
                    if (p.Line < floor.Line) Fault(p, $"rides on {floor.Name}, so his line stands below that one");
                }
                else if (p.Cells().Intersect(text.CellsOver(floor)).Any()) Fault(floor, $"runs into {p}");
        }
    }

    /// <summary>The cells of the map of the world.</summary>
    public const int WorldWidth = 254, WorldHeight = 158;

    /// <summary>So many rows and columns of it stand at both edges: one goes round without seeing where.</summary>
    const int Repeated = 20;

    /// <summary>
    /// Row 0 must equal row 138, and so on to row 19 and row 157; in each row, columns 0 to 19 must
    /// equal columns 234 to 253. Only the base grid is compared.
    /// </summary>
    bool IsRound()
    {
        if (text.Stops is not [{ Width: WorldWidth, Height: WorldHeight }]) return false;
        IReadOnlyList<int[]> rows = map.Base.Rows(text.Stops[0].Name);
        for (int i = 0; i < Repeated && i < rows.Count; i++)
            if (!rows[i].AsSpan().SequenceEqual(rows[rows.Count - Repeated + i])) return false;
        return rows.All(r => r.AsSpan(0, Repeated).SequenceEqual(r.AsSpan(^Repeated..)));
    }

    void Tiles()
    {
        foreach (Stop stop in text.Stops)
        {
            if (!map.Base.Has(stop.Name)) Fault(0, $"{stop.Name} has no ground in {Path.GetFileName(map.Base.File)}");
            // Upper and top tiles are numbered from TileSheet.Upper on: a 5 there is looked up as
            // Upper + 5, while a 5 in the base stays 5.
            foreach (var (grid, first) in (ReadOnlySpan<(Grid, int)>)[(map.Base, 0), (map.Upper, TileSheet.Upper), (map.Top, TileSheet.Upper)])
            {
                if (!grid.Has(stop.Name)) continue;
                foreach (Cell c in GameMap.CellsOf(stop))
                {
                    // A negative number means that no tile lies here, which is no fault in any of
                    // the three grids.
                    if (grid[c] is not (>= 0 and var tile)) continue;
                    if (tile > 255 || !map.Sheet.Has(first + tile)) Fault(grid, c, $"sheet {map.Sheet.Name} has no such tile {tile}");
                    else if (map.Sheet.TitleOf(first + tile) is var title && title.Length > 8 && title[^8..^1] == "-frame-" && char.IsDigit(title[^1]))
                        Fault(grid, c, $"{title} is a later picture of something that moves: place the first");
                }
            }
            foreach (Cell c in GameMap.CellsOf(stop))
            {
                if (map.Areas[c] >= GameData.EncounterAreas) Fault(map.Areas, c, $"encounter areas go to {GameData.EncounterAreas - 1}");
                if (map.Heights[c] > TopLevel) Fault(map.Heights, c, $"heights go to {TopLevel}");
            }
        }
        // Tiles of the second ground are looked up without an offset, like those of the base.
        foreach (var ((x, y), tile) in map.Second)
            if (!map.Sheet.Has(tile)) faults.Add(new(text.Folder + "/second.txt", 0, $"{x},{y}: sheet {map.Sheet.Name} has no such tile {tile}"));
    }

    /// <summary>Nobody stands in a wall, a doorway or outside.</summary>
    void Places()
    {
        Stop first = text.Stops[0];
        if (first.X == 0 && first.Y == 0 && ground.Free(0)) Fault(map.Base, new(first.Name, 0, 0), "the first cell of a map must be solid: routes use it");
        for (int i = 0; i < ground.Count; i++)
        {
            if (map.Number is > World and <= LastTown && ground.Hole(i)) Fault(map.Base, ground[i], "a hole in a town");
            // A belt must be able to hand on whoever stands on it; Step gives a negative number
            // where there is no way on.
            if (ground.Belt(i) is { } way && ground.Step(i, way) < 0) Fault(map.Base, ground[i], "the floor carries into a wall");
        }
        foreach (Placed p in text.Of("person"))
        {
            // With Over set, only the cells of the person's own rectangle must be free: at X 4 and
            // Width 2 these are columns 4 and 5. Without it, each of the cells must be.
            if (!Figures.NeedsNoFloor(p.Image)
                && p.Cells().Any(c => !ground.Free(c) && (p.Over is null || p.X <= c.X && c.X < p.X + p.Width && p.Y <= c.Y && c.Y < p.Y + p.Height)))
                Fault(p, "stands in something solid");
            if (p.Path().Last() != p.Cell) Fault(p, "does not walk back to where the round begins");
            if (Figures.IsLarge(p.Image) && (p.Width, p.Height) != (2, 2)) Fault(p, $"is figure {p.Image}, and that is 2x2 cells");
        }
        // Doors are left out, as Ways looks at their cells.
        foreach (Placed p in text.All.Where(p => p.Kind != "door"))
        {
            if (p.Kind is "person" or "thing" or "box" && !Figures.IsFor(p.Kind, p.Image)) Fault(p, $"has the image {p.Image}, and no {p.Kind} has that");
            Stop stop = text.Stop(p.Stop);
            // The whole rectangle must fit: in a stop 10 cells wide, something 2 wide may stand at
            // X 8 at most.
            if (p.X < 0 || p.X + p.Width > stop.Width || p.Y < 0 || p.Y + p.Height > stop.Height) Fault(p, "lies outside its stop");
            if (p.PictureShift is not (>= -28 and <= 127, >= -28 and <= 127))       // a byte of the table holds each
                Fault(p, "has its picture moved too far: at most 28 pixels to the left or up, and 127 to the right or down");
        }
    }

    /// <summary>
    /// One can go in and come out wherever there is a way, and there is one wherever it looks like that. False: nobody gets through a door,
    /// so a walk would tell of everybody behind it that he is out of reach.
    /// </summary>
    bool Ways()
    {
        bool open = true;
        foreach (Placed door in text.Of("door"))
            foreach (Placed end in door.Ends)
            {
                foreach (Cell c in end.Cells())
                {
                    if (!ground.Free(c))
                    {
                        Fault(door.Line, $"{c}: the door lies in something solid");
                        // The loop goes on, so that every blocked cell is told. The quiet kinds of
                        // floor below are faults too, but do not stop the walk.
                        open = false;
                    }
                    else if (map.Base[c] is >= 0 and var tile && map.Sheet.Kind(tile) is TileKind.Quiet or TileKind.LastQuiet)
                        Fault(door.Line, $"{c}: no way starts on this kind of floor");
                }
                // One comes out at the door's own cells only if it works both ways, at its other
                // ends in any case. A default cell has no Stop, which is how the pattern tells a
                // blocked cell from none.
                if ((end != door || door.Both) && end.Cells().FirstOrDefault(c => !ground.Free(c.Next(end.Face))) is { Stop: not null } blocked)
                    Fault(door.Line, $"whoever comes out at {blocked} walks into something solid");
            }
        HashSet<Cell> ways = [.. text.Of("door", "exit").SelectMany(way => way.Ends).SelectMany(end => end.Cells())];
        // A painted door on a cell that is not free is passed over. The far ends of doors count as
        // ways as well.
        foreach (PaintedDoor door in map.PaintedDoors.Where(door => ground.Free(door.Cell) && !ways.Contains(door.Cell)))
            faults.Add(new(map.Base.File, door.Line, $"{door.Cell}: one sees a way in ({door.Of}), and map.txt has neither door nor exit there"));
        // Entries aloft are exempt, and Everywhere starts no walk from them either.
        foreach (Placed entry in text.Of("entry"))
            if (!entry.Words.Contains("aloft") && !(ground.Free(entry.Cell) && ground.Free(entry.Cell.Next(Opposite(entry.Face)))))
                Fault(entry, "is walked into from the cell behind; both must be free");
        return open;
    }

    /// <summary>The picture shows what lies beside a small stop: the dark, and everybody who stands there.</summary>
    void Neighbours()
    {
        const int cell = 64, screenWidth = 852, screenHeight = 576;
        foreach (Stop a in text.Stops)
        {
            // A stop smaller than the screen is centred, and half of what is left shows on each
            // side. At 10 cells that is (852 - 640) / 2 = 106 pixels; from 14 cells on it is 0.
            int spareX = Math.Max(0, screenWidth - a.Width * cell) / 2, spareY = Math.Max(0, screenHeight - a.Height * cell) / 2;
            int left = a.X * cell - spareX, right = (a.X + a.Width) * cell + spareX, top = a.Y * cell - spareY, foot = (a.Y + a.Height) * cell + spareY;
            foreach (Stop b in text.Stops)
            {
                // Every pair is taken both ways round, because a small stop may show a large one's
                // people and not the reverse. An overlap is therefore told under both names.
                if (a == b) continue;
                // Stops that only touch do not overlap: one at X 0 with width 10 and one at X 10
                // pass.
                if (a.X < b.X + b.Width && b.X < a.X + a.Width && a.Y < b.Y + b.Height && b.Y < a.Y + a.Height)
                    Fault(0, $"the stops {a.Name} and {b.Name} overlap");
                foreach (Placed p in text.Of("person", "thing", "box"))
                {
                    int x = (b.X + p.X) * cell, y = (b.Y + p.Y) * cell;
                    // Both sides are pixels of the whole map. If a begins at X 0 and is 10 wide,
                    // its view ends at 746: a thing at column 11 starts at 704 and is seen, one at
                    // column 12 starts at 768 and is not. Below the view, 16 pixels more are kept
                    // clear. Whoever has no image does not count.
                    if (p.Stop == b.Name && p.Image > 0 && left < x + cell * p.Width && x < right && top < y + cell * p.Height && y - 16 < foot)
                        Fault(p, $"can be seen from {a.Name}: put the stops farther apart");
                }
            }
        }
    }
}
