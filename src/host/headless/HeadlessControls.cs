namespace Tollmire.Host.Headless;

/// <summary>Controls that a test presses. What it does shows in the next step.</summary>
public sealed class HeadlessControls : ControlEvents
{
    /// <summary>X and y in pixels of the window.</summary>
    public void TouchDown(float x, float y, int finger = 0) => SetFinger(finger, x, y, down: true);
    public void TouchMove(float x, float y, int finger = 0) => SetFinger(finger, x, y, down: true);
    public void TouchUp(float x, float y, int finger = 0) => SetFinger(finger, x, y, down: false);

    /// <summary>Moves the mouse without pressing it; it stays there until it is moved again.</summary>
    public void Point(float x, float y) => SetMouse((x, y));

    public void Turn(int notches) => TurnWheel(notches);

    /// <summary>Letters that come from no key of this keyboard alone, but from an input method or with Shift.</summary>
    public void Write(string letters)
    {
        foreach (char letter in letters) Type(letter);
    }

    public void Tilt(PadAxis axis, float value) { PadConnected = true; SetAxis(axis, value); }
    public void Unplug() { PadConnected = false; LetGoOfPad(); }

    /// <summary>The window lost the player's attention in the middle of a press.</summary>
    public void LoseFocus() => LetGoOfAll();

    /// <summary>Keys by their name ("enter", "right", "a"), pad buttons with "pad " before it ("pad a", "pad right").</summary>
    public void Down(string name) => Set(name, true);
    public void Up(string name) => Set(name, false);

    void Set(string name, bool down)
    {
        if (name.StartsWith("pad ") && Enum.TryParse(name[4..].Replace(" ", ""), ignoreCase: true, out PadButton button))
        {
            PadConnected = true;
            SetButton(button, down);
        }
        else if (Enum.TryParse(name.Replace(" ", ""), ignoreCase: true, out Key key) && key != Key.None)
        {
            SetKey(key, down);
            if (down && LetterOf(key) is not '\0' and var letter) Type(letter);
        }
        else throw new ArgumentException($"There is no key or pad button \"{name}\".");
    }

    static char LetterOf(Key key) => key switch
    {
        >= Key.A and <= Key.Z => (char)('a' + (key - Key.A)),
        >= Key.Digit0 and <= Key.Digit9 => (char)('0' + (key - Key.Digit0)),
        Key.Space => ' ',
        Key.Backspace => '\b',
        _ => '\0',
    };

    public int Rumbles { get; private set; }
    public override void Rumble() => Rumbles++;
}
