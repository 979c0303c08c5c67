/*
 * Opens real windows and judges the pixels that Play.Picture reads back. One test walks from the
 * first start to the field and wants a new picture at each stage, one watches where the title
 * moves, and one compares the text in a window with that of a play without one. At 720 by 480 the
 * pixels of a picture share the coordinates of the taps, so buttons can be given as rectangles.
 * Difference puts a number on how far two pictures are apart.
 */
using SkiaSharp;

namespace Tollmire.Tests.Phases;

/// <summary>The way to the story in a real window.</summary>
public class WindowTests
{
    [WindowFact]
    public void Every_stage_is_a_picture()
    {
        using var play = new Play("ja", window: true, width: 720, height: 480);
        var app = play.app;
        var seen = new List<SKColor[]>();
        play.Frames(2);
        Look();
        play.Until(() => play.Phase == game_phase_first_notice).Frames(95);
        Look();
        play.Tap(360, 240).Until(() => play.Phase == game_phase_logo).Frames(8);
        Look();
        play.Tap(360, 240).ToTitle();
        play.Frames();
        SKColor[] title = Look();
        using var drawn = SKBitmap.Decode(SourceTree.Pictures + "/interface/views/title_ja.png");
        // The title may differ from the drawn picture by 6 of 255 on average, so it need not match
        // pixel for pixel.
        Assert.InRange(Difference(title, drawn.Pixels), 0, 6);
        play.Tap(352, 324).Frames(5);
        Look();
        play.Tap(275, 293).Frames(150);
        Look();
        play.TouchDown(300, 200).Until(() => play.Phase == game_phase_field).TouchUp(300, 200).Frames(40);
        Look();

        // Takes a picture and holds it against those before it. It is added to the list last, or
        // it would be compared with itself, differ by 0 and fail.
        SKColor[] Look()
        {
            using SKBitmap picture = play.Picture();
            SKColor[] pixels = picture.Pixels;
            // More than 8 colours rule out a blank or one-coloured window.
            Assert.True(pixels.Distinct().Count() > 8, $"picture {seen.Count} is nearly empty");
            Assert.All(seen, earlier => Assert.True(Difference(earlier, pixels) > 3));
            seen.Add(pixels);
            return pixels;
        }
    }

    /// <summary>The sun glints on the water and the lantern flickers, but nothing moves over the buttons.</summary>
    [WindowFact]
    public void The_title_glints_between_its_buttons()
    {
        const int Width = 720, Height = 480, Pictures = 10;
        SKRectI[] buttons = [new(20, 316, 204, 360), new(260, 316, 444, 360), new(500, 316, 684, 360), new(140, 368, 324, 412), new(380, 368, 564, 412)];
        using Play play = new Play(window: true, width: Width, height: Height).ToTitle().Frames(30);
        SKColor[] first = Pixels(), now;
        var moves = new HashSet<(int X, int Y)>();
        // Each picture is compared with the first one, not with its neighbour, and the set gathers
        // the places that differed at least once.
        for (int i = 0; i < Pictures; i++)
        {
            play.Frames(16);
            now = Pixels();
            // Pixels lie row by row: number 1445 is at x 5, y 2, since 1445 is 2 times 720 and 5.
            moves.UnionWith(Enumerable.Range(0, Width * Height).Where(at => now[at] != first[at]).Select(at => (at % Width, at / Width)));
        }
        // Below 100 places the title stands still; above 2000 more than glints and a flicker is
        // moving.
        Assert.InRange(moves.Count, 100, 2000);
        Assert.DoesNotContain(moves, at => Array.Exists(buttons, button => button.Contains(at.X, at.Y)));

        SKColor[] Pixels()
        {
            using SKBitmap picture = play.Picture();
            return picture.Pixels;
        }
    }

    /// <summary>A play that does not get to its place closes its window, or the next one would wait for ever.</summary>
    [WindowFact]
    public void What_a_window_shows_can_be_read()
    {
        Assert.Throws<PlayException>(() => Play.OnMap(1, "nowhere", window: true));
        using Play shown = new Play(window: true).ToTitle(), told = new Play().ToTitle();
        Assert.Contains("New Game", shown.Seen);
        Assert.Equal(told.Seen, shown.Seen);
    }

    /// <summary>Mean difference of a colour part, 0 to 255.</summary>
    static double Difference(SKColor[] a, SKColor[] b)
    {
        Assert.Equal(a.Length, b.Length);
        long sum = 0;
        for (int i = 0; i < a.Length; i++)
            sum += Math.Abs(a[i].Red - b[i].Red) + Math.Abs(a[i].Green - b[i].Green) + Math.Abs(a[i].Blue - b[i].Blue);
        // Each pixel adds three parts, hence the 3. Black against white gives 765 for one pixel,
        // and 765 / 3 / 1 is 255. The 3.0 keeps the fraction.
        return sum / 3.0 / a.Length;
    }
}
