// The menu stack: screens that lie over each other, of which only the uppermost lives.
using Tollmire.Draw;

namespace Tollmire.Menu;

public sealed partial class Menus
{
    const int Deepest = 10;

    readonly List<Screen> stack = new(Deepest);

    /// <summary>The screen that the player sees; null when none is open.</summary>
    public Screen? Top => stack.Count == 0 ? null : stack[^1];

    /// <summary>A page of the open screen is turning: nobody goes back until it rests.</summary>
    public bool PageTurns { get; private set; }

    public void NotePage(bool turns)
    {
        if (PageTurns && !turns) changed = input.Steps;
        PageTurns = turns;
    }

    /// <summary>What the player was shown last, and the step in which that changed.</summary>
    Screen? shown;
    int changed = -1;

    /// <summary>The step in which it was another screen: the arrow that turns pages stays where it is, and may be clicked on and on.</summary>
    int opened = -1;

    /// <summary>
    /// Another screen, another page of it, or none, is drawn for the first time. That picture is not seen: the mouse finds the buttons in the next
    /// step, and the cursor, the light on a button or the arrow back would jump there.
    /// </summary>
    public bool ChangesNow => changed == input.Steps;

    /// <summary>The player opens the main menu on the field.</summary>
    public void OpenMainMenu()
    {
        snd.Play(sound_id_decide);
        add_menu(new MainMenu(game));
    }

    /// <summary>Opens a screen over the others.</summary>
    public void add_menu(Screen screen)
    {
        if (stack.Count == Deepest) return;
        stack.Add(screen);
        PageTurns = false;
        input.EndRepeat();
        screen.Open();
        if (stack.Count == 1 && !draw.efe_runs) changed = input.Steps; // the buttons of the field are gone, and the screen is not there yet
    }

    /// <summary>The same for a screen that gives an answer. It comes once, when the screen has closed; a game that is loaded meanwhile wants none.</summary>
    public void add_menu<T>(Screen<T> screen, Action<T?> answered) where T : struct
    {
        screen.Answered = answered;
        add_menu(screen);
    }

    /// <summary>Closes the uppermost screen.</summary>
    public void kill_menu()
    {
        if (Top is not { } closed) return;
        stack.RemoveAt(stack.Count - 1);
        PageTurns = false;
        closed.Close();
        closed.TellOpener();
    }

    /// <summary>Closes all screens, from the uppermost down.</summary>
    public void kill_menu_ret_all()
    {
        while (Top != null) kill_menu();
        input.SoftKeys(Caption.None, Caption.None);
    }

    /// <summary>Forgets all screens without asking them: the game that they belong to is gone.</summary>
    public void menu_work_init() => stack.Clear();

    /// <summary>One step of the open screen. Going back is the same for all of them.</summary>
    public void StepScreen()
    {
        if (Top is not { } screen) return;
        input.SoftKeys(Caption.None);       // whoever has opened the last one may ask for another when it closes
        if (screen.ActsAtOnce) input.IgnoreSecondClick(opened);
        if (screen.HearsBack && !PageTurns && input.Pressed(screen.OnlyShows ? _KEY_DIR_SOFT1 | _KEY_DIR_SELECT : _KEY_DIR_SOFT1))
        {
            snd.Play(sound_id_cancel);
            if (screen.Back()) kill_menu();
        }
        else screen.Step();
        if (Top != shown) (shown, changed, opened) = (Top, input.Steps, input.Steps);
        if (Top == null)
        {
            LeaveMenus();
            return;
        }
        input.SoftKeys(Caption.Return);
        hud.Show(HudLayer.MenuStack);
    }

    /// <summary>The key that has closed the last screen does nothing else.</summary>
    void LeaveMenus()
    {
        input.Take(_KEY_DIR_SOFT1 | _KEY_DIR_SELECT);
        if (sys.gamPha != game_phase_field) return;
        game.field.AskForFieldKeys();
        if (sys.HasChanged) hero.SaveAtRest();
    }

    /// <summary>The open screen on the ground of the menus, with its caption.</summary>
    public void DrawScreen()
    {
        const long Dusk = 0x8C000000 | Palette.Night0;
        if (Top is not { } screen) return;
        draw.FillScreen(Dusk); // what shows above and below the ground
        draw.draw_menu_back();
        screen.Draw();
        if (screen.Title != default) DrawTitle(screen.Title);
    }

    /// <summary>The band across the lower half of many screens: what is open, and what the player can do there.</summary>
    public void DrawBand(Text left = default, Text right = default)
    {
        const int Divider = 3;
        draw.Rule(8, 284);
        draw.draw_ptn(Divider, 216, 296);
        draw.Rule(8, 356);
        draw.Caption(left, 120, 314);
        draw.Caption(right, 468, 314);
    }

    /// <summary>Below that band: gold and time, and the team that walks the field.</summary>
    public void DrawParty()
    {
        hud.time_gold_draw(36, 370);
        boxes.Party();
    }

    /// <summary>Below the text about something on a list: the team that it may help.</summary>
    public void DrawFoot()
    {
        draw.Rule(8, 356);
        boxes.Party();
    }

    /// <summary>The caption of a screen, in a window at the upper edge.</summary>
    public void DrawTitle(Text title)
    {
        const int Middle = 361, Top = 4, Height = 48;
        using var letters = draw.Letters(App.AppFrame.TextSize);
        int width = Math.Max(208, draw.str_getWidth(Say(title)) + 40);
        draw.__setColor(TextColour.White);
        draw.window_draw(Middle - width / 2, Top, width, Height, WindowStyle.Framed, 0, 100);
        draw.Caption(title, Middle, Top + (Height - draw.font_size) / 2);
    }
}
