// After each action: the next turn, the next round, or the end of the battle.
using Tollmire.Shop;

namespace Tollmire.Battle.Flow;

public sealed partial class BattleFlow
{
    void FindOutcome()
    {
        app.scr_flg[flg_outcome] = 0;                   // what a scene has noted before the battle holds no longer
        if (TurnsAreOver) EndBattle();
        else if (fight.btl_ply_death == fight.btl_ply_max) TeamHasFallen();
        else if (!rules.emy_zenmetu_chk() && !kyousei_end_btl_chk()) GoOn();
        else EndBattle();
    }

    /// <summary>An enemy gives up: the battle is won, but nothing is won by it.</summary>
    public bool kyousei_end_btl_chk()
    {
        for (int i = 0; i < fight.btl_emy_max; i++)
            foreach (short[] monster in data.kyousei_end_btl_emy_no_tbl)
                if (monster[0] == app.btl_emy[i].no) return app.btl_chr[fight.btl_ply_max + i].hp <= monster[1];
        return false;
    }

    void GoOn()
    {
        fight.btl_pha = battle_phase_next_actor;
        if (turn.kakin_rev_flg)
        {
            OrderAnew();
            return;
        }
        fight.repeat_flg = Repeats(app.btl_chr[fight.Actor]);
        ForgetAction();
        if (fight.btl_command_set_end && !fight.repeat_flg) NextCommand();
    }

    /// <summary>The skill is used once more, if that makes sense.</summary>
    bool Repeats(Fighter actor) => turn.skill_act_flg && !fight.repeat_flg && actor.Has(Mark3.Repeats) && !actor.Has(Ailment.Helpless | Ailment.Weariness)
        && !turn.other_flg.HasFlag(Course.ActorFell) && non_repeat_skill_chk(turn.skillIdxSta);

    /// <summary>True when the skill can be repeated.</summary>
    public bool non_repeat_skill_chk(int skill_no)
    {
        Skill skill = data.Skill(skill_no);
        ReadOnlySpan<int> never = data.non_repeat_effect_list;
        return skill.Kind != SkillKind.Support && !never.Contains((int)skill.Effect) && !never.Contains((int)skill.Effect2);
    }

    void ForgetAction()
    {
        const Mark OfAction = Mark.SteppedOut | Mark.JustTurned | Mark.JustConfused | Mark.JustAsleep;
        for (int i = 0; i < fight.btl_chr_max; i++)
        {
            app.btl_chr[i].Lose(OfAction);
            app.btl_chr[i].Lose(Mark3.Covered);
            app.btl_chr[i].kabau_dam_draw_wait = 0;
        }
        if (!fight.IsEnemy(fight.Actor) && app.btl_chr[fight.Actor].hp > 0) view.btl_chr_wait_motion_reset(fight.Actor);
        RearmEvents();
    }

    /// <summary>What a monster does by itself it may do again, as often as its thinking allows.</summary>
    void RearmEvents()
    {
        const int Always = 100;
        for (int i = 0; i < fight.btl_emy_max; i++)
        {
            Foe foe = app.btl_emy[i];
            short[] thinking = data.btl_mon_thk_tbl[foe.thk];
            for (int row = 0; row < foe.ev_chk.Length; row++)
                if (foe.ev_chk[row] && thinking[6 * row + 6] is var most && (most == Always || foe.ev_cnt[row] < most)) foe.ev_chk[row] = false;
        }
    }

    /// <summary>The next command of somebody who still stands, or the next round.</summary>
    void NextCommand()
    {
        do fight.btl_command_set_now_idx++;
        while (fight.btl_command_set_now_idx < fight.btl_command_set_idx && app.btl_chr[fight.btl_command_dat[fight.btl_command_set_now_idx].actor].hp < 1);
        if (fight.btl_command_set_now_idx == fight.btl_command_set_idx) BeginRound();
    }

    void BeginRound()
    {
        fight.btl_stat_chk_flg = fight.btl_command_set_end = false;
        fight.btl_command_set_idx = fight.btl_command_set_now_idx = fight.btl_command_set_max = 0;
        OrderAnew();
        foreach (Fighter fighter in app.btl_chr)
        {
            fighter.damage_keep = 0;
            fighter.action_two_flg = false;
        }
    }

    /// <summary>All who stand, the party first.</summary>
    void OrderAnew()
    {
        int place = 0;
        for (short idx = 0; idx < fight.btl_chr_max; idx++)
            if (app.btl_chr[idx].hp > 0) fight.btl_act_que_tbl[place++] = idx;
    }

    void EndBattle()
    {
        const int Fanfare = 10;
        bool quiet = EndsQuietly;
        fight.skl_combo_num = 0;
        fight.btl_auto_flg = fight.btl_auto_flg_keep = false;
        turn.other_flg = Course.None;
        fight.btlaniTime = 100;
        if (fight.btl_short_cut_num < Overwhelming)
        {
            turn.moji_time = 100;
            for (int idx = fight.btl_ply_max; idx < fight.btl_chr_max; idx++)
                if (!CountsTurns && !WalksOff(idx)) view.HideFighter(idx);
        }
        for (int i = 0; i < fight.btl_ply_max; i++)
        {
            app.btl_chr[i].flg = 0;
            app.btl_chr[i].flg2 &= Mark2.Hovers;
            if (app.btl_chr[i].hp > 0 && !quiet) view.btl_animation_req(i, Motion.Cheer);
        }
        if (fight.IsEnemy(fight.Actor)) rules.btl_que_chr_del(fight.Actor);
        if (non_result_btl_chk() != 0 && !quiet)
        {
            snd.bgm_stop();
            snd.snd_req_sub(Fanfare, Sound.SoundDriver.CH_SE_MAX);
        }
        if (CountsTurns) HandOverSum();
        Decided(battle_phase_victory);
        Win();
    }

    /// <summary>Whoever is still in his box takes it along. A scholar would like to know.</summary>
    bool WalksOff(int idx)
    {
        if (!rules.IsBox(idx) || app.btl_chr[idx].hp < 1) return false;
        if (!FoeOf(idx).kibako_open_chr_flg) app.scr_flg[flg_box_walked] = 1;
        view.WalkOff(idx);
        return true;
    }

    void Decided(BattlePhase next)
    {
        fight.battle_end_flg = true;
        battle_flg = false;
        input.SoftKeys(Caption.None, Caption.None);
        fight.btl_pha = next;
    }

    /// <summary>Another team may take over. When none is left, events go on by themselves and everybody else is asked.</summary>
    void TeamHasFallen()
    {
        fight.btl_auto_flg = fight.btl_auto_flg_keep = fight.repeat_flg = false;
        fight.btl_death_party_count++;
        fight.death_party_flg[fight.btl_active_party] = true;
        input.Blank(NotSeenYet);                        // who would just have stopped an automatic battle answers nothing by it
        BeginRound();
        if (fight.btl_death_party_count < fight.btl_party_max)
        {
            ForgetAction();
            fight.btl_pha = battle_phase_wiped_menu;
            return;
        }

        turn.other_flg = Course.None;
        fight.btlaniTime = 0;
        snd.bgm_req(SadEnd);
        bool storyGoesOn = shop.Opened == SideMode.BattleMayBeLost;
        if (!fight.btl_esc_flg && !storyGoesOn) turn.moji_time = 150;
        bool ask = fight.btl_esc_flg || shop.Opened != null && !storyGoesOn;
        Decided(ask ? battle_phase_wiped_menu : battle_phase_defeat);
        if (Group == EndlessFight) LeaveCircle();
    }

    /// <summary>The arena without an end keeps how far one has come.</summary>
    void LeaveCircle()
    {
        const int FarEnough = 9;
        view.btl_msg_log_set(Say("おわり・・・・", "It is the end..."), 200);
        int level = fight.btl_toppa_klv_max_flg ? 99 : fight.btl_toppa_klv - 1;
        app.scr_hensu[hensu_arena_record] = (short)Math.Max(level, app.scr_hensu[hensu_arena_record]);
        if (level >= FarEnough && app.scr_flg[flg_supper_2] == 0) app.scr_flg[flg_supper_1] = 1;
    }
}
