// The files and sheets of every map.
namespace Tollmire.Data;

public sealed partial class GameData
{
    // Parts, tiles and mini-map of maps 0-38. Maps 30 to 35 share the files of older ones;
    // row 32 is the world map as it looks later in the story.
    static readonly string[] MapSources =
    [
        "w_map w w_map01_mini",
        "m_map00 m m_map00_mini",
        "m_map01 m m_map01_mini",
        "m_map02 m2 m_map02_mini",
        "m_map03 m3 m_map03_mini",
        "m_map04 m3 m_map04_mini",
        "m_map05 m3 m_map05_mini",
        "m_map06 m m_map06_mini",
        "m_map08 m2 m_map08_mini",
        "m_map09 m m_map09_mini",
        "m_map07 m m_map07_mini",
        "d_map00 d d_map00_mini",
        "d_map01 d d_map01_mini",
        "d_map02 d d_map02_mini",
        "d_map03 d2 d_map03_mini",
        "d_map04 d d_map04_mini",
        "s_map00 s s_map00_mini",
        "d_map05 d d_map05_mini",
        "s_map01 s2 s_map01_mini",
        "d_map06 d2 d_map06_mini",
        "s_map02 s2 s_map02_mini",
        "s_map03 s s_map03_mini",
        "s_map04 s s_map04_mini",
        "s_map05 s s_map05_mini",
        "d_map07 d2 d_map07_mini",
        "d_map08 d2 d_map08_mini",
        "d_map09 d d_map09_mini",
        "s_map06 s3 s_map06_mini",
        "s_map07 s s_map07_mini",
        "s_map08 s s_map08_mini",
        "d_map01 d d_map01_mini",
        "d_map02 d d_map02_mini",
        "w2_map d d_map03_mini",
        "d_map04 d d_map04_mini",
        "d_map05 d d_map05_mini",
        "d_map06 d d_map06_mini",
        "l_map00 l l_map00_mini",
        "l_map01 l l_map01_mini",
        "j_map02 j j_map02_mini",
    ];

    /// <summary>
    /// The data file of each part of a map: ground, two layers, scroll stops, warps, enemies, heights. "" = the map has no such part.
    /// </summary>
    public readonly string[][] map_ptn_file_tbl = Each(39, PartFiles);

    static string[] PartFiles(int map)
    {
        string name = MapSources[map].Split(' ')[0], rest = map == 32 ? "w_map" : name;
        return
        [
            name + "_mp",
            rest + "_1_mp",
            rest + "_2_mp",
            rest + "(HIGH)_st_mp",
            map is 0 or 32 ? "" : rest + "(HIGH)_wp_mp",
            map is >= 1 and <= 10 or 22 ? "" : rest + "(MON)_ms_mp",
            rest + "(HIGH)_1_mp",
        ];
    }

    /// <summary>Attribute file, sheet of the ground tiles, sheet of the layers, mini-map.</summary>
    public readonly string[][] map_atr_file_table = Each<string[]>(39, map =>
    {
        string[] source = MapSources[map].Split(' ');
        string sheet = map == 37 ? "l2" : source[1];
        return [source[1] + "_map_cel_mp", sheet + "_map_png", sheet + "_map_k_png", source[2]];
    });

    /// <summary>Image sets 0-8. The sheets l, l2 and j belong to none: nothing moves or hurts there.</summary>
    public readonly string[][] map_png_name_tbl =
    [
        ["w_map_png"], ["m_map_png"], ["m2_map_png"], ["m3_map_png"], ["d_map_png"], ["d2_map_png"], ["s_map_png"], ["s2_map_png"], ["s3_map_png"],
    ];

    /// <summary>Places of a map: always one.</summary>
    public readonly sbyte[] map_pla_cnt_tbl = Same<sbyte>(39, 1);

    /// <summary>Row of map_ptn_file_tbl where a map begins.</summary>
    public readonly sbyte[] map_dat_tbl = Each(46, map => (sbyte)map);

    /// <summary>Field of a warp that each of the 11 bytes of its record goes to.</summary>
    public readonly short[] worp_data_get_tbl = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10];

    /// <summary>Places that use the files of another map: place | map x 4, row. -1 ends the list.</summary>
    public readonly short[][] map_file_chg_tbl = [[-1]];

    /// <summary>Tile drawn where the ground has none.</summary>
    public readonly short[] map_null_parts_idx_tbl = new short[41];

    /// <summary>Layer tiles from 16 x this on are drawn over the characters.</summary>
    public readonly sbyte[] map_kabuse_start_tbl = Each(41, map => (sbyte)(map is 21 or 28 or 29 ? 14 : 9));

    /// <summary>Picture set of the world-map screen.</summary>
    public readonly int[] world_map_img_tbl = [11, 11, 11, 11];
}
