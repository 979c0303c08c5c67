// What others may look at, and only this room changes.
namespace Tollmire.Draw;

public sealed partial class DrawLayer
{
    /// <summary>Cut of each pattern in its sheet: x, y, width and height in pixels.</summary>
    public readonly short[] all_ptn = new short[6736];

    /// <summary>Image slot that holds the sheet of each pattern.</summary>
    public readonly short[] all_idx = new short[1684];

    /// <summary>Its frames left and in all, and the two parameters that its kind gives a meaning.</summary>
    public int efe_draw_time { get; private set; }
    public int efe_draw_st_time { get; private set; }

    /// <summary>For transitions made of strips: the offset at which each begins, in pixels, and its speed.</summary>
    readonly short[] efe_draw_slide_x = new short[32], efe_draw_slide_spd = new short[32];

    /// <summary>Growth of the box's top, bottom, left and right in 1/4096 pixel a frame; or the zoom at the start x 65,536.</summary>
    public readonly int[] efe_para_fix = new int[4];
}
