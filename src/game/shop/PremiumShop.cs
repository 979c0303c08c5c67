using Tollmire.Menu;

namespace Tollmire.Shop;

/// <summary>Sells for points that were earned by playing.</summary>
public sealed class PremiumShop(gameSystem game) : ScreenToCome(game, new("ＴＬＰショップ", "TLP Shop"));
