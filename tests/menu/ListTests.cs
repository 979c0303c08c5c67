/*
 * Drives a ScrollList and a PagedGrid with fingers, wheel, mouse and keys, and checks where they
 * stand and which entry is chosen. The Gliding class and the Grid method each build one on a test
 * Screen and hand Shows a callback that calls Step and then Draw. Gestures go through that Screen,
 * whose calls chain, and the tests read Position and Chosen afterwards. Drag leaves the finger
 * down, so a test has to call Up itself before the list is let go.
 */
using Tollmire.Input;
using Tollmire.Menu;
using Screen = Tollmire.Tests.Input.Screen;

namespace Tollmire.Tests.Menus;

/// <summary>The lists of the menus: the one that glides, and the ones on pages.</summary>
public class ListTests
{
    /// <summary>
    /// Cells that draw nothing and are never dim, because these tests judge positions and choices,
    /// not pictures.
    /// </summary>
    sealed class Cells : ICells
    {
        public bool IsDim(int entry) => false;
        public void DrawCell(int entry, int x, int y, ButtonLook look) { }
    }

    /// <summary>A gliding list at (100, 50): rows of 60 pixels, five shown.</summary>
    sealed class Gliding
    {
        public readonly Screen Screen = new();
        public readonly ScrollList List;
        /// <summary>
        /// The entry chosen in each frame in which Step returned true, so a mere move of the cursor
        /// leaves no trace here.
        /// </summary>
        public readonly List<int> Decided = [];

        public Gliding(int entries)
        {
            List = new(Screen.Game, rows: 5, pitch: 60);
            List.Reset(entries);
            var cells = new Cells();
            Screen.Shows(() =>
            {
                if (List.Step()) Decided.Add(List.Chosen);
                // The origin (100, 50) given here and the pitch of 60 are what the touch points in
                // the tests are reckoned from; change them together.
                List.Draw(cells, 100, 50, 300, 56);
            });
        }

        /// <summary>
        /// Moves the finger in even steps and multiplies before dividing, so that the last move
        /// lands exactly on the target. From 300 to 170 in 10 steps is 13 pixels a step.
        /// </summary>
        public Gliding Drag(int from, int to, int steps)
        {
            Screen.Down(200, from);
            for (int i = 1; i <= steps; i++) Screen.Move(200, from + (to - from) * i / steps);
            return this;
        }

        /// <summary>
        /// Tells how far the list moved in each of the next frames. The loop takes the position
        /// anew after every frame, so the numbers are single moves and not sums.
        /// </summary>
        public int[] Glide(int steps)
        {
            var ways = new int[steps];
            for (int i = 0, before = List.Position; i < steps; i++, before = List.Position)
            {
                Screen.Step();
                ways[i] = List.Position - before;
            }
            return ways;
        }

        /// <summary>
        /// Counts rows from the top of the window, not from the first entry. Row 2 is touched at y
        /// = 50 + 120 + 20 = 190.
        /// </summary>
        public void Tap(int row) => Screen.Down(200, 50 + row * 60 + 20).Up(200, 50 + row * 60 + 20).Step();
    }

    [Fact]
    public void A_dragged_list_follows_the_finger_and_settles_on_the_next_row()
    {
        // After the drag of 130 pixels the next whole row is at 180, so the list has 50 to go:
        // five frames of 10, then rest. Row 3 is then the uppermost one shown, and takes the
        // cursor.
        var list = new Gliding(entries: 10);
        list.Drag(300, 170, steps: 10);
        Assert.Equal(130, list.List.Position);
        list.Screen.Up(200, 170);
        Assert.Equal([10, 10, 10, 10, 10, 0], list.Glide(6));
        Assert.Equal(3, list.List.Chosen); // the cursor stays among the rows shown
    }

    [Theory]
    [InlineData(28, new[] { 20, 17, 14, 12, 10, 8, 7, 6, 5 })]
    [InlineData(120, new[] { 50, 42, 36, 30, 26, 22, 18, 16, 13, 11, 9, 8, 7, 6, 5 })]
    public void A_flick_throws_a_list_which_slows_down_and_rests_on_a_whole_row(int way, int[] steps)
    {
        // For a way of 28 the listed moves add up to 99, which puts the list at 127. Rounded up to
        // whole rows of 60 that is 180, and the slow rest of the way there has to fit into the 20
        // frames that follow.
        var list = new Gliding(entries: 100);
        list.Drag(300, 300 - way, steps: 3).Screen.Up(200, 300 - way);
        Assert.Equal(steps, list.Glide(steps.Length));
        int glided = list.List.Position;
        Assert.All(list.Glide(20), move => Assert.InRange(move, 0, 4));
        Assert.Equal((glided + 59) / 60 * 60, list.List.Position);
    }

    [Theory]
    [InlineData(6, true)]
    [InlineData(7, false)]
    public void Who_holds_a_list_too_long_lays_it_down(int steps, bool glides)
    {
        // Both cases drag 120 pixels, exactly two rows, so a list that is laid down has nothing
        // left to settle and stays at 120. Only a throw brings it further. Five moves still throw
        // it, six no longer do.
        var list = new Gliding(entries: 100);
        list.Drag(300, 180, steps - 1).Screen.Up(200, 180).Step(20);
        Assert.Equal(glides, list.List.Position > 120);
    }

    [Fact]
    public void A_page_of_text_turns_by_a_good_half()
    {
        var screen = new Screen();
        // Without a cursor, a key turns by 7 of the 12 rows, so some lines already read stay in
        // sight: 7 * 28 = 196 pixels.
        var page = new ScrollList(screen.Game, rows: 12, pitch: 28, cursor: false);
        page.Reset(100);
        screen.Shows(() => page.Step());
        screen.Press("right").Release("right");
        Assert.Equal(7 * 28, page.Position);
    }

    [Fact]
    public void A_finger_catches_a_gliding_list_without_a_jump()
    {
        var list = new Gliding(entries: 100);
        list.Drag(300, 180, steps: 3).Screen.Up(200, 180);
        list.Screen.Step(4);
        // Where the list stands in mid-glide. The finger must hold it there, and from then on 5
        // pixels move it by 5, although a list at rest takes a slip of 9 for a click. The catching
        // touch must not decide anything either.
        int caught = list.List.Position;
        list.Screen.Down(200, 200).Step(3);
        Assert.Equal(caught, list.List.Position);
        list.Screen.Move(200, 195);
        Assert.Equal(caught + 5, list.List.Position);
        list.Screen.Move(200, 200).Up(200, 200).Step(10); // it goes on to the next row
        Assert.Equal(((caught + 59) / 60 * 60, 0), (list.List.Position, list.Decided.Count));
    }

    /// <summary>A click on the third row may slip a little, and to the sides as far as the row goes.</summary>
    [Theory]
    [InlineData(0, 9, 2, 0)]
    [InlineData(60, -9, 2, 0)]
    [InlineData(0, -10, 1, 10)] // this one drags, and the cursor stays in view
    public void A_click_that_slips_is_a_click(int dx, int dy, int chosen, int position)
    {
        // The finger goes down at y = 200, which is row (200 - 50) / 60 = 2. A slip of 9 pixels
        // still chooses it; 10 make a drag, which moves the list to 10 and leaves row 1 as the
        // first whole one in view.
        var list = new Gliding(entries: 10);
        list.Screen.Down(200, 200).Move(200 + dx, 200 + dy);
        Assert.Equal(position, list.List.Position);
        list.Screen.Up(200 + dx, 200 + dy).Step();
        Assert.Equal(chosen, list.List.Chosen);
    }

    [Fact]
    public void A_list_stops_at_its_ends_and_comes_back_at_once()
    {
        // Seven entries with five shown leave (7 - 5) * 60 = 120 pixels to scroll. The finger goes
        // 240, but the surplus is not remembered: 20 pixels back bring the list to 100 at once.
        var list = new Gliding(entries: 7);
        list.Drag(300, 60, steps: 10);
        Assert.Equal(120, list.List.Position);
        list.Screen.Move(200, 80);
        Assert.Equal(100, list.List.Position);
        list.Screen.Move(200, 330);
        Assert.Equal(0, list.List.Position);
    }

    [Fact]
    public void Taps_wheel_and_keys_choose_from_a_gliding_list()
    {
        // The first tap only puts the cursor on a row, and the second on the same row decides. Up
        // from entry 0 goes round to entry 6 and takes the window along to 120.
        var list = new Gliding(entries: 7);
        list.Tap(2);
        Assert.Equal((2, 0), (list.List.Chosen, list.Decided.Count));
        list.Tap(2);
        Assert.Equal([2], list.Decided);
        list.Screen.Controls.Turn(9);
        list.Screen.Step();
        Assert.Equal(120, list.List.Position);
        list.Screen.Press("up").Release("up").Press("up");
        Assert.Equal((0, 0), (list.List.Chosen, list.List.Position));
        list.Screen.Release("up").Press("up");
        Assert.Equal((6, 120), (list.List.Chosen, list.List.Position));
    }

    /// <summary>Left and right turn whole windows, and a click beside the upper row stays there.</summary>
    [Fact]
    public void A_list_turns_by_windows_and_rests_on_the_nearest_row()
    {
        // The cursor is first moved to 1, to show that turning puts it on the first row of the new
        // window, 5, and not on 6. The clicks at x = 424 are beside the cells, which end at 100 +
        // 300 = 400.
        var list = new Gliding(entries: 10);
        list.Screen.Press("down").Release("down").Press("right").Release("right").Step();
        Assert.Equal((5, 300), (list.List.Chosen, list.List.Position));
        list.Screen.Press("left").Release("left").Step();
        Assert.Equal((0, 0), (list.List.Chosen, list.List.Position));
        list.Screen.Down(424, 60).Up(424, 60).Step(12);
        Assert.Equal(0, list.List.Position);
        list.Screen.Down(424, 90).Up(424, 90).Step(12);
        Assert.Equal(60, list.List.Position);
    }

    /// <summary>Three rows of two on a page. Keys as the player presses them, and where they lead.</summary>
    [Theory]
    [InlineData(13, 4, false, "down", 4)]
    [InlineData(13, 4, true, "down", 0)]
    [InlineData(13, 1, true, "up", 5)]
    [InlineData(13, 6, false, "left", 1)]
    [InlineData(13, 7, false, "right", 12)]
    [InlineData(13, 0, false, "left", 12)] // there is no 13 beside it
    [InlineData(13, 12, false, "right", 0)]
    [InlineData(13, 7, false, "right left", 7)]
    [InlineData(4, 1, false, "right", 0)]
    [InlineData(5, 4, false, "right", 4)]
    [InlineData(5, 4, false, "left", 4)]
    [InlineData(0, 0, false, "left down right up", 0)]
    public void Keys_walk_over_the_pages_of_a_grid(int count, int from, bool wraps, string keys, int to)
    {
        // A page holds six cells, so 13 entries fill two pages and leave 12 alone on the third.
        // Sideways the row is kept: right from 7 leads to 12, and left from 6 to 1. The frames
        // after each key let a page finish turning before the next key comes.
        var (screen, grid) = Grid(count, from, wraps);
        foreach (string key in keys.Split(' ')) screen.Press(key).Release(key).Step(12);
        Assert.Equal(to, grid.Chosen);
    }

    [Fact]
    public void Arrows_wheel_and_flicks_turn_pages_and_keep_the_cell_until_they_come_round()
    {
        // Turning keeps the place on the page: 3 becomes 9. The next page would need 15, so the
        // cursor falls back to 12, the last entry.
        var (screen, grid) = Grid(13, 3, wraps: false);
        screen.Down(675, 150).Move(700, 150).Up(700, 150).Step(12); // a click that slips is no flick to the page before
        Assert.Equal(9, grid.Chosen);
        screen.Controls.Turn(1);
        screen.Step(12);
        Assert.Equal(12, grid.Chosen); // the page has no more
        screen.Down(300, 200).Move(200, 200).Up(200, 200).Step(12);
        Assert.Equal(0, grid.Chosen);
        screen.Down(200, 200).Step(20).Move(300, 200).Step(20).Up(300, 200).Step(12);      // slowly, as a mouse does
        Assert.Equal(12, grid.Chosen);
        // Two clicks on the arrow and a flick are three pages onward, once round all three. Ending
        // on 12 again shows that none of them was lost.
        screen.Down(675, 150).Up(675, 150).Down(675, 150).Up(675, 150).Down(200, 200).Move(100, 200).Up(100, 200).Step(12);     // quicker than the pages
        Assert.Equal(12, grid.Chosen);
    }

    /// <summary>So that one click takes what one sees explained. Where the mouse only rests, keys have the cursor.</summary>
    [Fact]
    public void The_cursor_follows_the_mouse_until_keys_or_a_finger_move_it()
    {
        // Both mouse points lie on cell 3, so the small move between them is what counts, not a
        // change of cell. The finger's tap at the end chooses 2, and the resting mouse must not
        // take the cursor back to 3.
        var (screen, grid) = Grid(13, 0, wraps: false);
        screen.Controls.Point(500, 150);
        screen.Step(2);
        Assert.Equal(0, grid.Chosen); // the mouse has only come into the window
        screen.Controls.Point(500, 160);
        screen.Step(2);
        Assert.Equal(3, grid.Chosen);
        screen.Press("up").Release("up").Step(2);
        Assert.Equal(1, grid.Chosen);
        screen.Controls.Point(500, 150);
        screen.Step(2);
        Assert.Equal(3, grid.Chosen);
        screen.Down(200, 150).Up(200, 150).Step(2); // on a laptop with a touch screen the mouse still rests where it was
        Assert.Equal(2, grid.Chosen);
    }

    /// <summary>
    /// Builds a grid of three rows with the cursor on the given entry. What Step returns is
    /// dropped, since these tests look only at Chosen.
    /// </summary>
    static (Screen, PagedGrid) Grid(int count, int from, bool wraps)
    {
        var screen = new Screen();
        var grid = new PagedGrid(screen.Game, rows: 3, wraps);
        grid.Reset(count, from);
        var cells = new Cells();
        screen.Shows(() =>
        {
            grid.Step();
            grid.Draw(cells, 62, 57, 290, 306);
        });
        return (screen, grid);
    }
}
