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
        foreach (string line in File.ReadLines(file))
        {
            if (line.StartsWith('#')) continue;
            Match[] changes = [.. Change().Matches(line).Cast<Match>()];
            if (changes.Length == 0) continue;
            state = new(state);
            foreach (Match m in changes) state[m.Groups[1].Value] = int.Parse(m.Groups[2].Value);
            moments.Add((string.Join(' ', changes.Select(m => m.Value.Trim())), state));
        }
        Moments = moments;
    }

    [GeneratedRegex(@"(?<=^| )([vfq]\d+)=(\d+)(?= |$)")] private static partial Regex Change();
}
