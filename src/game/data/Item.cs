using Tollmire.Data;

namespace Tollmire;

/// <summary>What an item is. Only <see cref="GameData.GroupOf"/> knows which numbers belong together.</summary>
public enum ItemGroup : sbyte { None = -1, Thing, Weapon, Armor, Accessory, KeyItem }

[Flags]
public enum ItemMark { Weapon = 0x1, Armor = 0x2, Accessory = 0x4, OnField = 0x10, NoUse = 0x20, InBattle = 0x80 }

/// <summary>What using an item does. Where several items do the same, each has a number of its own from this one on, for its amount.</summary>
public enum UseKind
{
    None = 0,

    /// <summary>Give back an amount.</summary>
    Hp = 1, HpOfAll = 6, Mp = 9, HpAndMp = 14,

    /// <summary>Give everybody back a percentage of HP and MP.</summary>
    Rest = 39, RestWell = 73,

    CurePoison = 21, CureParalysis = 22, CureSleep = 24, CureBlindness = 25, CureConfusion = 26, CureIdleness = 72, CureAll = 56,

    /// <summary>With a percentage of the HP.</summary>
    GetUp = 27,

    /// <summary>Parameters, for good; the second row ten times as much.</summary>
    RaiseHp = 31, RaiseMp = 32, RaiseStr = 33, RaiseVit = 34, RaiseInt = 35, RaiseSpd = 36, RaiseAll = 37,
    RaiseHpTenfold = 74, RaiseStrTenfold = 76, RaiseVitTenfold = 77, RaiseIntTenfold = 78, RaiseSpdTenfold = 79, RaiseAllTenfold = 80,

    /// <summary>A skill, or a percentage of the next job rank.</summary>
    Teach = 57, JobPoints = 58,

    /// <summary>To a town; and out of a cave or a ruin.</summary>
    Warp = 43, WayOut = 44,

    /// <summary>Opens the monster book.</summary>
    MonsterBook = 45,

    /// <summary>In battle: thrown at enemies, it is a skill; gives back everything, also to the fallen; raises all parameters by so many percent.</summary>
    Throw = 29, MakeWhole = 28, Strengthen = 81,

    /// <summary>In battle: the next enemy leaves something by so many percent more; and the battle brings so much more.</summary>
    FindMore = 82, MoreExperience = 83, MoreJobPoints = 84, MoreGold = 85,
}

/// <summary>What an item does in battle, in the third column of <see cref="GameData.item_effect_no_tbl"/>. What is thrown does what its skill does.</summary>
[Flags]
public enum ItemDoes
{
    Hp = 0x1, Mp = 0x2, Cures = 0x10, CuresIdleness = 0x20, GetsUp = 0x200, AddsToSpoils = 0x800, FindsMore = 0x10000,
    MakesWhole = 0x80000, Strengthens = 0x10000000,

    /// <summary>No thing does these today: a fit of fury or weariness with a chance in percent; and who stands hovers, who hovers comes down.</summary>
    Enrages = 0x80, Wearies = 0x100, LiftsOrBringsDown = 0x200000,
}

/// <summary>What the tables say about an item, by the names of their columns.</summary>
public readonly struct Item(GameData data, int no)
{
    int[] row => data.item_dat_tbl[no];

    public ItemMark Marks => (ItemMark)row[0];
    public bool Is(ItemMark mark) => (Marks & mark) != 0;

    /// <summary>Gold; a shop pays half. -1: it cannot be sold.</summary>
    public int Price => data.item_price_tbl[no];

    public UseKind Use => (UseKind)row[2] switch
    {
        > UseKind.Hp and < UseKind.HpOfAll => UseKind.Hp,
        > UseKind.HpOfAll and < UseKind.Mp => UseKind.HpOfAll,
        > UseKind.Mp and < UseKind.HpAndMp => UseKind.Mp,
        > UseKind.HpAndMp and < UseKind.HpAndMp + GameData.ThingsForBoth => UseKind.HpAndMp,
        UseKind.JobPoints + 1 => UseKind.JobPoints,
        var use => use,
    };

    /// <summary>In battle also for those who have fallen.</summary>
    public bool ReachesFallen => Use is UseKind.GetUp or UseKind.MakeWhole;

    /// <summary>Which of the things with the same use it is.</summary>
    int Place => row[2] - (int)Use;

    /// <summary>HP and MP that using it gives back.</summary>
    public int Hp => Use switch
    {
        UseKind.Hp or UseKind.HpOfAll when row[1] > 0 => row[1],
        UseKind.Hp or UseKind.HpOfAll => data.item_heal_hp_add_tbl[row[2] - (int)UseKind.Hp],
        UseKind.HpAndMp => data.item_heal_hmp_add_tbl[0][Place],
        _ => 0,
    };

    public int Mp => Use switch
    {
        UseKind.Mp when row[1] > 0 => row[1],
        UseKind.Mp => data.item_heal_mp_add_tbl[Place],
        UseKind.HpAndMp => data.item_heal_hmp_add_tbl[1][Place],
        _ => 0,
    };

    /// <summary>Percentage that <see cref="UseKind.Rest"/> and <see cref="UseKind.JobPoints"/> give.</summary>
    public int Percent => Use == UseKind.JobPoints && row[1] < 0 ? data.item_skill_gage_add_tbl[Place] : row[1];

    /// <summary>Skill that it teaches; and that it is, when somebody throws it.</summary>
    public int Skill => row[1];
    public int ThrownSkill => data.item_effect_no_tbl[no][4];

    /// <summary>Of a weapon or armor; 0 of all else.</summary>
    public int Attack => data.AttackOf(no);
    public int Defense => data.DefenseOf(no);

    /// <summary>0 sword, 1 staff, 2 axe.</summary>
    public int WeaponKind => row[1];

    /// <summary>Two of this accessory may be worn.</summary>
    public bool IsPair => row[2] == 1;
    public bool Fits(int chr) => (row[3] >> chr & 1) != 0;
}
