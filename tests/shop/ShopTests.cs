/*
 * Tests the counters where one buys, sells or exchanges, from the sum of how much one can afford
 * up to whole visits on a map. Scripted visits go through Follow, whose steps pair taps with keys
 * that do the same and name the text to be seen next; the flag fingers picks which of the two is
 * used. The random visits compare bag, gold and the count of gold spent before and after. Several
 * tests also look at what happens once the screen is gone: the hero can walk again, and the scene
 * that opened the shop is told.
 */
using Tollmire.App;
using Tollmire.Party;
using Tollmire.Shop;
using Tollmire.Tests.Menus;
using static Tollmire.SavedGame;

namespace Tollmire.Tests.Shop;

public sealed class ShopTests
{
    /// <summary>
    /// Spent and SpentHigh are two places in scr_hensu that sint_set2 and sint_get2 treat as one
    /// number. The places are shorts, so an amount like 60,000 would not fit in one of them.
    /// </summary>
    const int LowPotion = 0, Ticket = 321, Spent = 154, SpentHigh = 26;

    static int Gold(Play play) => play.game.shop.Owned(Money.Gold);

    /// <summary>
    /// The smallest limit wins, and the price is for a whole pack. 1000 / 120 gives 8, but with 95
    /// held only 4 more fit below 99. In packs of five, 94 + 5 makes 99, so one pack still goes in;
    /// at 95 none does. 149 gold at 50 pays for 2 packs, not 3.
    /// </summary>
    [Theory]
    [InlineData(1000, 0, 120, 1, 99, 8)]        // as many as the money buys,
    [InlineData(1000, 95, 120, 1, 99, 4)]       // as the bag takes,
    [InlineData(119, 0, 120, 1, 99, 0)]
    [InlineData(1000, 99, 120, 1, 99, 0)]
    [InlineData(99999, 0, 50, 5, 95, 19)]       // and as many packs as make it full
    [InlineData(99999, 94, 50, 5, 95, 1)]
    [InlineData(99999, 95, 50, 5, 95, 0)]
    [InlineData(149, 0, 50, 5, 95, 2)]
    public void Money_bag_and_pack_limit_how_many_one_can_buy(int gold, int held, int price, int pack, int limit, int packs)
    {
        using var play = Play.OnMap(1);
        // hen_gold_add takes a change and not a total, so the difference brings the purse to
        // exactly the wanted sum.
        play.game.party.hen_gold_add(gold - Gold(play));
        play.game.party.AddItems(LowPotion, held);
        Assert.Equal(packs, play.game.shop.MostFor(new(LowPotion, price, pack, limit), Money.Gold));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void One_goes_shopping_and_stands_where_one_stood(bool fingers)
    {
        using var play = Play.OnMap(1, "items 5,5", "v20=45");
        PartyModel party = play.game.party;
        FieldCharacter hero = play.Hero;
        var place = (hero.x, hero.y);
        party.hen_gold_add(1000 - Gold(play));
        play.game.sys.sint_set2(play.app.scr_hensu, Spent, SpentHigh, 60_000); // he has been here before
        play.Press("up").Press("enter").Frames(60).Follow(fingers,
            ("360 400", "enter", "Leave"),
            ("166 137", "enter", "Low Potion"),
            ("200 88", "enter", "Low Potion\nHow many?"),
            ("280 120, 448 120, 448 120, 360 196", "left, right, right, enter", "Buy the above?"), // it stays at one, and goes up to three
            ("360 196", "enter", "Made the purchase!"),        // in the same place: a second click buys
            ("360 240", "enter", "Low Potion"),
            ("672 440", "escape", "Leave"));
        // One, raised twice, makes 3 potions at 12 each: 1000 - 36 = 964.
        Assert.Equal((3, 1000 - 3 * 12), (party.get_have_item_num(LowPotion, 1), Gold(play)));
        play.Follow(fingers,
            ("166 196", "down, enter", "Low Potion"),
            ("200 88", "enter", "Low Potion\nHow many?"),
            ("448 120, 360 196", "right, enter", "Sell the above?"),
            ("360 233, 360 256", "down, enter, down, enter", "Single Ally"),          // no, rather not
            ("200 88, 448 120, 360 196, 360 196, 360 240", "enter, right, enter, enter, enter", "Low Potion"),
            ("672 440", "escape", "Leave"));
        // The sale that was refused must leave no trace. The second one takes 2 potions at 6, half
        // the price, so 1 potion and 964 + 12 = 976 gold remain.
        Assert.Equal((1, 1000 - 3 * 12 + 2 * 6), (party.get_have_item_num(LowPotion, 1), Gold(play)));
        play.Follow(fingers, ("166 255", "down, down, enter", "With")).Frames(60);
        Assert.Contains("Lottery", play.Seen);
        play.PastScenes();
        Assert.InRange(party.get_have_item_num(Ticket, 1), 30, 99);
        Assert.Equal(place, (hero.x, hero.y));
        // The right place alone would prove little, as a hero still held by the scene stands there
        // too. Only a step away shows that the player has control again.
        play.Press("left", 10).Frames(20);
        Assert.NotEqual(place, (hero.x, hero.y));
    }

    /// <summary>
    /// A cast to an enum accepts any number, so the shop must cope with 5 and 9 as well: it still
    /// makes a screen, and enter on it brings up no goods.
    /// </summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(5, false)]
    [InlineData(9, false)]
    public void A_trade_that_nobody_knows_has_no_goods(int trade, bool hasGoods)
    {
        using var play = Play.OnMap(1);
        play.game.menu.add_menu(play.game.shop.To((Trade)trade, 0));
        play.Frames(3).Press("enter").Frames(3);
        Assert.Equal(hasGoods, play.Seen.Contains("Potion"));
    }

    [Fact]
    public void What_nobody_buys_stays()
    {
        using var play = Play.OnMap(1);
        // A price below zero marks a thing that cannot be sold. First throws if none of the twenty
        // numbers has such a price, so the test cannot pass without one.
        int keepsake = Enumerable.Range(Tollmire.Data.GameData.FirstKeyItem, 20).First(item => play.game.data.Item(item).Price < 0);
        // The bag is emptied first so that the keepsake is all there is to choose, and enter must
        // land on it.
        for (int item = 0; item < play.game.data.ItemCount; item++) play.game.party.RemoveItems(item, PartyModel.MostHeld);
        play.game.party.AddItems(keepsake, 1);
        play.game.menu.add_menu(play.game.shop.To(Trade.Sell, 0));
        play.Frames(3).Press("enter").Frames(8);
        Assert.Contains("Cannot sell!", play.Seen);
    }

    /// <summary>Customers who press anything get what they pay for, in any shop. HOURS=10 lets each of them shop for so long.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void Gold_and_goods_add_up(int seed)
    {
        // Time is counted in frames: HOURS is multiplied by Hour, and without it FewMinutes
        // applies. LongestVisit ends a visit in which the random keys never find the way out.
        const int FewMinutes = 12_000, Hour = 60 * 60 * AppFrame.FPS, Shops = 11, LongestVisit = 2000;
        string[] keys = ["up", "down", "left", "right", "enter", "enter", "enter", "enter", "page up", "page down", "escape"];
        int frames = Environment.GetEnvironmentVariable("HOURS") is { } hours ? int.Parse(hours) * Hour : FewMinutes, deals = 0;
        var random = new Random(seed);
        using var play = Play.OnMap(1, moment: "v20=45");
        PartyModel party = play.game.party;
        while (frames > 0)
        {
            // The upper bound of Next is exclusive, so this gives 1 or 2, buying or selling.
            var trade = (Trade)random.Next(1, 3);
            play.app.scr_hensu[hensu_shelf] = (short)random.Next(2);
            // The purse is filled before the counts below are taken; later, the gift would look
            // like gold from a trade.
            if (Gold(play) < 1000) party.hen_gold_add(200_000);
            int[] before = Held();
            int gold = Gold(play), spent = Counted();
            play.game.menu.add_menu(play.game.shop.To(trade, random.Next(Shops)));
            for (int visit = play.Frames(2).game.input.Steps; play.game.menu.Top != null && play.game.input.Steps < visit + LongestVisit;)
            {
                if (random.Next(3) == 0) play.Tap(random.Next(0, 720), random.Next(0, 480));
                else play.Press(keys[random.Next(keys.Length)]);
                play.Frames(random.Next(8));
                frames -= 8; // at least
            }
            // A visit cut off by LongestVisit still has screens open. They must go before the bag
            // is counted and the next shop is opened.
            play.game.menu.kill_menu_ret_all();
            int[] after = Held();
            // Worth is what the bag has gained, in gold. Three things bought at 12 give 36, and
            // the purse must be 36 lower; two sold at half of 12 give -12, and it must be 12
            // higher. Only buying adds to the count of gold spent.
            int worth = 0;
            for (int item = 0; item < after.Length; item++)
                worth += (after[item] - before[item]) * (trade == Trade.Sell ? play.game.data.Item(item).Price / 2 : play.game.data.Item(item).Price);
            Assert.Equal((gold - worth, spent + (trade == Trade.Buy ? worth : 0)), (Gold(play), Counted()));
            Assert.All(after, held => Assert.InRange(held, 0, PartyModel.MostHeld));
            if (worth != 0) deals++;
        }
        // Sums that add up prove nothing if the random keys never reached a deal, so more than
        // five visits must have changed the bag.
        Assert.True(deals > 5, "Nobody has bought anything.");

        int[] Held() => [.. Enumerable.Range(0, play.game.data.ItemCount).Select(item => party.get_have_item_num(item, 0))];
        int Counted() => play.game.sys.sint_get2(play.app.scr_hensu, Spent, SpentHigh);
    }

    [Theory]
    [InlineData(Trade.Buy, 25)]
    [InlineData(Trade.Exchange, 32)]
    public void The_scene_that_opened_a_shop_hears_when_the_player_has_left_it(Trade trade, int request)
    {
        using var play = Play.OnMap(1);
        play.game.shop.shop_menu_make((int)trade, 0);
        play.Frames(3);
        Assert.IsType<ShopScreen>(play.game.menu.Top);
        // Closing the screen, and not a purchase, is what leaves the message in scr_hensu: 25 for
        // Buy or 32 for Exchange, with 1 beside it.
        play.game.menu.kill_menu();
        Assert.Equal((request, 1), (play.app.scr_hensu[hensu_event_kind], play.app.scr_hensu[hensu_event_request]));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_man_who_comes_for_the_soup_takes_coins(bool fingers)
    {
        const int HotFlask = 70;
        // The flag picks the language too, so two cases cover taps in Japanese and keys in
        // English.
        using var play = Play.OnMap(3, "arena 14,7", "v20=80", fingers ? "ja" : "en");
        play.game.talk.AddCoins(15);
        int gold = Gold(play);
        play.Press("up", 1).Press("enter").Until(() => play.ReadsOn(play.game.menu.Top != null)).Frames(5);
        play.Follow(fingers,
            ("200 88", "enter", "Hot Flask\nHow many?|お茶の水筒\nいくつ交換しますか？"),
            ("448 120, 360 196", "right, enter", "Make the exchange?|本当に交換しますか？"),
            ("360 173", "enter", "Made the exchange!|交換しました。"),
            ("360 240, 672 440", "enter, escape", "")).PastScenes();
        // Two flasks cost one coin each, 15 - 2 = 13, and the gold is untouched.
        Assert.Equal((2, 13, gold), (play.game.party.get_have_item_num(HotFlask, 1), play.game.shop.Owned(Money.Coins), Gold(play)));
        // The script must have let go of its lock, or the player would stay held after the
        // exchange.
        Assert.False(play.game.script.Scr_lock_chk());
    }
}
