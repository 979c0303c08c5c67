/*
 * Opens a shop as a script does, closes it from outside, and reads the two script variables that
 * must then hold the trade's own number (25 or 32) and a 1.
 */
using Tollmire.Shop;
using static Tollmire.SavedGame;

namespace Tollmire.Tests.Menus;

public sealed class ShopTests
{
    [Theory]
    [InlineData(Trade.Buy, 25)]
    [InlineData(Trade.Exchange, 32)]
    public void The_scene_that_opened_a_shop_hears_when_the_player_has_left_it(Trade trade, int request)
    {
        using var play = Play.OnMap(1);
        play.game.shop.shop_menu_make((int)trade, 0);
        play.Frames(3);
        Assert.IsType<ShopScreen>(play.game.menu.Top);
        play.game.menu.kill_menu();
        Assert.Equal((request, 1), (play.app.scr_hensu[hensu_event_kind], play.app.scr_hensu[hensu_event_request]));
    }
}
