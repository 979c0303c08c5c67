using System.Buffers.Binary;
using System.Text.RegularExpressions;

namespace Tollmire.Content.Pictures;

/// <summary>
/// Reads a cuts.txt: where on its sheet each numbered picture lies. Each list becomes NAME.bin, 16-bit numbers with the
/// low byte first: x, y, width, height of cut 0, then of cut 1. Field figures have two more: where they are drawn.
/// <code>
/// [sys01_ptn set_005]                    the table, and the sheets that it cuts (every cut must lie inside)
/// 0: 1 1 16 20, face: Abram              number: x y width height, what it shows
/// 0-35: 0 0 450 28 by 0 28               a row of equal cuts, each so much further than the one before
/// 0-14: 1 1 16 20 by 17 0 at 0 4         the picture begins 0 to the left of its place and 4 above it
/// 247-362 = sys01_ptn 111 at 0 0         the same places as cut 111 and on of a list above
/// </code>
/// </summary>
public sealed partial class CutLists(string file)
{
    readonly Dictionary<string, SortedDictionary<int, short[]>> lists = [];

    public IEnumerable<Built> Build()
    {
        SortedDictionary<int, short[]>? cuts = null;
        (string Name, int Width, int Height)[] sheets = [];
        TextFile.Read(file, (text, _) =>
        {
            if (text[0] == '[')
            {
                string[] words = TextFile.Words(text.Trim('[', ']', ' '));
                if (!lists.TryGetValue(words[0], out cuts)) lists[words[0]] = cuts = [];
                sheets = [];
                sheets = [.. words[1..].Select(Sheet)];
            }
            else Cut(text, cuts ?? throw new FormatException("a cut before the first [list]"), sheets);
        });
        ContentException.ThrowAll([.. from list in lists
            where list.Value.Count > 0 && list.Value.Keys.Last() != list.Value.Count - 1
            select new ContentException(file, 0,
                $"{list.Key}: cut {Enumerable.Range(0, list.Value.Count).First(n => !list.Value.ContainsKey(n))} is missing")]);
        return lists.Select(l => Table(l.Key, l.Value.Values));
    }

    /// <summary>A cut table as the game reads it.</summary>
    public static Built Table(string name, IEnumerable<short[]> cuts)
    {
        short[] values = [.. cuts.SelectMany(c => c)];
        var bytes = new byte[2 * values.Length];
        for (int i = 0; i < values.Length; i++) BinaryPrimitives.WriteInt16LittleEndian(bytes.AsSpan(2 * i), values[i]);
        return new(name + ".bin", bytes);
    }

    void Cut(string text, SortedDictionary<int, short[]> cuts, (string Name, int Width, int Height)[] sheets)
    {
        Match m = Line().Match(text), again = Again().Match(text);
        if (again.Success)
        {
            Repeat(again, cuts);
            return;
        }
        if (!m.Success) throw new FormatException("a cut is written \"number: x y width height, what it shows\"");
        int Number(string group) => ValueOf(m, group);
        int first = Number("first"), last = m.Groups["last"].Success ? Number("last") : first, w = Number("w"), h = Number("h");
        for (int n = first; n <= last; n++)
        {
            int x = Number("x") + (n - first) * Number("dx"), y = Number("y") + (n - first) * Number("dy");
            foreach (var sheet in sheets)
                if (x + w > sheet.Width || y + h > sheet.Height)
                    throw new FormatException($"cut {n} ({x}, {y}, {w}, {h}) leaves {sheet.Name}, which is {sheet.Width} x {sheet.Height}");
            short[] cut = [(short)x, (short)y, (short)w, (short)h];
            Add(n, m.Groups["ox"].Success ? [.. cut, (short)Number("ox"), (short)Number("oy")] : cut, cuts);
        }
    }

    void Repeat(Match m, SortedDictionary<int, short[]> cuts)
    {
        int first = ValueOf(m, "first"), from = ValueOf(m, "from");
        for (int n = first; n <= ValueOf(m, "last"); n++)
            if (lists.TryGetValue(m.Groups["list"].Value, out var list) && list.TryGetValue(from + n - first, out short[]? cut))
                Add(n, [.. cut[..4], (short)ValueOf(m, "ox"), (short)ValueOf(m, "oy")], cuts);
            else throw new FormatException($"there is no cut {from + n - first} in a list {m.Groups["list"].Value} above");
    }

    static void Add(int number, short[] cut, SortedDictionary<int, short[]> cuts)
    {
        if (cuts.Count > 0 && cuts.Values.First().Length != cut.Length) throw new FormatException($"cut {number}: either every cut has an \"at\" or none");
        if (!cuts.TryAdd(number, cut)) throw new FormatException($"cut {number} is given twice");
    }

    static int ValueOf(Match m, string group) => m.Groups[group].Success ? short.Parse(m.Groups[group].ValueSpan) : 0;

    (string, int, int) Sheet(string name)
    {
        string path = $"{Family.Above(file)}/{name}.png";
        if (!File.Exists(path)) throw new FormatException($"there is no {name}.png beside this file");
        var (width, height) = Pixels.SizeOf(path);
        return (name, width, height);
    }

    [GeneratedRegex(@"^(?<first>\d+)(-(?<last>\d+))?: (?<x>\d+) (?<y>\d+) (?<w>\d+) (?<h>\d+)"
        + @"( by (?<dx>\d+) (?<dy>\d+))?( at (?<ox>-?\d+) (?<oy>-?\d+))?(, .*)?$")]
    private static partial Regex Line();

    [GeneratedRegex(@"^(?<first>\d+)-(?<last>\d+) = (?<list>\w+) (?<from>\d+) at (?<ox>-?\d+) (?<oy>-?\d+)$")]
    private static partial Regex Again();
}
