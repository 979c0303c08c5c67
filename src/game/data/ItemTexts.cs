// What items are called and what is said about them, from items.txt.
namespace Tollmire.Data;

public sealed partial class GameData
{
    public readonly Text[] item_nam_tbl = new Text[331];

    /// <summary>Two lines for each item.</summary>
    public readonly Text[] item_setumei_tbl = new Text[331 * 2];

    void ReadItemTexts()
    {
        foreach (TableText.Row row in TableText.Read("items.txt"))
        {
            Put(row, item_nam_tbl);
            Put(row, item_setumei_tbl, 3, lines: 2);
        }
    }
}
