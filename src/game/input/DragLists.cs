// Lists that the finger drags and throws. They glide, slow down and come to rest on a whole row.
using Tollmire.App;

namespace Tollmire.Input;

public sealed partial class InputControls
{
    /// <summary>Speeds count in parts of a pixel a step.</summary>
    const int Pixel = 65535;

    /// <summary>A flick throws the rows at 20 to 50 pixels a step; each step keeps so many percent; below 5 pixels the glide ends.</summary>
    const int ThrowStep = 10 * Pixel, KeptSpeed = 85, SlowestGlide = 327674;

    /// <summary>Pixels a step at which a list settles on a row after a drag.</summary>
    const int SettleStep = 10;

    struct DragList
    {
        /// <summary>What the finger did in the last step.</summary>
        public int Drag;
        public int RowHeight, Entries, Columns, Rows;
        /// <summary>First entry shown, and entries added to it while the list is moving.</summary>
        public int First, Added;
        /// <summary>Gliding: speed, and pixels moved since <see cref="First"/>.</summary>
        public int Speed, Glided;
        /// <summary>Settling: pixels still to go, and pixels a step.</summary>
        public int Settle, SettleBy;
        /// <summary>Pixels by which the rows are drawn higher.</summary>
        public int Shift;

        /// <summary>The first entry of the last full screen.</summary>
        public readonly int LastFirst => Columns * ((Entries + Columns - 1) / Columns) - Columns * Rows;
        public readonly bool Moves => Speed != 0 || Settle != 0;
    }

    readonly DragList[] dragLists = new DragList[Widgets];

    /// <summary>Starts a list of equal cells, <paramref name="dsp_max"/> rows of <paramref name="retu"/> cells shown at a time.</summary>
    public void drag_button_init(int drag_id, int mode, int width, int height, int list_all_num, int dsp_max, int retu, int idx) =>
        dragLists[drag_id] = new() { RowHeight = height, Entries = list_all_num, Rows = dsp_max, Columns = retu, First = idx };

    /// <summary>
    /// One step of a list. Gives the tapped cell, counted from the first one shown, or -1; the first entry shown; and the
    /// cursor, moved among the entries shown once the list is at rest.
    /// </summary>
    public int drag_button_ctrl(int drag_id, ref int list_start, ref int list_idx, bool flick_on, int dist)
    {
        ref DragList list = ref dragLists[drag_id];
        if (!widgets[drag_id].Registered) return -1;
        list.Drag = DragNothing;
        int drag = drag_ctrl(drag_id, out _, out int wayY, out int cell, out _, out _, flick_on, flick_time: 7, dist);
        if (drag == DragKeyHeld && list.Settle == 0) return -1; // a glide waits while a direction is held
        if (list.Entries <= list.Columns * list.Rows && drag != DragTap) return -1;
        if (drag == DragTap && cell + list.First >= list.Entries) return -1;
        list.Drag = drag == DragKeyHeld ? DragNothing : drag;

        int tapped = -1;
        bool touched = widgets[drag_id].Begun;
        if (list.Moves && touched) Catch(drag_id, ref list);
        else if (list.Speed != 0) Glide(ref list);
        else if (list.Settle != 0) GoOnSettling(ref list);
        else if (drag == DragTap) (tapped, list.Added) = (cell, 0);
        else if (drag == DragMoving)
        {
            // At an end of the list the way back begins under the finger.
            if (!Show(ref list, wayY)) drag_ctrl_start_pos_set(drag_id, 0, 0);
        }
        else if (drag is >= DragFlickUp and < DragFlickLeft) Throw(ref list, wayY, -(drag - DragFlickUp + 2) * ThrowStep);
        else if (drag is >= DragFlickDown and < DragTap) Throw(ref list, wayY, (drag - DragFlickDown + 2) * ThrowStep);
        else if (wayY != 0) Rest(ref list, wayY, SettleStep);
        else list.Added = list.Shift = 0;

        list_start = list.First;
        if (list.Shift == 0) KeepInView(list, ref list_idx);
        return tapped;
    }

    /// <summary>A finger on a moving list stops it where it is.</summary>
    void Catch(int drag_id, ref DragList list)
    {
        int offset = list.Speed != 0 ? list.Glided : list.Settle;
        list.Speed = list.Glided = list.Settle = list.SettleBy = 0;
        list.First += -offset / list.RowHeight * list.Columns;
        int rest = offset % list.RowHeight;
        drag_ctrl_start_pos_set(drag_id, 0, -rest);
        list.Drag = widgets[drag_id].Dragging ? DragMoving : DragNothing;
        Show(ref list, rest);
    }

    static void Glide(ref DragList list)
    {
        list.Glided += list.Speed / Pixel;
        list.Speed = list.Speed * KeptSpeed / 100;
        if (Math.Abs(list.Speed) > SlowestGlide)
        {
            Show(ref list, list.Glided);
            return;
        }
        int offset = list.Glided, step = Math.Max(1, Math.Abs(list.Speed) / Pixel);
        list.Speed = list.Glided = 0;
        Rest(ref list, offset, step);
    }

    static void GoOnSettling(ref DragList list)
    {
        list.Settle += list.SettleBy;
        if (Math.Abs(list.Settle) >= list.RowHeight || Math.Abs(list.Settle) < Math.Abs(list.SettleBy)) list.Settle = list.SettleBy = 0;
        Show(ref list, list.Settle);
    }

    /// <summary>A flick up or down sends the rows on from where the finger left them.</summary>
    static void Throw(ref DragList list, int offset, int speed)
    {
        Show(ref list, offset);
        (list.Speed, list.Glided) = (speed, offset);
    }

    /// <summary>Shows the rows moved by an offset, negative upwards. False when an end of the list holds them back.</summary>
    static bool Show(ref DragList list, int offset)
    {
        int rows = offset < 0 ? -offset / list.RowHeight : offset > 0 ? -(offset / list.RowHeight) - 1 : 0;
        list.Added = rows * list.Columns;
        list.Shift = offset + rows * list.RowHeight;
        int first = list.First + list.Added;
        bool pastEnd = offset < 0 && first >= list.LastFirst, pastStart = offset > 0 && first < 0;
        if (!pastEnd && !pastStart) return true;
        list.First = pastEnd ? list.LastFirst : 0;
        list.Added = list.Shift = list.Speed = list.Glided = 0;
        return false;
    }

    /// <summary>Brings the list onto a whole row, on in the direction in which it was moving.</summary>
    static void Rest(ref DragList list, int offset, int step)
    {
        bool up = offset < 0;
        int passed = Math.Abs(offset) / list.RowHeight, part = Math.Abs(offset) % list.RowHeight;
        if (part != 0) passed++;
        int first = list.First + (up ? passed : -passed) * list.Columns;
        list.First = Math.Clamp(first, 0, list.LastFirst);
        list.Added = list.Shift = 0;
        if (part == 0 || first != list.First) return;
        list.Settle = up ? list.RowHeight - part : part - list.RowHeight;
        list.SettleBy = up ? -step : step;
        Show(ref list, list.Settle);
    }

    static void KeepInView(in DragList list, ref int cursor)
    {
        int first = list.First + list.Added, shown = list.Columns * list.Rows;
        if (cursor < first) cursor = first + cursor % list.Columns;
        else if (cursor >= first + shown) cursor -= list.Columns * ((cursor - first - shown) / list.Columns + 1);
    }
}
