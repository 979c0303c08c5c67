namespace Tollmire;

/// <summary>Families of monsters, which some skills strike harder.</summary>
[Flags]
public enum MonsterKind { Void = 0, Beast = 1, Evil = 2, Craft = 4 }

[Flags]
public enum MonsterMark
{
    TenSkillPoints = 1 << 1, ActsTwice = 1 << 4, ReflectsMagic = 1 << 5,

    /// <summary>Its skills are as quick as its blows.</summary>
    QuickSkills = 1 << 7,
    Box = 1 << 8, TenfoldReward = 1 << 11, Hovers = 1 << 12, HugeCriticals = 1 << 13, HasOwnMovements = 1 << 14,
}

/// <summary>Others breathe in the four pictures of their strip. Those of a box say how it is.</summary>
public enum BoxPicture { Shut, Stands, Open, Empty }

/// <summary>All that is known of a monster, by the names of its 22 columns. What its difficulty makes of the parameters is the battle's affair.</summary>
public readonly struct Monster(int[] row)
{
    public const int Columns = 22;

    readonly int[] row = row;

    /// <summary>Model + 256 x colour.</summary>
    public int Image { get => row[0]; set => row[0] = value; }

    /// <summary>Cells on the grid: 0 and 1 one, 3 two side by side, 4 two behind each other, 8 two by two, 2 all.</summary>
    public int Size { get => row[1]; set => row[1] = value; }
    public int Scale { get => row[2]; set => row[2] = value; }
    public int Level { get => row[3]; set => row[3] = value; }

    public int Hp { get => row[6]; set => row[6] = value; }
    public int Mp { get => row[7]; set => row[7] = value; }
    public int Strength { get => row[8]; set => row[8] = value; }

    /// <summary>-1: blows hardly count.</summary>
    public int Defense { get => row[9]; set => row[9] = value; }
    public int Mind { get => row[10]; set => row[10] = value; }
    public int MagicDefense { get => row[11]; set => row[11] = value; }
    public int Agility { get => row[12]; set => row[12] = value; }
    public MonsterKind Kind { get => (MonsterKind)row[13]; set => row[13] = (int)value; }

    public int Experience { get => row[14]; set => row[14] = value; }
    public int Gold { get => row[15]; set => row[15] = value; }

    /// <summary>What it may leave or lose, -1 nothing; the second is the rare one.</summary>
    public int Item { get => row[16]; set => row[16] = value; }
    public int RareItem { get => row[17]; set => row[17] = value; }
    public int ThirdItem { get => row[18]; set => row[18] = value; }

    /// <summary>Its row in btl_mon_thk_tbl.</summary>
    public int Thinking { get => row[19]; set => row[19] = value; }

    /// <summary>Its row in monster_skill_tbl and 1; 0 none.</summary>
    public int SkillSet { get => row[20]; set => row[20] = value; }
    public MonsterMark Marks { get => (MonsterMark)row[21]; set => row[21] = (int)value; }

    public bool Is(MonsterMark mark) => (Marks & mark) != 0;

    /// <summary>Takes everything over from another.</summary>
    public void Become(Monster other) => other.row.CopyTo(row, 0);
}
