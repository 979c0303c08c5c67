// A shop to which a scene leads: the scene waits until the player has left it.
using Tollmire.Menu;

namespace Tollmire.Shop;

public sealed partial class Shops
{
    /// <summary>Opens a shop of this number, for one of the <see cref="Trade"/>s.</summary>
    public void shop_menu_make(int kind, int number)
    {
        if (kind != 0) menu.add_menu(new ShopScreen(game, (Trade)kind));
    }
}

public enum Trade { Buy = 1, Sell = 2, Exchange = 7 }

public sealed class ShopScreen(gameSystem game, Trade trade) : ScreenToCome(game, new("ショップ", "Shop"))
{
    /// <summary>Tells the scene that the player has left.</summary>
    public override void Close()
    {
        const short ShopLeft = 25, ExchangeLeft = 32;
        app.scr_hensu[hensu_event_kind] = trade == Trade.Exchange ? ExchangeLeft : ShopLeft;
        app.scr_hensu[hensu_event_request] = 1;
    }
}
