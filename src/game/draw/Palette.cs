namespace Tollmire.Draw;

/// <summary>The colours of the pictures that code draws with, 0xRRGGBB: ramp and shade, 0 is the darkest.</summary>
public static class Palette
{
    public const int White = 0xF6F4EE;
    public const int Night0 = 0x0A0A20, Night1 = 0x15193B;
    public const int Gold0 = 0x753B15, Gold1 = 0xAC6811, Gold2 = 0xD59C28, Gold3 = 0xEDD05F, Gold4 = 0xF6F2B4;
    public const int Red2 = 0xC32F32, Red3 = 0xE9683F;
    public const int Grass3 = 0x7BA944, Grass4 = 0xC1CE66;
    public const int Stone3 = 0x818694, Stone4 = 0xADB5BE;
    public const int Mint2 = 0xA2E9CF, Water4 = 0xA0DDEC;

    /// <summary>Screens name the colours of texts and numbers by their pure forms; these go with the pictures.</summary>
    public static int OfText(int rgb) => rgb switch
    {
        0xFFFFFF => White,
        0xFFFF00 => Gold4,
        0x00FFFF => Water4,
        0x00FF00 => Mint2,
        0x404040 or 0x949494 => Stone4,
        0xFF0000 => Red3,
        0x000000 => Night0,
        _ => rgb,
    };
}
