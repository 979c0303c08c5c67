// From the moment in which an action has taken effect until the battle knows how to go on.
namespace Tollmire.Battle.Flow;

public sealed partial class BattleFlow
{
    /// <summary>
    /// The number of the effect that was asked for last stands in turn.battle_efe_idx. BeginToRise
    /// writes its own there, so SomebodyRises can wait with the same question.
    /// </summary>
    bool AwaitsEffect => view.EffectRuns(turn.battle_efe_idx) || view.EffectIsDue;

    void WaitForEffect()
    {
        // Asked again in each frame: the action ends only when effects, numbers, movement and
        // message are all over.
        if (AwaitsEffect || fight.draw_dam_num_chk || fight.chr_move_flg || turn.moji_time != 0) return;
        if (view.ShowsEffects && !turn.skill_miss_flg) view.btl_msg_log_clear();
        // This must come before the miss is forgotten in the next line, since a skill that missed
        // has no aftermath. An actor who has fallen feels none either.
        if (turn.skill_act_flg && !turn.skill_miss_flg && !turn.other_flg.HasFlag(Course.ActorFell)) FeelAftermath(fight.Actor);
        turn.skill_miss_flg = false;
        rules.btl_act_end(0);
    }

    /// <summary>What some skills do to their user in the end.</summary>
    void FeelAftermath(int idx)
    {
        const int Late = 15;
        Skill skill = Used;
        Fighter actor = app.btl_chr[idx];
        if (skill.Effect == SkillEffect.RecoilAfterwards)
        {
            // A tenth of the greatest HP, rounded down but at least 1: 345 gives 34, and 7 gives
            // 1.
            rules.dam_draw_req_sub(idx, -Math.Max(actor.hp_max / 10, 1), Late, NumberKind.NeverFells);
            TellRecoil();
        }
        else if (skill.Effect2 == SkillEffect.UserIsIdle) MakeIdle(idx);
        else if (skill.Effect2 == SkillEffect.ProvokeAll) ProvokeAll(idx);
        // Asked apart from the chain above, so a skill may both recoil and let its user fall.
        if (skill.Effect2 == SkillEffect.UserFalls)
        {
            // With Perhaps, a remainder of 50 or more spares the user: 240 HP lose 239 and leave
            // 1. Who has only 1 HP left falls in any case, but the random number is drawn before
            // that is asked.
            if (skill.Param3 == SkillWord.Perhaps && sys.srnd() % 100 >= 50 && actor.hp_write != 1)
            {
                rules.dam_draw_req_sub(idx, 1 - actor.hp_write, Late, NumberKind.NeverFells);
                TellRecoil();
                return;
            }
            rules.btl_death_set(idx, 0);
            view.btl_msg_log_set2(Say("スキル発動により力尽きた…", "Depleted energy using skill..."), 45);
        }
    }

    void TellRecoil() => view.btl_msg_log_set(Say("技の反動でダメージを受けた", "Received damage from skill rebound..."), ShortMessage);

    /// <summary>This idleness does not end by itself.</summary>
    void MakeIdle(int idx)
    {
        // Whoever is idle already keeps his counter, and his limits are not halved a second time.
        if (app.btl_chr[idx].Has(Ailment.Idleness)) return;
        rules.btl_status_set(idx, Ailment.Idleness, Rules.BattleRules.Sure);
        if (!fight.attack_hit_flg) return;
        rules.stat_counter_set(idx, Timed.Idleness, Counter.Never, Counter.Never);
        rules.HalveLimits(app.btl_chr[idx]);
    }

    /// <summary>All enemies go for this one in every second case, so hiding is over.</summary>
    void ProvokeAll(int idx)
    {
        for (int i = 0; i < fight.btl_emy_max; i++)
        {
            // Enemies stand behind the party in btl_chr but count from 0 in btl_emy: with a
            // btl_ply_max of 4, enemy 0 is fighter 4.
            Fighter enemy = app.btl_chr[fight.btl_ply_max + i];
            enemy.Lose(Mark2.Provoked);
            enemy.flg2 |= Mark2.HalfProvoked;
            rules.stat_counter_set(fight.btl_ply_max + i, Timed.Provocation, 5, 5);
            app.btl_emy[i].atk_tag = (sbyte)idx;
        }
        app.btl_chr[idx].Lose(Mark3.Hidden | Mark3.Overlooked);
    }

    /// <summary>Everything that is still to be told or seen comes in this order; in each frame all of it is asked again.</summary>
    void EndAction()
    {
        if (turn.death_voi_wait > 0) turn.death_voi_wait--;
        fight.btl_effect = ActionShow.Over;
        rules.btl_target_reset();
        rules.tag_req_wait_reset();

        // The first step that answers true ends the frame, and those behind it are not even asked.
        // The outcome is sought only in a frame in which all of them have nothing left.
        if (TellsThefts() || SomebodyFalls() || SomebodyRises() || OrderHasChanged || turn.death_voi_wait > 0) return;
        view.btl_cam_alpha_tra_reset();
        FindOutcome();
    }

    bool TellsThefts()
    {
        bool theft = turn.btl_moji_flg.HasFlag(MessageState.Theft);
        // The limits lie ten below the times given to the message further down, 30 and 60, so a
        // key cannot cut it short at once.
        if (theft && turn.moji_time > 0 && turn.moji_time < (fight.btl_auto_flg ? 20 : 50) && (input.joyTrg & (_KEY_DIR_SELECT | _KEY_DIR_4)) != 0)
        {
            view.btl_msg_log_clear();
            turn.moji_time = 0;
            snd.Play(sound_id_decide);
        }
        // Any message holds this up, not only one about a theft. Thefts are taken from the queue
        // one by one.
        if (turn.moji_time != 0) return true;
        if (!fight.steal_msg.TryDequeue(out string? message)) return false;
        view.btl_msg_log_clear();
        view.btl_msg_log_set2(message, fight.btl_auto_flg ? 30 : 60);
        turn.btl_moji_flg |= MessageState.Theft;
        if (fight.btl_auto_flg) fight.auto_chg_wait = 30;
        return true;
    }

    bool SomebodyFalls()
    {
        for (int idx = fight.btl_ply_max; idx < fight.btl_chr_max; idx++)
        {
            if (!app.btl_chr[idx].Has(Mark.Dying)) continue;
            // One time serves all the dying, so the search stops at the first. From 30 it takes 30
            // calls, or 8 in steps of 4. The mark stays, and later calls answer false.
            fight.btldeathTime -= (short)(fight.btl_auto_flg || fight.Hurries ? 4 : 1);
            return fight.btldeathTime > 0;
        }
        return false;
    }

    /// <summary>Who falls and may get up again is first seen in a new light, and then rises.</summary>
    bool SomebodyRises()
    {
        // Two passes: the first turns promises into marks of rising and starts the light, the
        // second raises the fallen once no effect is awaited. Repeating the first in later frames
        // does no harm, because BeginToRise has used up the promises.
        for (int idx = 0; idx < fight.btl_chr_max; idx++)
            if (app.btl_chr[idx].hp < 1) BeginToRise(idx);
        if (AwaitsEffect) return true;
        for (int idx = 0; idx < fight.btl_chr_max; idx++)
            if (app.btl_chr[idx].hp < 1) Rise(idx);
        return false;
    }

    void BeginToRise(int idx)
    {
        const int NewLight = 36, LiesFor = 30;
        Fighter fallen = app.btl_chr[idx];
        // Only one promise is chosen, in this order: a quarter goes before the whole, and the
        // whole before a half. The others are lost with it below.
        if (fallen.Has(Mark.WillRise)) fallen.flg2 |= Mark2.Rises;
        else if (fallen.Has(Mark3.WillRiseWhole)) fallen.flg2 |= Mark2.RisesWhole;
        else if (fallen.Has(Mark3.WillRise)) fallen.flg3 |= Mark3.Rises;
        else return;
        // Must be asked before OutlivesFall is taken away, which includes this mark. It is noted
        // by character, not by place in the team.
        if (!fight.IsEnemy(idx) && fallen.Has(Mark3.WillRise)) fight.has_risen[party.CharacterOf(idx)] = true;
        fallen.Lose(Mark.WillRise);
        fallen.Lose(Mark3.OutlivesFall);
        turn.battle_efe_idx = (short)view.effect_request(NewLight, idx, LiesFor);
    }

    void Rise(int idx)
    {
        Fighter fallen = app.btl_chr[idx];
        // Who has none of these marks stays down.
        if (fallen.Has(Mark2.Rises)) rules.revival_set(idx, 25);
        else if (fallen.Has(Mark3.Rises)) rules.revival_set(idx, 50);
        else if (fallen.Has(Mark2.RisesWhole))
        {
            rules.btl_cure_suijaku(idx);
            rules.revival_set(idx, 100);
            fallen.sp = fallen.sp_write = fallen.sp_max;
            turn.kakin_rev_flg = true;
        }
    }
}
