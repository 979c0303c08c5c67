using SDL;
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
    }

    static bool Near(SKColor a, SKColor b) => Math.Abs(a.Red - b.Red) + Math.Abs(a.Green - b.Green) + Math.Abs(a.Blue - b.Blue) < 60;

    /// <summary>The game holds still, so nobody but the window itself can bring its pictures and letters back.</summary>
    [WindowFact]
    public unsafe void What_the_graphics_card_has_lost_comes_back()
    {
        using Play play = new Play(window: true).ToTitle().Frames(40);
        play.host.Window.Focused = false;
        using SKBitmap before = play.Frames(2).Picture();
        var lost = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_RENDER_DEVICE_LOST };
        SDL3.SDL_PushEvent(&lost);
        using SKBitmap after = play.Frames(2).Picture();
        Assert.Equal(before.Pixels, after.Pixels);

        // And the game goes on with it.
        play.host.Window.Focused = true;
        Assert.Contains("New Game", play.Frames(5).Seen);
        using SKBitmap later = play.Picture();
        Assert.InRange(later.Pixels.Zip(before.Pixels).Count(pair => Near(pair.First, pair.Second)), later.Pixels.Length * 9 / 10, later.Pixels.Length);
    }

    /// <summary>Where nothing but the processor can draw, a battle has everything that is difficult for it: light, shadows, mirrored figures.</summary>
    [WindowFact]
    public void It_looks_the_same_without_a_graphics_card()
    {
        SKColor[] Battle(string renderer)
        {
            using Play play = new Play(window: true, width: 1440, height: 960, renderer: renderer).Battle(group: 0, seed: 1, level: 5).Frames(60);
            using SKBitmap picture = play.Picture();
            return picture.Pixels;
        }
        SKColor[] usual = Battle("opengl"), plain = Battle("software");
        Assert.InRange(usual.Zip(plain).Count(pair => Near(pair.First, pair.Second)), usual.Length * 99 / 100, usual.Length);
    }
}
