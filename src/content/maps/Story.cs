using System.Text.RegularExpressions;

namespace Tollmire.Content.Maps;

/// <summary>The moments of the main story: what every scene leaves behind, in playing order, from story.txt.</summary>
public sealed partial class Story
{
    /// <summary>What has happened so far, and how to name that moment.</summary>
    public IReadOnlyList<(string Name, IReadOnlyDictionary<string, int> State)> Moments { get; }

    public Story(string file)
    {
        var moments = new List<(string, IReadOnlyDictionary<string, int>)> { ("the beginning", new Dictionary<string, int>()) };
        var state = new Dictionary<string, int>();
        TextFile.Read(file, (text, _) =>
        {
            Match[] changes = [.. Change().Matches(text).Cast<Match>()];
            if (changes.Length == 0 || changes.Length < text.Count('=')) throw new FormatException("a moment is told by what it changes: v20=55 f78=1 q69=2");
            state = new(state);
            foreach (Match m in changes) state[m.Groups[1].Value] = Value(m);
            if (Event().Match(text) is { Success: true } e) state[$"f{FirstEvent + EventOf(e)}"] = 1;
            moments.Add((string.Join(' ', changes.Select(m => m.Value.Trim())), state));
        });
        Moments = moments;
    }

    static int EventOf(Match named) => int.TryParse(named.Groups[1].ValueSpan, out int number) && GameTables.Events.Any(e => e.Event == number) ? number
        : throw new FormatException($"the table of events has no event {named.Groups[1].Value}");

    static int Value(Match change) => !Condition.IsKnown(change.Groups[1].Value) ? throw new FormatException($"the game has no {change.Groups[1].Value}")
        : short.TryParse(change.Groups[2].ValueSpan, out short value) ? value : throw new FormatException($"{change.Groups[2].Value} is too large");

    /// <summary>
    /// The first moment at which all of this has come to pass: v20=55, f78=1. What the main story leaves alone, such as
    /// side quests, is added to it.
    /// </summary>
    public (string Name, IReadOnlyDictionary<string, int> State) At(IReadOnlyCollection<string> words)
    {
        var wanted = words.Select(w => Change().Match(w) is { Success: true } m ? KeyValuePair.Create(m.Groups[1].Value, Value(m))
            : throw new FormatException($"\"{w}\" is no moment of the story; write v20=55, f78=1 or q69=2")).ToArray();
        var told = Moments[^1].State;
        var (name, state) = Moments.FirstOrDefault(m => wanted.All(w => !told.ContainsKey(w.Key) || m.State.GetValueOrDefault(w.Key) >= w.Value), Moments[^1]);
        var changed = new Dictionary<string, int>(state);
        foreach (var (key, value) in wanted) changed[key] = value;
        return (wanted.All(w => state.GetValueOrDefault(w.Key) == w.Value) ? name : $"{name}, with {string.Join(' ', words)}", changed);
    }

    /// <summary>The flags of story events begin here: an event that a line names is done.</summary>
    const int FirstEvent = SavedGame.flg_event_done;

    [GeneratedRegex(@" event (\d+)")] private static partial Regex Event();

    [GeneratedRegex(@"(?<=^| )([vfq]\d+)=(\d+)(?= |$)")] private static partial Regex Change();
}
