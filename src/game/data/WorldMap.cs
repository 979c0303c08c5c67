// The world-map screen: its points, their names and the towns one can warp to. Points 0-9 are the towns.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>Maps that can be a home, maps with a picture of their own while riding, and how wide such pictures are. -1 ends a list; there are none.</summary>
    public readonly short[][] home_map_pos_tbl = [[-1]];
    public readonly short[][] mini_map_png_data_tbl = [[-1]];
    public readonly short[] mini_map_png_size_tbl = [192, 192, 192];

    /// <summary>Visit flags that open a town for warping, either is enough; -1 = none.</summary>
    public readonly short[][] map_bit_tbl = Each<short[]>(10, town => [(short)town, -1]);

    /// <summary>Towns of the warp list in its order, by world. Only world 0 exists.</summary>
    public readonly int[][] mini_map_town_point = [[0, 1, 9, 2, 3, 4, 5, 6, 7, 8], [2, 3, 6, 13], [4, 5, 8, 15], [7, 9, 17]];

    /// <summary>x and y on the picture, marker (-1 = none), 1 = its name is shown, world.</summary>
    public readonly int[][] world_point_tbl =
    [
        .. Rows<int>(5,
             63,  87,  0, 1, 0,  107, 124,  0, 1, 0,  307, 193,  0, 1, 0,  356, 116,  0, 1, 0,
            397,  82,  0, 1, 0,  380,  54,  0, 1, 0,  226,  54,  0, 1, 0,  214, 243,  0, 1, 0,
             96, 186,  0, 1, 0,  163, 137,  0, 1, 0,   35, 185,  1, 1, 0,  154, 121,  1, 1, 0,
            345, 136,  1, 1, 0,  419, 136,  1, 1, 0,  415,  75,  1, 1, 0,  242,  94,  1, 1, 0,
            284,  60,  1, 1, 0,  427, 193,  1, 1, 0,   62,  39,  1, 1, 0,   63,  87,  1, 0, 0,
            191,  50,  1, 1, 0,   63,  87, -1, 0, 0,  134, 143, -1, 0, 0,  325, 234, -1, 0, 0,
            412, 118, -1, 0, 0,  262,  83, -1, 0, 0,  237, 237, -1, 0, 0,  115, 175, -1, 0, 0,
            221, 156, -1, 0, 0),
        .. Each<int[]>(18, i => [10 + 2 * i, 10, -1, 0, 0]),
    ];

    /// <summary>Pictures of the markers: town, other place.</summary>
    public readonly int[] point_col_tb = [252, 253];

    /// <summary>Where a name stands beside its marker: x and y on the map, x and y in the warp list.</summary>
    public readonly short[,] world_point_str_pos_tbl =
    {
        {   0, -30,   0, -30 }, { -50, -12,   0, -30 }, {   0,  10,   0,  10 }, {  58, -12,   0,  10 },
        { -60, -12, -60, -12 }, {  70, -30,   0, -34 }, { -20,  10,   0,  10 }, { -50, -12,   0,  10 },
        {   0, -30,   0,  10 }, {  30,  10,   0,  10 }, { -15,  10,   0,   0 }, {   0, -34,   0,   0 },
        { -60,   0,   0,   0 }, {  20,  10,   0,   0 }, {  68, -12,   0,   0 }, {   0,  12,   0,   0 },
        {  33, -30,   0,   0 }, {   0,  10,   0,   0 }, { -30, -30,   0,   0 }, {   0, -30,   0,   0 },
        { -18, -30,   0,   0 }, {   0, -30,   0,   0 }, { -30, -36,   0,   0 }, { -30, -36,   0,   0 },
        { -40, -36,   0,   0 }, { -40, -36,   0,   0 }, {  30, -32,   0,   0 }, { -30, -30,   0,   0 },
        {   0,  12,   0,   0 }, { -10, -36,   0,   0 }, { 110, -14,   0,   0 }, { -80, -36,   0,   0 },
        {   0, -38,   0,   0 }, {   0, -36,   0,   0 }, { -50,   8,   0,   0 }, { -80, -14,   0,   0 },
        { -80, -12,   0,   0 }, {  20,   8,   0,   0 }, {  30, -36,   0,   0 }, {  90, -14,   0,   0 },
        {  90, -14,   0,   0 }, {  30,   8,   0,   0 }, {   0, -36,   0,   0 }, {   0, -36,   0,   0 },
        {   0,   8,   0,   0 }, {   0, -36,   0,   0 },
    };

    public readonly short[,] e_world_point_str_pos_tbl =
    {
        {   0, -30,   0, -30 }, { -68, -12,   0, -30 }, {   0,  10,   0,  10 }, {  58, -12,   0,  10 },
        { -60, -12, -30,  -2 }, {  70, -30,   0, -34 }, { -20,  10,   0,  10 }, { -50, -12,   0,  10 },
        {  17, -18,   0,  10 }, {  30,  11,   0,  10 }, { -15,  10,   0,   0 }, {   0, -34,   0,   0 },
        { -60,   0,   0,   0 }, {  20,  10,   0,   0 }, {  68, -12,   0,   0 }, {   0,  12,   0,   0 },
        {  33, -30,   0,   0 }, {   0,  10,   0,   0 }, { -30, -30,   0,   0 }, {   0, -30,   0,   0 },
        { -18, -30,   0,   0 }, {   0, -30,   0,   0 }, { -30, -36,   0,   0 }, { -30, -36,   0,   0 },
        { -40, -36,   0,   0 }, { -40, -36,   0,   0 }, {  30, -32,   0,   0 }, { -30, -30,   0,   0 },
        {   0,  12,   0,   0 }, { -10, -36,   0,   0 }, { 110, -14,   0,   0 }, { -80, -36,   0,   0 },
        {   0, -38,   0,   0 }, {   0, -36,   0,   0 }, { -50,   8,   0,   0 }, { -80, -14,   0,   0 },
        { -80, -12,   0,   0 }, {  20,   8,   0,   0 }, {  30, -36,   0,   0 }, {  90, -14,   0,   0 },
        {  90, -14,   0,   0 }, {  30,   8,   0,   0 }, {   0, -36,   0,   0 }, {   0, -36,   0,   0 },
        {   0,   8,   0,   0 }, {   0, -36,   0,   0 },
    };

    /// <summary>World-map cell of each location, from 1: where the party stands after a warp out of it.</summary>
    public readonly short[][] map_pos_tbl = Rows<short>(2,
         40,  52,   62,  71,  162, 105,  186,  67,  207,  49,  198,  35,  122,  35,  117, 129,   57, 101,   91,  78,
         26, 103,   84,  71,  182,  74,  218,  79,  214,  49,  130,  59,  161,  41,  221, 106,   40,  27,   40,  52,
        105,  36,   40,  52,   75,  81,  171, 126,  215,  69,  140,  51,  127, 129,   67,  98,  119,  88,  120,  34,
         53, 102,   47,  95,  125, 114,  215, 120,  164,  26,  144,  49,   31, 110,  148,  68);
}
