// What others ask of the shops and the shops will bring.
namespace Tollmire.Shop;

public sealed partial class Shops
{
    /// <summary>Builds a shop's list.</summary>
    public void shop_menu_make(int kind, int number) { }
}
