// Small effects of the field: hops, shaking, the marker of the next step, weather.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>Hops by hop code / 10: speed at the start, and what it loses each frame, in 1/4096 pixel.</summary>
    public readonly int[][] pyon_spd_tbl = Rows<int>(2,
        0x9000, 0x4000,
        0x12000, 0x8000,
        112640, 51200,
        149504, 67584,
        260096, 114688);

    /// <summary>x and y of a shaken map, in pixels.</summary>
    public readonly sbyte[][] shake_pos_tbl = Rows<sbyte>(2, 2, 1, -1, -3, 0, 2, 1, -3, 0, 1, 1, -2);

    /// <summary>How transparent the marker of the next step is, in percent, four frames each.</summary>
    public readonly int[] mark_alpha_tbl = [0, 10, 20, 30, 40, 50, 40, 30, 20, 10];

    /// <summary>Colours of the lines at the top of the screen.</summary>
    public readonly int[] top_msg_col_tbl = [0xFFFFFF, 0xFFFF00, 0xFFB400, 0x00FF72, 0x00FFD2, 0xFF0000];

    /// <summary>Tinted areas: flag, map, colour, opacity, mode, areas. There are none.</summary>
    public readonly int[][] top_half_area_tbl = [];

    /// <summary>Things that drift over the map: x, first picture, speed across and down (65536 = one pixel a frame).</summary>
    public readonly int[,] top_obj_make_tbl =
    {
        { 100, 728, -32767, 32767 }, { 200, 728, -32767, 65535 }, { 300, 728, -32767, 65535 }, { 400, 728, -32767, 32767 },
        { 500, 728, -32767, 32767 }, { 600, 728, -32767, 65535 }, { 700, 728, -32767, 65535 }, { 800, 728, -32767, 32767 },
        { 100, 731, -32767, 32767 }, { 200, 731, -32767, 65535 }, { 300, 731, -32767, 65535 }, { 400, 731, -32767, 32767 },
        { 500, 731, -32767, 32767 }, { 600, 731, -32767, 65535 }, { 700, 731, -32767, 65535 }, { 800, 731, -32767, 32767 },
    };

    /// <summary>By map from 1: what drifts there, 0 leaves, 2 mist, 3 leaves and storms, and the scroll-stop areas. -1 = nothing.</summary>
    public readonly short[][] top_obj_make_area_tbl = Times<short>(44, -1);

    /// <summary>By map from 1: colour of the mist.</summary>
    public readonly int[] kumo2_col_tbl = Each(38, i => (i + 1) switch
    {
        13 or 29 or 30 or 32 or 33 or 34 or 35 => 0xD2B48C,
        16 or 24 or 25 or 27 or 28 => 0xD3D3D3,
        26 => 0x9370DB,
        31 => 0xB0C4DE,
        38 => 0xDDA0DD,
        _ => 0xFFFFFF,
    });

    /// <summary>How eight kinds of mist pulse: opacity, height and width, each from, to and frames there and back.</summary>
    public readonly int[,,] kumo2_ctrl_tbl =
    {
        { {  40,  15, 250 }, { 150, 200, 400 }, { 200, 250, 350 } },
        { {  30,  20, 300 }, { 210, 250, 350 }, { 150, 180, 420 } },
        { {  20,  35, 330 }, { 160, 180, 510 }, { 120, 130, 320 } },
        { {  45,  25, 410 }, { 180, 200, 420 }, { 200, 220, 340 } },
        { {  30,  40, 370 }, { 200, 170, 435 }, { 180, 190, 515 } },
        { {  10,  40, 330 }, { 170, 210, 440 }, { 160, 190, 320 } },
        { {  20,  35, 350 }, { 180, 200, 750 }, { 120, 150, 400 } },
        { {   5,  30, 750 }, { 175, 200, 315 }, { 220, 180, 650 } },
    };
}
