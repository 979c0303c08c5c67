using SkiaSharp;

namespace Tollmire.Tests.App;

public class WindowTests
{
    [WindowFact]
    public void The_first_picture_fills_windows_of_any_shape()
    {
        using var play = new Play(window: true);
        play.Frames(1);
        foreach (var (width, height) in ((int, int)[])[(1280, 720), (900, 600), (1024, 768), (900, 900)])
        {
            using SKBitmap picture = play.Resize(width, height).Frames(1).Picture();
            Assert.Equal((width, height), (picture.Width, picture.Height));
            // Nothing in the game is pure black, only what it does not cover: a few columns, where the shape is not quite its own.
            Assert.InRange(picture.Pixels.Count(pixel => pixel == SKColors.Black), 0, 4 * height);
        }
    }

    [WindowFact]
    public void A_held_picture_shrinks_with_its_window()
    {
        using var play = new Play(window: true);
        play.Frames(3);
        play.host.Window.Focused = false;
        using SKBitmap whole = play.Frames(2).Picture();
        using SKBitmap small = play.Resize(640, 480).Frames(2).Picture();
        // Every second pixel of the large one, below a bar of 60 pixels.
        int alike = 0;
        for (int y = 0; y < 360; y += 10)
            for (int x = 0; x < 640; x += 10)
                if (Near(small.GetPixel(x, y + 60), whole.GetPixel(2 * x, 2 * y))) alike++;
        Assert.InRange(alike, 36 * 64 * 3 / 4, 36 * 64);
        Assert.Equal(SKColors.Black, small.GetPixel(320, 30));

        static bool Near(SKColor a, SKColor b) => Math.Abs(a.Red - b.Red) + Math.Abs(a.Green - b.Green) + Math.Abs(a.Blue - b.Blue) < 60;
    }
}
