// What maps sound and look like, and how often monsters come. Rows begin with map 1 unless a comment says otherwise.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>Music.</summary>
    public readonly short[] map_bgm_tbl =
    [
        4, 4, 4, 4, 4, 4, 4, 4, 4, 4,
        6, 6, 6, 6, 6, 6, 6, 6, 6, 7,
        6, 4, 6, 6, 6, 6, 6, 6, 6, 6,
        6, 6, 6, 6, 6, 6, 7, 7, 7
    ];

    /// <summary>Scroll-stop areas where it is dark around the hero; -1 = nowhere. Maps without a row are light.</summary>
    public readonly short[][] map_circle_tbl = Lists<short>(
        -1, End, -1, End, -1, End, -1, End, -1, End, -1, End, -1, End, -1, End, -1, End, -1, End,
        1, 2, 4, End, -1, End, 1, 2, 3, End, 1, 2, 3, 5, 6, 7, End, 0, 1, 2, End, 1, End,
        1, 2, 3, 5, 6, End, -1, End, -1, End, -1, End, 1, 3, 4, 5, 6, End, -1, End,
        -1, End, 1, 3, 4, End, -1, End, 1, 2, 3, 4, 5, 7, End, 1, 4, End, -1, End,
        -1, End, -1, End, -1, End, -1, End, -1, End, -1, End);

    /// <summary>
    /// Floor of each scroll-stop area, by location (from 1): -n is a basement, 98 outside, 99 the top; a row that begins with 0 shows no floor.
    /// </summary>
    public readonly short[][] map_floor_tbl = Lists<short>(
        0, End, 0, End, 0, End, 0, End, 0, End, 0, End, 0, End, 0, End, 0, End, 0, End,
        1, 2, 3, 4, 5, 6, End,
        0, End,
        2, 3, 3, 2, 98, End,
        1, -1, -2, -3, -4, -5, -6, -7, -8, End,
        2, 3, 2, 1, 1, End,
        2, 1, 98, End,
        1, 2, 3, 4, 5, 6, 7, 8, End,
        99, 11, 10, 9, 8, 7, 6, 5, 4, 3, 2, 1, End,
        1, -1, -2, -3, -4, -5, -6, -7, -8, End,
        1, 2, 3, 4, 6, 7, 5, 8, 99, End,
        98, -1, 98, 1, -1, 2, 3, End,
        1, 2, 3, 4, 6, 7, 5, 8, 99, End,
        1, 2, End,
        1, -1, -4, -2, -3, End,
        1, -1, 1, 2, 3, End,
        1, -1, -4, -2, -3, -4, -5, -4, End,
        98, 1, 1, 98, 2, 2, End,
        98, 1, 2, 3, End,
        1, 2, 3, 5, 4, 6, End,
        0, End, 0, End, 0, End, 0, End, 0, End);

    /// <summary>Battle background,</summary>
    public readonly sbyte[] btl_btbg_tbl =
    [
         0,  0,  1,  2,  2,  2,  0,  1,  0,  0,
         9, 10,  9, 12,  9, 14,  9, 15, 11, 16,
        13,  0, 13, 12, 11, 18, 16, 13, 13,  0,
         0,  0,  0,  0,  0,  0,  0,  0
    ];

    /// <summary>and areas that have another one: background, areas, -1.</summary>
    public readonly sbyte[][] btl_btbg_chg_tbl = Each<sbyte[]>(38, row => row switch
    {
        12 => [10, 4, -1],
        15 => [13, 1, -1],
        20 => [14, 0, 2, -1],
        26 => [6, 3, -1],
        27 => [14, 0, -1],
        28 => [19, 3, 4, -1],
        _ => [-1],
    });

    /// <summary>By map from 0: steps until monsters come (plus 0-18 at random), and the fewest that the second count may begin with.</summary>
    public readonly sbyte[][] encount_hosuu_tbl = Each<sbyte[]>(42, map => map switch
    {
        0 => [20, 12],
        <= 14 => [20, 15],
        <= 17 => [22, 15],
        <= 20 => [25, 20],
        <= 23 => [27, 23],
        <= 25 => [20, 15],
        26 => [22, 15],
        27 => [27, 23],
        <= 29 => [30, 23],
        30 => [20, 15],
        _ => [20, 20],
    });

    /// <summary>World map: first tile, last tile, and how much more a step on them counts (a plain one counts 8).</summary>
    public readonly short[,] world_ptn_enc_tbl =
    {
        {  3,  3,  8 }, {  7,  7,  8 },
        {  4,  4, 24 }, {  8,  8, 24 }, { 25, 27, 24 }, { 41, 43, 24 }, { 57, 59, 24 },
        {  6,  6,  4 }, { 19, 21,  4 }, { 35, 37,  4 }, { 51, 53,  4 },
        { 22, 24,  8 }, { 38, 40,  8 }, { 54, 56,  8 },
    };

    /// <summary>By map from 0: pairs of a scroll-stop area and the tile drawn outside it. -1 = the usual one.</summary>
    public readonly short[][] map_over_ptn_tbl = Times<short>(43, -1);

    /// <summary>By map from 1: pairs of a scroll-stop area and the least zoom. There are none.</summary>
    public readonly short[][] map_zoom_limit_tbl = Times<short>(41, -1);

    /// <summary>By map from 0: treasure chests, in each of its two places. Later maps have none with a number.</summary>
    public readonly sbyte[][] map_item_max_tbl = Rows<sbyte>(2,
        0, 0,  4, 0,  3, 0,  4, 0,  5, 0,  3, 0,  6, 0,  3, 0,  4, 0,  4, 0,
        3, 0,  4, 0,  6, 0,  6, 0, 12, 0,  8, 0, 18, 0, 13, 0, 15, 0, 27, 0,
       17, 0, 31, 0,  0, 0,  0, 0,  4, 0,  8, 0,  7, 0,  6, 0,  8, 0, 26, 0);
}
