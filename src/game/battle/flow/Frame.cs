// A frame of a battle. First the rules take a step, then everything moves on and is shown; both orders are part of the rules,
// as what is shown finds the frame in which a blow takes effect.
namespace Tollmire.Battle.Flow;

public sealed partial class BattleFlow
{
    public void pha_btl()
    {
        if (!StepWords())
        {
            sys.srnd();                                 // who takes longer has other luck
            btl_main();
        }
        if (!talk.SpeaksInBattle) hud.Show(HudLayer.BattleStatus);
        if (btl_retry_flg) return;

        if (sys.gamPha == game_phase_battle_close)
        {
            draw.FillBlack();
            btl_eve_work_init();
        }
        else
        {
            ShowBattle();
            WatchOrder();
        }
        game.field.game_end_chk();
    }

    void ShowBattle()
    {
        // The three layers are always opened in this order, as an empty one would leave its place to the next.
        draw.req_flush();
        draw.g2d_req_init(draw.cam_near);
        StepCriticalFlash();
        view.btl_map_draw(StepLight());
        ShowCriticalFlash();

        draw.req_flush();
        draw.draw3d_camera2();
        view.StepChanges();
        view.StepLeaps();
        view.StepMotions();
        view.btl_char_disp();                           // opens the layer for what follows
        view.btl_map_draw_front();

        view.dam_draw();
        if (!talk.SpeaksInBattle) view.btl_cock_draw();
        view.btl_moji_disp();
        hud.cock_disp();                                // the transition that ends the battle covers what it tells
        input.ShowSoftKeys();                           // the arrow back comes and goes with its window
        if (talk.SpeaksInBattle) PlaceReadingButton();
        else if (!view.ShowsCommands) hud.cock_waku_draw(1);  // there one goes back in the window itself
        view.btl_chart_draw();
        ShowDawn();
    }

    /// <summary>The battle as it stands, while something else has the player's attention.</summary>
    public void ShowStill()
    {
        draw.req_flush();
        draw.g2d_req_init(draw.cam_near);
        view.btl_map_draw(fight.light);
        draw.req_flush();
        draw.draw3d_camera2();
        view.ShowFighters(still: true);
        draw.req_flush();
        draw.g2d_req_init(1);
        view.btl_map_draw_front();
        if (!talk.SpeaksInBattle) hud.Show(HudLayer.BattleStatus);
        hud.cock_disp();
    }

    /// <summary>A touch anywhere reads on, unless what was said before has the screen.</summary>
    void PlaceReadingButton()
    {
        if ((sys.sys_window_flg & App.AppFrame.MessageWaits) != 0) input.PlaceScreenButton(KEY_DIR_SELECT);
    }

    /// <summary>The first frames come out of the black of the loading picture, while the party runs in.</summary>
    void ShowDawn()
    {
        const int Frames = 10;
        if (fight.frames_seen < Frames) draw.FillScreen((long)(255 * (Frames - fight.frames_seen++) / (Frames + 1)) << 24);
    }

    /// <summary>A critical blow turns the screen white, some frames after it was asked for.</summary>
    void StepCriticalFlash()
    {
        if (fight.ran_critical_flash_wait == 0 || --fight.ran_critical_flash_wait > 0) return;
        turn.other_flg |= Course.Flash;
        platform.vib_time_set();
    }

    /// <summary>For a frame the battlefield is white behind the fighters.</summary>
    void ShowCriticalFlash()
    {
        const int UntilNumber = 7;
        if ((turn.other_flg & Course.Flash) == 0 || fight.atk_btl_wait != 0) return;
        draw.FillScreen(0xB2FFFFFF);
        draw.scene.Hold(UntilNumber);
        turn.other_flg &= ~Course.Flash;
    }

    /// <summary>
    /// The battlefield grows dark while a skill is seen. It stays so for a moment, as another skill may follow, and grows light again twice as fast.
    /// </summary>
    int StepLight()
    {
        const int Darkest = 30, Falls = 7, Rises = 14, Stays = 12;
        if (fight.skl_effect_on) (fight.light, fight.light_wait) = (Math.Max(fight.light - Falls, Darkest), Stays);
        else if (fight.light_wait > 0) fight.light_wait--;
        else fight.light = Math.Min(fight.light + Rises, 100);
        return fight.light;
    }
}
