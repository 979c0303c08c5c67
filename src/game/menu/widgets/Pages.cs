using Tollmire.App;
using Tollmire.Draw;
using Tollmire.Input;

namespace Tollmire.Menu;

/// <summary>
/// Pages side by side, of which one is seen. Arrows, keys, the wheel and flicks turn them, slow ones as well, as a mouse makes them;
/// after the last comes the first again. Only the picture takes its time: what the player presses meanwhile is meant for the page that comes in,
/// and brings it to its place.
/// </summary>
public sealed class Pages(gameSystem game) : Subsystem(game)
{
    const int Width = AppFrame.LogicalWidth;

    readonly Drag finger = new(game, quick: int.MaxValue);

    /// <summary>What comes in: the next page from the right (1) or the one before from the left (-1); 0 at rest.</summary>
    int direction;
    /// <summary>Pixels by which the pages have moved, and the one that leaves.</summary>
    int offset, leaving;

    public int Count { get; private set; }

    /// <summary>The page at rest, or the one that comes in.</summary>
    public int Page { get; private set; }
    public bool Turning => direction != 0;

    /// <summary>The page that comes in follows past the last one, or before the first.</summary>
    public bool GoesRound => Turning && Page != leaving + direction;

    public void Reset(int count, int page = 0)
    {
        Count = count;
        Page = page < count ? page : 0;
        direction = offset = 0;
        menu.NotePage(turns: false);
    }

    /// <summary>True: another page begins to come in. <paramref name="keys"/> and <paramref name="flicks"/> say what may turn one.</summary>
    public bool Step(bool keys = true, bool flicks = true)
    {
        finger.Step();
        if (Turning) Slide();
        bool rests = !Turning;
        if (rests) Hear(keys, flicks);
        menu.NotePage(Turning);
        return rests && Turning;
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
        (direction, leaving, Page) = (way, Page, page);
        menu.NotePage(turns: true);
        return true;
    }

    /// <summary>Fast, and slower towards the end: nine steps, unless the player is quicker.</summary>
    void Slide()
    {
        const int Fastest = 100, Near = 10;
        int left = Width - offset;
        offset += Math.Min(left * 85 / 100, Fastest);
        if (left < Near || input.joyTrg != 0 || input.PageKey != 0 || finger.Flick is Flick.Left or Flick.Right) direction = offset = 0;
    }

    readonly (int Page, int X)[] inView = new (int, int)[2];

    /// <summary>The pages that are seen now, one or two, and how far each stands to the right of its place.</summary>
    public ReadOnlySpan<(int Page, int X)> InView
    {
        get
        {
            inView[0] = (Turning ? leaving : Page, -direction * offset);
            inView[1] = (Page, direction * (Width - offset));
            return inView.AsSpan(0, Turning ? 2 : 1);
        }
    }

    /// <summary>
    /// After the pages: their arrows, at x <paramref name="left"/> and <paramref name="right"/>,
    /// and the number of the page below. While a page turns, no other button answers.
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
        draw.draw_kazu(InView[0].Page + 1, 1, draw.OutOf(Count, 680, numberY), numberY);

        void Arrow(int slot, int picture, int x, int sway)
        {
            bool lit = input.IsPointedAt(slot);
            int zoom = lit ? 125 : 100;
            draw.draw_menu_icon_button(picture, x + sway - (zoom - 100) * 30 / 200, y - (zoom - 100) * 28 / 200, zoom,
                rgb_alpha: lit ? DrawLayer.Glowing : 100);
            input.PlaceButton(slot, x - 5, y - 16, 40, 60);
        }
    }
}
