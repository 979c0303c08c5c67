// One step on the field, and what follows when an event has ended with a word for the whole game.
using Tollmire.Sound;

namespace Tollmire.App;

public sealed partial class AppFrame
{
    /// <summary>Values of that word; others change nothing.</summary>
    const int EndAtTitle = 1, EndOnMap = 2, EndByWarp = 6, EndWithClearSave = 7, EndQuietly = 8, EndWithStaffRoll = 10;

    void StepField()
    {
        sys_window_flg |= CanWalk;
        bool held = script.Scr_lock_chk() || talk.scr_msg_wait != MessageWait.None || menu.Top != null || draw.efe_runs;
        if (held || hero.heal_auto_pha != 0) tap.PauseWalk();
        if (!held) tap.route_ctrl_exec();
        run_scr();
        if (game_load_flg != 0)
        {
            game_load_flg = 0;
            return;
        }
        shop.msg_game_ctrl();
        try { map.paint_scr(); }
        finally { game_end_chk(); }                 // what can't be drawn must not keep anybody on the map
    }

    /// <summary>Follows the last word of an event, which may end more than itself. Asked after each step of the field and of a battle.</summary>
    public void game_end_chk()
    {
        const int QuietlyDone = 3;
        int code = app.scr_hensu[hensu_event_end_code];
        if (draw.efe_wait_pha == WarpBox.Closing || code == 0) return;
        if (code == EndQuietly)
        {
            app.scr_hensu[hensu_event_end_code] = QuietlyDone;
            return;
        }
        if (code is not (EndAtTitle or EndOnMap or EndByWarp or EndWithClearSave or EndWithStaffRoll))
        {
            not_flip_cnt = 0;
            return;
        }
        bool onField = gamPha == game_phase_field;
        input.ClearSoftKeys();
        if (code != EndByWarp && !(code == EndWithStaffRoll && onField)) snd.se_stop(SoundDriver.CH_BGM);
        FillLoadingColour();
        draw.ctl_img_free();
        if (onField && code != EndByWarp) app.scr_flg[flg_map_held] = 0;
        switch (code)
        {
            case EndAtTitle: GoTo(game_phase_title_setup); break;
            case EndOnMap:
                tap.StopWalk();
                GoTo(game_phase_map_change);
                hero.WalkIn(true);
                break;
            case EndByWarp: Warp(); break;
            case EndWithClearSave:
                title.AskToKeepGame();
                sys_window_flg |= ScreenOpen;
                break;
            case EndWithStaffRoll:
                title.BeginEnding();
                break;
        }
    }

    /// <summary>To the place in <see cref="Tollmire.Field.Map.FieldMap.worpMap"/>. Within a map its pictures stay, and only what moves on it is made anew.</summary>
    void Warp()
    {
        tap.StopWalk();
        int target = map.worpMap >> 2 & 0x3F, place = map.worpMap & 3;
        short[] hensu = app.scr_hensu;
        if (target != hensu[hensu_map] || place != hensu[hensu_place])
        {
            app.scr_flg[flg_map_held] = 0;
            hensu[hensu_map] = (short)target;
            hensu[hensu_place] = (short)place;
            GoTo(game_phase_map_change);
            NoteArrival();
        }
        else
        {
            GoTo(game_phase_map_load_wait);
            task_make_flg = MapRequest.SameMap;
        }
        map.ForgetArrival();
        app.scr_flg[flg_screen_fill] = app.scr_flg[flg_tint] = 0;
        hero.WalkIn(true);
    }

    /// <summary>Keeps the place's name, and marks the town as visited.</summary>
    void NoteArrival()
    {
        const int Towns = 48;
        short[] hensu = app.scr_hensu;
        hud.NotePlace(map.worp_name_bk);
        if (map.worp_bit_bk <= 0) return;
        hensu[hensu_entrance] = map.worp_bit_bk;
        if (map.worp_bit_bk <= Towns) sint_bit_set(hensu, hensu_town_visit_bits, Towns / 16, map.worp_bit_bk, 1);
    }
}
