namespace Tollmire.Tests.App;

public class WindowTests
{
    [WindowFact]
    public void A_short_play_in_a_real_window()
    {
        using var play = new Play(window: true);
        play.Frames(1);
        play.Shot("/tmp/frame/first.png");
        play.Frames(30).Resize(900, 900).Frames(3);
        play.Shot("/tmp/frame/second.png");
    }
}
