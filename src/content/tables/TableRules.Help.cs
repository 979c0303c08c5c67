using System.Text.RegularExpressions;
using Tollmire.Data;
using Tollmire.Host;

namespace Tollmire.Content.Tables;

/// <summary>The manual: every line is a small layout of pictures, left edge, color and text.</summary>
public static partial class TableRules
{
    const int TextLeft = 300, Center = 359, ScrollBar = 690, PageLines = 13;

    [GeneratedRegex(@"^(?:#(?<strip>\d{3}))*(?:\$(?<left>-?\d+)\$)?(?:@(?<color>[0-5]))?(?<center>\*)?(?<text>[^#$@*&%].*)$")]
    private static partial Regex HelpLine();

    static void Help(TableCheck check, Typeface face, int fontSize)
    {
        var strips = new Dictionary<(int Sheet, int Strip), string>();
        foreach (TableText.Row row in check.Rows)
        {
            string line = row.Text(0);
            if (line == "") continue;
            Match parts = HelpLine().Match(line);
            check.That(parts.Success && !line.Contains('%'), row, $"\"{line}\" cannot be laid out");
            if (!parts.Success) continue;

            string text = parts.Groups["text"].Value;
            int begin = parts.Groups["center"].Success ? Center - (int)(face.Width(text) * fontSize) / 2
                : TextLeft + (parts.Groups["left"].Success ? int.Parse(parts.Groups["left"].Value) : 0), end = 22;
            foreach (var (column, part) in GameData.HelpColumns(text))
            {
                int left = begin + column * fontSize / 2;
                check.That(left >= end, row, $"\"{part}\" begins at {left}, where {end} is free");
                end = left + (int)(face.Width(part) * fontSize);
            }
            check.That(end <= ScrollBar, row, $"\"{line}\" reaches from {begin} to {end}");

            // chapters that share a sheet have pictures of their own on it
            int sheet = int.Parse(row.Section) switch { < 3 => 4, < 5 => 12, _ => 13 };
            foreach (Capture strip in parts.Groups["strip"].Captures)
            {
                int number = int.Parse(strip.Value);
                check.That(number < 72 && (strips.TryAdd((sheet, number), row.Section) || strips[(sheet, number)] == row.Section), row,
                    $"picture {number} belongs to another chapter");
            }
        }
        foreach (var chapter in check.Rows.GroupBy(row => row.Section))
            check.That(chapter.Count() >= PageLines && chapter.First().Text(0) == "" && chapter.Last().Text(0) == "", chapter.First(),
                "a chapter begins and ends with an empty line and fills a page");
    }
}
