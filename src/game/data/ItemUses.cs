// What the things to use give back, by the use of the item (item_dat_tbl[item][2]).
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>HP of uses 1-8; from the sixth on for everyone.</summary>
    public readonly short[] item_heal_hp_add_tbl = [100, 500, 1000, 3000, 6000, 1000, 2250, 5500];

    /// <summary>MP of uses 9-13.</summary>
    public readonly short[] item_heal_mp_add_tbl = [50, 100, 200, 400, 999];

    /// <summary>HP (row 0) and MP (row 1) of uses 14-17.</summary>
    public readonly int[][] item_heal_hmp_add_tbl = Rows<int>(6,
        500, 1000, 3000, 6000, 6000, 6000,
        100,  200,  400,  800,  800,  800);

    /// <summary>Percent of the missing job points that the books (uses 58 and 59) give.</summary>
    public readonly short[] item_skill_gage_add_tbl = [25, 50, 600, 900];

    /// <summary>
    /// In battle: effect shown, target (0 one, 12 everyone), kind (1 HP, 2 MP, 16 cures the states of the last column, 32 idleness, 512 gets up),
    /// and how much. Items without a use there have the single value -1.
    /// </summary>
    public readonly int[][] item_effect_no_tbl = BattleUses();

    static int[][] BattleUses()
    {
        int[][] items = Times<int>(115, -1);
        ReadOnlySpan<int> uses =
        [
            // item, effect, target, kind, amount
             0, 19,  0,   1,   100,
             1, 19,  0,   1,   500,
             2, 24,  0,   1,  1000,
             3, 28,  0,   1,  3000,
             4, 33,  0,   1,  6000,
             5, 19,  0,   2,    50,
             6, 19,  0,   2,   100,
             7, 24,  0,   2,   200,
             8, 28,  0,   2,   400,
             9, 33,  0,   2,   999,
            10, 19,  0,   3,   500,
            11, 24,  0,   3,  1000,
            12, 28,  0,   3,  3000,
            13, 33,  0,   3,  6000,
            14, 24, 12,   1,  1000,
            15, 28, 12,   1,  2250,
            16, 33, 12,   1,  5500,
            17, 32,  0, 512,    25,
            18, 36,  0, 512,    50,
            31, 22,  0,  16,   512,
            32, 25,  0,  16,  1024,
            33, 23,  0,  16,  2048,
            34, 26,  0,  16, 32768,
            35, 19,  0,  16,  4096,
            36, 35,  0,  16, 40448,
            37, 36,  0,  32,     0,
        ];
        for (int i = 0; i < uses.Length; i += 5) items[uses[i]] = uses.Slice(i + 1, 4).ToArray();
        return items;
    }
}
