/*
 * Resizes a running game and checks the screen it chooses around its 720 by 480 picture. A window
 * of 1280 by 800 keeps the height of 480, gets 480 * 1.6 = 768 in width, and so (768 - 720) / 2 =
 * 24 at the left.
 */
namespace Tollmire.Tests.App;

public class ScreenTests
{
    [Theory]
    [InlineData(1920, 1080, 852, 480, 66, 0)]
    [InlineData(2000, 1000, 852, 480, 66, 0)]
    [InlineData(1280, 800, 768, 480, 24, 0)]
    [InlineData(1080, 720, 720, 480, 0, 0)]
    [InlineData(1024, 768, 720, 540, 0, 30)]
    [InlineData(500, 1000, 720, 1440, 0, 480)]
    [InlineData(20, 1040, 720, 2880, 0, 1200)]
    public void The_screen_fills_a_window_pulled_into_any_shape(int width, int height, int screenWidth, int screenHeight, int left, int top)
    {
        using var play = new Play();
        play.Frames(10).Resize(width, height).Frames();
        var sys = play.game.sys;
        Assert.Equal((screenWidth, screenHeight, left, top), (sys.screen_width, sys.screen_height, sys.screen_ofx, sys.screen_ofy));
        Assert.Equal((left, top), (play.game.draw.draw_ofx, play.game.draw.draw_ofy));
    }
}
