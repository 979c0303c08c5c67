namespace Tollmire;

/// <summary>What the two soft keys do, as screens ask for it with <see cref="Input.InputControls.SoftKeys"/>.</summary>
public static class Caption
{
    public const int None = 0, Menu = 2, Return = 3, Leave = 4, Map = 5, Automatic = 6, Next = 18;

    /// <summary>Another number for <see cref="Return"/>.</summary>
    public const int ReturnToo = 9;
}
