// Patterns: numbered cuts of loaded sheets. Nearly every picture on the screen is one.
namespace Tollmire.Draw;

public sealed partial class DrawLayer
{
    public void draw_ptn(int ptn, int x, int y) => draw_ptn_sub(ptn, x, y);

    /// <summary>The golden line that parts a screen.</summary>
    public void Rule(int x, int y) => draw_ptn(GoldenLine, x, y);
    public const int GoldenLine = 2;

    /// <summary>Zoom, opacity and brightness in percent. The cut can begin further to the right, and be wider.</summary>
    public void draw_ptn_sub2(int ptn, int x, int y, int zoomx = 100, int zoomy = 100, int alpha = 100, int rgb_alpha = 100, int ofx = 0, int ofw = 0)
    {
        Sign? sign = SignOf(ptn);
        ReadOnlySpan<short> cut = Cut(ptn);
        if (sign is not { OnPlate: false })
            SprReqSub(all_img[all_idx[ptn]], x, y, cut[0] + ofx, cut[1], cut[2] + ofw, cut[3], zoomx, zoomy, alpha: alpha, rgb_alpha: rgb_alpha);
        if (sign != null) Set(sign.Text, sign, ptn, x, y, zoomx, alpha, rgb_alpha);
    }

    /// <summary>x is its middle, whatever its zoom.</summary>
    public void draw_ptn_center(int ptn, int x, int y, int scalex = 100, int scaley = 100, int alpha = 100, int rgb_alpha = 100) =>
        draw_ptn_sub2(ptn, x - scalex * get_ptn_width(ptn) / 200, y, scalex, scaley, alpha, rgb_alpha);

    /// <summary>Its cut out of the sheet in another image slot.</summary>
    public void draw_ptn_img(int ptn, int x, int y, int img, int scale = 100)
    {
        ReadOnlySpan<short> cut = Cut(ptn);
        SprReqSub(all_img[img], x, y, cut[0], cut[1], cut[2], cut[3], scale, scale);
    }

    /// <summary>In a tint 0xRRGGBB.</summary>
    public void draw_ptn_sub_rgb(int ptn, int x, int y, int zoomx, int zoomy, int rgb, int alpha = 100)
    {
        ReadOnlySpan<short> cut = Cut(ptn);
        uint col = new Rgba(rgb, alpha / 100f).Packed;
        Sprite(all_img[all_idx[ptn]], x, y, cut[0], cut[1], cut[2], cut[3], zoomx / 100f, zoomy / 100f, 0, false, col, col);
    }

    ReadOnlySpan<short> Cut(int ptn) => all_ptn.AsSpan(ptn * 4, 4);

    /// <summary>0 while the sheet is not loaded.</summary>
    public int get_ptn_width(int ptn) => all_img[all_idx[ptn]] == -1 ? 0 : all_ptn[ptn * 4 + 2];
    public int get_ptn_height(int ptn) => all_img[all_idx[ptn]] == -1 ? 0 : all_ptn[ptn * 4 + 3];
}
