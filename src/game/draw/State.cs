// Working state of the drawing layer: what callers set around a draw, and the numbered patterns.
namespace Tollmire;

public sealed partial class GameLib
{
    /// <summary>Cut of each pattern in its sheet: x, y, width and height in pixels.</summary>
    public readonly short[] all_ptn = new short[6736];

    /// <summary>Image slot that holds the sheet of each pattern.</summary>
    public readonly short[] all_idx = new short[1684];

    /// <summary>Kind of picture in each image slot: 0 none, 1 a sheet.</summary>
    public readonly sbyte[] img_type_tbl = new sbyte[79];

    /// <summary>Set while pattern lists are loaded that carry a rotation centre with each cut.</summary>
    public bool cut_cen_data_flg;

    /// <summary>Turn of the next patterns: 0 to 3 quarter turns, 4 to 7 the same mirrored. Put it back to 0.</summary>
    public short trans_mode;

    /// <summary>Opacity in percent for patterns drawn with alpha mode 5 and for digits.</summary>
    public short draw_req_alpha = 100;

    /// <summary>Colours (0xRRGGBB) of the outline and of the shadow of texts.</summary>
    public int huti_col, shadow_col;

    /// <summary>The title gave the field's pictures back: they are loaded again on the way to the field.</summary>
    public bool map_op_del_flg;

    /// <summary>Pixels added to y by the styled texts.</summary>
    public int fonty;
}
