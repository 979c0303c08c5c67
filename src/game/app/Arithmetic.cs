// Whole-number trigonometry, the same on every machine. Angles are whole degrees, radians x 4096, or 4,096 steps a turn;
// sines are x 65,536. Divisions truncate toward zero.
namespace Tollmire.App;

public sealed partial class AppFrame
{
    const int Unit = 4096, HalfTurn = 12867, QuarterTurn = 6433;

    /// <summary>Sine x 65,536 of -359 to 719 degrees.</summary>
    public int sin_get(int ang)
    {
        if (ang < 0) ang += 360;
        if (ang >= 360) ang -= 360;
        return ang switch
        {
            <= 90 => data.sin90_tbl[ang],
            <= 180 => data.sin90_tbl[180 - ang],
            <= 270 => -data.sin90_tbl[ang - 180],
            _ => -data.sin90_tbl[360 - ang],
        };
    }

    public int cos_get(int ang) => sin_get(90 - ang < 0 ? 450 - ang : 90 - ang);

    public float toRadians(float f) => (float)(f * Math.PI / 180);

    /// <summary>Arc tangent by three levels of its continued fraction; tangent and angle x 4096.</summary>
    public int _atan(int x)
    {
        int above = x > Unit ? 1 : x < -Unit ? -1 : 0;
        if (above != 0) x = Unit * Unit / x;
        int b = 0;
        for (int n = 3 * Unit; n > 0; n -= Unit) b = fix_div(fix_mul(x, fix_mul(x, fix_mul(n, n))), b + 2 * n + Unit);
        int t = fix_div(x, b + Unit);
        return above > 0 ? QuarterTurn - t : above < 0 ? -t - QuarterTurn : t;
    }

    /// <summary>Angle of a vector in radians x 4096, above -12867 and up to 12867.</summary>
    public int _atan2(int y, int x)
    {
        if (x == 0) return y == 0 ? 0 : y < 1 ? -QuarterTurn : QuarterTurn;
        if (x < 0 && y == 0) return HalfTurn;
        int a = fix_div(y, x);
        if (y > 0) return x > 0 ? _atan(a) : _atan(a) + HalfTurn;
        int b = _atan(-a);
        return x < 0 && y < 0 ? -b - HalfTurn : -b;
    }

    /// <summary>Direction from one point to another in 4,096 steps: 0 right, 1024 down.</summary>
    public int search_deg4096(int x1, int y1, int x2, int y2)
    {
        int c = _atan2((y2 - y1) * 10, (x2 - x1) * 10);
        if (c < 0) c += 2 * HalfTurn;
        return Math.Min((c * 100 + 314) / 628, 4095);
    }

    /// <summary>
    /// Direction from one point to another in degrees: 0 right, 90 up. The distance is rounded down,
    /// so short vectors lean toward the vertical.
    /// </summary>
    public int sub_deg_get(int x1, int y1, int x2, int y2)
    {
        long dx = x1 - x2, dy = y1 - y2, n = dx * dx + dy * dy;
        if (n == 0) return 0;
        long m = Math.Abs(dy) * 65535 / get_sqrt(n);
        int i = 0;
        while (i < 89 && m > data.sin90_tbl[i + 1]) i++;
        int c = m - data.sin90_tbl[i] <= data.sin90_tbl[i + 1] - m ? i : i + 1;
        int deg = y1 > y2 ? (x1 < x2 ? c : 180 - c) : x1 <= x2 ? 360 - c : 180 + c;
        return deg == 360 ? 0 : deg;
    }
}
