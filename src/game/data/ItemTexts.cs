// What items are called and what is said about them, from items.txt.
namespace Tollmire.Data;

public sealed partial class GameData
{
    public readonly string[] item_nam_tbl = new string[331], e_item_nam_tbl = new string[331];

    /// <summary>Two lines for each item.</summary>
    public readonly string[] item_setumei_tbl = new string[331 * 2], e_item_setumei_tbl = new string[331 * 2];

    void ReadItemTexts()
    {
        foreach (TableText.Row row in TableText.Read("items.txt"))
        {
            Pair(row, item_nam_tbl, e_item_nam_tbl);
            Pair(row, row.Int(0), 2, item_setumei_tbl, e_item_setumei_tbl, 3);
        }
    }
}
