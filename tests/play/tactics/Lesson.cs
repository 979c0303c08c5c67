namespace Tollmire.Tests;

/// <summary>What there is to understand about a boss, and what somebody does who has understood it.</summary>
public sealed record Lesson(string Words)
{
    /// <summary>Takes the command out of the member's hands, or leaves it to him.</summary>
    public Func<Tactician, Decision?> Rule { get; init; } = _ => null;

    /// <summary>How much a blow at this enemy is worth.</summary>
    public Func<Tactician, int, double> Worth { get; init; } = (_, _) => 1;

    /// <summary>A skill, or the normal attack, that is better left alone now.</summary>
    public Func<Tactician, int, bool> Forbids { get; init; } = (_, _) => false;

    /// <summary>Who goes, if not the usual four; and that they all stand behind.</summary>
    public int[]? Team { get; init; }
    public bool BehindAll { get; init; }
}
