// Which monsters come where, and to which music.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>Monster groups of each encounter area; a group that stands here twice comes twice as often.</summary>
    public readonly short[][] map_monster_group_tbl = Lists<short>(
        0, 0, 1, End,                   // 0
        2, 3, End,                      // 1
        6, End,                         // 2
        9, End,                         // 3
        12, End,                        // 4
        13, 14, End,                    // 5
        17, 17, 18, End,                // 6
        19, 19, 20, End,                // 7
        30, 31, End,                    // 8
        35, 36, End,                    // 9
        39, 39, 39, 39, 40, End,        // 10
        46, 46, 46, 47, End,            // 11
        56, 56, 57, End,                // 12
        58, 58, 58, 59, End,            // 13
        73, 73, 74, 75, End,            // 14
        71, 71, 72, End,                // 15
        83, 83, 84, End,                // 16
        10, 10, 11, End,                // 17
        26, 26, 26, 27, End,            // 18
        0, 1, End,                      // 19
        4, 5, End,                      // 20
        7, 7, 8, End,                   // 21
        15, 15, 15, 16, End,            // 22
        21, 21, 21, 22, End,            // 23
        23, 23, 24, 24, 25, End,        // 24
        28, 28, 28, 28, 29, End,        // 25
        37, 37, 38, End,                // 26
        41, 41, 41, 42, End,            // 27
        43, 43, 44, 44, 45, End,        // 28
        48, 49, End,                    // 29
        50, 50, 51, 51, 52, End,        // 30
        60, 60, 61, End,                // 31
        62, 62, 63, 63, 64, End,        // 32
        65, 65, 66, 66, 67, End,        // 33
        68, 68, 69, 69, 70, End,        // 34
        76, 76, 76, 77, End,            // 35
        78, 78, 78, 79, 80, End,        // 36
        81, 81, 81, 82, End,            // 37
        32, 32, 33, 33, 34, End,        // 38
        53, 53, 54, 54, 55, End,        // 39
        85, End,                        // 40
        86, End,                        // 41
        87, End,                        // 42
        88, 88, 88, 89, End,            // 43
        90, 90, 90, 91, End,            // 44
        92, 92, 92, 93, End,            // 45
        94, 94, 95, 96, End,            // 46
        97, 97, 100, End,               // 47
        32, 33, 34, 98, 98, 98, End,    // 48
        56, 57, 99, 99, End);            // 49

    /// <summary>Level of each area. 999 = nobody is ever too strong for its monsters.</summary>
    public readonly short[] map_monster_lv_tbl =
    [
          3,   5,   9,  12,  15,  16,  20,  22,  31,  32,
         38,  43,  47,  46,  60,  69,  57,  13,  28, 999,
          8,  10,  17,  23,  25,  29,  33,  39,  41,  42,
         44,  47,  49,  50,  52,  62,  64,  66,  32,  45,
         17,  43,  50, 999, 999, 999, 999, 999, 999, 999,
        999, 999, 999, 999, 999, 999, 999, 999, 999, 999,
        999, 999, 999, 999,
    ];

    /// <summary>Groups with a music of their own: group, music. All others have the ordinary battle music.</summary>
    public readonly short[,] btl_bgm_bos_tbl = BossMusic();

    static short[,] BossMusic()
    {
        ReadOnlySpan<short> later = [202, 203, 206, 207, 210, 211, 214, 215, 216, 217, 218, 219, 220, 221, 222, 223, 224];
        var music = new short[67, 2];
        for (int i = 0; i < 67; i++)
        {
            short group = i < 50 ? (short)(150 + i) : later[i - 50];
            music[i, 0] = group;
            music[i, 1] = (short)(group is 165 or 166 ? 3 : 2);
        }
        return music;
    }
}
