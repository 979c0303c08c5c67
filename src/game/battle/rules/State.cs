// Working state of the rules of battle. Lists of fighters have the party first, then the enemies.
namespace Tollmire;

public sealed partial class GameLib
{
    /// <summary>HP as the rules have them and as they are shown; the most there can be when not idle.</summary>
    public readonly int[] btl_chr_hp = new int[12], btl_chr_hp_write = new int[12], btl_chr_hp_max_kp = new int[12];

    /// <summary>MP as they are shown, and the most there can be when not idle.</summary>
    public readonly int[] btl_chr_sp_write = new int[12], btl_chr_sp_max_kp = new int[12];

    /// <summary>States, and marks of skills that last.</summary>
    public readonly int[] btl_chr_stat = new int[12], btl_chr_flg3 = new int[12];

    /// <summary>Jobs of the party's fighters.</summary>
    public readonly sbyte[] btl_chr_shokugyou = new sbyte[4];

    /// <summary>Rows: 0 front, 1 middle, 2 back.</summary>
    public readonly short[] btl_chr_pos = new short[12];

    /// <summary>The fighters in the order of their turns.</summary>
    public readonly short[] btl_act_que_tbl = new short[12];

    /// <summary>Effects that the jobs of the fighting team give it, -1 for none.</summary>
    public short btl_jinkei_type = -1, btl_jinkei_type2 = -1;

    /// <summary>The fighter has thrown away all gold once in this battle.</summary>
    public readonly bool[] money_dream_use_flg = new bool[12];

    /// <summary>What the battle brings on top of its reward.</summary>
    public int btl_get_exp_bonus, btl_get_gold_bonus, btl_get_skill_point_bonus;
}
