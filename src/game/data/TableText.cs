using System.Globalization;
using System.Text;

namespace Tollmire.Data;

/// <summary>
/// Reads the tables that are kept as text: one record a line, cells between bars, texts in quotes,
/// [sections], and # for the reader's own lines. One with bars in it heads the columns below it, and code can
/// ask for them by these names. A bad line stops the program with file and line.
/// </summary>
public static class TableText
{
    /// <summary>The rows of an embedded table, such as "skills.txt".</summary>
    public static unsafe List<Row> Read(string name)
    {
        using var table = typeof(TableText).Assembly.GetManifestResourceStream(name) as UnmanagedMemoryStream
            ?? throw new FileNotFoundException($"{name}: no such table");
        // It lies in memory with the program. A reader would copy it twice, which all players would wait for.
        var bytes = new ReadOnlySpan<byte>(table.PositionPointer, (int)table.Length);
        return Parse(name, Encoding.UTF8.GetString(bytes.StartsWith(Encoding.UTF8.Preamble) ? bytes[Encoding.UTF8.Preamble.Length..] : bytes));
    }

    public static List<Row> Parse(string name, string text)
    {
        var rows = new List<Row>();
        var cells = new Range[64];
        string section = "";
        string[] headings = [];
        int number = 0;
        if (text.AsSpan().IndexOfAny('\uFFFD', '\0') is >= 0 and var strange)
            throw new TableException(name, text.AsSpan(0, strange).Count('\n') + 1, "these are no letters: save the file as UTF-8");
        for (int start = 0; start < text.Length;)
        {
            int end = text.IndexOf('\n', start);
            if (end < 0) end = text.Length;
            number++;
            var (from, to) = Trim(text, start, end);
            start = end + 1;
            if (from == to) continue;
            if (text[from] == '#')
            {
                if (text.AsSpan(from, to - from).Contains(" | ", StringComparison.Ordinal))
                    headings = text[(from + 1)..to].Split('|', StringSplitOptions.TrimEntries);
                continue;
            }
            if (text[from] == '[' && text[to - 1] == ']') (section, headings) = (text[(from + 1)..(to - 1)], []);
            else
            {
                int count = Cut(text, from, to, cells);
                if (count == 0) throw new TableException(name, number, "a quote is never closed");
                if (count > cells.Length) throw new TableException(name, number, $"a line has {cells.Length} columns at most");
                var own = new Range[count];
                Array.Copy(cells, own, count);
                rows.Add(new Row(name, number, section, headings, text, own));
            }
        }
        return rows.Count > 0 ? rows : throw new TableException(name, Math.Max(number, 1), "this table has no lines");
    }

    /// <summary>No two rows begin with the same number. Who has copied a line is told the next one that is free.</summary>
    public static void EachNumberOnce(IReadOnlyCollection<Row> rows)
    {
        var taken = new HashSet<int>(rows.Count);
        foreach (Row row in rows)
            if (!taken.Add(row.Int(0)))
                throw row.Error($"number {row.Int(0)} stands here twice; the next free one is {1 + rows.Max(other => other.Int(0))}");
    }

    static (int From, int To) Trim(string text, int from, int to)
    {
        while (from < to && text[from] is ' ' or '\t' or '\r') from++;
        while (from < to && text[to - 1] is ' ' or '\t' or '\r') to--;
        return (from, to);
    }

    /// <summary>
    /// Cuts a line at the bars outside of quotes. Gives the number of cells, or one more than there is room for; 0 when a quote is never closed.
    /// </summary>
    static int Cut(string text, int from, int to, Range[] cells)
    {
        int count = 0, cell = from;
        while (true)
        {
            int next = text.AsSpan(from, to - from).IndexOfAny('"', '|');
            int end = next < 0 ? to : from + next;
            if (next >= 0 && text[end] == '"')
            {
                from = text.IndexOf('"', end + 1, to - end - 1) + 1; // on behind the other quote
                if (from == 0) return 0;
                continue;
            }
            if (count == cells.Length) return count + 1;
            var (a, b) = Trim(text, cell, end);
            cells[count++] = a..b;
            if (next < 0) return count;
            cell = from = end + 1;
        }
    }

    public sealed class Row(string file, int line, string section, string[] headings, string text, Range[] cells)
    {
        public string Section => section;
        public int Line => line;
        public int Count => cells.Length;

        /// <summary>The column with this heading.</summary>
        public int this[string heading] =>
            Array.IndexOf(headings, heading) is >= 0 and var column ? column : throw Error($"no column is called \"{heading}\"");

        public bool Has(string heading) => Array.IndexOf(headings, heading) >= 0;

        public bool Empty(string heading) => Empty(this[heading]);
        public int Int(string heading) => Int(this[heading]);
        public short Short(string heading) => Short(this[heading]);
        public short[] Shorts(string heading) => Shorts(this[heading]);
        public ReadOnlySpan<char> Cell(string heading) => Cell(this[heading]);

        string Name(int column) => column < headings.Length ? $"\"{headings[column]}\"" : $"{column}";

        public ReadOnlySpan<char> Cell(int i) =>
            i < cells.Length ? text.AsSpan()[cells[i]] : throw Error($"column {Name(i)} is missing");

        /// <summary>Nothing stands between the two bars.</summary>
        public bool Empty(int i) => Cell(i).IsEmpty;

        public int Int(int i) =>
            int.TryParse(Cell(i), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int value)
                ? value : throw Error($"column {Name(i)}: \"{Cell(i)}\" is no number");

        public short Short(int i)
        {
            int value = Int(i);
            return value == (short)value ? (short)value : throw Error($"column {Name(i)}: {value} needs more than 16 bits");
        }

        /// <summary>Whole numbers in so many columns, one in each.</summary>
        public short[] Shorts(int column, int count)
        {
            var numbers = new short[count];
            for (int i = 0; i < count; i++) numbers[i] = Short(column + i);
            return numbers;
        }

        public int[] Ints(int column, int count)
        {
            var numbers = new int[count];
            for (int i = 0; i < count; i++) numbers[i] = Int(column + i);
            return numbers;
        }

        /// <summary>Whole numbers in one cell, with commas or slashes between them.</summary>
        public short[] Shorts(int column)
        {
            ReadOnlySpan<char> cell = Cell(column);
            var numbers = new short[1 + cell.Count(',') + cell.Count('/')];
            int at = 0;
            foreach (Range part in cell.SplitAny(',', '/'))
                if (!short.TryParse(cell[part], NumberStyles.Integer, CultureInfo.InvariantCulture, out numbers[at++]))
                    throw Error($"column {Name(column)}: \"{cell[part].Trim()}\" is no number of 16 bits");
            return numbers;
        }

        /// <summary>A quoted text, with every blank that stands in the quotes.</summary>
        public string Text(int i)
        {
            ReadOnlySpan<char> cell = Cell(i);
            return cell.Length >= 2 && cell[0] == '"' && cell[^1] == '"'
                ? cell[1..^1].ToString() : throw Error($"column {Name(i)}: {cell} is no text in quotes");
        }

        public Text Both(int japanese, int english) => new(Text(japanese), Text(english));

        public TableException Error(string reason, string word = "", IEnumerable<string>? known = null) => new(file, line, reason, word, known);

        /// <summary>A word of an enum: raise-defense is RaiseDefense. Nothing is the usual one.</summary>
        public int Word(string heading, Words words, int usual) => Cell(heading) is { IsEmpty: false } word ? Word(word, words) : usual;

        public int Word(ReadOnlySpan<char> word, Words words) =>
            words.Find(word.ToString(), out int value) ? value : throw Error($"there is no {words.Kind} {word}", word.ToString(), words.All);

        /// <summary>A number, or what stands for it when the cell is empty.</summary>
        public short Short(string heading, short usual) => Empty(heading) ? usual : Short(heading);
    }
}

/// <summary>A line of a table that can't be read. Whoever tells it may offer what is like the word that nobody knows.</summary>
public sealed class TableException(string file, int line, string reason, string word = "",
    IEnumerable<string>? known = null) : FormatException($"{file}:{line}: {reason}")
{
    public string File => file;
    public int Line => line;
    public string Reason => reason;
    public string Word => word;
    public IEnumerable<string> Known => known ?? [];
}
