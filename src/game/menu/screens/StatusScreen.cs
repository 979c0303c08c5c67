namespace Tollmire.Menu;

/// <summary>Everything about one character.</summary>
public sealed class StatusScreen(gameSystem game) : ScreenToCome(game, new("つよさ", "Status"));
