using System.Diagnostics;
using Tollmire.App;
using Tollmire.Host;
using Tollmire.Party;
using Tollmire.Shop;
using Tollmire.Tests.Menus;

namespace Tollmire.Tests.Shop;

/// <summary>Points and goods lie in two files, and whatever happens, neither comes without the other.</summary>
public sealed class PurchaseTests : IDisposable
{
    const int MegaPotion = 4, Points = 2000, Slots = 4, SpentPlace = 1000;

    readonly TemporaryFolder saves = new();

    public void Dispose() => saves.Dispose();

    Play Start()
    {
        Play play = new Play(saves: saves.Path).ToTitle().ToMap(1);
        play.app.sys_save[Setting.ShopVisited] = 1;
        play.game.shop.kakin_dat_set(Points, 1);
        play.game.party.AddItems(Shops.Ticket, 1);
        play.game.sys.game_save(0, 0);
        play.game.menu.add_menu(new PremiumShop(play.game));
        return play.Frames(3);
    }

    /// <summary>A new start of the program: what the points could buy, and what the saved game with the most in it has of that.</summary>
    (int Points, T Goods) Kept<T>(Func<Play, T> count) where T : struct
    {
        using Play play = new Play(saves: saves.Path).ToTitle();
        return (play.game.shop.Owned(Money.Points), Enumerable.Range(0, Slots).Max(slot => play.game.sys.game_load(slot) ? count(play) : default));
    }

    static int Worth(Play play)
    {
        short[,] offers = play.game.data.kakin_item_para;
        return Enumerable.Range(0, offers.GetLength(0)).Sum(row => play.game.party.get_have_item_num(offers[row, 2], 1) * offers[row, 0] / offers[row, 3]);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_is_not_saved_is_given_back(bool fingers)
    {
        using (Play play = Start())
        {
            play.Follow(fingers,
                ("194 160", "enter", "Proceed"),
                ("360 234", "enter", "Mega Potion"),
                ("200 88, 448 120, 360 196, 360 173, 360 240", "enter, right, enter, enter, enter", "Mega Potion"));
            Assert.Equal((10, Points - 100), (play.game.party.get_have_item_num(MegaPotion, 1), play.game.shop.Owned(Money.Points)));
            play.Follow(fingers,
                ("672 440", "escape", "Quit shopping"),
                ("360 236", "enter", "Save the current game data?"),
                ("360 294", "enter", "Item purchase canceled."),
                ("360 234", "enter", "Play the Lottery!"));
            Assert.Equal((0, Points), (play.game.party.get_have_item_num(MegaPotion, 1), play.game.shop.Owned(Money.Points)));
        }
        Assert.Equal((Points, 0), Kept(Worth));
    }

    /// <summary>Whatever costs points or a ticket: the keys from the shop's entrance to the last question, the points, how many things come,
    /// and how many tickets go.</summary>
    static readonly Dictionary<string, (string Keys, int Price, int Things, int Tickets)> deals = new()
    {
        ["things"] = ("enter, enter, enter, enter, enter, enter, escape, enter, up, enter, enter, up", 50, 5, 0),
        ["a draw for a ticket"] = ("right, enter, enter, enter, up, enter, enter", 0, 1, 1),
        ["a draw for points"] = ("right, enter, right, enter, enter, up, enter, enter, enter", 100, 1, 0),
        ["many draws"] = ("right, enter, right, enter, enter, up, enter, enter, down, enter", 1000, 11, 0),
    };

    public static IEnumerable<object[]> Deals() => deals.Keys.Select(deal => new object[] { deal });

    /// <summary>It dies before its first write, before the second, and so on.</summary>
    [Theory]
    [MemberData(nameof(Deals))]
    public void A_program_that_dies_while_it_saves_has_sold_all_or_nothing(string deal)
    {
        const int MostWrites = 9;
        var (keys, price, things, tickets) = deals[deal];
        bool sold = false;
        for (int writes = 0; writes <= MostWrites; writes++)
        {
            foreach (string file in Directory.GetFiles(saves.Path)) File.Delete(file);
            (int Things, int Tickets) before;
            using (Play play = Start())
            {
                before = Bag(play);
                foreach (string key in keys.Split(", ")) play.Press(key).Frames(8);
                int left = writes;
                play.host.Saves = new WorseFolder(play.host.Saves, _ => left-- > 0);
                play.Press("enter");
            }
            var kept = Kept(Bag);
            sold |= kept.Points < Points || kept.Goods != before;
            Assert.Equal(sold ? (Points - price, (before.Things + things, before.Tickets - tickets)) : (Points, before), kept);
        }
        Assert.True(sold);
    }

    /// <summary>Everything that one can buy or draw, animals too, and the tickets for it.</summary>
    static (int Things, int Tickets) Bag(Play play)
    {
        int tickets = play.game.party.get_have_item_num(Shops.Ticket, 1),
            members = PartyModel.RosterSize - play.app.scr_hensu.AsSpan(PartyModel.Roster, PartyModel.RosterSize).Count((short)-1);
        return (Enumerable.Range(0, play.game.data.ItemCount).Sum(item => play.game.party.get_have_item_num(item, 1)) - tickets + members, tickets);
    }

    /// <summary>Another program holds the file for a moment while he earns them, and he closes the window before he earns more.</summary>
    [Fact]
    public void Earned_points_that_could_not_be_written_are_written_with_the_game()
    {
        using (Play play = Start())
        {
            IFolder folder = play.host.Saves;
            play.host.Saves = new WorseFolder(folder, _ => false);
            play.game.shop.kakin_dat_add(10, 1);
            play.host.Saves = folder;
            play.game.sys.game_save(0, AppFrame.AutomaticSlot);
        }
        Assert.Equal(Points + 10, Kept(Worth).Points);
    }

    /// <summary>The player was told that no new points are kept. What he earns all the same he can spend, and everything else is saved.</summary>
    [Fact]
    public void Points_beside_a_damaged_record_can_be_spent_and_the_game_is_saved()
    {
        byte[] damaged = [1, 2, 3];
        using (Play play = Start())
        {
            File.WriteAllBytes(saves["savedata6"], damaged);
            play.game.shop.kakin_dat_read();
            play.game.shop.DrawPrizes(byTicket: false, draws: 1);
            Assert.True(play.game.sys.game_save(0, AppFrame.AutomaticSlot) > 0);
            Assert.Equal(Points - 100, play.game.shop.Owned(Money.Points));
        }
        Assert.Equal(damaged, File.ReadAllBytes(saves["savedata6"]));
    }

    /// <summary>A customer who spends as fast as he can is killed at any moment. KILLS=1000 does it a thousand times.</summary>
    [Fact]
    public void Whoever_is_killed_has_paid_for_what_he_has()
    {
        int kills = int.Parse(Environment.GetEnvironmentVariable("KILLS") ?? "4"), spent = 0;
        var random = new Random(1);
        Start().Dispose();
        for (int i = 0; i < kills; i++)
        {
            using (var play = new Play(saves: saves.Path)) play.game.shop.kakin_dat_set(Shops.MostPoints, 1);
            DateTime before = File.GetLastWriteTimeUtc(saves["savedata6"]);
            using var customer = Process.Start("dotnet", [typeof(PurchaseTests).Assembly.Location, "spend", saves.Path]);
            Assert.True(SpinWait.SpinUntil(() => File.GetLastWriteTimeUtc(saves["savedata6"]) != before, 60_000));
            Thread.Sleep(random.Next(300));
            customer.Kill();
            customer.WaitForExit();
            var kept = Kept(Spent);
            Assert.Equal(Shops.MostPoints, kept.Points + kept.Goods - spent);
            Assert.True(kept.Goods >= spent);
            spent = kept.Goods;
        }
        Assert.True(spent > 0);
    }

    /// <summary>What <see cref="Spend"/> has spent, as the saved game knows it.</summary>
    static int Spent(Play play) => play.game.sys.sint_get(play.app.scr_hensu, SpentPlace);

    /// <summary>Buys and draws, and saves each time, until the points are gone.</summary>
    internal static void Spend(string folder)
    {
        using Play play = new Play(saves: folder).ToTitle();
        var (sys, shop) = (play.game.sys, play.game.shop);
        sys.game_load(Enumerable.Range(0, Slots).MaxBy(slot => sys.game_load(slot) ? Spent(play) : 0));
        var offers = new List<Offer>();
        var trade = new PointsTrade(play.game);
        trade.List(offers);
        for (int deal = 0; shop.Owned(Money.Points) >= shop.PriceOf(Shops.ManyDraws); deal++)
        {
            int before = shop.Owned(Money.Points);
            if (deal % 3 == 0) trade.Deal(offers[deal % offers.Count], 1);
            else shop.DrawPrizes(byTicket: false, deal % 3 == 1 ? 1 : Shops.ManyDraws);
            sys.sint_set(play.app.scr_hensu, SpentPlace, Spent(play) + before - shop.Owned(Money.Points));
            sys.SaveBoth(slot: deal % 2, together: deal % 3 == 0);
        }
        Thread.Sleep(Timeout.Infinite);
    }

    /// <summary>Customers press anything, the disk fails now and then, and in the end the program dies.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    [InlineData(6)]
    public void Nothing_is_won_or_lost_by_any_order_of_answers_and_failures(int seed)
    {
        string[] keys = ["up", "up", "down", "left", "right", "enter", "enter", "enter", "enter", "enter", "escape"];
        var random = new Random(seed);
        using (Play play = Start())
        {
            int chance = 0;
            play.host.Saves = new WorseFolder(play.host.Saves, _ => random.Next(100) >= chance);
            for (int i = 0; i < 3000; i++)
            {
                if (i % 40 == 0) chance = random.Next(3) * 45;
                if (play.game.menu.Top is null or PremiumShop or LotteryScreen)
                {
                    play.game.menu.kill_menu_ret_all();
                    play.game.menu.add_menu(new PurchaseScreen(play.game));
                    play.Frames(2);
                }
                play.Press(keys[random.Next(keys.Length)], 1).Frames(random.Next(10));
            }
        }
        var (points, goods) = Kept(Worth);
        Assert.True(goods > 0, "Nobody has bought anything.");
        Assert.Equal(Points, points + goods);
    }
}
