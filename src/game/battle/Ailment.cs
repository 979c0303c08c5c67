namespace Tollmire;

/// <summary>What ails a fighter, and which parameters are raised or lowered.</summary>
[Flags]
public enum Ailment
{
    None = 0,
    AgilityUp = 1 << 0, StrengthUp = 1 << 1, DefenseUp = 1 << 2, MindUp = 1 << 3,
    AgilityDown = 1 << 4, StrengthDown = 1 << 5, DefenseDown = 1 << 6, MindDown = 1 << 7,

    /// <summary>What follows on fury: a quarter less damage, one action a round, and every blow hits.</summary>
    Weariness = 1 << 8,
    Poison = 1 << 9, Paralysis = 1 << 10, Sleep = 1 << 11, Blindness = 1 << 12,

    /// <summary>Half the HP and MP, until somebody cures it.</summary>
    Idleness = 1 << 13,
    Hovering = 1 << 14,
    Confusion = 1 << 15,

    /// <summary>Deals and takes a third more.</summary>
    Fury = 1 << 16,

    /// <summary>A character takes these out of the battle. His record has room for 16 bits, and they are all taken.</summary>
    Lasting = Poison | Paralysis | Idleness | Hovering,

    /// <summary>A member with any of these stands bent.</summary>
    Bending = Weariness | Poison | Paralysis | Sleep | Blindness | Idleness | Confusion,

    /// <summary>What a cure for everything ends; the weaker ones leave weariness. A new ailment that bends is among them.</summary>
    Curable = Bending & ~Idleness,
    Common = Curable & ~Weariness,

    /// <summary>Rounds end these by themselves.</summary>
    Passing = Curable | Fury,

    /// <summary>Who has one of these neither acts nor strikes back.</summary>
    Helpless = Paralysis | Sleep,
}

/// <summary>
/// Everything about an ailment: its bit, the mark that tells of it, and when a cure for a single one ends it: first what stands first, 0 never.
/// </summary>
public sealed record AilmentRow(Ailment Bit, short Icon, int Cured)
{
    /// <summary>How long it lasts. An ailment without a counter would never end, so the game doesn't begin with one.</summary>
    public Timed Counter { get; } = TimedStates.CounterOf(Bit);

    /// <summary>The effect that is seen when it takes hold; 0 none.</summary>
    public int Seen { get; init; }

    /// <summary>The skills that bring it with their chance and do nothing else, and the things that cure it.</summary>
    public SkillEffect? BroughtBy { get; init; }
    public UseKind? CuredBy { get; init; }

    /// <summary>All of them, in the order of their marks.</summary>
    public static readonly AilmentRow[] All =
    [
        new(Ailment.Poison, 89, Cured: 5) { Seen = 241, BroughtBy = SkillEffect.Poison, CuredBy = UseKind.CurePoison },
        new(Ailment.Paralysis, 92, Cured: 1) { Seen = 242, CuredBy = UseKind.CureParalysis },
        new(Ailment.Sleep, 91, Cured: 2) { Seen = 243, CuredBy = UseKind.CureSleep },
        new(Ailment.Blindness, 246, Cured: 6) { Seen = 245, BroughtBy = SkillEffect.Blindness, CuredBy = UseKind.CureBlindness },
        new(Ailment.Confusion, 90, Cured: 3) { Seen = 244, CuredBy = UseKind.CureConfusion },
        new(Ailment.Idleness, 93, Cured: 0) { Seen = 246 },
        new(Ailment.Fury, 89, Cured: 0),
        new(Ailment.Weariness, 89, Cured: 4),
        new(Ailment.Hovering, 89, Cured: 0),
    ];

    /// <summary>The row of a single ailment; null for what raises or lowers a parameter.</summary>
    public static AilmentRow? Of(Ailment bit)
    {
        foreach (AilmentRow row in All)
            if (row.Bit == bit) return row;
        return null;
    }

    /// <summary>What hinders most of several ailments, and can be cured with others.</summary>
    public static Ailment WorstOf(Ailment ailments)
    {
        AilmentRow? worst = null;
        foreach (AilmentRow row in All)
            if ((ailments & row.Bit) != 0 && row.Cured != 0 && row.Cured < (worst?.Cured ?? int.MaxValue)) worst = row;
        return worst?.Bit ?? Ailment.None;
    }

    /// <summary>The ailment that a skill brings as usual, null for all other effects.</summary>
    public static AilmentRow? BroughtByEffect(SkillEffect effect)
    {
        foreach (AilmentRow row in All)
            if (row.BroughtBy == effect) return row;
        return null;
    }
}
