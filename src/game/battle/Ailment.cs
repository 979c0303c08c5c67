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

    /// <summary>A character takes these out of the battle.</summary>
    Lasting = Poison | Paralysis | Idleness | Hovering,

    /// <summary>A member with any of these stands bent.</summary>
    Bending = Weariness | Poison | Paralysis | Sleep | Blindness | Idleness | Confusion,
    Curable = Bending & ~Idleness,

    /// <summary>Who has one of these neither acts nor strikes back.</summary>
    Helpless = Paralysis | Sleep,
}
