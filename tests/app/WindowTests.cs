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
}
