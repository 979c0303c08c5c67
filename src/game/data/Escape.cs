// The way out of a dungeon by magic. It is shut everywhere: people walk.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>By location: map, x, y, new location. -1 = no way out; 9999 = one of the candidates below.</summary>
    public readonly short[][] map_escape_tbl = Times<short>(41, -1, -1, -1, -1);

    /// <summary>The entrance (less one) that belongs to each candidate,</summary>
    public readonly sbyte[] map_escape_ex_idx_tbl = [15, 16, 27, 28, 30, 31, 33, 34, 35, 38, 39, 40, 41];

    /// <summary>and where it leads.</summary>
    public readonly short[][] map_escape_ex_tbl = Rows<short>(4,
        16, 8, 5, -1, 16, 30, 18, -1,
        27, 24, 4, -1, 27, 74, 4, -1,
        29, 17, 14, -1, 29, 4, 29, -1,
        31, 70, 20, -1, 31, 65, 76, -1, 31, 96, 4, -1,
        34, 55, 4, -1, 34, 104, 26, -1, 34, 72, 16, -1, 34, 72, 35, -1);
}
