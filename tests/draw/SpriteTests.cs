using Tollmire.Draw;

namespace Tollmire.Tests.Drawing;

public sealed class SpriteTests : IDisposable
{
    const int Sheet = 52;
    readonly Sketch sketch = new();
    DrawLayer draw => sketch.draw;

    public void Dispose() => sketch.Dispose();

    /// <summary>The cut (100, 50, 20, 10), doubled to 40 x 20 at (10, 10).</summary>
    List<Quad> Sprite(float turn = 0, bool added = false, int alpha = 100, int light = 100) =>
        sketch.Of(() => draw.SprReqSub(draw.all_img[Sheet], 10, 10, 100, 50, 20, 10, 200, 200, turn, added, alpha, light));

    [Theory]
    [InlineData(0, 0, 100, 100, 0, 10, 10, 40, 20, 100, 120, 50, 60)] // nothing to cut
    [InlineData(20, 0, 100, 100, 0, 20, 10, 30, 20, 105, 120, 50, 60)] // on the left
    [InlineData(20, 0, 100, 100, 1, 20, 10, 30, 20, 115, 100, 50, 60)] // mirrored, the other end of the cut goes
    [InlineData(0, 0, 30, 100, 0, 10, 10, 20, 20, 100, 110, 50, 60)] // on the right
    [InlineData(0, 0, 30, 100, 1, 10, 10, 20, 20, 120, 110, 50, 60)]
    [InlineData(0, 14, 100, 10, 0, 10, 14, 40, 10, 100, 120, 52, 57)] // above and below
    public void Clipping_cuts_picture_and_texture_alike(int x, int y, int w, int h, byte mirrored,
        float left, float top, float width, float height, float u0, float u1, float v0, float v1)
    {
        draw.setClip(x, y, w, h);
        draw.sprite_hanten_flg = mirrored;
        Quad quad = Sprite().Single();
        Assert.Equal((left, top, width, height), quad.Place);
        Assert.Equal((u0, u1, v0, v1), quad.Cut);
    }

    [Theory]
    [InlineData(50, 0, 10, 100, 0)]
    [InlineData(0, 0, 10, 100, 0)]
    [InlineData(0, 31, 100, 9, 0)]
    [InlineData(50, 0, 10, 100, 90)] // a turned one is never cut
    public void Outside_the_clip_rectangle_nothing_is_requested(int x, int y, int w, int h, float turn)
    {
        draw.setClip(x, y, w, h);
        Assert.Equal(turn == 0 ? 0 : 1, Sprite(turn).Count);
        draw.clip_enable_flg = false;
        Assert.Single(Sprite(turn));
    }

    [Fact]
    public void A_sprite_turns_clockwise_about_the_middle_of_its_cut()
    {
        Quad quad = Sprite(turn: 90).Single();
        var (x, y, w, h) = quad.Place;
        Assert.Equal((20f, 0f, 20f, 40f), (MathF.Round(x, 3), MathF.Round(y, 3), MathF.Round(w, 3), MathF.Round(h, 3)));
        Assert.Equal((40f, 0f), (MathF.Round(quad.Corners[0].X, 3), MathF.Round(quad.Corners[0].Y, 3))); // upper left is now upper right
    }

    [Theory]
    [InlineData(false, 100, 50, 0xFF808080)]
    [InlineData(true, 50, 100, 0x80FFFFFF)]
    public void Sprites_have_brightness_opacity_and_a_way_to_lie_over_others(bool added, int alpha, int light, uint colour)
    {
        Quad quad = Sprite(0, added, alpha, light).Single();
        Assert.Equal((colour, added), (quad.Colour(), quad.Additive));
    }

    [Fact]
    public void Patterns_need_their_sheet()
    {
        Assert.Equal((0f, 0f, 44f, 44f), sketch.Of(() => draw.draw_ptn(31, 0, 0)).Single().Place);
        draw.image_delete(Sheet);
        Assert.Empty(sketch.Of(() => draw.draw_ptn(31, 0, 0)));
        Assert.Equal(0, draw.get_ptn_width(31));
    }

    [Fact]
    public void A_sheet_of_the_language_comes_first_and_a_missing_one_leaves_the_cuts()
    {
        draw.image_ptn_set_name_png("set", 1, 0, sketch.game.data.title_new_ptn, 727);
        Assert.Equal("eset_000", sketch.Of(() => draw.draw_ptn(727, 0, 0)).Single().Texture);
        draw.image_ptn_set_name_png("set", 1, 999);
        Assert.Equal((-1, 900), (draw.all_img[1], sketch.app.all_ptn[727 * 4 + 2]));
        Assert.Empty(sketch.Of(() => draw.draw_ptn(727, 0, 0)));
    }
}
