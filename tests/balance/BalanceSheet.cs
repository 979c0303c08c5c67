using System.Globalization;
using System.Text.RegularExpressions;

namespace Tollmire.Tests.Balance;

/// <summary>What balance.md says of a boss: the level of the party, the rounds, and how often somebody wins who knows what to do.</summary>
readonly record struct Promise(int? Level, int Rounds, int Won);

/// <summary>The figures of balance.md, read from its table of bosses. A line may stand for several: "186, 187" or "190-192".</summary>
static partial class BalanceSheet
{
    public static Dictionary<int, Promise> Bosses { get; } = ReadBosses();

    static Dictionary<int, Promise> ReadBosses()
    {
        var promises = new Dictionary<int, Promise>();
        foreach (string line in File.ReadLines(Path.Combine(SourceTree.Root, "src/game/data/balance.md")))
        {
            string[] cells = [.. line.Split('|').Select(cell => cell.Trim())];
            if (cells is not ["", var groups, var bosses, _, var rounds, var won, _, ""] || !char.IsDigit(groups[0])) continue;
            int[] numbers = Numbers(groups), levels = [.. Level().Matches(bosses).SelectMany(match => Numbers(match.Groups[1].Value))];
            if (groups.Contains('-')) numbers = [.. Enumerable.Range(numbers[0], numbers[1] - numbers[0] + 1)];
            for (int i = 0; i < numbers.Length; i++)
                promises[numbers[i]] = new(At(levels, i), At(Numbers(rounds), i)!.Value, At(Numbers(won), i)!.Value);
        }
        return promises;
    }

    /// <summary>One figure may stand for all.</summary>
    static int? At(int[] figures, int place) => figures.Length == 0 ? null : figures[Math.Min(place, figures.Length - 1)];

    static int[] Numbers(string text) => [.. Number().Matches(text).Select(match => int.Parse(match.Value, CultureInfo.InvariantCulture))];

    [GeneratedRegex("[0-9]+")]
    private static partial Regex Number();

    [GeneratedRegex(@"\(([0-9, ]+)\)")]
    private static partial Regex Level();
}
