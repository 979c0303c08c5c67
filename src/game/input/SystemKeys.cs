// The Back key and the Menu key. They press whatever the open screen has for going back or for its menu.

namespace Tollmire.Input;

public sealed partial class InputControls
{
    /// <summary>Key bits that the two keys gave in this step.</summary>
    long backKeyTrg, menuKeyTrg;

    /// <summary>The key bit that the Menu key gives; 0 while there is no menu to open.</summary>
    public long menuKeyChk;

    /// <summary>1: the Back key may ask whether to end the game.</summary>
    public byte back_enable_flg;

    /// <summary>The Back key (mode 0), or a gamepad's button for going back (1), which never ends the game.</summary>
    public void onKeyEventBack(int mode)
    {
        if (app.menu_return[0] == 1 || sys.Ends) backKeyTrg |= _KEY_DIR_SOFT1;
        else if (app.menu_return[1] == 1) backKeyTrg |= _KEY_DIR_SOFT2;
        else if (app.dialogFlg != 0) backKeyTrg |= _KEY_DIR_SELECT;
        else if (menu.Top != null) backKeyTrg |= _KEY_DIR_SOFT1; // it has just opened, and its caption comes with the next step
        else if (mode == 0 && back_enable_flg != 0) sys.AskToEnd();
    }

    public void onKeyEventMenu()
    {
        menuKeyTrg |= menuKeyChk;
        menuKeyChk = 0;
    }
}
