// What kind of action is going on, and how it is shown.
namespace Tollmire;

public enum ActionKind
{
    None = 0, Attack = 1, Magic = 2, Item = 3, Flight = 6, TeamChange = 7,

    /// <summary>Nothing is chosen yet, or a round begins.</summary>
    Undecided = 8,

    /// <summary>A skill of strength.</summary>
    Strength = 9,
}

public enum ActionShow { Over = -1, None = 0, Attack = 13, Item = 14, Skill = 15, EnemyAttack = 20, EnemyFlight = 21 }

/// <summary>What has happened during the action. The next turn begins without any.</summary>
[Flags]
public enum Course
{
    None = 0,
    Counterattack = 1 << 3,

    /// <summary>Whoever acts has fallen while doing so.</summary>
    ActorFell = 1 << 4,
    FollowUp = 1 << 5,

    /// <summary>Damage of somebody's own ailments is on its way: it wakes nobody.</summary>
    AilmentDamage = 1 << 6,
    CriticalBlow = 1 << 8,

    /// <summary>The screen turns white for a frame.</summary>
    Flash = 1 << 9,
    Summoned = 1 << 10,

    /// <summary>HP and MP that come back with a round are on their way.</summary>
    Regains = 1 << 12,
}
