// Rounds are still to come: a battle is over as soon as it begins.
namespace Tollmire.Battle.Flow;

public sealed partial class BattleFlow
{
    void StartRounds() => fight.btl_pha = battle_phase_close;
    void StartTurn() { }
    void StartRound() { }
    void Decide() { }
    void CarryOut() { }
    void WaitForEffect() { }
    void EndAction() { }
    void btl_escape_set() { }

    /// <summary>All have chosen: from now on the commands are carried out.</summary>
    public void btl_com_set_end() { }
}
