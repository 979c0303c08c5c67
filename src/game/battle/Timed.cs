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
}

public static class TimedStates
{
    public const int Count = 46;

    /// <summary>What is over when the counter has run out.</summary>
    public static States EndedBy(Timed timed) => timed switch
    {
        Timed.Fury => Ailment.Fury,
        Timed.Poison => Ailment.Poison,
        Timed.Paralysis => Ailment.Paralysis,
        Timed.Weariness => Ailment.Weariness,
        Timed.Sleep => Ailment.Sleep,
        Timed.Confusion => Ailment.Confusion,
        Timed.Blindness => Ailment.Blindness,
        Timed.Hovering => Ailment.Hovering,
        Timed.Idleness => Ailment.Idleness,
        Timed.Strength => Ailment.StrengthUp | Ailment.StrengthDown,
        Timed.Defense => Ailment.DefenseUp | Ailment.DefenseDown,
        Timed.Agility => Ailment.AgilityUp | Ailment.AgilityDown,
        Timed.Mind => Ailment.MindUp | Ailment.MindDown,

        Timed.MagicMirror => Mark.ReflectsMagic,
        Timed.MagicEvasion => Mark.EvadesMagic,
        Timed.Countdown => Mark.Countdown,
        Timed.Shields => Mark.Barrier | Mark.Shield,
        Timed.DoubleDamage => Mark.DoubleDamage,
        Timed.Protection => Mark.Protects,
        Timed.CounterStance => Mark.CounterStance,
        Timed.SureFoot => Mark.SureFooted | Mark.Swift,

        Timed.Slowness => Mark2.Slowed,
        Timed.ThrownBackDamage => Mark2.ThrowsMagicBack | Mark2.ThrowsBlowsBack,
        Timed.Untouched => Mark2.CountersAll | Mark2.NoMagicDamage,
        Timed.CriticalBlows => Mark2.Critical | Mark2.VeryCritical | Mark2.AlwaysCritical,
        Timed.ActingAlone => Mark2.ActsAlone,
        Timed.StrongBlows => Mark2.StrongBlows | Mark2.DoubleBlows,
        Timed.HalfDamage => Mark2.HalfDamage,
        Timed.Provocation => Mark2.Provoked | Mark2.HalfProvoked,
        Timed.RestoringBlows => Mark2.BlowsRestoreMp,

        Timed.RegainedHp => Mark3.RegainsHp,
        Timed.RegainedMp => Mark3.RegainsMp,
        Timed.StrongMagic => Mark3.StrongLight | Mark3.StrongDark,
        Timed.NoPhysicalDamage => Mark3.SomeBlowsFail | Mark3.NoPhysicalDamage,
        Timed.SureHits => Mark3.NeverMisses,
        Timed.FreeSkills => Mark3.FreeSkills,
        Timed.MultipliedDamage => Mark3.DoubleDamage | Mark3.TripleDamage,
        Timed.MoreBlows => Mark3.OneMoreBlow | Mark3.TwoMoreBlows | Mark3.ThreeMoreBlows,
        Timed.Repetition => Mark3.Repeats,
        Timed.HalfHpCost => Mark3.HalfHpCost,
        Timed.Hiding => Mark3.Hidden | Mark3.Overlooked,
        Timed.HalfAllDamage => Mark3.HalfDamage,
        Timed.HalfCost => Mark3.HalfCost,
        Timed.ThickSkin => Mark3.ThickSkin,
        _ => default,
    };
}

/// <summary>Rounds that a state has lasted, the first in which it may end, and the one in which it is nearly sure to; 99 never.</summary>
public struct Counter
{
    public const sbyte Never = 99;

    public sbyte count, start, end;
}
