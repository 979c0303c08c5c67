// Skills that help outside of battles.
using static Tollmire.Party.CharacterRecord;

namespace Tollmire.Party;

public sealed partial class PartyModel
{
    /// <summary>Somebody can use skills: he stands and is neither paralyzed nor confused.</summary>
    public bool CanAct(int chr) => Member(chr).Hp > 0 && !Member(chr).Has(Paralyzed | Confused);

    /// <summary>A skill heals or cures a member, or everybody when it is for more than one. It costs the user only what has worked.</summary>
    public UseResult UseSkill(int user, int skill_no, int chr)
    {
        Skill skill = data.Skill(skill_no);
        int heal = rules.heel_hp_damage_get(Stat(user, Int), skill_no);
        bool helped = false;
        if (skill.Target == TargetKind.One) helped = Help(chr, skill, heal);
        else foreach (short member in Members) helped |= Help(member, skill, heal);
        if (!helped) return heal == 0 && skill.Effect != SkillEffect.None ? UseResult.NoUse : UseResult.AtMost;
        PaySkill(user, skill_no);
        return UseResult.Helped;
    }

    public void PaySkill(int user, int skill_no)
    {
        Record(user).Mp -= (short)FieldCost(user, data.Skill(skill_no).MpCost);
        Update_Counter(hensu_skills_on_field, 1);
    }

    bool Help(int chr, Skill skill, int heal)
    {
        int status = Member(chr).Status;
        bool helped = Cure(chr, CuredBy(skill.Effect, status) | CuredBy(skill.Effect2, status));
        if (skill.Effect == SkillEffect.BringDown) helped = BringDownOrUp(chr);
        if (skill.Kind != SkillKind.Healing || skill.Has(SkillEffect.CureAll) || heal <= 0 || Member(chr).Hp < 1) return helped;
        int most = chr_para_get(chr, Parameter.MostHp);
        return Refill(chr, skill.Effect switch
        {
            SkillEffect.HealHp => most * skill.Power / 100,
            SkillEffect.ReviveWhole => most,
            _ => heal,
        }, 0) || helped;
    }

    static int CuredBy(SkillEffect effect, int status) => effect switch
    {
        SkillEffect.CurePoison => Poisoned,
        SkillEffect.CureParalysis => Paralyzed,
        SkillEffect.CureAll => Poisoned | Paralyzed,
        SkillEffect.CureParalysisOrPoison => (status & Paralyzed) != 0 ? Paralyzed : Poisoned,
        SkillEffect.Revive => Idle,
        SkillEffect.ReviveWhole => Poisoned | Paralyzed | Idle,
        _ => 0,
    };

    /// <summary>Whoever hovers is safe from floors that hurt, and for some rounds of the next battle from more than that.</summary>
    bool BringDownOrUp(int chr)
    {
        const int Rounds = 5;
        ref short status = ref Record(chr).Status;
        status ^= SafeOnFloors;
        int place = hensu.AsSpan(Teams + TeamSize * hensu[CurrentTeam], TeamSize).IndexOf((short)chr);
        if (place >= 0) hensu[Battle.Flow.BattleFlow.HoveringFor + place] = (short)((status & SafeOnFloors) != 0 ? Rounds : 0);
        return true;
    }
}
