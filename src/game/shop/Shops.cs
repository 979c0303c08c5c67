namespace Tollmire.Shop;

/// <summary>Shops, the points balance, the lottery and the other modes that events open.</summary>
public sealed partial class Shops(gameSystem game) : Subsystem(game);
