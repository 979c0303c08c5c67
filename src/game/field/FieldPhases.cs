using Tollmire.App;
using Tollmire.Sound;

namespace Tollmire.Field;

/// <summary>
/// The phases in which a map is entered and walked on: one step of the field, and what follows when an event has ended with a word for the whole game.
/// </summary>
public sealed partial class FieldPhases(gameSystem game) : Subsystem(game)
{
    /// <summary>Runs the phase if it is one of these.</summary>
    public bool StepPhase()
    {
        switch (sys.gamPha)
        {
            case game_phase_map_change: ChangeMap(); break;
            case game_phase_map_load_wait: WaitForMap(); break;
            case game_phase_field: StepField(); break;
            default: return false;
        }
        return true;
    }

    /// <summary>From a load until the map has been entered: the step that loaded a game ends with that.</summary>
    bool game_load_flg;

    public void GameIsLoaded() => game_load_flg = true;

    void StepField()
    {
        sys.BusyWith(AppFrame.CanWalk);
        bool held = script.Scr_lock_chk() || talk.scr_msg_wait != MessageWait.None || menu.Top != null || draw.efe_runs;
        if (held || hero.heal_auto_pha != 0) tap.PauseWalk();
        if (!held) tap.route_ctrl_exec();
        bool inScene = app.scr_hensu[hensu_event_kind] != 0;
        run_scr();
        // On arrival a scene may want other music, or none. It has said so by now.
        if (inScene || app.scr_flg[flg_event_running] == 0) snd.BeginAnnounced();
        if (game_load_flg)
        {
            game_load_flg = false;
            return;
        }
        shop.msg_game_ctrl();
        try { map.paint_scr(); }
        finally { game_end_chk(); }                 // what can't be drawn must not keep anybody on the map
    }

    /// <summary>What is going on ends with this step, and the whole game follows.</summary>
    public void End(EventEnd how) => app.scr_hensu[hensu_event_end_code] = (short)how;

    /// <summary>Somebody has asked for such an end, and it hasn't come yet.</summary>
    public bool Ends => app.scr_hensu[hensu_event_end_code] != 0;

    /// <summary>Follows the last word of an event, which may end more than itself. Asked after each step of the field and of a battle.</summary>
    public void game_end_chk()
    {
        var code = (EventEnd)app.scr_hensu[hensu_event_end_code];
        if (draw.efe_wait_pha == WarpBox.Closing || code == EventEnd.None) return;
        if (code == EventEnd.Quietly)
        {
            End(EventEnd.Done);
            return;
        }
        if (code is not (EventEnd.AtTitle or EventEnd.OnMap or EventEnd.ByWarp or EventEnd.WithClearSave or EventEnd.WithStaffRoll))
        {
            sys.Hide(0);
            return;
        }
        bool onField = sys.gamPha == game_phase_field;
        input.ClearSoftKeys();
        if (code != EventEnd.ByWarp && !(code == EventEnd.WithStaffRoll && onField)) snd.se_stop(SoundDriver.CH_BGM);
        sys.FillLoadingColour();
        draw.ctl_img_free();
        if (onField && code != EventEnd.ByWarp) app.scr_flg[flg_map_held] = 0;
        switch (code)
        {
            case EventEnd.AtTitle: sys.GoTo(game_phase_title_setup); break;
            case EventEnd.OnMap:
                tap.StopWalk();
                sys.GoTo(game_phase_map_change);
                hero.WalkIn(true);
                break;
            case EventEnd.ByWarp: Warp(); break;
            case EventEnd.WithClearSave:
                title.AskToKeepGame();
                sys.BusyWith(AppFrame.ScreenOpen);
                break;
            case EventEnd.WithStaffRoll:
                title.BeginEnding();
                break;
        }
    }

    /// <summary>To the place in <see cref="Map.FieldMap.worpMap"/>. Within a map its pictures stay, and only what moves on it is made anew.</summary>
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
            sys.GoTo(game_phase_map_change);
            NoteArrival();
        }
        else
        {
            sys.GoTo(game_phase_map_load_wait);
            sys.LoadMap(MapRequest.SameMap);
        }
        map.ForgetArrival();
        hud.Fill(ScreenFill.None);
        hud.SetTint([0]);
        hero.WalkIn(true);
    }

    /// <summary>Keeps the place's name, and marks the town as visited.</summary>
    void NoteArrival()
    {
        hud.NotePlace(map.worp_name_bk);
        if (map.worp_bit_bk <= 0) return;
        app.scr_hensu[hensu_entrance] = map.worp_bit_bk;
        hud.MarkTown(map.worp_bit_bk, seen: true);
    }
}
