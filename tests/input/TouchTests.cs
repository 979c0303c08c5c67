namespace Tollmire.Tests.Input;

public class TouchTests
{
    [Theory]
    [InlineData(8, true)]
    [InlineData(10, false)]
    public void Two_taps_within_three_tenths_of_a_second_are_a_double_tap(int stepsApart, bool isDouble)
    {
        var screen = new Screen();
        screen.Input.double_touch_init(true);
        screen.Down(100, 100).Up(100, 100).Step(stepsApart - 2).Down(100, 100);
        Assert.Equal((isDouble, isDouble), (screen.Input.double_touch_chk(0), screen.Input.double_touch_chk(-1)));
        Assert.False(screen.Step().Input.double_touch_chk(0)); // for one step
    }

    [Fact]
    public void Two_fingers_pinch_once_they_have_moved_far_enough()
    {
        var screen = new Screen();
        screen.Down(300, 200).Down(400, 200, finger: 1);
        var seen = new List<int>();
        foreach (int x in new[] { 440, 460, 480, 480, 470 })
        {
            screen.Move(x, 200, finger: 1);
            seen.Add(screen.Input.pinch_flg);
        }
        Assert.Equal([0, 1, 3, 1, 2], seen);
        Assert.Equal(0, screen.Up(300, 200).Step().Input.pinch_flg);
    }

    [Fact]
    public void The_button_for_it_changes_between_touch_and_stick_and_back()
    {
        var screen = new Screen();
        screen.App.sys_save[42] = 1; // the large stick
        var modes = new List<sbyte>();
        for (int i = 0; i < 2; i++)
        {
            screen.App.key_pad_chg_draw = true;
            screen.App.joyTrg = _KEY_DIR_21;
            screen.Input.pad_chg_chk();
            screen.Input.pad_chg_chk(); // the same finger, a moment later
            modes.Add(screen.App.sys_save[28]);
            screen.App.pad_chg_wait = 0;
        }
        Assert.Equal([3, 0], modes);
    }

    [Fact]
    public void The_mouse_points_at_a_button_until_keys_are_used()
    {
        var screen = new Screen();
        screen.Shows(() => screen.Button(KEY_DIR_0, 100, 100));
        bool Points() => screen.Step().Input.IsPointedAt(KEY_DIR_0);
        screen.Controls.Point(120, 120);
        Assert.True(Points());
        screen.Press("down").Release("down");
        Assert.False(Points());
        screen.Controls.Point(121, 120); // it is taken up again
        Assert.True(Points());
        screen.Controls.Point(300, 120);
        Assert.False(Points());
    }
}
