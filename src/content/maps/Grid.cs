namespace Tollmire.Content.Maps;

/// <summary>
/// One layer of a map, from a plan or from a text file: [stop], then a line for each row; a dot is an empty cell.
/// A stop that is not named, and a file that is not there, are empty everywhere.
/// </summary>
public sealed class Grid
{
    public const int Empty = -1;

    readonly Dictionary<string, (int Line, List<int[]> Rows)> stops = [];
    readonly Func<Cell, int> lineOf;

    public string File { get; }

    public Grid(string file, IEnumerable<(string Stop, List<int[]> Rows)> stops, Func<Cell, int> lineOf)
    {
        (File, this.lineOf) = (file, lineOf);
        foreach (var (stop, rows) in stops) this.stops[stop] = (0, rows);
    }

    public Grid(MapText map, string name)
    {
        File = $"{map.Folder}/{name}.txt";
        lineOf = c => stops.TryGetValue(c.Stop, out var s) ? s.Line + 1 + c.Y : 0;
        if (!System.IO.File.Exists(File)) return;
        Stop? stop = null;
        TextFile.Read(File, (text, line) =>
        {
            if (text[0] == '[')
            {
                stop = map.Stops.FirstOrDefault(s => s.Name == text.Trim()[1..^1]);
                if (stop is null) throw new FormatException($"there is no stop {text.Trim()}");
                if (!stops.TryAdd(stop.Name, (line, []))) throw new FormatException($"{stop.Name} stands here twice");
            }
            else if (stop is not null)
            {
                int[] row = [.. TextFile.Words(text)
                    .Select(w => w == "." ? Empty : int.TryParse(w, out int n) && n >= 0 ? n : throw new FormatException($"\"{w}\" is no number"))];
                if (row.Length != stop.Width) throw new FormatException($"{row.Length} cells, but {stop.Name} is {stop.Width} wide");
                stops[stop.Name].Rows.Add(row);
            }
        });
        ContentException.ThrowAll([.. from s in map.Stops
            where stops.TryGetValue(s.Name, out var found) && found.Rows.Count != s.Height
            select new ContentException(File, stops[s.Name].Line, $"{stops[s.Name].Rows.Count} rows, but {s.Name} is {s.Height} high")]);
    }

    public bool Any => stops.Count > 0;
    public bool Has(string stop) => stops.ContainsKey(stop);
    public int this[Cell c] => stops.TryGetValue(c.Stop, out var s) && (uint)c.Y < s.Rows.Count && (uint)c.X < s.Rows[c.Y].Length ? s.Rows[c.Y][c.X] : Empty;
    public IReadOnlyList<int[]> Rows(string stop) => stops.TryGetValue(stop, out var s) ? s.Rows : [];

    /// <summary>The line of the file that tells about a cell.</summary>
    public int LineOf(Cell c) => lineOf(c);
}
