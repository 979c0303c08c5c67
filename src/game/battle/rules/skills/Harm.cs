// Skills that harm. What they do besides their damage comes first: ailments, weakening, and whatever else is written in their two effects.
namespace Tollmire.Battle.Rules;

public sealed partial class BattleRules
{
    void Harm(Hit hit)
    {
        Fighter target = Of(hit.Idx);
        // Either mark stops the whole hit, but only ShieldOnce is used up by it. The return comes
        // before Actor loses SkillReady and before FinishHarm.
        if (target.Has(Mark.ShieldOnce | Mark.Shield))
        {
            target.Lose(Mark.ShieldOnce);
            ShowMiss(hit.Idx, hit.Delay);
            return;
        }

        Skill skill = Used;
        Actor.Lose(Mark.SkillReady);
        hit.Step = skill.Kind == SkillKind.Harm ? 0 : NextNumber - 1;
        // StrikesOften is asked first, so such a skill adds its effects even to an Impenetrable
        // target. For other skills that defence keeps out both effects, unless the first is
        // KeepsFromFleeing, which lets the second in as well.
        if (skill.StrikesOften) AddToBlows(ref hit);
        else if (target.def != Impenetrable || skill.Effect == SkillEffect.KeepsFromFleeing) BothEffects(ref hit);
        else
        {
            if (skill.Effect is not (SkillEffect.Steal or SkillEffect.Drop or SkillEffect.FixedDamage)) ShowMiss(hit.Idx, hit.When);
            hit.Step = NextNumber;
        }
        FinishHarm(hit);
    }

    void BothEffects(ref Hit hit)
    {
        Skill skill = Used;
        foreach (SkillEffect effect in (ReadOnlySpan<SkillEffect>)[skill.Effect, skill.Effect2])
        {
            // Cleared before each effect so that the checks below judge this one alone. After the
            // loop the flag tells only of the last effect tried.
            fight.attack_hit_flg = false;
            AddEffect(effect, ref hit);
            // Effects in ShowsFailure show a miss on anybody, an ailment that is the skill's
            // purpose only on an enemy. If Sleep comes first and fails on an enemy, the miss is
            // shown and the second effect is still tried.
            if ((ShowsFailure(effect) || !IsMember(hit.Idx) && IsAllItBrings(skill, effect)) && !fight.attack_hit_flg)
            {
                ShowMiss(hit.Idx, hit.When, NumberTime);
                hit.Step = NextNumber;
            }
            if (effect == SkillEffect.Fell && fight.attack_hit_flg) return;
            if (fight.attack_hit_flg && skill.Kind == SkillKind.Harm && IsMember(hit.Idx) && effect != SkillEffect.RaiseAll) StartBack(hit.Idx);
            // Fury from a harming skill ends the loop whether it took hold or not. The check
            // stands below StartBack so that a member who got it still starts back.
            if (effect == SkillEffect.Fury && skill.Kind == SkillKind.Harm) return;
        }
    }

    /// <summary>The player is told when one of these comes to nothing.</summary>
    static bool ShowsFailure(SkillEffect effect) => effect is SkillEffect.Provoke or SkillEffect.Sell or SkillEffect.PassOnAilments or SkillEffect.Appraise
        or SkillEffect.HalfOrOne or SkillEffect.HpOrMpToOne or SkillEffect.Fell;

    /// <summary>An ailment for which the skill is used: it does no damage.</summary>
    static bool IsAllItBrings(Skill skill, SkillEffect effect) =>
        skill.Kind == SkillKind.Harm && effect == skill.Effect && (AilmentRow.BroughtByEffect(effect) != null
        || effect is SkillEffect.Paralysis or SkillEffect.Sleep or SkillEffect.Confusion
            or SkillEffect.Fury or SkillEffect.PoisonOrParalysis or SkillEffect.AnyAilment);

    /// <summary>A member who is not hurt, but harmed.</summary>
    void StartBack(int idx)
    {
        const int Pain = 15;
        // Read before Hurt is requested, so that the motion asked for afterwards is the one he had
        // until now.
        Motion rests = Of(idx).cobj_ani_type;
        view.btl_animation_req(idx, Motion.Hurt);
        view.btl_animation_req2(idx, rests, Pain);
    }

    /// <summary>
    /// Returns nothing: callers learn from fight.attack_hit_flg whether the effect landed, and
    /// hit.Step moves on so that what is shown next comes later.
    /// </summary>
    void AddEffect(SkillEffect effect, ref Hit hit)
    {
        Skill skill = Used;
        switch (effect)
        {
            case SkillEffect.Paralysis:
                // Param3 is a word here, not an amount: ChanceInP2 says that the chance stands in
                // Param2 instead of Param.
                kyoutuu_stat_set(hit.Idx, Ailment.Paralysis, skill.Param3 == SkillWord.ChanceInP2 ? skill.Param2 : skill.Param, hit.Step);
                break;
            case SkillEffect.Sleep:
                kyoutuu_stat_set(hit.Idx, Ailment.Sleep, skill.Param, hit.Step);
                // Weariness depends on the flag that Sleep has just left; once Sleep has landed,
                // it is set with Sure.
                if (fight.attack_hit_flg && skill.Param3 == SkillWord.AndWeariness) kyoutuu_stat_set(hit.Idx, Ailment.Weariness, Sure, hit.Step + 10);
                break;
            case SkillEffect.Confusion:
                kyoutuu_stat_set(hit.Idx, Ailment.Confusion, skill.Param, hit.Step);
                hit.NoDamage |= fight.attack_hit_flg && skill.Param3 == SkillWord.Unhurt;
                break;
            case SkillEffect.PoisonOrParalysis:
                // One roll picks the ailment, so a target gets one of the two and never both from
                // this effect.
                kyoutuu_stat_set(hit.Idx, Roll() < 50 ? Ailment.Poison : Ailment.Paralysis, skill.Param, hit.Step);
                break;
            case SkillEffect.AnyAilment:
                if (skill.Param == 0 || skill.Param3 == SkillWord.AllOfThem) AllAilments(hit.Idx, skill.Param2);
                break;

            // This case and the next must stand before the range below, which covers the same
            // effects and would lower one value only.
            case SkillEffect.LowerAgility when skill.Param3 == SkillWord.AndDefense:
                LowerTwo(Change.AgilityDown, Change.DefenseDown, ref hit);
                break;
            case SkillEffect.LowerStrength when skill.Param3 is SkillWord.StrengthAndMind or SkillWord.StrengthAndDefense:
                LowerTwo(Change.StrengthDown, skill.Param3 == SkillWord.StrengthAndMind ? Change.MindDown : Change.DefenseDown, ref hit);
                break;
            case >= SkillEffect.LowerAgility and <= SkillEffect.LowerMind:
                // The cast needs Change to have the same numbers as SkillEffect from LowerAgility
                // to LowerMind; renumbering one of them alone would lower the wrong value.
                para_chg_dat_set(hit.Idx, (Change)effect, skill.Param, hit.Step);
                Landed(ref hit, NextNumber);
                break;
            case SkillEffect.LowerAll:
                para_all_down_set(hit.Idx, skill.Param, 100, hit.Delay, skill.Param2);
                Landed(ref hit, 0);
                break;
            case SkillEffect.TakeBackRaises:
                TakeBackRaises(hit.Idx);
                break;

            case SkillEffect.Provoke:
                Provoke(ref hit);
                break;
            case SkillEffect.AimAtAnother or SkillEffect.AimAtTheFront:
                SendToAnother(hit.Idx, effect == SkillEffect.AimAtTheFront);
                break;
            case SkillEffect.SendBack:
                if (IsMember(hit.Idx)) Of(hit.Idx).pos = 1;
                break;
            case SkillEffect.Slow:
                btl_chr_flg_set(hit.Idx, Mark2.Slowed);
                stat_counter_set(hit.Idx, Timed.Slowness, 2, 2);
                break;
            case SkillEffect.PassOnAilments:
                PassOnAilments(hit.Idx);
                break;

            case SkillEffect.Appraise:
                btl_chr_flg_set(hit.Idx, Mark3.Appraised);
                break;
            case SkillEffect.Sell:
                Sell(hit.Idx);
                break;
            case SkillEffect.Throw:
                // With several targets the thrown item, whose number is in Param3, is taken from
                // the party once and not for each of them.
                if (IsFirstTarget()) party.TakeOne(skill.Param3);
                Landed(ref hit, 0);
                break;
            default:
                // Effects with a row in the ailment table need no case of their own; what has no
                // row goes on to AddRareEffect.
                if (AilmentRow.BroughtByEffect(effect) is { } ailment) kyoutuu_stat_set(hit.Idx, ailment.Bit, skill.Param, hit.Step);
                else AddRareEffect(effect, ref hit);
                break;
        }
    }

    /// <summary>
    /// Without a row the effect's number is the number of the ailment's bit: effect 3 would give 1
    /// &lt;&lt; 3 = 8. This holds for numbers up to 31, as the shift count of an int wraps after
    /// that. Tactics.CanGet relies on it too.
    /// </summary>
    internal static Ailment AilmentOf(SkillEffect effect) => AilmentRow.BroughtByEffect(effect)?.Bit ?? (Ailment)(1 << (int)effect);

    void Landed(ref Hit hit, int step)
    {
        fight.attack_hit_flg = true;
        hit.Step += step;
    }

    void LowerTwo(Change first, Change second, ref Hit hit)
    {
        para_chg_dat_set(hit.Idx, first, Used.Param, hit.Step);
        // Shown 18 after the first. Starting from Step 0, the two come at 0 and 18, and Step ends
        // at 2 * NextNumber.
        para_chg_dat_set(hit.Idx, second, Used.Param, hit.Step + 18);
        Landed(ref hit, 2 * NextNumber);
    }

    /// <summary>Paralysis, and whoever can be paralyzed gets the others as well.</summary>
    void AllAilments(int idx, int chance)
    {
        btl_status_set(idx, Ailment.Paralysis, chance);
        // The chance is asked for paralysis only and decides on all the ailments together, since
        // those below are set with Sure.
        if (!fight.attack_hit_flg) return;
        stat_counter_set(idx, Timed.Paralysis, 5, 5);
        foreach (Ailment ailment in (ReadOnlySpan<Ailment>)[Ailment.Poison, Ailment.Blindness, Ailment.Sleep])
        {
            btl_status_set(idx, ailment, Sure);
            stat_counter_set(idx, CounterOf(ailment), 5, 5);
        }
        Of(idx).flg |= Mark.JustAsleep;
        // Whatever the calls in the loop have left in the flag, the skill counts as having hit,
        // because paralysis landed.
        fight.attack_hit_flg = true;
    }

    /// <summary>Skills that strike often have done their damage already. Their second effect, with the second number, comes once for all blows.</summary>
    void AddToBlows(ref Hit hit)
    {
        // The amounts come from Param2 and Param3 here, because skl_atk_num_get commonly reads the
        // number of blows from Param.
        Skill skill = Used;
        if (skill.Effect == SkillEffect.DelayTurn) DelayTurn(hit.Idx);
        if (skill.Effect == SkillEffect.Sleep)
        {
            kyoutuu_stat_set(hit.Idx, Ailment.Sleep, skill.Param2, hit.Step);
            Landed(ref hit, NextNumber);
        }
        switch (skill.Effect2)
        {
            case >= SkillEffect.LowerAgility and <= SkillEffect.LowerMind:
                para_chg_dat_set(hit.Idx, (Change)skill.Effect2, skill.Param2, skill.Effect2 == SkillEffect.LowerStrength ? hit.Step + 10 : hit.Step);
                Landed(ref hit, NextNumber);
                break;
            case SkillEffect.LowerAll:
                para_all_down_set(hit.Idx, skill.Param3, 100, hit.Delay, skill.Param2);
                Landed(ref hit, 0);
                break;
            case SkillEffect.Paralysis or SkillEffect.Sleep or SkillEffect.Confusion or SkillEffect.Fury:
            case var effect when AilmentRow.BroughtByEffect(effect) != null:
                // The two labels share this body, so the variable effect isn't assigned when the
                // first one matched; that is why Effect2 is read again. Step stays as it is.
                kyoutuu_stat_set(hit.Idx, AilmentOf(skill.Effect2), skill.Param2, hit.Step);
                break;
            case SkillEffect.AnyAilment:
                if (skill.Param2 == 0) AllAilments(hit.Idx, 33);
                break;
            case SkillEffect.EndRaises:
                EndRaisesLoudly(hit.Idx);
                break;
            default:
                // Confusion as the first effect gets its turn only when the second matched none of
                // the labels above.
                if (skill.Effect == SkillEffect.Confusion) kyoutuu_stat_set(hit.Idx, Ailment.Confusion, skill.Param2, hit.Step);
                break;
        }
    }
}
