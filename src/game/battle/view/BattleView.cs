namespace Tollmire.Battle.View;

/// <summary>How a battle looks, and the transitions between screens.</summary>
public sealed partial class BattleView(gameSystem game) : Subsystem(game)
{
}
