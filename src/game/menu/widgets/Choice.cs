using Tollmire.App;
using Tollmire.Draw;
using Tollmire.Input;

namespace Tollmire.Menu;

/// <summary>
/// A cursor over the entries of a list, a row or a grid. Keys move it, and past an end it comes in again at the other one.
/// A tap decides at once, unless the entries are explained: then the first tap chooses one, and the second decides for it.
/// The mouse chooses by coming to an entry, so that a click decides. In menus and lists that explain it also chooses where it rests;
/// answers keep the cursor until it moves.
/// The buttons of the entries follow each other from <paramref name="slot"/> on.
/// </summary>
public sealed class Choice(gameSystem game, int columns = 1, int slot = KEY_DIR_0, bool explained = false) : Subsystem(game)
{
    public int Count { get; private set; }
    public int Chosen { get; private set; }

    /// <summary>False for places of the grid in which there is no entry.</summary>
    public Func<int, bool> Has { get; init; } = _ => true;

    /// <summary>The cursor is seen without keys, too, because something on the screen depends on it.</summary>
    public bool AlwaysShown { get; init; } = explained;

    /// <summary>A button below the entries, or none. Keys reach it past their upper and lower edge.</summary>
    public int Below { get; init; } = NoSlot;

    /// <summary>It does something. Otherwise it is dim, and keys pass it by.</summary>
    public bool BelowWorks { get; set; } = true;

    /// <summary>The player has pressed it in this step.</summary>
    public bool PressedBelow { get; private set; }

    /// <summary>The cursor is on it.</summary>
    public bool IsBelow { get; private set; }

    /// <summary>The mouse has brought it to where it is.</summary>
    bool isPointedAt;

    /// <summary>Whether this entry is to be shown as chosen.</summary>
    public bool Shows(int entry) => entry == Chosen && !IsBelow && IsShown;

    /// <summary>The cursor is seen, on an entry or below them.</summary>
    bool IsShown => AlwaysShown || isPointedAt || input.CursorShown;

    bool HasMouse(int button) => explained || !AlwaysShown ? input.MouseRestsOn(button) : input.MouseComesTo(button);

    public void Reset(int count, int chosen = 0) => (Count, Chosen, isPointedAt) = (count, chosen < count ? chosen : 0, false);

    /// <summary>Hears taps and, while they are on it, <paramref name="keys"/>. True: the player has decided for the chosen entry.</summary>
    public bool Step(bool keys = true)
    {
        PressedBelow = Below != NoSlot && (input.Tapped(Below) || IsBelow && IsShown && input.Pressed(_KEY_DIR_SELECT));
        if (PressedBelow) return false;
        for (int entry = 0; entry < Count; entry++)
            if (input.Tapped(slot + entry))
            {
                if (input.IsUnderMouse(slot + entry)) PointAt(entry);       // it may have come there just now
                return Tap(entry);
            }
        if (!keys) return false;
        for (int entry = 0; entry < Count; entry++)
            if (HasMouse(slot + entry)) PointAt(entry);
        if (Below != NoSlot && BelowWorks && HasMouse(Below)) (IsBelow, isPointedAt) = (true, true);
        if (input.Pressed(_KEY_DIR_SELECT))
        {
            // A key that only brings the cursor back decides nothing that the player could not see; but an entry that is lit he does see.
            if (Count > 0 && !Shows(Chosen) && input.LitAmong(slot, Count) is >= 0 and var lit) PointAt(lit);
            return Count > 0 && Shows(Chosen);
        }
        Move();
        return false;
    }

    /// <summary>Whoever clicks twice on what leads here has not seen the entries yet. Before a step: none of them is tapped by that.</summary>
    public void IgnoreSecondClick()
    {
        if (input.IsSecondClick) input.Take(((1L << Count) - 1) << slot);
    }

    /// <summary>As if the player had tapped an entry.</summary>
    public bool Tap(int entry)
    {
        IsBelow = false;
        bool decides = !explained || entry == Chosen;
        if (decides) Chosen = entry;
        else MoveTo(entry);
        return decides;
    }

    /// <summary>The mouse has come to an entry.</summary>
    public void PointAt(int entry) => (Chosen, IsBelow, isPointedAt) = (entry, false, true);

    void Move()
    {
        if (Count == 0) return;
        long keys = input.joyCnt;
        if (Below != NoSlot && BelowWorks && MoveBelow(keys)) return;
        if ((keys & _KEY_DIR_LEFT) != 0) Walk(-1, 0);
        else if ((keys & _KEY_DIR_RIGHT) != 0) Walk(1, 0);
        else if ((keys & _KEY_DIR_DOWN) != 0) Walk(0, 1);
        else if ((keys & _KEY_DIR_UP) != 0) Walk(0, -1);
    }

    /// <summary>To the button below, or from there on to the other side. True: the key has done that.</summary>
    bool MoveBelow(long keys)
    {
        bool up = (keys & _KEY_DIR_UP) != 0, down = (keys & _KEY_DIR_DOWN) != 0;
        int lastRow = (Count - 1) / columns * columns;
        if (!IsBelow && !(up && Chosen < columns) && !(down && Chosen >= lastRow)) return false;
        if (IsBelow && (up || down)) Chosen = up ? lastRow : 0;
        if (up || down)
        {
            IsBelow = !IsBelow;
            snd.Play(sound_id_cursor);
        }
        return true;
    }

    /// <summary>
    /// To the next entry in a direction, round and round; the last row may be short. A row with a gap there gives its nearest entry to the left.
    /// </summary>
    void Walk(int right, int down)
    {
        int rows = (Count + columns - 1) / columns, column = Chosen % columns, y = Chosen / columns, x;
        do
        {
            (column, y) = ((column + right + columns) % columns, (y + down + rows) % rows);
            x = column;
            while (down != 0 && x > 0 && y * columns + x < Count && !Has(y * columns + x)) x--;
        }
        while (y * columns + x >= Count || !Has(y * columns + x));
        MoveTo(y * columns + x);
    }

    public void MoveTo(int entry)
    {
        if (entry == Chosen) return;
        Chosen = entry;
        snd.Play(sound_id_cursor);
    }

    /// <summary>Draws the window of an entry. What stands in it follows the look that comes back.</summary>
    public ButtonLook Window(int entry, int x, int y, int width, int height, bool dim = false, int colour = 1) =>
        input.DrawButton(slot + entry, x, y, width, height, Shows(entry), dim, colour, lights: !IsShown);

    /// <summary>Draws an entry as a button with a caption.</summary>
    public void Button(int entry, string caption, int x, int y, int width, int height, bool dim = false, int colour = 1, int letters = AppFrame.TextSize) =>
        input.DrawButton(slot + entry, caption, x, y, width, height, Shows(entry), dim, colour, lights: !IsShown, letters);

    public void ButtonBelow(string caption, int x, int y, int width, int height, int letters = AppFrame.TextSize) =>
        input.DrawButton(Below, caption, x, y, width, height, IsBelow && IsShown, dim: !BelowWorks, lights: !IsShown, letters: letters);

    /// <summary>Draws an entry of a menu: a picture above its name, 102 x 82.</summary>
    public void IconButton(int entry, int icon, Text caption, int x, int y, bool dim = false)
    {
        ButtonLook look = Window(entry, x, y, 102, 82, dim);
        draw.draw_menu_icon_button(icon, x + 30, y + 8 + look.Lower, rgb_alpha: Shows(entry) && !dim ? DrawLayer.Glowing : look.Light);
        using var letters = draw.Letters(20);
        draw.Caption(caption, x + 52, y + 52 + look.Lower, look.Colour);
    }
}
