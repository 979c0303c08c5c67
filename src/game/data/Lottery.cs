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

    /// <summary>Goods of the exchange shop: price in coins, item.</summary>
    public short[] item_guild_shop_tbl = [];

    /// <summary>Points for one draw and for eleven.</summary>
    public readonly short[] gatya_price_tbl = [100, 1000];

    /// <summary>Chances of the prizes, from the commonest to the rarest: by tickets and by points.</summary>
    public readonly short[][] gatya_rare_tbl = [[80, 12, 6, 2], [60, 28, 8, 4]];

    /// <summary>Prizes by tickets (0) or points (1) and by how rare they are: prize, how many, and perhaps another one. 325-330 are characters 19-24.</summary>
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

    /// <summary>
    /// The lottery of weapons, by rank: 0 with a ticket, 1 to 3 with points. Chances of each rarity, the attack that goes with it,
    /// and the weapons themselves, by their kind and rarity. There are none.
    /// </summary>
    public readonly short[][] gatya_wep_rare_tbl = [[60, 40], [60, 30, 8, 2], [60, 30, 8, 2], [60, 30, 8, 2]];
    public readonly short[][] gatya_atk_tbl = [[4, 8], [20, 30, 50, 60], [30, 40, 60, 80], [40, 50, 70, 100]];
    public readonly short[][][][] gatya_item_tbl = [[[[], []]], NoWeapons(), NoWeapons(), NoWeapons()];

    static short[][][] NoWeapons() => Each(4, kind => Each<short[]>(4, rarity => []));

    /// <summary>How many options a weapon has, the chances of the three pools that they come from, and these pools.</summary>
    public readonly short[] gatya_op_num_tbl = [1, 4, 4, 4];
    public readonly short[][] gatya_op_rare_tbl = [[85, 14, 1], [45, 30, 25], [45, 30, 25], [45, 30, 25]];
    public readonly short[][][] gatya_op_tbl =
    [
        [[16, 17, 15, 12, 14, 18], [13, 23, 1, 2, 3, 4, 5, 6], [22, 24, 20, 7, 8]],
        [[2, 16, 17, 15, 12, 14], [13, 7, 8, 18, 6, 5], [3, 24, 19, 11, 10, 9]],
        [[3, 2, 7, 8, 12, 14], [5, 6, 18, 24, 19, 4], [13, 23, 25, 11, 10, 9]],
        [[2, 5, 6, 18, 24, 19], [4, 3, 23, 25, 20, 13], [22, 1, 11, 10, 9]],
    ];

    /// <summary>Levels of an option, and their chances.</summary>
    public readonly short[][] gatya_op_lv_tbl = [[5, 10, 15], [10, 15, 20], [20, 30, 40], [40, 55, 70]];
    public readonly short[] gatya_op_lv_rare_tbl = [45, 30, 25];

    static short[][] OneOf(params short[] prizes) => Each<short[]>(prizes.Length, i => [prizes[i], 1]);
}
