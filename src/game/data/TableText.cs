using System.Globalization;

namespace Tollmire.Data;

/// <summary>
/// Reads the tables that are kept as text: one record a line, cells between bars, texts in quotes,
/// [sections], and # for the reader's own lines. A bad line stops the program with file and line.
/// </summary>
public static class TableText
{
    /// <summary>The rows of an embedded table, such as "skills.txt".</summary>
    public static List<Row> Read(string name)
    {
        using Stream stream = typeof(TableText).Assembly.GetManifestResourceStream(name)
            ?? throw new FileNotFoundException($"{name}: no such table");
        using var reader = new StreamReader(stream);
        return Parse(name, reader.ReadToEnd());
    }

    public static List<Row> Parse(string name, string text)
    {
        var rows = new List<Row>();
        var cells = new List<Range>();
        string section = "";
        int number = 0;
        for (int start = 0; start < text.Length;)
        {
            int end = text.IndexOf('\n', start);
            if (end < 0) end = text.Length;
            number++;
            int from = start, to = end;
            start = end + 1;
            while (from < to && text[from] is ' ' or '\t' or '\r') from++;
            while (from < to && text[to - 1] is ' ' or '\t' or '\r') to--;
            if (from == to || text[from] == '#') continue;
            if (text[from] == '[' && text[to - 1] == ']')
            {
                section = text[(from + 1)..(to - 1)];
                continue;
            }
            cells.Clear();
            bool quoted = false;
            int cell = from;
            for (int i = from; i <= to; i++)
            {
                if (i < to && text[i] == '"') quoted = !quoted;
                if (i < to && (quoted || text[i] != '|')) continue;
                int a = cell, b = i;
                while (a < b && text[a] is ' ' or '\t') a++;
                while (b > a && text[b - 1] is ' ' or '\t') b--;
                cells.Add(a..b);
                cell = i + 1;
            }
            if (quoted) throw new FormatException($"{name}:{number}: a quote is never closed");
            rows.Add(new Row(name, number, section, text, [.. cells]));
        }
        return rows;
    }

    public readonly struct Row(string file, int line, string section, string text, Range[] cells)
    {
        public string Section => section;
        public int Count => cells.Length;

        public ReadOnlySpan<char> Cell(int i) =>
            i < cells.Length ? text.AsSpan()[cells[i]] : throw Error($"column {i} is missing");

        /// <summary>Nothing stands between the two bars.</summary>
        public bool Empty(int i) => Cell(i).IsEmpty;

        public int Int(int i) =>
            int.TryParse(Cell(i), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int value)
                ? value : throw Error($"column {i}: \"{Cell(i)}\" is no number");

        public short Short(int i)
        {
            int value = Int(i);
            return value == (short)value ? (short)value : throw Error($"column {i}: {value} needs more than 16 bits");
        }

        /// <summary>Whole numbers in so many columns, one in each.</summary>
        public short[] Shorts(int column, int count)
        {
            var numbers = new short[count];
            for (int i = 0; i < count; i++) numbers[i] = Short(column + i);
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
                    throw Error($"column {column}: \"{cell[part].Trim()}\" is no number of 16 bits");
            return numbers;
        }

        /// <summary>A quoted text, with every blank that stands in the quotes.</summary>
        public string Text(int i)
        {
            ReadOnlySpan<char> cell = Cell(i);
            return cell.Length >= 2 && cell[0] == '"' && cell[^1] == '"'
                ? cell[1..^1].ToString() : throw Error($"column {i}: {cell} is no text in quotes");
        }

        public FormatException Error(string reason) => new($"{file}:{line}: {reason}");
    }
}
