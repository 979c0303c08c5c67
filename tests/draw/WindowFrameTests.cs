/*
 * Checks window frames, gauges and icon buttons by the quads they produce. Window draws one frame
 * at a fixed place, and the tests vary its style bits, its colour number and the clock that drives
 * pulsing and blinking. The last test also goes through Input.Screen, because a button has to
 * answer a touch as well as be drawn.
 */
using Tollmire.Draw;

namespace Tollmire.Tests.Drawing;

public sealed class WindowFrameTests : IDisposable
{
    readonly Sketch sketch = new();
    DrawLayer draw => sketch.draw;

    public void Dispose() => sketch.Dispose();

    List<Quad> Window(int mode, int colour = 0, int light = 100) => sketch.Of(() => draw.window_draw(10, 20, 100, 50, mode, colour, light));

    [Theory]
    [InlineData(1, 0)]
    [InlineData(4, 9)]
    [InlineData(0x4010, 2)]
    [InlineData(0x40, 1)]
    [InlineData(0x80, 0)]
    [InlineData(0x600, 5)]
    public void A_window_fills_its_rectangle_and_no_more(int mode, int colour)
    {
        var corners = Window(mode, colour).SelectMany(q => q.Corners).ToList();
        Assert.Equal((10f, 110f, 20f, 70f), (corners.Min(c => c.X), corners.Max(c => c.X), corners.Min(c => c.Y), corners.Max(c => c.Y)));
    }

    /// <summary>
    /// Even with style 0 the call has an effect: the colour from __setColor is current again at
    /// full opacity, in place of the one from setColor.
    /// </summary>
    [Fact]
    public void Without_a_style_only_the_colour_comes_back()
    {
        draw.__setColor(0x00FF00);
        draw.setColor(0xFF0000, 10);
        Assert.Empty(Window(0));
        Assert.Equal((0x00FF00, 1f), (draw.req_col2.Rgb, draw.req_col2.a));
    }

    [Theory]
    [InlineData(0x4004, 0, 255)]
    [InlineData(0x4004, 4, 191)] // the pulse of what is under the cursor
    [InlineData(0x4004, 12, 255)]
    [InlineData(0x8004, 4, 77)]
    [InlineData(0x10C004, 2, 77)] // dark comes before blinking
    [InlineData(0x100004, 1, 128)]
    [InlineData(0x100004, 2, 255)]
    [InlineData(0x8001, 0, 255)] // message windows never change
    public void Brightness_follows_the_style(int mode, int time, int light)
    {
        sketch.game.sys.Set("sysTim", time);
        // The lowest byte of the last quad serves as the brightness: 191 is 75 percent of 255 and
        // 77 is 30 percent.
        Assert.Equal(light, (int)(Window(mode)[^1].Colour() & 0xFF));
    }

    /// <summary>
    /// A full bar is 76 long in style 0, 46 in style 2 and 160 in style 4. Fractions are dropped,
    /// 76 * 3 / 20 = 11.4 giving 11, but a tiny rest still shows while 0 shows nothing.
    /// </summary>
    [Theory]
    [InlineData(0, 3, 20, 11)]
    [InlineData(0, 1, 1000, 1)]
    [InlineData(0, 20, 20, 76)]
    [InlineData(2, 10, 40, 11)]
    [InlineData(2, 0, 40, 0)]
    [InlineData(2, 1_500_000, 2_000_000, 34)] // as exact for large numbers
    [InlineData(2, 65536, 65536, 46)]
    [InlineData(5, 10, 40, 11)]
    [InlineData(4, 1, 2, 80)]
    [InlineData(4, 1, 1000, 2)]
    [InlineData(4, 0, 1000, 0)]
    [InlineData(4, 7, 7, 160)]
    public void Gauges_are_as_long_as_what_is_left(int style, int now, int max, int width)
    {
        int top = style == 0 ? 12 : 4, height = style == 0 ? 8 : 4;
        var drawn = sketch.Of(() => draw.stat_gage_draw(now, max, 0, 0, style));
        // Bars are picked out by their place and lack of a texture, and their widths are added up,
        // so an empty gauge without a bar counts as 0. In style 4 the last quad is not part of the
        // bar.
        var bars = style == 4 ? drawn[..^1] : drawn.Where(q => q.Texture == null && q.Place is var (x, y, _, h) && (x, y, h) == (4, top, height));
        Assert.Equal(width, bars.Sum(b => b.Place.Item3));
    }

    [Theory]
    [InlineData(60, 1, 0xFF999999)]
    [InlineData(DrawLayer.Glowing, 2, 0x80808080)]
    public void An_icon_is_a_button_and_glows(int light, int quads, uint last)
    {
        var drawn = sketch.Of(() => draw.draw_menu_icon_button(31, 10, 10, 50, rgb_alpha: light));
        Assert.Equal((quads, quads == 2, last), (drawn.Count, drawn[^1].Additive, drawn[^1].Colour()));

        var screen = new Input.Screen();
        screen.Game.sys.char_font_set(1);
        screen.Shows(() => screen.Game.draw.draw_menu_icon_button(31, 100, 100, 50, KEY_DIR_0, ofx: -50, ofw: 100));
        // The touch at x = 52 lies left of the icon at 100 and counts because ofx moves the start
        // of the area to 50. The key may arrive in this step or the next, so both are joined.
        Assert.Equal(1L << KEY_DIR_0, screen.Down(52, 110).Game.input.joyNowTrg | screen.Step().Game.input.joyNowTrg);
    }
}
