using Tollmire.Draw;

namespace Tollmire.Tests.Drawing;

public sealed class SpriteTests : IDisposable
{
    const int Sheet = 52;
    readonly Sketch sketch = new();
    DrawLayer draw => sketch.draw;

    public void Dispose() => sketch.Dispose();

    /// <summary>The cut (100, 50, 20, 10), doubled to 40 x 20 at (10, 10).</summary>
    List<Quad> Sprite(float turn = 0, int flg = 0, int alpha = 100, int light = 100) =>
        sketch.Of(() => draw.SprReqSub(draw.all_img[Sheet], 10, 10, 100, 50, 20, 10, 0, 0, 200, 200, turn, 0, flg, alpha, light));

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
    [InlineData(0, 100, 50, 0xFF808080, false)]
    [InlineData(DrawLayer.SpriteAdd, 50, 100, 0x80FFFFFF, true)]
    [InlineData(DrawLayer.SpriteDark, 100, 50, 0xFF4D4D4D, false)] // 0.3, whatever the brightness
    public void Flags_set_colour_and_blending(int flg, int alpha, int light, uint colour, bool additive)
    {
        Quad quad = Sprite(0, flg, alpha, light).Single();
        Assert.Equal((colour, additive), (quad.Colour(), quad.Additive));
    }

    [Fact]
    public void Patterns_need_their_sheet()
    {
        Assert.Equal((0f, 0f, 44f, 44f), sketch.Of(() => draw.draw_ptn(31, 0, 0)).Single().Place);
        sketch.app.img_type_tbl[Sheet] = 0;
        draw.sprite_hanten_flg = 1;
        Assert.Empty(sketch.Of(() => draw.draw_ptn(31, 0, 0)));
        Assert.Equal(0, draw.sprite_hanten_flg); // or the next picture would be mirrored
        Assert.Single(sketch.Of(() => draw.draw_ptn_sub2(31, 0, 0, 100, 100, 0, 100, 100, 0, 0, 0, 0, 0, 0)));
        draw.Iimage_free(Sheet);
        Assert.Empty(sketch.Of(() => draw.draw_ptn_sub2(31, 0, 0, 100, 100, 0, 100, 100, 0, 0, 0, 0, 0, 0)));
        Assert.Equal(0, draw.get_ptn_width(31));
    }

    [Fact]
    public void The_mirror_lasts_for_one_pattern_and_turns_until_they_are_taken_back()
    {
        bool Mirrored(Quad q) => q.Cut.Item1 > q.Cut.Item2;
        draw.sprite_hanten_flg = 1;
        var quads = sketch.Of(() =>
        {
            draw.draw_ptn_sub2(31, 0, 0, 100, 100, 0, 100, 100, 0, 0, 0, 0, 0, 0);
            draw.draw_ptn(31, 0, 0);
            draw.draw_ptn(31, 0, 0);
            sketch.app.trans_mode = 4;
            draw.draw_ptn(31, 0, 0);
            sketch.app.trans_mode = 8;
            draw.draw_ptn(31, 0, 0);
        });
        Assert.Equal([true, true, false, true, false], quads.Select(Mirrored));
    }

    [Fact]
    public void A_sheet_of_the_language_comes_first_and_a_missing_one_leaves_the_cuts()
    {
        draw.image_ptn_set_name_png("set", 1, sketch.game.data.title_new_ptn, 727, 0, 120);
        Assert.Equal("eset_000", sketch.Of(() => draw.draw_ptn(727, 0, 0)).Single().Texture);
        draw.image_ptn_set_name_png("set", 1, null, -1, 999, 120);
        Assert.Equal((-1, 900), (draw.all_img[1], sketch.app.all_ptn[727 * 4 + 2]));
        Assert.Empty(sketch.Of(() => draw.draw_ptn(727, 0, 0)));
    }
}
