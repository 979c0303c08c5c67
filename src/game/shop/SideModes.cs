// Screens of scenes that are no shops: names, the arena, other jobs. They are still to come.
namespace Tollmire.Shop;

public sealed partial class Shops
{
    /// <summary>A step of such a screen.</summary>
    public void msg_game_ctrl() { }
}
