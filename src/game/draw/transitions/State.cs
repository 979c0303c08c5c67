// Working state of the transition between two screens.
namespace Tollmire;

/// <summary>The box that closes around the hero and hides that he is moved. One that only closes holds no warp back.</summary>
public enum WarpBox : sbyte { None, Closing, Closed, Opening, OnlyCloses }

public sealed partial class GameLib
{
    /// <summary>The running transition, one of <see cref="Draw.Transition"/>; 0 none, and 0x80 is added when it has ended.</summary>
    public int efe_draw_flg;

    /// <summary>Its frames left and in all, and the two parameters that its kind gives a meaning.</summary>
    public int efe_draw_spd, efe_draw_next_bg;

    /// <summary>Not 0: a page without words stays after it until the player has seen enough.</summary>
    public int efe_draw_key_wait;

    /// <summary>A warp behind a closed box.</summary>
    public WarpBox efe_wait_pha;

    /// <summary>Where that warp leads: map pixel (-1 none) and direction.</summary>
    public short efe_wait_worp_x = -1;

    /// <summary>Phase that follows when the transition ends: 0 none, -1 just entered.</summary>
    public short efe_end_next_pha;
}
