namespace Tollmire;

/// <summary>States that end by themselves. Each has a counter, which is looked at once a round.</summary>
public enum Timed : byte
{
    Fury = 0, Poison = 1, Paralysis = 2, Weariness = 3, Sleep = 4, Confusion = 5, Blindness = 6,
    MagicMirror = 7, Strength = 8, Defense = 9, Agility = 10, Mind = 11,
    RegainedHp = 12, MagicEvasion = 14, Slowness = 15, Countdown = 16, ThrownBackDamage = 17, Shields = 18, Untouched = 19,
    CriticalBlows = 20, DoubleDamage = 21, Protection = 22, ActingAlone = 23, CounterStance = 24, StrongBlows = 25, HalfDamage = 26,
    StrongMagic = 28, Provocation = 29, SureFoot = 30, Hovering = 31, Idleness = 32, RestoringBlows = 33, RegainedMp = 34,
    NoPhysicalDamage = 35, SureHits = 36, FreeSkills = 37, MultipliedDamage = 38, MoreBlows = 39, Repetition = 40, HalfHpCost = 41,
    Hiding = 42, HalfAllDamage = 43, HalfCost = 44, ThickSkin = 45,

    /// <summary>New ones stand before this.</summary>
    Count,
}

/// <summary>What is seen of a state beside its fighter: the number of the picture, in the order in which they stand.</summary>
public enum StatePicture : short
{
    None = 0,
    Protected = 199, WillRise = 280, Regains = 201, Cheap = 200, StrongBlows = 197, HarderBlows = 196, Criticals = 195, Aims = 198,
}

/// <summary>A state: its counter, the marks that are over when that has run out, and what is seen of it.</summary>
public readonly record struct StateRow(Timed? Counter, States Marks, StatePicture Picture = StatePicture.None);

/// <summary>
/// Everything about each state in one row. A round draws in their order which of them end, so a new one stands last of those that it looks at.
/// </summary>
public static class TimedStates
{
    /// <summary>What every round brings nearer to its end.</summary>
    static readonly StateRow[] rows =
    [
        new(Timed.MagicMirror, Mark.ReflectsMagic, StatePicture.Protected),
        new(Timed.MagicEvasion, Mark.EvadesMagic, StatePicture.Protected),
        new(Timed.Shields, Mark.Barrier | Mark.Shield, StatePicture.Protected),
        new(Timed.SureFoot, Mark.SureFooted | Mark.Swift),
        new(Timed.HalfDamage, Mark2.HalfDamage, StatePicture.Protected),
        new(Timed.RestoringBlows, Mark2.BlowsRestoreMp, StatePicture.Protected),
        new(Timed.Slowness, Mark2.Slowed),
        new(Timed.ActingAlone, Mark2.ActsAlone),
        new(Timed.CounterStance, Mark.CounterStance),
        new(Timed.Repetition, Mark3.Repeats),
        new(Timed.ThrownBackDamage, Mark2.ThrowsMagicBack | Mark2.ThrowsBlowsBack, StatePicture.Protected),
        new(Timed.Untouched, Mark2.CountersAll | Mark2.NoMagicDamage, StatePicture.Protected),
        new(Timed.Provocation, Mark2.Provoked | Mark2.HalfProvoked, StatePicture.Aims),
        new(Timed.Hiding, Mark3.Hidden | Mark3.Overlooked, StatePicture.Aims),
        new(Timed.MoreBlows, Mark3.OneMoreBlow | Mark3.TwoMoreBlows | Mark3.ThreeMoreBlows, StatePicture.HarderBlows),
        new(Timed.StrongMagic, Mark3.StrongLight | Mark3.StrongDark),
        new(Timed.FreeSkills, Mark3.FreeSkills, StatePicture.Cheap),
        new(Timed.HalfHpCost, Mark3.HalfHpCost, StatePicture.Cheap),
        new(Timed.HalfCost, Mark3.HalfCost, StatePicture.Cheap),
        new(Timed.HalfAllDamage, Mark3.HalfDamage, StatePicture.Protected),
        new(Timed.NoPhysicalDamage, Mark3.SomeBlowsFail | Mark3.NoPhysicalDamage, StatePicture.Protected),
        new(Timed.SureHits, Mark3.NeverMisses),
        new(Timed.CriticalBlows, Mark2.Critical | Mark2.VeryCritical | Mark2.AlwaysCritical, StatePicture.Criticals),
        new(Timed.MultipliedDamage, Mark3.DoubleDamage | Mark3.TripleDamage, StatePicture.HarderBlows),
        new(Timed.ThickSkin, Mark3.ThickSkin, StatePicture.Protected),
        new(Timed.DoubleDamage, Mark.DoubleDamage, StatePicture.HarderBlows),
        new(Timed.Protection, Mark.Protects),
        new(Timed.Strength, Ailment.StrengthUp | Ailment.StrengthDown),
        new(Timed.Defense, Ailment.DefenseUp | Ailment.DefenseDown),
        new(Timed.Agility, Ailment.AgilityUp | Ailment.AgilityDown),
        new(Timed.Mind, Ailment.MindUp | Ailment.MindDown),
        new(Timed.Confusion, Ailment.Confusion),
        new(Timed.Weariness, Ailment.Weariness),
        new(Timed.Fury, Ailment.Fury),
        new(Timed.Paralysis, Ailment.Paralysis),
        new(Timed.Sleep, Ailment.Sleep),
        new(Timed.Blindness, Ailment.Blindness),
    ];

    /// <summary>What does something else in each round, or has no counter.</summary>
    static readonly StateRow[] others =
    [
        new(Timed.Poison, Ailment.Poison),
        new(Timed.Hovering, Ailment.Hovering),
        new(Timed.Idleness, Ailment.Idleness),
        new(Timed.Countdown, Mark.Countdown),
        new(Timed.RegainedHp, Mark3.RegainsHp, StatePicture.Regains),
        new(Timed.RegainedMp, Mark3.RegainsMp, StatePicture.Regains),
        new(Timed.StrongBlows, Mark2.StrongBlows | Mark2.DoubleBlows, StatePicture.StrongBlows),
        new(null, Mark.ShieldOnce, StatePicture.Protected),
        new(null, Mark.WillRise, StatePicture.WillRise),
        new(null, Mark3.WillRise, StatePicture.WillRise),
    ];

    /// <summary>States that a round brings nearer to their end, in the order in which their ends are drawn.</summary>
    public static ReadOnlySpan<StateRow> Lasting => rows;

    static readonly States[] ended = new States[(int)Timed.Count];

    /// <summary>What is over when the counter has run out.</summary>
    public static States EndedBy(Timed timed) => ended[(int)timed];

    /// <summary>The counter of an ailment.</summary>
    public static Timed CounterOf(Ailment ailment)
    {
        int counter = Array.FindIndex(ended, states => (states.Stat & ailment) != 0);
        return counter >= 0 ? (Timed)counter
            : throw new InvalidOperationException($"{ailment} would never end: it needs a row among the timed states (battle/Timed.cs)");
    }

    /// <summary>The pictures beside a fighter, in their order, and the marks for each of which one is shown.</summary>
    public static ReadOnlySpan<StateRow> Pictures => pictures;

    static readonly StateRow[] pictures =
    [
        new(null, default, StatePicture.Protected), new(null, default, StatePicture.WillRise),
        new(null, default, StatePicture.Regains), new(null, default, StatePicture.Cheap),
        new(null, default, StatePicture.StrongBlows), new(null, default, StatePicture.HarderBlows),
        new(null, default, StatePicture.Criticals), new(null, default, StatePicture.Aims),
    ];

    static TimedStates()
    {
        foreach (StateRow[] part in (StateRow[][])[rows, others])
            foreach (StateRow row in part)
            {
                if (row.Counter is { } counter) ended[(int)counter] = row.Marks;
                foreach (ref StateRow shown in pictures.AsSpan())
                    if (shown.Picture == row.Picture) shown = shown with { Marks = shown.Marks | row.Marks };
            }
    }
}

/// <summary>Rounds that a state has lasted, the first in which it may end, and the one in which it is nearly sure to; 99 never.</summary>
public struct Counter
{
    public const sbyte Never = 99;

    public sbyte count, start, end;
}
