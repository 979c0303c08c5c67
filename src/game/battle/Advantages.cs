// What makes somebody better in battle without being asked for: skills that work by themselves, the jobs of the team, and equipment.
namespace Tollmire;

/// <summary>Skills that work by themselves. Only members of the party have them.</summary>
public enum Talent : short
{
    /// <summary>Blows are the harder the fewer HP are left, up to a fifth; and magic the fewer MP.</summary>
    Adversity = 38, MpPool = 80,

    /// <summary>The more MP, the harder the blows.</summary>
    MultiStrike = 164,

    EvadesBlows = 52, SoftensMagic = 66, SoftensBlows = 94, SharpEye = 122,

    /// <summary>A tenth of the MP or of the HP comes back in each round.</summary>
    RegainsMp = 108, RegainsHp = 178,

    /// <summary>Whatever this one gives heals twice as much.</summary>
    LoveIngredient = 150,

    /// <summary>Better odds for things left by enemies, the rare one without any odds, and the last HP.</summary>
    SharpNose = 206, RareFinds = 248, Withstands = 220,

    /// <summary>More gold from battles; and a stronger leader.</summary>
    BusinessMindset = 192, MoralSupport = 234,
}

/// <summary>What the jobs of a team give it, by the numbers of team_effects.txt.</summary>
public enum TeamEffect : short
{
    None = -1,

    StrongLeader = 14, MoreMind = 15, MoreMagicDefense = 16, Seize = 17, Escort = 18,
    HpBack = 19, MpBack = 20, HarderBlows = 21, SofterBlows = 22, Recovers = 23,
    HpFromBlows = 24, HpFromMagic = 25, Brink = 28, LastStand = 29, NeverIdle = 37, FellingCriticals = 38,
    AgainstVoid = 40, AgainstBeasts = 41, AgainstEvil = 42, AgainstCraft = 43,
    NeverSurprised = 34, OftenSurprises = 35, Regains = 36, TimeToPay = 39, BeginsStrong = 44,
    WeakensEnemies = 45, MoreAilments = 46, MoreItems = 47, DoubleItems = 48, Immunity = 67, SureBlows = 68,
    Backup = 49, FirstAlmanac = 50, LastAlmanac = 64, HpAfterwards = 65, MpAfterwards = 66, GoldDigger = 69,
}

/// <summary>What equipment does, by the codes of items.txt. Most of it is worn by nobody today.</summary>
public enum Gear : short
{
    // Whom a blow reaches: the whole side, a column, a row.
    ReachesAll = 4, ReachesColumn = 5, ReachesRow = 6,

    // Blows of whoever wears it. Most values are percent.
    TwoBlows = 7, FixedDamage = 10, AnyDamage = 93, HealsAtTimes = 39, ManyNumbers = 81, LastDigit = 96, SureBlows = 67, HardShells = 48,
    HpFromBlows = 3, MpFromBlows = 9, HpForBlows = 25, MpForBlows = 97, MoreCombo = 47, StrikesAgain = 72, CountersBlows = 77,
    LowersAll = 95, LowersAgilityAndDefense = 36, LowersStrengthAndMind = 38, LowersDefense = 45, RaisesStrengthAndDefense = 41,
    Paralyzes = 102, Poisons = 103, Confuses = 104, Blinds = 105, DelaysTurn = 14, StartsCountdown = 40,

    // Damage in percent.
    Damage = 21, StrengthSkills = 28, SkillBlows = 13, ComboDamage = 80, AfterSurprise = 20, Counterattacks = 11,
    AgainstMighty = 37, AgainstHovering = 27, WhileHovering = 46, LessBlowDamage = 75, MoreBlowDamage = 66,
    CriticalsOnShells = 86,

    // Protection.
    HealedByBlows = 53, AvoidsMagic = 65, KeepsParameters = 55, KeepsFromHarm = 60, ResistsAilments = 70, NeverWearyOrFurious = 52,
    NeverIdle = 57, NeverFalls = 94, HpFromSkills = 98,

    // Whenever somebody guards, and once in a battle when he falls.
    StrengthOnGuard = 31, DefenseOnGuard = 32, MindOnGuard = 33, AgilityOnGuard = 34, AllOnGuard = 35, GetsUpOnce = 82,

    // Before the battle and after it.
    Surprises = 2, FullHealth = 18, RaisesAll = 19, ShowsVariants = 85, StrikesWithVitality = 74, StrongAgainstMighty = 100, QuickAgainstPuny = 101,
    MoreExperience = 42, MostExperience = 122, MoreJobPoints = 44, MoreGold = 43,

    // What comes back in each round, and what skills cost.
    RegainsHp = 123, RegainsMp = 124, FreeSkills = 71, CheaperSkills = 30, DearerSkills = 99,

    // A leader pays for everybody of one job, in the order of the jobs.
    PaysForWarrior = 106, PaysForMonk, PaysForPriest, PaysForMage, PaysForKnight, PaysForBard, PaysForHunter, PaysForSage,
    PaysForBaker, PaysForDuelist, PaysForDancer, PaysForMerchant, PaysForThief, PaysForRevenant, PaysForVillager, PaysForChevalier,

    /// <summary>On the field more of them come.</summary>
    DrawsMonsters = 76,

    Berserk = 22, MoreAilments = 49, Floats = 69, Doomed = 84, MoreItems = 92, DoubleItems = 68,
}
