// The manual, from help_ja.txt and help_en.txt: each language breaks its lines for itself.
using System.Text.RegularExpressions;
using Tollmire.Host;

namespace Tollmire.Data;

public sealed partial class GameData
{
    const int HelpChapters = 8;

    /// <summary>What the chapters are called.</summary>
    public readonly Text[] help_head = new Text[HelpChapters];

    /// <summary>By chapter and line. A line may begin with pictures (#), its left edge ($), its colour (@) and a * that centers it.</summary>
    public readonly Both<string[]>[] help = ReadHelp();

    /// <summary>Number of the sheet with the pictures of each chapter.</summary>
    public readonly short[] help_set_no_tbl = [4, 4, 4, 12, 12, 13, 13, 13];

    /// <summary>The colours that @ can name: headings, separators, notes, smaller headings, warnings, and one that no line uses.</summary>
    public readonly int[] help_col_tbl = [0xF3D700, 0x815E2D, 0x9AE200, 0x10BBFF, 0xFF080E, 0x4BECFF];

    /// <summary>
    /// The parts of a line that stand in columns: more than one blank leads to the place that the next word has in the file, where all letters
    /// are equally wide. A column is half an em.
    /// </summary>
    public static IEnumerable<(int Column, string Text)> HelpColumns(string line) =>
        from Match part in HelpPart().Matches(line) select (line[..part.Index].Sum(letter => Typeface.IsWide(letter) ? 2 : 1), part.Value);

    [GeneratedRegex(@"[^ ]+( [^ ]+)*")] private static partial Regex HelpPart();

    static Both<string[]>[] ReadHelp()
    {
        string[][] japanese = ReadHelp("help_ja.txt"), english = ReadHelp("help_en.txt");
        return Each(japanese.Length, chapter => new Both<string[]>(japanese[chapter], english[chapter]));
    }

    static string[][] ReadHelp(string file)
    {
        var chapters = new List<string>[HelpChapters];
        for (int chapter = 0; chapter < chapters.Length; chapter++) chapters[chapter] = [];
        foreach (TableText.Row row in TableText.Read(file)) chapters[int.Parse(row.Section)].Add(row.Text(0));
        return Array.ConvertAll(chapters, lines => lines.ToArray());
    }
}
