// Menus with pages: a flick to the side turns one, a touch on the row of tabs above them chooses one.
namespace Tollmire.Input;

public sealed partial class InputControls
{
    const int TabHeight = 28;

    /// <summary>The finger that pressed a tab (-1 none), and that tab (-1 once the finger slid onto another).</summary>
    int page_window_touch_id = -1, page_window_touch_idx = -1;

    public void menu_flick_init()
    {
        app.menu_flick_jump_idx = app.menu_flick_jump_csr = -1;
        app.menu_pos_add_x = app.menu_pos_spd_x = 0;
    }

    /// <summary>
    /// Turns a page after a flick: 0 nothing, 1 a turn is under way, 2 and 3 a flick past the last and before the first page.
    /// The last page has the number <paramref name="max"/>.
    /// </summary>
    public int menu_flick_chk(int sel, int max)
    {
        if (app.menu_pos_spd_x != 0) return 1;
        int drag = drag_ctrl(drag_widget_list, out _, out _, out _, out _, out _, flick_on: true, flick_time: 15, dist: 6);
        if (drag is DragNothing or DragKeyHeld) app.menu_pos_add_x = 0;
        bool next = drag is >= DragFlickLeft and < DragFlickDown, back = drag is >= DragFlickRight and < DragFlickUp;
        if (max < 1 || !next && !back) return 0;
        if (next && sel == max) return 2;
        if (back && sel == 0) return 3;
        app.menu_pos_add_x = 0;
        app.menu_pos_spd_x = next ? -1 : 1;
        return 1;
    }

    public void page_window_touch_init() => page_window_touch_id = page_window_touch_idx = -1;

    /// <summary>
    /// A row of tabs around a middle, <paramref name="ofx"/> pixels from one to the next. Gives the number of the tab
    /// that was pressed and let go, counted from 1; 0 none.
    /// </summary>
    public int page_window_touch_ctrl(int x, int y, int width, int ofx, int max)
    {
        int left = sys.screen_ofx + x - width / 2 - (max - 1) * (ofx / 2), top = sys.screen_ofy + y;
        for (int i = 0; i < Fingers; i++)
        {
            bool tracked = page_window_touch_id == i;
            if (!FingerHeld(i) || !tracked && page_window_touch_id != -1) continue;
            int tab = TabAt(first_touch_pos_x[i], first_touch_pos_y[i]);
            if (tab == -1 && tracked) tab = TabAt(touch_pos_x[i], touch_pos_y[i]);
            if (tab == -1) continue;
            if (!tracked) (page_window_touch_id, page_window_touch_idx) = (i, tab);
            else if (page_window_touch_idx != tab) page_window_touch_idx = -1;
            return 0;
        }
        int pressed = page_window_touch_idx, finger = page_window_touch_id;
        page_window_touch_init();
        return pressed != -1 && TabAt(last_touch_pos_x[finger], last_touch_pos_y[finger]) == pressed ? pressed + 1 : 0;

        int TabAt(int px, int py)
        {
            for (int tab = 0; tab < max; tab++)
                if (px != -1 && new Area(left + tab * ofx, top, width, TabHeight).Contains(px, py)) return tab;
            return -1;
        }
    }
}
