namespace Tollmire;

public enum SkillKind
{
    /// <summary>Magic that attacks.</summary>
    Spell = 0,

    /// <summary>Several blows, of which each finds its own targets.</summary>
    Blows = 2, BlowsAtOnce = 1,
    Blow = 4,

    /// <summary>Ailments and weakening.</summary>
    Harm = 9,
    Healing = 10, Support = 11,

    /// <summary>Works by itself, or outside of battles. So does everything from here on.</summary>
    Passive = 12,

    /// <summary>Raise one of the six stats each.</summary>
    FirstRaise = 13, LastRaise = 18,

    LightMagic = 19, DarkMagic = 20, BothMagics = 21,
}

/// <summary>Whom a skill or an item may reach. On the enemies' grid a row is one line of the screen, a column stands at one distance.</summary>
public enum TargetKind
{
    One = 0,

    /// <summary>One that a blow could reach.</summary>
    OneInReach = 1,
    Self = 2, Leader = 3,
    Front = 4, OneInFront = 5, FrontOthers = 6,
    Row = 7, RowOthers = 8,
    Column = 10, ColumnOthers = 11,
    Side = 12, SideOthers = 13,
    Everybody = 14, EverybodyAtRandom = 15,
}

/// <summary>Goes to his target and strikes, casts, or shoots and throws from where he stands.</summary>
public enum SkillWay : byte { Strikes, Casts, Stays }

/// <summary>A row of skill_data_tbl by the names of its columns. Tests write skills of their own with it.</summary>
public readonly struct Skill(short[] row)
{
    /// <summary>Cost in percent of the most HP or MP that there can be. -1: all MP.</summary>
    public int HpCost { get => row[0]; set => row[0] = (short)value; }
    public int MpCost { get => row[1]; set => row[1] = (short)value; }

    /// <summary>1 light magic, 2 dark magic, 0 neither.</summary>
    public int Family { get => row[2]; set => row[2] = (short)value; }

    public SkillKind Kind { get => (SkillKind)row[3]; set => row[3] = (short)value; }
    public TargetKind Target { get => (TargetKind)row[4]; set => row[4] = (short)value; }

    /// <summary>10 is usual; each step more takes a tenth of the agility.</summary>
    public int Speed { get => row[5]; set => row[5] = (short)value; }

    /// <summary>The job rank that teaches it, counted from 1.</summary>
    public int Rank { get => row[7]; set => row[7] = (short)value; }

    /// <summary>In percent for damage and healing, else what the effect makes of it.</summary>
    public int Power { get => row[8]; set => row[8] = (short)value; }

    public SkillEffect Effect { get => (SkillEffect)row[9]; set => row[9] = (short)value; }
    public SkillEffect Effect2 { get => (SkillEffect)row[10]; set => row[10] = (short)value; }

    /// <summary>The effect that is seen, -1 none; a negative one is seen once for all targets.</summary>
    public int Picture { get => row[11]; set => row[11] = (short)value; }

    /// <summary>What else the effects must know, -1 nothing.</summary>
    public int Param { get => row[12]; set => row[12] = (short)value; }
    public int Param2 { get => row[13]; set => row[13] = (short)value; }
    public int Param3 { get => row[14]; set => row[14] = (short)value; }

    /// <summary>It has an effect in either place.</summary>
    public bool Has(SkillEffect effect) => Effect == effect || Effect2 == effect;

    /// <summary>Somebody can decide to use it in a battle.</summary>
    public bool IsCommand => Kind < SkillKind.Passive;

    public bool IsBlow => Kind is SkillKind.Blow or SkillKind.Blows or SkillKind.BlowsAtOnce;

    /// <summary>A blow that lives on the mind, like magic.</summary>
    public bool IsBlowOfMind => Effect2 == SkillEffect.StrengthOfMagic || Param2 == -9;

    /// <summary>It is meant for those around its user, not for the user.</summary>
    public bool IsForOthers => Target is TargetKind.SideOthers or TargetKind.ColumnOthers or TargetKind.RowOthers or TargetKind.FrontOthers
        || Target == TargetKind.Side && Kind is SkillKind.Blows or SkillKind.BlowsAtOnce;

    /// <summary>It strikes again and again, and each blow is decided when the skill begins.</summary>
    public bool StrikesOften => Kind is SkillKind.Blows or SkillKind.BlowsAtOnce
        || Target is TargetKind.SideOthers or TargetKind.EverybodyAtRandom or TargetKind.ColumnOthers or TargetKind.RowOthers or TargetKind.FrontOthers;
}
