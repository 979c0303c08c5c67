// The world-map screen: its points, their names and the towns one can warp to. Points 0-9 are the towns.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>Visit flags that open a town for warping, either is enough; -1 = none.</summary>
    public readonly short[][] map_bit_tbl = Each<short[]>(10, town => [(short)town, -1]);

    /// <summary>Towns of the warp list in its order, by world. Only world 0 exists.</summary>
    public readonly int[][] mini_map_town_point = [[0, 1, 9, 2, 3, 4, 5, 6, 7, 8], [2, 3, 6, 13], [4, 5, 8, 15], [7, 9, 17]];

    const int Points = 47;

    /// <summary>x and y on the picture, marker (-1 = none), 1 = its name is shown, world. The last ones stand in a corner and belong to no place.</summary>
    public readonly int[][] world_point_tbl = Each<int[]>(Points, point => [2 * point - 48, 10, -1, 0, 0]);

    /// <summary>Their names on the picture, where there is little room: in English a town goes without "City" or "Village".</summary>
    public readonly Text[] world_point_str = Same(Points, new Text("", ""));

    /// <summary>Pictures of the markers: town, other place.</summary>
    public readonly int[] point_col_tb = [252, 253];

    /// <summary>Where a name stands beside its marker: x and y on the map, x and y in the warp list.</summary>
    public readonly short[,] world_point_str_pos_tbl = new short[Points - 1, 4];

    /// <summary>World-map cell of each location, from 1: where the party stands after a warp out of it.</summary>
    public readonly short[][] map_pos_tbl = new short[38][];

    /// <summary>
    /// The way out of each location: map, x and y, and the location there. -1: there is none; the ruins of a castle and the Old Toll House keep their heroes.
    /// 9999: one of several, where the party came in; the two numbers behind it say which of <see cref="map_escape_ex_tbl"/>, the first one and how many.
    /// </summary>
    public readonly short[][] map_escape_tbl = Times<short>(43, -1, -1, -1, -1);
    public const short SeveralWaysOut = 9999;

    /// <summary>Ways out of places with several: the entrance that they belong to, counted from 0, and a row like those above. No place has any.</summary>
    public sbyte[] map_escape_ex_idx_tbl = [];
    public short[][] map_escape_ex_tbl = [];

    void ReadPoint(TableText.Row row, int point)
    {
        if (!row.Empty("world")) map_pos_tbl[point] = row.Shorts("world");
        if (point + 1 is >= 11 and <= 19 or >= 23 and <= 29) map_escape_tbl[point + 1] = [0, .. map_pos_tbl[point], 0];
        if (row.Empty("map")) return;
        short[] place = row.Shorts("map");
        int mark = row.Cell("mark") switch { "town" => 0, "place" => 1, _ => -1 };
        Text name = map_str[point + 1];
        world_point_str[point] = mark == 0 ? name with { En = name.En[..name.En.LastIndexOf(' ')] } : name;
        world_point_tbl[point] = [place[0], place[1], mark, row.Empty("name") ? 0 : 1, 0];
        PutName("name", 0);
        PutName("in list", 2);

        void PutName(string column, int at)
        {
            if (row.Empty(column)) return;
            short[] fromMark = row.Shorts(column);
            (world_point_str_pos_tbl[point, at], world_point_str_pos_tbl[point, at + 1]) = (fromMark[0], fromMark[1]);
        }
    }
}
