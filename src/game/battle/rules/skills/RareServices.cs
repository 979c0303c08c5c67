// The same for skills that support: no skill has these effects today.
namespace Tollmire.Battle.Rules;

public sealed partial class BattleRules
{
    /// <summary>
    /// DoService comes here with every effect it does not handle itself. An effect that is missing
    /// here too, or whose condition fails, does nothing.
    /// </summary>
    void DoRareService(SkillEffect effect, ref Hit hit)
    {
        Skill skill = Used;
        int idx = hit.Idx;
        Fighter target = Of(idx);
        switch (effect)
        {
            case SkillEffect.RaiseAny:
                // Each 25 points of the roll stand for one Change: 10 gives number 0, and 60 gives
                // 60 / 25 = 2.
                para_chg_dat_set(idx, (Change)(Roll() / 25), skill.Power, hit.When);
                hit.Step += NextNumber;
                break;
            case SkillEffect.RaiseStrengthAndAgility:
                RaiseStrengthAndAgility(ref hit);
                break;
            case SkillEffect.RaiseFriendsLowerFoes:
                RaiseOrLower(hit);
                break;
            case SkillEffect.SureFoot:
                if (target.add_agl < 0) btl_statu_reset(idx, Ailment.AgilityDown);
                // Both marks go first, so that a second use with another power leaves only one of
                // them.
                target.Lose(Mark.SureFooted | Mark.Swift);
                btl_chr_flg_set(idx, skill.Power != 0 ? Mark.SureFooted : Mark.Swift);
                stat_counter_set(idx, Timed.SureFoot, 4, 4);
                break;

            case SkillEffect.HealHpOrMp:
                // One roll chooses: below 50 HP come back, otherwise MP, in both cases a part of
                // the maximum.
                if (Roll() < 50) dam_draw_req_sub(idx, Part(target.hp_max, skill.Power), hit.When);
                else dam_draw_req(idx, Part(target.sp_max, skill.Power), NumberKind.Mp, NumberTime, hit.When);
                break;
            case SkillEffect.TakeBackLosses:
                TakeBackLosses(ref hit);
                break;
            // The actor himself and those still standing are passed over. Only members can get all
            // their MP along with it.
            case SkillEffect.ReviveFallen when idx != fight.Actor && target.hp < 1:
                GetUp(idx, skill.Power);
                if (IsMember(idx) && skill.Param3 == SkillWord.WithAllMp) target.sp = target.sp_write = target.sp_max;
                break;

            case SkillEffect.StartCountdown:
                StartCountdown(hit);
                view.effect_request(CountdownEffect, idx, hit.When);
                break;
            case SkillEffect.ChangeCountdown when IsVulnerable(idx):
                ChangeCountdown(idx);
                break;
            case SkillEffect.BringDown:
                LiftOrBringDown(hit);
                break;
            case SkillEffect.RememberSkills:
                target.skl_count += (sbyte)skill.Power;
                break;
            // SingleOut must have chosen the member at the launch. A negative index means that
            // nobody was chosen, and the enemy keeps its aim.
            case SkillEffect.AimAtOneOfAll when !IsMember(idx) && turn.kp_tag_lock_idx >= 0:
                FoeOf(idx).tag_lock_idx = turn.kp_tag_lock_idx;
                view.btl_msg_log_set(flow.NameOf(turn.kp_tag_lock_idx) + Say("を狙っている", " is being targeted."), 20);
                break;
            case SkillEffect.Grow:
                // The growth adds to the present size and is asked for in percent: 1.0 becomes
                // 120, and a further use goes on from there.
                view.btl_chr_scale_req_set(idx, (int)((target.scale.X + 0.2f) * 100), 20, 0);
                view.btl_msg_log_set(Say("体が少し大きくなった", "Grew in size!"), 20);
                break;
            case SkillEffect.BringOthersForward:
                if (idx == fight.Actor) TellCure("自分には効果がない", "Ineffective on self...");
                else
                {
                    btl_target_reset();
                    BringSideForward();
                }
                break;
        }
    }

    void RaiseOrLower(in Hit hit)
    {
        Skill skill = Used;
        // Friend and foe are seen from the actor, so the same skill raises his side and lowers the
        // other, whichever side he is on.
        bool friend = SameSide(hit.Idx, fight.Actor), two = skill.Param != 0;
        if (two)
        {
            para_chg_dat_set(hit.Idx, friend ? Change.StrengthUp : Change.StrengthDown, skill.Power, hit.Delay);
            // The second change comes 3 later than the first, so that their numbers do not start
            // together.
            para_chg_dat_set(hit.Idx, friend ? Change.DefenseUp : Change.DefenseDown, skill.Power, hit.Delay + 3);
        }
        else if (friend) para_all_up_set(hit.Idx, skill.Power, hit.Delay);
        else para_all_down_set(hit.Idx, skill.Power, 100, hit.Delay, 0);
    }

    /// <summary>Takes back what was lowered. Below 3 it also cures, and gives all HP (power 0).</summary>
    void TakeBackLosses(ref Hit hit)
    {
        Skill skill = Used;
        bad_stat_del(hit.Idx);
        // Param2 chooses the form: below 3 ailments are cured too, 2 also gives HP, and from 3 on
        // only losses are taken back, with a raise of defense at 4.
        if (skill.Param2 < 3)
        {
            btl_cure_suijaku(hit.Idx);
            btl_statu_reset(hit.Idx, Ailment.Curable);
            if (skill.Power == 0) dam_draw_req_sub(hit.Idx, Of(hit.Idx).hp_max, hit.When);
            if (skill.Param2 == 2) dam_draw_req_sub(hit.Idx, Of(hit.Idx).hp_max, hit.When);
            TellCure("状態異常、弱体化効果の治癒を行った", "Cured abnormal status and parameter reducing effects!");
        }
        else
        {
            if (skill.Param2 == 4) para_chg_dat_set(hit.Idx, Change.DefenseUp, skill.Param3, hit.When);
            TellCure("弱体化の治癒を行った", "Cured parameter reducing effects!");
        }
        hit.Step = NextNumber;
    }

    /// <summary>Everything is as it was at the beginning, for half of the HP.</summary>
    void BeReborn(in Hit hit)
    {
        Fighter target = Of(hit.Idx);
        btl_cure_suijaku(hit.Idx);
        btl_statu_reset(hit.Idx, Ailment.Curable);
        // The limits must be restored before sp_max is read below, so that the MP given fit the
        // restored maximum.
        RestoreLimits(target);
        dam_draw_req(hit.Idx, target.sp_max, NumberKind.Mp, NumberTime, hit.When);
        // The price is half of the present HP, shown after the MP: 200 loses 100, and 1 / -2 is 0,
        // so the last point stays.
        dam_draw_req_sub(hit.Idx, target.hp_write / -2, hit.When + 2 * NumberTime, NumberKind.NeverFells);
    }

    /// <summary>Some skills single one out of all whom they reach, or one member whom enemies go for. Decided when the skill is launched.</summary>
    public void SingleOut()
    {
        // The lower bound of 1 keeps the remainder from dividing by zero when no targets are set.
        if (Used.Effect == SkillEffect.StrongAtOneOfAll) turn.dam_up_tag_idx = fight.btl_tag_set_tbl[sys.srnd() % Math.Max((int)fight.tag_set_idx_max, 1)];
        // At least one member must be alive, or the drawing below would never end.
        if (Used.Effect != SkillEffect.AimAtOneOfAll || living_chr_get(0) == 0) return;
        do turn.kp_tag_lock_idx = (sbyte)(sys.srnd() % fight.btl_ply_max); while (Of(turn.kp_tag_lock_idx).hp_write < 1);
    }
}
