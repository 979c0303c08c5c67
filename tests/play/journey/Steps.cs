// The steps of the story as steps.txt tells them.
namespace Tollmire.Tests;

/// <summary>A line of steps.txt: what is to be done, and the fields behind it: "answers 0 2", "then v20=5".</summary>
public sealed record Deed(int Line, string Text)
{
    readonly string[] fields = Text.Split(" | ");

    public string[] Words => fields[0].Split(' ');
    public string Verb => Words[0];

    /// <summary>What stands behind a name, one word each.</summary>
    public string[] Field(string name) =>
        fields.FirstOrDefault(field => field.StartsWith(name + " ", StringComparison.Ordinal)) is { } field ? field[(name.Length + 1)..].Split(' ', ',') : [];

    /// <summary>The place behind "at" or "=": a stop of the map and a cell in it.</summary>
    public (string Stop, int X, int Y)? Place
    {
        get
        {
            int at = Array.FindIndex(Words, word => word is "at" or "=");
            return at >= 0 && at + 2 < Words.Length ? Cell(Words[at + 1], Words[at + 2]) : null;
        }
    }

    public static (string Stop, int X, int Y) Cell(string stop, string cell) => cell.Split(',') is [var x, var y] ? (stop, int.Parse(x), int.Parse(y)) : throw new FormatException($"{stop} {cell} is no place");
}

public sealed record Chapter(int Number, string Title, List<Deed> Deeds)
{
    public static List<Chapter> All()
    {
        var all = new List<Chapter>();
        string[] lines = File.ReadAllLines(SourceTree.Root + "/tests/play/journey/steps.txt");
        for (int i = 0; i < lines.Length; i++)
        {
            string line = lines[i].Trim();
            if (line == "" || line[0] == '#') continue;
            if (line.Split(' ', 3) is ["chapter", var number, var title]) all.Add(new(int.Parse(number), title, []));
            else all[^1].Deeds.Add(new(i + 1, line));
        }
        return all;
    }
}
