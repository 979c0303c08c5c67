// Fingers on the on-screen buttons. Each finger holds the one button on which it came down: lifting it inside that
// button is the press that screens wait for, sliding off into empty space takes the press back.
namespace Tollmire.Input;

public sealed partial class InputControls
{
    /// <summary>The button that each finger holds, -1 none.</summary>
    readonly int[] fingerButton = [-1, -1, -1];

    /// <summary>Where the finger is on each of the four gauges.</summary>
    public readonly int[] analog_gage_x_w = new int[4], analog_gage_y_w = new int[4];

    /// <summary>Lets the fingers of this step act on the buttons of the last one.</summary>
    public void sys_touch_ctrl()
    {
        for (int i = 0; i < touchEventCount; i++)
        {
            TouchEvent touch = touchEvents[i];
            switch (touch.Kind)
            {
                case Press.Down: sys_key_button_on(touch.Finger, touch.X, touch.Y); break;
                case Press.Move: sys_key_button_move(touch.Finger, touch.X, touch.Y); break;
                default: sys_key_button_off(touch.Finger, touch.X, touch.Y, pressed: touch.Kind == Press.Up); break;
            }
        }
        touchEventCount = 0;
        WatchStick();
        WatchMouse();
    }

    void sys_key_button_on(int finger, int x, int y)
    {
        Drop(finger);
        if (sys_key_req_wait > 0) return;
        if (icade_btn_on_cnt > 2) icade_btn_on_cnt = 2; // the key cursor goes when the player touches the screen
        int slot = touch_posi_key_chk(x, y);
        if (slot == -1) return;
        fingerButton[finger] = slot;
        sys_off_key_buff &= ~data.key_idx_flg_tbl[slot];
        Hold(slot, x, y);
    }

    void sys_key_button_move(int finger, int x, int y)
    {
        if (sys_key_req_wait > 0) return;
        if (fingerButton[finger] is >= KEY_DIR_ANA_ALL and <= KEY_DIR_ANA_ALL4 and var gauge)
        {
            Hold(gauge, x, y); // wherever the finger goes
            return;
        }
        int slot = touch_posi_key_chk(x, y);
        if (slot == -1) Drop(finger);
        else if (slot == fingerButton[finger]) Hold(slot, x, y);
        // The stick is the one button that a sliding finger can take.
        else if (slot == KEY_DIR_MOVE && Array.IndexOf(fingerButton, KEY_DIR_MOVE) == -1) sys_key_button_on(finger, x, y);
    }

    void sys_key_button_off(int finger, int x, int y, bool pressed)
    {
        int slot = fingerButton[finger];
        if (slot == -1) return;
        if (pressed && sys_key_req_wait <= 0 && touch_posi_key_chk(x, y) == slot) up_sys_key_buff |= data.key_idx_flg_tbl[slot];
        LetGo(slot);
    }

    void Hold(int slot, int x, int y)
    {
        sys_on_key_buff |= data.key_idx_flg_tbl[slot];
        if (slot == KEY_DIR_MOVE) key_on_proc_ana(x, y);
        else if (slot is >= KEY_DIR_ANA_ALL and <= KEY_DIR_ANA_ALL4)
        {
            analog_gage_x_w[slot - KEY_DIR_ANA_ALL] = x;
            analog_gage_y_w[slot - KEY_DIR_ANA_ALL] = y;
        }
    }

    void Drop(int finger)
    {
        if (fingerButton[finger] != -1) LetGo(fingerButton[finger]);
    }

    void LetGo(int slot)
    {
        sys_off_key_buff |= data.key_idx_flg_tbl[slot];
        if (slot == KEY_DIR_MOVE) StopStick();
        for (int i = 0; i < Fingers; i++)
            if (fingerButton[i] == slot) fingerButton[i] = -1;
    }
}
