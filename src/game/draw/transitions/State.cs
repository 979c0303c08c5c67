// Working state of the transition between two screens.
namespace Tollmire;

/// <summary>The box that closes around the hero and hides that he is moved. One that only closes holds no warp back.</summary>
public enum WarpBox : sbyte { None, Closing, Closed, Opening, OnlyCloses }

public sealed partial class GameLib
{
    /// <summary>The running transition, one of <see cref="Draw.Transition"/>; 0 none, and 0x80 is added when it has ended.</summary>
    public int efe_draw_flg;

    /// <summary>Its frames left and in all, and the two parameters that its kind gives a meaning.</summary>
    public int efe_draw_time, efe_draw_st_time, efe_draw_spd, efe_draw_next_bg;

    /// <summary>Not 0: a page without words stays after it until the player has seen enough.</summary>
    public int efe_draw_key_wait;

    /// <summary>For transitions made of strips: the offset at which each begins, in pixels, and its speed.</summary>
    public readonly short[] efe_draw_slide_x = new short[32], efe_draw_slide_spd = new short[32];

    /// <summary>Growth of the box's top, bottom, left and right in 1/4096 pixel a frame; or the zoom at the start x 65,536.</summary>
    public readonly int[] efe_para_fix = new int[4];

    /// <summary>A warp behind a closed box.</summary>
    public WarpBox efe_wait_pha;

    /// <summary>Where that warp leads: map pixel (-1 none) and direction.</summary>
    public short efe_wait_worp_x = -1, efe_wait_worp_y;
    public sbyte efe_wait_worp_muki;

    /// <summary>Phase that follows when the transition ends: 0 none, -1 just entered.</summary>
    public short efe_end_next_pha;
}
