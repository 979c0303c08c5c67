namespace Tollmire.Shop;

public sealed partial class Shops
{
    /// <summary>Builds a shop's list; the shops come later.</summary>
    public void shop_menu_make(int kind, int number) { }
}
