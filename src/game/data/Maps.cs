// What maps sound and look like, and how often monsters come, from places.txt. Rows begin with map 1 unless a comment says otherwise.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>Music.</summary>
    public readonly short[] map_bgm_tbl = new short[39];

    /// <summary>Scroll-stop areas where it is dark around the hero; -1 = nowhere. Maps without a row are light.</summary>
    public readonly short[][] map_circle_tbl = Times<short>(34, -1);

    /// <summary>
    /// Floor of each scroll-stop area, by location (from 1): -n is a basement, 98 outside, 99 the top; a row that begins with 0 shows no floor.
    /// </summary>
    public readonly short[][] map_floor_tbl = Times<short>(34, 0);

    /// <summary>Battle background,</summary>
    public readonly sbyte[] btl_btbg_tbl = new sbyte[38];

    /// <summary>and areas that have another one: background, areas, -1; and perhaps the next one. In places.txt only the last -1 is left out.</summary>
    public readonly sbyte[][] btl_btbg_chg_tbl = Times<sbyte>(38, -1);

    /// <summary>By map from 0: steps until monsters come (plus 0-18 at random), and the fewest that the second count may begin with.</summary>
    public readonly sbyte[][] encount_hosuu_tbl = new sbyte[42][];

    /// <summary>World map: first tile, last tile, and how much more a step on them counts (a plain one counts 8).</summary>
    public readonly short[,] world_ptn_enc_tbl =
    {
        {  3,  3,  8 }, {  7,  7,  8 },
        {  4,  4, 24 }, {  8,  8, 24 }, { 25, 27, 24 }, { 41, 43, 24 }, { 57, 59, 24 },
        {  6,  6,  4 }, { 19, 21,  4 }, { 35, 37,  4 }, { 51, 53,  4 },
        { 22, 24,  8 }, { 38, 40,  8 }, { 54, 56,  8 },
    };

    /// <summary>By map from 0: pairs of a scroll-stop area and the tile that is seen around it. Around all others it is dark.</summary>
    public readonly short[][] map_over_ptn_tbl = Times<short>(43, -1);

    /// <summary>By map from 0: treasure chests, in each of its two places. Later maps have none with a number.</summary>
    public readonly sbyte[][] map_item_max_tbl = Times<sbyte>(30, 0, 0);

    void ReadMap(TableText.Row row, int map)
    {
        int place = map - 1; // most tables begin with map 1
        if (!row.Empty("music")) map_bgm_tbl[place] = row.Short("music");
        if (!row.Empty("back")) btl_btbg_tbl[place] = (sbyte)row.Int("back");
        if (!row.Empty("but"))
        {
            short[] other = row.Shorts("but");
            btl_btbg_chg_tbl[place] = Each(other.Length + 1, i => i < other.Length ? (sbyte)other[i] : (sbyte)-1);
        }
        if (!row.Empty("dark")) map_circle_tbl[place] = row.Shorts("dark");
        if (!row.Empty("around")) map_over_ptn_tbl[map] = row.Shorts("around");
        if (!row.Empty("weather")) top_obj_make_area_tbl[place] = row.Shorts("weather");
        if (!row.Empty("floors")) map_floor_tbl[place] = row.Shorts("floors");
        if (!row.Empty("boxes")) map_item_max_tbl[map][0] = (sbyte)row.Int("boxes");
        if (!row.Empty("steps") && row.Shorts("steps") is [var first, var next]) encount_hosuu_tbl[map] = [(sbyte)first, (sbyte)next];
    }
}
