// Roots, distances, fixed-point products and digits, in whole numbers that are the same on every machine.
namespace Tollmire.App;

public sealed partial class AppFrame
{
    /// <summary>As the crow flies, rounded down.</summary>
    public int get_distance(int x1, int y1, int x2, int y2) => (int)get_sqrt((x1 - x2) * (x1 - x2) + (y1 - y2) * (y1 - y2));

    /// <summary>Along the cells: across and down together. And half of that, which is near enough for a quick guess.</summary>
    public int sub_dis_get2(int x1, int y1, int x2, int y2) => Math.Abs(x1 - x2) + Math.Abs(y2 - y1);
    public int sub_dis_get(int x1, int y1, int x2, int y2) => sub_dis_get2(x1, y1, x2, y2) / 2;

    /// <summary>Products and quotients of numbers x 4,096.</summary>
    public int fix_mul(int x, int y) => (int)((long)x * y / Unit);
    public int fix_div(int x, int y) => (int)((long)x * Unit / y);

    /// <summary>The same of numbers x 65,536.</summary>
    public int fixmul(long x, long y) => (int)(x * y >> 16);
    public int fixdiv(long x, long y) => (int)((x << 16) / y);

    /// <summary>The square root, rounded down.</summary>
    public long get_sqrt(long r)
    {
        if (r <= 1) return r;
        for (long x = r; ;)
        {
            long y = ((r - 1) / x + x) / 2;
            if (y >= x) return y;
            x = y;
        }
    }

    /// <summary>Decimal digits of a number, 0 for 0.</summary>
    public int kazu_keta_get(int num) => kazu_keta_getL(num);

    public int kazu_keta_getL(long num)
    {
        int digits = 0;
        for (; num != 0; num /= 10) digits++;
        return digits;
    }

    /// <summary>Digits of a number on show: 0 has one, and more than six are never shown.</summary>
    public int get_num_keta(int data) => kazu_keta_get(Math.Clamp(data, 1, 999999));
}
