/*
 * Checks how keys, gamepad and stick fill the key words, joy for what is held and joyTrg for what
 * was just pressed, and how they lead a cursor over the buttons on the screen. Where a screen
 * shows buttons, directions move selNum and confirming presses the button under it; where it shows
 * none, the keys go into the words as they are. Input set through Controls shows up once the
 * screen steps, sometimes a step later, so steps stand between cause and check. The cursor is seen
 * or hidden by sys_save[31].
 */
using Tollmire.Host;

namespace Tollmire.Tests.Input;

public class KeyCursorTests
{
    /// <summary>Three rows of buttons: 0 1 2, then 3 4, then 5.</summary>
    static Screen ThreeRows()
    {
        var screen = new Screen();
        return screen.Shows(() =>
        {
            // A switch binds tighter than the sum and the product around it. Button 4 is in column
            // 4 - 3 = 1, so it stands at x = 100 + 1 * 150 = 250 and y = 200.
            for (int i = 0; i < 6; i++)
                screen.MenuButton(i, 100 + i switch { < 3 => i, < 5 => i - 3, _ => 0 } * 150, i switch { < 3 => 100, < 5 => 200, _ => 300 });
        });
    }

    /// <summary>
    /// A whole press, with steps after the release so that the next tap counts as a new press and
    /// not as a key still held.
    /// </summary>
    static void Tap(Screen screen, string key) => screen.Press(key).Step().Release(key).Step(2);

    /// <summary>The same buttons, one after the other, by finger, by keys and by gamepad.</summary>
    [Theory]
    [InlineData("finger", "")]
    [InlineData("keys", "")]
    [InlineData("pad", "pad ")]
    public void The_same_walk_over_buttons_works_with_mouse_keys_and_pad(string with, string prefix)
    {
        Screen screen = ThreeRows();
        var pressed = new List<int>();
        // The drawing is wrapped so that each step first notes which button was pressed, then
        // shows the buttons again. An index below 0 means none.
        Action shows = screen.Draws;
        screen.Draws = () =>
        {
            if (screen.Input.get_sc_key_idx(screen.App.joyTrg) is var button and >= 0) pressed.Add(button);
            shows();
        };
        if (with == "finger")
            foreach (var (x, y) in new[] { (260, 110), (270, 220), (110, 310), (420, 120) }) screen.Down(x, y).Up(x, y);
        else
        {
            string confirm = with == "keys" ? "enter" : "pad a";
            Tap(screen, prefix + "right"); // the cursor begins at button 0
            Tap(screen, confirm);
            Tap(screen, prefix + "down");
            Tap(screen, confirm);
            Tap(screen, prefix + "down");
            Tap(screen, confirm);
            // From button 5 down comes in again at the top, at button 0, and left from there at
            // the other end of the row, button 2.
            Tap(screen, prefix + "down");
            Tap(screen, prefix + "left");
            Tap(screen, confirm);
        }
        Assert.Equal([1, 4, 5, 2], pressed);
    }

    /// <summary>
    /// The cursor starts at button 0. Right three times goes 1, 2, 0; down three times goes 3, 5,
    /// 0; and right, right, down goes 1, 2, 4, as the second row ends at 4.
    /// </summary>
    [Theory]
    [InlineData("right right right", 0)]
    [InlineData("left", 2)]
    [InlineData("right right down", 4)] // a shorter row: its last button
    [InlineData("up", 5)]
    [InlineData("down down down", 0)]
    public void The_cursor_comes_in_again_at_the_other_end(string keys, int number)
    {
        Screen screen = ThreeRows();
        foreach (string key in keys.Split(' ')) Tap(screen, key);
        Assert.Equal((number, number), (screen.App.selNum, screen.Input._selNum));
    }

    [Fact]
    public void A_held_direction_moves_the_cursor_again_and_again()
    {
        Screen screen = ThreeRows();
        var moves = new List<int>();
        screen.Controls.Down("right");
        screen.Step(); // the keys of the step before move the cursor
        // The old number is renewed after each pass, so a pass is noted if its own step moved the
        // cursor. Coming round from 2 to 0 counts as well, since any difference will do.
        for (int i = 0, before = 0; i < 18; i++, before = screen.App.selNum)
            if (screen.Step().App.selNum != before) moves.Add(i);
        // One move at once, the next after 8 steps, then one every 4.
        Assert.Equal([0, 8, 12, 16], moves);
    }

    [Fact]
    public void The_cursor_shows_while_keys_are_used_and_goes_with_a_touch()
    {
        Screen screen = ThreeRows();
        sbyte Shown() => screen.App.sys_save[31];
        Assert.Equal(0, Shown());
        Tap(screen, "down");
        Assert.Equal(1, Shown());
        // The touch is beside all the buttons: it hides the cursor without pressing anything.
        screen.Down(10, 10).Up(10, 10).Step();
        Assert.Equal(0, Shown());
    }

    [Fact]
    public void Only_the_button_under_the_cursor_is_pressed_where_two_overlap()
    {
        var screen = new Screen();
        screen.Shows(() =>
        {
            for (int i = 0; i < 2; i++) screen.MenuButton(i, 100, 100 + i * 60, 300, 48);
        });
        // Down takes the cursor from button 0 to button 1. The whole word is compared below, so a
        // bit of button 0 beside it would fail the test.
        Tap(screen, "down");
        screen.Press("enter");
        Assert.Equal(_KEY_DIR_1, screen.App.joyTrg);
    }

    [Fact]
    public void Keys_pressed_together_both_count()
    {
        var screen = new Screen();
        Tap(screen, "up"); // keys are in use
        screen.Controls.Down("right");
        screen.Controls.Down("down");
        screen.Step(3);
        Assert.Equal(_KEY_DIR_RIGHT | _KEY_DIR_DOWN, screen.App.joy);
        screen.Press("enter"); // while the hero walks on
        // The directions are missing here because they were pressed earlier; joy, below, still
        // holds all three.
        Assert.Equal(_KEY_DIR_SELECT, screen.App.joyTrg);
        Assert.Equal(_KEY_DIR_RIGHT | _KEY_DIR_DOWN | _KEY_DIR_SELECT, screen.App.joy);
        foreach (string key in new[] { "right", "down", "enter" }) screen.Controls.Up(key);
        Assert.Equal(0, screen.Step(3).App.joy);
    }

    [Fact]
    public void One_direction_follows_another_without_a_pause()
    {
        var screen = new Screen();
        screen.Press("right").Step(2);
        // Letting go and pressing anew fall into the same step. The word tells right once more and
        // then down, with no empty step between in which the hero would halt.
        screen.Controls.Up("right");
        screen.Controls.Down("down");
        Assert.Equal(_KEY_DIR_RIGHT, screen.Step().App.joy);
        Assert.Equal(_KEY_DIR_DOWN, screen.Step().App.joy);
    }

    [Theory]
    [InlineData(1, 0, _KEY_DIR_RIGHT)]
    [InlineData(0.7f, 0.7f, _KEY_DIR_RIGHT | _KEY_DIR_UP)]
    [InlineData(0, 0.5f, _KEY_DIR_UP)]
    [InlineData(-0.6f, -0.6f, _KEY_DIR_LEFT | _KEY_DIR_DOWN)]
    [InlineData(0.09f, 0.09f, 0L)]
    public void The_stick_of_a_gamepad_gives_directions_and_none_once_it_is_unplugged(float x, float y, long keys)
    {
        // A y above 0 means up. Half a tilt is enough for a direction, and a lean of 0.09 counts
        // as rest.
        var screen = new Screen();
        screen.Controls.Tilt(PadAxis.LeftX, x);
        screen.Controls.Tilt(PadAxis.LeftY, y);
        Assert.Equal(keys, screen.Step(4).App.joy);
        screen.Controls.Unplug();
        Assert.Equal(0, screen.Step(4).App.joy);
    }

    [Fact]
    public void Unplugged_in_the_middle_of_a_press_a_gamepad_lets_go_of_everything()
    {
        var screen = new Screen();
        screen.Controls.Down("pad right");
        screen.Controls.Down("pad a");
        Assert.Equal(_KEY_DIR_RIGHT | _KEY_DIR_SELECT, screen.Step(4).App.joy);
        // Neither button is let go by the test, so unplugging alone has to empty the word.
        screen.Controls.Unplug();
        Assert.Equal(0, screen.Step(4).App.joy);
        Assert.Equal(_KEY_DIR_SELECT, screen.Press("enter").App.joyTrg); // and the keys play on
    }

    [Fact]
    public void The_first_key_after_a_touch_shows_the_cursor_but_turns_a_message_page_at_once()
    {
        var screen = new Screen();
        Assert.Equal(_KEY_DIR_SELECT, screen.Press("enter").App.joyTrg);
        // With buttons on the screen the first enter is spent on showing the cursor, and the
        // second presses button 0. Without buttons, above, the first one already counts.
        screen = ThreeRows();
        Assert.Equal(0, screen.Press("enter").App.joyTrg);
        Assert.Equal(1, screen.App.sys_save[31]);
        Assert.Equal(_KEY_DIR_0, screen.Release("enter").Press("enter").App.joyTrg);
    }

    [Fact]
    public void Going_back_and_the_menu_act_once_for_each_press()
    {
        var screen = new Screen();
        screen.Input._setSoftLabel(0, "Return");
        foreach (string key in new[] { "b", "backspace", "pad b" })
        {
            // Adding up the word over all steps shows a second press as a doubled value and a
            // stray key as an extra bit.
            long all = 0;
            screen.Draws = () => all += screen.App.joyTrg;
            Tap(screen, key);
            screen.Step(2);
            Assert.Equal(_KEY_DIR_SOFT1, all);
        }
        foreach (string key in new[] { "f1", "menu", "y", "pad y", "pad start" })
        {
            long all = 0;
            screen.Draws = () => all += screen.App.joyTrg;
            screen.Input.menuKeyChk = _KEY_DIR_SOFT2;
            Tap(screen, key);
            Assert.Equal(_KEY_DIR_SOFT2, all);
        }
    }

    [Fact]
    public void Buttons_of_the_field_work_only_while_it_shows_them()
    {
        var screen = new Screen();
        Assert.Equal(0, screen.Press("x").App.joy);
        screen.Release("x");
        // The button is asked for in each drawing; without that, x gave 0 above. The key is let go
        // first so that it can be pressed anew.
        screen.Shows(() => screen.Input.icase_joy_act_req(105, 0));
        Assert.Equal(_KEY_DIR_SOFT2, screen.Press("x").App.joyTrg);
    }

    [Fact]
    public void The_letters_of_a_cabinet_controller_count_only_while_it_is_in_use()
    {
        var screen = new Screen();
        Assert.Equal(0, screen.Press("k").Step().App.joy);
        screen.Release("k");
        // This entry switches the letters on; before it, k left the word at 0.
        screen.App.sys_save[101] = 1;
        // K presses its sixth button, which confirms; P lets it go.
        Assert.Equal(_KEY_DIR_SELECT, screen.Press("k").Release("k").Step().App.joy);
        Assert.Equal(0, screen.Press("p").App.joy);
    }
}
