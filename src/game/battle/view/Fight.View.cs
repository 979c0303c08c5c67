// Working state of effects and the battle picture.
using Tollmire.Battle.View;

namespace Tollmire;

public sealed partial class Fight
{
    /// <summary>A model moves or changes its size, or is about to.</summary>
    public bool chr_move_flg;
    internal readonly ModelChange[] changes = new ModelChange[ModelChange.Most];

    /// <summary>Who is on his way to strike somebody, or home again.</summary>
    internal readonly Leap[] leaps = new Leap[Fighter.Most];

    /// <summary>Motions that members will show after some frames.</summary>
    internal readonly PlannedMotion[] planned = new PlannedMotion[PlannedMotion.Most];

    /// <summary>Numbers are on the screen, or about to be.</summary>
    public bool draw_dam_num_chk;

    /// <summary>What has been done to the target of twenty turns.</summary>
    public long btl_total_dam;
}

public sealed partial class Turn
{
    /// <summary>Effects that are seen once in an action, and have been.</summary>
    internal readonly HashSet<int> seen_once = [];
}
