// The damage of a skill, and what follows from it: gains for the user, recoil, and ailments that come with the pain.
namespace Tollmire.Battle.Rules;

public sealed partial class BattleRules
{
    /// <summary>
    /// The order counts: stealing comes even when no damage follows, and ailments come only after
    /// the damage, when it is known whether the target was felled at once.
    /// </summary>
    void FinishHarm(Hit hit)
    {
        Skill skill = Used;
        if (skill.Has(SkillEffect.Steal))
        {
            skill_steal_set(hit.Idx);
            if (IsMember(fight.Actor)) Actor.steal_kaisuu++;
        }
        // Such hits deal no damage, and of the things that come afterwards only weariness can
        // still follow.
        if (skill.Kind == SkillKind.Harm || hit.NoDamage)
        {
            if (skill.Effect2 == SkillEffect.Weariness) kyoutuu_stat_set(hit.Idx, Ailment.Weariness, skill.Param2, hit.Step);
            return;
        }
        fight.attack_hit_flg = true;
        // Skills that strike often have had their damage in StrikeOnce, so it is not dealt again,
        // but what follows from it still comes.
        if (!skill.StrikesOften && !DealDamage(hit)) return;
        if (Of(hit.Idx).def != Impenetrable) AddAfterwards(hit);
        ref_dam_set();
    }

    /// <summary>Says whether the target has not been felled at once.</summary>
    bool DealDamage(in Hit hit)
    {
        int damage = DamageOf(hit.Idx);
        // The flag was set before the damage was worked out. If it is off by now, the attack has
        // missed and the damage is 0.
        if (!fight.attack_hit_flg) damage = 0;
        NumberKind kind = NumberKind.Hp;
        int wait = hit.Delay;
        if (Used.Effect != SkillEffect.AllButOneHp) skl_critical_chk(fight.Actor, hit.Idx);
        if (turn.atk_critical_flg)
        {
            if (FellsAtOnce(fight.Actor, hit.Idx)) return false;
            // The mark comes at once and the number one step later, which is why wait grows below.
            dam_draw_req(hit.Idx, 0, NumberKind.CriticalMark, 4, 0);
            damage = OfCritical(hit.Idx, damage);
            kind = NumberKind.Critical;
            wait += NextNumber;
        }
        if (Used.Effect == SkillEffect.Drain) Drain(hit.Idx, damage, kind, wait);
        else TakeDamage(hit, damage, kind, wait);
        return true;
    }

    /// <summary>
    /// Normally half is added, rounded down: 101 becomes 151, and 0 stays 0. Against HugeCriticals
    /// the factor is 150, worked out as long and then limited by Cap.
    /// </summary>
    int OfCritical(int idx, int damage) =>
        !IsMember(idx) && FoeOf(idx).dat.Is(MonsterMark.HugeCriticals) ? Cap(150L * damage) : damage + damage / 2;

    /// <summary>
    /// Takes a long so that a product can be limited before it is cut to int. The result is never
    /// below 1, so callers must keep a damage of 0 away if it is to stay 0.
    /// </summary>
    static int Cap(long damage) => (int)Math.Clamp(damage, 1, MostDamage);

    int DamageOf(int idx)
    {
        Skill skill = Used;
        switch (skill.Effect)
        {
            // With Param3 10, level 9 and power 150 this gives 10 * 10 * 150 / 100 = 150. The
            // effects in this switch do not go through PowerAt.
            case SkillEffect.ByLevel: return skill.Param3 * (Actor.lv + 1) * skill.Power / 100;
            case SkillEffect.ReturnDamage: return (int)(-(long)Actor.damage_keep * skill.Power / 100);
            case SkillEffect.PartOfHp or SkillEffect.WholeFormula or SkillEffect.FixedDamage: return btl_damage_get(fight.Actor, idx, true);
        }
        // Cleared first, because it is read right after btl_damage_get. If it is set by then, the
        // damage is taken as it is, without the power.
        turn.hinshi_hit_flg = false;
        int damage = btl_damage_get(fight.Actor, idx, skill.Kind != SkillKind.Blow || skill.IsBlowOfMind);
        return damage <= 1 || turn.hinshi_hit_flg ? damage : Cap((long)damage * PowerAt(idx) / 100);
    }

    /// <summary>The power of a skill in percent, as it is at this moment.</summary>
    long PowerAt(int idx)
    {
        Skill skill = Used;
        long power = skill.Effect switch
        {
            SkillEffect.MoreWithEachDigIn => skill.Power + skill.Param * Actor.hard_skin_num,
            SkillEffect.MoreWithEachMeal => skill.Power + skill.Param * Actor.kenbutu_num,
            SkillEffect.ByOwnHp => (long)skill.Power * turn.btl_keep_hp / Math.Max(Actor.hp_max_kp, 1),
            _ => RarePower(idx, skill.Power),
        };
        // HP are compared as btl_keep_hp holds them, MP as they are now. If both are full, Param3
        // replaces the power worked out above.
        bool whole = turn.btl_keep_hp == Actor.hp_max && Actor.sp_write == Actor.sp_max;
        return skill.Effect2 == SkillEffect.StrongWhenWhole && whole ? skill.Param3 : power;
    }

    void TakeDamage(in Hit hit, int damage, NumberKind kind, int wait)
    {
        Skill skill = Used;
        if (skill.Effect2 == SkillEffect.HealsAtTimes && Roll() < 33) damage = -damage;
        int taken = dam_draw_req_sub(hit.Idx, -damage, wait, kind);
        if (taken != 0) skl_combo_num_add();
        // What was taken is negative, and so is the recoil: -200 with Param 25 costs the actor 50
        // HP.
        if (skill.Effect == SkillEffect.Recoil) dam_draw_req_sub(fight.Actor, taken * skill.Param / 100, hit.Delay);
    }

    /// <summary>Takes HP or MP and gives the user a part of it, in tenths.</summary>
    void Drain(int idx, int damage, NumberKind kind, int wait)
    {
        const int NextGain = 14;
        Skill skill = Used;
        fight.btl_pha = battle_phase_skill_hit;
        if (skill.Param == SkillWord.Mp)
        {
            int mp = dam_draw_req(idx, -damage, NumberKind.Mp, NumberTime, wait);
            if (ace_shade_chk(fight.Actor)) ShowMiss(fight.Actor, turn.damage_wait + 34, MpTime);
            else dam_draw_req(fight.Actor, mp * skill.Param2 / -10, NumberKind.Mp, MpTime, turn.damage_wait + 34);
            // Moves the gain from the next target further back, so that the gains are seen one
            // after another.
            turn.damage_wait += NextGain;
            return;
        }
        // The actor cannot drain HP from himself, so nothing happens when he is the one hit.
        if (skill.Param is SkillWord.Hp or SkillWord.MpForHp && idx == fight.Actor) return;

        int taken = dam_draw_req_sub(idx, -damage, wait, kind);
        if (taken != 0) skl_combo_num_add();
        if (skill.Param is not (SkillWord.Hp or SkillWord.MpForHp))
        {
            // Other parameters give nothing yet. The loss is kept here, still negative, and
            // ShareDrain hands it out when all targets have been hit.
            Of(idx).drain_damage = taken;
            return;
        }
        // Param2 counts tenths, and the negative divisor turns the loss into a gain: -100 with
        // Param2 5 gives 50. A gain of MP is raised to 1 if it comes out as 0.
        int gain = taken * skill.Param2 / -10;
        wait = turn.damage_wait + 24;
        if (ace_shade_chk(fight.Actor)) ShowMiss(fight.Actor, wait, MpTime);
        else if (skill.Param == SkillWord.Hp) dam_draw_req_sub(fight.Actor, gain, wait);
        else dam_draw_req(fight.Actor, gain == 0 ? 1 : gain, NumberKind.Mp, MpTime, wait);
        turn.damage_wait += NextGain;
    }

    void AddAfterwards(in Hit hit)
    {
        Skill skill = Used;
        // Only the first effect that fits is added, so a skill with both weariness and idleness
        // brings weariness alone.
        if (skill.Effect2 == SkillEffect.TurnRound) TurnRound(hit);
        else if (skill.Effect2 == SkillEffect.Weariness) kyoutuu_stat_set(hit.Idx, Ailment.Weariness, skill.Param2, hit.Step);
        else if (skill.Effect == SkillEffect.Idleness) kyoutuu_stat_set(hit.Idx, Ailment.Idleness, skill.Param, hit.Step);
        else if (skill.Effect2 == SkillEffect.Fury) kyoutuu_stat_set(hit.Idx, Ailment.Fury, skill.Param2, hit.Step);
        else if (skill.Effect2 == SkillEffect.BringDown) LiftOrBringDown(hit);
    }
}
