// The item catalogue: 0-114 things to use, 115-174 weapons, 175-244 armor, 245-294 accessories, 295-330 key items.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>First item of each range, and a bound after the last.</summary>
    public readonly short[] item_base_tbl = [0, 115, 175, 245, 295, 450];

    /// <summary>
    /// [0] flags: 1 weapon, 2 armor, 4 accessory, 0x10 used on the field, 0x20 no use, 0x80 used in battle.
    /// [1] a number for the use, or the kind of weapon: 0 sword, 1 staff, 2 axe.
    /// [2] what using it does; for an accessory 1 = two of it may be worn.
    /// [3] equipment only: bit c = character c may wear it.
    /// </summary>
    public readonly int[][] item_dat_tbl = Catalogue();

    const int OnField = 0x10, NoUse = 0x20, InBattle = 0x80;
    const int Abram = 1, Sorrel = 2, Ottmar = 4, Everyone = 63;

    static int[][] Catalogue()
    {
        var items = new int[331][];

        // Items in a row, each with the use that follows the one before.
        void Uses(int first, int last, int flags, int parameter, int use)
        {
            for (int item = first; item <= last; item++) items[item] = [flags, parameter, use + item - first];
        }

        void Same(int first, int last, int flags, int parameter, int use)
        {
            for (int item = first; item <= last; item++) items[item] = [flags, parameter, use];
        }

        void Worn(int first, int last, int flags, int kind, int twice, int who)
        {
            for (int item = first; item <= last; item++) items[item] = [flags, kind, twice, who];
        }

        Uses(0, 4, OnField | InBattle, -1, 1);      // potions: HP of one
        Uses(5, 9, OnField | InBattle, -1, 9);      // herbs: MP of one
        Uses(10, 13, OnField | InBattle, -1, 14);   // both
        Uses(14, 16, OnField | InBattle, -1, 6);    // HP of everyone
        Same(17, 18, InBattle, -1, 27);             // gets someone up
        Same(19, 19, OnField, 25, 39);              // the whole party, a quarter
        Same(20, 20, OnField, 100, 73);             // the whole party, all of it
        Same(21, 21, OnField, -1, 37);              // fragments: all stats
        Uses(22, 25, OnField, -1, 33);              // STR, VIT, INT, SPD
        Uses(26, 27, OnField, -1, 31);              // HP, MP
        Same(28, 30, NoUse, -1, 0);                 // gems to sell
        Same(31, 31, OnField | InBattle, -1, 21);   // poison
        Same(32, 32, OnField | InBattle, -1, 22);   // paralysis
        Same(33, 33, InBattle, -1, 24);             // sleep
        Same(34, 34, InBattle, -1, 26);             // confusion
        Same(35, 35, InBattle, -1, 25);             // blindness
        Same(36, 36, OnField | InBattle, -1, 56);   // all of them
        Same(37, 37, OnField | InBattle, -1, 72);   // idleness
        Same(38, 38, OnField, -1, 43);              // to a town
        for (int job = 0; job < 16; job++)          // scrolls teach the first skill of a job
            Same(39 + job, 39 + job, OnField, 38 + 14 * job, 57);
        Same(55, 61, NoUse, -1, 0);                 // crystals to sell, things to throw
        Uses(62, 63, OnField, -1, 58);              // books: job points
        Same(64, 64, OnField, -1, 80);              // orbs: all stats
        Uses(65, 68, OnField, -1, 76);              // STR, VIT, INT, SPD
        Same(69, 69, OnField, -1, 74);              // HP
        Same(70, 114, NoUse, -1, 0);                // spare numbers

        Worn(115, 134, 1, 0, -1, Abram);
        Worn(135, 154, 1, 1, -1, Sorrel);
        Worn(155, 174, 1, 2, -1, Ottmar);
        Worn(124, 124, 1, 0, -1, Everyone);
        Worn(144, 144, 1, 1, -1, Everyone);
        Worn(164, 164, 1, 2, -1, Everyone);

        for (int item = 175; item <= 234; item += 3)
        {
            Worn(item, item, 2, -1, 0, Abram);
            Worn(item + 1, item + 1, 2, -1, 0, Ottmar);
            Worn(item + 2, item + 2, 2, -1, 0, Sorrel);
        }
        Worn(235, 244, 2, -1, 0, Everyone);

        Worn(245, 254, 4, -1, 1, Everyone);
        Worn(255, 257, 4, -1, 0, Everyone);
        Worn(258, 260, 4, -1, 1, Everyone);
        Worn(261, 277, 4, -1, 0, Everyone);
        Worn(278, 294, 4, -1, 1, Everyone);

        Same(295, 330, NoUse, -1, 0);
        return items;
    }

    /// <summary>The weapons as lists show them: the three that anyone may hold come last.</summary>
    public readonly short[] wep_list_idx_tbl = Each<short>(60, place => place switch
    {
        < 9 => (short)(115 + place),
        < 28 => (short)(116 + place),
        < 47 => (short)(117 + place),
        < 57 => (short)(118 + place),
        57 => 124,
        58 => 144,
        _ => 164,
    });
}
