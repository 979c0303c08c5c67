// The automatic battle, as the rounds ask for it. Until it comes, members strike.
namespace Tollmire.Battle.Rules;

public sealed partial class BattleRules
{
    /// <summary>Reads the members' orders for the automatic battle.</summary>
    public void btl_brain_set() { }

    /// <summary>Gives a member's command in its place.</summary>
    public void auto_brain_set(int chr_idx) => btl_command_set(CommandCode.Attack, 0, target_reset(fight.btl_ply_max, 0));
}
