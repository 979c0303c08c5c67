// Which skill a member uses who fights by himself: the strongest that makes sense, or one that supports him.
namespace Tollmire.Battle.Rules;

sealed partial class Tactics
{
    /// <summary>Skills that come into question, the first to be tried first.</summary>
    readonly List<int> candidates = [];

    Attempt UseStrongest(int idx, Deed deed, int enemy)
    {
        const int NothingButMagic = 6, NoMagic = 5, MostTries = 4;
        Fighter member = rules.Of(idx);
        Order order = OrderOf(idx);
        party.use_skill_list_set(party.CharacterOf(idx), deed == Deed.Magic ? NothingButMagic : NoMagic);
        if (party.have_item_list_max == 0) return Attempt.NothingToUse;

        bool isTime = (member.brain_action_time > 5 || member.turn == 1) && !fight.btl_esc_flg && rules.Roll() < 60;
        bool supports = isTime || order == Order.Defender;
        if (supports)
        {
            member.brain_action_time = 0;
            ListCandidates(SkillKind.Support, SkillKind.Support);
        }
        else
        {
            ListCandidates(SkillKind.Spell, SkillKind.Harm - 1);
            SortByPower(idx);
        }
        if (candidates.Count == 0) return Attempt.NothingToUse;

        int tries = order == Order.Onslaught ? candidates.Count : Math.Min(candidates.Count, MostTries);
        for (int i = 0; i < tries; i++)
        {
            int skill = candidates[i];
            if (rules.Roll() >= ChanceOf(skill, idx) && i < candidates.Count - 1) continue;
            if (IsWorthUsing(skill, idx, ref enemy)) return Give(CommandCode.Skill, skill, supports ? idx : enemy);
        }
        return Attempt.Failed;
    }

    /// <summary>Takes skills of some kinds from the list of those that are learned, the last first.</summary>
    void ListCandidates(SkillKind first, SkillKind last)
    {
        candidates.Clear();
        for (int i = party.have_item_list_max - 1; i >= 0; i--)
        {
            int skill = party.have_item_list[i];
            SkillKind kind = data.Skill(skill).Kind;
            if (kind >= first && kind <= last && (kind != SkillKind.Support || data.sup_skill_tbl.Contains(skill))) candidates.Add(skill);
        }
    }

    /// <summary>How many blows there will be may be a matter of luck: then it is asked anew for each comparison.</summary>
    void SortByPower(int idx)
    {
        for (int i = 0; i + 1 < candidates.Count; i++)
        {
            int power = PowerOf(candidates[i], idx);
            for (int j = i + 1; j < candidates.Count; j++)
            {
                int other = PowerOf(candidates[j], idx);
                if (power >= other) continue;
                (candidates[i], candidates[j], power) = (candidates[j], candidates[i], other);
            }
        }
    }

    int PowerOf(int skill_no, int idx)
    {
        Fighter member = rules.Of(idx);
        Skill skill = data.Skill(skill_no);
        bool whole = member.hp_write == member.hp_max && member.sp_write == member.sp_max;
        if (whole && skill.Effect2 == SkillEffect.StrongWhenWhole) return skill.Param3;

        long power = skill.StrikesOften ? skill.Power * rules.skl_atk_num_get(skill_no, member.hp_write, member.sp_write, Luck.Any, idx) : skill.Power;
        return (int)(skill.Effect switch
        {
            SkillEffect.ByOwnHp => power * member.hp_write / BattleRules.AtLeastOne(member.hp_max),
            SkillEffect.ByOwnMp => power * member.sp_write / BattleRules.AtLeastOne(member.sp_max),
            SkillEffect.ByLostHp => power * (member.hp_max - member.hp_write) / BattleRules.AtLeastOne(member.hp_max),
            SkillEffect.StrongWhenEven when member.hp_write % 2 == 0 => 2 * power,
            SkillEffect.StrongAtOneOfAll => skill.Param3,
            SkillEffect.MoreByLevel => Math.Min(power + member.lv * skill.Param, 100 * skill.Param3),
            _ => power,
        });
    }

    /// <summary>Whatever takes long to prepare is used in every second case only, and never at once, except by those who attack with all they have.</summary>
    int ChanceOf(int skill, int idx)
    {
        const int UsualSpeed = 10;
        if (data.Skill(skill).Speed == UsualSpeed) return 100;
        return rules.Of(idx).turn == 1 ? 0 : OrderOf(idx) == Order.Onslaught ? 100 : 50;
    }

    /// <summary>Somebody is able to use the skill and it will do something; for that another enemy may be aimed at.</summary>
    bool IsWorthUsing(int skill_no, int idx, ref int target)
    {
        Skill skill = data.Skill(skill_no);
        ReadOnlySpan<short> never = data.jidou_non_use_skill_kouka_list;
        return rules.HouseAllows(skill_no) && HasEffect(skill, idx, ref target) && skill.Target is not (TargetKind.Everybody or TargetKind.EverybodyAtRandom)
            && skill.Effect != SkillEffect.ReviveFallen && !never.Contains((short)skill.Effect) && !never.Contains((short)skill.Effect2)
            && party.skill_use_chk(idx, skill_no, rules.Of(idx).hp_write, rules.Of(idx).sp_write, 1) == 0;
    }

    /// <summary>
    /// Nobody is poisoned twice. When the first effect is in vain, the second doesn't make up for it, but there may be somebody else to aim at.
    /// </summary>
    bool HasEffect(Skill skill, int idx, ref int target)
    {
        bool inVain = false;
        foreach (SkillEffect effect in (ReadOnlySpan<SkillEffect>)[skill.Effect, skill.Effect2])
        {
            if (effect is < SkillEffect.LowerAgility or > SkillEffect.Confusion || Concerns(skill, effect, idx, target))
            {
                if (inVain) continue;
                return true;
            }
            inVain = true;
            if (skill.Target >= TargetKind.Side) continue;
            for (int enemy = fight.btl_ply_max; enemy < fight.btl_chr_max; enemy++)
            {
                if (rules.Of(enemy).hp < 1 || !CanGet(enemy, effect, idx)) continue;
                target = enemy;
                return true;
            }
        }
        return !inVain;
    }

    /// <summary>The target can get what a skill brings; of a whole side everybody, or in an onslaught anybody.</summary>
    bool Concerns(Skill skill, SkillEffect effect, int idx, int target)
    {
        if (skill.Target < TargetKind.Side) return CanGet(target, effect, idx);
        int count = 0, others = 0;
        for (int enemy = fight.btl_ply_max; enemy < fight.btl_chr_max; enemy++)
        {
            if (rules.Of(enemy).hp < 1 || IsSafeFrom(enemy, effect)) continue;
            if (CanGet(enemy, effect, idx)) count++;
            else others++;
        }
        return count > 0 && (others == 0 || OrderOf(idx) == Order.Onslaught);
    }

    bool IsSafeFrom(int target, SkillEffect effect) => effect > SkillEffect.LowerMind && rules.NothingAils(target);

    /// <summary>Who attacks with all he has also renews what has lasted for a round.</summary>
    bool CanGet(int target, SkillEffect effect, int idx)
    {
        Ailment state = BattleRules.AilmentOf(effect);
        Timed timed = effect <= SkillEffect.LowerMind ? BattleRules.ChangeCounters[effect - SkillEffect.LowerAgility] : BattleRules.CounterOf(state);
        return !IsSafeFrom(target, effect)
            && (!rules.Of(target).Has(state) || OrderOf(idx) == Order.Onslaught && rules.Of(target).stat_counter[(int)timed].count > 0);
    }
}
