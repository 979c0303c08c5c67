// What drifts in the air, and where, from drifting.txt.
namespace Tollmire.Data;

/// <summary>
/// Snow and its like: the picture of its smallest size, how many are on a screen of 720 x 480, and half pixels a frame to the right and, by size, down.
/// </summary>
public sealed record Drift(int Picture, int Many, int Across, short[] Down)
{
    public const int Sizes = 3;

    /// <summary>The ground around the rooms of its place, over which nothing drifts. Most have the dark, the first tile.</summary>
    public short Rock { get; init; }
}

public sealed partial class GameData
{
    readonly Dictionary<int, Drift> drifts = [];

    /// <summary>What drifts in an area of a map.</summary>
    public Drift? DriftIn(int map, int area) => drifts.GetValueOrDefault(Areas * map + area);
    const int Areas = 100;

    /// <summary>What falls on the world, and where: the first cells, and the first ones beyond.</summary>
    public Drift Snow { get; private set; } = null!;
    public short[][] world_snow_area_tbl = [];

    void ReadDrifting()
    {
        Dictionary<string, Drift> kinds = [];
        List<short[]> snow = [];
        foreach (TableText.Row row in Table("drifting.txt"))
        {
            if (row.Section == "kinds")
            {
                short[] down = row.Shorts("down");
                if (down.Length != Drift.Sizes) throw row.Error($"column \"down\": {Drift.Sizes} numbers, one for each size");
                kinds[row.Cell("name").ToString()] = new(row.Int("picture"), row.Int("many"), row.Int("across"), down);
            }
            else if (row.Section == "places")
            {
                string name = row.Cell("kind").ToString();
                if (!kinds.TryGetValue(name, out Drift? kind)) throw row.Error($"nothing that drifts is called {name}", name, kinds.Keys);
                foreach (short area in row.Shorts("areas")) drifts[Areas * row.Int("map") + area] = kind with { Rock = (short)row.Int("rock") };
            }
            else if (row.Section == "world")
            {
                short[] from = row.Shorts("from"), to = row.Shorts("to");
                snow.Add([from[0], from[1], to[0], to[1]]);
            }
            else throw NoTable(row);
        }
        (Snow, world_snow_area_tbl) = (kinds["snow"], [.. snow]);
    }
}
