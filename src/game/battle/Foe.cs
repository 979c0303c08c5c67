namespace Tollmire;

/// <summary>What only enemies have. Each keeps its number, 0 to 3, while the fighter moves to another place when the party's size changes.</summary>
public sealed class Foe
{
    public const int Most = 4;

    /// <summary>What the tables know of the monster; some battles change it.</summary>
    public readonly Monster dat = new(new int[Monster.Columns]);

    /// <summary>Number and level of the monster, and its family: what this one can be struck harder with.</summary>
    public short no = -1, lv;
    public MonsterKind zoku;
    public string name = "";

    /// <summary>How it decides, and how it chooses whom it goes for.</summary>
    public short thk;
    public sbyte tag_thk;

    /// <summary>Its skills, <see cref="NoSkill"/> for none; the next one of those that it uses in turn; and it has announced the last one.</summary>
    public readonly short[] skill = [NoSkill, NoSkill, NoSkill, NoSkill, NoSkill];
    public const short NoSkill = -120;
    public sbyte skl_tbl_no;
    public bool skill_fore_use_flg;

    /// <summary>Whom it must go for: when provoked, and for as long as that one stands (-1 nobody).</summary>
    public sbyte atk_tag, tag_lock_idx = -1;

    /// <summary>Rounds since it fell.</summary>
    public sbyte death_turn;

    /// <summary>For each line of its thinking: how often it was taken, and whether it waits to be allowed again.</summary>
    public readonly sbyte[] ev_cnt = new sbyte[20];
    public readonly bool[] ev_chk = new bool[20];

    /// <summary>Which of its three items have been taken, and whether it has bought one.</summary>
    public readonly bool[] steal_end_chk = new bool[3];
    public bool item_sell_flg;

    /// <summary>A box: it has been opened. What is in it stands where others have their usual thing.</summary>
    public bool kibako_open_chr_flg;

    /// <summary>Frames for which its gauge is still seen after a number, and what it shows: it follows the HP.</summary>
    public int gauge_time, gauge_hp;
}
