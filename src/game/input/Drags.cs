// Three drag widgets over the fingers. A screen registers one while it draws and asks once a step what the finger did.
// A widget that was neither registered nor asked in a step ends with it, and is deaf for a while when it comes back.
namespace Tollmire.Input;

public sealed partial class InputControls
{
    const int Widgets = 3, DeafSteps = 5;

    /// <summary>What <see cref="drag_ctrl"/> tells. Flicks come in four strengths, so each takes four numbers.</summary>
    public const int DragNothing = 0, DragMoving = 1, DragFlickRight = 2, DragFlickUp = 6, DragFlickLeft = 10, DragFlickDown = 14,
        DragTap = 18, DragKeyHeld = 19;

    /// <summary>A flick this short in both directions is none. Above the others it grows stronger.</summary>
    const int DeadFlick = 20, SecondStrength = 30, ThirdStrength = 70, FourthStrength = 100;

    record struct Area(int X, int Y, int Width, int Height)
    {
        /// <summary>Edges do not count.</summary>
        public readonly bool Contains(int x, int y) => X < x && x < X + Width && Y < y && y < Y + Height;
    }

    /// <summary>Cells that can be tapped within the area of a widget.</summary>
    record struct TapGrid(int X, int Y, int Count, int Columns, int Width, int Height, int StepX, int StepY);

    struct Widget
    {
        public bool Registered, Stale;
        /// <summary>Where a finger must come down, and where it must stay.</summary>
        public Area Start, Hold;
        public TapGrid Grid;
        /// <summary>The finger that it holds, -1 none.</summary>
        public int Finger;
        /// <summary>Whether a drag is under way, where it began, and the last place of its finger.</summary>
        public bool Begun;
        public int StartX, StartY, EndX, EndY;
        /// <summary>The finger has moved far enough to drag.</summary>
        public bool Dragging;
        /// <summary>Steps for which the finger has been held, at most 100.</summary>
        public int Time;
        /// <summary>Part of the way that a list has already taken from the finger, and that counts for no flick.</summary>
        public int TakenX, TakenY;

        public void Follow(int finger, int x, int y)
        {
            Finger = finger;
            Time = Math.Min(Time + 1, 100);
            (EndX, EndY) = (x, y);
            if (Begun) return;
            Begun = true;
            (StartX, StartY) = (x, y);
        }

        public void End()
        {
            Finger = -1;
            Begun = Dragging = false;
            Time = TakenX = TakenY = 0;
        }
    }

    readonly Widget[] widgets = new Widget[Widgets];

    /// <summary>Calls that each widget still ignores.</summary>
    public readonly int[] drag_wait = new int[Widgets];

    public void drag_area_init()
    {
        for (int i = 0; i < Widgets; i++)
        {
            widgets[i] = new() { Finger = -1 };
            drag_wait[i] = DeafSteps;
        }
    }

    /// <summary>
    /// Registers a widget for this step: the area where a drag starts, the one that holds it, and a grid of cells to tap,
    /// all in the coordinates in which the screen draws.
    /// </summary>
    public void drag_area_set_sub(int drag_id, int x, int y, int wh, int ht, int x2, int y2, int wh2, int ht2,
        int key_area_ofx, int key_area_ofy, int key_area_max, int key_area_xlen,
        int key_area_width, int key_area_height, int key_area_addx, int key_area_addy)
    {
        ref Widget widget = ref widgets[drag_id];
        widget.Registered = true;
        widget.Stale = false;
        widget.Start = new(x + sys.screen_ofx, y + sys.screen_ofy, wh, ht);
        widget.Hold = new(x2 + sys.screen_ofx, y2 + sys.screen_ofy, wh2, ht2);
        widget.Grid = new(key_area_ofx, key_area_ofy, key_area_max, key_area_xlen, key_area_width, key_area_height, key_area_addx, key_area_addy);
    }

    /// <summary>The same with one area to start in and to stay in.</summary>
    public void drag_area_set(int drag_id, int x, int y, int wh, int ht,
        int key_area_ofx, int key_area_ofy, int key_area_max, int key_area_xlen,
        int key_area_width, int key_area_height, int key_area_addx, int key_area_addy) =>
        drag_area_set_sub(drag_id, x, y, wh, ht, x, y, wh, ht, key_area_ofx, key_area_ofy, key_area_max, key_area_xlen,
            key_area_width, key_area_height, key_area_addx, key_area_addy);

    /// <summary>Before the screens: each widget has to be registered or asked again.</summary>
    public void drag_area_reset()
    {
        foreach (ref Widget widget in widgets.AsSpan()) widget.Stale = true;
    }

    /// <summary>After the screens: ends the widgets that none of them wanted.</summary>
    public void drag_area_clr()
    {
        for (int i = 0; i < Widgets; i++)
        {
            if (!widgets[i].Registered || !widgets[i].Stale) continue;
            widgets[i] = new() { Finger = -1 };
            drag_wait[i] = DeafSteps;
        }
    }

    /// <summary>
    /// One step of a widget. Gives what the finger did, its way from the start of the drag, the tapped cell (-1 none)
    /// and its place within the area.
    /// </summary>
    public int drag_ctrl(int drag_id, out int move_add_pos_x, out int move_add_pos_y, out int key_on_area,
        out int move_ofs_x, out int move_ofs_y, bool flick_on, int flick_time, int dist)
    {
        move_add_pos_x = move_add_pos_y = 0;
        key_on_area = move_ofs_x = move_ofs_y = -1;
        ref Widget widget = ref widgets[drag_id];
        if (!widget.Registered) return DragNothing;
        if (drag_wait[drag_id] > 0)
        {
            drag_wait[drag_id]--;
            return DragNothing;
        }
        widget.Stale = false;
        if ((app.joy & DEF_KEY_MOVE) != 0)
        {
            widget.End();
            return DragKeyHeld;
        }

        int finger = FingerOf(widget);
        if (finger != -1) widget.Follow(finger, touch_pos_x[finger], touch_pos_y[finger]);
        if (!widget.Begun) return DragNothing;
        int wayX = widget.EndX - widget.StartX, wayY = widget.EndY - widget.StartY;
        (move_ofs_x, move_ofs_y) = (widget.EndX - widget.Start.X, widget.EndY - widget.Start.Y);
        if (finger != -1) widget.Dragging |= sys.get_distance(0, 0, wayX, wayY) >= dist;
        if (widget.Dragging) (move_add_pos_x, move_add_pos_y) = (wayX, wayY);
        if (finger != -1) return widget.Dragging ? DragMoving : DragNothing;

        int result = DragNothing;
        if (!widget.Dragging)
        {
            key_on_area = CellAt(widget.Grid, move_ofs_x, move_ofs_y);
            if (key_on_area != -1) result = DragTap;
        }
        else if (flick_on && widget.Time < flick_time) result = FlickOf(widget);
        widget.End();
        return result;
    }

    bool FingerHeld(int finger) => touch_pos_x[finger] != -1 && last_touch_pos_x[finger] == -1;

    /// <summary>The finger that a widget holds or may take now, -1 none.</summary>
    int FingerOf(in Widget widget)
    {
        for (int i = 0; i < Fingers; i++)
        {
            if (!FingerHeld(i) || widget.Finger != -1 && widget.Finger != i) continue;
            if (first_touch_pos_x[i] != -1 && widget.Start.Contains(first_touch_pos_x[i], first_touch_pos_y[i])
                || widget.Finger == i && widget.Hold.Contains(touch_pos_x[i], touch_pos_y[i])) return i;
        }
        return -1;
    }

    static int CellAt(in TapGrid grid, int x, int y)
    {
        for (int i = 0; i < grid.Count; i++)
        {
            var cell = new Area(grid.X + grid.StepX * (i % grid.Columns), grid.Y + grid.StepY * (i / grid.Columns), grid.Width, grid.Height);
            if (cell.Contains(x, y)) return i;
        }
        return -1;
    }

    int FlickOf(in Widget widget)
    {
        int x = last_touch_pos_x[widget.Finger], y = last_touch_pos_y[widget.Finger];
        if (x == -1) return DragNothing; // it slid out of the area
        int wayX = Math.Abs(widget.StartX - x) - widget.TakenX, wayY = Math.Abs(widget.StartY - y) - widget.TakenY;
        if (wayX <= DeadFlick && wayY <= DeadFlick) return DragNothing;
        if (wayX < wayY) return (y < widget.StartY ? DragFlickUp : DragFlickDown) + Strength(wayY);
        return (x <= widget.StartX ? DragFlickLeft : DragFlickRight) + Strength(wayX);
    }

    static int Strength(int way) => way <= SecondStrength ? 0 : way <= ThirdStrength ? 1 : way <= FourthStrength ? 2 : 3;

    /// <summary>
    /// Moves the start of a drag under the finger, and away from it by an offset: for a list that has scrolled by whole
    /// rows or come to its end, and goes on following the finger.
    /// </summary>
    public void drag_ctrl_start_pos_set(int drag_id, int ofx, int ofy)
    {
        ref Widget widget = ref widgets[drag_id];
        int finger = widget.Finger;
        if (!widget.Begun || finger == -1 || !FingerHeld(finger) || !widget.Start.Contains(touch_pos_x[finger], touch_pos_y[finger])) return;
        (widget.StartX, widget.StartY) = (touch_pos_x[finger] + ofx, touch_pos_y[finger] + ofy);
        widget.TakenX = widget.TakenY = 0;
        if (sys.get_distance(0, 0, ofx, ofy) < 5) return;
        widget.Dragging = true;
        (widget.TakenX, widget.TakenY) = (Math.Abs(ofx), Math.Abs(ofy));
    }

    /// <summary>A finger that was not lifted but lost taps and flicks nothing.</summary>
    void LoseDrags(int finger)
    {
        foreach (ref Widget widget in widgets.AsSpan())
            if (widget.Finger == finger) widget.End();
    }
}
