// The buttons around the screen. These are the ones for going back; the field's own come with the field.
namespace Tollmire;

public sealed partial class Hud
{
    /// <summary>Draws the soft keys as buttons and places them.</summary>
    public void cock_waku_draw(int mode)
    {
        hero.DrawHealing();
        if (app.c_menu_return[0] is not (Caption.Return or Caption.Leave)) return;
        menu_ckpt_item_draw(0, 644, 414, 2, 0, KEY_DIR_SOFT1);
    }

    /// <summary>The round arrow in its window, larger while it is held.</summary>
    public void menu_ckpt_item_draw(int menu_item, int x, int y, int menu_item_type, int menu_item_sel, int key_req)
    {
        const int Arrow = 50, Side = 56;
        int zoom = input.Held(key_req) ? 120 : 100, side = zoom * Side / 100, shift = (Side - side) / 2;
        input.DrawButton(key_req, x + shift, y + shift, side, side);
        draw.draw_ptn_sub2(Arrow, x + shift + 7, y + shift + 5, zoom, zoom);
        input.PlaceButton(key_req, x, y, Side, Side);
    }
}
