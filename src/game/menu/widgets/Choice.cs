using Tollmire.App;
using Tollmire.Input;

namespace Tollmire.Menu;

/// <summary>
/// A cursor over the entries of a list, a row or a grid. Keys move it, and past an end it comes in again at the other one.
/// A tap decides at once, unless the entries are explained: then the first tap chooses one, and the second decides for it.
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

    /// <summary>The cursor has left for something else on the screen, and keys with it.</summary>
    public bool Left { get; set; }

    /// <summary>Whether this entry is to be shown as chosen.</summary>
    public bool Shows(int entry) => entry == Chosen && !Left && (AlwaysShown || input.CursorShown);

    public void Reset(int count, int chosen = 0) => (Count, Chosen) = (count, chosen < count ? chosen : 0);

    /// <summary>Hears taps and, while they are on it, <paramref name="keys"/>. True: the player has decided for the chosen entry.</summary>
    public bool Step(bool keys = true)
    {
        for (int entry = 0; entry < Count; entry++)
            if (input.Tapped(slot + entry)) return Tap(entry);
        if (!keys || Left) return false;
        // A key that only brings the cursor back decides nothing that the player could not see.
        if (input.Pressed(_KEY_DIR_SELECT)) return Count > 0 && Shows(Chosen);
        Move();
        return false;
    }

    /// <summary>As if the player had tapped an entry.</summary>
    public bool Tap(int entry)
    {
        bool decides = !explained || entry == Chosen;
        if (decides) Chosen = entry;
        else MoveTo(entry);
        return decides;
    }

    void Move()
    {
        if (Count == 0) return;
        long keys = app.joyCnt;
        if ((keys & _KEY_DIR_LEFT) != 0) Walk(-1, 0);
        else if ((keys & _KEY_DIR_RIGHT) != 0) Walk(1, 0);
        else if ((keys & _KEY_DIR_DOWN) != 0) Walk(0, 1);
        else if ((keys & _KEY_DIR_UP) != 0) Walk(0, -1);
    }

    /// <summary>To the next entry in a direction, round and round; the last row may be short.</summary>
    void Walk(int right, int down)
    {
        int rows = (Count + columns - 1) / columns, x = Chosen % columns, y = Chosen / columns;
        do (x, y) = ((x + right + columns) % columns, (y + down + rows) % rows);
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
    public ButtonLook Window(int entry, int x, int y, int width, int height, bool dim = false) =>
        input.DrawButton(slot + entry, x, y, width, height, Shows(entry), dim);

    /// <summary>Draws an entry as a button with a caption.</summary>
    public void Button(int entry, string caption, int x, int y, int width, int height, bool dim = false) =>
        input.DrawButton(slot + entry, caption, x, y, width, height, Shows(entry), dim);

    /// <summary>Draws an entry of a menu: a picture above its name, 102 x 82. Without <paramref name="cursor"/> it is not shown as chosen.</summary>
    public void IconButton(int entry, int icon, Text caption, int x, int y, bool dim = false, bool cursor = true)
    {
        ButtonLook look = input.DrawButton(slot + entry, x, y, 102, 82, cursor && Shows(entry), dim);
        draw.draw_ptn_sub2(icon, x + 30, y + 8 + look.Lower, rgb_alpha: look.Light);
        draw.setFont(0, 20);
        draw.Caption(caption, x + 52, y + 52 + look.Lower, look.Colour);
        draw.setFont(0, AppFrame.TextSize);
    }
}
