// What others ask of the shops and the shops will bring.
namespace Tollmire.Shop;

public sealed partial class Shops
{
    /// <summary>Builds a shop's list.</summary>
    public void shop_menu_make(int kind, int number) { }

    /// <summary>A step of the open shop, and of the other screens that events open.</summary>
    public void select_shop_item() { }
    public void msg_game_ctrl() { }
}
