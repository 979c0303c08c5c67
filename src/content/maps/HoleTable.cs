using Tollmire.Data;

namespace Tollmire.Content.Maps;

/// <summary>
/// What holes.txt, a table of the game, says about a map: holes with a floor below,
/// webs over others, and floors that travel. Cells are those of the whole map.
/// </summary>
static class HoleTable
{
    static readonly List<TableText.Row> rows = TableText.Read("holes.txt");

    static IEnumerable<TableText.Row> Of(int map, string section) => rows.Where(row => row.Section == section && row.Int(0) == map);

    /// <summary>The cells of such holes, and the cell below; null when that is on another map.</summary>
    public static IEnumerable<((int X, int Y) Hole, (int X, int Y)? Below)> Falls(int map) =>
        from row in Of(map, "falls")
        let to = row.Shorts("to")
        from cell in Cells(row.Shorts("hole"))
        select (cell, to.Length > 3 ? ((int, int)?)null : (to[0], to[1]));

    public static IEnumerable<(int X, int Y)> Webs(int map) => Of(map, "webs").SelectMany(row => Cells(row.Shorts("cells")));

    /// <summary>Which floor of a map goes to and fro, and the first and the last place of its left top corner.</summary>
    public sealed record Way(int Floor, int Left, int Top, int Right, int Bottom, int Line)
    {
        public bool Down => Left == Right;
    }

    public static IEnumerable<Way> Floors(int map) =>
        from row in Of(map, "floors")
        let first = row.Shorts("from")
        let last = row.Shorts("to")
        select new Way(row.Int("floor"), Math.Min(first[0], last[0]), Math.Min(first[1], last[1]),
            Math.Max(first[0], last[0]), Math.Max(first[1], last[1]), row.Line);

    static IEnumerable<(int X, int Y)> Cells(short[] area) =>
        from y in Enumerable.Range(area[1], area[3])
        from x in Enumerable.Range(area[0], area[2])
        select (x, y);
}
