/*
 * Draws sheets for comparing the transitions by eye, one for each window shape, with a row for
 * each entry of `rows` and its moments from left to right. Transitions_as_pictures opens a Play
 * for each shape and hands the entries to Run, which steps the transition, lets Draw paint the
 * chosen frames and gives each picture back through a callback. All rows of a sheet share one
 * Play, so Run first undoes what the row before may have left.
 */
using SkiaSharp;
using Tollmire.Draw;

namespace Tollmire.Tests.Scenery;

/// <summary>All 22 transitions over a meadow, a row for each, twelve moments from its first frame to what it leaves.</summary>
public sealed class TransitionPictures
{
    const int Moments = 12, Width = 150;

    /// <summary>Kind, half the frames, and the two numbers that the kind takes.</summary>
    static readonly (int Kind, int Time, int First, int Second)[] rows =
    [
        (1, 10, 2, 2), (2, 10, 4, 0), (3, 10, 4, 0), (4, 10, 0, 0), (5, 10, 0, 0), (6, 12, 0, 0), (7, 10, 0, 0), (8, 10, 0, 0),
        (9, 10, 0, 0), (10, 10, 4, 5), (11, 6, 250, 300), (12, 6, 250, 300), (13, 10, 0, 0), (14, 10, 0, 0), (15, 10, 0, 0), (16, 10, 0, 0),
        (17, 10, 200, 0xFF0000), (18, 10, 200, 0), (19, 10, 0, 0), (20, 10, 0, 0), (21, 10, 150, 0), (22, 12, 0, 0),
    ];

    [WhenAskedFor]
    public void Transitions_as_pictures()
    {
        foreach (var (width, height) in ((int, int)[])[(1280, 720), (1080, 720), (960, 720)])
        {
            using var play = new Play(window: true, width: width, height: height);
            play.Frames(1);
            play.game.draw.image_set_png("set_053", 32);
            play.game.draw.image_set_png("set1_025", 39);
            int high = Width * height / width;
            using var sheet = SKSurface.Create(new SKImageInfo(Moments * (Width + 4), rows.Length * (high + 4)));
            sheet.Canvas.Clear(SKColors.Magenta);
            for (int row = 0; row < rows.Length; row++)
                Run(play, rows[row], (moment, picture) =>
                    sheet.Canvas.DrawBitmap(picture, SKRect.Create(moment * (Width + 4), row * (high + 4), Width, high)));
            sheet.Keep($"transitions-{width}");
        }
    }

    static void Run(Play play, (int Kind, int Time, int First, int Second) row, Action<int, SKBitmap> put)
    {
        DrawLayer draw = play.game.draw;
        // Some kinds leave the screen filled or the layer magnified, and that would show in the
        // next row.
        play.app.scr_flg[SavedGame.flg_screen_fill] = 0;
        play.game.draw.layer_zoom[1] = 1;
        if (row.Kind == Transition.BattleBegins) draw.efe_start(row.Kind, 2 * row.Time);
        else draw.efe_set(row.Kind, row.Time, row.First, row.Second, 0);
        for (int frame = 1, moment = 0; frame <= 2 * row.Time; frame++)
        {
            Assert.Equal(frame == 2 * row.Time, draw.disp_efe_ctrl());
            // Spreads the moments evenly from frame 1 to the last: with Time 10, moment 1 falls on
            // frame 1 + 19 / 11 = 2 and moment 11 on frame 20. A frame gives at most one picture,
            // so Time has to be 6 or more; with less, two moments would share a frame and the rest
            // of the row would stay empty.
            if (frame != 1 + moment * (2 * row.Time - 1) / (Moments - 1)) continue;
            Draw(play);
            using SKBitmap picture = play.Picture();
            put(moment++, picture);
        }
    }

    /// <summary>A field in small: its picture on a layer that can be magnified, and over it what covers the screen.</summary>
    static void Draw(Play play)
    {
        var draw = play.game.draw;
        draw.req_init();
        draw.g2d_req_init(draw.layer_zoom[1]);
        draw.SprReqSubF(draw.all_img[32], -68, -28, 0, 0, 214, 134, 4, 4);
        draw.req_flush();
        // Back to natural size, so that a zoom magnifies the field but neither the fill nor the
        // transition's own shapes.
        draw.g2d_req_init(1);
        if (play.app.scr_flg[SavedGame.flg_screen_fill] != 0)
            draw.fillRectRGB(0, 0, 720, 480, play.app.scr_flg[SavedGame.flg_screen_fill] == 1 ? 0xFF000000 : 0xFFFFFFFF);
        if (play.game.draw.efe_runs) play.game.draw.efe_draw();
        draw.req_flush();
        draw.req_end();
    }
}
