namespace Tollmire.Data;

// Which monsters come where, and to which music.
public sealed partial class GameData
{
    /// <summary>Monster groups of each encounter area; a group that stands here twice comes twice as often.</summary>
    public readonly short[][] map_monster_group_tbl =
    [
        [0, 0, 1],                      // 0
        [2, 3],                         // 1
        [6],                            // 2
        [9],                            // 3
        [12],                           // 4
        [13, 14],                       // 5
        [17, 17, 18],                   // 6
        [19, 19, 20],                   // 7
        [30, 31],                       // 8
        [35, 36],                       // 9
        [39, 39, 39, 39, 40],           // 10
        [46, 46, 46, 47],               // 11
        [56, 56, 57],                   // 12
        [58, 58, 58, 59],               // 13
        [73, 73, 74, 75],               // 14
        [71, 71, 72],                   // 15
        [83, 83, 84],                   // 16
        [10, 10, 11],                   // 17
        [26, 26, 26, 27],               // 18
        [0, 1],                         // 19
        [4, 5],                         // 20
        [7, 7, 8],                      // 21
        [15, 15, 15, 16],               // 22
        [21, 21, 21, 22],               // 23
        [23, 23, 24, 24, 25],           // 24
        [28, 28, 28, 28, 29],           // 25
        [37, 37, 38],                   // 26
        [41, 41, 41, 42],               // 27
        [43, 43, 44, 44, 45],           // 28
        [48, 49],                       // 29
        [50, 50, 51, 51, 52],           // 30
        [60, 60, 61],                   // 31
        [62, 62, 63, 63, 64],           // 32
        [65, 65, 66, 66, 67],           // 33
        [68, 68, 69, 69, 70],           // 34
        [76, 76, 76, 77],               // 35
        [78, 78, 78, 79, 80],           // 36
        [81, 81, 81, 82],               // 37
        [32, 32, 33, 33, 34],           // 38
        [53, 53, 54, 54, 55],           // 39
        [85],                           // 40
        [86],                           // 41
        [87],                           // 42
        [88, 88, 88, 89],               // 43
        [90, 90, 90, 91],               // 44
        [92, 92, 92, 93],               // 45
        [94, 94, 95, 96],               // 46
        [97, 97, 100],                  // 47
        [32, 33, 34, 98, 98, 98],       // 48
        [56, 57, 99, 99],               // 49
    ];

    /// <summary>Level of each area. 999 = nobody is ever too strong for its monsters.</summary>
    public readonly short[] map_monster_lv_tbl =
    [
          3,   5,   9,  12,  15,  16,  20,  22,  31,  32,
         38,  43,  47,  46,  60,  69,  57,  13,  28, 999,
          8,  10,  17,  23,  25,  29,  33,  39,  41,  42,
         44,  47,  49,  50,  52,  62,  64,  66,  32,  45,
         17,  43,  50, 999, 999, 999, 999, 999, 999, 999,
        .. Same<short>(14, 999),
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
