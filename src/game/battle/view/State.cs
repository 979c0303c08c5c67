namespace Tollmire;

/// <summary>Working state of screen transitions, effects and the battle picture.</summary>
public sealed partial class GameLib
{
    /// <summary>The running transition: frames left, frames in all, kind, speed, next background and whether it blocks keys.</summary>
    public int efe_draw_time, efe_draw_st_time, efe_draw_flg, efe_draw_spd, efe_draw_next_bg, efe_draw_key_wait;

    /// <summary>Phase that follows when the transition ends: 0 none, -1 just entered.</summary>
    public short efe_end_next_pha;

    /// <summary>The battlefield on show.</summary>
    public short keep_btl_field;
}
