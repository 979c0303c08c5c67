namespace Tollmire.Content.Maps;

/// <summary>
/// The tiles of a sheet: base tiles 0 to 255 and upper tiles 0 to 254, each with the kind that says how one walks there
/// and a name. X_kinds.txt lists them beside the pictures, a line a tile: base 12 22 wall.
/// </summary>
public sealed class TileSheet
{
    public const int Upper = 256, Count = 511;

    readonly int[] kinds = new int[Count];
    readonly bool[] marked = new bool[Count];
    readonly string[] names = new string[Count];

    public string Name { get; }
    public string File { get; }

    /// <summary>The pictures of the base tiles and of the upper ones, 16 x 16 pixels each and 16 to a row.</summary>
    public string LowPicture => File.Replace("_kinds.txt", "_map_png.png");
    public string HighPicture => File.Replace("_kinds.txt", "_map_k_png.png");

    public TileSheet(string file)
    {
        File = file;
        Name = Path.GetFileName(file).Replace("_kinds.txt", "");
        var faults = new List<ContentException>();
        int line = 0;
        foreach (string text in TextFile.Lines(file))
        {
            line++;
            string[] words = text.Split(' ', 4, StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 4 && words[0] is "base" or "upper" && int.TryParse(words[1], out int number) && int.TryParse(words[2], out int kind)
                && number + (words[0] == "upper" ? Upper : 0) == line - 1 && (uint)kind < 2 * TileKind.Marked && kind % TileKind.Marked < TileKind.Count)
                (kinds[line - 1], marked[line - 1], names[line - 1]) = (kind % TileKind.Marked, kind >= TileKind.Marked, words[3].Trim());
            else faults.Add(new(file, line,
                $"here stands tile {(line > Upper ? $"upper {line - 1 - Upper}" : $"base {line - 1}")}, written: layer number kind name; "
                + $"kinds go from 0 to {TileKind.Count - 1}, or {TileKind.Marked} higher for a marked tile"));
            if (line == Count) break;
        }
        if (line < Count) faults.Add(new(file, line, $"{Count} tiles belong on a sheet, here are {line}"));
        ContentException.ThrowAll(faults);
    }

    public int Kind(int tile) => kinds[tile];
    public string TitleOf(int tile) => names[tile];
    public bool Has(int tile) => tile < Count && names[tile] is not ("-" or "free");

    /// <summary>The file in which the game finds the kinds: a head that it skips, then a byte a tile.</summary>
    public byte[] ToBytes() => [.. new byte[116], .. kinds.Select((kind, tile) => (byte)(marked[tile] ? kind + TileKind.Marked : kind))];

    /// <summary>
    /// The game numbers the tiles kind by kind and compares these numbers, so some kinds must be there exactly once,
    /// and some only together. Without these rules tiles would quietly act like others.
    /// </summary>
    public void Check()
    {
        int TilesOf(int kind) => kinds.Count(of => of == kind);

        int plain = kinds.Count(TileKind.IsFloor), walls = TilesOf(TileKind.Wall), holes = TilesOf(TileKind.FirstHole), sea = TilesOf(TileKind.Hole);
        var faults = new List<ContentException>();
        void Rule(bool holds, string rule) { if (!holds) faults.Add(new(File, 0, rule)); }
        void Needs(int kind, int other) => Rule(TilesOf(kind) == 0 || TilesOf(other) > 0, $"kind {kind} needs a tile of kind {other}");
        Rule(holes == 1, $"a sheet has exactly one tile of kind {TileKind.FirstHole}, not {holes}");
        Needs(TileKind.Slippery, TileKind.LastSlippery);
        Needs(TileKind.Quiet, TileKind.LastQuiet);
        for (int shaped = TileKind.FirstHedge; shaped <= TileKind.LastBlock; shaped++) Needs(shaped, TileKind.Solid);
        Rule(plain > 1, "a sheet needs at least two plain floors");
        if (Name == "w")
        {
            Rule(walls + TilesOf(TileKind.LastQuiet) + TilesOf(TileKind.LowWall) == 0,
                $"the world has no tiles of the kinds {TileKind.Wall}, {TileKind.LastQuiet} and {TileKind.LowWall}");
            Rule(plain == 47, $"the world has 47 plain tiles, not {plain}: ships know the sea by its number");
            Rule(sea == 3, $"the world has three tiles of open sea (kind {TileKind.Hole}), not {sea}");
        }
        else Rule(walls == 1, $"a sheet has exactly one tile of kind {TileKind.Wall}, not {walls}");
        ContentException.ThrowAll(faults);
    }
}
