// What the TLP shop sells.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>
    /// A row for each offer, in the order of the shop: price of a pack, -1, item, items in a pack,
    /// how many one may hold and still buy, -1.
    /// </summary>
    public readonly short[,] kakin_item_para = PremiumGoods();

    static short[,] PremiumGoods()
    {
        // price, first and last item, pack, limit
        (short Price, short From, short To, short Pack, short Limit)[] offers =
        [
            (50, 4, 4, 5, 95),
            (50, 9, 9, 5, 95),
            (100, 13, 13, 5, 95),
            (50, 16, 16, 3, 97),
            (100, 18, 18, 10, 90),
            (50, 19, 19, 5, 95),
            (100, 21, 21, 3, 97),
            (100, 22, 26, 10, 90),
            (100, 30, 30, 1, 3),
            (100, 39, 54, 1, 3),    // the scrolls of the jobs
            (50, 63, 63, 1, 99),
            (200, 253, 254, 1, 3),
            (200, 257, 257, 1, 1),
            (200, 258, 258, 1, 6),
            (200, 261, 276, 1, 3),  // what the masters of the jobs wear
            (300, 277, 277, 1, 1),
        ];
        var goods = new short[51, 6];
        int row = 0;
        foreach (var offer in offers)
            for (short item = offer.From; item <= offer.To; item++, row++)
            {
                short[] columns = [offer.Price, -1, item, offer.Pack, offer.Limit, -1];
                for (int column = 0; column < columns.Length; column++) goods[row, column] = columns[column];
            }
        return goods;
    }
}
