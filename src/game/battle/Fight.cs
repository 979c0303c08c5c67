// The working state of a battle that all its rooms share. Values of a single room stand in its folder (Fight.Flow.cs,
// Fight.Rules.cs, Fight.View.cs), in the same two classes: what begins anew with each battle in Fight, what begins anew with each turn in Turn.
namespace Tollmire;

/// <summary>The battle that is fought: a new one begins with all of this as it stands here.</summary>
public sealed partial class Fight
{
    public BattlePhase btl_pha;

    /// <summary>Number of fighters of the party, of enemies, and of both; enemies follow the party in all lists.</summary>
    public short btl_ply_max, btl_emy_max, btl_chr_max;

    /// <summary>How many of all and of the party have fallen, and how many enemies stand.</summary>
    public short btl_chr_death, btl_ply_death, btl_mst_max;

    /// <summary>The fighters who stand, in the order of their turns: the first one acts. What follows the last is left over.</summary>
    public readonly short[] btl_act_que_tbl = new short[Fighter.Most];

    /// <summary>Who acts now.</summary>
    public int Actor => btl_act_que_tbl[0];

    /// <summary>How many stand, that is, the length of the order.</summary>
    public int Standing => btl_chr_max - btl_chr_death;

    public bool IsEnemy(int idx) => idx >= btl_ply_max;

    /// <summary>The party may flee; events let nobody go.</summary>
    public bool btl_esc_flg;

    /// <summary>The party fights by itself: now, and from the next turn on.</summary>
    public bool btl_auto_flg, btl_auto_flg_keep;

    /// <summary>Kind of the action that is set up, the way it is shown, and the one it is aimed at.</summary>
    public ActionKind btl_com_dat;
    public ActionShow btl_effect;
    public short Attack_Target;

    /// <summary>Frames until a blow, an item or a flight takes effect, and until the attacker goes back.</summary>
    public sbyte btlaniTime, atk_btl_wait;

    /// <summary>Blows and skills of one side that have hit one after the other.</summary>
    public short skl_combo_num;
}

/// <summary>One fighter's turn, for a choice or for an action.</summary>
public sealed partial class Turn
{
    /// <summary>The skill in use, 0 for a blow, and the item in use, -1 none.</summary>
    public int skillIdxSta, item = -1;

    public Course other_flg;

    /// <summary>The slot of the effect that the action waits for, -1 none.</summary>
    public short battle_efe_idx = -1;

    /// <summary>The cursor among the targets: a member, or an enemy by its own number.</summary>
    public int selUse;
}
