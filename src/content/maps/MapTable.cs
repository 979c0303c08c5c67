namespace Tollmire.Content.Maps;

/// <summary>
/// What the game's own tables say about each map. The builder checks the maps against it.
/// Base: the name that its files begin with. Stops: how many the tables name (floors, darkness).
/// </summary>
public sealed record MapTable(string Base, string Tiles, int Boxes, int Stops = 0)
{
    static readonly Dictionary<int, MapTable> all = new()
    {
        [0] = new("w_map", "w", 0),
        [1] = new("m_map00", "m", 4), [2] = new("m_map01", "m", 3), [3] = new("m_map02", "m2", 4), [4] = new("m_map03", "m3", 5),
        [5] = new("m_map04", "m3", 3), [6] = new("m_map05", "m3", 6), [7] = new("m_map06", "m", 3), [8] = new("m_map08", "m2", 4),
        [9] = new("m_map09", "m", 4), [10] = new("m_map07", "m", 3),
        [11] = new("d_map00", "d", 4, 6), [12] = new("d_map01", "d", 6), [13] = new("d_map02", "d", 6, 5), [14] = new("d_map03", "d2", 12, 9),
        [15] = new("d_map04", "d", 8, 5), [16] = new("s_map00", "s", 18, 3), [17] = new("d_map05", "d", 13, 8), [18] = new("s_map01", "s2", 15, 12),
        [19] = new("d_map06", "d2", 27, 9), [20] = new("s_map02", "s2", 17, 9), [21] = new("s_map03", "s", 31, 7), [22] = new("s_map04", "s", 0, 9),
        [23] = new("s_map05", "s", 0, 2), [24] = new("d_map07", "d2", 4, 5), [25] = new("d_map08", "d2", 8, 5), [26] = new("d_map09", "d", 7, 8),
        [27] = new("s_map06", "s3", 6, 6), [28] = new("s_map07", "s", 8, 4), [29] = new("s_map08", "s", 26, 6),
        [36] = new("l_map00", "l", 0), [37] = new("l_map01", "l2", 0), [38] = new("j_map02", "j", 0),
    };

    public static MapTable? Of(int map) => all.GetValueOrDefault(map);

    /// <summary>Towns and the castle have no file for encounters.</summary>
    public static bool HasAreas(int map) => map is not (>= 1 and <= 10 or 22);

    /// <summary>The first of four base tiles that carry whoever stands on them right, up, left and down.</summary>
    public static int? Belts(string tiles) => tiles switch { "d2" => 28, "s" => 87, _ => null };

    /// <summary>The first upper tile that is drawn over people.</summary>
    public static int Split(int map) => map is 21 or 28 or 29 ? 224 : 144;
}
