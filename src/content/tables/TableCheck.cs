using Tollmire.Data;
using Tollmire.Host;

namespace Tollmire.Content.Tables;

/// <summary>One file of the game's tables under examination. What is wrong is told with file, line and reason.</summary>
public sealed class TableCheck
{
    public List<TableText.Row> Rows { get; }
    public List<ContentException> Faults { get; } = [];

    /// <summary>Where the tables stand in the source tree.</summary>
    public const string Folder = "src/game/data/";

    /// <param name="others">The texts of all files: a table may name what stands in another one.</param>
    public TableCheck(string file, IReadOnlyDictionary<string, string> others)
    {
        Others = others;
        Rows = TableText.Parse(file, others[file]);
    }

    public IReadOnlyDictionary<string, string> Others { get; }

    public void That(bool good, TableText.Row row, string reason)
    {
        if (!good) Faults.Add(Told(row.Error(reason)));
    }

    /// <summary>Another table has this name. The game itself would tell no more than the first that is missing.</summary>
    public void Known(TableText.Row row, ReadOnlySpan<char> name, RowNames names)
    {
        try { names.Find(row, name); }
        catch (TableException e) { Faults.Add(Told(e)); }
    }

    /// <summary>What a reader of tables has refused, with what may have been meant.</summary>
    public static ContentException Told(TableException e) => new(Folder + e.File, e.Line, e.Reason + (e.Word == "" ? "" : Spelling.Hint(e.Word, e.Known)));

    /// <summary>The font has every letter that somebody may read.</summary>
    public void Letters()
    {
        foreach (TableText.Row row in Rows)
            for (int column = 0; column < row.Count; column++)
                if (Fonts.FontFamily.Missing(row.Cell(column)) is { } letter) That(false, row, $"the font has no letter \"{letter}\"");
    }

    /// <summary>What has a name in one language has it in the other, too.</summary>
    public void Names()
    {
        foreach (TableText.Row row in Rows)
            if (row.Has("Japanese") && row.Has("English"))
                That(row.Text(row["Japanese"]) == "" == (row.Text(row["English"]) == ""), row, "the name is missing in one language");
    }

    /// <summary>The first column counts up and leaves nothing out.</summary>
    public void Numbered(int first = 0)
    {
        for (int i = 0; i < Rows.Count; i++)
            if (Rows[i].Int(0) != first + i)
            {
                That(false, Rows[i], $"number {first + i} is expected here");
                return;
            }
    }

    /// <summary>A Japanese text no wider than so many of its letters.</summary>
    public void Japanese(TableText.Row row, int column, int width) => Japanese(row, row.Text(column), width);

    public void Japanese(TableText.Row row, string line, int width) =>
        That(Typeface.Japanese.Width(line) <= width, row, $"\"{line}\" is wider than {width} letters");

    /// <summary>An English text: plain letters, and the few wide ones that the game's texts use. A name in it can have ten.</summary>
    public void English(TableText.Row row, int column, int length)
    {
        string line = row.Text(column);
        const int CodeOfName = 4, LongestName = 10;
        That(line.Length + (LongestName - CodeOfName) * (line.Split("%P").Length - 1) <= length, row, $"\"{line}\" is longer than {length} letters");
        foreach (char letter in line)
            That(letter is >= ' ' and <= '~' || WideEnglish.Contains(letter), row, $"\"{line}\": '{letter}' in an English text");
    }

    const string WideEnglish = "％ｘ※【】＜＞①②③④⑤⑥⑦⑧ＡＤＳＩ■　”‐―－";
}
