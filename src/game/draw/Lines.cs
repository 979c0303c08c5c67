// Lines and outlines. The clip rectangle does not cut them; the edge of their layer does.
using Tollmire.Host;

namespace Tollmire.Draw;

public sealed partial class DrawLayer
{
    /// <summary>A line h wide, centred on the way between its ends.</summary>
    public void drawLine(float x0, float y0, float x1, float y1, Rgba col, float h = 1, bool added = false)
    {
        Span<Vertex> vert = NextRequest(null, added ? Additive : 0);
        if (vert.IsEmpty) return;
        float up = h / 2 - 0.5f, dx = x1 - x0, dy = y0 - y1;
        set_vert(vert, x0, y0 - up, x0 + MathF.Sqrt(dx * dx + dy * dy) + 1.4f, y0 - up + h);
        float angle = (float)(Math.Atan2(dy, dx) * 180 / Math.PI);
        if (angle != 0) roll_vert(vert, 360 - angle, x0 + 0.5f, y0 - up + h / 2);
        uint packed = col.Packed;
        set_col(vert, packed, packed, packed, packed);
    }

    /// <summary>In the current colour.</summary>
    public void _drawLine(int sx, int sy, int ex, int ey) => drawLine(sx, sy, ex, ey, req_col2);
    public void drawLineWidth(int x, int y, int w) => _drawLine(x, y, x + w - 1, y);
    public void drawLineHeight(int x, int y, int h) => _drawLine(x, y, x, y + h - 1);

    /// <summary>The outline of a rectangle in the current colour.</summary>
    public void _drawRect(int x, int y, int sx, int sy)
    {
        _drawLine(x, y, x + sx, y);
        _drawLine(x, y + sy, x + sx, y + sy);
        _drawLine(x, y, x, y + sy);
        _drawLine(x + sx, y, x + sx, y + sy);
    }

    /// <summary>The same turned by ang degrees about its middle, in 0xRRGGBB, which becomes the current colour.</summary>
    public void drawRectPolyAng(int x, int y, int w, int h, int color, int ang)
    {
        _setColor(color);
        ang = (ang % 360 + 360) % 360;
        ReadOnlySpan<Point2D> corners = [new(x, y), new(x + w, y), new(x + w, y + h), new(x, y + h)];
        Point2D middle = new(x + w / 2, y + h / 2), before = spr_rotate2(ang, middle, corners[^1]);
        foreach (Point2D corner in corners)
        {
            Point2D next = spr_rotate2(ang, middle, corner);
            _drawLine(before.x, before.y, next.x, next.y);
            before = next;
        }
    }

    /// <summary>A point turned about another one.</summary>
    Point2D spr_rotate2(int rt, Point2D centre, Point2D pos)
    {
        long sin = sys.sin_get(rt), cos = sys.cos_get(rt), x = pos.x - centre.x, y = pos.y - centre.y;
        return new((int)(centre.x + x * cos / 65536 - y * sin / 65536), (int)(centre.y + x * sin / 65536 + y * cos / 65536));
    }
}
