// The manual, from help_ja.txt and help_en.txt: each language breaks its lines for itself.
namespace Tollmire.Data;

/// <summary>A page of the game that is seen beside what the manual tells about it.</summary>
public enum HelpPicture { None, Team, Status, Skills, Results, Shop }

public sealed partial class GameData
{
    const int HelpChapters = 8;

    /// <summary>What the chapters are called.</summary>
    public readonly Text[] help_head = new Text[HelpChapters];

    /// <summary>
    /// By chapter and line. A line may be a page of the game (&amp;), or begin with pictures (#),
    /// its left edge ($), its colour (@) and a * that centers it; $ in its middle says where it goes on.
    /// </summary>
    public readonly Both<string[]>[] help = new Both<string[]>[HelpChapters];

    /// <summary>Number of the sheet with the pictures of each chapter.</summary>
    public readonly short[] help_set_no_tbl = [4, 4, 4, 12, 12, 13, 13, 13];

    /// <summary>The colours that @ can name: headings, separators, notes, smaller headings, warnings, and one that no line uses.</summary>
    public readonly int[] help_col_tbl = [0xF3D700, 0x815E2D, 0x9AE200, 0x10BBFF, 0xFF080E, 0x4BECFF];

    void ReadHelp()
    {
        string[][] japanese = ReadHelp("help_ja.txt", true), english = ReadHelp("help_en.txt", false);
        for (int chapter = 0; chapter < help.Length; chapter++) help[chapter] = new(japanese[chapter], english[chapter]);
    }

    string[][] ReadHelp(string file, bool japanese)
    {
        var chapters = new List<string>[HelpChapters];
        for (int chapter = 0; chapter < chapters.Length; chapter++) chapters[chapter] = [];
        foreach (TableText.Row row in Table(file)) chapters[int.Parse(row.Section)].AddRange(Controls.Told(row, japanese));
        return Array.ConvertAll(chapters, lines => lines.ToArray());
    }
}
