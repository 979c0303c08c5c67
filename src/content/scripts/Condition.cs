// What must be true: how a script says it, and how the codes of a text test it.
using Tollmire.Data;

namespace Tollmire.Content.Scripts;

public enum Subject { Variable, Flag, Item, Gold }

public abstract record Condition
{
    public static readonly Condition Always = new Constant(true), Never = new Constant(false);

    /// <summary>Several ways to make it true, in the words of the jump code: all tests of any one of them must hold.</summary>
    internal abstract IEnumerable<IEnumerable<string>> Ways();

    public abstract Condition Opposite();

    public static Condition operator &(Condition a, Condition b) => new Both(a, b);
    public static Condition operator |(Condition a, Condition b) => new Either(a, b);
}

public sealed record Constant(bool Holds) : Condition
{
    internal override IEnumerable<IEnumerable<string>> Ways() => Holds ? [[]] : [];
    public override Condition Opposite() => Holds ? Never : Always;
}

public sealed record Both(Condition A, Condition B) : Condition
{
    internal override IEnumerable<IEnumerable<string>> Ways() => from a in A.Ways() from b in B.Ways() select a.Concat(b);
    public override Condition Opposite() => A.Opposite() | B.Opposite();
}

public sealed record Either(Condition A, Condition B) : Condition
{
    internal override IEnumerable<IEnumerable<string>> Ways() => A.Ways().Concat(B.Ways());
    public override Condition Opposite() => A.Opposite() & B.Opposite();
}

public sealed record Not(Condition A) : Condition
{
    internal override IEnumerable<IEnumerable<string>> Ways() => A.Opposite().Ways();
    public override Condition Opposite() => A;
}

/// <summary>One number against another. Rule: = != &lt; &gt; &lt;= &gt;=, or has and lacks: whether all these bits are set.</summary>
public sealed record Test(Subject Subject, int Index, string Rule, int Value) : Condition
{
    public override Condition Opposite() => this with
    {
        Rule = Rule switch { "=" => "!=", "!=" => "=", "<" => ">=", ">=" => "<", ">" => "<=", "<=" => ">", "has" => "lacks", _ => "has" },
    };

    public bool Holds(int now) => Rule switch
    {
        "=" => now == Value, "!=" => now != Value, "<" => now < Value, ">" => now > Value, "<=" => now <= Value,
        "has" => (now & Value) == Value, "lacks" => (now & Value) != Value, _ => now >= Value,
    };

    internal override IEnumerable<IEnumerable<string>> Ways()
    {
        var (group, index) = Subject == Subject.Item ? GameData.PlaceOf(Index) : default;
        var (letter, worn, subject) = Subject switch
        {
            Subject.Variable => ("H", "", $"{Index},"),
            Subject.Flag => ("F", "", $"{Index},"),
            Subject.Item => ("I", "2", $"{group},{index},"),        // what is worn counts as well
            _ => ("G", "", ""),
        };
        string[] Word(string rule, int value) => [$"{letter}{rule}{worn}={subject}{value}"];
        return Rule switch
        {
            "=" => [Word("EQ", Value)],
            "<" => [Word("SE", Value - 1)],
            "<=" => [Word("SE", Value)],
            ">" => [Word("DE", Value + 1)],
            ">=" => [Word("DE", Value)],
            "has" => [Word("HA", Value)],
            "lacks" => [Word("LA", Value)],
            _ when Subject == Subject.Variable => [Word("NE", Value)],
            _ => [Word("SE", Value - 1), Word("DE", Value + 1)],    // the code has no word for it
        };
    }
}

/// <summary>The code %j(..)%: on to another place of the text.</summary>
static class Jump
{
    /// <summary>Value code 32 is always 1.</summary>
    const string Always = "HEQ=32,1";

    public static string To(int label) => $"%j({Always}:{label})%";

    /// <summary>On to the first label whose condition holds, else to the last one.</summary>
    public static string Where(IEnumerable<(Condition When, int Label)> ways, int otherwise)
    {
        string[] clauses = [.. from way in ways from tests in way.When.Ways()
                               select $"{(tests.Any() ? string.Join('&', tests) : Always)}:{way.Label}"];
        if (clauses.Length == 0) clauses = [$"{Always}:{otherwise}"];
        return $"%j({string.Join('#', clauses)}:{otherwise})%";
    }
}
