namespace Tollmire.Battle;

/// <summary>What somebody is going to do in this round: with what, a skill or an item, and to whom.</summary>
public record struct Command(short actor, CommandCode code, short data, short target);

public enum CommandCode : short
{
    Skill = 1, Attack = 2, Guard = 4, Item = 5,
    EnemySkill = 15, EnemyAttack = 20, EnemyFlight = 21,

    /// <summary>Asleep, or taken by surprise.</summary>
    None = 99,
}

/// <summary>The entries of the command window.</summary>
public enum CommandMenu { Automatic, Skill, Attack, BackOrTeams, Guard, Item, Flee }
