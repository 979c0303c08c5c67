// Filled rectangles: in the current colour, in a colour of their own, and from one colour to another.
using Tollmire.App;
using Tollmire.Host;

namespace Tollmire.Draw;

public sealed partial class DrawLayer
{
    /// <summary>Ways to put a colour on what lies below.</summary>
    public const int SPR_BLEND_NORMAL = 0, SPR_BLEND_ADD = 1;

    /// <summary>The same as the shapes take them: half transparent, and opaque but added.</summary>
    const int HalfShape = 1, AddedShape = 2;

    /// <summary>The way that <see cref="alpha_mode"/> asks of half transparent shapes.</summary>
    int HalfMode => alpha_mode == SPR_BLEND_ADD ? AddedShape : HalfShape;

    /// <summary>A rectangle with a colour in each corner, cut by the clip rectangle.</summary>
    public void fillRect(float x, float y, float w, float h, int flg, Rgba col0, Rgba col1, Rgba col2, Rgba col3) =>
        fillRect(x, y, w, h, flg, col0.Packed, col1.Packed, col2.Packed, col3.Packed);

    void fillRect(float x, float y, float w, float h, int flg, uint col0, uint col1, uint col2, uint col3)
    {
        if (clip_enable_flg)
        {
            float right = Math.Min(x + w, clip_x + clip_w), bottom = Math.Min(y + h, clip_y + clip_h);
            x = Math.Max(x, clip_x);
            y = Math.Max(y, clip_y);
            w = right - x;
            h = bottom - y;
            if (w <= 0 || h <= 0) return;
        }
        Span<Vertex> vert = NextRequest(null, flg);
        if (vert.IsEmpty) return;
        set_vert(vert, x, y, x + w, y, x + w, y + h, x, y + h, 1);
        set_col(vert, col0, col1, col2, col3);
    }

    void Fill(float x, float y, float w, float h, uint col, int flg = 0) => fillRect(x, y, w, h, flg, col, col, col, col);

    public void fillRect(int x, int y, int w, int h, int flg) => Fill(x, y, w, h, req_col2.Packed, flg);
    public void fillRect(int x, int y, int w, int h) => Fill(x, y, w, h, req_col2.Packed);
    public void __fillRect(int x, int y, int w, int h) => Fill(x, y, w, h, req_col2.Packed);

    /// <summary>In the current colour. A fill of exactly 720 x 480 from the corner covers the whole visible screen.</summary>
    public void _fillRect(int x, int y, int sx, int sy)
    {
        WidenFullScreen(ref x, ref y, ref sx, ref sy);
        Fill(x + sys_2d_ofs_x, y + sys_2d_ofs_y, sx, sy, req_col2.Packed);
    }

    /// <summary>In 0xAARRGGBB; it, too, covers the whole visible screen, and is added when <see cref="alpha_mode"/> is 1.</summary>
    public void fillRectRGB(int sx, int sy, int szx, int szy, long col, int pri = 0, int buff_mode = 0)
    {
        WidenFullScreen(ref sx, ref sy, ref szx, ref szy);
        fillRect_halfRGB(sx + sys_2d_ofs_x, sy + sys_2d_ofs_y, szx, szy, (int)(col & 0xFFFFFF), (int)(col >> 24 & 0xFF), alpha_mode);
    }

    /// <summary>Lays 0xAARRGGBB over the whole visible screen.</summary>
    public void FillScreen(long col) => fillRectRGB(0, 0, AppFrame.LogicalWidth, AppFrame.LogicalHeight, col);

    void WidenFullScreen(ref int x, ref int y, ref int w, ref int h)
    {
        if ((x, y, w, h) != (0, 0, AppFrame.LogicalWidth, AppFrame.LogicalHeight)) return;
        if (sys.screen_ofx != 0) (x, w) = (-sys.screen_ofx, sys.screen_width);
        if (sys.screen_ofy != 0) (y, h) = (-sys.screen_ofy, sys.screen_height);
    }

    /// <summary>In 0xRRGGBB with an alpha from 0 to 255.</summary>
    public void fillRect_halfRGB(float x, float y, float w, float h, int rgb, int alpha, int blend) =>
        Fill(x, y, w, h, new Rgba(rgb, alpha / 255f).Packed, blend == SPR_BLEND_ADD ? Additive : 0);

    /// <summary>In 0xRRGGBB: half transparent (flg 1) or added (2). There is no opaque form.</summary>
    public void fillRectPoly(int x, int y, int z, int wh, int ht, int color, int flg)
    {
        if (flg == HalfShape) fillRectRGB(x, y, wh, ht, 0x80000000 | color & 0xFFFFFFL);
        if (flg != AddedShape) return;
        alpha_mode = SPR_BLEND_ADD;
        fillRectRGB(x, y, wh, ht, 0xFF000000 | color & 0xFFFFFFL);
        alpha_mode = SPR_BLEND_NORMAL;
    }

    /// <summary>Half transparent, or added when <see cref="alpha_mode"/> is 1, which ends that mode.</summary>
    public void fillRectHalf(int x, int y, int z, int wh, int ht, int color) => fillRectPoly(x, y, z, wh, ht, color, HalfMode);

    /// <summary>From rgb0 to rgb1, alphas in percent: from the top down when vec is 0, else from left to right.</summary>
    public void fillRectGradationRGB(int sx, int sy, int szx, int szy, int rgb0, int rgb1, int alpha0, int alpha1, int vec) =>
        fill_gradation(sx + sys_2d_ofs_x, sy + sys_2d_ofs_y, szx, szy, rgb0, rgb1, alpha0, alpha1, alpha_mode, vec);

    public void fill_gradation(int x, int y, int w, int h, int rgb0, int rgb1, int alpha0, int alpha1, int blend, int vec)
    {
        uint c0 = new Rgba(rgb0, alpha0 / 100f).Packed, c1 = new Rgba(rgb1, alpha1 / 100f).Packed;
        fillRect(x, y, w, h, blend == SPR_BLEND_ADD ? Additive : 0, c0, vec == 0 ? c0 : c1, c1, vec == 0 ? c1 : c0);
    }
}
