// Skills. skills.txt has them all, with their names.
// 0-18 dark magic, 19-37 light magic, 38-261 the jobs (14 each), 262-321 the heroes (20 each), 322-426 monsters.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>
    /// 0 HP cost in percent, 1 MP cost in percent (-1 all), 2 magic (1 light, 2 dark), 3 kind, 4 target, 5 speed, 6 always 10,
    /// 7 job rank that teaches it, 8 power, 9 and 10 effect codes, 11 effect shown, 12-14 parameters. balance.md explains the codes.
    /// </summary>
    public readonly short[][] skill_data_tbl = new short[427][];

    /// <summary>A skill by the names of its columns.</summary>
    public Skill Skill(int no) => new(skill_data_tbl[no]);

    /// <summary>First skill of each block, and how many: dark magic, light magic, sixteen jobs, three heroes.</summary>
    public readonly int[] skl_start_tbl = [0, 19, 38, 52, 66, 80, 94, 108, 122, 136, 150, 164, 178, 192, 206, 220, 234, 248, 262, 282, 302];
    public readonly int[] skl_max_tbl = [19, 19, 14, 14, 14, 14, 14, 14, 14, 14, 14, 14, 14, 14, 14, 14, 14, 14, 20, 20, 20];

    /// <summary>The same without magic, and where monster skills begin: a skill belongs to the last job or hero that begins before it.</summary>
    public readonly int[] skill_start_tbl = [38, 52, 66, 80, 94, 108, 122, 136, 150, 164, 178, 192, 206, 220, 234, 248, 262, 282, 302, 322];

    /// <summary>Skills that lists leave out. There is none: 999 is no skill.</summary>
    public readonly short[] un_learning_skl_list = [999];

    /// <summary>Spells taught by the steps of light magic,</summary>
    public readonly short[][] hikari_magic_set_tbl =
    [
        [19, 20],
        [21, 22, 23],
        [24, 25, 26],
        [27, 28, 29],
        [30, 31],
        [32, 33],
        [34, 35],
        [36],
        [37],
    ];

    /// <summary>of dark magic,</summary>
    public readonly short[][] yami_magic_set_tbl =
    [
        [0, 1],
        [2, 3],
        [4, 5, 6],
        [7, 8, 9],
        [10, 11, 12],
        [13, 14],
        [15, 16],
        [17],
        [18],
    ];

    /// <summary>and of both at once. Steps 2, 5 and 9 are never taught.</summary>
    public readonly short[][] hika_yami_magic_set_tbl =
    [
        [0, 1, 19, 20],
        [0],
        [4, 5, 6, 24, 25, 26],
        [7, 8, 9, 27, 28, 29],
        [0],
        [13, 14, 32, 33],
        [15, 16, 34, 35],
        [17, 36],
        [0],
    ];

    /// <summary>1 = the user casts, 0 = the user strikes.</summary>
    public readonly short[] skl_hatudou_motion_type = CastSkills();

    static short[] CastSkills()
    {
        // First and last skill of each run.
        ReadOnlySpan<short> runs =
        [
            0, 37, 46, 46, 48, 48, 51, 51, 53, 53, 56, 58, 60, 60, 61, 61, 64, 64, 70, 70, 73, 73, 84, 84,
            100, 100, 101, 101, 107, 107, 110, 112, 114, 116, 118, 121, 130, 130, 133, 133, 139, 139, 141, 141, 142, 142, 144, 144,
            149, 149, 152, 154, 156, 156, 158, 158, 160, 163, 165, 165, 167, 167, 169, 171, 173, 173, 174, 174, 176, 176, 180, 180,
            182, 182, 184, 186, 188, 188, 190, 190, 194, 196, 198, 200, 202, 202, 204, 204, 210, 210, 212, 212, 214, 214, 216, 216,
            218, 218, 219, 219, 221, 221, 225, 225, 227, 229, 235, 235, 237, 239, 241, 241, 242, 242, 245, 245, 247, 247, 252, 252,
            259, 259, 265, 265, 268, 268, 275, 275, 276, 276, 279, 279, 280, 280, 285, 285, 289, 289, 293, 297, 299, 299, 301, 301,
            305, 305, 309, 309, 313, 313, 316, 316, 317, 317,
        ];
        var cast = new short[427];
        for (int i = 0; i < runs.Length; i += 2)
            for (int skill = runs[i]; skill <= runs[i + 1]; skill++) cast[skill] = 1;
        return cast;
    }
}
