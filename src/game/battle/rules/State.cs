// Working state of the rules of battle.
namespace Tollmire;

public sealed partial class Fight
{
    /// <summary>Effects that the jobs of the fighting team give it, -1 for none.</summary>
    public short btl_jinkei_type = -1, btl_jinkei_type2 = -1;

    /// <summary>What the battle brings on top of its reward.</summary>
    public int btl_get_exp_bonus, btl_get_gold_bonus, btl_get_skill_point_bonus;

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

    /// <summary>What was tried last has worked.</summary>
    public bool attack_hit_flg;
}
