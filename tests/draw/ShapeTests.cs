/*
 * Checks where the drawing layer's fills, lines, borders and round shapes land and which colours
 * they get. Each test builds its own Sketch, draws inside Of and reads the quads back in the order
 * of drawing. Place is measured from the 720 x 480 picture, so a window's margins show up as
 * negative positions, while Corners still include those margins. Clip, blending and colour are
 * state of the layer and last from one call to the next.
 */
namespace Tollmire.Tests.Drawing;

public class ShapeTests
{
    /// <summary>
    /// At 1280 x 720 the 480 rows are scaled by 1.5, which leaves room for 853 columns. Half of the
    /// 133 spare ones, in whole units, is 66, and 720 + 2 * 66 makes 852.
    /// </summary>
    [Theory]
    [InlineData(1280, 720, 480, -66, 0, 852, 480)] // margins at the sides
    [InlineData(800, 800, 480, 0, -120, 720, 720)] // above and below
    [InlineData(1280, 720, 479, 0, 0, 720, 479)] // not a full screen
    public void A_full_screen_covers_the_margins(int width, int height, int filled, float x, float y, float w, float h)
    {
        using var sketch = new Sketch(width: width, height: height);
        Assert.Equal((x, y, w, h), sketch.Of(() => sketch.draw._fillRect(0, 0, 720, filled)).Single().Place);
        Assert.Equal((x, y, w, h), sketch.Of(() => sketch.draw.fillRectRGB(0, 0, 720, filled, 0x80000000)).Single().Place);
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(720, 901)] // an odd number of rows beside the 480
    public void Borders_cover_nothing_of_the_picture(int width, int height)
    {
        using var sketch = new Sketch(width: width, height: height);
        sketch.game.sys.Frame(); // the start image alone
        sketch.game.sys.Frame();
        // The last four quads of the frame are the borders. One and the same side must hold for
        // all corners of a border, because corners beyond different sides could still span the
        // picture.
        Assert.All(sketch.Layer(1)[^4..], border =>
        {
            Assert.Equal(0xFF000000, border.Colour());
            Assert.True(border.Corners.All(c => c.X <= 0) || border.Corners.All(c => c.X >= sketch.draw.disp_width)
                || border.Corners.All(c => c.Y <= 0) || border.Corners.All(c => c.Y >= sketch.draw.disp_height));
        });
    }

    [Fact]
    public void A_clip_rectangle_ends_with_the_screen_and_comes_back_from_the_stack()
    {
        using var sketch = new Sketch(width: 1280);
        var draw = sketch.draw;
        (int, int, int, int) Clip() => (draw.clip_x, draw.clip_y, draw.clip_w, draw.clip_h);
        Assert.Equal((-66, 0, 852, 480), Clip());
        // Of the columns from -100 to 200, the 34 left of the screen's edge at -66 are lost, so
        // 300 becomes 266.
        draw.setClip(-100, 0, 300, 480);
        Assert.Equal((-66, 0, 266, 480), Clip());
        draw.setClip(700, 400, 300, 300);
        Assert.Equal((700, 400, 152, 80), Clip());

        for (int i = 0; i < 12; i++) // two more than the stack holds
        {
            draw.setClipPush();
            draw.setClip(i, 24, 100, 100);
        }
        // The first rectangle saved has to come back, so pushes beyond the limit must not displace
        // the oldest entry. One more pop, on the empty stack, changes nothing.
        for (int i = 0; i < 12; i++) draw.setClipPop();
        Assert.Equal((700, 400, 152, 80), Clip());
        draw.setClipPop();
        Assert.Equal((700, 400, 152, 80), Clip());
    }

    [Fact]
    public void Fills_are_cut_coloured_and_added()
    {
        using var sketch = new Sketch();
        var draw = sketch.draw;
        draw.setClip(10, 10, 20, 20);
        var quads = sketch.Of(() =>
        {
            // The clip spans 10 to 30, which leaves 5 x 20 of this fill, yet the new edges carry
            // the full end colours. The last argument picks the direction: 0 runs downwards, 1 to
            // the right.
            draw.fillRectGradationRGB(0, 0, 15, 100, 0xFF0000, 0x0000FF, 100, 0, 0);
            draw.fillRectGradationRGB(20, 20, 5, 5, 0xFF0000, 0x0000FF, 100, 0, 1);
            // It ends at x = 10, just where the clip starts, so it adds no quad and the two
            // blended fills stay at 2 and 3.
            draw.fillRect(0, 0, 10, 30); // outside
            draw.Blend(1);
            draw.fillRectRGB(10, 10, 1, 1, 0x80123456);
            draw.Blend(0);
            draw.fillRectRGB(10, 10, 1, 1, 0x80123456);
        });
        Assert.Equal((10f, 10f, 5f, 20f), quads[0].Place);
        Assert.Equal([0xFFFF0000, 0xFFFF0000, 0x000000FF, 0x000000FF], Enumerable.Range(0, 4).Select(quads[0].Colour));
        Assert.Equal([0xFFFF0000, 0x000000FF, 0x000000FF, 0xFFFF0000], Enumerable.Range(0, 4).Select(quads[1].Colour));
        Assert.Equal([(0x80123456, true), (0x80123456, false)], quads.Skip(2).Select(q => (q.Colour(), q.Additive)));
    }

    /// <summary>
    /// A distance of 10 gives a length of 11.4. Leading left, the quad spans -0.4 to 11, so the
    /// starting pixel from 10 to 11 stays covered.
    /// </summary>
    [Theory]
    [InlineData(20, 10, 10, 10, 11.4f, 1)]
    [InlineData(10, 20, 10, 10, 1, 11.4f)]
    [InlineData(0, 10, -0.4f, 10, 11.4f, 1)]
    public void Lines_lead_from_end_to_end(int toX, int toY, float x, float y, float w, float h)
    {
        using var sketch = new Sketch();
        var place = sketch.Of(() => sketch.draw._drawLine(10, 10, toX, toY)).Single().Place;
        Assert.Equal((x, y, w, h), (MathF.Round(place.Item1, 3), MathF.Round(place.Item2, 3), MathF.Round(place.Item3, 3), MathF.Round(place.Item4, 3)));
    }

    [Fact]
    public void Round_shapes_keep_to_their_size_and_have_no_corners()
    {
        using var sketch = new Sketch();
        var draw = sketch.draw;
        Assert.Equal(20, sketch.Of(() => draw.drawCirclePoly(10, 10, 50, 50, 0)).Count);
        Assert.Equal(6, sketch.Of(() => draw.drawCirclePoly(10, 10, 50, 50, 0, 0, 90)).Count);
        foreach (Action shape in (Action[])
            [() => draw.fillRoundRectPoly(100, 60, 20, 20, 10, 10, 0xFFFFFF, 50), () => draw.fillCirclePoly(50, 30, 60, 40, 0xFFFFFF, alpha: 50)])
        {
            var quads = sketch.Of(shape);
            var corners = quads.SelectMany(q => q.Corners).ToList();
            // The rounded rectangle takes size and corner radii before its position, the ellipse
            // its radii before its centre; both fill 10 to 110 by 10 to 70.
            Assert.Equal((10f, 110f, 10f, 70f), (corners.Min(c => c.X), corners.Max(c => c.X), corners.Min(c => c.Y), corners.Max(c => c.Y)));
            Assert.DoesNotContain(corners, c => c.X < 12 && c.Y < 12 || c.X > 108 && c.Y > 68);
            Assert.All(quads, q => Assert.Equal(0x80FFFFFF, q.Colour()));
        }
    }
}
