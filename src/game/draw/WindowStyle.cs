namespace Tollmire;

/// <summary>What a window looks like. To one of the first six comes how bright it is: under the cursor, dark, or blinking.</summary>
public static class WindowStyle
{
    /// <summary>For messages; for everything else (0x8, 0x10 and 0x20 look the same); glass, for what lies on the field; the frame alone.</summary>
    public const int Message = 0x1, Framed = 0x4, Glass = 0x40, FrameOnly = 0x80;

    /// <summary>Tabs that join the next window, below and above.</summary>
    public const int LowerTab = 0x200, UpperTab = 0x400;

    public const int Cursor = 0x4000, Dark = 0x8000, Blink = 0x100000;

    /// <summary>The colours of the cursor without its pulse.</summary>
    public const int Lit = 0x200000;
}

/// <summary>Colours of texts, 0xRRGGBB. On the screen they go with the pictures: see Palette.OfText.</summary>
public static class TextColour
{
    public const int White = 0xFFFFFF, Yellow = 0xFFFF00, Gold = 0xFFD622, Red = 0xFF0000, Grey = 0xB4B4B4;
}
