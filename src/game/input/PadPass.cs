// Once a step, after the on-screen buttons: what the keys and the gamepad add to the key words, and the moves of the cursor.
namespace Tollmire.Input;

public sealed partial class InputControls
{
    const int MoveRepeatAfter = 8, MoveRepeatEvery = 4, InUse = 99999;

    /// <summary>The last press: 0 over, 1 new, 2 held, 3 just let go. And for how many steps its button has moved the cursor.</summary>
    int sys_key_flg, sys_move_key_timer;

    /// <summary>Move of the cursor to be made, and the one that a held key repeats.</summary>
    int sys_menu_csr_add_x, sys_menu_csr_add_y, sys_menu_csr_add_x_old, sys_menu_csr_add_y_old;

    /// <summary>The last press is the confirm button's.</summary>
    bool sys_menu_csr_select;

    /// <summary>The button pressed last, -1 none.</summary>
    int icade_btn_num = -1;

    /// <summary>Steps during which the buttons for going back and for the menu are ignored.</summary>
    public int menu_ok_wait;

    /// <summary>Above 0 while the player uses keys or a gamepad.</summary>
    public int icade_btn_on_cnt;

    /// <summary>Key bits that keys and gamepad gave in this step.</summary>
    long icade_joy_mem;

    public void dim_key_move_ctrl()
    {
        if (menu_ok_wait > 0) menu_ok_wait--;
        icade_joy_mem = 0;
        bool menu = dim_key_flg != 0;
        ReadDirections();

        if (sys_menu_csr_select)
        {
            sys_menu_csr_select = false;
            sys_key_flg = 0;
            if (menu) PressUnderCursor();
            else Confirm();
            sys_menu_csr_add_x = sys_menu_csr_add_y = 0;
        }
        else if (sys_key_flg == 1) TakePress();

        long held = 0;
        for (int button = 0; button < PadButtons; button++)
            if (icade_button_selected[button] && icase_joy_act_chk(button) is > 0 and var keys) held |= keys;
        app.joy |= held;
        app.joyAdd |= held;
        icade_joy_mem |= held;

        MoveCursor(menu);
        dim_key_flg = 0;
        Array.Clear(icade_joy_act);
        if (icade_joy_mem != 0) icade_btn_on_cnt = InUse;
        else if (icade_btn_on_cnt is > 0 and < InUse) icade_btn_on_cnt--;
    }

    /// <summary>Without buttons for the cursor, the confirm button is a key like the others: no press of it only shows the cursor.</summary>
    void Confirm()
    {
        long keys = icade_joy_data_get(icade_btn_num);
        icade_joy_mem |= keys;
        app.joyTrg |= keys;
        app.joyNowTrg |= keys;
    }

    void TakePress()
    {
        sys_move_key_timer = 0;
        sys_key_flg = 2;
        long keys = icade_joy_data_get(icade_btn_num);
        app.joyTrg |= keys;
        app.joyAddTrg |= keys;
        app.joyNowTrg |= keys;
        icade_joy_mem |= keys;
        if (menu_ok_wait > 0 || !code_escape_on && !code_menu_on) return;
        menu_ok_wait = 2;
        if (code_escape_on) onKeyEventBack(1);
        if (code_menu_on) onKeyEventMenu();
    }

    void MoveCursor(bool menu)
    {
        if (sys_key_flg != 0)
        {
            if (sys_move_key_timer == 0)
            {
                (sys_menu_csr_add_x_old, sys_menu_csr_add_y_old) = (sys_menu_csr_add_x, sys_menu_csr_add_y);
                dim_key_csr_move(sys_menu_csr_add_x, sys_menu_csr_add_y, menu);
            }
            else if (sys_move_key_timer >= MoveRepeatAfter)
            {
                sys_move_key_timer = MoveRepeatAfter - MoveRepeatEvery;
                dim_key_csr_move(sys_menu_csr_add_x_old, sys_menu_csr_add_y_old, menu);
            }
            sys_menu_csr_add_x = sys_menu_csr_add_y = 0;
            if (sys_key_flg == 3) sys_key_flg = 0;
        }
        sys_move_key_timer++;
    }

    /// <summary>The cursor is shown while the player uses keys or a gamepad.</summary>
    public void xplay_ctrl() => app.sys_save[Setting.KeyCursor] = (sbyte)(icade_btn_on_cnt >= 1 ? 1 : 0);
}
