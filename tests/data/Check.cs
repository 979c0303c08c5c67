using Tollmire.Data;
using Tollmire.Host;

namespace Tollmire.Tests.Data;

/// <summary>One text file of the game's tables under examination. What is wrong is told with file, line and reason.</summary>
sealed class Check(string file, string text)
{
    public readonly List<TableText.Row> Rows = TableText.Parse(file, text);
    public readonly List<string> Problems = [];

    /// <summary>A file as the game carries it.</summary>
    public static string Source(string file)
    {
        using Stream stream = typeof(GameData).Assembly.GetManifestResourceStream(file)
            ?? throw new FileNotFoundException(file);
        return new StreamReader(stream).ReadToEnd();
    }

    public void That(bool good, TableText.Row row, string reason)
    {
        if (!good) Problems.Add(row.Error(reason).Message);
    }

    /// <summary>The first column counts up to the end and leaves nothing out.</summary>
    public void Numbered(int end, int first = 0)
    {
        for (int i = 0; i < Rows.Count; i++)
            if (Rows[i].Int(0) != first + i)
            {
                Problems.Add(Rows[i].Error($"number {first + i} is expected here").Message);
                return;
            }
        if (Rows.Count != end - first) Problems.Add($"{file}: {Rows.Count} lines instead of {end - first}");
    }

    /// <summary>A Japanese text of so many full-width letters at most; half-width ones count as half.</summary>
    public void Japanese(TableText.Row row, int column, int width)
    {
        string line = row.Text(column);
        That(Columns(line) <= width * 2, row, $"\"{line}\" is wider than {width} letters");
    }

    /// <summary>An English text: plain letters, and the few wide ones that the game's texts use.</summary>
    public void English(TableText.Row row, int column, int length)
    {
        string line = row.Text(column);
        That(line.Length <= length, row, $"\"{line}\" is longer than {length} letters");
        foreach (char letter in line)
            That(letter is >= ' ' and <= '~' || WideEnglish.Contains(letter), row, $"\"{line}\": '{letter}' in an English text");
    }

    const string WideEnglish = "％ｘ※【】＜＞①②③④⑤⑥⑦⑧ＡＤＳＩ■　”‐―－";

    /// <summary>Width in half-width letters.</summary>
    public static int Columns(string line) => (int)(2 * line.Sum(IFont.Advance));
}
