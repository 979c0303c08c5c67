namespace Tollmire.Data;

/// <summary>Every table of the game, in both languages.</summary>
public sealed partial class GameData(gameSystem game) : Subsystem(game)
{
}
