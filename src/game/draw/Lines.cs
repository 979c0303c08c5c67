// Lines and outlines. They are never cut by the clip rectangle.
using Tollmire.Host;

namespace Tollmire.Draw;

public sealed partial class DrawLayer
{
    /// <summary>A line h wide, centred on the way between its ends.</summary>
    public void drawLine(float x0, float y0, float x1, float y1, Rgba col, float h, int flg) => Line(x0, y0, x1, y1, col.Packed, h, flg);

    void Line(float x0, float y0, float x1, float y1, uint col, float h, int flg)
    {
        Span<Vertex> vert = NextRequest(null, flg);
        if (vert.IsEmpty) return;
        y0 -= h / 2 - 0.5f;
        y1 -= h / 2 - 0.5f;
        float dx = x1 - x0, dy = y0 - y1;
        float length = MathF.Sqrt(dx * dx + dy * dy) + 1.4f;
        set_vert(vert, x0, y0, x0 + length, y0, x0 + length, y0 + h, x0, y0 + h, 1);
        float angle = (float)(Math.Atan2(dy, dx) * 180 / Math.PI);
        if (angle != 0) roll_vert(vert, angle, x0 + 0.5f, y0 + h / 2);
        set_col(vert, col, col, col, col);
    }

    public void drawLine(float x0, float y0, float x1, float y1, Rgba col) => Line(x0, y0, x1, y1, col.Packed, 1, 0);
    public void drawLine(int x0, int y0, int x1, int y1) => Line(x0, y0, x1, y1, req_col2.Packed, 1, 0);
    public void _drawLine(int sx, int sy, int ex, int ey) => Line(sx, sy, ex, ey, req_col2.Packed, 1, 0);

    /// <summary>An outline in the current colour, moved into the mini-map where that is drawn.</summary>
    public void drawRect(int x, int y, int w, int h) => drawRect(x, y, w, h, req_col2);

    public void drawRect(float x, float y, float w, float h, Rgba col)
    {
        drawLine(x, y, x + w, y, col);
        drawLine(x, y + h, x + w, y + h, col);
        drawLine(x, y, x, y + h, col);
        drawLine(x + w, y, x + w, y + h, col);
    }

    /// <summary>The same turned by ang degrees about its middle.</summary>
    public void drawRectPolyAng(int x, int y, int z, int w, int h, int color, int flg, int ang)
    {
        _setColor(color);
        ang = (ang % 360 + 360) % 360;
        (int, int) a = Turned(x, y), b = Turned(x + w, y), c = Turned(x + w, y + h), d = Turned(x, y + h);
        _drawLine(a.Item1, a.Item2, b.Item1, b.Item2);
        _drawLine(b.Item1, b.Item2, c.Item1, c.Item2);
        _drawLine(c.Item1, c.Item2, d.Item1, d.Item2);
        _drawLine(d.Item1, d.Item2, a.Item1, a.Item2);

        (int, int) Turned(int px, int py) => spr_rotate2(ang, x + w / 2, y + h / 2, px, py);
    }

    /// <summary>A point turned about another one, in whole numbers.</summary>
    (int, int) spr_rotate2(int rt, int cx, int cy, int x, int y)
    {
        long sin = sys.sin_get(rt), cos = sys.cos_get(rt);
        return ((int)(cx + (x - cx) * cos / 65536 - (y - cy) * sin / 65536), (int)(cy + (x - cx) * sin / 65536 + (y - cy) * cos / 65536));
    }
}
