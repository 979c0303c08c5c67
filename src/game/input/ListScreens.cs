// What list screens ask of their list: the chosen entry, where to draw the rows, whether they are moving.
using Tollmire.App;

namespace Tollmire.Input;

public sealed partial class InputControls
{
    /// <summary>
    /// The entry that the player chose. Rows are tapped, or pressed through the numbered buttons
    /// <paramref name="chk_key_str"/> and following that lie over them. The second tap on a row, or with
    /// <paramref name="sel_mode"/> the first, also gives the select key.
    /// </summary>
    public int item_list_ctrl(int now_sel, int sel_sta, int chk_key_str, int chk_key_max, int sel_mode)
    {
        int row = drag_button_ctrl(drag_widget_list, ref app.itemIdxSta, ref app.itemIdx, flick_on: true, dist: 10);
        if (row != -1) return Choose(row + sel_sta, confirm: sel_mode != 0 || row + sel_sta == now_sel);
        if ((app.joyCnt & (DEF_KEY_MOVE | _KEY_DIR_SELECT)) != 0) return app.itemIdx;
        for (int i = 0; i < chk_key_max; i++)
            if ((app.joyTrg & _KEY_DIR_0 << chk_key_str + i) != 0) return Choose(i + sel_sta, confirm: i + sel_sta == app.itemIdx);
        return app.itemIdx;
    }

    int Choose(int entry, bool confirm)
    {
        if (confirm) app.joyTrg |= _KEY_DIR_SELECT;
        else snd.Play(sound_id_cursor);
        return entry;
    }

    /// <summary>Lets a list at rest follow the cursor keys.</summary>
    public void drag_button_idx_chk(int drag_id, int list_start)
    {
        ref DragList list = ref dragLists[drag_id];
        if (widgets[drag_id].Registered && list.Drag == DragNothing && !list.Moves) list.First = list_start;
    }

    /// <summary>While the rows move: 1, with the first entry to draw, and y moved to where its row is.</summary>
    public int drag_button_draw_ctrl(int drag_id, ref int x, ref int y, ref int list_start)
    {
        ref readonly DragList list = ref dragLists[drag_id];
        if (!widgets[drag_id].Registered || list.Drag != DragMoving && !list.Moves) return 0;
        y += list.Shift;
        list_start = list.First + list.Added;
        return 1;
    }

    /// <summary>1 while the rows move.</summary>
    public int drag_button_stat_chk(int drag_id)
    {
        ref readonly DragList list = ref dragLists[drag_id];
        return widgets[drag_id].Registered && (list.Drag is not (DragNothing or DragTap) || list.Moves) ? 1 : 0;
    }
}
