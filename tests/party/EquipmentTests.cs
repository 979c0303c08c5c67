/*
 * Checks what wearing things does to the bag, to parameters and to battles, on the new game that
 * PartyFixture begins for each test. item_soubi_sub changes one slot, saikyou_soubi_set chooses by
 * itself, and the results are read back from the member, the bag and the effect checks. Outside of
 * battles effects come from what the members wear; once battle_flg is set they come from cells of
 * hensu, which the tests fill by hand.
 */
namespace Tollmire.Tests.Party;

public class EquipmentTests : PartyFixture
{
    int Held(int item) => party.get_have_item_num(item, 1);

    [Fact]
    public void Trying_something_on_leaves_the_bag_alone()
    {
        party.item_chk(116, 1);
        hensu[1077] = 5;
        // With 1, 1 at the end the slot changes but nothing moves: 116 stays in the bag, the 115
        // taken off does not arrive there, and hensu[1077] keeps its 5.
        party.item_soubi_sub(0, 116, 0, -1, 1, 1);
        Assert.Equal((116, 1, 0, 5), (party.Member(0).Equipment[0], Held(116), Held(115), hensu[1077]));
        Assert.Equal(13 + 10, party.chr_para_get(0, 0));
        party.item_soubi_sub(0, 115, 0, -1, 1, 1);
        for (int frame = 0; frame < 3; frame++) WearFromNowhere(0, 2, 250);
        Assert.Equal((115, 250, 0, 0), (party.Member(0).Equipment[0], party.Member(0).Equipment[2], Held(250), hensu[1077]));
    }

    [Fact]
    public void The_best_is_chosen_only_where_it_is_better()
    {
        party.saikyou_soubi_set(0, 0);
        Assert.Equal((115, 175), (party.Member(0).Equipment[0], party.Member(0).Equipment[1]));
        foreach (int item in new[] { 116, 117, 136, 178, 181 }) party.item_chk(item, 1);
        // With 1, slot 0 gets 117 but slot 1 keeps 175 although 181 is in the bag; the later call
        // with 0 changes both.
        party.saikyou_soubi_set(0, 1);
        Assert.Equal((117, 175), (party.Member(0).Equipment[0], party.Member(0).Equipment[1]));
        party.saikyou_soubi_set(0, 0);
        Assert.Equal((117, 181, 1, 1), (party.Member(0).Equipment[0], party.Member(0).Equipment[1], Held(178), Held(175)));
    }

    [Fact]
    public void The_field_asks_who_wears_what()
    {
        SetTeams(0, -1, -1, -1, 1);
        WearFromNowhere(0, 2, 258);
        WearFromNowhere(0, 3, 258);
        WearFromNowhere(1, 3, 258);
        Assert.Equal((2, 3, 2, 0), (party.chk_equ_party(0, 258), party.chk_equ_party(258), party.all_chr_soubi_chk(258, 0), party.chk_equ_party(0, 100)));
        party.item_chk(258, 1);
        // Mode 0 adds the three that are worn to the one in the bag: 3 + 1 = 4.
        Assert.Equal((4, 1), (party.get_have_item_num(258, 0), party.get_have_item_num(258, 1)));
    }

    [Fact]
    public void Effects_add_up_and_battles_read_their_own_copies()
    {
        SetTeams(0, 1);
        WearFromNowhere(0, 0, 128);
        WearFromNowhere(1, 2, 278);
        WearFromNowhere(1, 3, 278);
        Assert.Equal((0, 10, 10, 0), (party.soubi_kouka_chk(0, 123), party.soubi_kouka_chk(1, 123),
            party.soubi_kouka_chk(-1, 123), party.soubi_kouka_chk(1, 9)));
        Assert.Equal((10, 128), (party.soubi_kouka_chk(-1, 9, out int worn), worn));

        play.game.flow.Set("battle_flg", true);
        (app.fight.btl_ply_max, hensu[270]) = (2, 1);
        hensu.AsSpan(466, 70).Fill(-1);
        (hensu[514], hensu[531]) = (128, 279);
        Assert.Equal((10, 0, 5), (party.soubi_kouka_chk(0, 9), party.soubi_kouka_chk(-1, 123), party.soubi_kouka_chk(1, 124)));
        Assert.Equal((1, 1, 0, true), (party.chr_soubi_chk(0, 128), party.chr_soubi_chk(1, 279), party.chr_soubi_chk(2, 128), party.fly_down_chk(0)));
    }

    [Fact]
    public void What_cannot_be_worn_in_battle_turns_back_into_what_was()
    {
        (hensu[514], hensu[515], hensu[522], hensu[530]) = (120, -1, 180, 250);
        party.chr_soubi_keep();
        (hensu[514], hensu[515], hensu[522], hensu[530]) = (300, 300, -1, 251);
        // 300 is no equipment, so it gives way to what was kept, be it 120 or nothing (-1). An
        // emptied cell and the wearable 251 stay.
        party.ijyou_soubi_chk();
        Assert.Equal((120, -1, -1, 251), (hensu[514], hensu[515], hensu[522], hensu[530]));
    }

    [Fact]
    public void Gold_is_never_owed_and_what_was_spent_is_counted()
    {
        // Each row goes on from the one before: -800 with 1 left spends just that 1, so 499
        // becomes 500. Both numbers stop at 99,999,999, even for the extremes of int.
        foreach (var (change, gold, spent) in new[]
        {
            (500, 500, 0), (-499, 1, 499), (-800, 0, 500), (int.MaxValue, 99_999_999, 500), (100, 99_999_999, 500),
            (int.MinValue, 0, 99_999_999),
        })
        {
            party.hen_gold_add(change);
            Assert.Equal((gold, spent), (play.game.sys.sint_get(hensu, 308), play.game.sys.sint_get(hensu, 1005)));
        }
    }
}
