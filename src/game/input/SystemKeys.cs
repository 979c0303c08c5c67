// The Back key and the Menu key. They press whatever the open screen has for going back or for its menu.
namespace Tollmire.Input;

public sealed partial class InputControls
{
    /// <summary>Key bits that the two keys gave in this step.</summary>
    long backKeyTrg, menuKeyTrg;

    /// <summary>The key bit that the Menu key gives; 0 while there is no menu to open.</summary>
    public long menuKeyChk { get; private set; }

    public void MenuKeyGives(long key) => menuKeyChk = key;

    /// <summary>The Back key may ask whether to end the game.</summary>
    public bool back_enable_flg { get; private set; }

    public void LetBackAskToEnd() => back_enable_flg = true;

    /// <summary>What the player goes back with. Only the Back key may end the game, and a gamepad has a button of its own for the menu.</summary>
    const int BackKey = 0, PadButtonBack = 1, RightMouseButton = 2;

    /// <summary>The step in which the player went back last.</summary>
    int wentBackAt = -Burst;

    /// <summary>Whoever presses Back several times in a row wants to get out: what follows within so many steps opens nothing.</summary>
    const int Burst = 15;

    /// <summary>Back, or into the menu where there is nothing to go back from.</summary>
    public void onKeyEventBack(int mode)
    {
        bool wasGoingBack = Steps - wentBackAt < Burst, goesBack = true;
        if (menu_return[0] == 1 || sys.Ends) backKeyTrg |= _KEY_DIR_SOFT1;
        else if (menu_return[1] == 1) backKeyTrg |= _KEY_DIR_SOFT2;
        // whoever is early completes the question, and answers with his next press
        else if (script.dialogFlg != 0 || talk.WillAsk) backKeyTrg |= _KEY_DIR_SELECT;
        else if (menu.Top != null || talk.BackIsAnswer) backKeyTrg |= _KEY_DIR_SOFT1;       // it has just opened, and its caption comes with the next step
        else goesBack = wasGoingBack;
        if (goesBack) wentBackAt = Steps;
        else if (mode != PadButtonBack && sys.gamPha == game_phase_field && hud.FieldIsFree && app.scr_flg[flg_no_menu] == 0) onKeyEventMenu();
        else if (mode == BackKey && back_enable_flg) sys.AskToEnd();
    }

    /// <summary>Presses the menu key, once for each time that the field offers it.</summary>
    public void onKeyEventMenu()
    {
        menuKeyTrg |= menuKeyChk;
        menuKeyChk = 0;
    }
}
