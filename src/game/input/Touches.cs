// Fingers on the screen: where each came down, is now and was lifted.
using Tollmire.Host;

namespace Tollmire.Input;

public sealed partial class InputControls
{
    const int Fingers = 3;

    /// <summary>A finger that trembles by less than this many pixels has not moved.</summary>
    const int Tremble = 3;

    enum Press { Down, Move, Up, Lost }

    record struct TouchEvent(int Finger, int X, int Y, Press Kind);

    /// <summary>What the fingers did in this step, for the on-screen buttons.</summary>
    readonly TouchEvent[] touchEvents = new TouchEvent[32];
    int touchEventCount;

    /// <summary>No place, not even one beside the picture: -1 is a place that a dragged mouse can reach.</summary>
    const int OffScreen = int.MinValue;

    /// <summary>Last position of each finger, <see cref="OffScreen"/> once it is lifted.</summary>
    readonly int[] old_mv_x = [OffScreen, OffScreen, OffScreen], old_mv_y = [OffScreen, OffScreen, OffScreen];

    /// <summary>Where a finger was lifted last, and in which step.</summary>
    (int X, int Y, int Step) lifted = (OffScreen, OffScreen, 0);

    /// <summary>The last finger came down at once where one had just been lifted, as in a double click.</summary>
    public bool IsSecondClick { get; private set; }

    /// <summary>In which step that one was lifted.</summary>
    int firstClick;

    // For screens, in pixels of the visible area; -1 when unset.

    /// <summary>Where each finger is.</summary>
    public readonly int[] touch_pos_x = [-1, -1, -1], touch_pos_y = [-1, -1, -1];

    /// <summary>Where each finger came down, in that step only.</summary>
    public readonly int[] first_touch_pos_x = [-1, -1, -1], first_touch_pos_y = [-1, -1, -1];

    /// <summary>Where each finger was lifted, in that step only.</summary>
    public readonly int[] last_touch_pos_x = [-1, -1, -1], last_touch_pos_y = [-1, -1, -1];

    /// <summary>Notches that the wheel turned in this step; towards the player, down a list, is positive.</summary>
    public int Wheel { get; private set; }

    /// <summary>The page that a key asks for in this step: 1 the next one, -1 the one before, 0 none.</summary>
    public int PageKey { get; private set; }

    /// <summary>Fingers on the screen now and in the step before.</summary>
    int sys_key_old_cnt, sys_key_old_cnt_w;

    /// <summary>Takes in what the player did since the last step.</summary>
    public void onTouchEvent()
    {
        touch_pos_clr();
        Wheel = host.Controls.Wheel;
        PageKey = Hears(Control.NextPage, down: true) ? 1 : Hears(Control.PageBefore, down: true) ? -1 : 0;
        ReadLetters();
        ReadDirections();
        if (Hears(Control.Escape, down: true))
        {
            icade_btn_on_cnt = InUse;
            onKeyEventBack(BackKey);
        }
        else if (host.Controls.Pressed(Key.RightMouseButton)) onKeyEventBack(RightMouseButton);
        else icade_key_event_chk();

        ReadOnlySpan<Touch> touches = host.Controls.Touches;
        int seen = 0;
        for (int i = 0; i < touches.Length; i++)
        {
            seen |= 1 << touches[i].Finger;
            TakeTouch(touches[i], onScreen: i < 2);
        }
        for (int finger = 0; finger < Fingers; finger++)
            if ((seen & 1 << finger) == 0) LoseFinger(finger);

        sys_key_old_cnt = 0;
        for (int finger = 0; finger < Fingers; finger++)
            if (Down(finger)) sys_key_old_cnt++;
        WatchRhythm();
        ReadPinch(touches);
    }

    bool Down(int finger) => old_mv_x[finger] != OffScreen;

    /// <summary>Each finger has its own place. Only the first two on the screen have positions for screens.</summary>
    void TakeTouch(Touch touch, bool onScreen)
    {
        int finger = touch.Finger;
        int x = (int)((touch.X - draw.view_x) / draw.view_scale), y = (int)((touch.Y - draw.view_y) / draw.view_scale);
        bool down = Down(finger);
        switch (touch.Phase)
        {
            case TouchPhase.Began:
                LoseFinger(finger); // in case its last lift never came
                onTouchEventSub(finger, x, y, Press.Down);
                if (onScreen) SetPosition(first_touch_pos_x, first_touch_pos_y, finger, x, y);
                break;
            case TouchPhase.Stationary:
                // A finger that was forgotten when a screen opened counts anew.
                if (!down) onTouchEventSub(finger, x, y, Press.Down);
                break;
            case TouchPhase.Moved:
                if (!down) return;
                onTouchEventSub(finger, x, y, Press.Move);
                break;
            case TouchPhase.Ended:
                if (down)
                {
                    onTouchEventSub(finger, x, y, Press.Move); // the last bit of its way
                    onTouchEventSub(finger, old_mv_x[finger], old_mv_y[finger], Press.Up);
                }
                SetPosition(last_touch_pos_x, last_touch_pos_y, finger, x, y);
                return;
            case TouchPhase.Canceled:
                LoseFinger(finger);
                return;
        }
        if (onScreen) SetPosition(touch_pos_x, touch_pos_y, finger, x, y);
    }

    void onTouchEventSub(int finger, int x, int y, Press kind)
    {
        if (kind == Press.Move && Math.Abs(x - old_mv_x[finger]) < Tremble && Math.Abs(y - old_mv_y[finger]) < Tremble) return;
        const int Moment = 12, Near = 10;
        if (kind == Press.Down)
        {
            IsSecondClick = Steps - lifted.Step <= Moment && Math.Abs((long)x - lifted.X) <= Near && Math.Abs((long)y - lifted.Y) <= Near;
            firstClick = lifted.Step;
        }
        if (kind == Press.Up) lifted = (x, y, Steps);
        (old_mv_x[finger], old_mv_y[finger]) = kind is Press.Up or Press.Lost ? (OffScreen, OffScreen) : (x, y);
        if (touchEventCount < touchEvents.Length) touchEvents[touchEventCount++] = new(finger, x, y, kind);
    }

    /// <summary>A finger that is gone without having been lifted lets go of everything and presses nothing.</summary>
    void LoseFinger(int finger)
    {
        if (!Down(finger)) return;
        onTouchEventSub(finger, old_mv_x[finger], old_mv_y[finger], Press.Lost);
    }

    void SetPosition(int[] xs, int[] ys, int finger, int x, int y)
    {
        xs[finger] = Math.Clamp(x, 0, draw.disp_width);
        ys[finger] = Math.Clamp(y, 0, draw.disp_height);
    }

    public void touch_pos_clr()
    {
        Array.Fill(touch_pos_x, -1);
        Array.Fill(touch_pos_y, -1);
        Array.Fill(first_touch_pos_x, -1);
        Array.Fill(first_touch_pos_y, -1);
        Array.Fill(last_touch_pos_x, -1);
        Array.Fill(last_touch_pos_y, -1);
    }

    /// <summary>Whether a finger is on the screen or was in the step before.</summary>
    bool touch_posi_ctrl()
    {
        bool touched = sys_key_old_cnt != 0 || sys_key_old_cnt_w != 0;
        sys_key_old_cnt_w = sys_key_old_cnt;
        return touched;
    }

    /// <summary>Whether a finger is in a rectangle, whose right and lower edge do not count.</summary>
    bool last_move_chk(int sx, int sy, int ex, int ey)
    {
        for (int i = 0; i < Fingers; i++)
            if (Down(i) && sx <= old_mv_x[i] && old_mv_x[i] < ex && sy <= old_mv_y[i] && old_mv_y[i] < ey) return true;
        return false;
    }

    /// <summary>Forgets the fingers: those that stay on the screen will count as newly put there.</summary>
    public void key_old_posi_work_init()
    {
        Array.Fill(old_mv_x, OffScreen);
        Array.Fill(old_mv_y, OffScreen);
        sys_key_old_cnt = sys_key_old_cnt_w = 0;
        touchEventCount = 0;
    }

}
