namespace Tollmire.Menu;

/// <summary>What the player has achieved.</summary>
public sealed class RecordsScreen(gameSystem game) : ScreenToCome(game, new("レコード", "Record"));
