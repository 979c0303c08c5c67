// Places, from places.txt. A line there holds everything about one of them;
// it is spread over the tables here, in Maps.cs, MapFiles.cs, WorldMap.cs and Travel.cs.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>By area; 41 stands for the place of an empty save.</summary>
    public readonly Text[] map_str = new Text[43];

    /// <summary>By point of the world map: that of an area is one less.</summary>
    public readonly Text[] mini_map_str = new Text[29];

    void ReadPlaces()
    {
        foreach (TableText.Row row in Table("places.txt"))
        {
            int place = row.Int(0), point = place - 1;
            Put(row, map_str);
            ReadMap(row, place);
            if (!row.Empty("files")) ReadMapFiles(row, place);
            if (point < 0) continue;
            if (point < mini_map_str.Length) mini_map_str[point] = map_str[place];
            if (point < map_pos_tbl.Length) ReadPoint(row, point);
            if (point < Towns) ReadLanding(row, point);
        }
    }
}
