namespace Tollmire.Menu;

/// <summary>Who walks in which team.</summary>
public sealed class TeamScreen(gameSystem game) : ScreenToCome(game, new("チーム", "Team"));
