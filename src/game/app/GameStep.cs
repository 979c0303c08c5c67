// One step of the game: what the player did becomes key words, the phase draws, and buttons nobody drew are let go.
using Tollmire.Input;

namespace Tollmire.App;

public sealed partial class AppFrame
{
    /// <summary>The first steps prepare the game; in the last mode it runs.</summary>
    const int FirstStep = 0, SecondStep = 1, LastBeforeStart = 3, Running = 4;

    int gameMode;

    public void game_exec()
    {
        if (!not_render_flg) input.onTouchEvent();
        snd.snd_drv_ctrl();
        input.sys_touch_ctrl();
        input.key_ctrl();
        input.AddKeysAndPad();
        input.TakeButtonsAway();

        paint();

        platform.vib_ctrl();
        snd.jingle_play_chk();
        bool stick = false;
        switch (gameMode)
        {
            case FirstStep:
                int language = game_language_get();
                if (language >= 0) game.japan = language == 0;
                BusyWithNothingBut(ScreenOpen);
                syswindow_key_on_wait = 0;
                gameMode = SecondStep;
                break;
            case SecondStep:
                gameMode = LastBeforeStart;
                break;
            case LastBeforeStart:
                not_flip_cnt = 2;
                gameMode = Running;
                break;
            default:
                stick = PlaceButtons();
                break;
        }
        if (!stick) input.LetGoOfStick();

        input.ReleaseOldButtons();
        input.sys_key_ctrl_end();
    }

    /// <summary>The buttons that belong to no screen: the whole screen as a button, the field's button, the stick. True with the stick.</summary>
    bool PlaceButtons()
    {
        input.xplay_ctrl();
        bool stick = false;
        if (key_spr_not_draw || menu.Top != null) input.MenuKeyGives(MenuKey);
        else if (!ScreenWide()) stick = PlaceFieldButtons();
        else if (Busy(MessageWaits))
            input.PlaceScreenButton(KEY_DIR_SELECT);
        DoneWith(MessageWaits | CanWalk | EventHolds); // these last one step
        if (syswindow_key_on_wait > 0) syswindow_key_on_wait--;
        return stick;
    }

    const long MenuKey = _KEY_DIR_SOFT1;

    bool Busy(int with) => (sys_window_flg & with) != 0;

    /// <summary>A message, an event or a screen has the player's whole attention, so the field places no buttons.</summary>
    bool ScreenWide()
    {
        if (Busy(MessageWaits | ScreenOpen)) syswindow_key_on_wait = 0;
        return syswindow_key_on_wait <= 0 && (Busy(MessageWaits | EventHolds | ScreenOpen) || Busy(Starting | TitleOpens) && !Busy(CanWalk));
    }

    bool PlaceFieldButtons()
    {
        bool asks = hero.heal_auto_pha != 0;
        if (!asks && hud.select_btn_typ_get() != 0)
            input.PlaceButton(KEY_DIR_SELECT, disp_size_ofs + 566, screen_ofy + 326, data.image_file_size[0] + 40, data.image_file_size[1] + 40);
        bool stick = !asks && input.LedByStick && !input.CursorShown;
        if (stick) PlaceStick();
        if (input.menu_return[0] == 1 || stick && input.menu_return[0] == 0) input.MenuKeyGives(MenuKey);
        return stick;
    }

    void PlaceStick()
    {
        if (Busy(CanWalk) && syswindow_key_on_wait <= 12) syswindow_key_on_wait = 13;
        if ((input.joy & DEF_KEY_MOVE) == 0) input.LetGoOfStick();
        int width = data.image_file_size[4], height = data.image_file_size[5];
        if (app.sys_save[Setting.Controls] == InputControls.LargeStick) (width, height) = (width * 120 / 100, height * 120 / 100);
        input.PlaceButton(KEY_DIR_MOVE, input.key_disp_ofs[0].ofsX - disp_size_ofs - 30, input.key_disp_ofs[0].ofsY + screen_ofy + 190,
            width + 120, height + 120);
    }

    /// <summary>One step of the game: the running phase thinks and draws in one go.</summary>
    public void paint()
    {
        SkipPause();
        shop.kakin_point_add_ctrl();
        RunPhase();
        DrawBorders();
    }

    /// <summary>The phase machine runs.</summary>
    bool paint_sub_flg;

    /// <summary>A failure ends the phase's step where it happened; the frame is finished, and the next one begins afresh.</summary>
    void RunPhase()
    {
        if (paint_sub_flg) return;
        paint_sub_flg = true;
        try { paint_sub(); }
        catch (Exception e)
        {
            ReportFailure("A step of the game broke off", e);
            draw.RestoreState();
        }
        paint_sub_flg = false;
    }

    /// <summary>One line on standard error for each kind of failure, with the place where it happened.</summary>
    void ReportFailure(string what, Exception e)
    {
        string place = e.StackTrace?.Split('\n')[0].Trim() ?? "";
        host.Machine.Report(Failure + e.GetType().Name + place, $"{what}: {e.GetType().Name}: {e.Message} {place}");
    }

    /// <summary>How the keys of such reports begin.</summary>
    public const string Failure = "failure ";

    /// <summary>Covers what a layer smaller than the screen would show beside it.</summary>
    void DrawBorders()
    {
        const int Thick = 10;
        int left = -screen_ofx, top = -screen_ofy, right = left + screen_width, bottom = top + screen_height;
        draw.CutPictures(false);
        draw.__setColor(0);
        draw.fillRect(left - Thick, top - Thick, screen_width + 2 * Thick, Thick);
        draw.fillRect(left - Thick, bottom, screen_width + 2 * Thick, Thick);
        draw.fillRect(left - Thick, top, Thick, screen_height);
        draw.fillRect(right, top, Thick, screen_height);
        draw.CutPictures(true);
    }
}
