namespace Tollmire.Draw;

/// <summary>
/// The kinds of transitions. Some cover the screen and leave it black or white, some reveal a covered one,
/// the others pass over it. Scripts know them by these numbers.
/// </summary>
public static class Transition
{
    /// <summary>A colour that blinks: frames of a blink / 2, number of a text colour.</summary>
    public const int Blink = 1, Blink2 = 10;

    /// <summary>Twelve bars at the left: pixels a frame, height (0 all).</summary>
    public const int BarsShrink = 2, BarsGrow = 3;

    public const int BandsLeave = 4, BandsEnter = 5;
    public const int BlindsClose = 6;

    /// <summary>Nothing is drawn; the field shakes meanwhile.</summary>
    public const int Shake = 7;

    public const int FrameShrinks = 8, FrameGrows = 9;

    /// <summary>Around a point: x, y; 9999 is the middle.</summary>
    public const int BoxOpens = 11, BoxCloses = 12;

    /// <summary>The second parameter is the height, 0 all.</summary>
    public const int FadeFromBlack = 13, FadeToBlack = 14, FadeFromWhite = 15, FadeToWhite = 16;

    /// <summary>Strongest alpha from 0 to 255, and the colour as 0xRRGGBB.</summary>
    public const int Flash = 17, FlashWhite = 18;

    public const int CombOpens = 19, CombCloses = 20;

    /// <summary>Of the field: percent.</summary>
    public const int Zoom = 21;

    public const int BattleBegins = 22;

    public static bool Covers(int kind) =>
        kind is BarsGrow or BandsEnter or BlindsClose or FrameGrows or BoxCloses or FadeToBlack or FadeToWhite or CombCloses or BattleBegins;

    public static bool Reveals(int kind) =>
        kind is BarsShrink or BandsLeave or FrameShrinks or BoxOpens or FadeFromBlack or FadeFromWhite or CombOpens;
}
