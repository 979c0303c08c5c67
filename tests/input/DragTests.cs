using Tollmire.Input;

namespace Tollmire.Tests.Input;

public class DragTests
{
    /// <summary>A list at (100, 50): rows of 60 pixels, five shown, each a cell that can be tapped.</summary>
    sealed class List
    {
        const int X = 100, Y = 50, Width = 300, Row = 60, Rows = 5;

        public readonly Screen Screen = new();
        public int First, Cursor, Tapped = -1;

        public List(int entries, int first = 0, int columns = 1)
        {
            First = Cursor = first;
            Screen.Input.drag_button_init(drag_widget_list, 1, Width / columns, Row, entries, Rows, columns, first);
            Screen.Shows(() =>
            {
                Screen.Input.drag_area_set(drag_widget_list, X, Y, Width, Row * Rows, 0, 0, Rows * columns, columns, Width / columns, Row, Width / columns, Row);
                Tapped = Screen.Input.drag_button_ctrl(drag_widget_list, ref First, ref Cursor, flick_on: true, dist: 10);
            });
            Screen.Step(6); // a new list is deaf for a while
        }

        /// <summary>Pixels from the top of the first entry to the top of the window: where the player sees the rows.</summary>
        public int Scrolled
        {
            get
            {
                int x = 0, y = 0, first = First;
                Screen.Input.drag_button_draw_ctrl(drag_widget_list, ref x, ref y, ref first);
                return first * Row - y;
            }
        }

        public List Drag(int from, int to, int steps)
        {
            Screen.Down(200, from);
            for (int i = 1; i <= steps; i++) Screen.Move(200, from + (to - from) * i / steps);
            return this;
        }

        public int[] Glide(int steps)
        {
            var ways = new int[steps];
            for (int i = 0, before = Scrolled; i < steps; i++, before = Scrolled)
            {
                Screen.Step();
                ways[i] = Scrolled - before;
            }
            return ways;
        }
    }

    [Fact]
    public void A_dragged_list_follows_the_finger_and_settles_on_the_next_row()
    {
        var list = new List(entries: 10);
        list.Drag(300, 170, steps: 10);
        Assert.Equal(130, list.Scrolled);
        list.Screen.Up(200, 170);
        Assert.Equal([10, 10, 10, 10, 10, 0], list.Glide(6));
        Assert.Equal((3, 3), (list.First, list.Cursor)); // the cursor stays among the rows shown
    }

    [Fact]
    public void Let_go_on_a_whole_row_a_list_stays_there()
    {
        var list = new List(entries: 10);
        list.Drag(300, 180, steps: 10).Screen.Up(200, 180);
        Assert.Equal([0, 0, 0], list.Glide(3));
        Assert.Equal((2, 120), (list.First, list.Scrolled));
    }

    [Theory]
    [InlineData(28, new[] { 20, 17, 14, 12, 10, 8, 7, 6, 5 })]
    [InlineData(120, new[] { 50, 42, 36, 30, 26, 22, 18, 16, 13, 11, 9, 8, 7, 6, 5 })]
    public void A_flick_throws_a_list_which_slows_down_and_rests_on_a_whole_row(int way, int[] steps)
    {
        var list = new List(entries: 100);
        list.Drag(300, 300 - way, steps: 3).Screen.Up(200, 300 - way);
        Assert.Equal(steps, list.Glide(steps.Length));
        int glided = list.Scrolled;
        Assert.All(list.Glide(20), move => Assert.InRange(move, 0, 7)); // 4, and the rest with the last
        Assert.Equal((glided + 59) / 60 * 60, list.Scrolled);
        Assert.Equal(list.Scrolled / 60, list.First);
    }

    [Fact]
    public void A_finger_catches_a_gliding_list_without_a_jump()
    {
        var list = new List(entries: 100);
        list.Drag(300, 180, steps: 3).Screen.Up(200, 180);
        list.Screen.Step(4);
        int scrolled = list.Scrolled;
        list.Screen.Down(200, 200);
        Assert.Equal(scrolled, list.Scrolled);
        list.Screen.Move(200, 170);
        Assert.Equal(scrolled + 30, list.Scrolled);
    }

    [Fact]
    public void A_list_stops_at_its_ends_and_comes_back_at_once()
    {
        var list = new List(entries: 7);
        list.Drag(300, 60, steps: 10);
        Assert.Equal(120, list.Scrolled);
        list.Screen.Move(200, 80);
        Assert.Equal(100, list.Scrolled);
        list.Screen.Move(200, 330);
        Assert.Equal(0, list.Scrolled);
    }

    [Fact]
    public void Taps_choose_entries_and_nothing_below_the_last()
    {
        var list = new List(entries: 3);
        int Tap(int row)
        {
            list.Screen.Down(200, 50 + row * 60 + 20).Up(200, 50 + row * 60 + 20);
            return list.Tapped;
        }
        Assert.Equal((0, 2, -1), (Tap(0), Tap(2), Tap(3)));
        list.Drag(300, 100, steps: 5);
        Assert.Equal(0, list.Scrolled); // it all fits
    }

    [Fact]
    public void The_second_tap_on_an_entry_confirms_it()
    {
        var screen = new Screen();
        int chosen = 0;
        screen.Input.drag_button_init(drag_widget_list, 1, 300, 60, 10, 5, 1, 0);
        screen.Shows(() =>
        {
            screen.Input.drag_area_set(drag_widget_list, 100, 50, 300, 300, 0, 0, 5, 1, 300, 60, 300, 60);
            chosen = screen.App.itemIdx = screen.Input.item_list_ctrl(chosen, screen.App.itemIdxSta, 0, 5, 0);
        }).Step(6);
        screen.Down(200, 200).Up(200, 200);
        Assert.Equal((2, 0), (chosen, screen.App.joyTrg));
        screen.Down(200, 200).Up(200, 200);
        Assert.Equal((2, _KEY_DIR_SELECT), (chosen, screen.App.joyTrg));
    }

    /// <summary>What a drag over an area of 300 x 300 pixels at (100, 50) tells when the finger is lifted.</summary>
    [Theory]
    [InlineData(0, 40, 3, InputControls.DragFlickDown + 1)]
    [InlineData(-40, 0, 3, InputControls.DragFlickLeft + 1)]
    [InlineData(40, 40, 3, InputControls.DragFlickRight + 1)] // to the side when in doubt
    [InlineData(0, -101, 3, InputControls.DragFlickUp + 3)]
    [InlineData(20, 20, 3, InputControls.DragNothing)]
    [InlineData(21, 20, 3, InputControls.DragFlickRight)]
    [InlineData(0, 40, 9, InputControls.DragNothing)] // too slow
    [InlineData(0, 5, 1, InputControls.DragTap)]
    public void A_lifted_finger_flicks_taps_or_does_nothing(int dx, int dy, int steps, int result)
    {
        Screen screen = Widget(out Func<int> drag);
        screen.Down(250, 200);
        for (int i = 1; i <= steps; i++) screen.Move(250 + dx * i / steps, 200 + dy * i / steps);
        screen.Up(250 + dx, 200 + dy);
        Assert.Equal(result, drag());
    }

    static Screen Widget(out Func<int> drag)
    {
        var screen = new Screen();
        int result = 0;
        screen.Shows(() =>
        {
            screen.Input.drag_area_set(0, 100, 50, 300, 300, 0, 0, 1, 1, 300, 300, 300, 300);
            result = screen.Input.drag_ctrl(0, out _, out _, out _, out _, out _, flick_on: true, flick_time: 7, dist: 6);
        }).Step(6);
        drag = () => result;
        return screen;
    }

    [Fact]
    public void A_drag_belongs_to_the_finger_that_began_it_in_its_area()
    {
        Screen screen = Widget(out Func<int> drag);
        screen.Down(50, 200).Move(200, 200).Move(200, 250);
        Assert.Equal(InputControls.DragNothing, drag()); // it came from outside
        screen.Down(200, 200, finger: 1).Move(200, 230, finger: 1);
        Assert.Equal(InputControls.DragMoving, drag());
        screen.Up(200, 250);
        Assert.Equal(InputControls.DragMoving, drag());
        screen.Controls.Down("right"); // a direction key ends it, and it does not begin again by itself
        screen.Step(3);
        Assert.Equal(InputControls.DragKeyHeld, drag());
        screen.Controls.Up("right");
        screen.Step(3).Move(200, 300, finger: 1);
        Assert.Equal(InputControls.DragNothing, drag());
    }

    [Fact]
    public void A_lost_finger_taps_nothing()
    {
        Screen screen = Widget(out Func<int> drag);
        screen.Down(200, 200);
        screen.Controls.LoseFocus();
        screen.Step();
        Assert.Equal(InputControls.DragNothing, drag());
    }
}
