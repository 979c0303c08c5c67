// The files and sheets of every map, from places.txt.
namespace Tollmire.Data;

public sealed partial class GameData
{
    const int MapCount = 39;

    /// <summary>The world map as it looks later in the story.</summary>
    const int LaterWorld = 32;

    /// <summary>
    /// The data file of each part of a map: ground, two layers, scroll stops, warps, enemies, heights. "" = the map has no such part.
    /// </summary>
    public readonly string[][] map_ptn_file_tbl = new string[MapCount][];

    /// <summary>Attribute file, sheet of the ground tiles, sheet of the layers, mini-map.</summary>
    public readonly string[][] map_atr_file_table = new string[MapCount][];

    void ReadMapFiles(TableText.Row row, int map)
    {
        string name = row.Cell("files").ToString(), rest = map == LaterWorld ? "w_map" : name;
        map_ptn_file_tbl[map] =
        [
            name + "_mp",
            rest + "_1_mp",
            rest + "_2_mp",
            rest + "(HIGH)_st_mp",
            map is 0 or LaterWorld ? "" : rest + "(HIGH)_wp_mp",
            HasEncounters(map) ? rest + "(MON)_ms_mp" : "",
            rest + "(HIGH)_1_mp",
        ];
        string[] tiles = row.Cell("tiles").ToString().Split(", "); // those of one attribute file, and those that are drawn
        string mini = map switch { 0 => "w_map01", LaterWorld => "d_map03", _ => name };
        map_atr_file_table[map] = [tiles[0] + "_map_cel_mp", tiles[^1] + "_map_png", tiles[^1] + "_map_k_png", mini + "_mini"];
    }

    /// <summary>Towns and the castle have no monsters, and no file that says where.</summary>
    public static bool HasEncounters(int map) => map is not (>= 1 and <= 10 or 22);

    /// <summary>Image sets 0-8. The sheets l, l2 and j belong to none: nothing moves or hurts there.</summary>
    public readonly string[][] map_png_name_tbl =
    [
        ["w_map_png"], ["m_map_png"], ["m2_map_png"], ["m3_map_png"], ["d_map_png"], ["d2_map_png"], ["s_map_png"], ["s2_map_png"], ["s3_map_png"],
    ];

    /// <summary>Places of a map: always one.</summary>
    public readonly sbyte[] map_pla_cnt_tbl = Same<sbyte>(39, 1);

    /// <summary>Layer tiles from 16 x this on are drawn over the characters.</summary>
    public readonly sbyte[] map_kabuse_start_tbl = Each(41, map => (sbyte)(FirstTileOverPeople(map) / 16));

    public static int FirstTileOverPeople(int map) => map is 21 or 28 or 29 ? 224 : 144;

    /// <summary>Picture set of the world-map screen.</summary>
    public readonly int[] world_map_img_tbl = [11, 11, 11, 11];
}
