/*
 * Follows fingers on the screen into the key words: joy for what is held, joyNowTrg for what has
 * just gone down, joyTrg for a press completed by letting go on its button, and joyCnt for
 * repeats. A button exists by being drawn in a step, so each test sets what the screen shows,
 * moves fingers, steps and reads the words. Further tests cover blanked input, lost fingers, the
 * stick on the screen and the back key.
 */
namespace Tollmire.Tests.Input;

public class KeyWordTests
{
    /// <summary>
    /// These are bits in the key words. The names without the underscore, as in KEY_DIR_0, are the
    /// slots under which a button is drawn.
    /// </summary>
    const long A = _KEY_DIR_0, B = _KEY_DIR_1;

    static Screen TwoButtons()
    {
        // A button drawn without a size is 64 pixels wide and high: the second one reaches from
        // 300 to 364, with the edge included.
        var screen = new Screen();
        return screen.Shows(() =>
        {
            screen.Button(KEY_DIR_0, 100, 100);
            screen.Button(KEY_DIR_1, 300, 100);
        });
    }

    /// <summary>One finger, step by step: what it does, then the words held, pressed and let go.</summary>
    [Fact]
    public void A_finger_fills_the_key_words_step_by_step()
    {
        (string Does, int X, int Y, long Held, long Pressed, long Trigger)[] script =
        [
            ("down", 110, 110, A, A, 0), // a press counts when it is let go inside
            ("rest", 0, 0, A, 0, 0),
            ("move", 120, 130, A, 0, 0),
            ("up", 120, 130, A, 0, A),
            ("rest", 0, 0, 0, 0, 0),
            ("down", 110, 110, A, A, 0), // sliding off takes it back, and back on does not press again
            ("move", 200, 300, A, 0, 0), // (what is let go is still held in that step)
            ("move", 110, 110, 0, 0, 0),
            ("up", 110, 110, 0, 0, 0),
            ("down", 110, 110, A, A, 0), // neither button is pressed by a way from one to the other
            ("move", 310, 110, A, 0, 0),
            ("up", 310, 110, A, 0, 0),
            ("rest", 0, 0, 0, 0, 0),
            ("down", 200, 300, 0, 0, 0), // nor one that the finger only slides onto
            ("move", 110, 110, 0, 0, 0),
            ("up", 110, 110, 0, 0, 0),
            ("down", 364, 164, B, B, 0), // the right and the lower edge belong to a button
            ("up", 364, 164, B, 0, B),
        ];
        Screen screen = TwoButtons();
        for (int i = 0; i < script.Length; i++)
        {
            var (does, x, y, held, pressed, trigger) = script[i];
            // A rest ignores its coordinates and just steps. Each call moves on by one step, so a
            // row of the script tells the words of exactly that step.
            _ = does switch { "down" => screen.Down(x, y), "move" => screen.Move(x, y), "up" => screen.Up(x, y), _ => screen.Step() };
            // The index stands on both sides so that a failure names the row of the script.
            Assert.Equal((i, held, pressed, trigger), (i, screen.Game.input.joy, screen.Game.input.joyNowTrg, screen.Game.input.joyTrg));
        }
    }

    [Fact]
    public void A_click_shorter_than_a_step_is_a_whole_press()
    {
        Screen screen = TwoButtons();
        // Both go to Controls with no step between them. The press is then spread over the steps
        // that follow: pressed in the first, let go in the second, empty in the third.
        screen.Controls.TouchDown(110, 110);
        screen.Controls.TouchUp(110, 110);
        Assert.Equal((A, 0), (screen.Step().Game.input.joyNowTrg, screen.Game.input.joyTrg));
        Assert.Equal(A, screen.Step().Game.input.joyTrg);
        Assert.Equal(0, screen.Step().Game.input.joy);
    }

    [Theory]
    [InlineData(KEY_DIR_0, 60, new[] { 0, 8, 12, 16, 20 })]
    [InlineData(KEY_DIR_SELECT, 60, new[] { 0, 33, 36, 39, 42 })]
    public void Held_keys_repeat(int slot, int steps, int[] first)
    {
        var screen = new Screen();
        screen.Shows(() => screen.Button(slot, 100, 100));
        var repeats = new List<int>();
        screen.Controls.TouchDown(110, 110);
        for (int i = 0; i < steps; i++)
            if (screen.Step().Game.input.joyCnt != 0) repeats.Add(i);
        // An ordinary key repeats after 8 steps and then every 4; the confirming key waits 33 and
        // then takes every 3. The 60 steps bring more repeats than are listed, so just the first
        // five are compared.
        Assert.Equal(first, repeats.Take(first.Length));
    }

    /// <summary>The hero walks, and a menu opens, or the commands of a battle.</summary>
    [Fact]
    public void A_key_that_was_held_before_a_menu_opened_moves_no_cursor_until_it_is_pressed_anew()
    {
        var screen = new Screen();
        var heard = new List<bool>();
        screen.Draws = () => heard.Add((screen.Input.joyCnt & _KEY_DIR_DOWN) != 0);
        screen.Press("down").Step(20);
        // The press and 20 steps more make 21, with repeats at 0, 8, 12, 16 and 20.
        Assert.Equal(5, heard.Count(moves => moves));
        // From here on the key is still held but must not repeat, however long it stays down.
        screen.Input.EndRepeat();
        heard.Clear();
        screen.Step(60);
        Assert.DoesNotContain(true, heard);
        screen.Press("right").Step(20).Release("right").Step(20);       // other keys wake nothing
        Assert.DoesNotContain(true, heard);
        // A new press starts the count afresh: 9 steps, with repeats at 0 and 8.
        screen.Release("down").Step(2).Press("down").Step(8);
        Assert.Equal(2, heard.Count(moves => moves));
    }

    [Fact]
    public void A_wait_blanks_the_keys_and_a_key_held_through_it_is_no_new_press()
    {
        Screen screen = TwoButtons();
        // Blank(3) leaves the first two steps read below empty, and from the third the finger
        // shows as held. It is not reported as newly pressed, yet lifting it still completes the
        // press.
        screen.Game.input.Blank(3);
        var held = new List<long>();
        screen.Controls.TouchDown(110, 110);
        for (int i = 0; i < 4; i++)
        {
            held.Add(screen.Step().Game.input.joy);
            Assert.Equal(0, screen.Game.input.joyNowTrg);
        }
        Assert.Equal([0, 0, A, A], held);
        Assert.Equal(A, screen.Up(110, 110).Game.input.joyTrg);
    }

    [Fact]
    public void A_button_that_its_screen_no_longer_shows_is_let_go_and_comes_back_unpressed()
    {
        Screen screen = TwoButtons();
        // Kept so that the same buttons can come back while the finger still rests there. Lifting
        // it then must press nothing, as the press ended when the button vanished.
        Action shows = screen.Draws;
        screen.Down(110, 110);
        screen.Shows(() => { });
        Assert.Equal(0, screen.Step().Game.input.joy);
        screen.Shows(shows);
        Assert.Equal(0, screen.Up(110, 110).Game.input.joyTrg);
    }

    [Fact]
    public void Two_fingers_keep_to_their_own_buttons()
    {
        Screen screen = TwoButtons();
        screen.Down(110, 110, finger: 1).Down(310, 110, finger: 0);
        Assert.Equal(A | B, screen.Game.input.joy);
        Assert.Equal(A, screen.Up(110, 110, finger: 1).Game.input.joyTrg);
        Assert.Equal(B, screen.Step().Game.input.joy);
        // This finger went down beside the buttons, so it holds none and must not disturb the one
        // on B.
        screen.Down(500, 400, finger: 1).Move(200, 300, finger: 1); // the second finger wanders about
        Assert.Equal(B, screen.Game.input.joy);
        Assert.Equal(B, screen.Up(310, 110, finger: 0).Game.input.joyTrg);
    }

    [Fact]
    public void A_finger_lost_in_the_middle_of_a_press_neither_sticks_nor_presses()
    {
        Screen screen = TwoButtons();
        screen.Down(110, 110);
        // Losing the window takes the finger away without letting go on the button, so no press
        // may come of it. The last line shows that the next touch works as usual.
        screen.Controls.LoseFocus();
        Assert.Equal(0, screen.Step().Game.input.joyTrg);
        Assert.Equal(0, screen.Step().Game.input.joy);
        Assert.Equal(A, screen.Down(110, 110).Up(110, 110).Game.input.joyTrg);
    }

    /// <summary>A button of 40 pixels, and one of 80 that begins 10 pixels to its right.</summary>
    [Theory]
    [InlineData(87, 0L)]
    [InlineData(88, A)] // as large as a fingertip
    [InlineData(149, A)]
    [InlineData(150, B)] // but never in the place of another one
    [InlineData(230, B)]
    [InlineData(231, 0L)]
    public void Small_buttons_are_found_close_beside_them(int x, long button)
    {
        // The small button grows from 40 to 64 pixels, 12 on each side, so it is found from 88 on.
        // To the right that would reach 152, but from 150 on the other button's own place goes
        // first. The one of 80 does not grow: 231 is already outside.
        var screen = new Screen();
        screen.Shows(() =>
        {
            screen.Button(KEY_DIR_0, 100, 100, 40, 40);
            screen.Button(KEY_DIR_1, 150, 100, 80, 80);
        });
        Assert.Equal(button, screen.Down(x, 120).Game.input.joy);
    }

    /// <summary>The stick reaches over 284 pixels; its middle is at (242, 242).</summary>
    [Theory]
    [InlineData("en", 21, 0, 0L)]
    [InlineData("en", 22, 0, _KEY_DIR_RIGHT)]
    [InlineData("ja", 20, 0, _KEY_DIR_RIGHT)]
    [InlineData("en", 0, 25, _KEY_DIR_DOWN)]
    [InlineData("en", 40, 40, _KEY_DIR_RIGHT | _KEY_DIR_DOWN)]
    [InlineData("en", -60, 0, _KEY_DIR_LEFT)]
    [InlineData("en", -50, -50, _KEY_DIR_LEFT | _KEY_DIR_UP)]
    [InlineData("en", 10, -90, _KEY_DIR_UP)]
    public void The_stick_on_the_screen_gives_directions(string language, int dx, int dy, long keys)
    {
        // How far the finger must leave the middle depends on the language: 21 pixels give nothing
        // in English and 22 give right, while in Japanese 20 are enough.
        var screen = new Screen(language);
        screen.Shows(() => screen.Button(KEY_DIR_MOVE, 100, 100, 284, 284));
        screen.Down(242 + dx, 242 + dy);
        Assert.Equal(keys, screen.Game.input.joy & DEF_KEY_MOVE);
        Assert.Equal(0, screen.Up(242 + dx, 242 + dy).Step().Game.input.joy);
    }

    [Fact]
    public void A_finger_dragged_off_the_window_and_back_plays_the_stick_again()
    {
        var screen = new Screen();
        screen.Shows(() => screen.Button(KEY_DIR_MOVE, 0, 100, 284, 284));
        // The finger leaves the window without being lifted. Unlike a button, which a finger
        // cannot press by sliding back on, the stick takes it up again: 80 is 62 pixels left of
        // its middle at 142.
        screen.Down(200, 242).Move(-1, 242);
        Assert.Equal(0, screen.Step().Game.input.joy);
        Assert.Equal(_KEY_DIR_LEFT, screen.Move(80, 242).Game.input.joy & DEF_KEY_MOVE);
    }

    [Fact]
    public void A_push_of_the_stick_that_nobody_could_see_counts_for_one_step()
    {
        var screen = new Screen();
        screen.Shows(() => screen.Button(KEY_DIR_MOVE, 100, 100, 284, 284));
        screen.Game.input.Blank(3);
        // Both steps fall into the blanked time. The push to the right is kept and told in the
        // first open step, though the finger is back in the middle by then.
        screen.Down(300, 242).Move(242, 242);
        Assert.Equal(_KEY_DIR_RIGHT, screen.Step().Game.input.joy & DEF_KEY_MOVE);
        Assert.Equal(0, screen.Step().Game.input.joy & DEF_KEY_MOVE); // the finger rests in the middle
    }

    [Fact]
    public void A_finger_on_the_very_edge_of_the_stick_takes_nothing_from_another_finger()
    {
        var screen = new Screen();
        screen.Shows(() =>
        {
            screen.Button(KEY_DIR_MOVE, 100, 100, 284, 284);
            screen.Button(KEY_DIR_0, 500, 100);
        });
        // 384 is the stick's right edge, 100 + 284. The finger there must not keep the other one's
        // press from counting.
        screen.Down(384, 242).Down(510, 110, finger: 1).Step();
        Assert.Equal(A, screen.Up(510, 110, finger: 1).Game.input.joyTrg);
    }

    [Fact]
    public void The_back_key_presses_the_soft_key_that_goes_back_and_else_asks_to_end_the_game()
    {
        var screen = new Screen("ja");
        screen.Input.LetBackAskToEnd();
        screen.Input._setSoftLabel(0, Caption.Return);
        Assert.Equal(_KEY_DIR_SOFT1, screen.Step().Press("escape").Game.input.joyTrg);
        screen.Release("escape");
        // With the left label empty and Leave on the right one, the back key has no soft key to
        // press, so it must end the game and leave joyTrg at 0. The press runs before Ends is
        // read, as a tuple is filled from left to right.
        screen.Input._setSoftLabel(0, Caption.None);
        screen.Input._setSoftLabel(1, Caption.Leave); // only the left key can mean this
        Assert.Equal((0L, true), (screen.Step(15).Press("escape").Game.input.joyTrg, screen.Game.sys.Ends));
    }
}
