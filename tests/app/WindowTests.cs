using SkiaSharp;

namespace Tollmire.Tests.App;

public class WindowTests
{
    [WindowFact]
    public void A_short_play_in_a_real_window()
    {
        string folder = Directory.CreateTempSubdirectory().FullName, file = Path.Combine(folder, "shot.png");
        using var play = new Play(window: true);
        foreach (var (width, height) in ((int, int)[])[(1280, 720), (900, 900)])
        {
            play.Resize(width, height).Frames(300).Shot(file);
            using var picture = SKBitmap.Decode(file);
            Assert.Equal((width, height), (picture.Width, picture.Height));
            int colours = picture.Pixels.Distinct().Count();
            Assert.True(colours > 50, $"{colours} colours in {width} x {height}");
        }
        Directory.Delete(folder, true);
    }
}
