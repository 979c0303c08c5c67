/*
 * Checks how a finger's way over the screen is read, as a drag while it lasts and as a flick once
 * it is lifted. Dragged hands each test a Screen whose drawing steps the Drag and names the
 * watched area anew, so the drag goes on as the screen steps. The tests then move fingers and read
 * Flick, Strength, Moves and WayY.
 */
using Tollmire.Input;

namespace Tollmire.Tests.Input;

public class DragTests
{
    static (Screen, Drag) Dragged()
    {
        var screen = new Screen();
        // With quick at 7, a way of 3 steps can flick and one of 9 cannot.
        var drag = new Drag(screen.Game, quick: 7);
        screen.Shows(() =>
        {
            drag.Step();
            drag.Watch(100, 50, 300, 300);
        });
        return (screen, drag);
    }

    /// <summary>What a drag over an area of 300 x 300 pixels tells when the finger is lifted.</summary>
    [Theory]
    [InlineData(0, 40, 3, Flick.Down, 1)]
    [InlineData(-40, 0, 3, Flick.Left, 1)]
    [InlineData(40, 40, 3, Flick.Right, 1)] // to the side when in doubt
    [InlineData(0, -101, 3, Flick.Up, 3)]
    [InlineData(21, 20, 3, Flick.Right, 0)]
    [InlineData(20, 20, 3, Flick.None, 0)]
    [InlineData(0, 40, 9, Flick.None, 0)] // too slow
    public void A_lifted_finger_flicks_or_not(int dx, int dy, int steps, Flick flick, int strength)
    {
        var (screen, drag) = Dragged();
        screen.Down(250, 200);
        // Whole numbers, but the last step lands exactly: 40 pixels in 3 steps go 13, 26, 40.
        for (int i = 1; i <= steps; i++) screen.Move(250 + dx * i / steps, 200 + dy * i / steps);
        screen.Up(250 + dx, 200 + dy);
        Assert.Equal((flick, flick == Flick.None ? 0 : strength), (drag.Flick, flick == Flick.None ? 0 : drag.Strength));
    }

    [Fact]
    public void A_drag_belongs_to_the_finger_that_began_it_in_its_area()
    {
        var (screen, drag) = Dragged();
        screen.Down(50, 200).Move(200, 200).Move(200, 250);
        Assert.False(drag.Moves); // it came from outside
        screen.Down(200, 200, finger: 1).Move(200, 230, finger: 1);
        // The way is counted from where this finger went down: 230 - 200.
        Assert.Equal((true, 30), (drag.Moves, drag.WayY));
        screen.Up(200, 250);
        Assert.True(drag.Moves);
        screen.Controls.Down("right"); // a direction key ends it, and it does not begin again by itself
        screen.Step(2);
        Assert.False(drag.Moves);
        screen.Controls.Up("right");
        screen.Step(3).Move(200, 300, finger: 1);
        Assert.False(drag.Moves);
    }

    [Fact]
    public void A_lost_finger_flicks_nothing()
    {
        var (screen, drag) = Dragged();
        screen.Down(200, 200).Move(200, 300);
        // The 100 pixels would do for a flick, had the finger been lifted.
        screen.Controls.LoseFocus();
        screen.Step();
        Assert.Equal((Flick.None, false), (drag.Flick, drag.Moves));
    }
}
