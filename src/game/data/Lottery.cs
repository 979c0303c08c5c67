// The lottery and the fees of the arena. Chances are out of 100.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>By grade x 3 + rank: a number without a reader, and the fee in gold.</summary>
    public readonly int[,] tougijyou_info_tbl =
    {
        { 15,  1000 }, { 16,  1500 }, { 17,  2000 },
        { 40,  5000 }, { 41,  6500 }, { 42,  8000 },
        { 60, 10000 }, { 61, 15000 }, { 62, 20000 },
        { 80, 30000 }, { 81, 40000 }, { 82, 50000 },
    };

    /// <summary>Goods of the exchange shop: price, item. It has none.</summary>
    public readonly short[] item_guild_shop_tbl = [];

    /// <summary>Points for one draw: three weapon lotteries, then the prize lottery.</summary>
    public readonly short[] gatya_price_tbl = [100, 100, 100, 100];

    /// <summary>Eleven draws: tickets, points for weapons, points for prizes.</summary>
    public readonly short[] gatya_10_price_tbl = [11, 1000, 1000];

    /// <summary>Chances by rank: how rare a weapon is, which options it has, how strong they are, how rare a prize is (tickets, points).</summary>
    public readonly short[][][] gatya_rare_tbl =
    [
        [[60, 40, 0, 0], [60, 30, 8, 2], [60, 30, 8, 2], [60, 30, 8, 2]],
        [[85, 14, 1], [45, 30, 25], [45, 30, 25], [45, 30, 25]],
        [[45, 30, 25], [45, 30, 25], [45, 30, 25], [45, 30, 25]],
        [[80, 12, 6, 2], [60, 28, 8, 4]],
    ];

    /// <summary>Prizes by tickets (0) or points (1) and by how rare they are: prize, how many. 325-330 are characters 19-24.</summary>
    public readonly short[][][][] gatya_seed_item_tbl =
    [
        [
            OneOf(2, 6, 31, 32, 33, 34, 35, 19),
            OneOf(3, 7, 11, 14, 18, 28, 36, 37),
            OneOf(236, 235, 328, 329, 330, 280, 281, 283),
            OneOf(325, 326, 327, 237),
        ],
        [
            OneOf(65, 66, 67, 68, 69),
            OneOf(124, 236, 235, 278, 279, 280, 281, 282, 283, 285, 286, 64),
            OneOf(328, 329, 330, 144, 238, 237, 284),
            OneOf(325, 326, 327, 164, 239),
        ],
    ];

    static short[][] OneOf(params short[] prizes) => Each<short[]>(prizes.Length, i => [prizes[i], 1]);

    // The weapon lotteries have their rules, but no weapons, and are never offered.

    /// <summary>Weapons by rank, type and how rare they are.</summary>
    public readonly short[][][][] gatya_item_tbl =
    [
        [[[], []]],
        .. Each<short[][][]>(3, _ => [[[], [], [], []], [[], [], [], []], [[], [], [], []], [[], [], [], []]]),
    ];

    /// <summary>Attack of a weapon by rank and by how rare it is.</summary>
    public readonly short[][] gatya_atk_tbl = [[4, 8], [20, 30, 50, 60], [30, 40, 60, 80], [40, 50, 70, 100]];

    /// <summary>Options by rank, in three pools; how many a weapon has; how strong they are.</summary>
    public readonly short[][][] gatya_op_tbl =
    [
        [[16, 17, 15, 12, 14, 18], [13, 23, 1, 2, 3, 4, 5, 6], [22, 24, 20, 7, 8]],
        [[2, 16, 17, 15, 12, 14], [13, 7, 8, 18, 6, 5], [3, 24, 19, 11, 10, 9]],
        [[3, 2, 7, 8, 12, 14], [5, 6, 18, 24, 19, 4], [13, 23, 25, 11, 10, 9]],
        [[2, 5, 6, 18, 24, 19], [4, 3, 23, 25, 20, 13], [22, 1, 11, 10, 9]],
    ];

    public readonly short[] gatya_op_num_tbl = [1, 4, 4, 4];
    public readonly short[][] gatya_op_lv_tbl = [[5, 10, 15], [10, 15, 20], [20, 30, 40], [40, 55, 70]];
}
