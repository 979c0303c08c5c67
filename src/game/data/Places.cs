// What places are called, from places.txt: one line names a place on its banner and on the world map.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>By area; 41 stands for the place of an empty save.</summary>
    public readonly string[] map_str = new string[43], e_map_str = new string[43];

    /// <summary>By point of the world map.</summary>
    public readonly string[] mini_map_str = new string[29], e_mini_map_str = new string[29];

    void ReadPlaces()
    {
        foreach (TableText.Row row in TableText.Read("places.txt"))
        {
            Pair(row, map_str, e_map_str, 2);
            if (!row.Empty(1)) Pair(row, row.Int(1), 1, mini_map_str, e_mini_map_str, 2);
        }
    }
}
