// How people walk round corners, jump, throw and fall.
// Directions: 0 right, 1 up, 2 left, 3 down, 4 up-right, 5 up-left, 6 down-left, 7 down-right.
// Corners of a character's box: 0 top left, 1 top right, 2 bottom left, 3 bottom right.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>Corners that go first in each direction,</summary>
    public readonly sbyte[][] move_point_tbl = [[1, 3], [0, 1], [2, 0], [3, 2], [1, 0, 3], [0, 2, 1], [2, 3, 0], [3, 1, 2]];

    /// <summary>and all four, those first.</summary>
    public readonly sbyte[][] move_point_tbl2 = [[1, 3, 0, 2], [0, 1, 2, 3], [2, 0, 3, 1], [3, 2, 1, 0]];

    /// <summary>Direction of the side between two corners; 127 = they have none in common.</summary>
    public readonly short[][] chr_ver_chk_tbl = [[127, 1, 2, 127], [1, 127, 127, 0], [2, 127, 127, 3], [127, 0, 3, 127]];

    /// <summary>Second point that a jump looks at: the far edge of the cell.</summary>
    public readonly short[][] jmp_chk_hosei_tbl = [[0, 63], [63, 0], [0, 63], [63, 0]];

    /// <summary>What a jump of 5, 6, 7 and 8 frames goes down each frame, in pixels.</summary>
    public readonly int[][] ply_act_ach_tbl =
    [
        [-6, -4, -2, 4, 6],
        [-6, -2, 4, 6, 8, 12],
        [-5, -3, -2, 2, 6, 10, 14],
        [-6, -4, -2, 0, 3, 6, 10, 14],
    ];

    /// <summary>Cells that somebody of weight 0-9 can be thrown.</summary>
    public readonly sbyte[] ply_act_kyori_tbl = [0, 4, 3, 2, 0, 0, 0, 0, 0, 0];

    /// <summary>What a bomb throws: x, y, frames, direction in degrees, speed; -1 = that was all. Bombs use the first row.</summary>
    public readonly short[][][] mag_bom_tbl =
    [
        Rows<short>(5,
            0, 0, 12, 270, 0,  64, 0, 6, 0, 0,  -64, 0, 6, 180, 0,  0, 64, 6, 270, 0,  0, -64, 6, 90, 0,
            -1, 0, 0, 0, 0),
        Rows<short>(5,
            0, 0, 12, 270, 0,  64, 0, 6, 0, 0,  -64, 0, 6, 180, 0,  0, 64, 6, 270, 0,  0, -64, 6, 90, 0,
            -1, 0, 0, 0, 0),
        Rows<short>(5,
            0, 0, 12, 270, 0,  100, 0, 6, 0, 0,  -100, 0, 6, 180, 0,  0, 100, 6, 270, 0,  0, -100, 6, 90, 0,
            64, -64, 6, 45, 0,  -64, -64, 6, 135, 0,  -64, 64, 6, 225, 0,  64, 64, 6, 315, 0,  -1, 0, 0, 0, 0),
        Rows<short>(5,
            0, 0, 12, 270, 0,  100, 0, 12, 0, 6,  -100, 0, 12, 180, 6,  0, 100, 12, 270, 6,  0, -100, 12, 90, 6,
            64, -64, 12, 45, 6,  -64, -64, 12, 135, 6,  -64, 64, 12, 225, 6,  64, 64, 12, 315, 6,  -1, 0, 0, 0, 0),
    ];

    /// <summary>Next face of a die, by kind (5, 6) and image - 165.</summary>
    public readonly short[][] saikoro_ptn_chg_tbl = [[167, -1, 165], [166, 167, 165]];

    /// <summary>Moving floors of each map, -1 = no more places; and how they move. There are none.</summary>
    public readonly sbyte[][] map_flo_max_tbl = Times<sbyte>(42, 0, -1);
    public readonly short[][] flo_thk_tbl = [[-1, 0, 0, 0, 0, 0, 0, 0]];

    /// <summary>Holes (x, y, to x, y, map, 1 = shut) and where one lands. There are none.</summary>
    public readonly int[][] fall_area_tbl = [[-1]];
    public readonly int[][] fall_worp_tbl = [[0]];
}
