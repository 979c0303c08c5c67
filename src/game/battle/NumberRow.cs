// The numbers that rise over fighters. Each carries a change of HP or MP: it is shown first and settled when the action ends.
namespace Tollmire;

public enum NumberKind : short
{
    /// <summary>HP; a 0 is shown as a miss.</summary>
    Hp = 0,
    Mp = 1,
    Attack = 2,

    /// <summary>A word, no number.</summary>
    CriticalMark = 3,
    Critical = 6,

    /// <summary>Gained back by the team after a blow.</summary>
    TeamHealing = 7,

    /// <summary>Leaves one HP, and no rule changes it.</summary>
    NeverFells = 8,

    AgilityUp = 11, StrengthUp = 12, DefenseUp = 13, MindUp = 14,
    AgilityDown = 15, StrengthDown = 16, DefenseDown = 17, MindDown = 18,

    /// <summary>MP lost, also by who has fallen.</summary>
    MpLoss = 20,
    Skill = 22,
    ThrownBack = 24,

    /// <summary>HP lost without a number.</summary>
    HiddenHp = 25,

    /// <summary>No rule changes it.</summary>
    Raw = 26,

    /// <summary>Seen, but nothing changes; and not even seen.</summary>
    Shown = 27, Hidden = 28,
    HiddenMp = 29,

    /// <summary>A blow that came to nothing.</summary>
    Nullified = 30,
}

/// <summary>One of these numbers.</summary>
public struct NumberRow
{
    /// <summary>The fighter over whom it rises. -1: the row is free.</summary>
    public short target;
    public NumberKind kind;

    /// <summary>Below 0 it is lost.</summary>
    public int num;

    /// <summary>Frames that it is still seen (-1 over), until it begins, and since it has begun.</summary>
    public short time, wait, shown;

    /// <summary>
    /// Pixels by which later ones have pushed it up, and by which they will;
    /// its column among many that begin at once; and it has met others, so it jumps less.
    /// </summary>
    public float risen;
    public short rises, column;
    public bool crowded;

    /// <summary>The word for a critical hit stands above it.</summary>
    public bool has_word;

    public static readonly NumberRow Free = new() { target = -1, time = -1 };
}
