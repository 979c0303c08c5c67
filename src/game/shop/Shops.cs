namespace Tollmire.Shop;

/// <summary>Shops, the points balance, the lottery and the other modes that events open.</summary>
public sealed partial class Shops(gameSystem game) : Subsystem(game)
{
    /// <summary>Adds points that were asked for outside a step. The balance comes with the points.</summary>
    public void kakin_point_add_ctrl() { }
}
