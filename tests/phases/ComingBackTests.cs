/*
 * Takes the game from its start to the field and disturbs it in one phase after another, then
 * checks that picture, music and clock carry on. Try makes the disturbance and leaves the loss of
 * the window to BeAway, which also requires complete standstill meanwhile. The other tests cover a
 * window that returns behind another one, leaving for the title during a scripted step, and a
 * window that never had the focus.
 */
using Tollmire.Host;

namespace Tollmire.Tests.Phases;

/// <summary>Whatever happens to the window or the gamepad, and whenever: the game goes on where it was, with its music.</summary>
public class ComingBackTests
{
    [Theory]
    [InlineData("minimise")]
    [InlineData("another window")]
    [InlineData("resize")]
    [InlineData("unplug")]
    public void In_every_phase_on_the_way(string what)
    {
        using var play = new Play();
        var app = play.app;
        ISource music = play.host.Sound.Sources[0];
        play.Frames(4);
        // Without an argument Try expects silence beforehand and asks nothing of the music
        // afterwards.
        Try();
        play.Until(() => play.Phase == game_phase_first_notice).Frames(95);
        Try();
        play.Tap(360, 240).Until(() => play.Phase == game_phase_logo).Frames(10);
        Try();
        play.Until(() => play.Phase == game_phase_title_menu).Frames(20);
        Try("bgm_01");
        play.Tap(360, 240).Frames(10);
        Try("bgm_01");
        play.Press("escape").Frames(5);
        Try("bgm_01");
        play.Press("escape").Frames(10);
        // Two presses of escape have to end in the menu again, or the tap that follows would miss
        // New Game.
        Assert.Contains("New Game", play.Seen);
        play.Tap(352, 324).Frames(5);
        Try("bgm_01");
        Assert.Contains("Difficulty Select", play.Seen);
        play.Tap(275, 293).Frames(200);
        Try("bgm_09");
        Assert.Equal(game_phase_pictures, play.Phase);
        // The finger stays down until the map loads and is lifted only then.
        play.TouchDown(300, 200).Until(() => play.Phase == game_phase_map_load_wait).TouchUp(300, 200);
        Try();
        play.Until(() => play.Phase == game_phase_field).Frames(20);
        // Whatever this map plays is taken as expected, so the test does not depend on the name of
        // its piece.
        Try(music.Clip?.Name);
        Assert.Equal(game_phase_field, play.Phase);

        void Try(string? heard = null)
        {
            Assert.Equal(heard, music.Playing ? music.Clip?.Name : null);
            long clock = play.game.sys.now_get_game_time();
            if (what == "resize") play.Resize(900, 900).Frames(2).Resize(1280, 720);
            else if (what == "unplug")
            {
                // The direction is still held when the pad goes, so no release ever arrives; the
                // game must drop it by itself, or the hero would walk on.
                play.host.Controls.Down("pad right");
                play.Frames(2).host.Controls.Unplug();
                play.Frames(2);
                Assert.Equal(0, play.game.input.joy & DEF_KEY_MOVE);
            }
            else BeAway(clock);
            // Gives sound and picture some frames to return before they are checked.
            play.Frames(16);
            Assert.True(heard == null || music.Playing && music.Clip?.Name == heard, $"{what}: no music in phase {play.Phase}");
            Assert.NotEqual(0, play.host.Graphics.Layers.Sum(layer => layer.Corners.Length));
        }

        void BeAway(long clock)
        {
            var window = play.host.Window;
            // Negative slots hold no picture. Those loaded now must all be there again after the
            // return.
            int[] pictures = [.. play.game.draw.all_img.Where(slot => slot >= 0)];
            window.Minimised = what == "minimise";
            window.Focused = false;
            // One frame lets the game notice the loss. Only then is the state taken that 300
            // further frames may not change.
            play.Frames();
            var before = (play.Phase, play.game.sys.sysTim, play.Seen);
            play.Frames(300);
            Assert.Equal(before, (play.Phase, play.game.sys.sysTim, play.Seen));
            Assert.False(music.Playing);
            if (window.Minimised) Assert.Equal(-1, play.game.draw.all_img[52]); // others can use the memory meanwhile
            (window.Minimised, window.Focused) = (false, true);
            play.Frames(12);
            Assert.Empty(pictures.Except(play.game.draw.all_img));
            // The clock may advance by the frames around the break, but not by the 300 spent away.
            Assert.InRange(play.game.sys.now_get_game_time() - clock, 0, 1000);
        }
    }

    /// <summary>Another window is still in front. The game shows itself all the same, and holds still.</summary>
    [Fact]
    public void A_window_that_comes_back_behind_another_one_has_its_picture()
    {
        using Play play = new Play().ToField();
        string seen = play.Seen;
        long clock = play.game.sys.now_get_game_time();
        (play.host.Window.Minimised, play.host.Window.Focused) = (true, false);
        play.Frames(300).host.Window.Minimised = false;
        // The frames after the return draw the picture; from this step on, the counter has to
        // stand still until the focus is back.
        int step = play.Frames(12).game.sys.sysTim;
        Assert.Equal(seen, play.Seen);
        Assert.True(play.host.Graphics.Layers.Sum(layer => layer.Corners.Length) > 100);
        Assert.Equal(step, play.Frames(300).game.sys.sysTim);
        play.host.Window.Focused = true;
        // Neither stretch of 300 frames may show in the playing time.
        Assert.InRange(play.Frames(5).game.sys.now_get_game_time() - clock, 0, 1000);
    }

    /// <summary>Whoever leaves for the title while the hero boards his ship finds him free when he goes on.</summary>
    [Fact]
    public void From_the_title_in_the_middle_of_a_step_that_a_script_takes()
    {
        using var play = Play.OnMap(0, "dunestrand", "v20=145");
        FieldCharacter ship = play.app.gchr[1];
        // Waits until the script is moving somebody, so that the way to the title begins in the
        // middle of that step.
        play.WalkBefore(ship.x / 64, ship.y / 64).Frames(30).Press("enter", 1).Until(() => play.game.chars.chr_mov_flg != 0);
        play.Press("escape").Press("up").Press("enter").Until(() => play.game.sys.OnTitle);
        new RestlessPlayer(play, Hands.Keys, seed: 1).PlayOn();
    }

    [Fact]
    public void A_window_that_was_never_in_front_is_not_held()
    {
        using var play = new Play();
        // The focus is gone before the first frame. Only losing it later holds the game, so here
        // it must still reach the first notice.
        play.host.Window.Focused = false;
        play.Until(() => play.Phase == game_phase_first_notice);
    }
}
