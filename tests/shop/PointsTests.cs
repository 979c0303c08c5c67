/*
 * Checks that the balance of points is stored as soon as it is set, is read back, stops at 99999
 * and grows when side quests are solved. The steps of the first test share one Play, so each
 * starts from the balance that the last one left.
 */
namespace Tollmire.Tests.Shop;

public class PointsTests
{
    [Fact]
    public void The_balance_is_capped_stored_at_once_and_read_back()
    {
        using var play = new Play();
        var shop = play.game.shop;
        shop.kakin_dat_set(70000, 1);
        var bytes = new byte[64];
        Assert.Equal(40, play.host.Saves.Read("savedata6", bytes));
        // The balance comes first in the file, lowest byte first: 70000 is 0x11170, hence 70 11 01
        // 00.
        Assert.Equal([0x70, 0x11, 0x01, 0x00, 0x00], bytes[..5]);

        shop.kakin_dat_init();
        shop.kakin_dat_read();
        Assert.Equal(70000, shop.kakin_dat_get());
        shop.kakin_point_add(30, 1);
        shop.kakin_point_add(40, 1); // takes the place of the one before
        Assert.Equal(70000, shop.kakin_dat_get());
        play.Frames(3);
        Assert.Equal(70040, shop.kakin_dat_get());
        shop.kakin_point_add(int.MaxValue, 0);
        Assert.Equal(99999, shop.kakin_dat_get());
        foreach (var (points, flag, left) in ((int, int, int)[])[(500, 1, 500), (200, 1, 200), (0, 1, 200), (30, 0, 230)])
        {
            // With flag 1 the points replace the balance, though 0 leaves it alone; with flag 0
            // they are added: 200 + 30 = 230.
            shop.kakin_point_set(points, flag);
            Assert.Equal(left, shop.kakin_dat_get());
        }
    }

    /// <summary>Only a side quest pays, and a hunt not even the first time: one can go on it again.</summary>
    [Theory]
    [InlineData("quest 8 solved", 0)]
    [InlineData("quest 70 solved\n  quest 94 solved", 35)]
    public void A_side_quest_that_is_done_brings_points(string done, int points)
    {
        using var play = Play.OnField("#####\n#@..#\n#####", $"on arrive\n  {done}").PastScenes();
        Assert.Equal(points, play.game.shop.kakin_dat_get());
    }
}
