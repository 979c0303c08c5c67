// Textured quads: the lowest picture request, and the sprites that every other picture goes through.
using Tollmire.Host;

namespace Tollmire.Draw;

public sealed partial class DrawLayer
{
    /// <summary>Flags of sprites: added to what lies below, and darkened.</summary>
    public const int SpriteAdd = 4096, SpriteDark = 8192;

    /// <summary>
    /// One picture from texture slot tno with its upper left corner at (x, y): the cut (u, v, w, h) in texture pixels,
    /// scaled by sx and sy, turned clockwise by roll degrees about (rcx, rcy) of the cut, the corners coloured.
    /// </summary>
    public void drawImage(int tno, float x, float y, float u, float v, float w, float h, float sx, float sy,
        float roll, float rcx, float rcy, Rgba col0, Rgba col1, Rgba col2, Rgba col3, int flg, int hanten) =>
        drawImage(tno, x, y, u, v, w, h, sx, sy, roll, rcx, rcy, col0.Packed, col1.Packed, col2.Packed, col3.Packed, flg, hanten);

    void drawImage(int tno, float x, float y, float u, float v, float w, float h, float sx, float sy,
        float roll, float rcx, float rcy, uint col0, uint col1, uint col2, uint col3, int flg, int hanten)
    {
        if (tex_tbl[tno] is not { } texture) return;
        if (roll == 0 && clip_enable_flg)
        {
            if (x < clip_x)
            {
                float cut = (clip_x - x) / sx;
                w -= cut;
                if (hanten == 0) u += cut;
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
                if (hanten != 0) u += w - rest;
                w = rest;
            }
            if (y + h * sy > clip_y + clip_h) h = (clip_y + clip_h - y) / sy;
            if (!(w > 0 && h > 0)) return;
        }
        Span<Vertex> vert = NextRequest(texture, FallsEven(sx, sy, roll) ? flg | Even : flg);
        if (vert.IsEmpty) return;
        float right = x + w * sx, bottom = y + h * sy;
        set_vert(vert, x, y, right, y, right, bottom, x, bottom, 1);
        if (roll != 0) roll_vert(vert, 360 - roll, x + rcx * sx, y + rcy * sy);
        set_uv(vert, u, v, w, h, hanten);
        set_col(vert, col0, col1, col2, col3);
    }

    /// <summary>Each pixel of the picture becomes so many whole pixels of the window, and a quarter turn changes nothing in that.</summary>
    bool FallsEven(float sx, float sy, float roll) =>
        IsWhole(layer_view.Scale * sx) && IsWhole(layer_view.Scale * sy) && (roll == 0 || roll % 90 == 0);

    static bool IsWhole(float value) => value == MathF.Floor(value);

    static void set_uv(Span<Vertex> vert, float u, float v, float w, float h, int hanten)
    {
        float left = u, right = u + w;
        if (hanten != 0) (left, right) = (right, left);
        vert[0].U = vert[3].U = left;
        vert[1].U = vert[2].U = right;
        vert[0].V = vert[1].V = v;
        vert[2].V = vert[3].V = v + h;
    }

    /// <summary>A sprite from texture slot no (-1 nothing): zoom, alpha and brightness in percent, turned about the middle of the cut; cutx -1 takes the whole texture.</summary>
    public void SprReqSub(int no, float x, float y, int cutx, int cuty, int sizex, int sizey, int cenx, int ceny,
        float zoomx, float zoomy, float turn, int pri, int flg, int alpha, int rgb_alpha) =>
        SprReqSubF(no, x, y, cutx, cuty, sizex, sizey, cenx, ceny, zoomx / 100, zoomy / 100, turn, pri, flg, alpha, rgb_alpha);

    /// <summary>The same with zoom factors, 1 = natural size.</summary>
    public void SprReqSubF(int no, float x, float y, int cutx, int cuty, int sizex, int sizey, int cenx, int ceny,
        float zoomx, float zoomy, float turn, int pri, int flg, int alpha, int rgb_alpha)
    {
        uint col = Grey(flg, alpha, rgb_alpha);
        Sprite(no, x, y, cutx, cuty, sizex, sizey, zoomx, zoomy, turn, flg, col, col);
    }

    /// <summary>White and opaque, never turned.</summary>
    public void SprReq(int no, float x, float y, int cutx, int cuty, int sizex, int sizey, int cenx, int ceny,
        float zoomx, float zoomy, float turn, int pri, int flg) =>
        Sprite(no, x, y, cutx, cuty, sizex, sizey, zoomx / 100, zoomy / 100, 0, 0, uint.MaxValue, uint.MaxValue);

    static uint Grey(int flg, int alpha, int rgb_alpha)
    {
        float g = flg == SpriteDark ? 0.3f : rgb_alpha / 100f;
        return new Rgba(g, g, g, alpha / 100f).Packed;
    }

    void Sprite(int no, float x, float y, int cutx, int cuty, int sizex, int sizey, float sx, float sy, float turn, int flg, uint upper, uint lower)
    {
        if (no == -1) return;
        if (cutx == -1) (cutx, cuty, sizex, sizey) = (0, 0, tex_getWidth(no), tex_getHeight(no));
        drawImage(no, x + sys_2d_ofs_x, y + sys_2d_ofs_y, cutx, cuty, sizex, sizey, sx, sy, turn, sizex / 2, sizey / 2,
            upper, upper, lower, lower, flg == SpriteAdd ? Additive : 0, sprite_hanten_flg);
    }
}
