// Screens that lie over the title: help, options, loading, saving and the page for reviews. They leave by changing the phase.
namespace Tollmire.Title;

public sealed partial class TitlePhases
{
    void OpenHelp()
    {
        app.gamPha = game_phase_help;
        menu.menu_help_init();
    }

    void StepHelp()
    {
        draw_title();
        menu.menu_help_ctrl();
        if (app.gamPha != game_phase_help) return;
        if (DrawMenuBack()) menu.menu_help_draw();
        DrawTitleWindow();
        if (app.title_jump != 0) map.cock_waku_draw(0);
    }

    void OpenOptions()
    {
        app.gamPha = game_phase_option;
        menu.menu_option_init();
    }

    void StepOptions()
    {
        bool settings = app.sub_menu_flg == 1;
        draw_title();
        if (settings) menu.menu_setting_ctrl();
        else menu.menu_option_ctrl();
        if (app.gamPha != game_phase_option) return;
        if (DrawMenuBack())
        {
            if (app.sub_menu_flg == 1) menu.menu_setting_draw();
            else menu.menu_option_draw();
        }
        DrawTitleWindow();
        if (app.title_jump != 0) map.cock_waku_draw(0);
    }

    void OpenLoad()
    {
        app.gamPha = game_phase_load;
        menu.menu_load_init();
    }

    void StepLoad()
    {
        draw_title();
        menu.menu_load_ctrl();
        if (app.gamPha != game_phase_load) return;
        if (DrawMenuBack()) menu.menu_load_draw();
        if (app.title_jump != 0) map.cock_waku_draw(0);
    }

    void OpenSave()
    {
        app.gamPha = game_phase_save;
        menu.menu_save_init();
    }

    void StepSave()
    {
        draw.FillBlack();
        menu.menu_save_ctrl();
        if (app.gamPha != game_phase_save) return;
        if (DrawMenuBack()) menu.menu_save_draw();
        if (app.title_jump != 0 || app.clr_save_flg != 0) map.cock_waku_draw(0);
    }

    void OpenReview()
    {
        app.selSys = 1;
        app.selGrp = 5;
        app.sftKeyChg2 = Caption.None;
        app.sftKeyChg = Caption.Leave;
        app.gamPha = game_phase_title_review;
        app.menu_title = Say("レビュー", "Review");
    }

    void StepReview()
    {
        draw_title();
        shop.kakin_chk_ctrl();
        if (app.gamPha != game_phase_title_review) return;
        shop.kakin_menu_draw(0);
        map.cock_waku_draw(0);
    }

    bool MenuIsThere => app.menu_act_time != 0 || app.title_menu_end_flg == 0;

    /// <summary>The ground of a menu screen; true while there is a screen to draw on it.</summary>
    bool DrawMenuBack()
    {
        title_menu_back();
        return MenuIsThere;
    }

    void title_menu_back()
    {
        if (MenuIsThere) draw.menu_ground();
    }

    void DrawTitleWindow()
    {
        if (app.gamPha is not (game_phase_load or game_phase_save) && app.menu_title_cancel == 0) DrawMenuTitle();
    }

    /// <summary>The caption of the open screen, in a window at the upper edge.</summary>
    public void DrawMenuTitle()
    {
        draw.__setColor(TextColour.White);
        draw.window_draw(257, 4, 208, 48, WindowStyle.Framed, 0, 100);
        draw.drawStringCenter(app.menu_title, 361, (48 - draw.font_size) / 2 + 4);
    }
}
