namespace Tollmire.Content.Maps;

/// <summary>What never changes while a map is open: where one can stand, and which steps lead on.</summary>
public sealed class Ground
{
    public const int Nowhere = -1;

    readonly Dictionary<string, (Stop Stop, int First)> stops = [];
    readonly Cell[] cells;
    readonly int[] kinds, levels, belts;

    /// <summary>Cells below holes, for those that have one on this map.</summary>
    readonly Dictionary<int, int> below = [];

    public Ground(GameMap map, bool second = false)
    {
        var all = new List<Cell>();
        foreach (Stop stop in map.Text.Stops)
        {
            stops[stop.Name] = (stop, all.Count);
            all.AddRange(GameMap.CellsOf(stop));
        }
        cells = [.. all];
        kinds = new int[cells.Length];
        levels = new int[cells.Length];
        belts = new int[cells.Length];
        int? firstBelt = MapTable.Belts(map.Sheet.Name);
        for (int i = 0; i < cells.Length; i++)
        {
            Cell c = cells[i];
            int tile = map.Base[c], upper = map.Upper[c];
            if (second && map.Second.TryGetValue(map.Text.OnMap(c), out int other)) tile = other;
            int kind = map.Base.Has(c.Stop) ? map.Sheet.Kind(Math.Max(tile, 0)) : TileKind.Wall;
            if (upper >= 0 && TileKind.IsOpen(kind)) kind = map.Sheet.Kind(TileSheet.Upper + upper);
            kinds[i] = kind;
            levels[i] = map.LevelOf(c);
            belts[i] = firstBelt is { } first && tile >= first && tile < first + 4 ? tile - first : -1;
        }
        foreach (Placed floor in map.Text.All.Where(p => p.Words.Contains("floor") && p.When.Count == 0))
            foreach (Cell c in floor.WaitsFor == "" ? map.Text.CellsOver(floor) : floor.Cells())
                if (Of(c) is >= 0 and var at) kinds[at] = TileKind.Floor;
        foreach (var (x, y) in HoleTable.Webs(map.Number))
            if (At(map, x, y) is >= 0 and var at && Hole(at)) kinds[at] = TileKind.Floor;
        foreach (var (hole, floor) in HoleTable.Falls(map.Number))
            if (floor is var (x, y) && At(map, hole.X, hole.Y) is >= 0 and var at) below[at] = At(map, x, y);
    }

    int At(GameMap map, int x, int y) => map.Text.CellAt(x, y) is { } cell ? Of(cell) : Nowhere;

    public int Count => cells.Length;
    public Cell this[int at] => cells[at];

    /// <summary>The number of a cell; <see cref="Nowhere"/> when it lies outside its stop.</summary>
    public int Of(Cell c) => stops.TryGetValue(c.Stop, out var s) && (uint)c.X < s.Stop.Width && (uint)c.Y < s.Stop.Height
        ? s.First + c.Y * s.Stop.Width + c.X : Nowhere;

    /// <summary>Where one gets to on foot, without falling.</summary>
    public bool Free(int at) => at >= 0 && TileKind.IsOpen(kinds[at]) && !Hole(at);
    public bool Free(Cell c) => Free(Of(c));
    public bool Hole(int at) => TileKind.IsHole(kinds[at]);
    public bool Stairs(int at) => kinds[at] == TileKind.Stairs;
    public bool AnySlippery => Enumerable.Range(0, Count).Any(Slippery);
    public bool Slippery(int at) => kinds[at] is TileKind.Slippery or TileKind.LastSlippery;

    /// <summary>The direction in which the floor carries.</summary>
    public Side? Belt(int at) => at >= 0 && belts[at] >= 0 ? (Side)belts[at] : null;

    /// <summary>Where one comes down who falls into a hole; null when one is back where one came in.</summary>
    public int? Below(int hole) => below.TryGetValue(hole, out int floor) ? floor : null;

    /// <summary>Does somebody fall from one part of the map into another here?</summary>
    public bool LeadsBelow(string stop) => below.Any(fall => cells[fall.Key].Stop == stop || fall.Value >= 0 && cells[fall.Value].Stop == stop);

    /// <summary>The next cell, or nowhere when a wall or a height stops one. Stairs carry the lower of two levels.</summary>
    /// <param name="floors">Cells with a floor that is not always there.</param>
    public int Step(int at, Side way, IReadOnlySet<int>? floors = null)
    {
        if (at < 0) return Nowhere;
        int there = Of(cells[at].Next(way));
        if (!Free(there) && !(there >= 0 && floors?.Contains(there) == true)) return Nowhere;
        int rise = levels[there] - levels[at];
        return rise == 0 || Math.Abs(rise) == 1 && Stairs(rise > 0 ? at : there) ? there : Nowhere;
    }

    /// <summary>Where one comes down who hops off an edge: on the next cell, or up and down the map behind a low wall on top of it.</summary>
    public int Hop(int at, Side way)
    {
        int there = Of(cells[at].Next(way));
        if (there >= 0 && levels[there] > levels[at] && kinds[there] == TileKind.LowWall && way is Side.Up or Side.Down) there = Of(cells[there].Next(way));
        return Free(there) && !Stairs(there) && levels[there] < levels[at] ? there : Nowhere;
    }

    /// <summary>The cell on which a thing comes down that is thrown so many cells far: over low walls and holes, up to what is taken.</summary>
    public int Land(int at, Side way, int reach, Func<int, bool> taken)
    {
        int found = Nowhere, there = at;
        for (int far = 1; far <= reach; far++)
        {
            there = Of(cells[there].Next(way));
            if (there < 0 || levels[there] > levels[at] + (far == 1 ? 1 : 0) || taken(there)) break;
            if (TileKind.IsOpen(kinds[there]) && !Stairs(there)) found = there;
            else if (!Stairs(there) && kinds[there] != TileKind.LowWall) break;
        }
        return found;
    }

    /// <summary>Where one stands after coming out of a door or a way: one cell on in the direction that it names.</summary>
    public static Cell Beyond(Placed end, int x = 0, int y = 0) => new Cell(end.Stop, end.X + x, end.Y + y).Next(end.Face);
}
