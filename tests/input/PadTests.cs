/*
 * Sends key, stick, gamepad and touch events through a Screen and compares the key words that come
 * out: joy for what is held, joyTrg for what is newly pressed in the latest step. Press, Release,
 * Down and Up of the Screen take a step themselves, while calls on screen.Controls wait for the
 * next Step, so two events can fall into one step. Draws runs after the words are made, which lets
 * a test add up joyTrg over many steps. The last test runs a whole Play from the title instead.
 */
using Tollmire.Host;

namespace Tollmire.Tests.Input;

public class PadTests
{
    /// <summary>
    /// The key is down for two steps and up for three, as Press and Release each take one step of
    /// their own.
    /// </summary>
    static void Tap(Screen screen, string key) => screen.Press(key).Step().Release(key).Step(2);

    [Fact]
    public void Keys_pressed_together_both_count()
    {
        var screen = new Screen();
        Tap(screen, "up"); // keys are in use
        screen.Controls.Down("right");
        screen.Controls.Down("down");
        screen.Step(3);
        Assert.Equal(_KEY_DIR_RIGHT | _KEY_DIR_DOWN, screen.Game.input.joy);
        screen.Press("enter"); // while the hero walks on
        Assert.Equal(_KEY_DIR_SELECT, screen.Game.input.joyTrg);
        Assert.Equal(_KEY_DIR_RIGHT | _KEY_DIR_DOWN | _KEY_DIR_SELECT, screen.Game.input.joy);
        foreach (string key in new[] { "right", "down", "enter" }) screen.Controls.Up(key);
        Assert.Equal(0, screen.Step(3).Game.input.joy);
    }

    [Fact]
    public void One_direction_follows_another_without_a_pause()
    {
        var screen = new Screen();
        screen.Press("right").Step(2);
        // Both events reach the same step, so right must be gone and down be there at once,
        // without an empty step between.
        screen.Controls.Up("right");
        screen.Controls.Down("down");
        Assert.Equal(_KEY_DIR_DOWN, screen.Step().Game.input.joy);
    }

    /// <summary>
    /// The axis that is further out wins alone: 0.7 against 0.5 gives right, -0.7 against -0.5
    /// gives down. Positive y is up, and 0.09 on both axes is too little to count.
    /// </summary>
    [Theory]
    [InlineData(1, 0, _KEY_DIR_RIGHT)]
    [InlineData(0.7f, 0.5f, _KEY_DIR_RIGHT)]
    [InlineData(0, 0.5f, _KEY_DIR_UP)]
    [InlineData(-0.5f, -0.7f, _KEY_DIR_DOWN)]
    [InlineData(0.09f, 0.09f, 0L)]
    public void The_stick_of_a_gamepad_gives_directions_and_none_once_it_is_unplugged(float x, float y, long keys)
    {
        var screen = new Screen();
        screen.Controls.Tilt(PadAxis.LeftX, x);
        screen.Controls.Tilt(PadAxis.LeftY, y);
        Assert.Equal(keys, screen.Step(4).Game.input.joy);
        screen.Controls.Down("up");                     // a worn stick that hangs to one side keeps no key from being heard
        // Exactly up is expected, also where the stick still leans right or down: the key's
        // direction replaces that of the stick and does not join it.
        Assert.Equal(_KEY_DIR_UP, screen.Step(4).Game.input.joy);
        screen.Controls.Up("up");
        screen.Controls.Unplug();
        Assert.Equal(0, screen.Step(4).Game.input.joy);
    }

    [Fact]
    public void Unplugged_in_the_middle_of_a_press_a_gamepad_lets_go_of_everything()
    {
        var screen = new Screen();
        screen.Controls.Down("pad right");
        screen.Controls.Down("pad a");
        Assert.Equal(_KEY_DIR_RIGHT | _KEY_DIR_SELECT, screen.Step(4).Game.input.joy);
        // Neither button is let go with Up, so the unplugging alone has to clear them. If select
        // stayed held, the enter below would not count as a new press.
        screen.Controls.Unplug();
        Assert.Equal(0, screen.Step(4).Game.input.joy);
        Assert.Equal(_KEY_DIR_SELECT, screen.Press("enter").Game.input.joyTrg); // and the keys play on
    }

    [Fact]
    public void The_cursor_shows_while_keys_are_used_and_goes_with_a_touch()
    {
        var screen = new Screen();
        Assert.False(screen.Input.CursorShown);
        Tap(screen, "down");
        Assert.True(screen.Input.CursorShown);
        screen.Down(10, 10).Up(10, 10).Step();
        Assert.False(screen.Input.CursorShown);
    }

    /// <summary>A wait blanks whatever the player uses; what is held through it is held afterwards, but was not pressed.</summary>
    [Theory]
    [InlineData("enter")]
    [InlineData("pad a")]
    [InlineData("finger")]
    public void Waits_blank_fingers_keys_and_pads_alike(string with)
    {
        var screen = new Screen();
        screen.Shows(() => screen.Button(KEY_DIR_SELECT, 100, 100));
        // A wait of 4 keeps three steps silent: the one inside Down or Press and the two of the
        // loop. The fourth gives the held key in joy, but nothing in joyNowTrg. Blank has to
        // follow Shows, whose own step would otherwise use up part of the wait.
        screen.Game.input.Blank(4);
        if (with == "finger") screen.Down(110, 110);
        else screen.Press(with);
        long heard = screen.Game.input.joy | screen.Game.input.joyTrg;
        for (int i = 0; i < 2; i++) heard |= screen.Step().Game.input.joy | screen.Game.input.joyTrg;
        Assert.Equal(0, heard);
        screen.Step();
        Assert.Equal((_KEY_DIR_SELECT, 0L), (screen.Game.input.joy, screen.Game.input.joyNowTrg));
    }

    [Fact]
    public void Going_back_and_the_menu_act_once_for_each_press()
    {
        var screen = new Screen();
        screen.Input._setSoftLabel(0, Caption.Return);
        foreach (string key in new[] { "b", "backspace", "pad b" })
        {
            long all = 0;
            // The sum covers each step of the tap, so a press that acted twice would give twice
            // the flag and fail. It starts at 0 for each key, as it is declared inside the loop.
            screen.Draws = () => all += screen.Game.input.joyTrg;
            Tap(screen, key);
            screen.Step(2);
            Assert.Equal(_KEY_DIR_SOFT1, all);
        }
        foreach (string key in new[] { "f1", "y", "pad y", "pad start" })
        {
            long all = 0;
            screen.Draws = () => all += screen.Game.input.joyTrg;
            screen.Input.MenuKeyGives(_KEY_DIR_SOFT2);
            Tap(screen, key);
            Assert.Equal(_KEY_DIR_SOFT2, all);
        }
    }

    /// <summary>As a scene grows dark nothing is heard for a step or two, and who wants to skip it presses again.</summary>
    [Fact]
    public void The_menu_key_still_acts_when_its_first_press_was_not_heard()
    {
        var screen = new Screen();
        long all = 0;
        screen.Input.MenuKeyGives(_KEY_DIR_SOFT2);
        // The wait begins in the very step in which f1 goes down. Counting starts with the next
        // step and goes on for six, longer than the wait, so a press that came through late would
        // be noticed. MenuKeyGives is called only once and must outlast this press.
        screen.Draws = () => screen.Game.input.Blank(3);
        screen.Press("f1");
        screen.Draws = () => all += screen.Game.input.joyTrg;
        screen.Release("f1").Step(5);
        Assert.Equal(0, all);
        Tap(screen, "f1");
        Assert.Equal(_KEY_DIR_SOFT2, all);
    }

    [Fact]
    public void Buttons_of_the_field_work_only_while_it_shows_them()
    {
        var screen = new Screen();
        Assert.Equal(0, screen.Press("x").Game.input.joy);
        screen.Release("x");
        screen.Shows(() => screen.Input.icase_joy_act_req(105));
        Assert.Equal(_KEY_DIR_SOFT2, screen.Press("x").Game.input.joyTrg);
    }

    [Fact]
    public void The_letters_of_a_cabinet_controller_count_only_while_it_is_in_use()
    {
        var screen = new Screen();
        Assert.Equal(0, screen.Press("k").Step().Game.input.joy);
        screen.Release("k");
        // With the setting on, pressing and letting go are two different letters, so the release
        // of K itself must leave the button held.
        screen.App.sys_save[Setting.Cabinet] = 1;
        // K presses its sixth button, which confirms; P lets it go.
        Assert.Equal(_KEY_DIR_SELECT, screen.Press("k").Release("k").Step().Game.input.joy);
        Assert.Equal(0, screen.Press("p").Game.input.joy);
    }

    [Fact]
    public void A_program_started_for_a_cabinet_hears_its_letters()
    {
        using var play = new Play();
        play.game.input.HasCabinet = true;
        play.ToTitle().Press("k").Press("p");
        Assert.True(play.game.input.CursorShown);
        play.Press("k").Press("p").Frames(30);
        Assert.NotEqual(game_phase_title_menu, play.Phase);
    }
}
