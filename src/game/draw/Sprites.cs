// Textured quads, which every picture on the screen is made of.
using Tollmire.Host;

namespace Tollmire.Draw;

public sealed partial class DrawLayer
{
    /// <summary>
    /// A cut of texture slot no (-1 nothing) with its upper left corner at (x, y): zoom, alpha and brightness in percent,
    /// turned clockwise about its middle, covering what lies below or added to it. cutx -1 takes the whole texture.
    /// </summary>
    public void SprReqSub(int no, float x, float y, int cutx, int cuty, int sizex, int sizey,
        float zoomx = 100, float zoomy = 100, float turn = 0, bool added = false, int alpha = 100, int rgb_alpha = 100) =>
        SprReqSubF(no, x, y, cutx, cuty, sizex, sizey, zoomx / 100, zoomy / 100, turn, added, alpha, rgb_alpha);

    /// <summary>The same with zoom factors, 1 = natural size.</summary>
    public void SprReqSubF(int no, float x, float y, int cutx, int cuty, int sizex, int sizey,
        float zoomx, float zoomy, float turn = 0, bool added = false, int alpha = 100, int rgb_alpha = 100)
    {
        uint col = Grey(rgb_alpha, alpha);
        Sprite(no, x, y, cutx, cuty, sizex, sizey, zoomx, zoomy, turn, added, col, col);
    }

    /// <summary>With an opacity and a brightness for its upper edge, and others for the lower one. Where the upper edge is opaque, all of it is.</summary>
    public void SprReqSubGrad(int no, float x, float y, int cutx, int cuty, int sizex, int sizey,
        float zoomx, float zoomy, float turn, bool added, int alpha, int alpha2, int rgb_alpha = 100, int rgb_alpha2 = 100) =>
        Sprite(no, x, y, cutx, cuty, sizex, sizey, zoomx / 100, zoomy / 100, turn, added,
            Grey(rgb_alpha, alpha), Grey(rgb_alpha2, alpha == 100 ? 100 : alpha2));

    static uint Grey(int rgb_alpha, int alpha)
    {
        float light = rgb_alpha / 100f;
        return new Rgba(light, light, light, alpha / 100f).Packed;
    }

    void Sprite(int no, float x, float y, float u, float v, float w, float h, float sx, float sy,
        float turn, bool added, uint upper, uint lower, Point2D? centre = null)
    {
        if (no == -1 || tex_tbl[no] is not { } texture) return;
        if (u == -1) (u, v, w, h) = (0, 0, texture.Width, texture.Height);
        if (turn == 0 && clip_enable_flg && !CutByClip(ref x, ref y, ref u, ref v, ref w, ref h, sx, sy)) return;

        int flg = added ? Additive : 0;
        Span<Vertex> vert = NextRequest(texture, FallsEven(sx, sy, turn) ? flg | Even : flg);
        if (vert.IsEmpty) return;
        set_vert(vert, x, y, x + w * sx, y + h * sy);
        if (turn != 0) roll_vert(vert, turn, x + (centre?.x ?? (int)w / 2) * sx, y + (centre?.y ?? (int)h / 2) * sy);
        set_uv(vert, u, v, w, h, sprite_hanten_flg);
        set_col(vert, upper, upper, lower, lower);
    }

    /// <summary>Cuts a sprite and its texture by the clip rectangle. False: nothing is left.</summary>
    bool CutByClip(ref float x, ref float y, ref float u, ref float v, ref float w, ref float h, float sx, float sy)
    {
        if (x < clip_x)
        {
            float cut = (clip_x - x) / sx;
            w -= cut;
            if (!sprite_hanten_flg) u += cut;
            x = clip_x;
        }
        if (y < clip_y)
        {
            float cut = (clip_y - y) / sy;
            h -= cut;
            v += cut;
            y = clip_y;
        }
        if (x + w * sx > clip_x + clip_w)
        {
            float rest = (clip_x + clip_w - x) / sx;
            if (sprite_hanten_flg) u += w - rest;
            w = rest;
        }
        if (y + h * sy > clip_y + clip_h) h = (clip_y + clip_h - y) / sy;
        return w > 0 && h > 0;
    }

    /// <summary>Each pixel of the picture becomes so many whole pixels of the window, and a quarter turn changes nothing in that.</summary>
    bool FallsEven(float sx, float sy, float turn) =>
        IsWhole(layer_view.Scale * sx) && IsWhole(layer_view.Scale * sy) && turn % 90 == 0;

    static bool IsWhole(float value) => value == MathF.Floor(value);

    static void set_uv(Span<Vertex> vert, float u, float v, float w, float h, bool mirrored)
    {
        float left = u, right = u + w;
        if (mirrored) (left, right) = (right, left);
        vert[0].U = vert[3].U = left;
        vert[1].U = vert[2].U = right;
        vert[0].V = vert[1].V = v;
        vert[2].V = vert[3].V = v + h;
    }
}
