// The words of one line, taken from the left, with what a writer is told when they don't fit.
using System.Globalization;

namespace Tollmire.Content.Scripts;

public sealed class LineWords(SourceLine line)
{
    readonly List<string> words = line.Words;
    int at;

    public Spot Where => line.Where;
    public bool Any => at < words.Count;
    public IEnumerable<string> Rest => words.Skip(at);

    public string? Peek(int further = 0) => at + further < words.Count ? words[at + further] : null;

    /// <summary>The next word; if some are named, it must be one of them.</summary>
    public string Take(params IReadOnlyCollection<string> wanted)
    {
        if (!Any) throw Where.Fault("the line ends too early" + (wanted.Count > 0 ? $"; behind it stands {string.Join(" or ", wanted)}" : ""));
        if (wanted.Count > 0 && !wanted.Contains(words[at])) throw Where.Fault($"'{words[at]}' can't stand here, only {string.Join(", ", wanted)}");
        return words[at++];
    }

    public bool Has(string word)
    {
        if (Peek() != word) return false;
        at++;
        return true;
    }

    /// <summary>The next word if it is one of these.</summary>
    public string? TakeAny(params IReadOnlyCollection<string> wanted) => Any && wanted.Contains(words[at]) ? words[at++] : null;

    public bool IsNumber(int further = 0) => Peek(further) is { } word && char.IsAsciiDigit(word[0]);

    public int Number(int least = int.MinValue, int most = int.MaxValue)
    {
        double value = Decimal();
        if (value != Math.Floor(value)) throw Where.Fault($"'{words[at - 1]}', where a whole number should stand");
        return value >= least && value <= most ? (int)value : throw Where.Fault($"{value} is no number from {least} to {most}");
    }

    /// <summary>A number that the game can remember.</summary>
    public int Memorable() => Number(short.MinValue, short.MaxValue);

    public double Seconds(double usual) => IsNumber() ? Seconds() : usual;

    /// <summary>So long, and no longer than a minute.</summary>
    public double Seconds()
    {
        double value = Decimal();
        return value is >= 0 and <= 60 ? value : throw Where.Fault($"{value} seconds; between 0 and 60 is possible");
    }

    double Decimal()
    {
        bool negative = Has("-");
        string word = Take();
        if (!double.TryParse(word, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out double value) || value > int.MaxValue)
            throw Where.Fault($"'{word}', where a number should stand");
        return negative ? -value : value;
    }

    public void End()
    {
        if (Any) throw Where.Fault($"'{string.Join(' ', Rest)}' is too much here");
    }
}
