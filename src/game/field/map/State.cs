namespace Tollmire;

/// <summary>Working state of the field map.</summary>
public sealed partial class GameLib
{
    /// <summary>Map and place that are loaded; -1 none.</summary>
    public int fldNum, plaNum;

    /// <summary>1: the map is loaded again although it is the same; 1: it is drawn anew.</summary>
    public int map_reload_flg, map_rewrite_flg;

    /// <summary>Where a warp leads: packed map and place, pixel position, direction, and its kind.</summary>
    public int worpMap, worpPosX, worpPosY;
    public sbyte worpMuki, worpFlg;

    /// <summary>Layers of the field screen that are asked for, a bit each.</summary>
    public int cptDrw;

    /// <summary>1: the count of steps to the next monsters begins anew.</summary>
    public sbyte encounter_init_flg;
}
