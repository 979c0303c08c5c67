/*
 * Checks what fingers and the mouse do to the input state: the change of control mode, the pinch
 * of two fingers and the button that is pointed at. Down, Move and Up of the Screen take a step
 * each, while Controls.Point needs a Step after it.
 */
namespace Tollmire.Tests.Input;

public class TouchTests
{
    [Fact]
    public void The_button_for_it_changes_between_touch_and_stick_and_back()
    {
        var screen = new Screen();
        screen.App.sys_save[Setting.StickSize] = 1; // the large stick
        var modes = new List<sbyte>();
        for (int i = 0; i < 2; i++)
        {
            screen.Game.input.OfferChange();
            screen.Game.input.PressKeys(_KEY_DIR_21);
            screen.Input.pad_chg_chk();
            // If this second call changed the mode as well, it would be back where it was before
            // it is noted. Setting pad_chg_wait to 0 below makes the next round count as a new
            // press.
            screen.Input.pad_chg_chk(); // the same finger, a moment later
            modes.Add(screen.App.sys_save[Setting.Controls]);
            screen.Game.input.Set("pad_chg_wait", 0);
        }
        Assert.Equal([3, 0], modes);
    }

    /// <summary>How far apart they are, what they are said to do then, and whether screens know where they are.</summary>
    [Fact]
    public void Two_fingers_pinch_once_they_have_moved_fifty_pixels()
    {
        var screen = new Screen();
        screen.Down(100, 100).Down(200, 100, finger: 1);
        var seen = new List<(int Apart, int Pinch, bool Known)>();
        // The fingers start 100 apart, so 140 is a change of 40 and does nothing, while 151 begins
        // the pinch and hides the position for one step. After that 160 gives 3 for further apart,
        // 162 gives 1 because 2 pixels are too few, and 150 gives 2 for closer.
        foreach (int apart in (int[])[140, 151, 151, 160, 162, 150])
        {
            screen.Move(100 + apart, 100, finger: 1);
            seen.Add((apart, screen.Input.pinch_flg, screen.Input.touch_pos_x[0] >= 0));
        }
        Assert.Equal([(140, 0, true), (151, 1, false), (151, 1, true), (160, 3, true), (162, 1, true), (150, 2, true)], seen);
        Assert.Equal(0, screen.Up(250, 100, finger: 1).Step().Input.pinch_flg);
    }

    [Fact]
    public void The_mouse_points_at_a_button_until_keys_are_used()
    {
        var screen = new Screen();
        screen.Shows(() => screen.Button(KEY_DIR_0, 100, 100));
        bool Points() => screen.Step().Input.IsPointedAt(KEY_DIR_0);
        screen.Controls.Point(120, 120);
        Assert.True(Points());
        // The mouse still rests on the button, so only the key can end the pointing.
        screen.Press("down").Release("down");
        Assert.False(Points());
        screen.Controls.Point(130, 120); // it is taken up again
        Assert.True(Points());
        screen.Controls.Point(300, 120);
        Assert.False(Points());
    }
}
