using Tollmire.Input;

namespace Tollmire.Menu;

/// <summary>What stands in the cells of a list: the screen that shows it knows.</summary>
public interface ICells
{
    /// <summary>The entry can't be chosen now.</summary>
    bool IsDim(int entry);

    /// <summary>The colour of its window.</summary>
    int ColourOf(int entry) => 1;

    /// <summary>Fills a cell, whose upper left corner is (x, y).</summary>
    void DrawCell(int entry, int x, int y, ButtonLook look);
}

/// <summary>
/// Many entries as cells in two columns, on pages. Left and right lead over the edge to the neighbouring page;
/// up and down stay on the page, and come in again at its other end when it <paramref name="wraps"/>.
/// </summary>
public sealed class PagedGrid(gameSystem game, int rows, bool wraps = true, bool explained = true) : Subsystem(game)
{
    const int Columns = 2, FirstSlot = KEY_DIR_0, CellHeight = 64, Pitch = 68;

    readonly int onPage = rows * Columns;
    readonly Pages pages = new(game);

    /// <summary>False for cells that stay empty, so that something else begins on a page of its own. The first cell of a page never is.</summary>
    public Func<int, bool> Has { get; init; } = _ => true;

    public int Count { get; private set; }
    public int Chosen { get; private set; }
    public bool Turning => pages.Turning;
    public ReadOnlySpan<(int Page, int X)> InView => pages.InView;

    /// <summary>The cursor is seen: it always is where entries are explained, else when keys or the mouse have brought it there.</summary>
    bool Shown => explained || isPointedAt || input.CursorShown;
    bool isPointedAt;

    /// <summary>A key led out of the page in this step: up (-1) or down (1), 0 not.</summary>
    public int Leaves { get; private set; }

    /// <summary>The mouse is on one of the entries.</summary>
    public bool HasMouse { get; private set; }

    int First => pages.Page * onPage;
    int Cell => Chosen - First;

    public void Reset(int count, int chosen = 0)
    {
        Count = count;
        Chosen = Math.Clamp(chosen, 0, Math.Max(count - 1, 0));
        pages.Reset((count + onPage - 1) / onPage, Chosen / onPage);
    }

    /// <summary>Hears taps, flicks, the wheel and keys. True: the player has decided for the chosen entry.</summary>
    public bool Step(bool keys = true)
    {
        Leaves = 0;
        HasMouse = false;
        int place = Cell;
        if (pages.Step(keys: false)) Choose(First + (pages.GoesRound ? 0 : place));
        if (pages.Turning) return false;

        for (int cell = 0; cell < onPage; cell++)
            if (IsEntry(First + cell) && input.Tapped(FirstSlot + cell)) return Tap(First + cell);
        for (int cell = 0; cell < onPage; cell++)
            if (IsEntry(First + cell) && input.MouseRestsOn(FirstSlot + cell)) PointAt(First + cell);
        if (!keys || Count == 0) return false;
        if (input.Pressed(_KEY_DIR_SELECT))
        {
            if (!Shown && input.LitAmong(FirstSlot, onPage) is >= 0 and var lit) PointAt(First + lit);
            return Shown;
        }
        Move(input.joyCnt);
        return false;
    }

    bool Tap(int entry)
    {
        bool decides = !explained || entry == Chosen;
        if (decides) Chosen = entry;
        else MoveTo(entry);
        return decides;
    }

    void PointAt(int entry)
    {
        Choose(entry);
        isPointedAt = HasMouse = true;
    }

    bool IsEntry(int entry) => entry < Count && Has(entry);

    /// <summary>Brings the cursor there, or before an empty cell to the last one that isn't.</summary>
    void Choose(int entry)
    {
        Chosen = Math.Clamp(entry, 0, Math.Max(Count - 1, 0));
        while (Chosen > 0 && !Has(Chosen)) Chosen--;
    }

    /// <summary>The cursor comes back from a button above one of the columns: down (1) into the first row, or up (-1) into the last.</summary>
    public void Return(int way, bool left = false) => Choose(At(way > 0 ? 0 : rows - 1, left ? 0 : Columns - 1));

    public bool IsOnLeft => Cell % Columns == 0;

    void MoveTo(int entry)
    {
        if (entry == Chosen) return;
        Choose(entry);
        snd.Play(sound_id_cursor);
    }

    void Move(long keys)
    {
        if ((keys & _KEY_DIR_UP) != 0) Vertically(-1);
        else if ((keys & _KEY_DIR_DOWN) != 0) Vertically(1);
        else if ((keys & _KEY_DIR_LEFT) != 0) Sideways(-1);
        else if ((keys & _KEY_DIR_RIGHT) != 0) Sideways(1);
    }

    void Vertically(int way)
    {
        int column = Cell % Columns, row = Cell / Columns + way;
        if (row >= 0 && row < rows && IsEntry(At(row, column))) MoveTo(At(row, column));
        else if (!wraps) Leaves = way;
        else
        {
            row = way > 0 ? 0 : rows - 1;
            while (!IsEntry(At(row, column))) row--;
            MoveTo(At(row, column));
        }
    }

    void Sideways(int way)
    {
        int row = Cell / Columns, other = 1 - Cell % Columns;
        bool stays = (Cell + way) / Columns == row && Cell + way >= 0 && IsEntry(Chosen + way);
        if (stays || pages.Count < 2)
        {
            if (IsEntry(At(row, other))) MoveTo(At(row, other));
            return;
        }
        pages.Turn(way);
        Choose(At(row, way > 0 ? 0 : 1));
        snd.Play(sound_id_cursor);
    }

    int At(int row, int column) => First + row * Columns + column;

    /// <summary>Draws the cells from (x, y) on, their arrows and the number of the page. Without <paramref name="cursor"/> none is shown as chosen.</summary>
    public void Draw(ICells cells, int x, int y, int width, int pitch, bool cursor = true)
    {
        const int LeftArrow = 28, RightArrow = 670;
        cursor &= !pages.Turning && Shown;
        foreach (var (page, shift) in pages.InView)
            for (int cell = 0; cell < onPage; cell++)
            {
                int entry = page * onPage + cell, left = x + shift + pitch * (cell % Columns), top = y + Pitch * (cell / Columns);
                if (!IsEntry(entry)) continue;
                ButtonLook look = input.DrawButton(FirstSlot + cell, left, top, width, CellHeight,
                    cursor && entry == Chosen, cells.IsDim(entry), lights: !cursor);
                cells.DrawCell(entry, left, top + look.Lower, look);
            }
        pages.Draw(LeftArrow, RightArrow, y + Pitch * rows / 2 - 14, y + Pitch * rows - 1);
    }
}
