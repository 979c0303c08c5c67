namespace Tollmire.Draw;

/// <summary>The colours of the pictures that code draws with, 0xRRGGBB: ramp and shade, 0 is the darkest.</summary>
public static class Palette
{
    public const int White = 0xF6F4EE;
    public const int Night0 = 0x0A0A20, Night1 = 0x15193B;
    public const int Gold0 = 0x753B15, Gold1 = 0xAC6811, Gold2 = 0xD59C28, Gold3 = 0xEDD05F, Gold4 = 0xF6F2B4;
    public const int Red2 = 0xC32F32, Red3 = 0xE9683F, Red4 = 0xF5AB77;
    public const int Grass3 = 0x7BA944, Grass4 = 0xC1CE66;
    public const int Stone1 = 0x363243, Stone3 = 0x818694, Stone4 = 0xADB5BE, Stone5 = 0xD7E0E0;
    public const int Metal1 = 0x6F7C89, Metal2 = 0xA3B0BA;
    public const int Wood0 = 0x321616, Wood3 = 0xAB7F4F, Mint2 = 0xA2E9CF, Rose1 = 0xE996A2, Rose2 = 0xFBD3D2;
    public const int Water1 = 0x284A8B, Water3 = 0x55ADD8, Water4 = 0xA0DDEC, Violet3 = 0xBA79C4, Violet4 = 0xE5B1D9;

    /// <summary>Tables and screens name the colours of texts and numbers by pure forms; these go with the pictures.</summary>
    public static int OfText(int rgb) => rgb switch
    {
        0xFFFFFF => White,
        0xFFFF00 or 0xFFFC00 => Gold4,
        0xFFD622 or 0xF3D700 => Gold3,
        0xFF9C00 or 0xFFB400 or 0xFFBA00 => Gold2,
        0x00FFFF or 0x00F6FF or 0x00F0FF or 0x00FFD2 or 0x4BECFF => Water4,
        0x007EFF or 0x00AEFF or 0x10BBFF => Water3,
        0x00FF00 or 0x00FF7E or 0x00FF72 or 0x00FF1E => Mint2,
        0x9AE200 => Grass4,
        0x00CC00 => Grass3,
        0xFF0000 or 0xFF080E => Red3,
        0xFF7676 => Rose1,
        0xFF92D5 or 0xFF88E2 or 0xD79FFF => Violet4,
        0xEE66FF or 0xDB16A1 => Violet3,
        0x815E2D => Wood3,
        0x3F3F3F or 0x404040 or 0x949494 or 0xB4B4B4 => Stone4,
        0x202020 => Stone1,
        0x000000 => Night0,
        _ => rgb,
    };
}
