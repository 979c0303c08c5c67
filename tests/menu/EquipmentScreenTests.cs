/*
 * Walks through the equipment screens once by taps and once by keys, and compares what Abram wears
 * with what the bag holds after each part. Follow takes stages of taps, keys and a text to be
 * seen, and each stage starts where the one before ended, so their order matters. Worn gives -1
 * for an empty slot.
 */
using Tollmire.Party;

namespace Tollmire.Tests.Menus;

/// <summary>Things change places between the bag and the heroes, and none is ever lost or made.</summary>
public sealed class EquipmentScreenTests : IDisposable
{
    const int Abram = 0, RoadSword = 117, RiverIron = 118, Ring = 249, Bracelet = 261;

    readonly Play play = Play.OnMap(1, moment: "v20=45");
    PartyModel party => play.game.party;

    public void Dispose() => play.Dispose();

    int Held(int item) => party.get_have_item_num(item, 1);
    int Worn(int slot) => play.game.party.Member(Abram).Equipment[slot];

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Held_counts_move_exactly_once(bool fingers)
    {
        // Ring and bracelet are given twice, so that a second one is there to be tried in the
        // other slot.
        foreach (int item in (int[])[RiverIron, Ring, Ring, Bracelet, Bracelet]) party.item_chk(item, 1);
        Assert.Equal((RoadSword, 0, -1, -1), (Worn(0), Held(RoadSword), Worn(2), Worn(3)));
        int attack = party.chr_para_get(Abram, Parameter.Attack);
        play.game.menu.OpenMainMenu();
        play.Frames(5).Follow(fingers,
            ("120 190", "down, enter", "Select a character to view equipment."),
            ("360 100", "enter", "Abram's Strongest"),
            ("190 170", "enter", "Removes current equipment."),
            ("190 90", "enter", "Empty"));
        // The sword has left the slot and lies in the bag, and the 15 points of attack it gave are
        // gone.
        Assert.Equal((-1, 1, attack - 15), (Worn(0), Held(RoadSword), party.chr_para_get(Abram, Parameter.Attack)));
        play.Follow(fingers,
            ("190 170", "enter", "Road Sword"),
            ("672 440", "escape", "Empty"),                                             // only looked at
            ("190 310, 360 170", "down, down, enter, enter", "Equipped strongest equipment!"));
        Assert.Equal((RiverIron, 1, 0), (Worn(0), Held(RoadSword), Held(RiverIron)));

        play.Follow(fingers,
            ("360 240", "enter", "River Iron"),
            ("190 240, 190 90", "up, enter, enter", "Strength Ring"),
            ("520 240, 190 90", "right, enter, enter", "Select equipment change."),     // two of these can be worn
            ("190 240, 500 90, 500 90", "left, enter, right, enter", "Select equipment change."),
            ("520 240, 190 150, 190 150", "right, enter, down, enter", "Warrior's Bracelet"), // but not of these
            ("672 440", "escape", "Select equipment change."));
        // Two of each were given. The bracelet replaced the ring in slot 2, which went back to the
        // bag, and the second bracelet was refused, so one of each is worn and one is held.
        Assert.Equal((Bracelet, Ring, 1, 1), (Worn(2), Worn(3), Held(Bracelet), Held(Ring)));
    }
}
