// Buttons with a caption in a window, drawn and placed in one go.
namespace Tollmire.Input;

public sealed partial class InputControls
{
    /// <summary>The cursor for keys is on the screen.</summary>
    public bool CursorShown => app.sys_save[Setting.KeyCursor] != 0;

    /// <summary>
    /// A menu button for the key cursor: slot <paramref name="key"/>, number <paramref name="idx"/>, shown as chosen
    /// when that is <paramref name="csr"/>, greyed when <paramref name="sel"/> is not 0.
    /// </summary>
    public void draw_ptn_key_sub(string str, int x, int y, int w, int h, int key, int idx, int csr, int sel)
    {
        DrawButtonWindow(x, y, w, h, 1, idx == csr, sel != 0, sel != 0 ? 60 : 100);
        app.shadow_col = 0;
        draw.drawString_sub(str, x + w / 2, y + 20, Draw.DrawLayer.StrCaption);
        TagForCursor(idx);
        sys_key_req(key, x, y, w, h, KEY_DRAW_PROC, KEY_ON_PROC);
    }

    /// <summary>The same with its caption in the middle and in a size of its own; the key cursor does not go there.</summary>
    public void draw_ptn_key_sub2(string str, int x, int y, int w, int h, int key, int idx, int csr, int sel, int font)
    {
        bool chosen = idx == csr && csr != -1;
        DrawButtonWindow(x, y, w, h, chosen && CursorShown ? 1 : 0, chosen, sel != 0, 100, sel != 0 ? WindowStyle.Dark : 0);
        app.shadow_col = 0;
        draw.setFont(0, font);
        draw.drawString_sub(str, x + w / 2, y + h / 2 - font / 2, Draw.DrawLayer.StrCaption);
        draw.setFont(0, 20);
        if (key != -1) sys_key_req(key, x, y, w, h, KEY_DRAW_PROC, KEY_ON_PROC);
    }

    /// <summary>The window of a button, brighter under the key cursor; its caption then has the right colour.</summary>
    public void DrawButtonWindow(int x, int y, int w, int h, int colour, bool chosen, bool greyed = false, int light = 100, int style = 0)
    {
        chosen &= CursorShown;
        draw.__setColor(greyed ? TextColour.Grey : chosen ? TextColour.Yellow : TextColour.White);
        draw.window_draw(x, y, w, h, WindowStyle.Framed | (chosen ? WindowStyle.Cursor : 0) | style, colour, light);
    }

    /// <summary>Places a button for the key cursor that is never widened for a finger, because others are close.</summary>
    public void PlaceNarrowButton(int key, int idx, int x, int y, int w, int h)
    {
        TagForCursor(idx);
        app.sys_key_req_hosei_flg = 0;
        sys_key_req(key, x, y, w, h, KEY_DRAW_PROC, KEY_ON_PROC);
        app.sys_key_req_hosei_flg = 1;
    }

    /// <summary>The next button is one of a menu, with this number.</summary>
    void TagForCursor(int idx)
    {
        sys_key_req_num = idx;
        sys_key_req_tag = MenuButton;
        dim_key_flg = 1;
    }
}
