/*
 * Lays out each line of the manual as numbers and reports what would not fit its place.
 * ControlTable.Told turns a row into the lines to be measured, HelpLine takes a line apart, and
 * GoesOn cuts its text where it jumps to another place. Each piece is measured with the given
 * typeface and size, so the result holds for that language only.
 */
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

    /// <summary>Where a line goes on.</summary>
    [GeneratedRegex(@"\$(-?\d+)\$")] private static partial Regex GoesOn();

    static void Help(TableCheck check, Typeface face, int fontSize)
    {
        var controls = new ControlTable(TableText.Parse("keys.txt", check.Others["keys.txt"]));
        var strips = new Dictionary<(int Sheet, int Strip), string>();
        foreach (var (row, line) in check.Rows.SelectMany(row => controls.Told(row, japanese: face == Typeface.Japanese).Select(line => (row, line))))
        {
            if (line == "") continue;
            if (line[0] == '&')
            {
                check.That(Enum.TryParse(line[1..], ignoreCase: true, out HelpPicture _), row, $"no page is called {line[1..]}");
                continue;
            }
            Match parts = HelpLine().Match(line);
            check.That(parts.Success && !line.Contains('%'), row, $"\"{line}\" cannot be laid out");
            if (!parts.Success) continue;

            // Split keeps what the group caught, so "A$120$B" becomes A, 120, B: texts at even
            // places, positions at odd ones.
            string[] pieces = GoesOn().Split(parts.Groups["text"].Value);
            for (int piece = 0; piece < pieces.Length; piece += 2)
            {
                string place = piece > 0 ? pieces[piece - 1] : parts.Groups["left"].Value;
                int width = (int)(face.Width(pieces[piece]) * fontSize);
                // A centered piece ignores its position: 100 wide, it starts at 359 - 50 = 309.
                int left = parts.Groups["center"].Success ? Center - width / 2 : TextLeft + (place != "" ? int.Parse(place) : 0);
                int end = piece + 1 < pieces.Length ? TextLeft + int.Parse(pieces[piece + 1]) : ScrollBar;
                check.That(left >= 22 && left + width <= end, row, $"\"{pieces[piece]}\" reaches from {left} to {left + width}, and has room up to {end}");
            }

            // chapters that share a sheet have pictures of their own on it
            int sheet = int.Parse(row.Section) switch { < 3 => 4, < 5 => 12, _ => 13 };
            foreach (Capture strip in parts.Groups["strip"].Captures)
            {
                int number = int.Parse(strip.Value);
                // The first chapter to use a strip of a sheet owns it; TryAdd fails for later
                // uses, which pass only from the same chapter.
                check.That(number < 72 && (strips.TryAdd((sheet, number), row.Section) || strips[(sheet, number)] == row.Section), row,
                    $"picture {number} belongs to another chapter");
            }
        }
        foreach (var chapter in check.Rows.GroupBy(row => row.Section))
            check.That(chapter.Count() >= PageLines && chapter.First().Text(0) == "" && chapter.Last().Text(0) == "", chapter.First(),
                "a chapter begins and ends with an empty line and fills a page");
    }
}
