namespace Tollmire.Input;

/// <summary>A flick: what a finger does that is lifted while it moves quickly.</summary>
public enum Flick { None, Left, Right, Up, Down }

/// <summary>
/// A finger, or the mouse with its button pressed, that drags what lies in an area. It has to come down there, and may then
/// go anywhere. Whoever owns it calls <see cref="Step"/> in each step and <see cref="Watch"/> while drawing.
/// </summary>
/// <param name="quick">Steps after which it is no flick any more.</param>
/// <param name="far">Pixels that a click may slip.</param>
/// <param name="upright">Only ways up and down count.</param>
public sealed class Drag(gameSystem game, int quick, int far = 6, bool upright = false) : Subsystem(game)
{
    const int NoFinger = -1, ShortestFlick = 20;

    int left, top, width, height;
    int finger = NoFinger, startX, startY, time, lastStep;

    /// <summary>The finger has moved far enough to mean it, and its way from where it came down.</summary>
    public bool Moves { get; private set; }
    public int WayX { get; private set; }
    public int WayY { get; private set; }

    /// <summary>The flick that ended the drag in this step, and its strength from 0 to 3.</summary>
    public Flick Flick { get; private set; }
    public int Strength { get; private set; }

    /// <summary>The area for the next step, in the coordinates in which the screen draws.</summary>
    public void Watch(int x, int y, int w, int h) => (left, top, width, height) = (x + sys.screen_ofx, y + sys.screen_ofy, w, h);

    public void WatchScreen() => (left, top, width, height) = (0, 0, sys.screen_width, sys.screen_height);

    public void Step()
    {
        bool missedSome = lastStep != input.Steps - 1;
        lastStep = input.Steps;
        Flick = Flick.None;
        // What was dragged before a notice came, or before a key was pressed, is not dragged on.
        if (missedSome || input.Deaf || (input.joy & DEF_KEY_MOVE) != 0) End();
        else if (finger == NoFinger) Begin();
        else if (input.touch_pos_x[finger] != -1) Follow();
        else
        {
            if (time < quick && input.last_touch_pos_x[finger] != -1) ReadFlick();
            End();
        }
    }

    void Begin()
    {
        for (int i = 0; i < input.first_touch_pos_x.Length; i++)
        {
            int x = input.first_touch_pos_x[i], y = input.first_touch_pos_y[i];
            if (x == -1 || x < left || y < top || x >= left + width || y >= top + height) continue;
            (finger, startX, startY, time) = (i, x, y, 1);
            return;
        }
    }

    void Follow()
    {
        time++;
        (WayX, WayY) = (input.touch_pos_x[finger] - startX, input.touch_pos_y[finger] - startY);
        Moves |= Math.Max(upright ? 0 : Math.Abs(WayX), Math.Abs(WayY)) >= far;
    }

    void ReadFlick()
    {
        int x = input.last_touch_pos_x[finger] - startX, y = input.last_touch_pos_y[finger] - startY;
        int way = Math.Max(Math.Abs(x), Math.Abs(y));
        if (way <= ShortestFlick) return;
        Strength = way <= 30 ? 0 : way <= 70 ? 1 : way <= 100 ? 2 : 3;
        Flick = Math.Abs(x) >= Math.Abs(y) ? x < 0 ? Flick.Left : Flick.Right : y < 0 ? Flick.Up : Flick.Down;
    }

    void End()
    {
        finger = NoFinger;
        Moves = false;
        WayX = WayY = 0;
    }

    /// <summary>What lies in the area moves: a finger that comes down on it has it at once.</summary>
    public void Grip() => Moves |= finger != NoFinger;

    /// <summary>What is dragged can't go on: the way back begins under the finger.</summary>
    public void StartOver()
    {
        (startX, startY) = (startX + WayX, startY + WayY);
        WayX = WayY = 0;
    }
}
