namespace Tollmire;

/// <summary>Working state of the drawing layer.</summary>
public sealed partial class GameLib
{
    /// <summary>Cut lists of the numbered patterns: x, y, width, height of each, and where each begins.</summary>
    public readonly short[] all_ptn = new short[6736];
    public readonly short[] all_idx = new short[1684];

    /// <summary>First pattern of the picture in an image slot.</summary>
    public readonly short[] image_ptn = new short[165];

    /// <summary>Kind of the picture in an image slot: 0 empty.</summary>
    public readonly sbyte[] img_type_tbl = new sbyte[79];

    /// <summary>1 while patterns are loaded with their centres.</summary>
    public bool cut_cen_data_flg;

    /// <summary>Colours 0xRRGGBB of the outline and of the shadow of texts; 0 and -1 mean none.</summary>
    public int huti_col, shadow_col;

    /// <summary>Line height of texts and an offset to their baseline, in pixels.</summary>
    public int fontHeight, fonty;

    /// <summary>Blending of the next sprites.</summary>
    public short trans_mode;

    /// <summary>Opacity of the next patterns in percent.</summary>
    public short draw_req_alpha;
}
