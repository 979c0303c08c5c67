// The twelve buttons of a controller: four directions and eight for actions. The system save says which button does what.
namespace Tollmire.Input;

public sealed partial class InputControls
{
    const int PadButtons = 12, FirstAction = 4;

    /// <summary>Instead of key bits: the button goes back, or opens the menu.</summary>
    const long GoesBack = -2, OpensMenu = -3;

    /// <summary>
    /// What the first of <see cref="Control"/> give: the four directions, confirm, back, menu, then keys of buttons that the screen must show.
    /// </summary>
    static readonly long[] icade_joy_tbl =
    [
        _KEY_DIR_UP, _KEY_DIR_RIGHT, _KEY_DIR_DOWN, _KEY_DIR_LEFT,
        _KEY_DIR_SELECT, GoesBack, OpensMenu,
        _KEY_DIR_SOFT2, _KEY_DIR_2, _KEY_DIR_0, _KEY_DIR_1,
    ];

    static readonly sbyte[] usualButtons = [9, 11, 4, 8, 10, 7, 5];
    static readonly int[] cursorBlink = [100, 100, 75, 75, 75, 75, 100, 100];

    /// <summary>Which buttons are held, and which of them by the gamepad or the keys that play it.</summary>
    readonly bool[] icade_button_selected = new bool[PadButtons], heldByPad = new bool[PadButtons];

    /// <summary>For each button: its action, whether the screen must ask for it, and whether it did in this step.</summary>
    readonly int[] icade_joy_data_idx = new int[PadButtons];
    readonly bool[] worksOnRequest = new bool[PadButtons], requested = new bool[PadButtons];

    void InitPad()
    {
        Array.Clear(icade_button_selected);
        Array.Clear(heldByPad);
        newPress = NoButton;
        icade_btn_on_cnt = 0;
        icade_joy_mem = real_ana_key = 0;
    }

    /// <summary>
    /// Takes one press in a step: another that came with it waits for the next, so none is lost.
    /// What was let go is let go at once.
    /// </summary>
    void icade_key_event_chk()
    {
        if (CabinetEvent()) return;
        ReleasePad();
        PressPad();
    }

    bool CabinetEvent()
    {
        if (!CabinetInUse) return false;
        foreach (short[] row in data.icade_key_code_tbl)
        {
            if ((uint)row[0] >= cabinetLetters.Length) break;
            if (!host.Controls.Pressed(cabinetLetters[row[0]])) continue;
            icade_setState(row[1] == 0, row[2]);
            return true;
        }
        return false;
    }

    void PressPad()
    {
        for (Control control = Control.Up; control <= Control.OtherHero; control++)
        {
            int button = ButtonFor(control);
            if (icade_button_selected[button] || !IsHeld(control)) continue;
            heldByPad[button] = true;
            icade_setState(true, button);
            return;
        }
    }

    void ReleasePad()
    {
        for (Control control = Control.Up; control <= Control.OtherHero; control++)
        {
            int button = ButtonFor(control);
            if (!heldByPad[button] || IsHeld(control)) continue;
            heldByPad[button] = false;
            icade_setState(false, button);
        }
    }

    /// <summary>Directions come from the stick, too.</summary>
    bool IsHeld(Control control) => control <= Control.Left ? (real_ana_key & icade_joy_tbl[(int)control]) != 0 : Hears(control);

    int ButtonFor(Control control) => control <= Control.Left ? (int)control : app.sys_save[Setting.FirstAction + (int)control - FirstAction];

    void icade_setState(bool state, int button)
    {
        if ((uint)button >= PadButtons || icade_button_selected[button] == state) return;
        icade_button_selected[button] = state;
        if (state) newPress = button;
    }

    /// <summary>Whether the system save does not say yet which button does what, or names one that isn't there: its action could not be played.</summary>
    public bool icade_btn_data_init_chk() =>
        app.sys_save.AsSpan(Setting.FirstAction, usualButtons.Length).ContainsAnyExceptInRange((sbyte)FirstAction, (sbyte)(PadButtons - 1));

    public void icade_btn_data_init() => usualButtons.CopyTo(app.sys_save, Setting.FirstAction);

    /// <summary>Reads from the system save which button does what.</summary>
    public void icade_joy_data_work_set()
    {
        for (int button = 0; button < FirstAction; button++) icade_joy_data_idx[button] = button;
        for (int button = FirstAction; button < PadButtons; button++)
        {
            int item = app.sys_save.AsSpan(Setting.FirstAction, usualButtons.Length).IndexOf((sbyte)button);
            if (item == -1) continue;
            icade_joy_data_idx[button] = FirstAction + item;
            worksOnRequest[button] = item >= 3; // confirm, back and menu always work
        }
        Array.Clear(requested);
    }

    /// <summary>A screen that shows the button of an action (item 102 to 108) lets the controller press it in this step.</summary>
    public void icase_joy_act_req(int idx)
    {
        if (app.sys_save[idx] is >= FirstAction and < PadButtons and var button) requested[button] = true;
    }

    /// <summary>Key bits of a button, or <see cref="GoesBack"/> or <see cref="OpensMenu"/>.</summary>
    long KeysOf(int idx) => worksOnRequest[idx] && !requested[idx] ? 0 : icade_joy_tbl[icade_joy_data_idx[idx]];

    /// <summary>Brightness in percent of a blinking cursor.</summary>
    public int icade_col_par_get_sub(int wait, int time) => cursorBlink[time / wait % cursorBlink.Length];
}
