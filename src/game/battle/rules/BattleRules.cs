namespace Tollmire.Battle.Rules;

/// <summary>What happens in a battle.</summary>
public sealed partial class BattleRules(gameSystem game) : Subsystem(game)
{
    /// <summary>Whether a skill is one of magic or of strength.</summary>
    public ActionKind btl_com_dat_get(int skl_dat)
    {
        const int FirstJobSkill = 38;
        Skill skill = data.Skill(skl_dat);
        if (skl_dat < FirstJobSkill) return ActionKind.Magic;
        bool magic = skill.Kind switch
        {
            SkillKind.Blows or SkillKind.Blow => skill.IsBlowOfMind,
            SkillKind.Harm or SkillKind.Support when skill.Family == 0 => false,
            _ => skill.Effect2 != SkillEffect.MagicOfStrength,
        };
        return magic ? ActionKind.Magic : ActionKind.Strength;
    }

    /// <summary>HP that a healing skill gives back.</summary>
    public int heel_hp_damage_get(int use_chr_mnd, int skl_no, int idx)
    {
        Skill skill = data.Skill(skl_no);
        int heal = use_chr_mnd * skill.Power / 100;
        return skill.Param == -1 ? heal : Math.Min(Math.Max(heal, 0), skill.Param * 10);
    }

    /// <summary>Members who stand in the front row; a mode leaves out whose turn it is.</summary>
    public int chr_forward_get(int mode)
    {
        int count = 0;
        for (int i = 0; i < fight.btl_ply_max; i++)
            if (app.btl_chr[i].pos == 0 && app.btl_chr[i].hp_write > 0 && (mode == 0 || fight.btl_act_que_tbl[0] != i)) count++;
        return count;
    }
}
