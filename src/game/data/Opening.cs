// The two texts that scroll: the opening, from opening.txt, and the staff roll, from staff_ja.txt and staff_en.txt.
namespace Tollmire.Data;

public sealed partial class GameData
{
    public readonly Text[] prologue_str = new Text[19];

    /// <summary>The number of a text colour, then the text; a third word takes its place when everything has been told.</summary>
    public readonly Both<string[][]> prologue2_str = new(ReadStaff("staff_ja.txt"), ReadStaff("staff_en.txt"));

    void ReadOpening()
    {
        foreach (TableText.Row row in Table("opening.txt")) Put(row, prologue_str);
    }

    static string[][] ReadStaff(string file)
    {
        List<TableText.Row> rows = TableText.Read(file);
        return Each<string[]>(rows.Count, i => [rows[i].Int(0).ToString(), .. Enumerable.Range(1, rows[i].Count - 1).Select(rows[i].Text)]);
    }
}
