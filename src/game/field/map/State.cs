// The map, its views, its ways, and what moves on it.
namespace Tollmire.Field.Map;

public sealed partial class FieldMap
{
    public const int LargestMap = 256, MostStops = 50;

    // The map, by [x, y] in cells.

    public short map_size_x { get; private set; }
    public short map_size_y { get; private set; }

    /// <summary>The ground: its tiles (0xFFFF none), and how one walks there: a number in the low 12 bits, marks above them.</summary>
    public readonly ushort[,] map_data_put = new ushort[LargestMap, LargestMap];
    public readonly int[,] map_data = new int[LargestMap, LargestMap];

    /// <summary>What stands on the ground, with how one walks there, and what hangs over it; 255 nothing.</summary>
    readonly byte[,] map_ex_data = new byte[LargestMap, LargestMap], map_ex2_data = new byte[LargestMap, LargestMap];
    readonly short[,] map_ex_data_hit = new short[LargestMap, LargestMap];

    /// <summary>The level on which a cell lies. Stairs lead from one to the next.</summary>
    public readonly byte[,] map_dat_height = new byte[LargestMap, LargestMap];

    /// <summary>Which monsters come, -1 none; and whether they come at all.</summary>
    public readonly sbyte[,] map_emy_data = new sbyte[LargestMap, LargestMap];
    public bool map_emy_flg { get; private set; }

    /// <summary>
    /// Tiles are numbered kind by kind, so that one comparison tells how one walks on a tile: the last number of each kind,
    /// how many tiles it has, and the number of each tile.
    /// </summary>
    public readonly short[] atrWlk = new short[TileKind.Count], atrWlkCnt = new short[TileKind.Count];
    readonly short[] chgWlk = new short[600];

    /// <summary>The rooms of the map: the view stays within the one where the hero is.</summary>
    public readonly ScrollStop[] scr_stop = new ScrollStop[MostStops];
    public int scr_stop_cnt { get; private set; }

    // Views.

    /// <summary>The views, and the one that is being drawn.</summary>
    public readonly FieldView[] v2_scr = [new(), new()];
    public int v2_scr_idx { get; private set; }
    public FieldView scr => v2_scr[v2_scr_idx];

    /// <summary>A view that a script moves: its upper left corner, and where that goes.</summary>
    int view_x, view_y, view_object_x, view_object_y;

    // Ways.

    /// <summary>So many a map can have, and so many of them can lie in its own file.</summary>
    public const int MostWays = 120, MostInnerWays = 102;

    /// <summary>The ways of the map, the script's first.</summary>
    public readonly Warp[] worp = [.. Enumerable.Range(0, MostWays).Select(_ => new Warp())];
    public int worp_chr_cnt { get; private set; }

    /// <summary>The way that the hero takes.</summary>
    public int worp_hit_idx { get; private set; }

    /// <summary>The map's own ways as they were read, 11 bytes each, and 1 once they are among the others.</summary>
    readonly byte[] map_worp = new byte[MostInnerWays * WarpRecord];
    const int WarpRecord = 11;
    int map_worp_cnt;
    bool map_worp_make_flg;

    /// <summary>Where a warp leads: packed map and place, pixel position, direction, and its kind.</summary>
    public int worpMap { get; private set; }
    public int worpPosX { get; private set; }
    public int worpPosY { get; private set; }
    public sbyte worpMuki { get; private set; }
    public sbyte worpFlg { get; private set; }

    /// <summary>A message asked for it.</summary>
    public bool mes_worp_flg { get; private set; }

    /// <summary>What a warp notes on arrival, -1 nothing: number of the place's name, and of the town as visited.</summary>
    public sbyte worp_name_bk { get; private set; } = -1;
    public sbyte worp_bit_bk { get; private set; } = -1;

    /// <summary>The next map is entered by a game that was just loaded.</summary>
    public bool continue_flg { get; private set; }

    // Floors.

    /// <summary>Who may ride on moving floors: the hero, and whom a script names.</summary>
    readonly FloorRider[] mov_yuka = [new(), new()];
}
