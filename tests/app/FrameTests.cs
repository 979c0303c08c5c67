namespace Tollmire.Tests.App;

public class FrameTests
{
    [Fact]
    public void Thirty_steps_a_second_on_a_coarse_clock()
    {
        using var play = new Play();
        double begin = play.host.Clock.Seconds;
        play.Frames(300);
        Assert.InRange(play.host.Clock.Seconds - begin, 9.95, 10.05);
    }
}
