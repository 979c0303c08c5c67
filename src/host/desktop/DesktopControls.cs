using System.Numerics;
using Raylib_cs;

namespace Tollmire.Host.Desktop;

/// <summary>
/// Keyboard, mouse and gamepads of this computer. The mouse is the first finger; a touch screen moves the mouse.
/// All gamepads play together, so it does not matter which one the player takes up.
/// </summary>
public sealed class DesktopControls : ControlEvents, IDisposable
{
    const int Gamepads = 4;

    /// <summary>A stick at rest is never quite in the middle.</summary>
    const float StickAtRest = 0.25f;

    static readonly (KeyboardKey Code, Key Key)[] keyCodes = KeyCodes();

    static readonly (GamepadButton Code, PadButton Button)[] buttonCodes =
    [
        (GamepadButton.LeftFaceUp, PadButton.Up), (GamepadButton.LeftFaceDown, PadButton.Down),
        (GamepadButton.LeftFaceLeft, PadButton.Left), (GamepadButton.LeftFaceRight, PadButton.Right),
        (GamepadButton.RightFaceDown, PadButton.A), (GamepadButton.RightFaceRight, PadButton.B),
        (GamepadButton.RightFaceLeft, PadButton.X), (GamepadButton.RightFaceUp, PadButton.Y),
        (GamepadButton.LeftTrigger1, PadButton.LeftShoulder), (GamepadButton.RightTrigger1, PadButton.RightShoulder),
        (GamepadButton.MiddleRight, PadButton.Start), (GamepadButton.MiddleLeft, PadButton.Select), (GamepadButton.Middle, PadButton.Home),
        (GamepadButton.LeftThumb, PadButton.LeftStick), (GamepadButton.RightThumb, PadButton.RightStick),
    ];

    static (KeyboardKey, Key)[] KeyCodes()
    {
        var codes = new List<(KeyboardKey, Key)>
        {
            (KeyboardKey.Up, Key.Up), (KeyboardKey.Down, Key.Down), (KeyboardKey.Left, Key.Left), (KeyboardKey.Right, Key.Right),
            (KeyboardKey.Enter, Key.Enter), (KeyboardKey.KpEnter, Key.Enter), (KeyboardKey.Space, Key.Space),
            (KeyboardKey.Escape, Key.Escape), (KeyboardKey.Backspace, Key.Backspace), (KeyboardKey.Tab, Key.Tab),
            (KeyboardKey.KeyboardMenu, Key.Menu),
            (KeyboardKey.LeftShift, Key.Shift), (KeyboardKey.RightShift, Key.Shift),
            (KeyboardKey.LeftControl, Key.Control), (KeyboardKey.RightControl, Key.Control),
            (KeyboardKey.PageUp, Key.PageUp), (KeyboardKey.PageDown, Key.PageDown), (KeyboardKey.Home, Key.Home), (KeyboardKey.End, Key.End),
        };
        for (int i = 0; i < 26; i++) codes.Add((KeyboardKey.A + i, Key.A + i));
        for (int i = 0; i < 10; i++) codes.Add((KeyboardKey.Zero + i, Key.Digit0 + i));
        for (int i = 0; i < 12; i++) codes.Add((KeyboardKey.F1 + i, Key.F1 + i));
        return [.. codes];
    }

    readonly QuickClicks quickClicks = new();

    bool fillsScreen;

    /// <summary>True once after F11, or Enter with Alt: these change the window, and the game does not hear them.</summary>
    public bool TakeFullScreenKey()
    {
        bool asked = fillsScreen;
        fillsScreen = false;
        return asked;
    }
    readonly bool[] down = new bool[Enum.GetValues<Key>().Length];

    public override void TakeEvents()
    {
        Read();
        base.TakeEvents();
    }

    /// <summary>Notes what changed with the last look at the window's events. To be called after each of them.</summary>
    public void Read()
    {
        if (!Raylib.IsWindowFocused())
        {
            quickClicks.Missed(nowDown: false, inWindow: false);
            LetGoOfAll();
            return;
        }
        ReadKeys();
        ReadLetters();
        ReadMouse();
        ReadGamepads();
    }

    void ReadMouse()
    {
        Vector2 mouse = Raylib.GetMousePosition();
        bool down = Raylib.IsMouseButtonDown(MouseButton.Left);
        if (quickClicks.Missed(down, inWindow: Raylib.IsCursorOnScreen())) SetFinger(0, mouse.X, mouse.Y, !down);
        SetFinger(0, mouse.X, mouse.Y, down);
        Pointer = Raylib.IsCursorOnScreen() ? (mouse.X, mouse.Y) : null;
        TurnWheel(-Raylib.GetMouseWheelMove());
    }

    void ReadKeys()
    {
        // First what was pressed, then what is still down: so a quick press leaves its mark.
        bool alt = Raylib.IsKeyDown(KeyboardKey.LeftAlt) || Raylib.IsKeyDown(KeyboardKey.RightAlt);
        for (int code = Raylib.GetKeyPressed(); code != 0; code = Raylib.GetKeyPressed())
        {
            if (alt && code == (int)KeyboardKey.Enter || code == (int)KeyboardKey.F11)
            {
                fillsScreen = true;
                continue;
            }
            if (code == (int)KeyboardKey.Backspace) Type('\b');
            foreach (var (known, key) in keyCodes)
                if ((int)known == code) SetKey(key, true);
        }
        Array.Clear(down);
        foreach (var (code, key) in keyCodes) down[(int)key] |= Raylib.IsKeyDown(code);
        if (alt) down[(int)Key.Enter] = false;
        down[(int)Key.RightMouseButton] = Raylib.IsMouseButtonDown(MouseButton.Right);
        for (int i = 0; i < down.Length; i++) SetKey((Key)i, down[i]);
    }

    void ReadLetters()
    {
        for (int letter = Raylib.GetCharPressed(); letter != 0; letter = Raylib.GetCharPressed())
            if (letter <= char.MaxValue) Type((char)letter);
        if (Raylib.IsKeyPressedRepeat(KeyboardKey.Backspace)) Type('\b');
    }

    void ReadGamepads()
    {
        PadConnected = false;
        for (int pad = 0; pad < Gamepads; pad++) PadConnected |= Raylib.IsGamepadAvailable(pad);
        if (!PadConnected)
        {
            LetGoOfPad();
            return;
        }
        foreach (var (code, button) in buttonCodes)
        {
            bool held = false;
            for (int pad = 0; pad < Gamepads; pad++) held |= Raylib.IsGamepadAvailable(pad) && Raylib.IsGamepadButtonDown(pad, code);
            SetButton(button, held);
        }
        SetStick(PadAxis.LeftX, GamepadAxis.LeftX, PadAxis.LeftY, GamepadAxis.LeftY);
        SetStick(PadAxis.RightX, GamepadAxis.RightX, PadAxis.RightY, GamepadAxis.RightY);
        // A trigger rests at -1.
        SetAxis(PadAxis.LeftTrigger, (1 + Furthest(GamepadAxis.LeftTrigger, rest: -1)) / 2);
        SetAxis(PadAxis.RightTrigger, (1 + Furthest(GamepadAxis.RightTrigger, rest: -1)) / 2);
    }

    void SetStick(PadAxis axisX, GamepadAxis codeX, PadAxis axisY, GamepadAxis codeY)
    {
        float x = Furthest(codeX, rest: 0), y = -Furthest(codeY, rest: 0);
        if (x * x + y * y < StickAtRest * StickAtRest) x = y = 0;
        SetAxis(axisX, x);
        SetAxis(axisY, y);
    }

    /// <summary>The axis of the gamepad that is furthest from its rest.</summary>
    static float Furthest(GamepadAxis code, float rest)
    {
        float furthest = rest;
        for (int pad = 0; pad < Gamepads; pad++)
        {
            if (!Raylib.IsGamepadAvailable(pad)) continue;
            float value = Raylib.GetGamepadAxisMovement(pad, code);
            if (Math.Abs(value - rest) > Math.Abs(furthest - rest)) furthest = value;
        }
        return furthest;
    }

    public override void Rumble()
    {
        for (int pad = 0; pad < Gamepads; pad++)
            if (Raylib.IsGamepadAvailable(pad)) Raylib.SetGamepadVibration(pad, 0.5f, 0.5f, 0.15f);
    }

    public void Dispose() => quickClicks.Dispose();
}
