// Filled rectangles: in the current colour, in a colour of their own, and from one colour to another.
using Tollmire.App;
using Tollmire.Host;

namespace Tollmire.Draw;

public sealed partial class DrawLayer
{
    /// <summary>In the current colour.</summary>
    public void fillRect(int x, int y, int w, int h) => Fill(x, y, w, h, req_col2.Packed);

    /// <summary>The same, but a fill of exactly 720 x 480 from the corner covers the whole visible screen.</summary>
    public void _fillRect(int x, int y, int w, int h)
    {
        WidenFullScreen(ref x, ref y, ref w, ref h);
        fillRect(x, y, w, h);
    }

    /// <summary>In 0xAARRGGBB; it, too, covers the whole visible screen, and is added when <see cref="alpha_mode"/> is 1.</summary>
    public void fillRectRGB(int x, int y, int w, int h, long col)
    {
        WidenFullScreen(ref x, ref y, ref w, ref h);
        Fill(x, y, w, h, new Rgba((int)(col & 0xFFFFFF), (col >> 24 & 0xFF) / 255f).Packed, Blending);
    }

    /// <summary>Lays 0xAARRGGBB over the whole visible screen.</summary>
    public void FillScreen(long col) => fillRectRGB(0, 0, AppFrame.LogicalWidth, AppFrame.LogicalHeight, col);

    void WidenFullScreen(ref int x, ref int y, ref int w, ref int h)
    {
        if ((x, y, w, h) != (0, 0, AppFrame.LogicalWidth, AppFrame.LogicalHeight)) return;
        if (sys.screen_ofx != 0) (x, w) = (-sys.screen_ofx, sys.screen_width);
        if (sys.screen_ofy != 0) (y, h) = (-sys.screen_ofy, sys.screen_height);
    }

    /// <summary>From rgb0 to rgb1, alphas in percent: from the top down when vec is 0, else from left to right.</summary>
    public void fillRectGradationRGB(int x, int y, int w, int h, int rgb0, int rgb1, int alpha0, int alpha1, int vec)
    {
        uint c0 = new Rgba(rgb0, alpha0 / 100f).Packed, c1 = new Rgba(rgb1, alpha1 / 100f).Packed;
        Fill(x, y, w, h, c0, vec == 0 ? c0 : c1, c1, vec == 0 ? c1 : c0, Blending);
    }

    int Blending => alpha_mode == 1 ? Additive : 0;

    void Fill(int x, int y, int w, int h, uint col, int flg = 0) => Fill(x, y, w, h, col, col, col, col, flg);

    /// <summary>A rectangle with a colour in each corner, cut by the clip rectangle.</summary>
    void Fill(int x, int y, int w, int h, uint col0, uint col1, uint col2, uint col3, int flg)
    {
        if (clip_enable_flg)
        {
            int right = Math.Min(x + w, clip_x + clip_w), bottom = Math.Min(y + h, clip_y + clip_h);
            x = Math.Max(x, clip_x);
            y = Math.Max(y, clip_y);
            w = right - x;
            h = bottom - y;
            if (w <= 0 || h <= 0) return;
        }
        Span<Vertex> vert = NextRequest(null, flg);
        if (vert.IsEmpty) return;
        set_vert(vert, x, y, x + w, y + h);
        set_col(vert, col0, col1, col2, col3);
    }
}
