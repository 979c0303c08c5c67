// The working state of a battle that several of its rooms write. What only one of them writes stands in its folder (Fight.Flow.cs,
// Fight.Rules.cs, Fight.View.cs), in the same two classes: what begins anew with each battle in Fight, what begins anew with each turn in Turn.
namespace Tollmire;

/// <summary>The battle that is fought: a new one begins with all of this as it stands here.</summary>
public sealed partial class Fight
{
    public BattlePhase btl_pha;

    /// <summary>How many of all and of the party have fallen, and how many enemies stand.</summary>
    public short btl_chr_death, btl_ply_death, btl_mst_max;

    /// <summary>The fighters who stand, in the order of their turns: the first one acts. What follows the last is left over.</summary>
    public readonly short[] btl_act_que_tbl = new short[Fighter.Most];

    /// <summary>Who acts now.</summary>
    public int Actor => btl_act_que_tbl[0];

    /// <summary>How many stand, that is, the length of the order.</summary>
    public int Standing => btl_chr_max - btl_chr_death;

    public bool IsEnemy(int idx) => idx >= btl_ply_max;

    /// <summary>The commands of this round, their number, and how many have chosen.</summary>
    public readonly Battle.Command[] btl_command_dat = new Battle.Command[Fighter.Most];
    public sbyte btl_command_set_idx, btl_command_set_max;

    /// <summary>Kind of the action that is set up, the way it is shown, and the one it is aimed at.</summary>
    public ActionKind btl_com_dat;
    public ActionShow btl_effect;
    public short Attack_Target;

    /// <summary>Frames until a blow, an item or a flight takes effect, and until the attacker goes back.</summary>
    public sbyte btlaniTime, atk_btl_wait;

    /// <summary>Blows and skills of one side that have hit one after the other.</summary>
    public short skl_combo_num;

    /// <summary>What was tried last has worked.</summary>
    public bool attack_hit_flg;

    /// <summary>The numbers of this action.</summary>
    public readonly NumberRow[] req_dam_tbl = [.. Enumerable.Repeat(NumberRow.Free, MostNumbers)];
    const int MostNumbers = 4000;

    /// <summary>Frames for which a fallen enemy is still seen.</summary>
    public short btldeathTime;

    /// <summary>What the fallen enemies have brought, and what comes on top of that.</summary>
    public int btl_get_exp, btl_get_gold, btl_get_skill_point;
    public int btl_get_exp_bonus, btl_get_gold_bonus, btl_get_skill_point_bonus;

    /// <summary>The things that they have left, and their number.</summary>
    public readonly Drop[] getItem = new Drop[12];
    public sbyte get_item_cnt;

    /// <summary>What thieves have found and nobody has been told yet.</summary>
    public readonly Queue<string> steal_msg = new();

    /// <summary>Points owed by this battle: 0 or negative, settled when the battle is left.</summary>
    public int btl_shouhi_agp_num;

    public readonly BattleLog log = new();

    /// <summary>A skill is seen, so the battlefield grows dark.</summary>
    public bool skl_effect_on;

    /// <summary>Frames until the screen turns white for a critical blow, 0 none.</summary>
    public byte ran_critical_flash_wait;
}

/// <summary>Something that an enemy left: which one, the enemy's level, and whether it is the usual thing (0), the rare one or the third.</summary>
public record struct Drop(short item, short emy_lv, sbyte rare_lv);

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

    /// <summary>Something has hit in this turn: the count of hits in a row goes on.</summary>
    public bool skl_combo_num_flg;

    /// <summary>Frames that enemies take before their skills, and until a gesture with an item is over.</summary>
    public sbyte btlemyTime, btl_acm_mov_wait;

    /// <summary>Frames for which the fall of a member is heard.</summary>
    public sbyte death_voi_wait;

    /// <summary>Frames for which the battle still waits for a message.</summary>
    public int moji_time;
    public MessageState btl_moji_flg;
}

/// <summary>What else goes on while the battle waits for a message. The end of the wait ends it.</summary>
[Flags]
public enum MessageState
{
    None = 0,

    /// <summary>A summons has been announced.</summary>
    Summons = 1 << 0,

    /// <summary>Something has been stolen: a touch anywhere goes on.</summary>
    Theft = 1 << 17,
}
