/*
 * Checks the pool in which DrawLayer gathers its quads: what happens when it is full, how
 * neighbouring quads are joined into runs, how layers are opened, closed and emptied, and that
 * drawing takes no new memory when repeated. Most tests draw through Sketch.Of and look at the
 * quads, texts or runs it recorded. The test of layers calls the steps of a frame itself, because
 * their order is what it examines.
 */
using Tollmire.Draw;

namespace Tollmire.Tests.Drawing;

public sealed class PoolTests : IDisposable
{
    readonly Sketch sketch = new();
    DrawLayer draw => sketch.draw;

    public void Dispose() => sketch.Dispose();

    [Fact]
    public void An_overfull_pool_drops_the_rest_and_the_next_picture_is_whole()
    {
        var full = sketch.Of(() =>
        {
            // Leaves room for two quads: "four" loses its last two letters, and the picture after
            // it is dropped whole.
            for (int i = 0; i < DrawLayer.RequestMax - 2; i++) draw.fillRect(0, 0, 1, 1);
            draw.drawString("four", 0, 0);
            draw.draw_ptn(21, 0, 0);
        });
        Assert.Equal(DrawLayer.RequestMax, full.Count);
        Assert.Equal("fo", sketch.Texts);

        // The next picture starts with an empty pool, so nothing of the overflow remains.
        sketch.Of(() => draw.drawString("all of it", 0, 0));
        Assert.Equal("all of it", sketch.Texts);
    }

    [Fact]
    public void Only_neighbours_of_one_kind_share_a_run()
    {
        sketch.Of(() =>
        {
            draw.draw_ptn(21, 0, 0);
            draw.draw_ptn(22, 0, 0);
            draw.draw_ptn(400, 0, 0); // another sheet
            draw.SprReqSub(draw.all_img[44], 0, 0, 0, 0, 8, 8, added: true);
            draw.fillRect(0, 0, 1, 1);
            draw.draw_ptn(400, 0, 0);
        });
        // The first two pictures share a sheet and become one run. A change of sheet, of blending
        // or to no sheet at all begins another. The last picture has a sheet used before, but
        // joining it to that run would draw it too early.
        Assert.Equal([("set_006", false, 2), ("set_005", false, 1), ("set_005", true, 1), (null, false, 1), ("set_005", false, 1)],
            sketch.Runs.Select(r => (r.Texture?.Name, r.Additive, r.Quads)));
    }

    [Fact]
    public void Layers_follow_each_other_and_an_empty_one_stays_open()
    {
        draw.req_init();
        draw.g2d_req_init(1);
        draw.req_flush();
        // Nothing was drawn before the flush, so the layer isn't used up and the next rectangle
        // still lands in layer 1.
        Assert.Equal(1, draw.cam_layer);
        draw.fillRect(1, 0, 1, 1);
        draw.req_flush();
        draw.g2d_req_init(1);
        draw.fillRect(2, 0, 1, 1);
        draw.req_flush();
        draw.req_end();
        Assert.Equal((1f, 2f), (sketch.Layer(1)[0].Corners[0].X, sketch.Layer(2)[0].Corners[0].X));

        // Beginning a new frame must empty both layers, even though nothing is drawn in it yet.
        draw.req_init();
        Assert.Empty(sketch.Layer(1));
        Assert.Empty(sketch.Layer(2));
    }

    [Fact]
    public void Texts_keep_their_place_between_pictures()
    {
        var quads = sketch.Of(() =>
        {
            draw.draw_ptn(21, 0, 0);
            draw.drawString("a", 0, 0);
            draw.draw_ptn(21, 0, 0);
        });
        Assert.Equal(["set_006", "font", "set_006"], quads.Select(q => q.Texture));
    }

    [Fact]
    public void Drawing_the_same_again_takes_no_memory()
    {
        // Covers windows, texts, numbers, gauges and shapes in one frame. It also asks for a
        // number as text, so building a new string for the same number each time would be noticed.
        void Screen()
        {
            draw.req_init();
            draw.g2d_req_init(1);
            draw.window_draw(0, 0, 200, 100, 0x4004, 1, 100);
            draw.drawString_sub("The same text", 100, 10, DrawLayer.StrEdge | DrawLayer.StrCentre);
            draw.Spread("letter by letter", 100, 30, room: 0.1f, open: 1);
            draw.drawString(draw.get_str_large_num(-1234, 6), 10, 50);
            draw.draw_kazu(1234, 0, 100, 60);
            draw.draw_kazu_str_sub(-1234, 0, 100, 60, 1, DrawLayer.StrShadow);
            draw.stat_gage_draw(3, 10, 100, 80, 2);
            draw.drawCirclePoly(10, 10, 50, 50, 0);
            draw.fillRoundRectPoly(100, 60, 20, 20, 10, 10, 0);
            draw.drawRectPolyAng(10, 10, 50, 50, 0, 30);
            draw.req_flush();
            draw.req_end();
        }
        Assert.Equal(0, Litter.Of(Screen));
    }

    [Fact]
    public void A_step_that_broke_off_leaves_nothing_behind()
    {
        // Changes clipping, offset, blending, mirroring and turning without undoing any of it, as
        // a step does that ends halfway. RestoreState alone must bring everything back.
        draw.setClipPush();
        draw.setClip(10, 10, 20, 20);
        draw.CutPictures(false);
        draw.Set("draw_ofx", 5);
        draw.Blend(1);
        draw.Mirror(true);
        draw.Turn(1);
        draw.RestoreState();
        var quad = sketch.Of(() => draw.draw_ptn(21, 0, 0)).Single();
        Assert.Equal((0f, 0f, 40f, 40f), quad.Place);
        Assert.Equal(0xFFFFFFFF, quad.Colour());
        // The left edge of the cut lies before the right one, so the picture is not mirrored any
        // more.
        Assert.True(quad.Cut.Item1 < quad.Cut.Item2 && !quad.Additive);
    }
}
