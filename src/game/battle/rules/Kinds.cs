// What kind of action a skill is, and what healing gives.
namespace Tollmire.Battle.Rules;

public sealed partial class BattleRules
{
    /// <summary>Whether a skill is one of magic or of strength.</summary>
    public ActionKind btl_com_dat_get(int skl_dat)
    {
        Skill skill = data.Skill(skl_dat);
        if (party.skill_job_get(skl_dat) < 0) return ActionKind.Magic;
        bool magic = skill.Kind switch
        {
            SkillKind.Blows or SkillKind.Blow => skill.IsBlowOfMind,
            SkillKind.Harm or SkillKind.Support when skill.Family == 0 => false,
            _ => skill.Effect2 != SkillEffect.MagicOfStrength,
        };
        return magic ? ActionKind.Magic : ActionKind.Strength;
    }

    /// <summary>HP that a healing skill gives back.</summary>
    public int heel_hp_damage_get(int use_chr_mnd, int skl_no)
    {
        Skill skill = data.Skill(skl_no);
        int heal = use_chr_mnd * skill.Power / 100;
        return skill.Param == -1 ? heal : Math.Min(Math.Max(heal, 0), skill.Param * 10);
    }
}
