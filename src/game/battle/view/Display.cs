// Shows who fights, and finds the frame in which an action takes effect.
using System.Numerics;
using Tollmire.Draw.Stage;

namespace Tollmire.Battle.View;

public sealed partial class BattleView
{
    /// <summary>The player wants to see effects and fights himself: nothing is cut short.</summary>
    public bool ShowsEffects => !fight.btl_auto_flg && app.sys_save[Setting.BattleEffects] == 1;

    SceneNode? ModelOf(int idx) => draw.cobj_data_obj[ModelSlot(idx)];

    /// <summary>Shows the fighters and all that happens to them, and takes effects and counters a frame further.</summary>
    public void btl_char_disp()
    {
        ShowFighters();
        if (!fight.result_start_flg) draw_req_effect();
        bool enemyActs = fight.IsEnemy(fight.Actor) || (turn.other_flg & Course.Counterattack) != 0;
        if (turn.btlemyTime > 0 && enemyActs) turn.btlemyTime--;

        draw.req_flush();
        draw.g2d_req_init(1);
        ShowMarkers();
        StepAction();
        StepCounters();
        draw_2d_req_draw();
        ShowFlashes();
    }

    /// <summary>Nothing goes on while they are <paramref name="still"/>.</summary>
    public void ShowFighters(bool still = false)
    {
        ShowEnemies(still);
        ShowMembers(standing: false);
        ShowMembers(standing: true);
    }

    /// <summary>Nobody who lies on the ground covers one who stands.</summary>
    void ShowMembers(bool standing)
    {
        for (int idx = 0; idx < fight.btl_ply_max; idx++)
            if (app.btl_chr[idx].hp > 0 == standing) ShowFighter(idx);
    }

    /// <summary>Who stands further back is drawn later.</summary>
    void ShowEnemies(bool still)
    {
        foreach (short area in data.pri_tbl)
            for (int idx = fight.btl_ply_max; idx < fight.btl_chr_max; idx++)
                if (app.btl_chr[idx].area == area) ShowEnemy(idx, still);
    }

    /// <summary>Who falls is seen for a while, and fades at the end of it. The ground feels how heavy a great monster was.</summary>
    void ShowEnemy(int idx, bool still)
    {
        const float FramesOfFading = 12;
        const int LiesDown = 16;
        Fighter enemy = app.btl_chr[idx];
        if (enemy.hp < 1 && !enemy.Has(Mark.Dying)) return;
        ShowFighter(idx);
        if (still || enemy.hp > 0) return;
        if (fight.btldeathTime == LiesDown && IsGreat(enemy)) Shake(0.4f);
        float left = Math.Min(fight.btldeathTime / FramesOfFading, 1);
        draw.g3d_col_set_chr_sub(idx, enemy.col.X, enemy.col.Y, enemy.col.Z, left, stays: true);
        if (fight.btldeathTime > 0) return;
        enemy.Lose(Mark.Dying);
        draw.g3d_del_req(ModelOf(idx));
    }

    void ShowFighter(int idx)
    {
        Fighter fighter = app.btl_chr[idx];
        if (ModelOf(idx) is not { } model) return;
        if (fighter.hp > 0 && fighter.Has(Mark2.Hovers))
        {
            float height = data.fuyuu_pos_ofs[sys.sysTim % data.fuyuu_pos_ofs.Length];
            model.WorldPlace += new Vector3(0, height - fighter.kp_add_fuyuu_ofs_y, 0);
            fighter.kp_add_fuyuu_ofs_y = height;
        }
        draw.g3d_req(model);

        Vector2 seen = draw.SeenAt(model.WorldPlace);
        fighter.down_x = fighter.cen_x = (short)(seen.X * sys.screen_width - sys.screen_ofx);
        fighter.down_y = (short)((1 - seen.Y) * sys.screen_height - sys.screen_ofy);
        fighter.cen_y = (short)(fighter.down_y - fighter.height / 2);
    }

    /// <summary>
    /// The player may touch those whom the command can reach, and ask why it does not reach the others: a button lies over each of them.
    /// Before there is a command, over every enemy who stands. Heads and limbs reach beyond it.
    /// </summary>
    void PlaceFighterButton(int idx)
    {
        const int FirstArea = KEY_DIR_10, Limbs = 6;
        if (ShowsCommands ? app.btl_chr[idx].hp < 1 : !rules.CanAimAt(idx) && rules.RefusalOf(idx) == Rules.Refusal.None) return;
        var (x, y, width, height) = fight.IsEnemy(idx) ? OwnPartOf(idx) : (app.btl_chr[idx].down_x - 30, app.btl_chr[idx].down_y - 54, 60, 54);
        input.PlaceButton(FirstArea + app.btl_chr[idx].area, x, y, width, height, around: (int)(Limbs * Math.Abs(app.btl_chr[idx].scale.X)));
    }

    void ShowMarkers()
    {
        bool chooses = !fight.btl_command_set_end && !fight.btl_auto_flg && !talk.SpeaksInBattle && !fight.battle_end_flg;
        for (int idx = fight.btl_ply_max; idx < fight.btl_chr_max; idx++)
        {
            Fighter enemy = app.btl_chr[idx];
            bool struck = StepGauge(app.btl_emy[idx - fight.btl_ply_max], enemy);
            if (!fight.btl_start_mov && (chooses || struck) && !fight.leaps[idx].Runs && (enemy.hp > 0 || enemy.Has(Mark.Dying))) emy_hp_bar_draw(idx);
        }
        if (fight.btl_pha == battle_phase_target_ally)
            for (int idx = 0; idx < fight.btl_ply_max; idx++) PlaceFighterButton(idx);
        if (fight.btl_pha == battle_phase_target_enemy || ShowsCommands)
            for (int idx = fight.btl_ply_max; idx < fight.btl_chr_max; idx++) PlaceFighterButton(idx);
        tag_sel_draw();
        ShowThing();
    }

    /// <summary>A gauge falls where everybody sees it, and rises at once. Says whether the enemy was struck a moment ago.</summary>
    static bool StepGauge(Foe foe, Fighter enemy)
    {
        const int WholeInFrames = 24;
        foe.gauge_hp = Math.Min(Math.Max(enemy.hp_write, foe.gauge_hp - Math.Max(enemy.hp_max / WholeInFrames, 1)), enemy.hp_max);
        return foe.gauge_time > 0 && foe.gauge_time-- > 0;
    }

    void StepAction()
    {
        if (fight.btl_pha == battle_phase_skill_hit) ShareDrain();
        else if (fight.btl_pha == battle_phase_act)
        {
            if (fight.btl_effect == ActionShow.Skill) StepSkill();
            else if (fight.btl_effect == ActionShow.EnemyFlight) StepFlight(fight.Actor);
            else StepBlow();
        }
    }

    ReadOnlySpan<short> Targets => fight.btl_tag_set_tbl.AsSpan(0, fight.tag_set_idx_max);

    /// <summary>Blows and items look in every frame whether their moment has come.</summary>
    void StepBlow()
    {
        if (turn.btl_acm_mov_wait > 0)
        {
            turn.btl_acm_mov_wait--;
            return;
        }
        short aim = fight.Attack_Target;
        bool answers = turn.other_flg.HasFlag(Course.Counterattack), any = false;
        foreach (short target in Targets)
        {
            if (target == -1 || answers && target != turn.btl_counter_use_idx) continue;
            fight.Attack_Target = target;
            rules.btl_efe_draw(target);
            any = true;
        }
        if (fight.btl_pha == battle_phase_act) fight.Attack_Target = aim;
        if (!any) fight.btl_pha = battle_phase_effect_wait;
        if (fight.btl_effect == ActionShow.Item && fight.btl_pha == battle_phase_effect_wait && app.btl_chr[fight.Actor].hp > 0)
            btl_chr_wait_motion_reset(fight.Actor);
    }

    /// <summary>A skill reaches all its targets in one frame, as soon as its effect is over.</summary>
    void StepSkill()
    {
        if (turn.btl_moji_flg.HasFlag(MessageState.Summons)) return;
        bool any = false;
        foreach (short target in Targets)
        {
            if (target == -1) continue;
            fight.Attack_Target = target;
            rules.skill_effect_draw_end(target);
            any = true;
        }
        if (!any && !EffectRuns(turn.battle_efe_idx)) fight.btl_pha = battle_phase_effect_wait;
    }

    /// <summary>What a blow has drunk is seen on who has struck.</summary>
    void ShareDrain()
    {
        const int Drink = 19, FromBlows = 3;
        if (ShowsEffects && data.Skill(turn.skillIdxSta).Param == FromBlows) turn.battle_efe_idx = (short)effect_request(Drink, fight.Actor, 24);
        rules.ShareDrain();
        fight.btl_pha = battle_phase_effect_wait;
    }

    /// <summary>An enemy runs off to the side and fades.</summary>
    void StepFlight(int idx)
    {
        const float Pace = 0.35f;
        Fighter enemy = app.btl_chr[idx];
        float alpha = Math.Max(fight.btlaniTime / 12f - 1, 0);
        draw.g3d_col_set_chr_sub(idx, enemy.col.X, enemy.col.Y, enemy.col.Z, alpha, stays: true);
        if (ModelOf(idx) is { } model) model.WorldPlace += new Vector3(Pace, 0, 0);
        if (fight.btlaniTime > 0) return;
        rules.btl_death_set(idx, fight.btl_esc_flg ? Rules.BattleRules.Unpaid : Rules.BattleRules.RunsOff);
        enemy.Lose(Mark.Dying);
        HideFighter(idx);
        fight.btl_pha = battle_phase_action_end;
    }

    /// <summary>Takes somebody out of sight at once.</summary>
    public void HideFighter(int idx)
    {
        app.btl_chr[idx].alpha = 0;
        draw.g3d_del_req(ModelOf(idx));
    }

    /// <summary>Time goes on only while something is done or told.</summary>
    void StepCounters()
    {
        const int LeastRead = 10;
        if (fight.btl_pha is not (battle_phase_act or battle_phase_event)) return;
        if (fight.atk_btl_wait > 0)
        {
            fight.atk_btl_wait--;
            return;
        }
        if (fight.btlaniTime > 0) fight.btlaniTime--;
        if (!fight.kaiwa_flg) return;
        if (fight.btl_auto_flg && fight.btlaniTime > 0) fight.btlaniTime--;
        if (fight.startbtlaniTime - fight.btlaniTime >= LeastRead && (input.joyTrg & _KEY_DIR_SELECT) != 0) fight.btlaniTime = 0;
    }

    /// <summary>
    /// Shows a skill's effect on each of its targets, or with a number below 0 once for all of them. Where effects are left out it is only heard.
    /// </summary>
    public void ShowSkill(int effect, int wait = 0)
    {
        if (!ShowsEffects)
        {
            HearEffect(effect);
            return;
        }
        turn.battle_efe_idx = -1;
        int seen = 0, late = LatenessOf(effect);
        foreach (short target in Targets)
        {
            if (target == -1 || (seen >> target & 1) != 0) continue;
            seen |= 1 << target;
            if (effect < 0) app.btl_chr[target].req_wait_time = 0;
            int slot = effect_request(Math.Abs(effect), target, wait + app.btl_chr[target].req_wait_time, late);
            if (slot != -1) turn.battle_efe_idx = (short)slot;
            if (effect < 0) return;
        }
    }
}
