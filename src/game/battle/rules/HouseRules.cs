// What the arena asks of its guests. It holds for those who are told what to do, and for those who fight by themselves.
namespace Tollmire.Battle.Rules;

public sealed partial class BattleRules
{
    internal const int WithoutSkills = 2, WithoutMagic = 5;

    /// <summary>Grade x 3 + rank; outside of the arena -1.</summary>
    internal int HouseRule => IsArena ? ArenaMatch : -1;

    /// <summary>One course goes without the skills of jobs, one without magic and healing.</summary>
    public bool HouseAllows(int skill_no) => HouseRule switch
    {
        WithoutSkills => party.skill_job_get(skill_no) < 0,
        WithoutMagic => btl_com_dat_get(skill_no) != ActionKind.Magic && data.Skill(skill_no).Kind != SkillKind.Healing,
        _ => true,
    };
}
