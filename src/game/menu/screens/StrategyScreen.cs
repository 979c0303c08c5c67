namespace Tollmire.Menu;

/// <summary>Rows and tactics of the teams.</summary>
public sealed class StrategyScreen(gameSystem game) : ScreenToCome(game, new("さくせん", "Tactics"));
