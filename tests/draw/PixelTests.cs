/*
 * Draws in a real window and compares the pixels that come out, for things that recorded quads
 * can't show: seams, bars at the edges, magnified layers, sharp pictures and letters, and pictures
 * kept from frame to frame. Both forms of Picture lead to the one that opens a Play, runs the
 * frames and reads back the last. Tests give places in units of a screen of 720 x 480, while the
 * pixels read depend on the window's size.
 */
using SkiaSharp;
using Tollmire.Draw;

namespace Tollmire.Tests.Drawing;

/// <summary>What the graphics card makes of it, in a real window.</summary>
public class PixelTests
{
    /// <summary>
    /// For tests that need a single frame; the frame number is dropped.
    /// </summary>
    static SKBitmap Picture(int width, int height, Action<DrawLayer> draws) => Picture(width, height, 1, (draw, _) => draws(draw));

    /// <summary>The last of several frames.</summary>
    static SKBitmap Picture(int width, int height, int frames, Action<DrawLayer, int> draws)
    {
        using var play = new Play(window: true, width: width, height: height);
        DrawLayer draw = play.game.draw;
        play.game.sys.char_font_set(1);
        for (int frame = 1; frame <= frames; frame++)
        {
            // Each frame needs this order: the pool is emptied, layer 1 opened, the drawing done,
            // the layer closed and the frame ended. A test that wants another layer closes this
            // one itself.
            draw.req_init();
            draw.g2d_req_init(1);
            draws(draw, frame);
            draw.req_flush();
            draw.req_end();
            // Frames before the last are presented, so that they count as shown. The last is not,
            // and its picture is read straight afterwards.
            if (frame < frames) play.game.host.Present();
        }
        return play.Picture();
    }

    [WindowFact]
    public void Neighbours_meet_without_a_seam_at_every_scale()
    {
        // These sizes put edges between pixels: at 720 rows for 480 units, a piece 7 high ends at
        // 10.5 pixels.
        foreach (var (width, height) in ((int, int)[])[(1280, 720), (1024, 768), (1000, 667)])
        {
            // Half transparent pieces show a gap as a dark line, and an overlap as a bright one.
            using SKBitmap picture = Picture(width, height, draw =>
            {
                for (int x = 0; x < 720; x += 9)
                    for (int y = 0; y < 480; y += 7)
                        draw.fillRectRGB(x, y, 9, 7, 0x80FFFFFF);
            });
            // Only the middle half in each direction is looked at, so bars and outer edges play no
            // part. One colour must be left there.
            var middle = Enumerable.Range(width / 4, width / 2).SelectMany(x => Enumerable.Range(height / 4, height / 2).Select(y => picture.GetPixel(x, y)));
            Assert.Single(middle.Distinct());
        }
    }

    [WindowFact]
    public void No_thin_bar_is_left_beside_the_picture()
    {
        foreach (var (width, height) in ((int, int)[])[(1280, 720), (1000, 701)])
        {
            using SKBitmap picture = Picture(width, height, draw => draw.fillRectRGB(0, 0, 720, 480, 0xFFFFFFFF));
            Assert.Equal(SKColors.White, Assert.Single(picture.Pixels.Distinct()));
        }
        using SKBitmap wide = Picture(1400, 720, draw => draw.fillRectRGB(0, 0, 720, 480, 0xFFFFFFFF));
        // The picture begins at column 61, after black columns 0 to 60. With an equal bar on the
        // right it is 1400 - 122 = 1278 wide; in a window of 1280 that would leave one column on
        // each side, which the loop above expects to be filled.
        Assert.Equal((SKColors.Black, SKColors.White), (wide.GetPixel(60, 0), wide.GetPixel(61, 0)));
    }

    [WindowFact]
    public void A_layer_can_show_a_part_of_the_screen_magnified()
    {
        using SKBitmap picture = Picture(1440, 960, draw =>
        {
            // Layer 1 has to be closed before a second one with its own place and view can be
            // opened.
            draw.req_flush();
            draw.g2d_req_init(2, 100, 50, 200, 100, 360, 240); // sees 100 x 50 around the middle
            draw.FillScreen(0xFFFFFFFF);
            // The view runs from 310 to 410 and from 215 to 265, so this is its upper left
            // quarter.
            draw.fillRectRGB(310, 215, 50, 25, 0xFFFF0000);
        });
        // The layer takes 200 x 100 units, and the window has 2 x 2 pixels for each, hence the 4.
        // White and red both have full red and together fill the layer; pure red fills a quarter.
        Assert.Equal((200 * 100 * 4, 100 * 50 * 4), (picture.Pixels.Count(p => p.Red == 255), picture.Pixels.Count(p => p == SKColors.Red)));
        Assert.Equal((SKColors.Black, SKColors.Red, SKColors.Red, SKColors.White),
            (picture.GetPixel(199, 100), picture.GetPixel(200, 100), picture.GetPixel(399, 199), picture.GetPixel(400, 200)));
    }

    [WindowFact]
    public void Pixels_of_a_picture_become_whole_pixels_of_the_window()
    {
        const int Back = 50, Size = 44;
        using SKBitmap once = Picture(720, 480, draw => draw.draw_ptn(Back, 100, 100));
        using SKBitmap twice = Picture(1440, 960, draw => draw.draw_ptn(Back, 100, 100));
        // Whole division sends x = 0 and 1 to the same pixel of the small picture, so each of its
        // pixels must fill a block of 2 x 2.
        for (int x = 0; x < 2 * Size; x++)
            for (int y = 0; y < 2 * Size; y++)
                Assert.Equal(once.GetPixel(100 + x / 2, 100 + y / 2), twice.GetPixel(200 + x, 200 + y));
        // Two empty pictures would be equal as well; several colours show that something was
        // drawn.
        Assert.True(once.Pixels.Distinct().Count() > 5);
    }

    /// <summary>What does not change is copied from frame to frame, and must look as if it were drawn.</summary>
    [WindowFact]
    public void What_lies_still_looks_as_it_did_and_gives_way_at_once()
    {
        const int Back = 50, Long = 60;
        // With 61 the second picture stays at 120 through all 60 frames. With 60 it lies still for
        // 59 frames and jumps to 300 in the last, where a copy kept too long would show.
        foreach (int moves in (int[])[Long + 1, Long])
        {
            using SKBitmap after = Picture(1280, 720, Long, Draws), drawn = Picture(1280, 720, draw => Draws(draw, Long));
            // A pixel counts as different when red and green together are off by more than 2,
            // which leaves room for rounding.
            Assert.Equal(0, after.Pixels.Zip(drawn.Pixels)
                .Count(pair => Math.Abs(pair.First.Red - pair.Second.Red) + Math.Abs(pair.First.Green - pair.Second.Green) > 2));
            Assert.True(drawn.Pixels.Distinct().Count() > 5);

            void Draws(DrawLayer draw, int frame)
            {
                draw.draw_ptn(Back, 100, 100);
                draw.draw_ptn(Back, frame < moves ? 120 : 300, 130);
                // Moves 4 units in each frame, so something changes beside the pictures that lie
                // still.
                draw.fillRectRGB(4 * frame, 200, 30, 30, 0x80FF8000);
            }
        }
    }

    [WindowFact]
    public void Letters_are_drawn_at_the_size_of_the_window()
    {
        using SKBitmap large = Text(1080, 720, size: 32, at: 100), small = Text(720, 480, size: 48, at: 150);
        Assert.True(Letters(large).Distinct().Count() > 5);
        Assert.Equal(Letters(small), Letters(large));

        SKBitmap Text(int width, int height, int size, int at) => Picture(width, height, draw =>
        {
            draw.Set("font_size", size);
            draw.__setColor(0xFFFFFF);
            draw.drawString("Ag議", at, at);
        });
        // Reads a block of 120 x 60 pixels row by row, starting at pixel 150, 150, where both
        // texts begin.
        static IEnumerable<SKColor> Letters(SKBitmap picture) => Enumerable.Range(0, 120 * 60).Select(i => picture.GetPixel(150 + i % 120, 150 + i / 120));
    }
}
