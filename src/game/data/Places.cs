// What places are called, from places.txt: one line names a place on its banner and on the world map.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>By area; 41 stands for the place of an empty save.</summary>
    public readonly Text[] map_str = new Text[43];

    /// <summary>By point of the world map.</summary>
    public readonly Text[] mini_map_str = new Text[29];

    void ReadPlaces()
    {
        foreach (TableText.Row row in TableText.Read("places.txt"))
        {
            Put(row, map_str, 2);
            if (!row.Empty(1)) Put(row, row.Int(1), mini_map_str, 2);
        }
    }
}
