namespace Tollmire.Battle.View;

/// <summary>How a battle looks, and the transitions between screens.</summary>
public sealed partial class BattleView(gameSystem game) : Subsystem(game)
{
    /// <summary>Effects asked for and not yet over, and the slot where the next search for a free one begins.</summary>
    public sbyte effect_req_cnt;
    public short efe_req_idx_start;

    // The effects themselves come with the battle's presentation.
    public void efe_init(int idx) { }
}
