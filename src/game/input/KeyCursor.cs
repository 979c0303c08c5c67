// The cursor for players with keys or a gamepad: it walks over the buttons that the screen placed in the step before,
// laid out in rows and columns by where they are.
using Tollmire.App;

namespace Tollmire.Input;

public sealed partial class InputControls
{
    const int GridColumns = 10, GridRows = 10, EmptyCell = -1;

    /// <summary>Places are compared in steps of so many pixels: buttons whose upper edges are in the same step share a row.</summary>
    const int Grain = 4;

    /// <summary>The kind of button that a menu serves to the cursor.</summary>
    const int MenuButton = 1;

    /// <summary>Slots of the buttons by column and row, and how many rows there are.</summary>
    readonly int[,] check_key_dim_tbl = new int[GridColumns, GridRows];
    int check_key_dim_y;

    /// <summary>The cell of the cursor.</summary>
    int check_dim_key_csr_x, check_dim_key_csr_y;

    /// <summary>Puts the cursor on the button with this number (-1 none), after so many steps; -1: as soon as there is a button.</summary>
    public int check_dim_key_csr_num = -1, check_dim_key_csr_num_chg_wait;

    /// <summary>Number of the chosen button; -1: the screen still has to set it.</summary>
    public int _selNum;

    void InitKeyCursor()
    {
        sys_menu_csr_select = false;
        sys_key_req_num = -1;
        sys_key_req_tag = dim_key_flg = 0;
        icade_btn_num = -1;
        menu_ok_wait = 0;
        check_dim_key_csr_x = check_dim_key_csr_y = 0;
        check_dim_key_csr_num = -1;
        check_dim_key_csr_num_chg_wait = 0;
        sys_menu_csr_add_x = sys_menu_csr_add_y = sys_menu_csr_add_x_old = sys_menu_csr_add_y_old = 0;
    }

    /// <summary>Lays out the buttons and puts the cursor where a screen wants it.</summary>
    public void check_dim_key_get()
    {
        int column = 0, row = -1, above = 0;
        for (int slot = chk_dim_near_idx(-1); slot != -1; slot = chk_dim_near_idx(slot))
        {
            int y = sys_button_key[slot].Y / Grain;
            if (row == -1 || y > above)
            {
                if (row == GridRows - 1) break;
                row++;
                column = 0;
                for (int x = 0; x < GridColumns; x++) check_key_dim_tbl[x, row] = EmptyCell;
            }
            above = y;
            if (column < GridColumns) check_key_dim_tbl[column++, row] = slot;
        }
        check_key_dim_y = row + 1;
        PlaceCursor();
    }

    /// <summary>The next button from left to right and from top to bottom; -1 after the last.</summary>
    int chk_dim_near_idx(int idx)
    {
        int after = idx == -1 ? int.MinValue : WalkingOrder(sys_button_key[idx]), nearest = int.MaxValue, found = -1;
        for (int slot = KEY_DIR_SELECT; slot <= KEY_DIR_30; slot++)
        {
            ref readonly Button button = ref sys_button_key[slot];
            if (slot is > KEY_DIR_SELECT and < KEY_DIR_0 || !button.Placed || button.Number == -1) continue;
            int order = WalkingOrder(button);
            if (order > after && order < nearest) (nearest, found) = (order, slot);
        }
        return found;
    }

    static int WalkingOrder(in Button button) => button.X / Grain + button.Y / Grain * 1024;

    void PlaceCursor()
    {
        if (check_dim_key_csr_num == -1) return;
        if (check_dim_key_csr_num_chg_wait > 0)
        {
            check_dim_key_csr_num_chg_wait--;
            return;
        }
        if (check_dim_key_csr_num_chg_wait < 0 && check_key_dim_y == 0) return;
        check_dim_key_csr_num_chg_wait = 0;
        (check_dim_key_csr_x, check_dim_key_csr_y) = CellOf(check_dim_key_csr_num);
        check_dim_key_csr_num = -1;
    }

    /// <summary>The first cell whose button has a number, or else the very first one.</summary>
    (int X, int Y) CellOf(int number)
    {
        for (int y = 0; y < check_key_dim_y; y++)
            for (int x = 0; x < GridColumns; x++)
                if (icade_pos_num_get(x, y) == number) return (x, y);
        return (0, 0);
    }

    /// <summary>The button in a cell, -1 none.</summary>
    int ButtonAt(int x, int y) => x < GridColumns && y < check_key_dim_y ? check_key_dim_tbl[x, y] : EmptyCell;

    int icade_pos_num_get(int x, int y)
    {
        int slot = ButtonAt(x, y);
        return slot == EmptyCell ? -1 : sys_button_key[slot].Number;
    }

    /// <summary>Moves the cursor by one cell. Past an end it comes in again at the other one.</summary>
    void dim_key_csr_move(int addx, int addy, bool menu)
    {
        if (check_key_dim_y == 0 || addx == 0 && addy == 0) return;
        int x = check_dim_key_csr_x + addx, y = check_dim_key_csr_y + addy;
        if (y < 0) y = check_key_dim_y - 1;
        else if (y >= check_key_dim_y) y = 0;
        if (x < 0) x = GridColumns - 1;
        if (ButtonAt(x, y) == EmptyCell)
        {
            if (addx > 0) x = 0;
            else while (x > 0 && ButtonAt(x, y) == EmptyCell) x--;
        }
        if (x == check_dim_key_csr_x && y == check_dim_key_csr_y) return;
        (check_dim_key_csr_x, check_dim_key_csr_y) = (x, y);
        int number = icade_pos_num_get(x, y);
        if (!menu || number == -1) return;
        _selNum = app.selNum = number;
        snd.Play(sound_id_cursor);
    }

    /// <summary>Presses the button under the cursor, and no other one that reaches below it.</summary>
    void PressUnderCursor()
    {
        int slot = ButtonAt(check_dim_key_csr_x, check_dim_key_csr_y);
        if (slot == EmptyCell) return;
        if (sys_button_key[slot].Tag == MenuButton) _selNum = app.selNum = sys_button_key[slot].Number;
        long bit = 1L << slot;
        icade_joy_mem |= bit;
        if (icade_btn_on_cnt <= 0) return; // the first press only shows the cursor
        app.joy |= bit;
        app.joyAdd |= bit;
        app.joyTrg |= bit;
        app.joyAddTrg |= bit;
        app.joyNowTrg |= bit;
    }
}
