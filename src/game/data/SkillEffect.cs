namespace Tollmire;

/// <summary>What a skill does besides damage and healing. balance.md tells which of its numbers each effect reads.</summary>
public enum SkillEffect : short
{
    None = -1,

    // Parameters. Each raise and its opposite are four apart, in the order of the bits that they set.
    RaiseAgility = 0, RaiseStrength = 1, RaiseDefense = 2, RaiseMind = 3, RaiseAll = 27,
    LowerAgility = 4, LowerStrength = 5, LowerDefense = 6, LowerMind = 7, LowerAll = 80,

    // Ailments, by the number of their bit.
    Weariness = 8, Poison = 9, Paralysis = 10, Sleep = 11, Blindness = 12, Idleness = 13, Confusion = 15, Fury = 16,
    PoisonOrParalysis = 208, AnyAilment = 101, PassOnAilments = 265,

    // Cures.
    CurePoison = 17, CureParalysis = 18, CureAll = 19, CureParalysisOrPoison = 20, CureOne = 28, CureConfusion = 29, CureSleep = 34,
    Revive = 35, ReviveWhole = 92, ReviveFallen = 22,

    // Healing.
    HealHp = 59, HealMp = 61, HealBoth = 269, HealEverything = 75, HealAndRaise = 221, RegainHp = 30, RegainMp = 87, Drain = 24,
    DoubleHp = 105,

    // Protection.
    ReflectMagic = 31, EvadeMagic = 32, Shield = 33, Protect = 36, NoPhysicalDamage = 64, NoMagicDamage = 259,
    HalfPhysicalDamage = 110, HalfDamage = 213, ThrowBlowsBack = 227, ThrowMagicBack = 139, RiseOnce = 60,
    CounterStance = 83, CounterAll = 182, Hide = 264, ThickSkin = 273, ThickerSkin = 274,

    // Striking harder.
    ByOwnHp = 40, DoubleDamage = 158, MultiplyDamage = 67, RepeatSkills = 141, Pierce = 142, Criticals = 207, MoreBlows = 254,
    ByLevel = 260, StrongBlows = 224, DarkMagic = 68, LightMagic = 95, Berserk = 108, NeverMiss = 106,
    StrongAgainstCraft = 219, StrongAgainstEvil = 223, StrongAgainstBeasts = 231,
    MoreWithEachDigIn = 268, MoreWithEachMeal = 271, ReturnDamage = 272, PartOfHp = 38,

    // Costs.
    OwnHp = 51, Recoil = 215, Throw = 255, Sell = 262, GoldByLevel = 261, HalfTheGold = 263,
    HalfHpCost = 258, HalfCosts = 270, FreeSkills = 201, UserFalls = 137, UserIsIdle = 154, RecoilAfterwards = 165,

    // Order and aims.
    Windup = 256, Slow = 257, Provoke = 71, ProvokeAll = 65, AimAtAnother = 57, AimAtTheFront = 58, SendBack = 42,

    // Thieves.
    Steal = 74, OneMoreForEachTheft = 266, Appraise = 267,

    /// <summary>Before <see cref="Steal"/>: the enemy drops what is taken from it.</summary>
    Drop = 204,

    // Effects without a skill today. What each of them does stands with the rules of skills, in Rare.cs and RareServices.cs.
    Fell = 23, TakeAllButOneHp = 55, HalfOrOne = 116, HpOrMpToOne = 195, TakeAllMp = 200, RandomAilment = 100, LowerMindAndAgility = 96,
    DelayTurn = 78, StartCountdown = 99, ChangeCountdown = 103, KeepsFromFleeing = 134, EndRaises = 159, TurnRound = 144,
    ForgetSkills = 240, RememberSkills = 239, WaitsForMovement = 56, MissesInTheAir = 140, MissesOnTheGround = 126,
    SomeBlows = 120, MoreBlowsByLevel = 114, BlowsByHp = 172, BlowsByMp = 188, EachBlowMayMiss = 145, HealFixed = 72, HealsAtTimes = 73,
    AddsLuck = 112, StrongAtTimes = 143, StrongWhenWhole = 122, StrongWhenEven = 247, ByOwnMp = 132, ByLostHp = 233, MoreByLevel = 121, WholeFormula = 136,
    RaiseAny = 86, RaiseStrengthAndAgility = 98, RaiseFriendsLowerFoes = 162, SureFoot = 161, HealHpOrMp = 222, TakeBackLosses = 202,
    Grow = 241, RegainSize = 242, BringOthersForward = 84,

    // Damage in other ways. No skill has these either.
    EnormousDamage = 44, FixedDamage = 79, AllButOneHp = 70, ByAgility = 190, PierceRaisedDefense = 174, PierceMagicDefense = 220,
    StrongInTheAir = 124, WeakOnTheGround = 179, StrongInFront = 189, HalfAtEvents = 160, ComesBack = 82,
    ChangesWithTargets = 187, GrowsWithTargets = 226, CountsEachTargetOnce = 197,

    // All the rest.
    TakeBackRaises = 41, PassMirrors = 135, LongerEffects = 153, BlowsRestoreMp = 156, HitsSometimes = 81, MagicOfStrength = 119, StrengthOfMagic = 118,
    CallMonsters = 178, KeepMonstersAway = 250, BringDown = 133, Flee = 117,
    CallForHelp = 45, CallCompanion = 47, Announce = 243, NamedAnnounce = 63, NeedsOthers = 192, AimAtOneOfAll = 180, StrongAtOneOfAll = 169,
}
