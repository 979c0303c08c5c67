// The numbered patterns, and the transition between two screens.
namespace Tollmire.Draw;

public sealed partial class DrawLayer
{
    /// <summary>Cut of each pattern in its sheet: x, y, width and height in pixels; and the image slot that holds the sheet.</summary>
    public readonly short[] all_ptn = new short[6736], all_idx = new short[1684];

    /// <summary>Zoom of the field, kept while the battle runs; 0 none.</summary>
    float bk_layer_zoom;

    /// <summary>Keeps it while a battle has the screen.</summary>
    public void KeepZoom()
    {
        if (layer_zoom[1] != 1) (bk_layer_zoom, layer_zoom[1]) = (layer_zoom[1], 1);
    }

    public void ReturnZoom()
    {
        if (bk_layer_zoom != 0) layer_zoom[1] = bk_layer_zoom;
        bk_layer_zoom = 0;
    }

    public void ForgetZoom() => bk_layer_zoom = 0;

    /// <summary>The running transition, one of <see cref="Transition"/>; 0 none, and 0x80 is added when it has ended.</summary>
    public int efe_draw_flg { get; private set; }

    /// <summary>Its frames left and in all, and the two parameters that its kind gives a meaning.</summary>
    public int efe_draw_time { get; private set; }
    public int efe_draw_st_time { get; private set; }
    int efe_draw_spd;
    public int efe_draw_next_bg { get; private set; }

    /// <summary>Not 0: a page without words stays after it until the player has seen enough.</summary>
    public int efe_draw_key_wait { get; private set; }

    /// <summary>For transitions made of strips: the offset at which each begins, in pixels, and its speed.</summary>
    readonly short[] efe_draw_slide_x = new short[32], efe_draw_slide_spd = new short[32];

    /// <summary>Growth of the box's top, bottom, left and right in 1/4096 pixel a frame; or the zoom at the start x 65,536.</summary>
    public readonly int[] efe_para_fix = new int[4];

    /// <summary>A warp behind a closed box, and where it leads: map pixel (-1 none) and direction.</summary>
    public WarpBox efe_wait_pha { get; private set; }
    public short efe_wait_worp_x { get; private set; } = -1;
    public short efe_wait_worp_y { get; private set; }
    public sbyte efe_wait_worp_muki { get; private set; }
}
