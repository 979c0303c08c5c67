using Tollmire.Draw;
using Tollmire.Input;

namespace Tollmire.Menu;

/// <summary>
/// A list in one column that is longer than its place on the screen. Fingers drag and throw it, and it comes to rest on a
/// whole row; wheel, keys and the bar beside it move it, too. Without a <paramref name="cursor"/> it is only read: a long text glides by
/// while a key is held, or goes on <paramref name="byRows"/>.
/// </summary>
public sealed class ScrollList(gameSystem game, int rows, int pitch, bool cursor = true, bool byRows = false) : Subsystem(game)
{
    /// <summary>Speeds count in parts of a pixel a step.</summary>
    const int Pixel = 65535;

    /// <summary>A flick throws the rows at 20 to 50 pixels a step; each step keeps so many percent; below 5 pixels the glide ends.</summary>
    const int ThrowStep = 10 * Pixel, KeptSpeed = 85, SlowestGlide = 327674;

    /// <summary>Pixels a step at which a list settles on a row after a drag.</summary>
    const int SettleStep = 10;

    /// <summary>Of a text the wheel turns several lines.</summary>
    const int LinesOfNotch = 3;

    const int Bar = KEY_DIR_ANA_ALL3, FirstSlot = KEY_DIR_0;

    readonly Drag drag = new(game, quick: 7, far: 10, upright: true);

    /// <summary>Pixels by which the list has moved up: now, and when the finger took it.</summary>
    int position, taken;
    /// <summary>It glides (parts of a pixel a step), or settles on a row (pixels a step); and which way it did when a finger caught it.</summary>
    int speed, settling, caught;
    bool dragged;
    int barTop, barHeight = rows * pitch, keySpeed;

    public int Count { get; private set; }
    public int Chosen { get; private set; }

    /// <summary>Pixels from the top of the first entry to the top of the window.</summary>
    public int Position => position;

    int Longest => Math.Max(0, Count - rows) * pitch;
    bool Rests => position % pitch == 0 && !dragged && speed == 0;

    public void Reset(int count, int chosen = 0)
    {
        Count = count;
        Chosen = Math.Clamp(chosen, 0, Math.Max(0, count - 1));
        speed = settling = position = 0;
        Reveal();
    }

    /// <summary>True: the player has decided for the chosen entry. Without <paramref name="keys"/> only fingers, the mouse and the wheel are heard.</summary>
    public bool Step(bool keys = true)
    {
        drag.Step();
        if (speed != 0 || settling != 0) drag.Grip();
        if (drag.Moves) Follow();
        else if (dragged) LetGo();
        else if (input.Held(Bar)) Stop(Math.Clamp((input.OnGauge(Bar).Y - barTop) * Longest / barHeight, 0, Longest));
        else if (speed != 0) Glide();
        else if (settling != 0) Settle();
        else if (input.Wheel * (cursor ? 1 : LinesOfNotch) + input.PageKey * rows is not 0 and var way) Stop(Math.Clamp(position + way * pitch, 0, Longest));
        else return cursor ? StepCursor(keys) : Read();
        KeepCursorInView();
        return false;
    }

    void Follow()
    {
        if (!dragged)
        {
            caught = Math.Sign(speed + settling);
            speed = settling = 0;
            (taken, dragged) = (position, true);
        }
        int wanted = taken - drag.WayY;
        position = Math.Clamp(wanted, 0, Longest);
        if (position == wanted) return;
        taken = position;
        drag.StartOver();
    }

    void LetGo()
    {
        dragged = false;
        if (drag.Flick is Flick.Up or Flick.Down) speed = (drag.Strength + 2) * (drag.Flick == Flick.Up ? ThrowStep : -ThrowStep);
        else settling = SettleStep * (position == taken ? caught : Math.Sign(position - taken));
    }

    void Glide()
    {
        int wanted = position + speed / Pixel;
        position = Math.Clamp(wanted, 0, Longest);
        speed = position == wanted ? speed * KeptSpeed / 100 : 0;
        if (Math.Abs(speed) > SlowestGlide) return;
        settling = Math.Sign(speed) * Math.Max(1, Math.Abs(speed) / Pixel);
        speed = 0;
    }

    void Settle()
    {
        int rest = position % pitch;
        if (rest == 0) settling = 0;
        else if (settling > 0) position += Math.Min(settling, pitch - rest);
        else position -= Math.Min(-settling, rest);
    }

    void Stop(int at)
    {
        speed = settling = 0;
        position = at;
        if (!drag.Moves && at % pitch != 0) settling = 2 * (at % pitch) < pitch ? -SettleStep : SettleStep;
    }

    bool StepCursor(bool keys)
    {
        int first = position / pitch;
        for (int row = 0; row < rows && first + row < Count; row++)
        {
            if (!input.Tapped(FirstSlot + row)) continue;
            bool decides = first + row == Chosen;
            MoveTo(first + row);
            return decides;
        }
        if (!keys || Count == 0) return false;
        for (int row = 0; row < rows && first + row < Count; row++)
            if (input.MouseRestsOn(FirstSlot + row)) Chosen = first + row;
        if (input.Pressed(_KEY_DIR_SELECT)) return true;
        if ((input.joyCnt & _KEY_DIR_UP) != 0) MoveTo((Chosen + Count - 1) % Count);
        else if ((input.joyCnt & _KEY_DIR_DOWN) != 0) MoveTo((Chosen + 1) % Count);
        else if (input.Pressed(_KEY_DIR_LEFT)) Turn(-rows);
        else if (input.Pressed(_KEY_DIR_RIGHT)) Turn(rows);
        return false;
    }

    /// <summary>A window on or back, with the cursor at its top.</summary>
    void Turn(int by)
    {
        int before = position;
        Scroll(by * pitch);
        if (position != before) MoveTo(position / pitch);
    }

    void MoveTo(int entry)
    {
        if (entry == Chosen) return;
        Chosen = entry;
        snd.Play(sound_id_cursor);
        Reveal();
    }

    /// <summary>Moves the list as little as the cursor needs.</summary>
    void Reveal() => position = Math.Clamp(position, Math.Max(0, Chosen - rows + 1) * pitch, Math.Min(Chosen * pitch, Longest));

    void KeepCursorInView()
    {
        if (cursor && Count > 0) Chosen = Math.Clamp(Chosen, (position + pitch - 1) / pitch, Math.Min(Count, position / pitch + rows) - 1);
    }

    /// <summary>Held keys scroll faster and faster; left and right turn a good half of the window. At an end a new press leads to the other one.</summary>
    bool Read()
    {
        long up = _KEY_DIR_UP | _KEY_DIR_LEFT, down = _KEY_DIR_DOWN | _KEY_DIR_RIGHT;
        int half = (rows / 2 + 1) * pitch;
        if ((input.joy & (up | down)) == 0) keySpeed = 0;
        else if ((input.joyNowTrg & up) != 0 && position == 0) position = Longest;
        else if ((input.joyNowTrg & down) != 0 && position == Longest) position = 0;
        else if ((input.joyCnt & (_KEY_DIR_LEFT | _KEY_DIR_RIGHT)) != 0) Scroll((input.joyCnt & up) != 0 ? -half : half);
        else if (byRows)
        {
            if ((input.joyCnt & (up | down)) != 0) Scroll((input.joyCnt & up) != 0 ? -pitch : pitch);
        }
        else if ((input.joy & (_KEY_DIR_UP | _KEY_DIR_DOWN)) != 0)
        {
            keySpeed = Math.Min(keySpeed + 1, pitch);
            Scroll((input.joy & up) != 0 ? -keySpeed : keySpeed);
        }
        return false;
    }

    void Scroll(int pixels) => position = Math.Clamp(position + pixels, 0, Longest);

    /// <summary>
    /// Draws the rows from (x, y) on, each in a window when there is a cursor, and the bar to their right.
    /// The cursor need not be <paramref name="shown"/>.
    /// </summary>
    public void Draw(ICells cells, int x, int y, int width, int height, bool shown = true, int barEnds = int.MaxValue)
    {
        int window = rows * pitch;
        drag.Watch(x, y, width, window);
        draw.setClipPush();
        draw.setClip(x, y, width, window);
        for (int entry = position / pitch; entry < Count && entry * pitch < position + window; entry++)
        {
            int top = y + entry * pitch - position;
            var look = new ButtonLook(TextColour.White, 100, 0);
            if (cursor) look = input.DrawButton(Rests ? FirstSlot + entry - position / pitch : NoSlot, x, top, width, height,
                shown && entry == Chosen, cells.IsDim(entry), cells.ColourOf(entry), lights: !shown);
            cells.DrawCell(entry, x, top + look.Lower, look);
        }
        draw.setClipPop();
        if (Longest > 0) DrawBar(x + width + 20, y, Math.Min(window, barEnds - y));
    }

    void DrawBar(int x, int y, int height)
    {
        const int Top = 178, Middle = 179, Bottom = 180, Knob = 184, End = 8;
        (barTop, barHeight) = (y, height);
        int way = position * (height - 2 * End) / Longest;
        draw.draw_ptn(Top, x, y);
        draw.draw_ptn_sub2(Middle, x, y + End, zoomy: (height - 2 * End) * 100 / End);
        draw.draw_ptn(Bottom, x, y + height - End);
        draw.__setColor(Palette.Gold2);
        draw.fillRect(x + 4, y + 4, End, way + 4);
        draw.draw_ptn(Knob, x - 9, y + way - End);
        input.PlaceButton(Bar, x - 17, y - 20, 50, height + 40);
    }
}
