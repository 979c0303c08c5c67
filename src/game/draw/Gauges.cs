// Small horizontal gauges, each in a style of its own.
namespace Tollmire.Draw;

public sealed partial class DrawLayer
{
    const int GaugeFrame = 177, LongFrame = 264, LongBar = 265;

    /// <summary>num out of num_max, in a <see cref="GaugeStyle"/>.</summary>
    public void stat_gage_draw(long num, long num_max, int x, int y, int col)
    {
        if (col == GaugeStyle.Experience) SmallGauge(num, num_max, x, y, Palette.Gold2, Palette.Gold3);
        else if (col == GaugeStyle.Rank) SmallGauge(num, num_max, x, y, Palette.Grass3, Palette.Grass4);
        else if (col == GaugeStyle.Long) LongGauge(num, num_max, x, y);
        else HealthGauge(num, num_max, x, y);
    }

    void HealthGauge(long num, long num_max, int x, int y)
    {
        if (num_max > 0)
        {
            __setColor(num < num_max / 5 ? Palette.Red2 : Palette.Gold2);
            int width = num == num_max ? 76 : Math.Max(num > 0 ? 1 : 0, (int)(num * 76 / num_max));
            fillRect(x + 4, y + 12, width, 8);
        }
        draw_ptn(GaugeFrame, x, y);
    }

    void SmallGauge(long num, long num_max, int x, int y, int colour, int edge)
    {
        SmallFrame(x, y);
        if (num_max <= 0) return;
        __setColor(colour);
        int width = PartOf(46, num, num_max, least: 1);
        fillRect(x + 4, y + 4, width, 4);
        Fill(x + 4, y + 4, width, 1, new Rgba(edge).Packed);
    }

    /// <summary>Its bar is a picture that the frame covers at both ends.</summary>
    void LongGauge(long num, long num_max, int x, int y)
    {
        int full = get_ptn_width(LongBar), height = get_ptn_height(LongBar), width = num_max > 0 ? PartOf(full, num, num_max, least: 2) : 0;
        if (width > 0) Part(LongBar, 0, 0, width, height, x, y, width, height, 100, 100);
        draw_ptn(LongFrame, x, y);
    }

    /// <summary>Pixels out of so many. A factor in whole numbers serves small maxima; for large ones it would lose its digits.</summary>
    int PartOf(int pixels, long num, long num_max, int least)
    {
        if (num == num_max) return pixels;
        int width = num_max > 65536 ? (int)(num * pixels / num_max) : sys.fixmul(sys.fixdiv(pixels, num_max), num);
        return width == 0 && num > 0 ? least : width;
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
