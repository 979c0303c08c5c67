// The marks of a fighter, in three words. A bit that has no name is never set.
namespace Tollmire;

/// <summary>First word: stances, and what belongs to the action that is going on.</summary>
[Flags]
public enum Mark
{
    None = 0,

    /// <summary>On guard until the next round.</summary>
    Guards = 1 << 0,

    /// <summary>Has left its place for this action, to strike or to cover.</summary>
    SteppedOut = 1 << 1,

    /// <summary>A skill is chosen and waits to be carried out.</summary>
    SkillReady = 1 << 2,

    /// <summary>Takes the blows of whom <see cref="Fighter.kabaware_chr_idx"/> names.</summary>
    Protects = 1 << 3,

    /// <summary>An enemy that falls is still seen.</summary>
    Dying = 1 << 5,

    ReflectsMagic = 1 << 13, EvadesMagic = 1 << 14,

    /// <summary>Has been turned round, confused or put to sleep by this very action, so its damage does not undo that.</summary>
    JustTurned = 1 << 15, JustConfused = 1 << 16, JustAsleep = 1 << 18,

    /// <summary>Normal attacks miss and are answered.</summary>
    CounterStance = 1 << 20,

    /// <summary>No damage comes through; the last two also stop skills, <see cref="ShieldOnce"/> a single time.</summary>
    Barrier = 1 << 22, ShieldOnce = 1 << 30, Shield = 1 << 31,
    DoubleDamage = 1 << 23,

    /// <summary>Gets up by itself with a quarter of the HP.</summary>
    WillRise = 1 << 25,

    /// <summary>Falls when the counter has run out.</summary>
    Countdown = 1 << 26,

    /// <summary>Agility cannot be lowered; <see cref="Swift"/> also strikes harder with skills that live on it.</summary>
    SureFooted = 1 << 27, Swift = 1 << 29,
    UsesItem = 1 << 28,

    /// <summary>These end with the round.</summary>
    OneRound = Guards | SkillReady | Dying | JustTurned | JustConfused | JustAsleep | UsesItem,
}

/// <summary>Second word: how blows are struck and taken, and what kind of enemy it is.</summary>
[Flags]
public enum Mark2
{
    None = 0,

    /// <summary>Is about to get up with a quarter of the HP, or with all of them.</summary>
    Rises = 1 << 0, RisesWhole = 1 << 6,
    Hovers = 1 << 2,

    /// <summary>Avoids all damage and strikes back.</summary>
    CountersAll = 1 << 4,
    DoubleHp = 1 << 5,

    /// <summary>Acts on its own: robbed of its rare item, or by a skill that doubles its damage.</summary>
    Robbed = 1 << 8, Berserk = 1 << 11, ActsAlone = Robbed | Berserk,

    /// <summary>Critical blows in a third, in two thirds and in all of the cases.</summary>
    Critical = 1 << 23, VeryCritical = 1 << 9, AlwaysCritical = 1 << 29,
    HalfDamage = 1 << 10,

    /// <summary>Must aim at whom <see cref="Foe.atk_tag"/> names, always or every second time.</summary>
    Provoked = 1 << 12, HalfProvoked = 1 << 28,

    /// <summary>Normal attacks are half as strong again, or twice as strong, and cost MP each round.</summary>
    StrongBlows = 1 << 13, DoubleBlows = 1 << 31,
    ThrowsMagicBack = 1 << 14, ThrowsBlowsBack = 1 << 16,

    /// <summary>Half the agility when the order is made.</summary>
    Slowed = 1 << 17,
    ActsTwice = 1 << 18,
    NoMagicDamage = 1 << 19,
    BlowsRestoreMp = 1 << 20,

    /// <summary>Larger and better paid, smaller and quicker, or hard as a shell.</summary>
    Mighty = 1 << 22, Puny = 1 << 24, HardShell = 1 << 27, Variant = Mighty | Puny | HardShell,
}

/// <summary>Third word: what helps over several rounds, and how somebody may get up again.</summary>
[Flags]
public enum Mark3
{
    None = 0,

    /// <summary>Attack skills are carried out twice.</summary>
    Repeats = 1 << 0,

    /// <summary>Gets up by itself with half of the HP, and is about to.</summary>
    WillRise = 1 << 2, Rises = 1 << 1,

    /// <summary>Gets up whole: points have been paid for it.</summary>
    WillRiseWhole = 1 << 7,
    StrongLight = 1 << 6, StrongDark = 1 << 14,

    /// <summary>A third of the physical damage, or all of it, does nothing.</summary>
    SomeBlowsFail = 1 << 8, NoPhysicalDamage = 1 << 22,

    /// <summary>Normal attacks strike once, twice or three times more.</summary>
    OneMoreBlow = 1 << 9, TwoMoreBlows = 1 << 20, ThreeMoreBlows = 1 << 21,
    RegainsHp = 1 << 10, RegainsMp = 1 << 11,
    DoubleDamage = 1 << 12, TripleDamage = 1 << 13,
    NeverMisses = 1 << 15,

    /// <summary>Its rare item is easier to steal.</summary>
    Appraised = 1 << 16,

    /// <summary>Somebody has taken a blow for it in this action.</summary>
    Covered = 1 << 18,
    FreeSkills = 1 << 19, HalfHpCost = 1 << 23, HalfCost = 1 << 26,

    /// <summary>Enemies do not aim at it while others stand, or choose once more.</summary>
    Hidden = 1 << 24, Overlooked = 1 << 27,
    HalfDamage = 1 << 25,

    /// <summary>Takes less damage for each blow taken for others.</summary>
    ThickSkin = 1 << 28,

    /// <summary>Loses its next command.</summary>
    SkipsCommand = 1 << 29,

    /// <summary>A fall leaves these.</summary>
    OutlivesFall = WillRise | WillRiseWhole,
}
