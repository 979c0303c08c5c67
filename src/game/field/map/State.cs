// Working state of the field map.
namespace Tollmire;

public sealed partial class GameLib
{
    public const int LargestMap = 256;

    // The map, by [x, y] in cells.

    // Views.

    public int v2_scr_idx;
    public FieldView scr => v2_scr[v2_scr_idx];

    /// <summary>A view that a script moves: its upper left corner, and where that goes.</summary>
    public int view_x, view_y, view_object_x, view_object_y;

    // Ways.

    public const int WarpRecord = 11;

    /// <summary>Where a warp leads: packed map and place, pixel position, direction, and its kind.</summary>
    public int worpMap, worpPosX, worpPosY;
    public sbyte worpMuki, worpFlg;

    /// <summary>A message asked for it.</summary>
    public int mes_worp_flg;

    /// <summary>What a warp notes on arrival, -1 nothing: number of the place's name, and of the town as visited.</summary>
    public sbyte worp_name_bk = -1, worp_bit_bk = -1;

    // Floors and boxes.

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
