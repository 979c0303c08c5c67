// Small horizontal gauges: hit points of enemies (styles 0, 1, 3), experience (2) and job experience (5), and a long one (4).
namespace Tollmire.Draw;

public sealed partial class DrawLayer
{
    const int LongFrame = 264, LongBar = 265, GaugeFrame = 177;

    public void stat_gage_draw(long num, long num_max, int x, int y, int col) => stat_gage_draw_sub(num, num_max, x, y, col, 100, 0);

    /// <summary>num out of num_max; f_scale stretches the frame in percent.</summary>
    public void stat_gage_draw_sub(long num, long num_max, int x, int y, int col, int f_scale, int b_scale)
    {
        if (col is 2 or 5)
        {
            SmallFrame(x, y);
            if (num_max <= 0) return;
            __setColor(col == 2 ? Palette.Gold2 : Palette.Grass3);
            int width = SmallWidth(num, num_max);
            __fillRect(x + 4, y + 4, width, 4);
            Fill(x + 4, y + 4, width, 1, new Rgba(col == 2 ? Palette.Gold3 : Palette.Grass4).Packed);
            return;
        }
        if (num_max > 0 && col == 4) LongGauge(num, num_max, x, y);
        else if (num_max > 0)
        {
            __setColor(num < num_max / 5 ? Palette.Red2 : Palette.Gold2);
            int width = num == num_max ? 76 : Math.Max(num > 0 ? 1 : 0, (int)(num * 76 / num_max));
            __fillRect(x + 4, y + 12, width, 8);
        }
        draw_ptn_sub(col == 4 ? LongFrame : GaugeFrame, x, y, f_scale, 100, 0);
    }

    /// <summary>Of 46 pixels. A factor in whole numbers serves small maxima; for large ones it would lose its digits.</summary>
    static int SmallWidth(long num, long num_max)
    {
        if (num == num_max) return 46;
        long width = num_max > 65536 ? num * 46 / num_max : 46 * 65536 / num_max * num / 65536;
        return (int)Math.Max(num > 0 ? 1 : 0, width);
    }

    void SmallFrame(int x, int y)
    {
        __setColor(Palette.Night1);
        uint dark = new Rgba(Palette.Night0).Packed, light = new Rgba(Palette.Gold2).Packed, shade = new Rgba(Palette.Gold1).Packed;
        Fill(x + 1, y, 52, 12, dark);
        Fill(x, y + 1, 54, 10, dark);
        Fill(x + 2, y + 1, 50, 1, light);
        Fill(x + 1, y + 2, 1, 8, light);
        Fill(x + 2, y + 10, 50, 1, shade);
        Fill(x + 52, y + 2, 1, 8, shade);
        __fillRect(x + 3, y + 3, 48, 6);
    }

    void LongGauge(long num, long num_max, int x, int y)
    {
        int full = get_ptn_width(LongBar);
        long width = num == num_max ? full : (long)full * 65536 / num_max * num >> 16;
        if (width == 0 && num > 0) width = 2;
        if (width > 0) Part(LongBar, 0, 0, (int)width, get_ptn_height(LongBar), x, y, (int)width, get_ptn_height(LongBar), 100, 100);
    }
}
