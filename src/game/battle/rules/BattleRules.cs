namespace Tollmire.Battle.Rules;

/// <summary>What happens in a battle.</summary>
public sealed partial class BattleRules(gameSystem game) : Subsystem(game)
{
}
