namespace Tollmire.Content.Maps;

/// <summary>A whole map: who and what stands where, the tiles of its three layers, heights and encounters.</summary>
public sealed class GameMap
{
    public MapText Text { get; }
    public TileSheet Sheet { get; }
    public Grid Base { get; }
    public Grid Upper { get; }
    public Grid Top { get; }
    public Grid Heights { get; }
    public Grid Areas { get; }

    /// <summary>Where it looks as if one could go in, as far as a plan tells.</summary>
    public IReadOnlyList<PaintedDoor> PaintedDoors { get; } = [];

    /// <summary>The base tiles of the world's second state, by cell.</summary>
    public IReadOnlyDictionary<(int X, int Y), int> Second { get; }

    /// <summary>Whether the world is in that state at a moment of the story.</summary>
    public static bool IsMuddy(IReadOnlyDictionary<string, int> state) => state.GetValueOrDefault($"f{SavedGame.flg_mud}") != 0;

    public int Number => Text.Number;

    /// <summary>The map of a folder; <paramref name="pictures"/> is the folder that holds the tile sheets.</summary>
    public GameMap(string folder, string pictures)
    {
        Text = new(folder);
        string sheet = Family.Files(pictures, Text.Tiles + "_kinds.txt").FirstOrDefault()
            ?? throw new ContentException(Text.File, 0, $"there is no tile sheet {Text.Tiles}");
        Sheet = new(sheet);
        if (File.Exists(folder + "/plan.txt"))
        {
            if (File.Exists(folder + "/cells.txt")) throw new ContentException(folder + "/cells.txt", 0, "a map has a plan.txt or grids, not both");
            var plan = new Plan(Text, Sheet);
            (Base, Upper, Top, Heights, Areas) = (plan.Layer("base"), plan.Layer("upper"), plan.Layer("top"), plan.Layer("heights"), plan.Layer("areas"));
            PaintedDoors = plan.Doors;
        }
        else (Base, Upper, Top, Heights, Areas) = (new(Text, "cells"), new(Text, "upper"), new(Text, "top"), new(Text, "heights"), new(Text, "areas"));
        Second = ReadSecond(folder + "/second.txt");
    }

    public int Width => Text.Stops.Max(s => s.X + s.Width);
    public int Height => Text.Stops.Max(s => s.Y + s.Height);

    public int LevelOf(Cell c) => Heights[c] is > 0 and var level ? level : 1;

    /// <summary>Every cell of a stop, row by row.</summary>
    public static IEnumerable<Cell> CellsOf(Stop stop)
    {
        for (int y = 0; y < stop.Height; y++)
            for (int x = 0; x < stop.Width; x++)
                yield return new(stop.Name, x, y);
    }

    // "x,y tile tile ...": from that cell to the right.
    static Dictionary<(int, int), int> ReadSecond(string file)
    {
        var found = new Dictionary<(int, int), int>();
        if (!File.Exists(file)) return found;
        TextFile.Read(file, (text, _) =>
        {
            string[] words = text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries);
            int[] numbers = [.. words.Select(w => int.TryParse(w, out int n) && n >= 0 ? n : throw new FormatException($"\"{w}\" is no number"))];
            for (int i = 2; i < numbers.Length; i++) found[(numbers[0] + i - 2, numbers[1])] = numbers[i];
        });
        return found;
    }
}
