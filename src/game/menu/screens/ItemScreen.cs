namespace Tollmire.Menu;

/// <summary>What the party carries, and its use.</summary>
public sealed class ItemScreen(gameSystem game) : ScreenToCome(game, new("アイテム", "Item"));
