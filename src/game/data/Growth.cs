// How characters grow: stats by level, classes by hero and job, corrections by person, sex and race, and what a level or a job rank costs.
// The six stats always stand in this order: HP, MP, STR, VIT, INT, SPD. Levels and ranks count from 0.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>What a stat of growth class 0-5 gets of the base value, in percent.</summary>
    public readonly int[] lvup_par_tbl = [100, 94, 88, 82, 76, 70];

    /// <summary>What job-point class 0-5 pays for a rank, in percent.</summary>
    public readonly int[] lvup_par_tbl3 = [90, 100, 110, 115, 125, 150];

    /// <summary>Growth class of the six stats, then the job-point class: heroes 0-2, then job + 3.</summary>
    public readonly int[][] chr_up_rank = Times<int>(Characters, 0, 0, 0, 0, 0, 0, 0);

    /// <summary>What a character has of his own, added to each stat.</summary>
    public readonly int[][] chr_stat_hosei = new int[Characters][];

    static ReadOnlySpan<short> BaseHp =>
    [
          40,   55,   70,   84,   99,  114,  129,  145,  160,  175,
         209,  243,  276,  310,  344,  378,  412,  446,  479,  513,
         560,  607,  654,  702,  749,  796,  843,  890,  937,  984,
        1058, 1131, 1205, 1278, 1352, 1426, 1499, 1573, 1646, 1720,
        1835, 1949, 2064, 2179, 2293, 2408, 2523, 2638, 2752, 2867,
        2982, 3096, 3211, 3326, 3441, 3555, 3670, 3785, 3899, 4014,
        4129, 4243, 4358, 4473, 4588, 4702, 4817, 4932, 5046, 5161,
        5243, 5324, 5406, 5487, 5569, 5650, 5732, 5814, 5895, 5977,
        6038, 6100, 6162, 6223, 6285, 6347, 6408, 6470, 6532, 6593,
        6655, 6717, 6778, 6840, 6902, 6963, 7025, 7087, 7148
    ];

    static ReadOnlySpan<short> BaseMp =>
    [
         29,  33,  37,  42,  48,  53,  59,  65,  71,  76,
         83,  91, 100, 105, 112, 121, 129, 135, 141, 148,
        156, 165, 174, 182, 191, 199, 208, 217, 225, 234,
        243, 251, 260, 269, 277, 286, 294, 303, 312, 320,
        329, 338, 346, 355, 364, 372, 381, 390, 398, 407,
        415, 424, 433, 441, 450, 459, 467, 476, 485, 493,
        502, 510, 519, 528, 536, 545, 554, 562, 571, 580,
        585, 591, 597, 603, 608, 614, 620, 626, 631, 637,
        642, 646, 650, 654, 659, 663, 667, 672, 676, 680,
        685, 689, 693, 698, 702, 706, 711, 715, 719
    ];

    /// <summary>The six stats of levels 0-98 before all corrections.</summary>
    public readonly short[][] stat_tbl = Each<short[]>(99, level =>
    [
        BaseHp[level], BaseMp[level],
        (short)(10 + 3 * level), (short)(10 + 2 * level), (short)(10 + 3 * level), (short)(10 + 2 * level),
    ]);

    /// <summary>Percent that men (0) and women (1) have more or less of each stat.</summary>
    public readonly short[][] seibetu_hosei_tbl = Rows<short>(6,
        3, 0, 5, 0, 0, 0,
        0, 3, 0, 0, 5, 0);

    /// <summary>Percent that humans, elves and dwarves have more or less of each stat.</summary>
    public readonly short[][] syuzoku_hosei_tbl = Rows<short>(6,
         0,  0,  0,  0,  0,  0,
        -2,  2, -2, -2,  2,  2,
         2, -2,  2,  2, -2, -2);

    /// <summary>What equipment rank 0-3 gets of a follower's equipment strength, in percent.</summary>
    public readonly short[] equ_par_tbl = [100, 94, 88, 82];

    /// <summary>Weapon rank and armor rank of each job.</summary>
    public readonly short[][] job_equ_rank = new short[JobCount][];

    /// <summary>Equipment strength of a follower of level 0-98. Followers bring their own weapon and armor.</summary>
    public readonly short[] job_equ_stat_tbl =
    [
          4,   6,   7,   8,   9,  11,  12,  13,  14,  16,
         17,  18,  19,  21,  22,  23,  24,  26,  27,  28,
         29,  31,  32,  34,  35,  37,  39,  40,  42,  43,
         45,  47,  49,  51,  53,  56,  58,  60,  62,  64,
         66,  68,  71,  73,  75,  77,  79,  81,  83,  85,
         88,  90,  92,  94,  96,  98, 100, 102, 105, 107,
        109, 113, 117, 122, 126, 130, 134, 139, 143, 147,
        151, 156, 160, 164, 169, 175, 180, 185, 191, 196,
        201, 207, 212, 217, 220, 222, 225, 228, 230, 233,
        235, 238, 240, 243, 245, 248, 251, 253, 256
    ];

    /// <summary>Experience from level 0-98 to the next one; nothing comes after the last.</summary>
    public readonly int[] ply_next_lv =
    [
              5,       9,      15,      24,      37,      53,      75,     101,     131,     164,
            196,     234,     278,     331,     390,     460,     543,     641,     750,     878,
           1027,    1201,    1394,    1617,    1875,    2175,    2502,    2877,    3308,    3805,
           4375,    5032,    5786,    6654,    7586,    8648,    9858,   11239,   12812,   14606,
          16651,   18982,   21449,   24238,   27389,   30949,   34972,   39519,   44656,   50462,
          56517,   63299,   70895,   79402,   88930,   99602,  111554,  124941,  138684,  153940,
         170873,  189669,  210533,  233691,  257060,  282766,  311043,  342147,  372941,  406505,
         443091,  478538,  516821,  558167,  597239,  639045,  683778,  724805,  768293,  814391,
         855111,  897866,  942759,  980470, 1019689, 1060476, 1102895, 1135982, 1170061, 1205163,
        1241318, 1266145, 1291467, 1317297, 1343643, 1357079, 1370650, 1384356,       0
    ];

    /// <summary>Job points from rank 0-19 to the next one, before the job-point class.</summary>
    public readonly short[] ply_next_skill_lv = Each<short>(20, rank => (short)(rank < 19 ? 25 + 13 * rank : 0));
}
