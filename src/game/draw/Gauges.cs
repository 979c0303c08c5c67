// Small horizontal gauges: hit points of enemies (style 0), and experience (2).
namespace Tollmire.Draw;

public sealed partial class DrawLayer
{
    const int Experience = 2, GaugeFrame = 177;

    /// <summary>num out of num_max.</summary>
    public void stat_gage_draw(long num, long num_max, int x, int y, int col)
    {
        if (col == Experience)
        {
            SmallFrame(x, y);
            if (num_max <= 0) return;
            __setColor(Palette.Gold2);
            int width = SmallWidth(num, num_max);
            fillRect(x + 4, y + 4, width, 4);
            Fill(x + 4, y + 4, width, 1, new Rgba(Palette.Gold3).Packed);
            return;
        }
        if (num_max > 0)
        {
            __setColor(num < num_max / 5 ? Palette.Red2 : Palette.Gold2);
            int width = num == num_max ? 76 : Math.Max(num > 0 ? 1 : 0, (int)(num * 76 / num_max));
            fillRect(x + 4, y + 12, width, 8);
        }
        draw_ptn(GaugeFrame, x, y);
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
        fillRect(x + 3, y + 3, 48, 6);
    }
}
