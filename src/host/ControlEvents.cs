using System.Drawing;
using System.Text;

namespace Tollmire.Host;

/// <summary>
/// Turns presses and lifts, in the order in which they came, into what each frame sees.
/// Nothing gets lost: what went down and up again between two frames is down in the first and up in the next.
/// </summary>
public abstract class ControlEvents : IControls
{
    const int Fingers = 3;

    struct Switch
    {
        /// <summary>Down as the player has it now, and as this frame and the one before saw it.</summary>
        public bool Now, Held, Before;
        /// <summary>Went down, or up, since the last frame.</summary>
        bool pressed, lifted;

        public void Set(bool down)
        {
            if (down == Now) return;
            Now = down;
            if (down) pressed = true;
            else lifted = true;
        }

        public void Next()
        {
            Before = Held;
            // Let go and pressed again: this frame sees it up, the next one down.
            if (Held && lifted) Held = false;
            else (Held, pressed) = (Now || pressed, false);
            lifted = false;
        }
    }

    struct Finger
    {
        public Switch Touch;
        public float X, Y, SeenX, SeenY;
        /// <summary>Where it came down and was lifted last: by the next frame it may be far from there.</summary>
        public float DownX, DownY, LiftedX, LiftedY;
        public bool Canceled;
    }

    readonly Switch[] keys = new Switch[Enum.GetValues<Key>().Length];
    readonly Switch[] buttons = new Switch[Enum.GetValues<PadButton>().Length];
    readonly float[] axes = new float[Enum.GetValues<PadAxis>().Length];
    readonly Finger[] fingers = new Finger[Fingers];
    readonly Touch[] touches = new Touch[Fingers];
    int touchCount;

    readonly StringBuilder typing = new();

    /// <summary>Turned since the last frame. Touchpads turn it by parts of a notch.</summary>
    float wheel;

    /// <summary>
    /// Where the mouse is now. When it was lost since the last frame and lies elsewhere by now, it has not moved there: the next frame sees it lost.
    /// </summary>
    (float X, float Y)? mouse;
    bool mouseWasLost;

    /// <summary>Begins the next frame: what was pressed, moved and let go since the last one.</summary>
    public virtual void TakeEvents()
    {
        for (int i = 0; i < keys.Length; i++) keys[i].Next();
        for (int i = 0; i < buttons.Length; i++) buttons[i].Next();
        Wheel = (int)wheel;
        wheel -= Wheel;
        (Pointer, mouseWasLost) = (mouseWasLost ? null : mouse, false);
        Typed = typing.Length == 0 ? "" : typing.ToString();
        typing.Clear();
        touchCount = 0;
        for (int i = 0; i < Fingers; i++)
        {
            ref Finger finger = ref fingers[i];
            finger.Touch.Next();
            if (!finger.Touch.Held && !finger.Touch.Before) continue;
            TouchPhase phase =
                !finger.Touch.Held ? finger.Canceled ? TouchPhase.Canceled : TouchPhase.Ended
                : !finger.Touch.Before ? TouchPhase.Began
                : finger.X != finger.SeenX || finger.Y != finger.SeenY ? TouchPhase.Moved
                : TouchPhase.Stationary;
            (finger.SeenX, finger.SeenY) = phase == TouchPhase.Began ? (finger.DownX, finger.DownY)
                : finger.Touch.Held ? (finger.X, finger.Y) : (finger.LiftedX, finger.LiftedY);
            touches[touchCount++] = new Touch(i, finger.SeenX, finger.SeenY, phase);
        }
    }

    public ReadOnlySpan<Touch> Touches => touches.AsSpan(0, touchCount);
    public (float X, float Y)? Pointer { get; private set; }
    public int Wheel { get; private set; }

    public bool Held(Key key) => keys[(int)key].Held;
    public bool Pressed(Key key) => keys[(int)key] is { Held: true, Before: false };

    public string Typed { get; private set; } = "";
    public string Unconfirmed { get; protected set; } = "";
    public virtual Rectangle? TakesLetters { get; set; }

    public bool PadConnected { get; protected set; }
    public bool Held(PadButton button) => buttons[(int)button].Held;
    public bool Pressed(PadButton button) => buttons[(int)button] is { Held: true, Before: false };
    public float Axis(PadAxis axis) => axes[(int)axis];
    public abstract void Rumble();

    protected void SetKey(Key key, bool down) => keys[(int)key].Set(down);

    protected void Type(char letter) => typing.Append(letter);

    protected void SetButton(PadButton button, bool down) => buttons[(int)button].Set(down);

    protected void SetMouse((float X, float Y)? place)
    {
        mouse = place;
        mouseWasLost |= place == null;
    }

    protected void TurnWheel(float notches) => wheel += notches;

    protected void SetAxis(PadAxis axis, float value) => axes[(int)axis] = value;

    protected void SetFinger(int number, float x, float y, bool down, bool canceled = false)
    {
        if ((uint)number >= Fingers) return;
        ref Finger finger = ref fingers[number];
        if (!down && !finger.Touch.Now) return;
        if (!down) (finger.LiftedX, finger.LiftedY) = (x, y);
        else if (!finger.Touch.Now) (finger.DownX, finger.DownY) = (x, y);
        (finger.X, finger.Y, finger.Canceled) = (x, y, canceled);
        finger.Touch.Set(down);
    }

    /// <summary>The pad is gone, or the window no longer hears the player: nothing stays pressed.</summary>
    protected void LetGoOfPad()
    {
        for (int i = 0; i < buttons.Length; i++) buttons[i].Set(false);
        Array.Clear(axes);
    }

    protected void LetGoOfAll()
    {
        LetGoOfPad();
        SetMouse(null);
        Unconfirmed = "";
        for (int i = 0; i < keys.Length; i++) keys[i].Set(false);
        for (int i = 0; i < Fingers; i++) SetFinger(i, fingers[i].X, fingers[i].Y, down: false, canceled: true);
    }
}
