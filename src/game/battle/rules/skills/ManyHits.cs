// Skills that strike again and again: all their blows are decided when the skill is launched, and seen one after the other.
namespace Tollmire.Battle.Rules;

public sealed partial class BattleRules
{
    /// <summary>
    /// No more than ten targets are kept for one launch. CollectTargets stops at this bound, so
    /// struckTargets cannot overflow.
    /// </summary>
    const int MostHit = 10;

    /// <summary>Whom such a skill can hit, and whom critically: as soon as that has been seen it is no news any more.</summary>
    readonly int[] struckTargets = new int[MostHit];
    /// <summary>
    /// Both are indexed by fighter, not by place in struckTargets. The first holds for all blows of
    /// the launch, while the second goes false once TellCritical has shown the mark.
    /// </summary>
    readonly bool[] struckCritically = new bool[Fighter.Most], tellsCritical = new bool[Fighter.Most];

    /// <summary>Decides all blows of the skill that is launched.</summary>
    public void ResolveHits()
    {
        Skill skill = Used;
        int blows = skl_atk_num_get(turn.skillIdxSta, Actor.hp_write, turn.btl_keep_sp, Luck.Any, fight.Actor);
        // The targets must be copied before btl_target_reset, because StrikeOnce registers them
        // anew as the blows reach them.
        int count = CollectTargets();
        btl_target_reset();
        for (int blow = 0; blow < blows; blow++)
        {
            int wait = view.ShowsEffects ? WaitOf(blow) : 0;
            if (skill.Kind is SkillKind.Blows or SkillKind.BlowsAtOnce)
            {
                // Here each blow reaches all targets, while other kinds draw one target per blow:
                // 3 blows at 2 targets make 6 strikes here, but 3 there.
                for (int i = 0; i < count; i++) StrikeOnce(struckTargets[i], wait, blow == blows - 1);
            }
            else StrikeOnce(DrawTarget(count), wait, blow == blows - 1);
        }
    }

    int CollectTargets()
    {
        int count = 0;
        Array.Clear(struckCritically);
        for (int i = 0; i < fight.tag_set_idx_max && count < MostHit; i++)
        {
            int idx = fight.btl_tag_set_tbl[i];
            if (idx == -1) continue;
            struckTargets[count++] = idx;
            // The verdict comes back in turn.atk_critical_flg, which the next target overwrites,
            // so it is copied at once.
            skl_critical_chk(fight.Actor, idx);
            struckCritically[idx] = tellsCritical[idx] = turn.atk_critical_flg;
            turn.dam_req_idx = (sbyte)idx;
        }
        return count;
    }

    int DrawTarget(int count)
    {
        // Without anybody alive, or with a count of 0, the drawing below would never end or would
        // divide by zero.
        bool any = false;
        for (int i = 0; i < count; i++) any |= Of(struckTargets[i]).hp > 0;
        if (!any) return SideOf(fight.Attack_Target).First;
        int idx;
        do idx = struckTargets[sys.srnd() % count]; while (Of(idx).hp < 1);
        return idx;
    }

    /// <summary>Frames from the launch until the number of a blow.</summary>
    public int WaitOf(int blow)
    {
        // A row starts with its skill. A negative second entry means a start and a step: {s, -1,
        // 20, 5} gives blow 2 a wait of 20 + 2 * 5 = 30. Otherwise the waits are listed one by
        // one, and blows beyond the list get 0.
        foreach (short[] skill in data.ran_dam_draw_wait)
            if (skill[0] == turn.skillIdxSta) return skill[1] < 0 ? skill[2] + blow * skill[3] : blow + 1 < skill.Length ? skill[blow + 1] : 0;
        return 0;
    }

    void StrikeOnce(int idx, int wait, bool last)
    {
        Skill skill = Used;
        if (!target_set_chk(idx)) idx = btl_target_set(idx);
        fight.attack_hit_flg = true;
        turn.other_flg &= ~Course.CriticalBlow;
        // A reflected blow strikes the actor, who is critical only if he was himself among the
        // collected targets.
        if (reflect_chk(idx)) idx = fight.Actor;

        if (skill.Kind < SkillKind.Harm)
        {
            int damage = DamageOfBlow(idx);
            bool critical = damage > 0 && struckCritically[idx];
            if (critical)
            {
                if (tellsCritical[idx]) TellCritical(idx, wait);
                damage = OfCritical(idx, damage);
                // Whoever falls at once gets no number, and a damage of 0 also keeps the confusion
                // below away.
                if (FellsAtOnce(fight.Actor, idx)) damage = 0;
                else damage = Show(idx, damage, wait + NextNumber, NumberKind.Critical);
            }
            else damage = Show(idx, damage, wait, NumberKind.Hp);
            if (damage != 0 && Of(idx).def != Impenetrable && skill.Effect == SkillEffect.Confusion)
                kyoutuu_stat_set(idx, Ailment.Confusion, skill.Param2, wait + 3 + (critical ? NextNumber : 0));
        }
        view.skl_ran_efe_req(wait, idx, last);
    }

    /// <summary>
    /// Damage comes in positive and is passed on as a negative change. Only a change that is not 0
    /// counts for the combo.
    /// </summary>
    int Show(int idx, int damage, int wait, NumberKind kind)
    {
        int taken = dam_draw_req_sub(idx, -damage, wait, kind);
        if (taken != 0) skl_combo_num_add();
        return taken;
    }

    void TellCritical(int idx, int wait)
    {
        tellsCritical[idx] = false;
        fight.ran_critical_flash_wait = (byte)wait;
        dam_draw_req(idx, 0, NumberKind.CriticalMark, 4, wait);
    }

    int DamageOfBlow(int idx)
    {
        Skill skill = Used;
        int damage = btl_damage_get(fight.Actor, idx, fight.btl_com_dat == ActionKind.Magic);
        // Damage of 1 or less is left as it is. Anything more is scaled in percent but stays at
        // least 1: 40 at power 50 gives 20, and 2 at power 30 gives 1 instead of 0.
        if (damage > 1)
        {
            long power = skill.Effect is SkillEffect.AddsLuck or SkillEffect.StrongAtTimes ? RarePower(idx, skill.Power) : skill.Power;
            damage = (int)Math.Max(damage * power / 100, 1);
        }
        if (ace_shade_chk(idx)) damage = 0;
        if (skill.Effect != SkillEffect.EachBlowMayMiss) return damage;
        fight.attack_hit_flg = true;
        return Roll() <= skill.Param2 || Actor.Has(Mark3.NeverMisses) ? damage : 0;
    }
}
