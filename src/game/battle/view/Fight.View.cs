// Working state of effects and the battle picture.
using Tollmire.Battle.View;

namespace Tollmire;

/// <summary>What else goes on while the battle waits for a message. The end of the wait ends it.</summary>
[Flags]
public enum MessageState
{
    None = 0,

    /// <summary>A summons has been announced.</summary>
    Summons = 1 << 0,

    /// <summary>Something has been stolen: a touch anywhere goes on.</summary>
    Theft = 1 << 17,
}

public sealed partial class Fight
{
    public readonly BattleLog log = new();

    /// <summary>A monster talks: nothing is hurried.</summary>
    public bool kaiwa_flg;

    /// <summary>A model moves or changes its size, or is about to.</summary>
    public bool chr_move_flg;
    internal readonly ModelChange[] changes = new ModelChange[ModelChange.Most];

    /// <summary>Who is on his way to strike somebody, or home again.</summary>
    internal readonly Leap[] leaps = new Leap[Fighter.Most];

    /// <summary>Motions that members will show after some frames.</summary>
    internal readonly PlannedMotion[] planned = new PlannedMotion[PlannedMotion.Most];

    /// <summary>Numbers are on the screen, or about to be.</summary>
    public bool draw_dam_num_chk;

    /// <summary>A skill is seen, so the battlefield grows dark; its light in percent, and the frames before it grows light again.</summary>
    public bool skl_effect_on;
    public int light = 100, light_wait;

    /// <summary>Frames of this battle that were shown, as far as they are counted.</summary>
    public int frames_seen;

    /// <summary>What has been done to the target of twenty turns, and the record when the battle began.</summary>
    public long btl_total_dam, old_record;

    /// <summary>Frames until the screen turns white for a critical blow, 0 none.</summary>
    public byte ran_critical_flash_wait;
}

public sealed partial class Turn
{
    /// <summary>Frames for which the battle still waits for a message.</summary>
    public int moji_time;
    public MessageState btl_moji_flg;

    /// <summary>Effects that are seen once in an action, and have been.</summary>
    internal readonly HashSet<int> seen_once = [];
}
