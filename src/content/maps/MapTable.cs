using Tollmire.Data;

namespace Tollmire.Content.Maps;

/// <summary>
/// What places.txt, a table of the game, says about a map: the builder checks the map against it.
/// Base: the name that its files begin with. Stops: how many the table names (floors, darkness). Line: where it stands.
/// </summary>
public sealed record MapTable(string Base, string Tiles, int Boxes, int Stops, int Line)
{
    static readonly Lazy<Dictionary<int, MapTable>> all = new(() => TableText.Read("places.txt").Where(HasMap).ToDictionary(row => row.Int(0), Read));

    /// <summary>30 to 35 are older maps once more.</summary>
    static bool HasMap(TableText.Row row) => !row.Empty("files") && row.Int(0) is < 30 or > 35;

    static MapTable Read(TableText.Row row)
    {
        int Number(string column, Func<short[], int> of) => row.Empty(column) ? 0 : of(row.Shorts(column));
        return new(row.Cell("files").ToString(), row.Cell("tiles").ToString().Split(", ")[^1], Number("boxes", boxes => boxes[0]),
            Math.Max(Number("floors", floors => floors.Length), Number("dark", areas => areas.Max() + 1)), row.Line);
    }

    /// <summary>The maps of the game.</summary>
    public static IEnumerable<int> Numbers => all.Value.Keys;

    public static MapTable? Of(int map) => all.Value.GetValueOrDefault(map);

    /// <summary>The first of four base tiles that carry whoever stands on them right, up, left and down.</summary>
    public static int? Belts(string tiles) => tiles switch { "d2" => 28, "s" => 87, _ => null };
}
