// The names that scripts use: the register names.txt, and what the script of every map remembers.
using System.Text.RegularExpressions;
using Tollmire.Content.Maps;
using Tollmire.Sound;

namespace Tollmire.Content.Scripts;

/// <summary>Somebody with a name plate, perhaps with a portrait and a figure on the map.</summary>
public sealed record Speaker(int Number)
{
    public int Portrait { get; set; }
    public int Figure { get; set; }
    public bool Right { get; set; }
}

public sealed partial class Names
{
    /// <summary>The first memory variable of map 0; 64 for each map, of which it may use 60.</summary>
    const int FirstMemory = 1728, MemoryOfMap = 64, MapsThatRemember = 30;
    public const int MostMemory = 60;

    readonly string folder;
    readonly Dictionary<string, Dictionary<string, int>> tables = new()
    {
        ["map"] = [], ["item"] = [], ["variable"] = [], ["flag"] = [], ["music"] = [], ["jingle"] = [], ["sound"] = [],
    };
    readonly Dictionary<string, Dictionary<string, int>> foreign = [];

    /// <summary>The numbers that the game knows of each kind.</summary>
    static readonly Dictionary<string, Predicate<int>> known = new()
    {
        ["map"] = number => MapTable.Of(number) != null, ["item"] = GameTables.HasItem, ["variable"] = number => number is >= 0 and < 8000,
        ["flag"] = number => number is >= 0 and < 2000, ["music"] = IsSound, ["jingle"] = IsSound, ["sound"] = IsSound,
        ["speaker"] = number => number is >= 0 and < 1000, ["portrait"] = number => number is > 0 and <= 10, ["figure"] = number => number is > 0 and <= Figures.Last,
    };

    static bool IsSound(int number) => number >= 0 && number < SoundDriver.sample_table.Length;

    static void Expect(string kind, int number)
    {
        if (known.TryGetValue(kind, out var holds) && !holds(number)) throw new FormatException($"there is no {kind} {number}");
    }

    public Dictionary<string, Speaker> Speakers { get; } = [];
    public Dictionary<string, int> Maps => tables["map"];
    public Dictionary<string, int> Items => tables["item"];
    public Dictionary<string, int> Variables => tables["variable"];
    public Dictionary<string, int> Flags => tables["flag"];
    public Dictionary<string, int> Music => tables["music"];
    public Dictionary<string, int> Jingles => tables["jingle"];
    public Dictionary<string, int> Sounds => tables["sound"];

    [GeneratedRegex(@"[\w-]+")]
    private static partial Regex Name();

    public Names(string folder)
    {
        this.folder = folder;
        string file = Path.Combine(folder, "names.txt");
        TextFile.Read(file, (text, _) =>
        {
            string[] words = TextFile.WordsBeforeRemark(text);
            if (words.Length < 3 || !int.TryParse(words[1], out int number)) throw new FormatException("a line is: kind number name");
            Expect(words[0], number);
            if (words[0] == "speaker") Put(Speakers, words[2], SpeakerOf(number, words[3..]));
            else if (tables.TryGetValue(words[0], out var table)) Put(table, words[2], number);
            else throw new FormatException($"nothing here is a {words[0]}");
        });
    }

    static Speaker SpeakerOf(int number, string[] rest)
    {
        var speaker = new Speaker(number);
        for (int k = 0; k < rest.Length; k++)
        {
            int value = 0;
            if (rest[k] is "portrait" or "figure" && (k + 1 == rest.Length || !int.TryParse(rest[k + 1], out value)))
                throw new FormatException($"{rest[k]} which? A number is missing");
            Expect(rest[k], value);
            switch (rest[k])
            {
                case "left": break;
                case "right": speaker.Right = true; break;
                case "portrait": speaker.Portrait = value; k++; break;
                case "figure": speaker.Figure = value; k++; break;
                default: throw new FormatException($"'{rest[k]}' says nothing about a speaker");
            }
        }
        return speaker;
    }

    static void Put<T>(Dictionary<string, T> table, string name, T value)
    {
        if (!table.TryAdd(name, value)) throw new FormatException($"{name} stands here twice");
    }

    /// <summary>The variable of the k-th thing that a map remembers.</summary>
    public static int Memory(Spot where, int map, int k) => map is >= 0 and < MapsThatRemember
        ? FirstMemory + MemoryOfMap * map + k
        : throw where.Fault("only maps 0 to 29 can remember things");

    /// <summary>'beigenthal.letter-answered': what the script of another map remembers.</summary>
    public bool TryForeign(string word, out int variable)
    {
        variable = 0;
        string[] parts = word.Split('.', 2);
        return parts.Length == 2 && Maps.TryGetValue(parts[0], out int map) && MemoryOf(parts[0], map).TryGetValue(parts[1], out variable);
    }

    Dictionary<string, int> MemoryOf(string name, int map)
    {
        if (foreign.TryGetValue(name, out var known)) return known;
        var found = new Dictionary<string, int>();
        foreach (string file in Family.Files(folder, $"{map:D2}-*.txt"))
            foreach (string line in File.ReadLines(file).Where(line => line.StartsWith("memory ")))
                foreach (Match word in Name().Matches(line.Split('#')[0]["memory ".Length..]))
                    found.TryAdd(word.Value, Memory(new Spot(file, 0), map, found.Count));
        return foreign[name] = found;
    }
}
