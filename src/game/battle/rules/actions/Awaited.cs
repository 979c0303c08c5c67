// Skills and the automatic battle, as the rounds ask for them. Until they come, skills do nothing and members strike.
namespace Tollmire.Battle.Rules;

public sealed partial class BattleRules
{
    /// <summary>A skill takes effect on somebody as soon as its own effect is over. Asked in every frame until then.</summary>
    public void skill_effect_draw_end(int idx) => fight.btl_pha = battle_phase_effect_wait;

    /// <summary>Reads the members' orders for the automatic battle.</summary>
    public void btl_brain_set() { }

    /// <summary>Decides all hits of a skill that strikes again and again, when it is launched.</summary>
    public void ResolveHits() { }

    /// <summary>Gives a member's command in its place.</summary>
    public void auto_brain_set(int chr_idx) => btl_command_set(CommandCode.Attack, 0, target_reset(fight.btl_ply_max, 0));
}
