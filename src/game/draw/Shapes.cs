// Triangles, ellipses made of straight pieces, and rectangles with round corners. Like lines, they are not clipped.
using Tollmire.Host;

namespace Tollmire.Draw;

public sealed partial class DrawLayer
{
    /// <summary>Degrees of a straight piece of an ellipse.</summary>
    const int Piece = 18;

    /// <summary>A triangle with a colour in each corner.</summary>
    public void fillTriangle(Point2D a, Point2D b, Point2D c, Rgba col0, Rgba col1, Rgba col2, bool added = false)
    {
        Span<Vertex> vert = NextRequest(null, added ? Additive : 0);
        if (vert.IsEmpty) return;
        ReadOnlySpan<Point2D> corners = [a, b, c, c];
        for (int i = 0; i < corners.Length; i++) (vert[i].X, vert[i].Y, vert[i].Snap) = (corners[i].x + draw_ofx, corners[i].y + draw_ofy, 1);
        set_col(vert, col0.Packed, col1.Packed, col2.Packed, col2.Packed);
    }

    /// <summary>The outline of a triangle.</summary>
    public void drawTriangle(Point2D a, Point2D b, Point2D c, Rgba col, bool added = false)
    {
        drawLine(a.x, a.y, b.x, b.y, col, 1, added);
        drawLine(b.x, b.y, c.x, c.y, col, 1, added);
        drawLine(c.x, c.y, a.x, a.y, col, 1, added);
    }

    /// <summary>The outline of an ellipse from one angle to another, clockwise from the right, in 0xRRGGBB. Its last piece may reach beyond.</summary>
    public void drawCirclePoly(int rx, int ry, int cen_x, int cen_y, int color, int fast_angle = 0, int angle_max = 359)
    {
        _setColor(color);
        for (int angle = fast_angle; angle <= angle_max; angle += Piece)
        {
            Point2D from = Rim(angle, rx, ry, cen_x, cen_y), to = Rim(angle + Piece, rx, ry, cen_x, cen_y);
            _drawLine(from.x, from.y, to.x, to.y);
        }
    }

    /// <summary>The same filled to the centre; opacity in percent.</summary>
    public void fillCirclePoly(int rx, int ry, int cen_x, int cen_y, int color, int fast_angle = 0, int angle_max = 359, int alpha = 100, bool added = false)
    {
        var col = new Rgba(color, alpha / 100f);
        for (int angle = fast_angle; angle <= angle_max; angle += Piece)
            fillTriangle(Rim(angle, rx, ry, cen_x, cen_y), Rim(angle + Piece, rx, ry, cen_x, cen_y), new(cen_x, cen_y), col, col, col, added);
    }

    Point2D Rim(int angle, int rx, int ry, int cen_x, int cen_y)
    {
        angle %= 360;
        return new(cen_x + (int)((long)rx * sys.cos_get(angle) / 65536), cen_y + (int)((long)ry * sys.sin_get(angle) / 65536));
    }

    /// <summary>An outline of w x h whose corners are quarters of an ellipse rw x rh.</summary>
    public void drawRoundRectPoly(int w, int h, int rw, int rh, int x, int y, int color)
    {
        int rx = Math.Min(w, rw) / 2, ry = Math.Min(h, rh) / 2, right = x + w, bottom = y + h;
        _setColor(color);
        _drawLine(x + rx, y, right - rx, y);
        _drawLine(x + rx, bottom, right - rx, bottom);
        _drawLine(x, y + ry, x, bottom - ry);
        _drawLine(right, y + ry, right, bottom - ry);
        for (int corner = 0; corner < 4; corner++)
            drawCirclePoly(rx, ry, corner is 1 or 2 ? x + rx : right - rx, corner < 2 ? bottom - ry : y + ry, color, 90 * corner, 90 * corner + 89);
    }

    /// <summary>The same filled; opacity in percent.</summary>
    public void fillRoundRectPoly(int w, int h, int rw, int rh, int x, int y, int color, int alpha = 100, bool added = false)
    {
        int rx = Math.Min(w, rw) / 2, ry = Math.Min(h, rh) / 2, right = x + w, bottom = y + h, flg = added ? Additive : 0;
        uint col = new Rgba(color, alpha / 100f).Packed;
        Fill(x + rx, y, w - 2 * rx, h, col, flg);
        Fill(x, y + ry, rx, h - 2 * ry, col, flg);
        Fill(right - rx, y + ry, rx, h - 2 * ry, col, flg);
        for (int corner = 0; corner < 4; corner++)
            fillCirclePoly(rx, ry, corner is 1 or 2 ? x + rx : right - rx, corner < 2 ? bottom - ry : y + ry, color,
                90 * corner, 90 * corner + 89, alpha, added);
    }
}
