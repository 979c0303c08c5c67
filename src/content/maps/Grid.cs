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
        var faults = new List<ContentException>();
        Stop? stop = null;
        int line = 0;
        foreach (string text in System.IO.File.ReadLines(File))
        {
            line++;
            if (text.StartsWith('['))
            {
                stop = map.Stops.FirstOrDefault(s => s.Name == text.Trim()[1..^1]);
                if (stop is null) faults.Add(new(File, line, $"there is no stop {text.Trim()}"));
                else if (!stops.TryAdd(stop.Name, (line, []))) faults.Add(new(File, line, $"{stop.Name} stands here twice"));
                continue;
            }
            if (string.IsNullOrWhiteSpace(text) || stop is null) continue;
            string[] words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            int[] row = [.. words.Select(w => w == "." ? Empty : int.TryParse(w, out int n) && n >= 0 ? n : -2)];
            if (Array.IndexOf(row, -2) is >= 0 and var bad) faults.Add(new(File, line, $"\"{words[bad]}\" is no number"));
            if (row.Length != stop.Width) faults.Add(new(File, line, $"{row.Length} cells, but {stop.Name} is {stop.Width} wide"));
            stops[stop.Name].Rows.Add(row);
        }
        foreach (Stop s in map.Stops)
            if (stops.TryGetValue(s.Name, out var found) && found.Rows.Count != s.Height)
                faults.Add(new(File, found.Line, $"{found.Rows.Count} rows, but {s.Name} is {s.Height} high"));
        ContentException.ThrowAll(faults);
    }

    public bool Any => stops.Count > 0;
    public bool Has(string stop) => stops.ContainsKey(stop);
    public int this[Cell c] => stops.TryGetValue(c.Stop, out var s) && (uint)c.Y < s.Rows.Count && (uint)c.X < s.Rows[c.Y].Length ? s.Rows[c.Y][c.X] : Empty;
    public IReadOnlyList<int[]> Rows(string stop) => stops.TryGetValue(stop, out var s) ? s.Rows : [];

    /// <summary>The line of the file that tells about a cell.</summary>
    public int LineOf(Cell c) => lineOf(c);
}
