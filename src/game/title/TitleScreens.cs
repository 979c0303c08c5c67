// Screens of the menus that lie over the title: help, options, loading, reviews, and saving after the ending.
using Tollmire.App;
using Tollmire.Menu;

namespace Tollmire.Title;

public sealed partial class TitlePhases
{
    /// <summary>The phase that goes on when the screen has closed.</summary>
    GamePhase phaseBelow;

    /// <summary>Opens a screen over the title.</summary>
    void OpenOverTitle(Screen screen, GamePhase below = game_phase_title_menu)
    {
        phaseBelow = below;
        title_jump = true;
        sys.GoTo(game_phase_over_title);
        menu.add_menu(screen);
    }

    void StepOverTitle()
    {
        menu.StepScreen();
        if (sys.gamPha != game_phase_over_title) return; // a game was loaded
        draw.FillBlack();
        if (menu.Top != null || phaseBelow == game_phase_title_menu) // else the title comes out of the dark
        {
            draw_title();
            menu.DrawScreen();
            hud.cock_waku_draw(0);
        }
        if (menu.Top != null) return;
        title_jump = false;
        sys.GoTo(phaseBelow);
    }
}
