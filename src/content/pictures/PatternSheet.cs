/*
 * Turns the lines of the pattern list into one packed sheet and two cut tables. Build reads and
 * checks the lines through Read, refuses pictures that no line names, gives each rectangle its
 * place with a Packer, and only then copies pixels. The array cuts, indexed by pattern number,
 * joins these steps: placing fills it, drawing and both tables read it.
 */
using System.Text.RegularExpressions;

namespace Tollmire.Content.Pictures;

/// <summary>
/// Packs the numbered small pictures of the interface into the sheet set_006 and writes its two cut lists:
/// sys00_ptn for patterns 0 to 261, sys00_ex_ptn for those from 262 on. patterns.txt says how each line is written.
/// </summary>
public sealed partial class PatternSheet(string file)
{
    const string Sheet = "set_006";
    const int Side = 1024, SecondList = 262;

    readonly record struct Pattern(int Number, int Line, int Width, int Height, int X, int Y)
    {
        /// <summary>
        /// Read leaves -1 in X when the line has no "at x y".
        /// </summary>
        public bool Pinned => X >= 0;
    }

    readonly string folder = Family.Above(file);

    public IEnumerable<Built> Build()
    {
        var patterns = new SortedDictionary<int, Pattern>();
        TextFile.Read(file, (text, line) =>
        {
            Pattern pattern = Read(text, line);
            if (!patterns.TryAdd(pattern.Number, pattern)) throw new FormatException($"pattern {pattern.Number} is given twice");
        });
        ContentException.ThrowAll([.. from picture in Family.Files(folder, "*.png")
            where !int.TryParse(Path.GetFileNameWithoutExtension(picture), out int n) || !patterns.ContainsKey(n)
            select new ContentException(picture, 0, $"no line of {Path.GetFileName(file)} names this picture")]);

        var room = new Packer(Side, Side);
        // At least 262 entries, so that the first list is always full length; a highest number of
        // 300 gives 301 entries, 39 of them in the second list.
        var cuts = new short[Math.Max(SecondList, patterns.Keys.Last() + 1)][];
        // All entries share this one array, so a cut must be replaced whole, never changed in
        // place. Numbers without a line keep the empty cut.
        Array.Fill(cuts, [0, 0, 0, 0]);

        // What is pinned comes first, then the high pictures; equal ones by number.
        foreach (Pattern p in patterns.Values.OrderByDescending(p => p.Pinned).ThenByDescending(p => p.Height).ThenByDescending(p => p.Width))
        {
            var (x, y) = (p.X, p.Y);
            // Each picture takes one pixel more on every side, which Extend fills later: a 16 x 16
            // picture takes 18 x 18, and one found at 0, 0 is drawn at 1, 1.
            if (p.Pinned) room.Take(x - 1, y - 1, p.Width + 2, p.Height + 2);
            else if (room.Find(p.Width + 2, p.Height + 2) is { } place) (x, y) = (place.X + 1, place.Y + 1);
            else throw new ContentException(file, p.Line, $"the sheet is full: pattern {p.Number} finds no room");
            cuts[p.Number] = [(short)x, (short)y, (short)p.Width, (short)p.Height];
        }

        // The sheet ends one row below the lowest picture, which leaves room for its repeated
        // border.
        var pixels = new Pixels(Side, cuts.Max(c => c[1] + c[3]) + 1);
        foreach (int n in patterns.Keys)
        {
            if (!File.Exists(PictureOf(n))) continue; // a part of another picture
            pixels.Put(Pixels.Read(PictureOf(n)), cuts[n][0], cuts[n][1]);
            pixels.Extend(cuts[n][0], cuts[n][1], cuts[n][2], cuts[n][3]);
        }
        return
        [
            new(Sheet + ".png", pixels.ToPng()),
            CutLists.Table("sys00_ptn", cuts[..SecondList]),
            CutLists.Table("sys00_ex_ptn", cuts[SecondList..]),
        ];
    }

    Pattern Read(string text, int line)
    {
        Match m = Line().Match(text);
        if (!m.Success) throw new FormatException("a pattern is written \"number width height name | who draws it\"");
        int Number(string group) => m.Groups[group].Success ? int.Parse(m.Groups[group].ValueSpan) : -1;
        var pattern = new Pattern(Number("number"), line, Number("w"), Number("h"), Number("x"), Number("y"));
        string picture = PictureOf(pattern.Number);
        // Only a pinned pattern may lack a file, since its cut can lie within another picture.
        if (!File.Exists(picture))
        {
            if (!pattern.Pinned) throw new FormatException($"there is no {Path.GetFileName(picture)}");
        }
        else if (Pixels.SizeOf(picture) is var (w, h) && (w, h) != (pattern.Width, pattern.Height))
            throw new FormatException($"{Path.GetFileName(picture)} is {w} x {h}, not {pattern.Width} x {pattern.Height}");
        return pattern;
    }

    string PictureOf(int number) => $"{folder}/{number:D3}.png";

    [GeneratedRegex(@"^(?<number>\d+) (?<w>\d+) (?<h>\d+)( at (?<x>\d+) (?<y>\d+))? [^|]+( \| .+)?$")]
    private static partial Regex Line();
}
