namespace Tollmire.Battle.Rules;

/// <summary>What happens in a battle.</summary>
public sealed partial class BattleRules(gameSystem game) : Subsystem(game)
{
    /// <summary>2 for a skill of magic, 9 for one of strength.</summary>
    public int btl_com_dat_get(int skl_dat)
    {
        const int Magic = 2, Strength = 9;
        short[] skill = data.skill_data_tbl[skl_dat];
        if (skl_dat < 38) return Magic;
        return skill[3] switch
        {
            2 or 4 => skill[10] == 118 || skill[13] == -9 ? Magic : Strength,
            9 or 11 when skill[2] == 0 => Strength,
            _ => skill[10] == 119 ? Strength : Magic,
        };
    }

    /// <summary>HP that a healing skill gives back.</summary>
    public int heel_hp_damage_get(int use_chr_mnd, int skl_no, int idx)
    {
        short[] skill = data.skill_data_tbl[skl_no];
        int heal = use_chr_mnd * skill[8] / 100;
        return skill[12] == -1 ? heal : Math.Min(Math.Max(heal, 0), skill[12] * 10);
    }

    /// <summary>Members who stand in the front row; a mode leaves out whose turn it is.</summary>
    public int chr_forward_get(int mode)
    {
        int count = 0;
        for (int i = 0; i < app.btl_ply_max; i++)
            if (app.btl_chr_pos[i] == 0 && app.btl_chr_hp_write[i] > 0 && (mode == 0 || app.btl_act_que_tbl[0] != i)) count++;
        return count;
    }
}
