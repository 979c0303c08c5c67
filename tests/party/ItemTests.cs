/*
 * Checks how item_chk counts things, and what it leaves behind for the rest of the game: the cell
 * with the count, the answer in flag 2, the list in the order of finding, and the name for
 * messages. The tests set cells of scr_flg and scr_hensu directly, call PartyModel, and read the
 * same cells again. No new game is begun here, so the bag starts empty.
 */
using Tollmire.Party;

namespace Tollmire.Tests.Party;

public class ItemTests : IDisposable
{
    readonly Play play = new();
    GameLib app => play.app;
    PartyModel party => play.game.party;
    /// <summary>
    /// Cell 1237 holds the number of entries and the entries follow from 1238; the range makes a
    /// copy, so a list read earlier does not change.
    /// </summary>
    short[] List => app.scr_hensu[1238..(1238 + app.scr_hensu[1237])];

    /// <summary>
    /// -1 marks a free place. Without this the zeros of a fresh array would read as character 0 in
    /// every place.
    /// </summary>
    public ItemTests() => app.scr_hensu.AsSpan(PartyModel.Roster, PartyModel.RosterSize).Fill(-1);
    public void Dispose() => play.Dispose();

    int Check(int item, int mode, int amount = 1) => party.item_chk(item, mode, amount);

    // Held before, mode, amount: held after, result, what flag 2 tells.
    [Theory]
    [InlineData(97, 1, 5, 99, 1, 2)]
    [InlineData(0, 1, 3, 3, 1, 1)]
    [InlineData(3, 1, -2, 3, 1, 1)]
    [InlineData(2, 0, 3, 0, 0, 0)]
    [InlineData(5, 0, 3, 2, 1, 1)]
    [InlineData(3, 2, 4, 3, 0, 1)]
    [InlineData(3, 2, 3, 3, 1, 1)]
    [InlineData(95, 3, 5, 95, 1, 2)]
    [InlineData(95, 3, 4, 95, 1, 1)]
    [InlineData(0, 3, 100, 0, 0, 2)]
    public void Counts_stay_between_none_and_99(int held, int mode, int amount, int after, int result, int told)
    {
        // Items 5 and 120 have their count at 660 + item, but 300 has it at 605, so both ways to
        // find a cell are tried. For example 97 + 5 is cut to 99 and told as 2, and taking 3 from
        // 2 stops at 0 and returns 0.
        foreach (var (item, cell) in new[] { (5, 665), (120, 780), (300, 605) })
        {
            app.scr_flg[cell] = (sbyte)held;
            Assert.Equal(result, Check(item, mode, amount));
            Assert.Equal((after, told), (app.scr_flg[cell], app.scr_flg[2]));
        }
    }

    [Fact]
    public void The_list_keeps_things_in_the_order_they_were_found_and_leaves_equipment_out()
    {
        // 120 and 250 are equipment and stay out; the second 7 raises a count but adds no entry.
        // Taking both away drops 7 from the list, and have_item_list_init builds it anew by item
        // number.
        foreach (int item in new[] { 300, 7, 120, 3, 7, 250, 12 }) Check(item, 1);
        Assert.Equal([300, 7, 3, 12], List);
        Check(7, 0, 2);
        Assert.Equal([300, 3, 12], List);
        party.have_item_list_init();
        Assert.Equal([3, 12, 300], List);
    }

    [Fact]
    public void Adding_and_removing_names_the_item_and_testing_does_not()
    {
        Check(250, 1);
        Assert.Equal((3 << 8 | 5, play.game.data.item_nam_tbl[250].En, true),
            (app.scr_hensu[SavedGame.hensu_item_kind], play.game.talk.code_put_work_str[0], play.game.chars.chrMakChk));
        // Mode 2 only asks, so the cell still describes item 250: 3 * 256 + 5 = 773.
        Check(50, 2);
        Assert.Equal(3 << 8 | 5, app.scr_hensu[SavedGame.hensu_item_kind]);

        // Item 0 with a number waiting in cell 302 means that item: 50 is added instead, and the
        // cell is cleared.
        app.scr_hensu[302] = 50;
        Check(0, 1);
        Assert.Equal((1, 0, 50), (party.get_have_item_num(50, 1), app.scr_hensu[302], app.scr_hensu[SavedGame.hensu_item_kind]));
    }

    /// <summary>What one uses tells its picture, and names tell that of all else; each has a small one for lines of text.</summary>
    [Theory]
    [InlineData(0, 325, 345)] // potion
    [InlineData(5, 326, 346)] // herb
    [InlineData(58, 30, 292)] // hand axe
    [InlineData(135, 29, 291)] // staff
    [InlineData(177, 343, 363)] // dress
    [InlineData(262, 341, 361)] // bracelet
    [InlineData(295, 336, 356)] // ledger
    [InlineData(297, 367, 369)] // lantern
    [InlineData(311, 25, 290)] // wheel of a sluice: any key item
    public void Things_have_the_picture_of_their_kind(int item, int icon, int small) =>
        Assert.Equal((icon, small), (party.get_item_icon(item), PartyModel.SmallIcon(icon)));

    [Fact]
    public void A_number_that_is_no_item_changes_nothing()
    {
        // A copy of all flags, so that a write to any count, or to the answer in flag 2, would
        // show.
        sbyte[] flags = [.. app.scr_flg];
        foreach (int item in new[] { -1, party.Items, 65535 })
        {
            Assert.Equal(0, Check(item, 1, 5));
            Assert.Equal((0, -1), (party.get_have_item_num(item, 0), party.get_item_icon(item)));
        }
        Assert.Equal(flags, app.scr_flg);
    }

    [Fact]
    public void Things_that_add_to_the_spoils_are_of_use_while_there_is_room()
    {
        play.game.data.item_effect_no_tbl[60] = [19, 0, 0x800, 1, 40];
        foreach (var (bonus, arena, use) in new[] { (59, 0, true), (60, 0, false), (0, 1, false) })
        {
            (app.fight.btl_get_skill_point_bonus, app.scr_flg[142]) = (bonus, (sbyte)arena);
            // A bonus of 59 still leaves room for this effect and 60 does not; flag 142 refuses it
            // even at 0.
            Assert.Equal(use, party.exp_up_item_use_chk(60));
        }
        // Item 0 is not held back, although flag 142 is still set from the last round.
        Assert.True(party.exp_up_item_use_chk(0));
    }
}
