/*
 * Plays random operations on a party through the game's own methods and checks after each short
 * sequence that items and gold agree with a separate ledger. Act draws an operation; Find, Lose
 * and Earn work out the expected change themselves, while Wear and the other moves must leave the
 * ledger as it is. Begin resets game and ledger together, and CompareWithLedger adds up bag and
 * equipment. Two further tests put values out of range into the variables, one directly before
 * BringIntoRange and one by way of a saved game, and require a consistent party afterwards.
 */
using Tollmire.Party;
using Tollmire.Shop;
using static Tollmire.Party.CharacterRecord;

namespace Tollmire.Tests.Party;

/// <summary>
/// Parties that do whatever comes to mind. A ledger beside the game knows how many of each thing and how much gold there must be:
/// in the bag and on all characters together.
/// </summary>
public sealed class RandomPartyTests : IDisposable
{
    readonly Play play = new();
    /// <summary>
    /// The fixed seed makes a failing sequence come back on the next run. One more or one fewer
    /// draw anywhere shifts all that follow.
    /// </summary>
    readonly Random random = new(5);
    readonly int[] ledger;
    readonly short[] newVariables;
    readonly sbyte[] newFlags;
    long gold;

    public RandomPartyTests()
    {
        ledger = new int[play.game.data.ItemCount];
        // Must run before the two copies below, because Begin restores them as the state of a new
        // game.
        play.game.sys.game_data_init();
        newVariables = [.. hensu];
        newFlags = [.. app.scr_flg];
    }

    GameLib app => play.app;
    PartyModel party => play.game.party;
    short[] hensu => app.scr_hensu;

    public void Dispose() => play.Dispose();

    [Fact]
    public void Nothing_appears_or_disappears_in_a_hundred_thousand_random_sequences()
    {
        var variables = new short[hensu.Length];
        var flags = new sbyte[app.scr_flg.Length];
        for (int sequence = 0; sequence < 100_000; sequence++)
        {
            // Sequence 0 meets this condition too, so game and ledger agree before the first move.
            // Later restarts keep the party from staying in one corner, such as full bags.
            if (sequence % 2000 == 0) Begin();
            for (int i = random.Next(1, 8); i > 0; i--) Act();
            // Bonuses depend on who wears what in which team, and the moves may just have changed
            // both, so they are brought up to date before the checks.
            party.ace_equ_para_hosei();
            CompareWithLedger();
            PartyCheck.Consistent(play.game);
            if (sequence % 10 != 0 || party.get_party_num() == 0) continue;

            // What the game made itself passes a load unchanged, as long as anybody is left to play.
            hensu.CopyTo(variables, 0);
            app.scr_flg.CopyTo(flags, 0);
            party.BringIntoRange();
            // Comparing the index with -1 makes a failure name the first variable that
            // BringIntoRange changed.
            Assert.Equal(-1, FirstDifference(variables, hensu));
            Assert.True(flags.AsSpan().SequenceEqual(app.scr_flg));
        }
    }

    static int FirstDifference(short[] before, short[] after)
    {
        // The common prefix is as long as the index of the first difference: 1, 2, 3 against 1, 5,
        // 3 gives 1. A prefix as long as the whole array means no difference.
        int same = before.AsSpan().CommonPrefixLength(after);
        return same == before.Length ? -1 : same;
    }

    void Begin()
    {
        newVariables.CopyTo(hensu, 0);
        newFlags.CopyTo(app.scr_flg, 0);
        gold = 0;
        Array.Clear(ledger);
        // These must be the things a new game holds, in the bag or worn, or the first comparison
        // fails.
        ledger[115] = ledger[175] = ledger[136] = ledger[177] = ledger[157] = ledger[176] = 1;
    }

    void CompareWithLedger()
    {
        // Counts what all characters wear, in a team or not, since putting a thing on only moves
        // it out of the bag. Negative entries are empty slots.
        Span<int> worn = stackalloc int[play.game.data.ItemCount];
        for (int chr = 0; chr < Count; chr++)
            for (int slot = 0; slot < 4; slot++)
                if (party.Member(chr).Equipment[slot] is >= 0 and var item) worn[item]++;
        for (int item = 0; item < play.game.data.ItemCount; item++)
            if (party.get_have_item_num(item, 1) + worn[item] != ledger[item])
                Assert.Fail($"item {item}: {party.get_have_item_num(item, 1)} in the bag and {worn[item]} worn, but {ledger[item]} in the ledger");
        Assert.Equal(gold, play.game.shop.Owned(Money.Gold));
    }

    void Act()
    {
        // Three draws in four take items from 115 to 294, where the starting items lie, so that
        // finds, losses and equipment meet often; the fourth may take any item of the table.
        int chr = random.Next(Count), hero = random.Next(Heroes), item = random.Next(4) == 0 ? random.Next(play.game.data.ItemCount) : random.Next(115, 295);
        switch (random.Next(15))
        {
            case 0 or 1: Find(item, random.Next(1, 60)); break;
            case 2: Lose(item, random.Next(1, 60)); break;
            case 3: Earn(random.Next(-500_000, 1_000_000)); break;
            // One draw in a hundred earns int.MaxValue to push the sum far over the cap; the
            // others lose up to 4,999,999, often more than there is.
            case 4: Earn(random.Next(100) == 0 ? int.MaxValue : -random.Next(5_000_000)); break;
            case 5 or 6 or 7: Wear(hero, random.Next(4)); break;
            case 8: party.saikyou_soubi_set(hero, random.Next(2)); break;
            case 9: party.add_party(chr, random.Next(-1, 4)); break;
            case 10: party.remove_party(chr); break;
            // For any other character the guard fails, no other case takes 11, and the move does
            // nothing.
            case 11 when chr is >= Heroes and < FirstAnimal:
                party.Record(chr).Job = (short)random.Next(HeroJob);
                party.bskill_master_chk(chr, 1);
                party.lvup_dat_set(chr, 3);
                break;
            case 12: party.skl_point_add(chr, random.Next(300), 1); break;
            case 13:
                party.Record(chr).Level = (short)random.Next(99);
                party.lvup_dat_set(chr, 2);
                break;
            case 14: party.stat_add_set(chr, random.Next(6), random.Next(100), 1); break;
        }
    }

    void Find(int item, int amount)
    {
        // Has to be worked out before item_chk changes the bag. Only the bag counts towards
        // MostHeld: with room for 10, finding 40 adds 10 to the ledger, and a full bag adds
        // nothing.
        ledger[item] += Math.Clamp(PartyModel.MostHeld - party.get_have_item_num(item, 1), 0, amount);
        party.item_chk(item, 1, amount);
    }

    void Lose(int item, int amount)
    {
        // A loss takes from the bag alone and stops at zero: 3 in the bag and 10 asked for lowers
        // the ledger by 3, and worn pieces stay.
        ledger[item] -= Math.Min(party.get_have_item_num(item, 1), amount);
        party.item_chk(item, 0, amount);
    }

    void Earn(int amount)
    {
        // The sum is made in long, so int.MaxValue on top of a full purse does not overflow before
        // it is clamped; 2,000 less 5,000 ends at 0.
        gold = Math.Clamp(gold + amount, 0, 99_999_999);
        party.hen_gold_add(amount);
    }

    /// <summary>Tries everything on that the equipment screen offers, then keeps one.</summary>
    void Wear(int hero, int slot)
    {
        // Fills have_item_list and its length for this hero and slot, from which the next line
        // draws, so it has to come first.
        play.game.menu.soubi_list_set_sub(hero, slot);
        int worn = party.Member(hero).Equipment[slot], chosen = play.game.party.have_item_list[random.Next(play.game.party.have_item_list_max)];
        party.item_soubi_sub(slot, chosen, hero, -1, 1, 1);
        // The earlier piece goes back on trial, with 9999 for a slot that was empty. Neither trial
        // may move anything between bag and hero; only the last call, with 0, 0, is meant to.
        party.item_soubi_sub(slot, worn < 0 ? 9999 : worn, hero, -1, 1, 1);
        party.item_soubi_sub(slot, chosen, hero, -1, 0, 0);
    }

    [Fact]
    public void No_saved_game_brings_an_impossible_party()
    {
        for (int i = 0; i < 3000; i++)
        {
            Begin();
            // Between 1 and 8192 rounds, doubling from step to step, so that slightly and
            // thoroughly spoiled games are both tried.
            int spoiled = 1 << random.Next(14);
            for (int n = 0; n < spoiled; n++)
            {
                // The range is wider than a short on purpose: the cast wraps, so -40,000 is stored
                // as 25,536.
                hensu[random.Next(4001, 7944)] = (short)random.Next(-40_000, 40_000);
                hensu[random.Next(1237, 1700)] = (short)random.Next(-10, 400);
                hensu[random.Next(300, 1110)] = (short)random.Next(-40_000, 40_000);
                app.scr_flg[random.Next(600, 960)] = (sbyte)random.Next(-128, 128);
            }
            party.BringIntoRange();
            PartyCheck.Consistent(play.game);
            Assert.True(party.get_party_num() > 0 && party.get_party_main_chr(0) < Heroes);
            Assert.InRange(play.game.shop.Owned(Money.Gold), 0, 99_999_999);
            // The results are not looked at. The calls must get through on the mended party
            // without an exception and leave it consistent for the check below.
            for (int chr = 0; chr < Count; chr++)
            {
                party.name_str_set(chr);
                party.skl_point_add(chr, 1000, 1);
                party.lvup_dat_set(chr, 1);
                party.get_chr_job_name(chr);
            }
            party.hp_auto_heal();
            party.party_dmg(-1, 5);
            party.party_list_set(new short[PartyModel.RosterSize], i % 6, i % 9);
            PartyCheck.Consistent(play.game);
        }
    }

    [Fact]
    public void Loading_a_game_mends_what_is_out_of_range()
    {
        Begin();
        (party.Record(0).Hp, hensu[PartyModel.Gold + 1], hensu[PartyModel.Roster + 1], app.scr_flg[665]) = (30_000, 30_000, 0, -5);
        Assert.True(play.game.sys.game_save(0, 0) > 0);
        // Puts a new game over the spoiled values, so that what is checked below can only come
        // from the saved game.
        Begin();
        Assert.True(play.game.sys.game_load(0));
        PartyCheck.Consistent(play.game);
        // 30,000 in the upper half of the gold would be nearly two thousand million, so it comes
        // back at the cap.
        Assert.Equal((41, 99_999_999), (party.chr_para_get(0, 6), play.game.shop.Owned(Money.Gold)));
    }
}
