/*
 * Tests the lottery from its random numbers up to its screen. The first tests call the shop
 * directly and compare draws with the tables of chances and prizes, which some of them overwrite
 * so that the outcome is known. Others ask beforehand whether a draw is allowed or could bring
 * more than one can hold. The last one plays on the screen, where a file is saved before the draw,
 * and then loads the saves in a second game to find the same things there.
 */
using Tollmire.Party;
using Tollmire.Shop;
using Tollmire.Tests.Menus;

namespace Tollmire.Tests.Shop;

public sealed class LotteryTests
{
    const int LotteryStream = 1, HighPotion = 2, ApolloMail = 237;

    [Theory]
    [InlineData(true, new[] { 80, 92, 98, 100 })]
    [InlineData(false, new[] { 60, 88, 96, 100 })]
    public void Two_numbers_make_a_prize(bool byTicket, int[] below)
    {
        using var play = Play.OnMap(1);
        gameSystem game = play.game;
        short[][][] prizes = game.data.gatya_seed_item_tbl[byTicket ? 0 : 1];
        // With these animals in the party already, the prizes numbered 325 and above are expected
        // to drop out of the choice below.
        for (int animal = 19; animal <= 24; animal++) game.party.add_party(animal, PartyModel.TeamCount);
        for (int seed = 1; seed <= 200; seed++)
        {
            game.sys.set_seed(LotteryStream, seed);
            // The limits add up the chances, and the first one above the roll wins. By ticket, a
            // roll of 85 is not below 80 but below 92, which makes rarity 1; the chances there are
            // 80, 12, 6 and 2 in a hundred.
            int roll = game.sys.srnd_i(LotteryStream, 100), rarity = Array.FindIndex(below, end => roll < end);
            int[] left = [.. prizes[rarity].Select(prize => (int)prize[0]).Where(item => item < 325)]; // all animals have come already
            // The number after the two that make the prize is remembered. If DrawPrizes took more
            // or fewer than two from the stream, the comparison at the end of the loop would fail.
            int item = left[game.sys.srnd_i(LotteryStream, left.Length)], after = game.sys.srnd_i(LotteryStream, 1000);
            game.sys.set_seed(LotteryStream, seed);
            Prize drawn = game.shop.DrawPrizes(byTicket, 1)[0];
            Assert.Equal((rarity, (item, 1)), (drawn.Rarity, Assert.Single(drawn.Things)));
            Assert.Equal(after, game.sys.srnd_i(LotteryStream, 1000));
        }
        Assert.True(game.party.get_have_item_num(ApolloMail, 1) > 0);
    }

    [Theory]
    [InlineData(0, 60, 40)]
    [InlineData(1, 60, 30, 8, 2)]
    [InlineData(3, 60, 30, 8, 2)]
    public void Weapons_come_as_often_as_their_chances_say_and_have_no_option_twice(int rank, params int[] chances)
    {
        const int Draws = 10_000, FirstWeapon = 115;
        using var play = Play.OnMap(1);
        Shops shop = play.game.shop;
        shop.kakin_dat_set(999_999, 0);
        play.game.party.AddItems(Shops.Ticket, 99);
        Assert.Null(shop.DrawWeapons(rank, 0, 1));
        // A draw that gives null has used no ticket and left nothing owed.
        Assert.Equal((99, 0), (play.game.party.get_have_item_num(Shops.Ticket, 1), shop.Owed));

        short[][] weapons = play.game.data.gatya_item_tbl[rank][0];
        // Gives each rarity two weapons of its own, so that the item alone tells the rarity: 115
        // and 116 for the first, 117 and 118 for the second.
        for (int rarity = 0; rarity < weapons.Length; rarity++) weapons[rarity] = [(short)(FirstWeapon + 2 * rarity), (short)(FirstWeapon + 2 * rarity + 1)];
        var drawn = new List<DrawnWeapon>();
        for (int i = 0; i < Draws; i++)
        {
            if (rank == 0) play.game.party.AddItems(Shops.Ticket, 1);
            // Clears the debt before each draw, so that what is owed after the loop is the price
            // of the last one only.
            shop.Owe(0);
            drawn.AddRange(shop.DrawWeapons(rank, 0, 1)!);
        }
        // Nothing is held more than 99 times. The first refill therefore adds no ticket to the 99,
        // and 98 remain after the last draw; the first weapon stops at 99 although it comes
        // thousands of times.
        Assert.Equal((rank == 0 ? 98 : 99, rank == 0 ? 0 : 100, 99),
            (play.game.party.get_have_item_num(Shops.Ticket, 1), shop.Owed, play.game.party.get_have_item_num(FirstWeapon, 1)));
        // The two weapons of a rarity share its chance, with two points of leeway. For 60 in a
        // hundred, each must come between 10000 * 58 / 200 = 2900 and 3100 times.
        for (int item = 0; item < 2 * chances.Length; item++)
            Assert.InRange(drawn.Count(weapon => weapon.Item == FirstWeapon + item),
                Draws * (chances[item / 2] - 2) / 200, Draws * (chances[item / 2] + 2) / 200);
        Assert.All(drawn, weapon => Assert.Equal(weapon.Options.Length, weapon.Options.DistinctBy(option => option.Option).Count()));
        Assert.All(drawn, weapon => Assert.Equal(play.game.data.gatya_atk_tbl[rank][weapon.Rarity], weapon.Attack));
    }

    [Fact]
    public void What_could_come_too_often_is_told_before()
    {
        using var play = Play.OnMap(1);
        Shops shop = play.game.shop;
        Assert.Equal("Cannot play without a Lottery Ticket!", shop.WhyNoDraw(byTicket: true, 1)[0].En);
        shop.kakin_dat_set(999, 0);
        // No messages means that one may play. Eleven draws cost 1000 points, so 999 is enough for
        // one but not for eleven.
        Assert.Equal((0, 2), (shop.WhyNoDraw(byTicket: false, 1).Length, shop.WhyNoDraw(byTicket: false, 11).Length));
        play.game.party.AddItems(HighPotion, 99);
        Assert.Equal([HighPotion], shop.TooMany(byTicket: true, 1));
        play.game.party.AddItems(65, 89);
        // The worst case counts: 89 held and 11 drawn could make 100, one too many, while 10 draws
        // end at 99. The potions also stand at 99 but are not named for this kind of draw.
        Assert.Equal([65], shop.TooMany(byTicket: false, 11));
        Assert.Empty(shop.TooMany(byTicket: false, 10));
    }

    [Fact]
    public void A_prize_may_be_several_things()
    {
        const int Gemstone = 28;
        using var play = Play.OnMap(1);
        // A prize is a row of pairs, item and count: here three potions and one gemstone. Every
        // place in the table gets it, so any roll will do.
        foreach (short[][] prizes in play.game.data.gatya_seed_item_tbl[1]) Array.Fill(prizes, [HighPotion, 3, Gemstone, 1]);
        (int potions, int gemstones) = (Held(HighPotion), Held(Gemstone));
        Assert.Equal([(HighPotion, 3), (Gemstone, 1)], play.game.shop.DrawPrizes(byTicket: false, 1)[0].Things);
        Assert.Equal((potions + 3, gemstones + 1), (Held(HighPotion), Held(Gemstone)));
        play.game.party.AddItems(Gemstone, 99);
        Assert.Contains(Gemstone, play.game.shop.TooMany(byTicket: false, 1));

        int Held(int item) => play.game.party.get_have_item_num(item, 1);
    }

    /// <summary>An animal joins the party, and waits there until it is called into a team.</summary>
    [Fact]
    public void An_animal_that_is_won_waits_to_be_called()
    {
        using var play = Play.OnMap(1, moment: "v20=55");
        short[] hensu = play.app.scr_hensu;
        // The range makes a copy, which still shows the teams as they were before the draw.
        short[] teams = hensu[PartyModel.Teams..PartyModel.CurrentTeam];
        // Without a free place, unchanged teams would prove nothing.
        Assert.Contains((short)-1, teams);
        Prize won;
        // AnimalOf is negative for things that are no animals, so this draws until one comes.
        do won = play.game.shop.DrawPrizes(byTicket: false, 1)[0];
        while (Shops.AnimalOf(won.Things[0].Item) < 0);
        Assert.Contains((short)Shops.AnimalOf(won.Things[0].Item), hensu[PartyModel.Roster..(PartyModel.Roster + PartyModel.RosterSize)]);
        Assert.Equal(teams, hensu[PartyModel.Teams..PartyModel.CurrentTeam]);
    }

    /// <summary>One plays with a ticket, or eleven times for points, and whatever was drawn is there after a new start.</summary>
    [Theory]
    [InlineData(true, true)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    [InlineData(false, false)]
    public void What_is_drawn_is_kept(bool byTicket, bool fingers)
    {
        using var saves = new TemporaryFolder();
        int[] held;
        // The first game is closed at the end of this block, before the second one opens the same
        // folder.
        using (Play play = new Play(saves: saves.Path).ToTitle().ToMap(1))
        {
            play.game.party.AddItems(Shops.Ticket, 2);
            play.game.shop.kakin_dat_set(1000, 1);
            play.game.menu.add_menu(new LotteryScreen(play.game));
            play.Frames(3);
            if (byTicket) play.Follow(fingers, ("194 164", "enter", "Nothing has been saved here yet."));
            else play.Follow(fingers, ("522 164, 522 164", "right, enter", "Nothing has been saved here yet."));
            play.Follow(fingers,
                ("360 250", "enter", "Save to File 1?"),
                ("360 234", "enter", "Saved to File 1."),
                ("360 240", "enter", "Challenge"));
            if (byTicket) play.Follow(fingers, ("360 188", "enter", "Skip"));
            else play.Follow(fingers, ("360 264", "down, enter", "Use 1000 TLP and try your luck 11 times?"), ("360 228", "enter", "Skip"));
            for (int draw = 0; draw < (byTicket ? 1 : 11); draw++)
                play.Follow(fingers, ("360 416", "enter", "!"), ("360 240", "enter", ""));
            Assert.Contains("Continue playing?", play.Seen);
            play.Follow(fingers, ("360 288", byTicket ? "down, enter" : "enter", "Cancel"), ("672 440", "escape", "Play Lottery with TLP"));
            held = Held(play);
            // Each way of playing uses its own means only: one of two tickets with the points
            // untouched, or all 1000 points with both tickets left.
            Assert.Equal(byTicket ? (1, 1000) : (2, 0), (play.game.party.get_have_item_num(Shops.Ticket, 1), play.game.shop.Owned(Money.Points)));
        }
        using Play again = new Play(saves: saves.Path).ToTitle();
        // Both saves must hold what was drawn.
        foreach (int slot in (int[])[0, 3])
        {
            Assert.True(again.game.sys.game_load(slot));
            Assert.Equal(held, Held(again));
        }
        Assert.Equal(byTicket ? 1000 : 0, again.game.shop.kakin_dat_get());

        static int[] Held(Play play) =>
            [.. Enumerable.Range(0, play.game.data.ItemCount).Select(item => play.game.party.get_have_item_num(item, 1)),
                play.app.scr_hensu[PartyModel.Roster + 1]];
    }
}
