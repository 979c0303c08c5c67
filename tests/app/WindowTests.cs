using SkiaSharp;

namespace Tollmire.Tests.App;

public class WindowTests
{
    [WindowFact]
    public void The_first_frame_is_a_picture()
    {
        string folder = Directory.CreateTempSubdirectory().FullName, file = Path.Combine(folder, "shot.png");
        foreach (var (width, height) in ((int, int)[])[(1280, 720), (900, 900)])
        {
            using var play = new Play(window: true, width: width, height: height);
            play.Frames(1).Shot(file);
            using var picture = SKBitmap.Decode(file);
            Assert.Equal((width, height), (picture.Width, picture.Height));
            int colours = picture.Pixels.Distinct().Count();
            Assert.True(colours > 20, $"{colours} colours in {width} x {height}");
        }
        Directory.Delete(folder, true);
    }
}
