// Which cuts a field character shows, and from which picture sheet.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>
    /// Walking sets: four cuts for each of right, up, left, down. Of the sets 22 and 28 only the opacity is used, and 23 by nobody:
    /// 459 is 70 %, 460 is 40 %, everything else full.
    /// </summary>
    public readonly short[][] chr_ptn_tbl = Each(122, WalkingSet);

    static short[] WalkingSet(int set)
    {
        short[] Cuts(int first, params ReadOnlySpan<short> steps)
        {
            var cuts = new short[16];
            for (int i = 0; i < 16; i++) cuts[i] = (short)(first + steps[i % steps.Length]);
            return cuts;
        }

        // With the standing frame between two steps, or without.
        short[] Walk(int first) => Cuts(first, 6, 14, 7, 14, 4, 12, 5, 12, 2, 10, 3, 10, 0, 8, 1, 8);
        short[] Stroll(int first) => Cuts(first, 6, 7, 6, 7, 4, 5, 4, 5, 2, 3, 2, 3, 0, 1, 0, 1);

        return set switch
        {
            <= 21 => Cuts(8 * set, 2, 3, 2, 3, 4, 5, 4, 5, 6, 7, 6, 7, 0, 1, 0, 1),
            22 or 23 or 28 => Cuts(0, 187, 459, 460, 459),
            24 => Cuts(209, 0, 1, 2, 1),
            25 => Cuts(223, 6, 7, 6, 7, 2, 3, 2, 3, 4, 5, 4, 5, 0, 1, 0, 1),           // ship
            26 => Cuts(233, 4, 5, 4, 5, 2, 3, 2, 3, 4, 5, 4, 5, 0, 1, 0, 1),           // airship
            27 => Cuts(242, 0, 1),
            <= 72 => Cuts(247 + 2 * (set - 29), 0, 1),                                 // people who stay where they are
            73 => Stroll(335),
            <= 79 => Cuts(343 + 2 * (set - 74), 0, 1),
            80 => Cuts(355, 0, 1, 2, 3),
            81 => Cuts(359, 0, 1, 2, 3),
            <= 92 => Walk(16 * (set - 82)),                                            // heroes, followers, townspeople
            <= 98 => Walk(363 + 16 * (set - 93)),                                      // animals of the lottery
            <= 109 => Stroll(8 + 16 * (set - 99)),
            116 or 117 => Cuts(463 + 2 * (set - 116), 0, 1),                           // a spider, a cart
            118 => Cuts(469, 9, 9, 9, 9, 3, 3, 3, 3, 6, 6, 6, 6, 0, 0, 0, 0),          // the tub, at rest and with steam below it
            119 => Cuts(469, 10, 11, 10, 11, 4, 5, 4, 5, 7, 8, 7, 8, 1, 2, 1, 2),
            120 or 121 => Cuts(500 + 2 * (set - 120), 0, 0, 1, 1),                     // machines that lift in step
            _ => Cuts(371 + 16 * (set - 110), 6, 7, 6, 7, 4, 5, 4, 5, 2, 3, 2, 3, 0, -7, -8, 1),
        };
    }

    /// <summary>A look that is one cut and never moves.</summary>
    static short Still(int cut) => unchecked((short)(0x8000 + cut));

    /// <summary>Image numbers of field characters: walking set or <see cref="Still"/> cut, and the image slot of the sheet.</summary>
    public readonly short[][] chr_ptn_idx_tbl = Looks();

    /// <summary>Pictures of people and things; number 0 is none.</summary>
    public const int FieldImages = 202;

    static short[][] Looks()
    {
        var looks = new short[FieldImages][];

        void Sets(int image, int slot, params ReadOnlySpan<short> sets)
        {
            foreach (short set in sets) looks[image++] = [set, (short)slot];
        }

        // As many images as needed, each with the set or the cut that follows the one before.
        void SetsFrom(int first, int last, int slot, int set)
        {
            for (int image = first; image <= last; image++) looks[image] = [(short)(set + image - first), (short)slot];
        }

        void CutsFrom(int first, int last, int slot, int cut)
        {
            for (int image = first; image <= last; image++) looks[image] = [Still(cut + image - first), (short)slot];
        }

        Sets(0, 0, 0);
        Sets(1, 0, 82);                 // the player
        SetsFrom(2, 12, 0, 82);
        SetsFrom(13, 23, 12, 82);       // townspeople

        // Followers 3-18; while they follow, their race, sex and job decide.
        ReadOnlySpan<short> followers =
        [
            86, 13, 88, 16, 83, 60, 82, 14, 88, 15, 83, 58, 84, 62, 92, 14,
            90, 58, 82, 62, 86, 58, 91, 13, 87, 59, 84, 60, 88, 61, 90, 15,
        ];
        for (int i = 0; i < 16; i++) looks[24 + i] = [followers[2 * i], followers[2 * i + 1]];

        SetsFrom(40, 45, 44, 93);       // animals of the lottery

        ReadOnlySpan<short> strangers = [92, 15, 92, 59, 73, 44, 90, 15, 85, 58, 89, 61, 92, 14, 84, 15, 92, 58, 88, 16, 90, 12];
        for (int i = 0; i < 11; i++) looks[46 + i] = [strangers[2 * i], strangers[2 * i + 1]];

        SetsFrom(57, 100, 44, 29);
        SetsFrom(101, 108, 44, 74);
        CutsFrom(109, 111, 0, 176);
        CutsFrom(112, 112, ImageSlot.Vehicles, 179);

        // Things: chests, signs, levers, vehicles.
        CutsFrom(113, 118, 11, 180);
        CutsFrom(119, 120, 11, 240);
        CutsFrom(121, 122, 11, 191);
        CutsFrom(123, 123, 11, 187);
        Sets(124, 11, 22);
        CutsFrom(125, 125, 11, 189);
        CutsFrom(126, 126, 11, 190);
        CutsFrom(127, 128, 11, 193);
        CutsFrom(129, 129, 11, 186);
        CutsFrom(130, 143, 11, 195);
        Sets(144, 11, 24);
        ReadOnlySpan<short> things = [212, 214, 215, 216, 222, 220, 213, 221, 217, 218, 219, 231, 232];
        for (int i = 0; i < things.Length; i++) CutsFrom(145 + i, 145 + i, 11, things[i]);
        Sets(158, 11, 25, 26);          // ship and airship
        CutsFrom(160, 160, 11, 239);
        CutsFrom(161, 161, 11, 244);
        Sets(162, 11, 27);
        CutsFrom(163, 163, 11, 245);
        Sets(164, 11, 28);
        CutsFrom(165, 168, 11, 459);    // the faces of a die, the lid of a bath
        Sets(169, 11, 116, 117);
        CutsFrom(171, 172, 11, 467);    // a soap bubble, parcels of silk
        Sets(173, 11, 118);
        CutsFrom(174, 175, 11, 481);    // a front door, an archway full of mud
        CutsFrom(176, 178, 11, 483);    // the ledger, its stand, a cup
        Sets(179, 59, 88, 82);          // two more elves
        CutsFrom(181, 183, 11, 486);    // a doorway, the nine lamps, Biscuit asleep
        CutsFrom(184, 185, 0, 489);     // heads on a pillow
        CutsFrom(186, 194, 11, 491);    // the hatbox shut, the Widow with a candle, a neck behind a wall, a lunch hatch, a rope, a hat
        Sets(195, 11, 120, 121);        // the machines of the bell tower
        CutsFrom(197, 199, 11, 504);    // the hatbox with the elven crown, the Great Hammer on its chains and on its floor
        Sets(200, 15, 83);              // a merchant, human
        Sets(201, 59, 83);              // and one of the elves
        return looks;
    }

    /// <summary>Image slot of a follower's sheet: race x 3 + (sex + 2 x job) / 11.</summary>
    public readonly int[] ptn_img_tbl = [13, 14, 15, 16, 58, 59, 60, 61, 62];
}
