using Tollmire.Shop;
using Tollmire.Tests.Menus;

namespace Tollmire.Tests.Shop;

/// <summary>Points and goods lie in two files, and whatever happens, neither comes without the other.</summary>
public sealed class PurchaseTests : IDisposable
{
    const int MegaPotion = 4, Points = 2000, Slots = 4;

    readonly TemporaryFolder saves = new();

    public void Dispose() => saves.Dispose();

    Play Start()
    {
        Play play = new Play(saves: saves.Path).ToTitle().ToMap(1);
        play.app.sys_save[47] = 1; // he has been here before
        play.game.shop.kakin_dat_set(Points, 1);
        play.game.sys.game_save(0, 0);
        play.game.menu.add_menu(new PremiumShop(play.game));
        return play.Frames(3);
    }

    /// <summary>A new start of the program. What the points could buy, and what the saved game with the most in it has of that.</summary>
    (int Points, int Goods) Kept()
    {
        using Play play = new Play(saves: saves.Path).ToTitle();
        int goods = 0;
        for (int slot = 0; slot < Slots; slot++)
            if (play.game.sys.game_load(slot)) goods = Math.Max(goods, Worth(play));
        return (play.game.shop.Owned(Money.Points), goods);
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
                ("200 88, 448 120, 360 196, 360 173, 360 240", "enter, right, enter, up, enter, enter", "Mega Potion"));
            Assert.Equal((10, Points - 100), (play.game.party.get_have_item_num(MegaPotion, 1), play.game.shop.Owned(Money.Points)));
            play.Follow(fingers,
                ("672 440", "escape", "Quit shopping"),
                ("360 236", "enter", "Save the current game data?"),
                ("360 294", "enter", "Item purchase canceled."),
                ("360 234", "enter", "Play the Lottery!"));
            Assert.Equal((0, Points), (play.game.party.get_have_item_num(MegaPotion, 1), play.game.shop.Owned(Money.Points)));
        }
        Assert.Equal((Points, 0), Kept());
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1, false)]
    [InlineData(2, true)]
    [InlineData(3, true)]
    [InlineData(99, true)]
    public void A_program_that_dies_while_it_saves_has_sold_all_or_nothing(int writes, bool sold)
    {
        using (Play play = Start())
        {
            play.Press("enter").Frames(8).Press("enter").Frames(8);
            foreach (string key in (string[])["enter", "enter", "up", "enter", "enter", "escape", "enter", "up", "enter", "enter", "up"]) play.Press(key).Frames(8);
            Assert.Contains("Overwrite File 1?", play.Seen);
            play.host.Saves = new WorseFolder(play.host.Saves, _ => writes-- > 0);
            play.Press("enter");
        }
        Assert.Equal(sold ? (Points - 50, 50) : (Points, 0), Kept());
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
        var (points, goods) = Kept();
        Assert.True(goods > 0, "Nobody has bought anything.");
        Assert.Equal(Points, points + goods);
    }
}
