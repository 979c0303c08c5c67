namespace Tollmire.Menu;

/// <summary>The log of quests.</summary>
public sealed class QuestScreen(gameSystem game) : ScreenToCome(game, new("クエスト", "Quest"));
