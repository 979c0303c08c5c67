// The names that scripts use: the register names.txt, and what the script of every map remembers.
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

/// <summary>
/// Filled once, by the constructor. A name may stand once per kind, but the same name may serve a
/// map and a sound, since each kind has its own table.
/// </summary>
public sealed class Names
{
    /// <summary>Variables for what maps remember: 64 for each.</summary>
    const int MemoryOfMap = 64, MapsThatRemember = 30;

    /// <summary>
    /// The keys are also the kinds a line may begin with, besides speaker. The properties below
    /// look their tables up by these same words, so a renamed key makes them throw.
    /// </summary>
    readonly Dictionary<string, Dictionary<string, int>> tables = new()
    {
        ["map"] = [], ["music"] = [], ["jingle"] = [], ["sound"] = [],
    };

    /// <summary>The numbers that the game knows of each kind.</summary>
    static readonly Dictionary<string, Predicate<int>> known = new()
    {
        ["map"] = number => MapTable.Of(number) != null, ["music"] = IsSound, ["jingle"] = IsSound, ["sound"] = IsSound,
        ["speaker"] = number => number is >= 0 and < 1000, ["portrait"] = Portrait.IsPerson, ["figure"] = number => number is > 0 and <= Figures.Last,
    };

    /// <summary>
    /// Music, jingles and sounds share one range, the indexes of the sample table.
    /// </summary>
    static bool IsSound(int number) => number >= 0 && number < SoundDriver.sample_table.Length;

    /// <summary>
    /// Throws if the number is out of range for its kind. A kind without a rule passes silently, so
    /// the callers must reject unknown words themselves.
    /// </summary>
    static void Expect(string kind, int number)
    {
        if (known.TryGetValue(kind, out var holds) && !holds(number)) throw new FormatException($"there is no {kind} {number}");
    }

    public Dictionary<string, Speaker> Speakers { get; } = [];
    public Dictionary<string, int> Maps => tables["map"];
    public Dictionary<string, int> Music => tables["music"];
    public Dictionary<string, int> Jingles => tables["jingle"];
    public Dictionary<string, int> Sounds => tables["sound"];

    public Names(string folder)
    {
        string file = Path.Combine(folder, "names.txt");
        TextFile.Read(file, (text, _) =>
        {
            string[] words = TextFile.WordsBeforeRemark(text);
            if (words.Length < 3 || !int.TryParse(words[1], out int number)) throw new FormatException("a line is: kind number name");
            // This comes before a table is chosen. An unknown first word passes here and ends in
            // the last branch below.
            Expect(words[0], number);
            // Two speakers may share a number if the later name ends with a hyphen and the earlier
            // one. With abram first, king-abram is accepted; the other way round, abram doesn't
            // end with -king-abram and is refused.
            if (words[0] == "speaker")
            {
                // king-abram is abram with another face
                if (Speakers.FirstOrDefault(other => other.Value.Number == number) is { Key: { } taken } && !words[2].EndsWith($"-{taken}"))
                    throw new FormatException($"speaker {number} is {taken}");
                Put(Speakers, words[2], SpeakerOf(number, words[3..]));
            }
            else if (words[0] == "map" && Maps.ContainsValue(number)) throw new FormatException($"map {number} has a name already");
            else if (tables.TryGetValue(words[0], out var table)) Put(table, words[2], number);
            else throw new FormatException($"nothing here is a {words[0]}");
        });
    }

    /// <summary>
    /// Reads what follows the name, in any order. For "portrait 12 right" the first round takes
    /// both portrait and 12, the second sets Right. With no words at all the speaker keeps 0, 0 and
    /// false.
    /// </summary>
    static Speaker SpeakerOf(int number, string[] rest)
    {
        var speaker = new Speaker(number);
        for (int k = 0; k < rest.Length; k++)
        {
            int value = 0;
            if (rest[k] is "portrait" or "figure" && (k + 1 == rest.Length || !int.TryParse(rest[k + 1], out value)))
                throw new FormatException($"{rest[k]} which? A number is missing");
            // For left and right the value is still 0, and no rule is known for them, so they
            // pass.
            Expect(rest[k], value);
            switch (rest[k])
            {
                // Left is what a new speaker has already, so there is nothing to set.
                case "left": break;
                case "right": speaker.Right = true; break;
                // The extra step skips the number, which would otherwise be read as the next word
                // and refused.
                case "portrait": speaker.Portrait = value; k++; break;
                case "figure": speaker.Figure = value; k++; break;
                default: throw new FormatException($"'{rest[k]}' says nothing about a speaker");
            }
        }
        return speaker;
    }

    /// <summary>
    /// Refuses a second entry instead of replacing the first, so a repeated name is reported and
    /// doesn't win silently.
    /// </summary>
    static void Put<T>(Dictionary<string, T> table, string name, T value)
    {
        if (!table.TryAdd(name, value)) throw new FormatException($"{name} stands here twice");
    }

    /// <summary>The variable of the k-th thing that a map remembers.</summary>
    public static int Memory(Spot where, int map, int k) => map is >= 0 and < MapsThatRemember
        ? GameTables.Saved.Variables["memories"] + MemoryOfMap * map + k
        : throw where.Fault("only maps 0 to 29 can remember things");
}
