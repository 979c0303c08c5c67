// Working state of the rules of battle.
namespace Tollmire;

public sealed partial class Fight
{
    /// <summary>Effects that the jobs of the fighting team give it, -1 for none.</summary>
    public short btl_jinkei_type = -1, btl_jinkei_type2 = -1;

    /// <summary>What the fallen enemies have brought, and what comes on top of that.</summary>
    public int btl_get_exp, btl_get_gold, btl_get_skill_point;
    public int btl_get_exp_bonus, btl_get_gold_bonus, btl_get_skill_point_bonus;

    /// <summary>The things that they have left, and their number.</summary>
    public readonly Drop[] getItem = new Drop[12];
    public sbyte get_item_cnt;

    /// <summary>Percent by which the next one rather leaves something.</summary>
    public short rare_percentage_up;

    /// <summary>Frames for which a fallen enemy is still seen.</summary>
    public short btldeathTime;

    /// <summary>Whom the action reaches, -1 for a free place, and the number of places to look at.</summary>
    public readonly short[] btl_tag_set_tbl = [.. Enumerable.Repeat((short)-1, MostTargets)];
    public short tag_set_idx_max;
    const int MostTargets = 100;

    /// <summary>Who stands on each of the nine cells of the enemies' grid, -1 nobody. The first three are the front row.</summary>
    public readonly sbyte[] area_emy_idx_tbl = [-1, -1, -1, -1, -1, -1, -1, -1, -1];

    /// <summary>The numbers of this action, and how many rows are in use.</summary>
    public readonly NumberRow[] req_dam_tbl = [.. Enumerable.Repeat(NumberRow.Free, MostNumbers)];
    public short dam_req_idx_max;
    const int MostNumbers = 400;

    /// <summary>Enemies can't flee any more.</summary>
    public bool non_escape_flg;

    /// <summary>What was tried last has worked.</summary>
    public bool attack_hit_flg;
}

/// <summary>Something that an enemy left: which one, the enemy's level, and whether it is the usual thing (0), the rare one or the third.</summary>
public record struct Drop(short item, short emy_lv, sbyte rare_lv);

public sealed partial class Turn
{
    /// <summary>HP and MP of the actor before a skill cost anything.</summary>
    public int btl_keep_hp, btl_keep_sp;

    /// <summary>The skill hits critically, or so that a single HP is left.</summary>
    public bool atk_critical_flg, hinshi_hit_flg;

    /// <summary>The skill has found something to cure.</summary>
    public bool cures;

    /// <summary>A blow has given its target MP instead of taking HP.</summary>
    public bool nor_atk_heel_flg;

    /// <summary>The skill has come back on its user.</summary>
    public bool dam_ref_flg;

    /// <summary>A member aims at another one.</summary>
    public bool nakama_kougeki_flg;

    /// <summary>Targets that a skill has reached so far, and the last of its list.</summary>
    public sbyte dam_req_num, dam_req_idx = -1;

    /// <summary>Frames by which skills that are thrown back hit later, and those that have passed.</summary>
    public sbyte reflect_cnt, reflect_cnt_keep;

    /// <summary>Who strikes back, and at whom the attacker had aimed; -1 nobody.</summary>
    public short btl_counter_use_idx = -1, keep_Target = -1;

    /// <summary>Frames until the numbers of the next blow may come, and until a gesture with an item is over.</summary>
    public sbyte keep_atk_wait, btl_acm_mov_wait;

    /// <summary>Frames by which the next gain of the actor comes later.</summary>
    public sbyte damage_wait;

    /// <summary>Something that a skill does once has been done.</summary>
    public bool inferno_flg;

    /// <summary>Whom a skill singles out: of its targets, and of the party; -1 nobody.</summary>
    public short dam_up_tag_idx = -1;
    public sbyte kp_tag_lock_idx = -1;

    /// <summary>Frames for which the fall of a member is heard.</summary>
    public sbyte death_voi_wait;

    /// <summary>The cell under the cursor, 0 to 8 among the enemies.</summary>
    public sbyte area_check;
}
