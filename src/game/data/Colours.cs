// Colours, 0xRRGGBB.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>Names of speakers 0-9, then of everybody else.</summary>
    public readonly int[] chr_name_col =
    [
        0x00AEFF, 0xFF88E2, 0xFFFF00, 0x00FF1E, 0x00F0FF, 0xDB16A1,
        0xFFFFFF, 0xFFFFFF, 0xFFFFFF, 0xFFFFFF, 0xFFFFFF
    ];

    /// <summary>Texts, by the colour code in them.</summary>
    public readonly int[] col_tbl =
    [
        0xFFFFFF, 0x202020, 0xFF7676, 0x007EFF, 0x00FF7E, 0xFF9C00,
        0xFFFC00, 0xFF92D5, 0xD79FFF, 0x00F6FF, 0xFFFFFF, 0xFFFF00,
        0x00CC00, 0xEE66FF, 0x00FFFF, 0x3F3F3F
    ];
}
