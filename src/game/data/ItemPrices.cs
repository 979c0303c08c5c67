// What items cost and which shops have them.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>Price in gold; a shop pays half. -1 = cannot be sold.</summary>
    public readonly int[] item_price_tbl =
    [
        // potions, herbs, cures, gems, tools
           12,    45,   180,   800,  2500,    80,   300,   800,  2200,  8000,
          400,  1200,  4000, 13000,  1200,  3500, 15000,   120,  1200,   500,
         5000, 10000,  1000,  1000,  1000,  1000,  1000,  1000,  2000, 14000,
        34000,    25,    25,    25,    25,    25,   250,   500,   450,    -1,
           -1,    -1,    -1,    -1,    -1,    -1,    -1,    -1,    -1,    -1,
           -1,    -1,    -1,    -1,    -1,   100,  1000, 10000,   150,   500,
          200,    50,   200,  2000,    -1,    -1,    -1,    -1,    -1,    -1,
        // unused
           -1,    -1,    -1,    -1,    -1,    -1,    -1,    -1,    -1,    -1,
           -1,    -1,    -1,    -1,    -1,    -1,    -1,    -1,    -1,    -1,
           -1,    -1,    -1,    -1,    -1,    -1,    -1,    -1,    -1,    -1,
           -1,    -1,    -1,    -1,    -1,    -1,    -1,    -1,    -1,    -1,
           -1,    -1,    -1,    -1,    -1,
        // swords
           50,    80,   150,   300,   700,   100,  1500,   220,  3000, 30000,
         6000,   800, 10000,  1300, 16000,  2000, 25000,    -1, 50000,    -1,
        // staffs
           45,    70,   130,   270,   630,    90,  1350,   200,  2700, 45000,
         5400,   720,  9000,  1170, 14400,  1800, 22500,    -1, 45000,    -1,
        // axes
           55,    90,   170,   330,   770,   111,  1700,   240,  3300, 60000,
         6600,   880, 11000,  1450, 17500,  2200, 27500,    -1, 55000,    -1,
        // armor: mail, armor and dress of the same make
           45,    50,    55,    75,    80,    85,   140,   145,   160,   280,   295,   325,
          640,   700,   780,    95,    98,   108,  1450,  1520,  1680,   210,   220,   242,
         2850,  3000,  3280,   430,   452,   498,  5700,  5980,  6580,   760,   798,   888,
         9500,  9980, 10980,  1250,  1315,  1440, 15000, 15750, 17325,  1900,  1998,  2198,
        24000, 25200, 27720,    -1,    -1,    -1, 47500, 49800, 54800,    -1,    -1,    -1,
        // armor for everyone
         7000, 20000, 55000, 60000, 65000,    -1,    -1,    -1,    -1,    -1,
        // accessories
          500,   500,   500,   500,  5000,  5000,  5000,  5000,    -1,    -1,
          800,  2000,    -1,    -1,  1200,  1200,    -1,    -1,    -1,    -1,
           -1,    -1,    -1,    -1,    -1,    -1,    -1,    -1,    -1,    -1,
           -1,    -1,    -1,  5000,  5000,  5000,  5000,  5000,  5000,  5000,
         5000,  5000,    -1,    -1,    -1,    -1,    -1,    -1,    -1,    -1,
        // key items
           -1,    -1,    -1,    -1,    -1,    20,    -1,    -1,    -1,    -1,    -1,    -1,
           -1,    20,    20,    -1,    -1,    -1,    -1,    -1,    -1,    -1,    -1,    -1,
           -1,    -1,    20,    -1,    -1,    -1,    -1,    -1,    -1,    -1,    -1,    -1
    ];

    /// <summary>Bit s = shop s has the item.</summary>
    public readonly int[] item_shop_tbl = Stock();

    /// <summary>
    /// Builds the shop masks from the item's side: each call names a span of shops and the items
    /// they get, and an item's mask is the union of its calls, so their order doesn't matter. It
    /// must stay static, as a field initializer calls it and can't use the instance.
    /// </summary>
    static int[] Stock()
    {
        // Indexed by item number, in step with the price table. An item that no call names keeps
        // 0, which means no shop has it.
        var shops = new int[331];

        // Both ends of the span count. Offer(3, 6, 10) sets bits 3 to 6 of item 10, which gives
        // 0x78. Shop numbers must stay below 32, because a larger shift wraps round in an int and
        // would mark another shop.
        void Offer(int first, int last, params ReadOnlySpan<int> items)
        {
            foreach (int item in items)
                for (int shop = first; shop <= last; shop++) shops[item] |= 1 << shop;
        }

        // What every shop has: reviving, cures, the way home and things to throw.
        Offer(0, 19, 17, 19, 31, 32, 33, 34, 35, 36, 38, 58, 59, 60, 61);
        // From here the spans overlap on purpose of the table: shops 2 and 3 hold items 0 and 5 as
        // well as 1 and 6 from the next call.
        Offer(0, 3, 0, 5);
        Offer(2, 5, 1, 6);
        Offer(4, 10, 2, 7);
        Offer(8, 10, 3, 8, 12);
        Offer(3, 6, 10);
        Offer(6, 10, 11);
        // Item 14 has two separate spans, here and in the next call. Together they give 0x4E0:
        // shops 5, 6, 7 and 10, but not 8 and 9.
        Offer(5, 7, 14);
        Offer(10, 10, 14);
        Offer(7, 10, 15);
        Offer(10, 10, 20, 37);

        // Weapons and armor of make 0-18 go up with the towns; the makes between are found, not bought.
        ReadOnlySpan<int> makes = [0, 1, 2, 3, 4, 6, 8, 10, 12, 14, 16, 18];
        for (int i = 0; i < makes.Length; i++)
        {
            // The shops follow from the position in the list, not from the make. Make 6 stands at
            // position 5, so shops 4 and 5 have it. The bounds leave the first make to shop 0
            // alone and the last, at position 11, to shop 10 alone.
            int make = makes[i], first = Math.Max(0, i - 1), last = Math.Min(i, 10);
            // Swords, staffs and axes take 20 numbers each, so one make lies at the same offset in
            // all three: make 18 is 133, 153 and 173.
            Offer(first, last, 115 + make, 135 + make, 155 + make);
            // Armor has three pieces side by side for each make, hence the factor: make 18 is 229
            // to 231.
            Offer(first, last, 175 + 3 * make, 176 + 3 * make, 177 + 3 * make);
        }
        return shops;
    }
}
