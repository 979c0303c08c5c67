// Triangles, circles made of straight pieces of 18 degrees, and rectangles with round corners.
using Tollmire.Host;

namespace Tollmire.Draw;

public sealed partial class DrawLayer
{
    const int Piece = 18;

    /// <summary>A triangle with a colour in each corner. It is never cut.</summary>
    public void fillTriangle(float x0, float y0, float x1, float y1, float x2, float y2, int flg, Rgba col0, Rgba col1, Rgba col2)
    {
        Span<Vertex> vert = NextRequest(null, flg == SPR_BLEND_ADD ? Additive : flg);
        if (vert.IsEmpty) return;
        set_vert(vert, x0, y0, x1, y1, x2, y2, x2, y2, 0);
        set_col(vert, col0.Packed, col1.Packed, col2.Packed, col2.Packed);
    }

    /// <summary>In 0xRRGGBB: half transparent (flg 1), added (2), else opaque.</summary>
    public void fillTrianglePoly(int x1, int y1, int x2, int y2, int x3, int y3, int z, int color, int flg)
    {
        var col = new Rgba(color, flg == HalfShape ? 0.5f : 1);
        fillTriangle(x1, y1, x2, y2, x3, y3, flg == AddedShape ? SPR_BLEND_ADD : SPR_BLEND_NORMAL, col, col, col);
    }

    /// <summary>The outline of an ellipse from one angle to another, clockwise from the right; the last piece may reach beyond.</summary>
    public void drawCirclePoly(int rx, int ry, int cen_x, int cen_y, int z, int color, int fast_angle, int angle_max, int flg)
    {
        _setColor(color);
        for (int angle = fast_angle; angle <= angle_max; angle += Piece)
        {
            var (x0, y0) = Rim(rx, ry, cen_x, cen_y, angle);
            var (x1, y1) = Rim(rx, ry, cen_x, cen_y, angle + Piece);
            _drawLine(x0, y0, x1, y1);
        }
    }

    /// <summary>The same filled to the centre.</summary>
    public void fillCirclePoly(int rx, int ry, int cen_x, int cen_y, int z, int color, int fast_angle, int angle_max, int flg)
    {
        for (int angle = fast_angle; angle <= angle_max; angle += Piece)
        {
            var (x0, y0) = Rim(rx, ry, cen_x, cen_y, angle);
            var (x1, y1) = Rim(rx, ry, cen_x, cen_y, angle + Piece);
            fillTrianglePoly(x0, y0, x1, y1, cen_x, cen_y, z, color, flg);
        }
    }

    /// <summary>The same filled: half transparent (flg 1) or added (2).</summary>
    public void fillRoundRectPoly(int w, int h, int rw, int rh, int x, int y, int z, int color, int flg)
    {
        int rx = Math.Min(w, rw) / 2, ry = Math.Min(h, rh) / 2, right = x + w, bottom = y + h;
        fillRectPoly(x + rx, y, z, w - 2 * rx, h, color, flg);
        fillRectPoly(x, y + ry, z, rx, h - 2 * ry, color, flg);
        fillRectPoly(right - rx, y + ry, z, rx, h - 2 * ry, color, flg);
        fillCirclePoly(rx, ry, x + rx, y + ry, z, color, 180, 269, flg);
        fillCirclePoly(rx, ry, right - rx, y + ry, z, color, 270, 359, flg);
        fillCirclePoly(rx, ry, right - rx, bottom - ry, z, color, 0, 89, flg);
        fillCirclePoly(rx, ry, x + rx, bottom - ry, z, color, 90, 179, flg);
    }

    (int, int) Rim(int rx, int ry, int cen_x, int cen_y, int angle)
    {
        angle %= 360;
        return (cen_x + (int)((long)rx * sys.cos_get(angle) / 65536), cen_y + (int)((long)ry * sys.sin_get(angle) / 65536));
    }
}
