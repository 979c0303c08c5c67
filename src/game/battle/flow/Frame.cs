// A frame of a battle. First the rules take a step, then everything moves on and is shown; both orders are part of the rules,
// as what is shown finds the frame in which a blow takes effect.

namespace Tollmire.Battle.Flow;

public sealed partial class BattleFlow
{
    public void pha_btl()
    {
        app.cptDrw |= HudLayer.BattleStatus;
        sys.srnd();                                     // who takes longer has other luck
        btl_main();
        if (app.btl_retry_flg) return;

        if (sys.gamPha == game_phase_battle_close)
        {
            draw.FillBlack();
            btl_eve_work_init();
        }
        else ShowBattle();
        sys.game_end_chk();
    }

    void ShowBattle()
    {
        // The three layers are always opened in this order, as an empty one would leave its place to the next.
        draw.req_flush();
        draw.g2d_req_init(1);
        StepCriticalFlash();
        int light = StepLight();
        if (!FlashNow()) view.btl_map_draw(light);

        draw.req_flush();
        draw.draw3d_camera2();
        view.StepChanges();
        view.StepMotions();
        view.btl_char_disp();                           // opens the layer for what follows

        view.dam_draw();
        view.btl_cock_draw();
        hud.cock_disp();
        if (!view.ShowsCommands) hud.cock_waku_draw(1);  // there one goes back in the window itself
        view.btl_chart_draw();
        view.btl_moji_disp();
    }

    /// <summary>A critical blow turns the screen white, some frames after it was asked for.</summary>
    void StepCriticalFlash()
    {
        if (fight.ran_critical_flash_wait == 0 || --fight.ran_critical_flash_wait > 0) return;
        turn.other_flg |= Course.Flash;
        if (app.sys_save[Setting.Vibration] != 0) app.vib_cnt = 1;
    }

    /// <summary>For a frame there is nothing but white behind the fighters.</summary>
    bool FlashNow()
    {
        if ((turn.other_flg & Course.Flash) == 0 || fight.atk_btl_wait != 0) return false;
        draw.FillScreen(0xB2FFFFFF);
        turn.other_flg &= ~Course.Flash;
        return true;
    }

    /// <summary>The battlefield grows dark while a skill is seen, to 30 percent, and light again twice as fast.</summary>
    int StepLight()
    {
        int step = 10 - fight.ambient_light_chg_tim;
        int light = fight.skl_effect_on ? 100 - 7 * step : fight.ambient_light_chg_tim > 0 ? 30 + 7 * step : 100;
        fight.ambient_light_chg_tim = (sbyte)Math.Max(fight.ambient_light_chg_tim - (fight.skl_effect_on ? 1 : 2), 0);
        return light;
    }
}
