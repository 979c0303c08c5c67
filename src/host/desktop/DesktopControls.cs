/*
 * Turns the window library's events into the keys, fingers, buttons and axes of the base class.
 * Take gets one event at a time: it deals with gamepads that come and go and with lost focus
 * itself, and hands the rest to TakePress only while the window has focus. Sticks and triggers are
 * polled instead, by TakeEvents, just before the base class does its own part. What is held is
 * remembered in down and fingers, so that a release finds the same key or finger as its press.
 */
using System.Drawing;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL_GamepadButton;
using static SDL.SDL_Scancode;
using static SDL.SDL3;

namespace Tollmire.Host.Desktop;

/// <summary>
/// Keyboard, mouse, touch screen and gamepads of this computer. The mouse is a finger among others.
/// All gamepads play together, so it does not matter which one the player takes up.
/// </summary>
public sealed unsafe class DesktopControls : ControlEvents, IDisposable
{
    /// <summary>A stick at rest is never quite in the middle.</summary>
    const float StickAtRest = 0.25f;

    /// <summary>Keys by their place on an American keyboard.</summary>
    static readonly Dictionary<SDL_Scancode, Key> keyOf = KeyCodes();

    /// <summary>
    /// Buttons go by their place: the lowest of the four is A, whatever is printed on it. TakePress
    /// passes over a code that is missing here.
    /// </summary>
    static readonly Dictionary<SDL_GamepadButton, PadButton> buttonOf = new()
    {
        [SDL_GAMEPAD_BUTTON_DPAD_UP] = PadButton.Up, [SDL_GAMEPAD_BUTTON_DPAD_DOWN] = PadButton.Down,
        [SDL_GAMEPAD_BUTTON_DPAD_LEFT] = PadButton.Left, [SDL_GAMEPAD_BUTTON_DPAD_RIGHT] = PadButton.Right,
        [SDL_GAMEPAD_BUTTON_SOUTH] = PadButton.A, [SDL_GAMEPAD_BUTTON_EAST] = PadButton.B,
        [SDL_GAMEPAD_BUTTON_WEST] = PadButton.X, [SDL_GAMEPAD_BUTTON_NORTH] = PadButton.Y,
        [SDL_GAMEPAD_BUTTON_LEFT_SHOULDER] = PadButton.LeftShoulder, [SDL_GAMEPAD_BUTTON_RIGHT_SHOULDER] = PadButton.RightShoulder,
        [SDL_GAMEPAD_BUTTON_START] = PadButton.Start, [SDL_GAMEPAD_BUTTON_BACK] = PadButton.Select, [SDL_GAMEPAD_BUTTON_GUIDE] = PadButton.Home,
        [SDL_GAMEPAD_BUTTON_LEFT_STICK] = PadButton.LeftStick, [SDL_GAMEPAD_BUTTON_RIGHT_STICK] = PadButton.RightStick,
    };

    static Dictionary<SDL_Scancode, Key> KeyCodes()
    {
        var codes = new Dictionary<SDL_Scancode, Key>
        {
            [SDL_SCANCODE_UP] = Key.Up, [SDL_SCANCODE_DOWN] = Key.Down, [SDL_SCANCODE_LEFT] = Key.Left, [SDL_SCANCODE_RIGHT] = Key.Right,
            [SDL_SCANCODE_RETURN] = Key.Enter, [SDL_SCANCODE_KP_ENTER] = Key.Enter, [SDL_SCANCODE_SPACE] = Key.Space,
            [SDL_SCANCODE_ESCAPE] = Key.Escape, [SDL_SCANCODE_BACKSPACE] = Key.Backspace, [SDL_SCANCODE_TAB] = Key.Tab,
            [SDL_SCANCODE_APPLICATION] = Key.F1, [SDL_SCANCODE_MENU] = Key.F1, [SDL_SCANCODE_0] = Key.Digit0,
            [SDL_SCANCODE_LSHIFT] = Key.Shift, [SDL_SCANCODE_RSHIFT] = Key.Shift, [SDL_SCANCODE_LCTRL] = Key.Control, [SDL_SCANCODE_RCTRL] = Key.Control,
            [SDL_SCANCODE_PAGEUP] = Key.PageUp, [SDL_SCANCODE_PAGEDOWN] = Key.PageDown, [SDL_SCANCODE_HOME] = Key.Home, [SDL_SCANCODE_END] = Key.End,
        };
        // These loops need letters, digits and function keys to stand in unbroken order in both
        // enumerations: SDL_SCANCODE_A + 2 is C and becomes Key.A + 2.
        for (int i = 0; i < 26; i++) codes[SDL_SCANCODE_A + i] = Key.A + i;
        // 0 is entered by itself above, because its scancode comes after that of 9.
        for (int i = 0; i < 9; i++) codes[SDL_SCANCODE_1 + i] = Key.Digit1 + i;
        for (int i = 0; i < 12; i++) codes[SDL_SCANCODE_F1 + i] = Key.F1 + i;
        return codes;
    }

    readonly DesktopWindow window;
    readonly bool lettersByPlace;

    /// <summary>What is held, by its place: another layout may say something else of it when it comes up.</summary>
    readonly Dictionary<SDL_Scancode, Key> down = [];

    /// <summary>Each an SDL_Gamepad*.</summary>
    readonly List<nint> pads = [];

    /// <summary>Who is the first finger, the second and the third: the system's number, or that of the mouse. 0: nobody.</summary>
    readonly ulong[] fingers = new ulong[3];
    const ulong Mouse = ulong.MaxValue;

    /// <param name="lettersByPlace">Letters come from a controller, which means their places and knows no layout.</param>
    public DesktopControls(DesktopWindow window, bool lettersByPlace = false)
    {
        (this.window, this.lettersByPlace) = (window, lettersByPlace);
        // Gamepads that are already plugged in are reported as added too, so pads is filled
        // through Take alone.
        SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_GAMEPAD);
    }

    public override Rectangle? TakesLetters
    {
        get => base.TakesLetters;
        set
        {
            // The comparison needs the old value, so it comes before the base takes the new one. A
            // rectangle in another place also counts as a change.
            if (value != base.TakesLetters) window.TakeLetters(value);
            base.TakesLetters = value;
            // If an unfinished word stayed here, TakeKey would go on swallowing key presses.
            if (value == null) Unconfirmed = "";
        }
    }

    public override void TakeEvents()
    {
        ReadSticks();
        base.TakeEvents();
    }

    /// <summary>What happened to the window or to a control. While the player is busy elsewhere, nothing is heard.</summary>
    internal void Take(in SDL_Event e)
    {
        switch ((SDL_EventType)e.type)
        {
            case SDL_EventType.SDL_EVENT_GAMEPAD_ADDED:
                // A gamepad that cannot be opened gives null and stays out of pads.
                if (SDL_OpenGamepad(e.gdevice.which) is var added && added != null) pads.Add((nint)added);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_REMOVED:
                Remove(SDL_GetGamepadFromID(e.gdevice.which));
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                SDL_ShowCursor();
                // Releases that happen while another window has the focus may not arrive here.
                // Both memories are emptied along with the base class, or a finger that is long
                // gone would keep its slot.
                LetGoOfAll();
                down.Clear();
                Array.Clear(fingers);
                break;
            // Focus is asked for only here, so gamepads are still opened and closed while the
            // player is busy elsewhere.
            case var happened when window.Focused:
                TakePress(happened, e);
                break;
        }
        PadConnected = pads.Count > 0;
    }

    void Remove(SDL_Gamepad* pad)
    {
        // Null stands for a gamepad that was never opened. Only one that was in the list is
        // closed, and so only once.
        if (pad == null || !pads.Remove((nint)pad)) return;
        SDL_CloseGamepad(pad);
        // A gamepad that is gone sends no releases, so what it held is let go of here.
        LetGoOfPad();
    }

    void TakePress(SDL_EventType happened, in SDL_Event e)
    {
        switch (happened)
        {
            case SDL_EventType.SDL_EVENT_KEY_DOWN or SDL_EventType.SDL_EVENT_KEY_UP:
                if (e.key.down) SDL_HideCursor();
                TakeKey(e.key);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                // A character beyond 16 bits reaches Type as two calls, one for each half of its
                // surrogate pair.
                foreach (char letter in Marshal.PtrToStringUTF8((nint)e.text.text) ?? "") Type(letter);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                Unconfirmed = Marshal.PtrToStringUTF8((nint)e.edit.text) ?? "";
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                SDL_ShowCursor();
                var place = Point(e.motion.x, e.motion.y);
                // Point has already told where the mouse is. It counts as a finger only while its
                // left button holds a slot: without this check Touch would give it one, and mere
                // moving would press.
                if (fingers.Contains(Mouse)) Touch(Mouse, place, touches: true);
                break;
            // Where the window has another size the mouse lies on something else, and only tells where it is when it moves.
            case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE or SDL_EventType.SDL_EVENT_WINDOW_RESIZED:
                SetMouse(null);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP:
                SDL_ShowCursor();
                var at = Point(e.button.x, e.button.y);
                if (e.button.button == SDL_BUTTON_LEFT) Touch(Mouse, at, e.button.down);
                else if (e.button.button == SDL_BUTTON_RIGHT) SetKey(Key.RightMouseButton, e.button.down);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                // The library counts a turn away from the user as positive, so +1 is handed on as
                // -1.
                TurnWheel(-e.wheel.y);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN or SDL_EventType.SDL_EVENT_FINGER_MOTION
                or SDL_EventType.SDL_EVENT_FINGER_UP or SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                bool touches = happened is SDL_EventType.SDL_EVENT_FINGER_DOWN or SDL_EventType.SDL_EVENT_FINGER_MOTION;
                // The library gives fingers as parts of the window from 0 to 1: 0.5 at a width of
                // 1280 is 640. A canceled finger frees its slot like a lifted one, but SetFinger
                // is told the difference.
                Touch((ulong)e.tfinger.fingerID, (e.tfinger.x * window.Width, e.tfinger.y * window.Height),
                    touches, happened == SDL_EventType.SDL_EVENT_FINGER_CANCELED);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_DOWN or SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_UP:
                if (e.gbutton.down) SDL_HideCursor();
                var code = (SDL_GamepadButton)e.gbutton.button;
                // If A is held on two gamepads and one lets go, Holds still finds the other, and
                // the button stays pressed until that is released too.
                if (buttonOf.TryGetValue(code, out PadButton button)) SetButton(button, e.gbutton.down || Holds(code));
                break;
        }
    }

    void TakeKey(in SDL_KeyboardEvent e)
    {
        // Only presses are dropped: a key that went down before the input method began must still
        // come up.
        if (e.down && Unconfirmed != "") return; // it is the input method's, though not every system keeps it from the window
        if (e.down && e.scancode == SDL_SCANCODE_RETURN && (e.mod & SDL_Keymod.SDL_KMOD_ALT) != 0)
        {
            // Holding the keys must not send the pair again and again. This press never enters
            // down, so the later release of Enter finds nothing there and does nothing.
            if (e.repeat) return;
            SetKey(Key.AltEnter, true);
            SetKey(Key.AltEnter, false);
            return;
        }
        // This stands before the check for repeats, so that a held Backspace goes on deleting
        // letters, while SetKey hears of it once.
        if (e.down && e.scancode == SDL_SCANCODE_BACKSPACE) Type('\b');
        if (e.repeat) return;
        if (!e.down)
        {
            // Several places can mean one key: with both Shift keys held, lifting the left one
            // leaves Key.Shift in down, and it stays pressed. A release without an entry, as after
            // lost focus, is passed over.
            if (down.Remove(e.scancode, out Key lifted)) SetKey(lifted, down.ContainsValue(lifted));
        }
        else if (KeyOf(e) is not Key.None and var pressed)
        {
            down[e.scancode] = pressed;
            SetKey(pressed, true);
        }
    }

    /// <summary>A letter is what stands on its key. Where no Latin one does, and for all other keys, the place counts.</summary>
    Key KeyOf(in SDL_KeyboardEvent e) =>
        !lettersByPlace && e.key is >= SDL_Keycode.SDLK_A and <= SDL_Keycode.SDLK_Z ? Key.A + (int)(e.key - SDL_Keycode.SDLK_A)
        : keyOf.GetValueOrDefault(e.scancode);

    (float X, float Y) Point(float x, float y)
    {
        // The mouse comes in units of the window, while the game counts pixels: at a density of 2,
        // (100, 50) becomes (200, 100). SetMouse is told on the way, so a call does more than
        // convert.
        var place = (x * window.PixelDensity, y * window.PixelDensity);
        SetMouse(place);
        return place;
    }

    /// <summary>A fourth finger has no place.</summary>
    void Touch(ulong finger, (float X, float Y) at, bool touches, bool canceled = false)
    {
        // A finger keeps its slot until it is lifted, and the others do not move up: when 5 leaves
        // the slots 5, 9, 0, then 9 is still the second, and the next new finger becomes the
        // first. Only a touching finger may take a free slot, so the lifting of one without a slot
        // does nothing.
        int number = Array.IndexOf(fingers, finger);
        if (number < 0 && touches) number = Array.IndexOf(fingers, 0ul);
        if (number < 0) return;
        fingers[number] = touches ? finger : 0;
        SetFinger(number, at.X, at.Y, touches, canceled);
    }

    bool Holds(SDL_GamepadButton code)
    {
        foreach (nint pad in pads)
            if (SDL_GetGamepadButton((SDL_Gamepad*)pad, code)) return true;
        return false;
    }

    void ReadSticks()
    {
        // Without focus nothing is read, or a stick would undo what LetGoOfAll has just done.
        if (pads.Count == 0 || !window.Focused) return;
        SetStick(PadAxis.LeftX, SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTX, PadAxis.LeftY, SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTY);
        SetStick(PadAxis.RightX, SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHTX, PadAxis.RightY, SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHTY);
        // Triggers rest at 0 and go up to 1. Unlike the sticks they get no zone of rest.
        SetAxis(PadAxis.LeftTrigger, Furthest(SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFT_TRIGGER));
        SetAxis(PadAxis.RightTrigger, Furthest(SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHT_TRIGGER));
    }

    void SetStick(PadAxis axisX, SDL_GamepadAxis codeX, PadAxis axisY, SDL_GamepadAxis codeY)
    {
        // The library counts down as positive, the game up.
        float x = Furthest(codeX), y = -Furthest(codeY);
        // The zone of rest is a circle, not a square: (0.1, 0.2) gives 0.05, less than 0.0625, and
        // becomes zero, but (0.2, 0.2) gives 0.08 and counts. Values outside it are not stretched,
        // so a stick starts at about 0.25.
        if (x * x + y * y < StickAtRest * StickAtRest) x = y = 0;
        else SDL_HideCursor();
        SetAxis(axisX, x);
        SetAxis(axisY, y);
    }

    /// <summary>The axis of the gamepad that is furthest from its rest.</summary>
    float Furthest(SDL_GamepadAxis code)
    {
        float furthest = 0;
        foreach (nint pad in pads)
        {
            // A short reaches down to -32768, which divided by 32767 is a little less than -1, so
            // it is cut off there.
            float value = Math.Max(-1, SDL_GetGamepadAxis((SDL_Gamepad*)pad, code) / (float)short.MaxValue);
            // Sizes are compared without their sign: of 0.3 and -0.8 the second wins. Each axis is
            // judged by itself, so x and y may come from different gamepads.
            if (Math.Abs(value) > Math.Abs(furthest)) furthest = value;
        }
        return furthest;
    }

    public override void Rumble()
    {
        const ushort Half = ushort.MaxValue / 2;
        const int Milliseconds = 150;
        foreach (nint pad in pads) SDL_RumbleGamepad((SDL_Gamepad*)pad, Half, Half, Milliseconds);
    }

    public void Dispose()
    {
        // Gamepads are closed while their subsystem still runs. Emptying the list keeps Holds,
        // ReadSticks and Rumble from using closed ones.
        foreach (nint pad in pads) SDL_CloseGamepad((SDL_Gamepad*)pad);
        pads.Clear();
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_GAMEPAD);
    }
}
