namespace Tollmire;

/// <summary>
/// Numbers of a skill that stand for a word, and say something else to each effect. Skills.cs has the words of those that skills have today.
/// </summary>
public static class SkillWord
{
    /// <summary>In p1: it serves its user, or everybody but him.</summary>
    public const short Itself = -2, Others = -6;

    /// <summary>In p1 of what drains: HP for HP, MP for MP, MP for HP.</summary>
    public const short Hp = 0, Mp = 1, MpForHp = 3;

    // All that follow stand in "extra".

    /// <summary>HealHp heals MP, too, or is remembered; HealAndRaise cures; ReviveFallen gives back all MP.</summary>
    public const short AndMp = 99, Remembered = 98, AndCures = 99, WithAllMp = 99;

    /// <summary>RaiseStrength lowers the mind, or raises the agility, too; RaiseAll lets one be reborn, or leaves out the defense.</summary>
    public const short NotMind = 99, AndAgility = 98, Reborn = 99, NotDefense = 98;

    /// <summary>LowerAgility lowers the defense, too; LowerStrength the defense or the mind.</summary>
    public const short AndDefense = 99, StrengthAndDefense = 98, StrengthAndMind = 97;

    /// <summary>Confusion does no damage; AnyAilment brings all of them; Sleep leaves one weary; the chance of Paralysis stands in p2.</summary>
    public const short Unhurt = 99, AllOfThem = 99, AndWeariness = 98, ChanceInP2 = 99;

    /// <summary>UserFalls happens only at times.</summary>
    public const short Perhaps = 99;

    /// <summary>Steal never fails; SomeBlows are three to five.</summary>
    public const short Certain = 99, ThreeToFive = 99;

    /// <summary>StartCountdown only for who hovers; BringDown lifts nobody, or everybody.</summary>
    public const short OnlyInTheAir = 99, LiftsNobody = 99, LiftsEverybody = 98;

    /// <summary>Drain gives twice as many MP to all.</summary>
    public const short DoubleMp = 98;
}
