namespace Tollmire.Content.Maps;

/// <summary>A ready-made group of tiles: a tree, a counter, a house wall.</summary>
public sealed class Stamp(int width, int height, string note, (int X, int Y)? door)
{
    public string Note => note;

    /// <summary>The cells by which one goes in: none but for houses, gates and whole rooms.</summary>
    public IEnumerable<(int X, int Y)> Doors(int w = 0, int h = 0) =>
        from y in Enumerable.Range(0, h == 0 ? height : h)
        from x in Enumerable.Range(0, w == 0 ? width : w)
        where (Source(x, w == 0 ? width : w, width), Source(y, h == 0 ? height : h, height)) == door
        select (x, y);

    /// <summary>A grid for each layer that it uses.</summary>
    public List<(string Name, List<int[]> Rows)> Layers { get; } = [];

    /// <summary>What is wrong with it, once all of it has been read.</summary>
    public string? Fault() => Layers.Count == 0 ? "this stamp has no tiles"
        : Layers.Exists(layer => layer.Rows.Count != height || layer.Rows.Exists(row => row.Length != width))
        ? $"this stamp is {width}x{height}, and one of its layers is not" : null;

    public List<int[]>? Layer(string name) => Layers.Find(l => l.Name == name).Rows;

    /// <summary>Its tiles; another size repeats the middle columns and rows in turn, or leaves them out.</summary>
    public IEnumerable<(string Layer, int X, int Y, int Tile)> Cells(int w = 0, int h = 0)
    {
        if (w == 0) w = width;
        if (h == 0) h = height;
        foreach (var (layer, rows) in Layers)
            for (int y = 0; y < h; y++)
                for (int x = 0; x < w; x++)
                    if (rows[Source(y, h, height)][Source(x, w, width)] is >= 0 and var tile) yield return (layer, x, y, tile);
    }

    static int Source(int i, int wanted, int size) =>
        wanted == size ? i : i == 0 ? 0 : i == wanted - 1 && size > 1 ? size - 1 : size > 2 ? 1 + (i - 1) % (size - 2) : i % size;
}

/// <summary>What X_stamps.txt tells beside a tile sheet: grounds, their edges, and ready-made groups. Its head explains the form.</summary>
public sealed class Stamps
{
    readonly string source;
    readonly List<string> order = [];
    readonly Dictionary<string, Stamp> all = [];

    /// <summary>A ground of several tiles; the likely ones stand there more often.</summary>
    public Dictionary<string, int[]> Fills { get; } = [];

    /// <summary>For each choice of sides with the same ground, and then of free corners, the tiles that fit.</summary>
    public Dictionary<string, (string Layer, List<int[][]> Rows)> Edges { get; } = [];

    public Stamps(string file)
    {
        source = file;
        Stamp? stamp = null;
        List<int[]>? rows = null;
        List<int[][]>? edges = null;
        var whole = new List<(int Line, Func<string?> Fault)>();
        TextFile.Read(file, (text, line) =>
        {
            string[] halves = text.Split('#', 2);
            string[] words = TextFile.Words(halves[0]);
            try
            {
                switch (words[0])
                {
                    case "fill":
                        Fills[words[1]] = [.. words[2..].Select(w => w.Split('*')).SelectMany(p => Enumerable.Repeat(Tile(p[0]), Number(p[1])))];
                        break;
                    case "edges":
                        (stamp, edges) = (null, []);
                        Edges[words[1]] = (words[2], edges);
                        whole.Add((line, FaultOf(edges)));
                        break;
                    case "stamp" when halves[0].Contains('|'):
                        string[] parts = [.. halves[0][5..].Split('|').Select(p => p.Trim())];
                        stamp = Add(parts[0].Replace(' ', '-'), parts[1], parts[3], null);
                        whole.Add((line, stamp.Fault));
                        break;
                    case "stamp":
                        (int, int)? door = words is [_, _, _, "door", var cell] && cell.Split(',') is [var x, var y] ? (Number(x), Number(y)) : null;
                        stamp = Add(words[1], words[2], halves.Length > 1 ? halves[1].Trim() : "", door);
                        whole.Add((line, stamp.Fault));
                        break;
                    case "base" or "upper" or "top":
                        (stamp ?? throw new FormatException()).Layers.Add((words[0], rows = []));
                        break;
                    default:
                        if (stamp is not null) (rows ?? throw new FormatException()).Add([.. words.Select(Tile)]);
                        else (edges ?? throw new FormatException()).Add([.. words.Select(w => w.Split(',').Select(Tile).ToArray())]);
                        break;
                }
            }
            catch (Exception e) when (e is FormatException or IndexOutOfRangeException or OverflowException)
            {
                throw new FormatException("this line cannot be read; the head of the file explains the form");
            }
        });
        ContentException.ThrowAll([.. from part in whole let fault = part.Fault() where fault != null select new ContentException(file, part.Line, fault)]);
    }

    static int Number(string word) => int.Parse(word) is >= 0 and <= byte.MaxValue and var number ? number : throw new FormatException();
    static int Tile(string word) => word == "." ? Grid.Empty : Number(word);

    /// <summary>There is a row for each choice of sides, and in it a place for each choice of free corners.</summary>
    static Func<string?> FaultOf(List<int[][]> rows) => () =>
    {
        if (rows.Count != 16) return $"{rows.Count} rows of edges; there are 16";
        for (int sides = 0; sides < 16; sides++)
        {
            int corners = Enumerable.Range(0, 4).Count(side => (sides >> side & 1) + (sides >> (side + 1) % 4 & 1) == 2);
            if (rows[sides].Length != 1 << corners) return $"row {sides} of the edges has {rows[sides].Length} places instead of {1 << corners}";
        }
        return null;
    };

    Stamp Add(string name, string size, string note, (int, int)? door)
    {
        string[] sides = size.Split('x');
        order.Add(name);
        return all[name] = new(Number(sides[0]), Number(sides[1]), note, door);
    }

    public bool Has(string name) => all.ContainsKey(name);
    public string? FirstLike(string start) => order.Find(n => n.StartsWith(start));

    public Stamp this[string name] => all.TryGetValue(name, out Stamp? stamp) ? stamp
        : throw new FormatException($"there is no stamp \"{name}\""
            + (string.Join(", ", order.Where(n => n.Contains(name.Split('-')[0])).Take(12)) is { Length: > 0 } near
            ? $"; there is {near}" : Spelling.Hint(name, [.. order, .. Fills.Keys, .. Edges.Keys], $"{Path.GetFileName(source)} lists them")));

    /// <summary>The tile of a ground in a cell; <paramref name="same"/> tells whether a neighbour has the same ground.</summary>
    public int Edge(string name, Func<int, int, bool> same, int x, int y)
    {
        bool above = same(0, -1), right = same(1, 0), below = same(0, 1), left = same(-1, 0);
        int corners = 0, bit = 1;
        foreach (var (open, dx, dy) in (ReadOnlySpan<(bool, int, int)>)
            [(above && right, 1, -1), (right && below, 1, 1), (below && left, -1, 1), (left && above, -1, -1)])
        {
            if (!open) continue;
            if (same(dx, dy)) corners |= bit;
            bit <<= 1;
        }
        int[] choice = Edges[name].Rows[(above ? 1 : 0) + (right ? 2 : 0) + (below ? 4 : 0) + (left ? 8 : 0)][corners];
        return choice[Chance(x, y, 3) % choice.Length];
    }

    /// <summary>Looks like chance, but is the same for the same cell every time.</summary>
    public static uint Chance(int x, int y, uint salt)
    {
        uint h = unchecked((uint)x * 374761393 + (uint)y * 668265263 + salt * 2147483647);
        h = unchecked((h ^ h >> 13) * 1274126177);
        return h ^ h >> 16;
    }
}
