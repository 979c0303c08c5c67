// The title menu: its buttons and what they lead to.
using Tollmire.App;

namespace Tollmire.Title;

public sealed partial class TitlePhases
{
    readonly record struct TitleButton(int Entry, int Slot, Text Caption, int X, int Y);

    /// <summary>In the order in which they count when several are pressed at once.</summary>
    static readonly TitleButton[] titleButtons =
    [
        new(NewGame, KEY_DIR_0, new("はじめから", "New Game"), 260, 292),
        new(Help, KEY_DIR_1, new("ヘルプ", "Help"), 20, 370),
        new(LoadGame, KEY_DIR_2, new("つづきから", "Load Game"), 500, 292),
        new(Option, KEY_DIR_3, new("せってい", "Option"), 260, 370),
        new(Review, KEY_DIR_5, new("レビュー", "Review"), 500, 370),
        new(Continue, KEY_DIR_12, new("コンティニュー", "Continue"), 20, 292),
    ];

    bool CanChoose(int entry) => entry switch { Continue => game_q_save_data != 0, LoadGame => app.ttlDsp != 0, _ => true };

    void StepTitle()
    {
        app.title_jump = 0;
        snd.bgm_req(0);
        FollowCursor();
        draw_title();
        if (app.logo_cnt != -1)
        {
            input.PlaceScreenButton(KEY_DIR_SELECT);
            if (input.Pressed(_KEY_DIR_SELECT)) app.logo_cnt = -1;
            DarkenTitle();
            return;
        }
        DrawTitleButtons();
        if (!ChooseOnTitle()) DarkenTitle();
        if (app.menu_act_time == 0) return;
        title_menu_back();
        DrawTitleWindow();
    }

    /// <summary>The screen and the key cursor agree on the chosen button.</summary>
    void FollowCursor()
    {
        if (input._selNum == -1)
        {
            input._selNum = input.check_dim_key_csr_num = app.selNum;
            input.check_dim_key_csr_num_chg_wait = -1;
        }
        app.selNum = input._selNum;
    }

    void DrawTitleButtons()
    {
        foreach (ref readonly TitleButton button in titleButtons.AsSpan())
            input.draw_ptn_key_sub(Say(button.Caption), button.X, button.Y, 184, 64,
                button.Slot, button.Entry, app.selNum, CanChoose(button.Entry) ? 0 : 1);
        if (app.fade_cnt == 0)
        {
            platform.AskForConsent();
            platform.news_window_ctrl();
        }
        platform.drawButtonEula(0);
        platform.ctrlButtonEula(0);
        if (platform.otoiawase_wait > 0)
        {
            platform.otoiawase_wait--;
            app.joyTrg = 0;
        }
        else DrawContactButton();
    }

    void DrawContactButton()
    {
        const int Width = 220, Height = 40;
        int x = 481 + sys.screen_ofx, y = 2 - sys.screen_ofy;
        input.DrawButtonWindow(x, y, Width, Height, 1, app.selNum == Contact);
        input.PlaceNarrowButton(KEY_DIR_10, Contact, x, y, Width, Height);
        draw.setFont(0, 20);
        draw.drawStringCenter(Say("攻略／お問い合わせ", "Help/Contact"), x + Width / 2, y + (Height - draw.font_size) / 2);
        draw.setFont(0, AppFrame.TextSize);
    }

    void DarkenTitle()
    {
        if (app.fade_cnt > 0) draw.Darken(app.fade_cnt--);
    }

    /// <summary>Follows the button that was pressed; false when there was none.</summary>
    bool ChooseOnTitle()
    {
        if (app.menu_act_time != 0 || app.fade_cnt != 0) return false;
        foreach (ref readonly TitleButton button in titleButtons.AsSpan())
        {
            if (!input.Pressed(1L << button.Slot)) continue;
            if (CanChoose(button.Entry)) OpenFromTitle(button.Entry);
            return true;
        }
        if (!input.Pressed(_KEY_DIR_10) && !(input.Pressed(_KEY_DIR_SELECT) && app.selNum == Contact)) return false;
        snd.Play(sound_id_decide);
        app.gamPha = game_phase_contact_start;
        return true;
    }

    void OpenFromTitle(int entry)
    {
        const int OverTitle = 8;
        app.selNum = input._selNum = entry;
        platform.news_window_release();
        sys.ClearSoftKeys();
        app.joy_wait = 2;
        snd.Play(sound_id_decide);
        app.continue_flg = 0;
        app.worpFlg = 0;
        app.efe_draw_flg = 0;
        if (entry is LoadGame or Option or Help or Review) app.title_jump = 1;
        app.selMnu = OverTitle;
        switch (entry)
        {
            case Continue: ContinueGame(); break;
            case LoadGame:
                app.selGrp = app.selSys = 1;
                app.gamPha = game_phase_load_setup;
                break;
            case Option:
                app.selOpt = app.selOptSta = 0;
                app.selGrp = app.selSys = 4;
                app.gamPha = game_phase_option_setup;
                break;
            case Help:
                app.selGrp = app.selSys = 3;
                app.gamPha = game_phase_help_setup;
                break;
            case Review: app.gamPha = game_phase_title_review_setup; break;
            case NewGame:
                app.sftKeyChg = Caption.Return;
                app.gamPha = game_phase_difficulty;
                menu.SetCursor(1, places: 2, vector: 1);
                input._selNum = -1;
                break;
        }
    }

    /// <summary>Goes on with the automatic save. One that can't be read any more leaves the player on the title.</summary>
    void ContinueGame()
    {
        if (!sys.game_load(AppFrame.AutomaticSlot))
        {
            app.gamPha = game_phase_title_menu_setup;
            return;
        }
        snd.bgm_stop();
        draw.image_delete([ImageSlot.Logo, ImageSlot.TitleBackground, ImageSlot.TitleFoot]);
        app.not_flip_cnt = 2;
    }

    /// <summary>A letter to those who make the game; taps are ignored until the other program has come to the front.</summary>
    void StepContact()
    {
        app.gamPha = game_phase_title_menu;
        platform.otoiawase_wait = 8;
        platform.otoiawase_req();
        StepTitle();
    }
}
