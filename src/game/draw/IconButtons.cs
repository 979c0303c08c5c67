// Pictures that are buttons by themselves, without a window around them.
namespace Tollmire.Draw;

public sealed partial class DrawLayer
{
    /// <summary>Instead of a brightness: the picture glows.</summary>
    public const int Glowing = 120;

    /// <summary>A pattern that answers the player, unless key_req is <see cref="NoSlot"/>. Its button can be moved and be larger than the picture.</summary>
    public void draw_menu_icon_button(int ptn, int x, int y, int scale = 100, int key_req = NoSlot, int alpha = 100, int rgb_alpha = 100,
        int ofx = 0, int ofy = 0, int ofw = 0, int ofh = 0)
    {
        const int Glow = 50;
        draw_ptn_sub2(ptn, x, y, scale, scale, alpha, Math.Min(rgb_alpha, 100));
        if (rgb_alpha > 100) draw_ptn_sub(ptn, x, y, scale, scale, added: true, Glow, Glow);
        if (key_req != NoSlot) input.PlaceButton(key_req, x + ofx, y + ofy, scale * get_ptn_width(ptn) / 100 + ofw, scale * get_ptn_height(ptn) / 100 + ofh);
    }
}
