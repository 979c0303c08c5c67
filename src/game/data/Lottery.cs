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

    /// <summary>Points for one draw and for eleven.</summary>
    public readonly short[] gatya_price_tbl = [100, 1000];

    /// <summary>Chances of the prizes, from the commonest to the rarest: by tickets and by points.</summary>
    public readonly short[][] gatya_rare_tbl = [[80, 12, 6, 2], [60, 28, 8, 4]];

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
}
