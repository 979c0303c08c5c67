// The way to the title: what a finished game leaves behind is put away, and the menu learns what can be gone on with.
using Tollmire.Sound;
using Tollmire.App;

namespace Tollmire.Title;

public sealed partial class TitlePhases
{
    const int LogoPattern = 727;

    /// <summary>The automatic save holds a game to go on with.</summary>
    bool game_q_save_data;

    void SetUpTitle()
    {
        shop.SettleBattlePoints();
        shop.kakin_dat_read();
        sys.BusyWithNothingBut(AppFrame.TitleOpens);
        input.Blank(6);
        input.Take();
        snd.se_stop(SoundDriver.CH_BGM);
        snd.se_stop(SoundDriver.CH_SE);
        LeaveGame();

        draw.image_ptn_set_name_png("set", ImageSlot.Logo, 0, data.title_new_ptn, LogoPattern);
        draw.image_ptn_set_name_png("set", ImageSlot.TitleBackground, 3);
        logoTime = 0;
        fade = FadeSteps;
        input.LetBackAskToEnd();
        menu.menu_work_init();
    }

    void LeaveGame()
    {
        if (sys.map_op_del_flg)
        {
            view.btl_model_return();
            sys.ReturnFieldPictures();
        }
        game.field.FreeGameImages();
        flow.Forget();
        hero.encounters.CallIsOver();
        clr_save_flg = false;
        SetUpController();
        Array.Fill(draw.layer_zoom, 1);
        draw.ForgetZoom();
        sys.LeaveGame();
        draw.EndTransition();
    }

    void SetUpTitleMenu()
    {
        hero.WalkIn(false);
        sys.save_item_make();
        game_q_save_data = sys.quick_save_chk();
        int first = game_q_save_data ? Continue : sys.AnyGameSaved ? LoadGame : NewGame;
        buttons.Reset(ButtonCount, first);
        input.SoftKeys(Caption.None, Caption.None);
        draw.ForgetWarp();
        sys.GoTo(game_phase_title_menu);
        sys.BusyWithNothingBut(AppFrame.CanWalk);
        sys.HideButtons();
    }

    /// <summary>The picture behind the title and all screens over it.</summary>
    public void draw_title() => draw.Background(draw.all_img[ImageSlot.TitleBackground], TitleHeight);

    const int TitleHeight = 720;

    static readonly Text whatItIs = new("灯をかぞえるロールプレイング", "An original role-playing game");

    /// <summary>The foot line, and the logo, which first appears from left to right.</summary>
    void DrawLogo()
    {
        if (logoTime == -1) draw.draw_ptn_sub2(LogoPattern, LogoLeft, LogoTop);
        else RevealLogo();

        const int Apart = 16;
        const string Name = "TOLLMIRE";
        using var letters = draw.Letters(20);
        int y = 450 + sys.screen_ofy, behindName = draw.str_getWidth(Name) + Apart;
        int x = Math.Max(360 - (behindName + draw.str_getWidth(Say(whatItIs))) / 2, platform.BesideNews);
        draw.Label(Name, x, y, TextColour.Gold);
        draw.Label(whatItIs, x + behindName, y);
    }

    int LogoLeft => 360 - draw.get_ptn_width(LogoPattern) / 2;
    int LogoTop => 10 - sys.screen_ofy;

    /// <summary>Strips of ten pixels, each a frame behind the one to its left.</summary>
    void RevealLogo()
    {
        const int Strip = 10;
        int width = draw.get_ptn_width(LogoPattern), strips = (width + Strip - 1) / Strip;
        logoTime++;
        int whole = Math.Clamp(logoTime - 50, 0, strips);
        DrawLogoPart(0, Math.Min(Strip * whole, width), 100);
        for (int k = whole; k < strips && k < logoTime; k++)
            DrawLogoPart(Strip * k, Math.Min(Strip, width - Strip * k), 2 * (logoTime - k));
        if (whole == strips) logoTime = -1;

        void DrawLogoPart(int x, int w, int alpha)
        {
            if (w > 0) draw.draw_ptn_sub2(LogoPattern, LogoLeft + x, LogoTop, alpha: alpha, ofx: x, ofw: w - width);
        }
    }
}
