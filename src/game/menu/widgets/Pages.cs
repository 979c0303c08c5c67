using Tollmire.App;
using Tollmire.Draw;
using Tollmire.Input;

namespace Tollmire.Menu;

/// <summary>
/// Pages side by side, of which one is seen. Arrows, keys, the wheel and flicks turn them, slow ones as well, as a mouse makes them;
/// after the last comes the first again.
/// </summary>
public sealed class Pages(gameSystem game) : Subsystem(game)
{
    const int Width = AppFrame.LogicalWidth;

    readonly Drag finger = new(game, quick: int.MaxValue);

    /// <summary>What comes in: the next page from the right (1) or the one before from the left (-1); 0 at rest.</summary>
    int direction;
    /// <summary>Pixels by which the page has moved, and the page that follows it.</summary>
    int offset, coming;

    public int Count { get; private set; }
    public int Page { get; private set; }
    public bool Turning => direction != 0;

    /// <summary>The page that is coming follows past the last one, or before the first.</summary>
    public bool GoesRound => Turning && coming != Page + direction;

    public void Reset(int count, int page = 0)
    {
        Count = count;
        Page = page < count ? page : 0;
        direction = offset = 0;
    }

    /// <summary>True in the step in which a page comes to rest. <paramref name="keys"/> and <paramref name="flicks"/> say what may turn one.</summary>
    public bool Step(bool keys = true, bool flicks = true)
    {
        finger.Step();
        bool rests = Turning && Slide();
        if (!rests && !Turning) Hear(keys, flicks);
        menu.NotePage(Turning);
        return rests;
    }

    void Hear(bool keys, bool flicks)
    {
        if (input.Tapped(KEY_DIR_SC_DN) || keys && (input.joyCnt & _KEY_DIR_RIGHT) != 0) TurnWithSound(1);
        else if (input.Tapped(KEY_DIR_SC_UP) || keys && (input.joyCnt & _KEY_DIR_LEFT) != 0) TurnWithSound(-1);
        else if (flicks && finger.Flick is Flick.Left or Flick.Right) Turn(finger.Flick == Flick.Left ? 1 : -1);
        else if (input.Wheel + input.PageKey is not 0 and var way) TurnWithSound(Math.Sign(way));
    }

    void TurnWithSound(int way)
    {
        if (Turn(way)) snd.Play(sound_id_cursor);
    }

    /// <summary>Begins to turn to the next page (1) or to the one before (-1). False: there is no other one.</summary>
    public bool Turn(int way) => TurnTo((Page + way + Count) % Math.Max(Count, 1), way);

    /// <summary>Begins to turn to any page, which comes in from the right (1) or from the left (-1).</summary>
    public bool TurnTo(int page, int way)
    {
        if (Count < 2 || Turning) return false;
        direction = way;
        coming = page;
        menu.NotePage(turns: true);
        return true;
    }

    /// <summary>Fast, and slower towards the end: nine steps.</summary>
    bool Slide()
    {
        const int Fastest = 100, Near = 10;
        int left = Width - offset;
        offset += Math.Min(left * 85 / 100, Fastest);
        if (left >= Near) return false;
        Page = coming;
        direction = offset = 0;
        return true;
    }

    readonly (int Page, int X)[] inView = new (int, int)[2];

    /// <summary>The pages that are seen now, one or two, and how far each stands to the right of its place.</summary>
    public ReadOnlySpan<(int Page, int X)> InView
    {
        get
        {
            inView[0] = (Page, -direction * offset);
            inView[1] = (coming, direction * (Width - offset));
            return inView.AsSpan(0, Turning ? 2 : 1);
        }
    }

    /// <summary>
    /// After the pages: their arrows, at x <paramref name="left"/> and <paramref name="right"/>,
    /// and the number of the page below. While a page turns, no button answers.
    /// </summary>
    public void Draw(int left, int right, int y, int numberY)
    {
        const int Back = 60, Next = 61;
        if (Turning) input.TakeButtonsAway();
        finger.WatchScreen();
        if (Count > 1)
        {
            int sway = sys.sysTim / 4 % 4;
            Arrow(KEY_DIR_SC_UP, Back, left, -sway);
            Arrow(KEY_DIR_SC_DN, Next, right, sway);
        }
        if (Count < 2) return;
        draw.draw_kazu(Page + 1, 1, draw.OutOf(Count, 680, numberY), numberY);

        void Arrow(int slot, int picture, int x, int sway)
        {
            bool lit = !Turning && input.IsPointedAt(slot);
            int zoom = lit ? 125 : 100;
            draw.draw_menu_icon_button(picture, x + sway - (zoom - 100) * 30 / 200, y - (zoom - 100) * 28 / 200, zoom,
                rgb_alpha: lit ? DrawLayer.Glowing : 100);
            if (!Turning) input.PlaceButton(slot, x - 5, y - 16, 40, 60);
        }
    }
}
