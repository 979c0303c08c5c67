using System.Drawing;

namespace Tollmire.Host;

/// <summary>Touches, keys and gamepads as they stand since the last <see cref="IHost.TakeEvents"/>.</summary>
public interface IControls
{
    /// <summary>Up to three fingers; the mouse button is the first.</summary>
    ReadOnlySpan<Touch> Touches { get; }

    /// <summary>Where the mouse is, pressed or not, in pixels of the window; none while it is elsewhere.</summary>
    (float X, float Y)? Pointer { get; }

    /// <summary>Notches that the wheel has turned since the last frame; towards the player is positive.</summary>
    int Wheel { get; }

    /// <summary>A key pressed and let go between two frames still counts as held and pressed once.</summary>
    bool Held(Key key);
    bool Pressed(Key key);

    /// <summary>The letters typed since the last frame, as this computer's keyboard and input method give them; '\b' takes one away.</summary>
    string Typed { get; }

    /// <summary>What an input method holds until the player confirms it, where it leaves it to the window to show that.</summary>
    string Unconfirmed { get; }

    /// <summary>
    /// Where the player writes, in pixels of the window. Without a place no letters come, and no input method takes the keys
    /// with which the game is played.
    /// </summary>
    Rectangle? TakesLetters { get; set; }

    bool PadConnected { get; }
    bool Held(PadButton button);
    bool Pressed(PadButton button);

    /// <summary>-1 to 1, right and up positive; triggers 0 to 1.</summary>
    float Axis(PadAxis axis);

    /// <summary>One short pulse, where the pad can.</summary>
    void Rumble();
}

public enum TouchPhase { Began, Moved, Stationary, Ended, Canceled }

/// <summary>X and Y in pixels of the window, from its upper left corner.</summary>
public readonly record struct Touch(int Finger, float X, float Y, TouchPhase Phase);

public enum Key
{
    None,
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    Digit0, Digit1, Digit2, Digit3, Digit4, Digit5, Digit6, Digit7, Digit8, Digit9,
    Up, Down, Left, Right,
    Enter, Space, Escape, Backspace, Tab, Shift, Control, PageUp, PageDown, Home, End,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
    AltEnter, RightMouseButton,
}

public enum PadButton { Up, Down, Left, Right, A, B, X, Y, LeftShoulder, RightShoulder, Start, Select, Home, LeftStick, RightStick }

public enum PadAxis { LeftX, LeftY, RightX, RightY, LeftTrigger, RightTrigger }
