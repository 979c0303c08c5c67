// Once a step, after the on-screen buttons: what the keys and the gamepad add to the key words.
namespace Tollmire.Input;

public sealed partial class InputControls
{
    const int InUse = 99999, NoButton = -1;

    /// <summary>The button that went down in this step.</summary>
    int newPress = NoButton;

    /// <summary>Steps during which the buttons for going back and for the menu are ignored.</summary>
    int menu_ok_wait;

    /// <summary>Above 0 while the player uses keys or a gamepad. A touch ends that.</summary>
    int icade_btn_on_cnt;

    /// <summary>Key bits that keys and gamepad gave in this step.</summary>
    long icade_joy_mem;

    /// <summary>The cursor for keys is on the screen.</summary>
    public bool CursorShown => app.sys_save[Setting.KeyCursor] != 0;

    public void AddKeysAndPad()
    {
        if (menu_ok_wait > 0) menu_ok_wait--;
        icade_joy_mem = 0;
        int pressed = newPress;
        newPress = NoButton;
        if (!Deaf)
        {
            if (pressed != NoButton) TakePress(pressed);
            for (int button = 0; button < PadButtons; button++)
                if (icade_button_selected[button] && KeysOf(button) is > 0 and var keys) icade_joy_mem |= keys;
            joy |= icade_joy_mem;
        }
        Array.Clear(requested);
        if (icade_joy_mem != 0) icade_btn_on_cnt = InUse;
        else if (icade_btn_on_cnt is > 0 and < InUse) icade_btn_on_cnt--;
    }

    void TakePress(int button)
    {
        long keys = KeysOf(button);
        if (keys == aside) return;
        if (keys > 0)
        {
            joyTrg |= keys;
            joyNowTrg |= keys;
            icade_joy_mem |= keys;
        }
        else if (menu_ok_wait == 0 && keys is GoesBack or OpensMenu)
        {
            menu_ok_wait = 2;
            icade_btn_on_cnt = InUse;
            if (keys == GoesBack) onKeyEventBack(PadButtonBack);
            else onKeyEventMenu();
        }
    }

    /// <summary>The cursor is shown while the player uses keys or a gamepad.</summary>
    public void xplay_ctrl() => app.sys_save[Setting.KeyCursor] = (sbyte)(icade_btn_on_cnt >= 1 ? 1 : 0);
}
