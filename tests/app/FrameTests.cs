/*
 * Checks how steps keep to time, how hidden steps are packed into a frame, and how the game
 * recovers when a step throws. Each test drives its own Play frame by frame and reads the host's
 * clock, the step counter or the drawing state.
 */
using Tollmire.App;
using Tollmire.Menu;

namespace Tollmire.Tests.App;

public class FrameTests
{
    [Theory]
    [InlineData(0)]
    [InlineData(0.010)]
    [InlineData(0.0156)]
    public void Thirty_steps_a_second_on_any_clock(double grain)
    {
        using var play = new Play();
        play.Frames(10).host.Clock.Grain = grain;
        double begin = play.host.Clock.Seconds;
        play.Frames(300);
        // 300 frames at 30 a second are 10 seconds, whatever the clock's grain.
        Assert.InRange(play.host.Clock.Seconds - begin, 9.95, 10.05);
    }

    [Fact]
    public void Hidden_steps_run_within_one_frame()
    {
        using var play = new Play();
        play.Until(() => play.Phase == game_phase_first_notice).Frames(5);
        int before = play.game.sys.sysTim;
        play.game.sys.Hide(2);
        play.Frames();
        // The counter gains four in the frame after Hide(2), then one again, so the hiding ends by
        // itself.
        Assert.Equal(4, play.game.sys.sysTim - before);
        play.Frames();
        Assert.Equal(5, play.game.sys.sysTim - before);
    }

    sealed class BrokenScreen(gameSystem game) : Screen(game)
    {
        public override Text Title => default;
        public override void Step() => throw new InvalidOperationException();
        public override void Draw() { }
    }

    [Fact]
    public void A_step_that_breaks_off_is_told_once_and_the_game_goes_on()
    {
        using var play = new Play { AllowFailures = true };
        var (app, draw) = (play.app, play.game.draw);
        play.ToTitle();
        play.game.sys.GoTo(game_phase_over_title);
        play.game.menu.add_menu(new BrokenScreen(play.game));
        // Leaves a pushed clip and a shifted origin behind, which the game must have put back
        // after the failure.
        draw.setClipPush();
        draw.Set("draw_ofx", 5000);
        play.Frames(10);
        Assert.Single(play.host.Machine.Reports.Keys, key => key.StartsWith(AppFrame.Failure));
        Assert.Equal((play.game.sys.screen_ofx, 0), (draw.draw_ofx, draw.save_clip_idx));

        // Setting up the title again must lead to a working menu.
        play.game.sys.GoTo(game_phase_title_setup);
        play.ToTitle();
        Assert.Contains("New Game", play.Seen);
    }
}
