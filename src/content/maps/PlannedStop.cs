/*
 * Gathers what the lines of a plan say about one stop and turns it into grids of tiles. Do takes
 * the lines one at a time and files them as grounds, dug floors or put tiles, while heights and
 * areas go straight into the finished layers. Cells and Set also note the current line for each
 * cell, so that a clash or a door can be traced back to the plan. Finish must follow the last Do
 * or Mat, since it merges these records into the layers that Rows reads.
 */
namespace Tollmire.Content.Maps;

/// <summary>A cell that looks as if one could go in there, and the stamp and the line of the plan that it comes from.</summary>
public readonly record struct PaintedDoor(Cell Cell, string Of, int Line);

/// <summary>One stop while a plan lays it out: what each line of the plan does. The finished tiles come from PlannedStop.Tiles.cs.</summary>
sealed partial class PlannedStop(Stop stop, TileSheet sheet, Stamps stamps, int split)
{
    // Kept in the order in which the plan names the cells, since neighbours reach into each other.
    readonly OrderedDictionary<(int X, int Y), string> ground = [];
    /// <summary>
    /// The first entry sets the rim of all rooms. Digging a cell again changes its styles but keeps
    /// its place in the order.
    /// </summary>
    readonly OrderedDictionary<(int X, int Y), (string Wall, string Floor)> floor = [];

    /// <summary>
    /// Upper and top tiles are numbered from 0 here; TileSheet.Upper is added only when the sheet
    /// is asked about them.
    /// </summary>
    readonly Dictionary<string, Dictionary<(int X, int Y), int>> put = new() { ["base"] = [], ["upper"] = [], ["top"] = [] };
    readonly Dictionary<string, Dictionary<(int X, int Y), int>> layers =
        new() { ["base"] = [], ["upper"] = [], ["top"] = [], ["heights"] = [], ["areas"] = [] };
    readonly Dictionary<(int X, int Y), int> lines = [];
    /// <summary>
    /// One door a cell: a later stamp with a door in the same cell replaces the earlier one.
    /// </summary>
    readonly Dictionary<(int X, int Y), PaintedDoor> doors = [];
    /// <summary>
    /// Stays as the last dig line with a rim has set it, and holds for the whole stop.
    /// </summary>
    string rim = "wood";
    /// <summary>
    /// Do sets this before anything else. Mat does not, so what it puts is noted under the last
    /// line done.
    /// </summary>
    int line;

    public string Name => stop.Name;

    /// <summary>What found no room.</summary>
    public List<(int Line, int X, int Y, string What)> Clashes { get; } = [];

    /// <summary>
    /// Doors that a clear line has struck out are gone from here, together with their tiles.
    /// </summary>
    public IEnumerable<PaintedDoor> Doors => doors.Values;

    /// <summary>The last line of the plan that is about a cell.</summary>
    public int LineOf(int x, int y) => lines.GetValueOrDefault((x, y));

    /// <summary>
    /// A cell without a tile reads as base tile 0, but as Grid.Empty in the other layers.
    /// </summary>
    public List<int[]> Rows(string layer) =>
        [.. Enumerable.Range(0, stop.Height)
            .Select(y => Enumerable.Range(0, stop.Width).Select(x => layers[layer].GetValueOrDefault((x, y), layer == "base" ? 0 : Grid.Empty)).ToArray())];

    /// <summary>
    /// The second word is read before the first is looked at, so a line needs at least two. For
    /// clear it is already a rectangle, for level and area a number.
    /// </summary>
    public void Do(string[] words, int line)
    {
        this.line = line;
        string name = words[1];
        switch (words[0])
        {
            case "fill": Lay(name, [(0, 0, stop.Width, stop.Height)]); break;
            case "lay": Lay(name, Plan.Rectangles(words[2..])); break;
            case "way": Way(name, Number(words[2]), Plan.Rectangles(words[3..])); break;
            case "dig": Dig(words[1..]); break;
            case "put": Put(name, Plan.Rectangles(words[2..])); break;
            case "tile":
                if (!put.TryGetValue(name, out var layer)) throw new FormatException($"\"{name}\" is no layer; write: tile base, tile upper or tile top");
                int tile = Number(words[2]);
                // Upper tiles follow the base tiles on the sheet: upper 255 would be 511, which
                // the sheet does not have, so 254 is the last.
                if (tile is < 0 or > 255 || !sheet.Has(tile + (name == "base" ? 0 : TileSheet.Upper)))
                    throw new FormatException($"sheet {sheet.Name} has no such tile {tile}");
                // Writes past Set, so it replaces what is there and neither moves a tile nor notes
                // a clash.
                foreach (var cell in Cells(Plan.Rectangles(words[3..]))) layer[cell] = tile;
                break;
            case "clear":
                foreach (var cell in Cells(Plan.Rectangles(words[1..])))
                {
                    // Only put tiles and doors go; ground, floor, heights and areas stay.
                    foreach (var tiles in put.Values) tiles.Remove(cell);
                    doors.Remove(cell);
                }
                break;
            case "level" or "area":
                foreach (var cell in Cells(Plan.Rectangles(words[2..]))) layers[words[0] == "level" ? "heights" : "areas"][cell] = Number(name);
                break;
            case "house": House(name, Plan.Rectangles([words[2]])[0], Number(words[3]), words[4..]); break;
            case "wood": Wood(name, Plan.Rectangles(words[2..])); break;
            default: throw new FormatException($"no line begins with \"{words[0]}\"");
        }
    }

    /// <summary>
    /// A negative number turns into a huge one as uint, so one comparison checks both ends.
    /// </summary>
    bool Has(int x, int y) => (uint)x < stop.Width && (uint)y < stop.Height;

    static int Number(string word) => int.TryParse(word, out int n) ? n : throw new FormatException($"\"{word}\" is no number");

    /// <summary>
    /// Runs only as far as the caller's loop asks, so cells before a faulty one have already been
    /// handled when it throws. A width or height of 0 counts as 1.
    /// </summary>
    IEnumerable<(int X, int Y)> Cells(IEnumerable<(int X, int Y, int W, int H)> rectangles)
    {
        foreach (var (x, y, w, h) in rectangles)
            for (int j = 0; j < Math.Max(h, 1); j++)
                for (int i = 0; i < Math.Max(w, 1); i++)
                {
                    if (!Has(x + i, y + j)) throw new FormatException($"{stop.Name} has no cell {x + i},{y + j}");
                    lines[(x + i, y + j)] = line;
                    yield return (x + i, y + j);
                }
    }

    void Lay(string name, IEnumerable<(int, int, int, int)> rectangles)
    {
        // A name that is no ground must be a stamp; the lookup throws here, while the line is at
        // hand, and not later in Finish.
        if (!stamps.Fills.ContainsKey(name) && !stamps.Edges.ContainsKey(name) && !low.ContainsKey(name) && name != "pit") _ = stamps[name];
        foreach (var cell in Cells(rectangles)) ground[cell] = name;
    }

    void Way(string name, int width, List<(int X, int Y, int W, int H)> points)
    {
        foreach (var ((x, y, _, _), (u, v, _, _)) in points.Zip(points.Skip(1)))
        {
            if (x != u && y != v) throw new FormatException($"a way turns at right angles, but {x},{y} and {u},{v} share neither column nor row");
            // A point is the top left cell of the way, which widens to the right and downwards.
            // Width 2 from 3,5 to 9,5 gives 8 x 2 cells. The width is added along the way too, so
            // that the corner at a turn is filled.
            Lay(name, [(Math.Min(x, u), Math.Min(y, v), Math.Abs(x - u) + width, Math.Abs(y - v) + width)]);
        }
    }

    void Dig(string[] words)
    {
        string wall = words[0], surface = wall;
        words = words[1..];
        // The rim has to be named before the floor, as each is looked for only at the front of the
        // remaining words. Without a floor, the wall's name serves for both.
        if (words[0] == "rim") (rim, words) = (words[1], words[2..]);
        if (words[0] == "floor") (surface, words) = (words[1], words[2..]);
        _ = (WallTile(wall, 0, 0), FloorTile(surface, 0, 0, false));        // an unknown name is told here, with its line
        foreach (var cell in Cells(Plan.Rectangles(words))) floor[cell] = (wall, surface);
    }

    void Put(string name, IEnumerable<(int X, int Y, int W, int H)> rectangles)
    {
        Stamp stamp = stamps[name];
        foreach (var (x, y, w, h) in rectangles)
        {
            // A size of 0 means the stamp's own. Cells and Doors stretch it alike, so a door stays
            // on its picture, and Set drops tiles beyond the border.
            foreach (var (layer, i, j, tile) in stamp.Cells(w, h)) Set(layer, x + i, y + j, tile, name);
            foreach (var (i, j) in stamp.Doors(w, h)) doors[(x + i, y + j)] = new(new(stop.Name, x + i, y + j), name, line);
        }
    }

    /// <summary>Roof, wall, and what hangs on it: door 2 window 0 4 chimney 5 (columns of the house).</summary>
    void House(string kind, (int X, int Y, int W, int H) place, int width, string[] words)
    {
        // The roof takes three rows and the wall the two below, so a house is five rows high from
        // its place.
        Put("roof-" + kind, [(place.X, place.Y, width, 3)]);
        Put("wall-" + kind, [(place.X, place.Y + 3, width, 2)]);
        string hang = "";
        // A name holds for the numbers after it, each a column. In a house at 10,20 "door 2" lands
        // at 12,23, the first row of the wall; a chimney sits in the first row of the roof and
        // smoke one row above.
        foreach (string word in words)
            if (int.TryParse(word, out int column)) Put(hang, [(place.X + column, place.Y + hang switch { "smoke" => -1, "chimney" => 0, _ => 3 }, 0, 0)]);
            else hang = word != "window" || stamps.Has(word) ? word : stamps.FirstLike("window-") ?? word;
    }

    /// <summary>Trees in rows, each column shifted against the next; tree+tree+fir mixes them two to one.</summary>
    void Wood(string trees, IEnumerable<(int X, int Y, int W, int H)> rectangles)
    {
        (Stamp Whole, Stamp Behind)[] kinds = [.. trees.Split('+').Select(t => (stamps[t], stamps[t + "-behind"]))];
        // Trees stand two cells apart both ways, and odd columns start one lower and may hold
        // fewer: a height of 7 gives 3 trees in an even column, 2 in an odd one.
        foreach (var (x, y, w, h) in rectangles)
            for (int column = 0; column < w / 2; column++)
                for (int row = 0; row < (h - column % 2 - 1) / 2; row++)
                {
                    int i = x + 2 * column, j = y + column % 2 + 2 * row;
                    var kind = Kind(i, j);
                    // A crown has a drawing of its own for the tree that it stands before, as long as both are of one kind.
                    bool before = row > 0 && kind == Kind(i, j - 2);
                    // The crown's first row is left out when a tree of the same kind stands
                    // behind; the loop below draws that row from the other stamp. Kind depends on
                    // the cell alone, so asking again about the tree above gives the same answer.
                    foreach (var (layer, dx, dy, tile) in kind.Whole.Cells())
                        if (!before || dy > 0) Set(layer, i + dx, j + dy, tile, trees);
                    if (before)
                        foreach (var (_, dx, _, tile) in kind.Behind.Cells()) Set("top", i + dx, j, tile, trees);
                }

        (Stamp Whole, Stamp Behind) Kind(int i, int j) => kinds[Stamps.Chance(i, j, 11) % kinds.Length];
    }

    public void Mat(int x, int y)
    {
        // A mat lies only on the lowest floor cell of its column, where the room ends; elsewhere
        // nothing happens.
        if (floor.ContainsKey((x, y)) && !floor.ContainsKey((x, y + 1))) Put("mat", [(x, y, 0, 0)]);
    }

    /// <summary>A cell may carry an upper tile under the people and one over them. Of two, the one that may lie over them moves there.</summary>
    void Set(string layer, int x, int y, int tile, string name)
    {
        // Stamps may reach over the border; those cells are dropped without a clash.
        if (!Has(x, y)) return;
        lines[(x, y)] = line;
        var (below, above) = (put["upper"], put["top"]);
        void Clash() => Clashes.Add((line, x, y, "no room for " + name));
        if (layer != "upper" || !below.TryGetValue((x, y), out int old) || old == tile)
        {
            // The clash is only noted: the new top tile still replaces the old one.
            if (layer == "top" && above.GetValueOrDefault((x, y), tile) != tile) Clash();
            put[layer][(x, y)] = tile;
            return;
        }
        // Whatever moves to the top must not take the blocking out of the upper layer. So a tile
        // from split on rises only if it does not block, or if the one that stays below blocks as
        // well.
        bool oldBlocks = Blocks(old), newBlocks = Blocks(tile);
        int high = Grid.Empty;
        if (tile >= split && (oldBlocks || !newBlocks)) high = tile;
        else if (old >= split && (newBlocks || !oldBlocks)) (below[(x, y)], high) = (tile, old);
        else if (newBlocks && !oldBlocks) below[(x, y)] = tile;
        else if (newBlocks)
        {
            Clash();
            return;
        }
        if (high < 0) return;
        if (above.GetValueOrDefault((x, y), high) != high) Clash();
        above[(x, y)] = high;
    }

    /// <summary>
    /// Anything whose kind is no floor counts as blocking. Upper tile 5 is looked up as 261.
    /// </summary>
    bool Blocks(int upper) => !TileKind.IsFloor(sheet.Kind(TileSheet.Upper + upper));
}
