namespace Tollmire.Input;

// Buttons with a caption in a window, drawn and placed in one go.
public sealed partial class InputControls
{
    const int White = 0xFFFFFF, Yellow = 0xFFFF00, Grey = 0xB4B4B4;

    /// <summary>Styles of a window: framed, dark, greyed, and the pulse under the cursor.</summary>
    const int Framed = 0x4, Dark = 0x10, Greyed = 0x8000, Pulse = 0x4000;

    const int CentredText = 9;

    /// <summary>
    /// A menu button for the key cursor: slot <paramref name="key"/>, number <paramref name="idx"/>, shown as chosen
    /// when that is <paramref name="csr"/>, greyed when <paramref name="sel"/> is not 0.
    /// </summary>
    public void draw_ptn_key_sub(string str, int x, int y, int w, int h, int key, int idx, int csr, int sel)
    {
        bool chosen = idx == csr && app.sys_save[Setting.KeyCursor] != 0;
        int style = (chosen ? Pulse : 0) | (sel != 0 ? Dark : Framed);
        draw.__setColor(sel != 0 ? Grey : chosen ? Yellow : White);
        app.shadow_col = 0;
        draw.window_draw(x, y, w, h, style, 1, sel != 0 ? 60 : 100);
        draw.drawString_sub(str, x + w / 2, y + 20, CentredText);
        sys_key_req_num = idx;
        sys_key_req_tag = MenuButton;
        dim_key_flg = 1;
        sys_key_req(key, x, y, w, h, KEY_DRAW_PROC, KEY_ON_PROC);
    }

    /// <summary>Places a button for the key cursor that is never widened for a finger, because others are close.</summary>
    public void PlaceNarrowButton(int key, int idx, int x, int y, int w, int h)
    {
        sys_key_req_num = idx;
        sys_key_req_tag = MenuButton;
        dim_key_flg = 1;
        app.sys_key_req_hosei_flg = 0;
        sys_key_req(key, x, y, w, h, KEY_DRAW_PROC, KEY_ON_PROC);
        app.sys_key_req_hosei_flg = 1;
    }

    /// <summary>The same with its caption in the middle and in a size of its own; the key cursor does not go there.</summary>
    public void draw_ptn_key_sub2(string str, int x, int y, int w, int h, int key, int idx, int csr, int sel, int font)
    {
        bool chosen = idx == csr && csr != -1 && app.sys_save[Setting.KeyCursor] != 0;
        int style = Framed | (chosen ? Pulse : 0) | (sel != 0 ? Greyed : 0);
        draw.__setColor(sel != 0 ? Grey : chosen ? Yellow : White);
        app.shadow_col = 0;
        draw.window_draw(x, y, w, h, style, chosen ? 1 : 0, 100);
        draw.setFont(0, font);
        draw.drawString_sub(str, x + w / 2, y + h / 2 - font / 2, CentredText);
        draw.setFont(0, 20);
        if (key != -1) sys_key_req(key, x, y, w, h, KEY_DRAW_PROC, KEY_ON_PROC);
    }
}
