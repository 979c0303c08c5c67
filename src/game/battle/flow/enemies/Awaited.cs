// What monsters do by themselves. Until they think, they strike the first who stands.
namespace Tollmire.Battle.Flow;

public sealed partial class BattleFlow
{
    /// <summary>The enemy whose turn it is gives its command.</summary>
    void ChooseForEnemy() => rules.btl_command_set(CommandCode.EnemyAttack, 0, rules.target_reset(0, 0));

    /// <summary>A skill brings another monster to the field.</summary>
    void CallCompanion() { }

    /// <summary>Looks for something that a monster does at this moment; when there is none, the round goes on.</summary>
    void LookForEvent() => fight.btl_pha = battle_phase_turn_start;

    /// <summary>Carries it out.</summary>
    void StepEvent() => fight.btl_pha = battle_phase_event_check;
}
