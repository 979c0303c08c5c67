// What others ask of the map and its loader, its pictures and the world map will bring. Until then the field says that the road ends here.
using System.Collections;

namespace Tollmire.Field.Map;

public sealed partial class FieldMap
{
    /// <summary>Loads the map that the hero enters, one piece of work a frame.</summary>
    public IEnumerator task_map_res_read()
    {
        sys.task_pha = 0;
        yield break;
    }

    /// <summary>Kind of the select button that the field shows, 0 none.</summary>
    public int select_btn_typ_get() => 0;

    /// <summary>The part of the map, within which the view stays, that holds a point.</summary>
    public int map_stop_area_chk(int x, int y) => 0;

    /// <summary>Cells that nobody has marked since the step before are free again.</summary>
    public void ForgetCellMarks() { }

    /// <summary>Loads the sheets of a map's place.</summary>
    public void gctrl_map_png_set(int map_no, int pla_no) { }

    public void world_map_show_init() { }
    public void world_map_show() => menu.SayLater();

    public void paint_scr()
    {
        const int ToTitle = 1;
        draw.FillScreen(0xFF000000);
        draw.__setColor(TextColour.White);
        draw.window_draw(60, 150, 600, 132, WindowStyle.Framed, 0, 100);
        draw.drawStringCenter(Say("ここから先の道は、まだつくっているところです。", "The road from here is still being built."), 360, 180);
        draw.drawStringCenter(Say("「戻る」でタイトルへ戻ります。", "Return leads back to the title."), 360, 222);
        app.sftKeyChg = Caption.Return;
        cock_waku_draw(0);
        if ((app.joyTrg & _KEY_DIR_SOFT1) != 0) app.scr_hensu[event_end_code] = ToTitle;
    }
}
