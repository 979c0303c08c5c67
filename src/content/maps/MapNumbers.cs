// What saved games know of a map by number: what its script remembers, its boxes and its switches. numbers.txt beside
// map.txt keeps these numbers for good, so that sources can change their order and grow in any place.
namespace Tollmire.Content.Maps;

public sealed class MapNumbers
{
    public const string FileName = "numbers.txt", Gone = "gone";
    const string Head = "# What saved games know of this map. The build adds a line for each new name; no number ever changes.";

    /// <summary>How many there can be of each kind.</summary>
    static readonly Dictionary<string, int> most = new() { ["memory"] = 60, ["box"] = 32, ["switch"] = 20 };

    readonly string file;
    readonly List<(string Kind, int Number, string Name, int Line)> lines = [];

    /// <summary>What the map and its script name now.</summary>
    readonly HashSet<(string, string)> inUse = [];

    public MapNumbers(string folder)
    {
        file = $"{folder}/{FileName}";
        if (!File.Exists(file)) return;
        TextFile.Read(file, (text, line) =>
        {
            string[] words = TextFile.WordsBeforeRemark(text);
            if (words.Length < 3 || !most.TryGetValue(words[0], out int end) || !int.TryParse(words[1], out int number))
                throw new FormatException("a line is: memory, box or switch, its number, its name");
            if ((uint)number >= (uint)end) throw new FormatException($"a map has room for {words[0]} 0 to {end - 1}");
            string name = string.Join(' ', words[2..]);
            if (lines.Find(other => other.Kind == words[0] && other.Number == number) is { Name: not null } taken)
                throw new FormatException($"{words[0]} {number} is {taken.Name} already: the younger one takes the next, {Free(words[0])}");
            if (name != Gone && lines.Exists(other => other.Kind == words[0] && other.Name == name)) throw new FormatException($"{name} stands here twice");
            lines.Add((words[0], number, name, line));
        });
    }

    /// <summary>The number of a name; a new one gets the first that was never taken.</summary>
    public int Of(string kind, string name)
    {
        int at = lines.FindIndex(line => line.Kind == kind && line.Name == name);
        if (at >= 0) return lines[at].Number;
        int number = Free(kind);
        if (number >= most[kind]) throw new FormatException($"this map has room for {most[kind]} of the kind {kind}");
        lines.Add((kind, number, name, 0));
        return number;
    }

    int Free(string kind)
    {
        int number = 0;
        while (lines.Exists(line => line.Kind == kind && line.Number == number)) number++;
        return number;
    }

    public bool Has(string kind, string name) => lines.Exists(line => line.Kind == kind && line.Name == name);

    /// <summary>Numbers of a kind that are taken: places are kept for all below this one.</summary>
    public int End(string kind) => lines.Where(line => line.Kind == kind).Select(line => line.Number + 1).DefaultIfEmpty(0).Max();

    /// <summary>How often something happened is known by its cause: "once enter gate", "next talk lantern-seller second".</summary>
    public static string Cause(string kind, IEnumerable<string> words, string more)
    {
        string cause = string.Join(' ', words.TakeWhile(word => word is not ("if" or "once" or "skippable"))).Replace(" ,", ",");
        return more == "" ? $"{kind} {cause}" : $"{kind} {cause} {more}";
    }

    /// <summary>
    /// Gives a number to whatever is new in a map and its script, and writes it down. A line whose name is gone is refused, because
    /// whoever renames something must say so: it would be forgotten in all saved games. What no commit knows was only tried out, and goes without a word.
    /// </summary>
    public static void Update(string folder, string? script)
    {
        var numbers = new MapNumbers(folder);
        (string Kind, string Name)[] names = [.. NamesIn(folder + "/map.txt"), .. script == null ? [] : MemoriesIn(script)];
        numbers.inUse.UnionWith(names);
        List<string> text = [.. File.Exists(numbers.file) ? TextFile.Lines(numbers.file) : [Head]];
        // Version control takes a moment to answer. It is asked when a name has gone, or a new one may be an old one that comes back.
        bool differs = numbers.lines.Exists(numbers.IsLeft) || names.Any(name => !numbers.Has(name.Kind, name.Name));
        bool changes = differs && KeptNumbers.Committed(folder) is { } committed && numbers.TakeBack(committed, text);
        ContentException.ThrowAll([.. from line in numbers.lines.Where(numbers.IsLeft)
                                      select new ContentException(numbers.file, line.Line,
                                          $"nothing is called \"{line.Name}\" any more: write its new name here, or gone")]);

        int known = numbers.lines.Count;
        foreach (var (kind, name) in names) numbers.Of(kind, name);
        if (!changes && numbers.lines.Count == known) return;
        text.AddRange(numbers.lines.Skip(known).Select(line => TextOf(line.Kind, line.Number, line.Name)));
        if (numbers.lines.Count == 0) File.Delete(numbers.file);
        else File.WriteAllText(numbers.file, string.Join('\n', text) + "\n");
    }

    static string TextOf(string kind, int number, string name) => $"{kind} {number} {name}";

    /// <summary>Nothing bears the name of this line any more.</summary>
    bool IsLeft((string Kind, int Number, string Name, int Line) line) => line.Name != Gone && !inUse.Contains((line.Kind, line.Name));

    /// <summary>
    /// What was only tried out leaves its lines behind. Those that no commit knows go;
    /// and a number that had another name has it again, as soon as something bears that.
    /// </summary>
    bool TakeBack(IReadOnlyCollection<(string Kind, int Number, string Name)> committed, List<string> text)
    {
        bool changes = false;
        for (int i = lines.Count - 1; i >= 0; i--)
        {
            var (kind, number, name, at) = lines[i];
            if (name != Gone && !IsLeft(lines[i])) continue;
            string[] before = [.. from line in committed where (line.Kind, line.Number) == (kind, number) select line.Name];
            if (before.Length == 0 && name != Gone)
            {
                lines.RemoveAt(i);
                text.RemoveAt(at - 1);
            }
            else if (Array.Find(before, old => inUse.Contains((kind, old)) && !Has(kind, old)) is { } again)
            {
                lines[i] = (kind, number, again, at);
                text[at - 1] = TextOf(kind, number, again);
            }
            else continue;
            changes = true;
        }
        return changes;
    }

    /// <summary>Boxes and switches of a map.txt.</summary>
    static IEnumerable<(string, string)> NamesIn(string map)
    {
        if (!File.Exists(map)) yield break;
        foreach (string text in TextFile.Lines(map))
        {
            if (text == "" || text[0] is ' ' or '#') continue;
            string[] words = TextFile.WordsBeforeRemark(text);
            if (words is ["box", var box, ..]) yield return ("box", box);
            if (words is not ["thing" or "person" or "area" or "box", ..]) continue;
            for (int i = 1; i < words.Length - 1; i++)
                if (MapText.SwitchWords.Contains(words[i])) yield return ("switch", words[i + 1]);
        }
    }

    /// <summary>What a script declares, and what its scenes remember by themselves.</summary>
    static IEnumerable<(string, string)> MemoriesIn(string script)
    {
        string[] cause = [];
        bool waits = false;
        foreach (string text in TextFile.Lines(script))
        {
            if (text.StartsWith("memory "))
                foreach (string name in text.Split('#')[0]["memory ".Length..].Split([',', ' '], StringSplitOptions.RemoveEmptyEntries))
                    yield return ("memory", name);
            else if (text.StartsWith("on "))
            {
                (cause, waits) = (TextFile.WordsBeforeRemark(text)[1..], true);
                if (Array.IndexOf(cause, "once") is >= 0 and var once) yield return ("memory", Cause("once", cause, NameBehind(cause, once)));
            }
            else if (text.Length > 0 && text[0] is not (' ' or '#')) waits = false;
            else if (waits && text.AsSpan().Trim().StartsWith("next time") && TextFile.WordsBeforeRemark(text) is ["next", "time", .. { Length: <= 1 } more])
            {
                waits = false;
                yield return ("memory", Cause("next", cause, more.FirstOrDefault("")));
            }
        }
    }

    /// <summary>The word behind "once" that tells it from another one of the same cause.</summary>
    public static string NameBehind(IReadOnlyList<string> words, int once) =>
        once + 1 < words.Count && words[once + 1] is not ("if" or "skippable") ? words[once + 1] : "";
}
