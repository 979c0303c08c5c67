// Working state of the field map.
namespace Tollmire;

public sealed partial class GameLib
{
    public const int LargestMap = 256;

    // The map, by [x, y] in cells.

    public short map_size_x, map_size_y;

    /// <summary>The ground: its tiles (0xFFFF none), and how one walks there: a number in the low 12 bits, marks above them.</summary>
    public readonly ushort[,] map_data_put = new ushort[LargestMap, LargestMap];
    public readonly int[,] map_data = new int[LargestMap, LargestMap];

    /// <summary>What stands on the ground, with how one walks there, and what hangs over it; 255 nothing.</summary>
    public readonly byte[,] map_ex_data = new byte[LargestMap, LargestMap], map_ex2_data = new byte[LargestMap, LargestMap];
    public readonly short[,] map_ex_data_hit = new short[LargestMap, LargestMap];

    /// <summary>The level on which a cell lies. Stairs lead from one to the next.</summary>
    public readonly byte[,] map_dat_height = new byte[LargestMap, LargestMap];

    /// <summary>Which monsters come, -1 none; and 1 when they come at all.</summary>
    public readonly sbyte[,] map_emy_data = new sbyte[LargestMap, LargestMap];
    public short map_emy_flg;

    /// <summary>
    /// Tiles are numbered kind by kind, so that one comparison tells how one walks on a tile: the last number of each kind,
    /// how many tiles it has, and the number of each tile.
    /// </summary>
    public readonly short[] atrWlk = new short[TileKind.Count], atrWlkCnt = new short[TileKind.Count], chgWlk = new short[600];

    /// <summary>The rooms of the map: the view stays within the one where the hero is.</summary>
    public readonly ScrollStop[] scr_stop = new ScrollStop[50];
    public int scr_stop_cnt;

    // Views.

    /// <summary>The views, and the one that is being drawn.</summary>
    public readonly FieldView[] v2_scr = [new(), new()];
    public int v2_scr_idx;
    public FieldView scr => v2_scr[v2_scr_idx];

    /// <summary>A view that a script moves: its upper left corner, and where that goes.</summary>
    public int view_x, view_y, view_object_x, view_object_y;

    // Ways.

    /// <summary>The ways of the map, the script's first.</summary>
    public readonly Warp[] worp = [.. Enumerable.Range(0, 120).Select(_ => new Warp())];
    public int worp_chr_cnt;

    /// <summary>The field character that stands for a way when the hero takes it (-1 none), and that way.</summary>
    public int worp_chr_idx = -1, worp_hit_idx;

    /// <summary>The map's own ways as they were read, 11 bytes each, and 1 once they are among the others.</summary>
    public readonly byte[] map_worp = new byte[102 * WarpRecord];
    public const int WarpRecord = 11;
    public int map_worp_cnt;
    public sbyte map_worp_make_flg;

    /// <summary>Where a warp leads: packed map and place, pixel position, direction, and its kind.</summary>
    public int worpMap, worpPosX, worpPosY;
    public sbyte worpMuki, worpFlg;

    /// <summary>A message asked for it.</summary>
    public int mes_worp_flg;

    /// <summary>What a warp notes on arrival, -1 nothing: number of the place's name, and of the town as visited.</summary>
    public sbyte worp_name_bk = -1, worp_bit_bk = -1;

    // Floors and boxes.

    /// <summary>Who may ride on moving floors: the hero, and whom a script names.</summary>
    public readonly FloorRider[] mov_yuka = [new(), new()];

    /// <summary>1 while a belt takes the hero along and the others catch up.</summary>
    public sbyte mov_yuka_wait;

}

/// <summary>A room of the map, in map pixels; the lower and the right edge lie outside.</summary>
public record struct ScrollStop(int min_x, int min_y, int max_x, int max_y)
{
    public readonly bool Holds(int x, int y) => min_x <= x && x < max_x && min_y <= y && y < max_y;
}

/// <summary>Somebody on a floor that moves.</summary>
public sealed class FloorRider
{
    /// <summary>Who, or 200 nobody.</summary>
    public int chr = Nobody;
    public const int Nobody = 200;

    /// <summary>Pixels by which the floor takes him on; both 0: it lies still.</summary>
    public int x, y;

    public bool Moves => (x | y) != 0;
}
