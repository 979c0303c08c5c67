// The steps of the story as steps.txt tells them, and those of the side quests in quests.txt.
namespace Tollmire.Tests;

/// <summary>A line of steps.txt or quests.txt: what is to be done, and the fields behind it: "answers 0 2", "then v20=5".</summary>
public sealed record Deed(int Line, string Text, string File = "steps.txt")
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

    public static (string Stop, int X, int Y) Cell(string stop, string cell) =>
        cell.Split(',') is [var x, var y] ? (stop, int.Parse(x), int.Parse(y)) : throw new FormatException($"{stop} {cell} is no place");
}

/// <param name="Quest">0 for a piece of the main story. A side quest bears the number of the chapter after which it is done.</param>
public sealed record Chapter(int Number, string Title, List<Deed> Deeds, int Quest = 0)
{
    /// <summary>The main story.</summary>
    public static List<Chapter> All()
    {
        var all = new List<Chapter>();
        foreach (Deed line in Lines("steps.txt"))
            if (line.Text.Split(' ', 3) is ["chapter", var number, var title]) all.Add(new(int.Parse(number), title, []));
            else all[^1].Deeds.Add(line);
        return all;
    }

    /// <summary>The side quests, in the order of the story.</summary>
    public static List<Chapter> Quests()
    {
        var all = new List<Chapter>();
        foreach (Deed line in Lines("quests.txt"))
            if (line.Text.Split(' ', 5) is ["quest", var quest, "after", var chapter, var title]) all.Add(new(int.Parse(chapter), title, [], int.Parse(quest)));
            else all[^1].Deeds.Add(line);
        return [.. all.OrderBy(quest => quest.Number)];
    }

    /// <summary>The main story with each side quest in its place.</summary>
    public static List<Chapter> WithQuests() => [.. All().Concat(Quests()).OrderBy(chapter => chapter.Number)];

    static IEnumerable<Deed> Lines(string file) => File.ReadLines(SourceTree.Root + "/tests/play/journey/" + file)
        .Select((line, i) => new Deed(i + 1, line.Trim(), file)).Where(line => line.Text != "" && line.Text[0] != '#');
}
