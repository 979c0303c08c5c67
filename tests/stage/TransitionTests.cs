using Tollmire.Draw;
using Tollmire.Host;
using Tollmire.Host.Headless;

namespace Tollmire.Tests.Scenery;

public class TransitionTests
{
    const int Nothing = 0, Black = 1, White = 3, Before = 2;

    /// <summary>Kind, and what it leaves on a screen that was filled before.</summary>
    [Theory]
    [InlineData(1, Before), InlineData(2, Nothing), InlineData(3, Black), InlineData(4, Nothing), InlineData(5, Black), InlineData(6, Black)]
    [InlineData(7, Before), InlineData(8, Nothing), InlineData(9, Black), InlineData(10, Before), InlineData(11, Nothing), InlineData(12, Black)]
    [InlineData(13, Nothing), InlineData(14, Black), InlineData(15, Nothing), InlineData(16, White), InlineData(17, Before), InlineData(18, Before)]
    [InlineData(19, Nothing), InlineData(20, Black), InlineData(21, Before), InlineData(22, Black)]
    public void Every_transition_ends_on_its_last_frame_and_leaves_the_screen_as_it_should(int kind, int left)
    {
        using var play = new Play();
        var (draw, app) = (play.game.draw, play.app);
        foreach (int time in (int[])[0, 1, 7])
        {
            app.scr_flg[SavedGame.flg_screen_fill] = Before;
            // 0 and 99 are beyond what the blinking kinds know: scripts write such numbers freely.
            draw.efe_set(kind, time, kind == 21 ? 150 : 0, 99, 0);
            int frames = 0;
            do
            {
                Assert.True(draw.efe_runs);
                draw.efe_draw();
                frames++;
            }
            while (!draw.disp_efe_ctrl() && frames < 100);
            Assert.Equal((2 * Math.Max(time, 1), false), (frames, draw.efe_runs));
            Assert.Equal(left, app.scr_flg[SavedGame.flg_screen_fill]);
        }
        Assert.Equal(kind == 21 ? 1.5f : 1, play.game.draw.layer_zoom[1]);
    }

    /// <summary>Somebody else shakes the field and zooms it; every other kind, a new one too, has its picture.</summary>
    [Fact]
    public void Each_kind_is_seen()
    {
        using var play = new Play();
        foreach (int kind in typeof(Transition).GetFields().Select(kind => (int)kind.GetRawConstantValue()!))
        {
            bool seen = false;
            play.game.draw.efe_set(kind, 10, 4, 0, 0);
            while (!play.game.draw.disp_efe_ctrl()) seen |= Draw(play).Corners.Length > 0;
            Assert.Equal((kind, kind is not (Transition.Shake or Transition.Zoom)), (kind, seen));
        }
    }

    /// <summary>A gap between the last frame of a wipe and the black after it would flash.</summary>
    [Theory]
    [InlineData(1280, 720), InlineData(1080, 720), InlineData(960, 720), InlineData(700, 700)]
    public void Wipes_cover_the_whole_screen_of_any_shape(int width, int height)
    {
        using var play = new Play(width: width, height: height);
        var draw = play.game.draw;
        foreach (int kind in (int[])[Transition.BoxCloses, Transition.CombCloses, Transition.BlindsClose])
        {
            draw.efe_set(kind, 15, 100, 400, 0);
            for (int frame = 1; frame < 30; frame++) draw.disp_efe_ctrl();
            Assert.Equal((kind, 0), (kind, Uncovered(play)));
        }
        draw.efe_set(Transition.BoxOpens, 15, 100, 400, 0);
        Assert.Equal(0, Uncovered(play));
    }

    /// <summary>One of the rectangles of a transition after 5 of its 20 frames: x, y, width and height, as far as the window shows them.</summary>
    [Theory]
    [InlineData(2, 11, 202, 0, 38, 480), InlineData(3, 11, 220, 0, 22, 480), InlineData(6, 2, 0, 29, 720, 9), InlineData(6, 3, 0, 449, 720, 9)]
    [InlineData(8, 3, 630, 90, 90, 300), InlineData(9, 3, 690, 30, 30, 420), InlineData(11, 3, 344, 0, 376, 480), InlineData(12, 2, 0, 0, 75, 480)]
    [InlineData(19, 0, 0, 0, 578, 7), InlineData(19, 3, 158, 20, 562, 7), InlineData(20, 0, 0, 0, 332, 7), InlineData(20, 3, 396, 20, 324, 7)]
    [InlineData(19, 3, 158, 20, 694, 7, 1280), InlineData(12, 2, 0, 0, 94, 480, 1280)]
    public void Wipes_move_as_they_should(int kind, int index, int x, int y, int w, int h, int window = 1080)
    {
        using var play = new Play(width: window, height: 720);
        play.game.draw.efe_set(kind, 10, kind < 4 ? 4 : 250, kind < 4 ? 0 : 300, 0);
        for (int frame = 0; frame < 5; frame++) play.game.draw.disp_efe_ctrl();
        ReadOnlySpan<Vertex> corners = Draw(play).Corners[(4 * index)..];
        Assert.Equal((x, y, w, h), (corners[0].X, corners[0].Y, corners[2].X - corners[0].X, corners[2].Y - corners[0].Y));
    }

    /// <summary>The colour that covers the screen after 5 of 20 frames; white ones are added to what lies below.</summary>
    [Theory]
    [InlineData(13, 180, 0x000000), InlineData(14, 60, 0x000000), InlineData(15, 180, 0xFFFFFF), InlineData(16, 60, 0xFFFFFF)]
    [InlineData(17, 141, 0xFF8000), InlineData(18, 141, 0xFFFFFF)]
    public void Veils_thicken_and_thin(int kind, int alpha, int rgb)
    {
        using var play = new Play();
        play.game.draw.efe_set(kind, 10, 200, kind == 17 ? 0xFF8000 : 0, 0);
        for (int frame = 0; frame < 5; frame++) play.game.draw.disp_efe_ctrl();
        HeadlessLayer<Vertex> layer = Draw(play);
        Assert.Equal((new Rgba(rgb, alpha / 255f).Packed, rgb == 0xFFFFFF), (layer.Corners[0].Colour, layer.Runs[0].Additive));
    }

    static HeadlessLayer<Vertex> Draw(Play play)
    {
        var draw = play.game.draw;
        draw.req_init();
        draw.g2d_req_init(1);
        play.game.draw.efe_draw();
        draw.req_flush();
        return play.host.Graphics.Layers[0];
    }

    /// <summary>Points of a grid over the screen on which the transition draws nothing.</summary>
    static int Uncovered(Play play)
    {
        HeadlessLayer<Vertex> layer = Draw(play);
        int missed = 0;
        for (float y = 0.5f; y < play.game.sys.screen_height; y += 13)
            for (float x = 0.5f; x < play.game.sys.screen_width; x += 17)
                if (!Drawn(layer, x, y)) missed++;
        return missed;
    }

    static bool Drawn(HeadlessLayer<Vertex> layer, float x, float y)
    {
        for (int i = 0; i < layer.Corners.Length; i += 4)
            if (x >= layer.Corners[i].X && y >= layer.Corners[i].Y && x < layer.Corners[i + 2].X && y < layer.Corners[i + 2].Y) return true;
        return false;
    }

    [Fact]
    public void A_box_closes_on_the_hero_and_opens_where_the_warp_led()
    {
        using var play = new Play(width: 1080, height: 720);
        var (draw, app) = (play.game.draw, play.app);
        (app.gchr[0].x, app.gchr[0].y, play.game.map.scr.x) = (1064, 100, 1000);
        draw.efe_wait_set(WarpBox.Closing);
        draw.WarpWhenClosed(640, 320, 2);
        for (int frame = 1; frame < 8; frame++) Assert.False(draw.disp_efe_ctrl());
        // Left of the point, and under it: 1064 - 1000 + 32 and 480 - 132 pixels in 8 frames.
        Assert.Equal((96, 348), (play.game.draw.efe_para_fix[2] * 8 / 4096, play.game.draw.efe_para_fix[1] * 8 / 4096));
        Assert.True(draw.disp_efe_ctrl());
        Assert.Equal((640, 320, 2), (app.gchr[0].object_x, app.gchr[0].object_y, app.gchr[0].muki));
        Assert.Equal((Transition.BoxOpens, WarpBox.Opening, -1), (play.game.draw.efe_draw_flg, play.game.draw.efe_wait_pha, play.game.draw.efe_wait_worp_x));
        (app.gchr[0].x, play.game.map.scr.x) = (640, 300); // the view jumps after him
        Assert.False(draw.disp_efe_ctrl());
        Assert.Equal(372, play.game.draw.efe_para_fix[2] * 8 / 4096);
        while (!draw.disp_efe_ctrl()) { }
        Assert.Equal((0, WarpBox.None), (play.game.draw.efe_draw_flg, play.game.draw.efe_wait_pha));
    }

    /// <summary>One would see the hero at the door for a moment, and then somewhere else.</summary>
    [Fact]
    public void A_story_event_that_covers_the_screen_begins_in_the_dark()
    {
        using var play = new Play().ToTitle();
        play.game.draw.ArriveBehindBox();
        bool opened = false;
        play.EachFrame = () => opened |= play.game.draw.efe_draw_flg == Transition.BoxOpens;
        play.ToMap(21, "world", "v21=35 q38=2 q39=1", scenes: true);
        Assert.Equal((28, false), (play.app.scr_hensu[SavedGame.hensu_event_id], opened));
    }

    /// <summary>Where a scene leads to it, too: the hero would stand in the sea before his ferry is there.</summary>
    [Fact]
    public void So_does_one_to_which_a_scene_leads()
    {
        using var play = Play.OnMap(10, "cascafalls", "v20=45");
        bool sails = false, opened = false;
        play.EachFrame = () =>
        {
            if (play.app.scr_hensu[SavedGame.hensu_map] != 0) return;
            sails = true;
            opened |= play.game.draw.efe_draw_flg == Transition.BoxOpens;
        };
        play.WalkBefore(26, 20).Press("enter").PastScenes();
        Assert.Equal((true, false), (sails, opened));
    }
}
