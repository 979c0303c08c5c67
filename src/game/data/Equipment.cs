// What weapons, armor and accessories do. The tables begin with item 115, the first weapon.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>Attack of weapons 115-174.</summary>
    public readonly short[] wep_str_tbl =
    [
          5,  10,  15,  25,  35,  40,  45,  50,  55,  50,  70,  77,  85,  92, 100, 110, 120, 150, 200, 240,
          3,   7,  12,  20,  27,  32,  36,  40,  45,  85,  58,  64,  70,  77,  82,  91, 100, 125, 175, 200,
          7,  12,  18,  28,  39,  44,  50,  55,  61, 120,  77,  85,  94, 101, 110, 121, 132, 165, 220, 256
    ];

    /// <summary>Defense of armor 175-244.</summary>
    public readonly short[] amr_def_tbl =
    [
          5,   7,   4,  10,  12,   8,  15,  17,  12,  25,  28,  20,
         35,  38,  28,  40,  44,  32,  45,  50,  36,  50,  55,   5,
         55,  62,  45,  60,  68,  52,  70,  78,  60,  77,  84,  65,
         85,  94,  72,  93, 105,   1, 100, 110,  84, 110, 120,  95,
        120, 130, 105, 150, 165, 130, 200, 220, 180, 240, 256, 210,
         85, 115, 240, 265, 285,   0,   0,   0,   0,   0
    ];

    /// <summary>Percent more or less of HP, MP, STR, VIT, INT, SPD, attack and defense.</summary>
    public readonly short[][] equ_up_stat_tbl = Raises();

    static short[][] Raises()
    {
        short[][] items = Each(180, _ => new short[8]);
        ReadOnlySpan<short> raises =
        [
            // item, HP, MP, STR, VIT, INT, SPD
            124,   0,   0,  50,  0,  0,  0,
            126,   0,   0,   0,  0, -5, 10,
            128, -10,   0,   0,  0,  0,  0,
            130,   0,   0,   0,  0, -5, 10,
            144,   0,   0,  75,  0,  0,  0,
            146,   0,   0,   0, -5, 10,  0,
            148, -10,   0,   0,  0,  0,  0,
            150,   0,   0,   0, -5, 10,  0,
            164,   0,   0, 100,  0,  0,  0,
            166,   0,   0,  10,  0,  0, -5,
            168, -10,   0,   0,  0,  0,  0,
            170,   0,   0,  10,  0,  0, -5,
            186,   0,   0,   0,  0,  5,  0,
            190,   0,   0,   0,  0,  0,  5,
            198,   0,   0,   0,  0, 10, 10,
            202, -10,   0,  10,  0,  0,  0,
            203,  10,   0,   0,  0, -5,  0,
            204,   0,  10,   0,  0,  0, -5,
            208, -10,   0,  10,  0,  0,  0,
            209,  10,   0,   0,  0, -5,  0,
            210,   0,  10,   0,  0,  0, -5,
            214,   0, -10,   0,  0,  0,  0,
            215,   0, -10,   0,  0,  0,  0,
            216,   0,   0,   0,  0, 20, 40,
            220, -10,   0,  10,  0,  0,  0,
            221,  10,   0,   0,  0, -5,  0,
            222, -10,   0,   0,  0, 10,  0,
            235,   0,   0,   0,  0,  0, 15,
            236,   0,   0,   0,  0, 15,  0,
            237,   0,   0,  15,  0,  0,  0,
            238,   0,   0,   0,  0,  0, 20,
            239,   0,   0,  20,  0,  0,  0,
            245,   0,   0,   5,  0,  0,  0,
            246,   0,   0,   0,  5,  0,  0,
            247,   0,   0,   0,  0,  5,  0,
            248,   0,   0,   0,  0,  0,  5,
            249,   0,   0,  10,  0,  0,  0,
            250,   0,   0,   0, 10,  0,  0,
            251,   0,   0,   0,  0, 10,  0,
            252,   0,   0,   0,  0,  0, 10,
            280,  20,   0,   0,  0,  0,  0,
            281,   0,  20,   0,  0,  0,  0,
            282,   0,   0,  20,  0,  0,  0,
            283,   0,   0,   0,  0,  0, 20,
            285,   0,   0,   0,  0, 20,  0,
            286,   0,   0,   0, 20,  0,  0,
        ];
        for (int i = 0; i < raises.Length; i += 7) raises.Slice(i + 1, 6).CopyTo(items[raises[i] - 115]);
        return items;
    }

    /// <summary>A special effect of the item: [0] its code, [2] its size. [1] and [3] are room for a second one.</summary>
    public readonly int[][] soubi_kouka_tbl = SpecialEffects();

    static int[][] SpecialEffects()
    {
        int[][] items = Each(180, _ => new int[4]);
        void Effect(int item, int code, int size) => items[item - 115] = [code, 0, size, 0];

        Effect(128, 9, 10);         // a hit gives MP back
        Effect(148, 9, 10);
        Effect(168, 9, 10);
        Effect(122, 102, 25);       // a hit may paralyze,
        Effect(140, 103, 25);       // poison,
        Effect(142, 104, 25);       // confuse
        Effect(162, 105, 25);       // or blind
        Effect(253, 44, 100);       // more job points for the team
        Effect(254, 42, 100);       // more experience for the team
        Effect(284, 122, 200);
        Effect(255, 76, 100);       // monsters at every step
        Effect(259, 100, 16);       // STR against the mighty
        Effect(260, 101, 16);       // SPD against the puny
        for (int job = 0; job < 16; job++)
            Effect(261 + job, 106 + job, 33);   // a skill of that job is free now and then
        Effect(278, 123, 5);        // HP each turn
        Effect(279, 124, 5);        // MP each turn
        return items;
    }

    /// <summary>Row of <see cref="item_type_tbl"/> for weapon, armor and the two accessories.</summary>
    public readonly int[] soubi_type_tbl = [0, 1, 2, 3];

    /// <summary>The slot that each pass of the best-equipment choice fills.</summary>
    public readonly int[] soubi_type_tbl2 = [0, 1, 2, 3];

    /// <summary>The item flag that fits a slot.</summary>
    public readonly int[] item_type_tbl = [1, 2, 4, 4];

    /// <summary>Item group of each tab of the item screen.</summary>
    public readonly int[] item_grp_tbl = [0, 1, 2, 3, 4];
}
