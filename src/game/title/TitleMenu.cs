// The title menu: its buttons and what they lead to.
using Tollmire.App;
using Tollmire.Menu;
using Tollmire.Shop;

namespace Tollmire.Title;

public sealed partial class TitlePhases
{
    /// <summary>The buttons in rows of three, for the cursor; in the uppermost row there is none in the middle.</summary>
    const int Terms = 0, Gap = 1, Contact = 2, Continue = 3, NewGame = 4, LoadGame = 5, Help = 6, Option = 7, Review = 8, ButtonCount = 9;

    /// <summary>
    /// DrawMenu compares an entry's Y with LowerRow to find the buttons that move, so entries of
    /// that row must use this constant.
    /// </summary>
    const int UpperRow = 316, LowerRow = 368;

    /// <summary>Below the logo. Without reviews the lower row stands in the middle.</summary>
    static readonly (int Button, Text Caption, int X, int Y)[] menuButtons =
    [
        (Continue, new("コンティニュー", "Continue"), 20, UpperRow),
        (NewGame, new("はじめから", "New Game"), 260, UpperRow),
        (LoadGame, new("つづきから", "Load Game"), 500, UpperRow),
        (Help, new("ヘルプ", "Help"), 20, LowerRow),
        (Option, new("せってい", "Option"), 260, LowerRow),
        (Review, new("レビュー", "Review"), 500, LowerRow),
    ];

    /// <summary>
    /// A button refused here is left out altogether, while one that only CanChoose refuses is still
    /// drawn, but dim. Gap uses up number 1 so that 3 to 5 and 6 to 8 each fill a row of three.
    /// </summary>
    readonly Choice buttons = new(game, columns: 3)
    {
        Has = button => button switch
        {
            Gap => false,
            Contact => game.platform.ContactAddress != null,
            Review => game.platform.ReviewPage != null,
            _ => true,
        },
    };

    bool CanChoose(int button) => button switch
    {
        Continue => game_q_save_data,
        LoadGame => sys.AnyGameSaved,
        _ => true,
    };

    /// <summary>
    /// While logoTime is not -1 the menu is neither stepped nor drawn. The press that ends the logo
    /// only sets it to -1, so the menu first appears in the next call.
    /// </summary>
    void StepTitle()
    {
        snd.bgm_req(0);
        draw_title();
        DrawLogo();
        if (logoTime != -1)
        {
            input.PlaceScreenButton(KEY_DIR_SELECT);
            if (input.Pressed(_KEY_DIR_SELECT)) logoTime = -1;
        }
        else
        {
            // The menu is seen during the fade but takes no input until it is over: from 3, the
            // screen is darkened by 3, 2 and 1, and the fourth call steps the buttons.
            if (fade == 0) StepMenu();
            DrawMenu();
        }
        DrawGlints();
        if (fade > 0) draw.Darken(fade--);
    }

    void StepMenu()
    {
        platform.DrawNews();
        // Consent comes first: as long as it is asked for, the buttons are not stepped.
        if (platform.AskForConsent()) OpenOverTitle(new TermsPage(game, asks: true));
        else if (buttons.Step() && CanChoose(buttons.Chosen)) Choose(buttons.Chosen);
    }

    void DrawMenu()
    {
        const int Width = 184, Height = 44, HalfPitch = 120, UpperHeight = 34, FromEdge = 19;
        foreach (ref readonly var entry in menuButtons.AsSpan())
        {
            if (!buttons.Has(entry.Button)) continue;
            // Columns are 240 apart. Without reviews Help moves from 20 to 140 and Option from 260
            // to 380, so the pair is centred on 352, like the middle column.
            int x = entry.Y == LowerRow && !buttons.Has(Review) ? entry.X + HalfPitch : entry.X;
            buttons.Button(entry.Button, Say(entry.Caption), x, entry.Y, Width, Height, dim: !CanChoose(entry.Button));
        }

        int left = -sys.screen_ofx, right = AppFrame.LogicalWidth + sys.screen_ofx, top = 2 - sys.screen_ofy;
        var (width, letters) = japan ? (292, 16) : (212, 20);
        buttons.Button(Terms, Say(data.eula_pp_str[0]), left + FromEdge, top, width, UpperHeight, letters: letters);
        if (!buttons.Has(Contact)) return;
        buttons.Button(Contact, Say("攻略／お問い合わせ", "Help/Contact"), right - FromEdge - width, top, width, UpperHeight, letters: letters);
    }

    void Choose(int button)
    {
        snd.Play(sound_id_decide);
        input.Blank(2);
        switch (button)
        {
            case Terms: OpenOverTitle(new TermsPage(game, asks: false)); break;
            case Contact:
                platform.otoiawase_req();
                input.Blank(8); // until the other program has come to the front
                break;
            case Continue:
                // If GoOnWith returns false, the setup phase runs SetUpTitleMenu again before the
                // title's next step.
                if (!GoOnWith(AppFrame.AutomaticSlot)) sys.GoTo(game_phase_title_menu_setup);
                break;
            case NewGame: OpenOverTitle(new DifficultyScreen(game)); break;
            case LoadGame: OpenOverTitle(new LoadScreen(game)); break;
            case Help: OpenOverTitle(new HelpScreen(game)); break;
            case Option: OpenOverTitle(new OptionScreen(game)); break;
            case Review: OpenOverTitle(new ReviewPage(game)); break;
        }
    }
}
