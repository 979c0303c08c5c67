namespace Tollmire.Battle.Flow;

/// <summary>A battle from the encounter to its results.</summary>
public sealed partial class BattleFlow(gameSystem game) : Subsystem(game)
{
}
