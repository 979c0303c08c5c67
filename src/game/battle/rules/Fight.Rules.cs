// Working state of the rules of battle.
namespace Tollmire;

public sealed partial class Fight
{
    /// <summary>Effects that the jobs of the fighting team give it, -1 for none.</summary>
    public short btl_jinkei_type = -1, btl_jinkei_type2 = -1;

    /// <summary>Percent by which the next one rather leaves something.</summary>
    public short rare_percentage_up;

    /// <summary>Whom the action reaches, -1 for a free place, and the number of places to look at.</summary>
    public readonly short[] btl_tag_set_tbl = [.. Enumerable.Repeat((short)-1, MostTargets)];
    public short tag_set_idx_max;
    const int MostTargets = 4000;

    /// <summary>How many rows of the action's numbers are in use.</summary>
    public short dam_req_idx_max;

    /// <summary>Enemies can't flee any more.</summary>
    public bool non_escape_flg;
}

public sealed partial class Turn
{
    /// <summary>The skill hits critically, or so that a single HP is left.</summary>
    public bool atk_critical_flg, hinshi_hit_flg;

    /// <summary>The skill has found something to cure.</summary>
    public bool cures;

    /// <summary>A blow has given its target MP instead of taking HP.</summary>
    public bool nor_atk_heel_flg;

    /// <summary>The skill has come back on its user.</summary>
    public bool dam_ref_flg;

    /// <summary>Targets that a skill has reached so far, and the last of its list.</summary>
    public sbyte dam_req_num, dam_req_idx = -1;

    /// <summary>Frames by which skills that are thrown back hit later, and those that have passed.</summary>
    public sbyte reflect_cnt, reflect_cnt_keep;

    /// <summary>Who strikes back, and at whom the attacker had aimed; -1 nobody.</summary>
    public short btl_counter_use_idx = -1, keep_Target = -1;

    /// <summary>Who has fallen to a blow at many, -1 nobody. The attacker may go on, also when somebody furious has struck back before.</summary>
    public short felled = -1;

    /// <summary>Frames until the numbers of the next blow may come.</summary>
    public sbyte keep_atk_wait;

    /// <summary>Frames by which the next gain of the actor comes later.</summary>
    public sbyte damage_wait;

    /// <summary>Something that a skill does once has been done.</summary>
    public bool inferno_flg;

    /// <summary>Whom a skill singles out: of its targets, and of the party; -1 nobody.</summary>
    public short dam_up_tag_idx = -1;
    public sbyte kp_tag_lock_idx = -1;

    /// <summary>The cell under the cursor, 0 to 8 among the enemies.</summary>
    public sbyte area_check;
}
