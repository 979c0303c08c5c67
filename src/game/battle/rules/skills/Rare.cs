// Effects of skills that no skill has today, but any may get in skills.txt.
namespace Tollmire.Battle.Rules;

public sealed partial class BattleRules
{
    /// <summary>
    /// The hit is passed by reference, so that changes to Step and NoDamage reach the caller. An
    /// effect whose condition fails does nothing here.
    /// </summary>
    void AddRareEffect(SkillEffect effect, ref Hit hit)
    {
        Skill skill = Used;
        int idx = hit.Idx;
        Fighter target = Of(idx);
        switch (effect)
        {
            case SkillEffect.RaiseDefense:
                para_chg_dat_set(idx, Change.DefenseUp, skill.Param, hit.Step);
                fight.attack_hit_flg = true;
                hit.Step = NextNumber;
                break;
            case SkillEffect.RaiseAll:
                para_all_up_set(idx, skill.Power, hit.When);
                break;
            case SkillEffect.LowerMindAndAgility:
                para_chg_dat_set(idx, Change.MindDown, skill.Param3, hit.Step);
                // The second number comes one step after the first, and Landed is therefore told
                // of two steps.
                para_chg_dat_set(idx, Change.AgilityDown, skill.Param3, hit.Step + NextNumber);
                Landed(ref hit, 2 * NextNumber);
                break;
            // Only for skills that do nothing but harm. Fury that comes along with damage is a
            // second effect, and AddAfterwards sets it.
            case SkillEffect.Fury when skill.Kind == SkillKind.Harm:
                kyoutuu_stat_set(idx, Ailment.Fury, skill.Param, hit.Step);
                Landed(ref hit, 0);
                break;
            case SkillEffect.RandomAilment:
                if (Roll() < skill.Param) rand_ijyou_set(idx, skill.Param2, hit.When);
                break;

            case SkillEffect.DelayTurn:
                DelayTurn(idx);
                break;
            case SkillEffect.StartCountdown:
                StartCountdown(hit);
                break;
            case SkillEffect.ChangeCountdown:
                ChangeCountdown(idx);
                break;
            // The side is asked first, because IsFirstTarget uses up its flag when it is called.
            // It lets the size be requested once, however many targets there are.
            case SkillEffect.RegainSize when !IsMember(fight.Actor) && IsFirstTarget():
                fight.attack_hit_flg = true;
                view.btl_chr_scale_req_set(fight.Actor, (int)(Actor.scale_kp.X * 100), 30, 10);
                break;
            case SkillEffect.KeepsFromFleeing:
                fight.non_escape_flg = fight.attack_hit_flg = true;
                view.btl_msg_log_set(Say("敵は逃走できなくなった！", "Enemy is unable to flee!"), 30);
                break;

            case SkillEffect.HalfOrOne when IsVulnerable(idx):
                fight.attack_hit_flg = true;
                // Power chooses the form: 0 halves both values, 1 and 2 leave one point of each.
                if (skill.Power == 0) HalveHpAndMp(hit);
                else if (skill.Power is 1 or 2)
                {
                    LeaveOneHp(hit);
                    LeaveOneMp(hit);
                    view.btl_msg_log_set2(Say("ＨＰ･ＭＰが１になった…", "HP & MP reduced to 1..."), 30);
                }
                break;
            case SkillEffect.HpOrMpToOne when IsVulnerable(idx):
                fight.attack_hit_flg = true;
                // One roll decides between the two: below 50 it is HP, otherwise MP.
                if (Roll() < 50)
                {
                    LeaveOneHp(hit);
                    view.btl_msg_log_set(Say("ＨＰが１になった…", "HP reduced to 1..."), 30);
                }
                else
                {
                    LeaveOneMp(hit);
                    view.btl_msg_log_set2(Say("ＭＰが１になった…", "MP reduced to 1..."), 30);
                }
                break;
            case SkillEffect.TakeAllMp when IsVulnerable(idx):
                // Both values are set directly, so no number is requested, unlike in LeaveOneMp.
                target.sp = target.sp_write = 0;
                fight.attack_hit_flg = true;
                view.btl_msg_log_set(Say("ＭＰが０になった", "MP reduced to 0."), 30);
                break;
            case SkillEffect.TakeAllButOneHp:
                TakeAllButOneHp(hit);
                break;
            // The roll is made only for somebody vulnerable, and Param is the bound it must stay
            // below.
            case SkillEffect.Fell when IsVulnerable(idx) && Roll() < skill.Param:
                btl_death_set(idx, Normally);
                view.btl_msg_log_clear();
                view.btl_msg_log_set(Say("気絶効果が発動した", "Swoon!"), 30);
                // NoDamage makes FinishHarm return before it deals damage to somebody who has
                // already been felled.
                fight.attack_hit_flg = hit.NoDamage = true;
                break;

            case SkillEffect.ForgetSkills:
                target.skl_count = 0;
                fight.attack_hit_flg = true;
                break;
            case SkillEffect.EndRaises:
                EndRaisesLoudly(idx);
                break;
        }
    }

    void EndRaisesLoudly(int idx)
    {
        // This must be read before EndRaises, which clears the bit. Without a raise add_mdef is
        // left alone, so that a lowered value is not taken back by mistake.
        bool mind = Of(idx).Has(Ailment.MindUp);
        EndRaises(idx);
        if (mind) Of(idx).add_mdef = 0;
        fight.attack_hit_flg = true;
        view.btl_msg_log_set(Say("ステータスアップ効果が解除された！", "Parameter up effects nullified!"), 30);
    }

    /// <summary>Somebody acts later, by half a round.</summary>
    void DelayTurn(int idx)
    {
        // Only the vulnerable are put back by half of those standing, others by a quarter, rounded
        // down: with 8 standing that is 4 or 2 places.
        DelayCommand(idx, fight.Standing / (IsVulnerable(idx) ? 2 : 4));
        fight.attack_hit_flg = true;
        view.btl_msg_log_set(DelayOfTurn(idx), 30);
    }

    string DelayOfTurn(int idx) => IsMember(idx) ? Say("行動順番が遅れてしまった…", "Turn delayed...") : Say("行動順番を遅らせた", "Delayed turn!");

    /// <summary>Somebody falls in some rounds.</summary>
    void StartCountdown(in Hit hit)
    {
        Skill skill = Used;
        Fighter target = Of(hit.Idx);
        // A running countdown is not started again, and a skill for targets in the air passes over
        // those who do not hover. All these cases end without a message.
        if (!IsVulnerable(hit.Idx) || target.Has(Mark.Countdown) || skill.Param3 == SkillWord.OnlyInTheAir && !target.Has(Mark2.Hovers)) return;
        // Param3 is the most that chance may add: Param 3 and Param3 2 give 3 to 5. OnlyInTheAir
        // is a code word and not an amount, so it adds nothing.
        int more = skill.Param3 is 0 or SkillWord.OnlyInTheAir ? 0 : sys.srnd() % (skill.Param3 + 1);
        dcount_dat_set(hit.Idx, skill.Param + more);
    }

    /// <summary>
    /// Replaces a countdown that is already running with Power, but never starts one.
    /// </summary>
    void ChangeCountdown(int idx)
    {
        fight.attack_hit_flg = true;
        if (!Of(idx).Has(Mark.Countdown)) return;
        dcount_dat_set(idx, Used.Power);
        view.btl_msg_log_set(Say("気絶カウントの時間が変わった", "Countdown time altered!"), 30);
    }

    void HalveHpAndMp(in Hit hit)
    {
        Fighter target = Of(hit.Idx);
        // The division rounds towards zero, so the larger half stays: 101 loses 50 and keeps 51. A
        // value of 1 is not touched.
        if (target.hp_write > 1) dam_draw_req_sub(hit.Idx, target.hp_write / -2, hit.Delay, NumberKind.HiddenHp);
        if (target.sp_write > 1) dam_draw_req_sub(hit.Idx, target.sp_write / -2, hit.Delay, NumberKind.HiddenMp);
        view.btl_msg_log_set(Say("ＨＰ･ＭＰが半減した…", "HP & MP halved..."), 30);
    }

    void LeaveOneHp(in Hit hit)
    {
        // Somebody with 0 HP must not be given a point here, hence the test for more than 1.
        if (Of(hit.Idx).hp_write > 1) dam_draw_req_sub(hit.Idx, 1 - Of(hit.Idx).hp_write, hit.Delay, NumberKind.HiddenHp);
    }

    void LeaveOneMp(in Hit hit)
    {
        // Here 0 is not left out: 1 - 0 is a gain, so somebody without MP ends with 1 as well.
        if (Of(hit.Idx).sp_write != 1) dam_draw_req_sub(hit.Idx, 1 - Of(hit.Idx).sp_write, hit.Delay, NumberKind.HiddenMp);
    }

    /// <summary>What somebody loses goes to the actor, or in equal parts to all on his side.</summary>
    void TakeAllButOneHp(in Hit hit)
    {
        Skill skill = Used;
        if (!IsVulnerable(hit.Idx) || Roll() >= skill.Param)
        {
            ShowMiss(hit.Idx, hit.When, 4);
            return;
        }
        fight.attack_hit_flg = true;
        // The gain waits longer with each target hit before, because reflect_cnt_keep grows by
        // NextNumber each time. The numbers of several gains thus follow one another.
        int amount = Of(hit.Idx).hp_write - 1, wait = hit.When + turn.reflect_cnt_keep;
        turn.reflect_cnt_keep += NextNumber;
        dam_draw_req_sub(hit.Idx, -amount, hit.When);
        // Any Param2 other than 0 gives the whole amount to the actor alone.
        if (skill.Param2 != 0)
        {
            dam_draw_req_sub(fight.Actor, amount, wait);
            return;
        }
        var (first, end) = SideOf(fight.Actor);
        // The rest of the division is lost: 100 HP among 3 living give 33 each. The lower bound of
        // 1 keeps the divisor from being 0.
        int share = amount / Math.Max(living_chr_get(IsMember(fight.Actor) ? 0 : 1), 1);
        for (int i = first; i < end; i++)
            if (Of(i).hp > 0) dam_draw_req_sub(i, share, wait);
    }

    /// <summary>
    /// Returns percent, which PowerAt and DamageOfBlow apply to the damage. DamageOfBlow asks only
    /// for AddsLuck and StrongAtTimes, so the other cases do not count for skills of many blows.
    /// </summary>
    long RarePower(int idx, long power)
    {
        Skill skill = Used;
        switch (skill.Effect)
        {
            // Chance adds 0 up to and including Param3: power 100 with Param3 20 gives 100 to 120.
            case SkillEffect.AddsLuck: return power + sys.srnd() % (skill.Param3 + 1);
            case SkillEffect.StrongAtTimes:
                if (Roll() >= skill.Param2) return power;
                view.btl_msg_log_set(Say("ダメージアップ効果発動！！", "Damage up!"), 30);
                // Param3 is a percentage of the power, not of the damage: power 120 with Param3
                // 150 becomes 180.
                return power * skill.Param3 / 100;
            case SkillEffect.ByOwnMp: return power * Actor.sp_write / Math.Max(Actor.sp_max_kp, 1);
            // The share of HP that was missing in btl_keep_hp: 30 left of 100 gives 70 percent of
            // the power.
            case SkillEffect.ByLostHp: return power * (Actor.hp_max - turn.btl_keep_hp) / Math.Max(Actor.hp_max, 1);
            case SkillEffect.StrongWhenEven: return turn.btl_keep_hp % 2 == 0 ? 2 * power : power;
            // SingleOut has chosen this target at the launch. For it Param3 replaces the power,
            // and the others are hit as usual.
            case SkillEffect.StrongAtOneOfAll: return idx == turn.dam_up_tag_idx ? skill.Param3 : power;
            // Param3 times 100 is the ceiling: power 100 with Param 5 and Param3 3 gives 200 at
            // level 20, but at level 60 it stops at 300 instead of 400. Enemies keep the plain
            // power.
            case SkillEffect.MoreByLevel when IsMember(fight.Actor): return Math.Min(power + Actor.lv * skill.Param, skill.Param3 * 100);
            default: return power;
        }
    }

    /// <summary>Somebody looks the wrong way and loses a command.</summary>
    void TurnRound(in Hit hit)
    {
        if (!IsVulnerable(hit.Idx))
        {
            ShowMiss(hit.Idx, hit.Delay + NextNumber - 1, NumberTime);
            return;
        }
        Fighter target = Of(hit.Idx);
        // The figure is turned only if vector is not yet set, but the marks below are set in
        // either case, so the command is lost even then.
        if (!target.vector) view.TurnFighter(hit.Idx, away: true);
        target.flg |= Mark.JustTurned;
        target.flg3 |= Mark3.SkipsCommand;
        fight.attack_hit_flg = true;
    }

    /// <summary>Who stands begins to hover, who hovers comes down.</summary>
    void LiftOrBringDown(in Hit hit)
    {
        Fighter target = Of(hit.Idx);
        // The first two tests belong together. LiftsEverybody lifts even those who hover already,
        // and LiftsNobody sends those who stand to BringDown too.
        if (!target.Has(Mark2.Hovers) && Used.Param3 != SkillWord.LiftsNobody || Used.Param3 == SkillWord.LiftsEverybody)
        {
            Hover(hit.Idx, 5);
            return;
        }
        BringDown(hit.Idx, hit.Delay + NextNumber - 1, NumberTime);
    }

    /// <summary>Unless what somebody wears keeps him in the air.</summary>
    void BringDown(int idx, int wait, int time)
    {
        if (!party.fly_down_chk(idx))
        {
            ShowMiss(idx, wait, time);
            return;
        }
        // The position is reset while the mark still tells that somebody hovers, so this must come
        // before the mark is cleared.
        if (Of(idx).Has(Mark2.Hovers)) view.btl_fuyuu_pos_reset(idx);
        Of(idx).flg2 &= ~Mark2.Hovers;
        // Hovering is kept twice, as a mark and as an ailment, and both must go together.
        Of(idx).stat &= ~Ailment.Hovering;
    }
}
