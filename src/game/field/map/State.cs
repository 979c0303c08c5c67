// Working state of the field map.
namespace Tollmire;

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

    /// <summary>The name of a place as it is shown on entering: the last one, 1 to skip the next, and the row of its floors (-1 none).</summary>
    public int map_name_idx, map_name_floor_flg = -1;
    public sbyte map_name_cancel;

    /// <summary>Not 0: the view jumps instead of gliding; 2 for one more picture.</summary>
    public int scr_tobi_flg;

    /// <summary>What the hero's step did in this frame: a vehicle's button that it offers, and its way + 1 for the wind.</summary>
    public int ship_btn_ctrl_typ;
    public sbyte map_top_obj_wind_flg;

    /// <summary>1: the count of steps to the next monsters begins anew.</summary>
    public sbyte encounter_init_flg;

    /// <summary>Point of the map in the upper left corner, in pixels, and the character that the view follows.</summary>
    public int scr_now_x, scr_now_y, v2_scr_chr;

    /// <summary>The same point for each half of a split view, and the place of the half on the screen.</summary>
    public readonly int[] v2_scr_x = new int[2], v2_scr_y = new int[2], v2_scr_ofs_x = new int[2], v2_scr_ofs_y = new int[2];

    /// <summary>Cells that the screen shows, in a row and in a column; pixels of a cell; cells in a line of the layer.</summary>
    public int map_put_size_x, map_put_size_y, map_cel_size, map_cel_line_x;

    /// <summary>Riders of moving floors: their positions and characters, 200 nobody.</summary>
    public readonly short[] mov_yuka_x = new short[2], mov_yuka_y = new short[2], mov_yuka_chk_chr = new short[2];
}
