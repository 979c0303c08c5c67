// What is below and above the holes of the maps, and what floats over them, from holes.txt.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>Holes with a floor below: first cell, last cell, map x 4, and not 0 for one that leads nowhere now. A row of -1 ends the list.</summary>
    public int[][] fall_area_tbl = [];

    /// <summary>
    /// Where each of them leads: how many numbers follow; cell, direction, and map x 4 if it is another one. The last row belongs to all other holes.
    /// </summary>
    public int[][] fall_worp_tbl = [];

    /// <summary>Webs: map, kind (0 on the ground, 1 over holes, 2 over holes and only for a moment), 1 if it is sticky, first cell, width and height.</summary>
    public int[][] cobweb_data_tbl = [];

    /// <summary>
    /// Floors that travel: map x 4, which of the map's floors (from 0), 0 across or 1 down, the two cells between which it goes to and fro, frames
    /// of rest there, half its speed, and the flag that lets it go, 999 none. A row of -1 ends the list.
    /// </summary>
    public short[][] flo_thk_tbl = [];

    void ReadHoles()
    {
        List<int[]> areas = [], ends = [], webs = [];
        List<short[]> floors = [];
        foreach (TableText.Row row in Table("holes.txt"))
        {
            int map = row.Int(0);
            if (row.Section == "webs")
            {
                short[] cells = row.Shorts("cells");
                webs.Add([map, row.Int("kind"), row.Int("sticky"), cells[0], cells[1], cells[2], cells[3]]);
            }
            else if (row.Section == "falls")
            {
                short[] hole = row.Shorts("hole"), to = row.Shorts("to");
                areas.Add([hole[0], hole[1], hole[0] + hole[2] - 1, hole[1] + hole[3] - 1, 4 * map, 0]);
                ends.Add([to.Length, .. to]);
            }
            else if (row.Section == "floors") floors.Add(FloorOf(row));
            else throw NoTable(row);
        }
        flo_thk_tbl = [.. floors, [-1, 0, 0, 0, 0, 0, 0, 0]];
        (fall_area_tbl, fall_worp_tbl, cobweb_data_tbl) = ([.. areas, [-1]], [.. ends, [0]], [.. webs]);
    }

    static short[] FloorOf(TableText.Row row)
    {
        short[] from = row.Shorts("from"), to = row.Shorts("to");
        short speed = row.Short("speed");
        bool down = from[0] == to[0];
        if (down == (from[1] == to[1])) throw row.Error("a floor goes to and fro in a row or a column");
        if (speed < 2 || speed % 2 != 0) throw row.Error("column \"speed\": an even number of pixels, 2 or more");
        int axis = down ? 1 : 0;
        return [(short)(4 * row.Int(0)), row.Short("floor"), (short)axis, from[axis], to[axis], row.Short("rest"), (short)(speed / 2), FloorRoute.Always];
    }
}
