namespace Tollmire.Field.Map;

// The field and the world map as pictures come with the maps. Until then the field says that the road ends here.
public sealed partial class FieldMap
{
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
        draw.drawStringCenter(japan ? "ここから先の道は、まだつくっているところです。" : "The road from here is still being built.", 360, 180);
        draw.drawStringCenter(japan ? "「戻る」でタイトルへ戻ります。" : "Return leads back to the title.", 360, 222);
        app.sftKeyChg = Caption.Return;
        cock_waku_draw(0);
        if ((app.joyTrg & _KEY_DIR_SOFT1) != 0) app.scr_hensu[event_end_code] = ToTitle;
    }
}
