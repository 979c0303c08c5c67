/*
 * Checks how pictures and numbered patterns become quads: clipping, mirroring, turning,
 * brightness, opacity and the lookup of sheets. The tests set the state of the layer first, then
 * draw through Sketch.Of and compare Place with the screen and Cut with the texture. xUnit creates
 * a new instance of the class for each case, so a clip, turn or deleted sheet left behind by one
 * does not reach the next.
 */
using Tollmire.Draw;
using Tollmire.Host;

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

    /// <summary>
    /// The sprite covers 10 to 50 by 10 to 30 at double size, so two units on the screen are one of
    /// the texture. A clip starting at x = 20 removes 10 units and moves u0 from 100 to 105.
    /// Mirrored, the left edge shows 120, and the same cut leaves 115.
    /// </summary>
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
        draw.Mirror(mirrored != 0);
        Quad quad = Sprite().Single();
        Assert.Equal((left, top, width, height), quad.Place);
        Assert.Equal((u0, u1, v0, v1), quad.Cut);
    }

    /// <summary>
    /// The first two clips only touch the sprite, at x = 50 and x = 10, and that already counts as
    /// outside. Turned by 90 degrees it covers x from 20 to 40, which is outside as well, but it is
    /// requested all the same.
    /// </summary>
    [Theory]
    [InlineData(50, 0, 10, 100, 0)]
    [InlineData(0, 0, 10, 100, 0)]
    [InlineData(0, 31, 100, 9, 0)]
    [InlineData(50, 0, 10, 100, 90)] // a turned one is never cut
    public void Outside_the_clip_rectangle_nothing_is_requested(int x, int y, int w, int h, float turn)
    {
        draw.setClip(x, y, w, h);
        Assert.Equal(turn == 0 ? 0 : 1, Sprite(turn).Count);
        // Without cutting, the unturned sprite is requested too, although it lies outside.
        draw.CutPictures(false);
        Assert.Single(Sprite(turn));
    }

    [Fact]
    public void A_sprite_turns_clockwise_about_the_middle_of_its_cut()
    {
        // The middle is (30, 20). A quarter turn swaps 40 x 20 for 20 x 40 around it, hence x from
        // 20 to 40 and y from 0 to 40.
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

    /// <summary>
    /// Corners 0 and 1 are the upper ones, 2 and 3 the lower ones, so each opacity has to appear
    /// twice in a row.
    /// </summary>
    [Theory]
    [InlineData(0, 50, 0x00FFFFFF, 0x80FFFFFF)]
    [InlineData(100, 50, 0xFFFFFFFF, 0xFFFFFFFF)] // opaque above, opaque below
    public void A_sprite_can_fade_from_edge_to_edge(int upper, int lower, uint above, uint below)
    {
        Quad quad = sketch.Of(() => draw.SprReqSubGrad(draw.all_img[Sheet], 0, 0, 0, 0, 20, 10, 100, 100, 0, false, upper, lower)).Single();
        Assert.Equal([above, above, below, below], Enumerable.Range(0, 4).Select(quad.Colour));
    }

    /// <summary>Pattern 31 is 44 x 44; a dizzy head of 64 x 44 turns about (32, 20) and not about its middle.</summary>
    [Theory]
    [InlineData(31, 0, 0, 0, 44, false)]
    [InlineData(31, 1, 0, 0, 44, false)]
    [InlineData(31, 4, 0, 0, 44, true)]
    [InlineData(31, 8, 0, 0, 44, false)]
    [InlineData(322, 0, 0, 0, 64, false)]
    [InlineData(322, 1, 8, -12, 44, false)]
    [InlineData(322, 2, 0, -4, 64, false)]
    public void Patterns_are_turned_by_quarters_and_mirrored(int ptn, short mode, int x, int y, int width, bool mirrored)
    {
        Quad quad = sketch.Of(() =>
        {
            draw.Turn(mode);
            draw.draw_ptn(ptn, 0, 0);
        }).Single();
        Assert.Equal((x, y, width), ((int)MathF.Round(quad.Place.Item1), (int)MathF.Round(quad.Place.Item2), (int)MathF.Round(quad.Place.Item3)));
        // The mirroring that comes from the mode must not stay behind in the flag that Mirror
        // sets.
        Assert.Equal((mirrored, false), (quad.Cut.Item1 > quad.Cut.Item2, draw.sprite_hanten_flg));
        Vertex upperLeft = quad.Corners[0];
        Assert.Equal(mode is 1 or 2, upperLeft.X > x + width / 2); // it has gone round
    }

    [Fact]
    public void Whole_pictures_go_by_the_number_of_their_slot_texture_or_pattern()
    {
        const int OtherSheet = 44;
        int texture = draw.all_img[Sheet];
        var quads = sketch.Of(() =>
        {
            draw._drawImageNum(Sheet, 5, 6);
            draw._drawImage(texture, 5, 6, 50, 50);
            // Here 200 + 31 stands for pattern 31, which is 44 wide: centred on 100 it starts at
            // 78, and at half size below at 89.
            draw._drawImageCenter(200 + 31, 100, 0);
            draw.draw_ptn_center(31, 100, 0, 50, 50);
            draw.draw_ptn_img(31, 0, 0, OtherSheet);
        });
        float width = draw.tex_getWidth(texture), height = draw.tex_getHeight(texture);
        Assert.Equal([(5f, 6f), (5f, 6f), (78f, 0f), (89f, 0f), (0f, 0f)], quads.Select(q => (q.Place.Item1, q.Place.Item2)));
        Assert.Equal((width / 2, height / 2), (quads[1].Place.Item3, quads[1].Place.Item4));
        // Pattern 31 keeps its own cut while the texture is taken from the other sheet.
        Assert.Equal((quads[2].Cut, "set_005"), (quads[4].Cut, quads[4].Texture));
    }

    [Fact]
    public void Patterns_need_their_sheet()
    {
        Assert.Equal((0f, 0f, 44f, 44f), sketch.Of(() => draw.draw_ptn(31, 0, 0)).Single().Place);
        // Without its sheet a pattern draws nothing and reports a width of 0, so layouts that add
        // up widths leave no room for it.
        draw.image_delete(Sheet);
        Assert.Empty(sketch.Of(() => draw.draw_ptn(31, 0, 0)));
        Assert.Equal(0, draw.get_ptn_width(31));
    }

    [Fact]
    public void A_sheet_of_the_language_comes_first_and_a_missing_one_leaves_the_cuts()
    {
        draw.image_ptn_set_name_png("set", 1, 0, sketch.game.data.title_new_ptn, 727);
        Assert.Equal("eset_000", sketch.Of(() => draw.draw_ptn(727, 0, 0)).Single().Texture);
        // A failed load leaves -1 in the slot, which stops the drawing, while the numbers of the
        // pattern from the load before stay in all_ptn.
        draw.image_ptn_set_name_png("set", 1, 999);
        Assert.Equal((-1, 900), (draw.all_img[1], sketch.game.draw.all_ptn[727 * 4 + 2]));
        Assert.Empty(sketch.Of(() => draw.draw_ptn(727, 0, 0)));
    }
}
