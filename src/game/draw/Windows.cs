// The window frame behind menus, messages, lists and buttons. Its corner pictures hold everything: the last column of a
// corner, stretched, is the border along the top or the bottom, its last row the border at the side. Between them lies
// a body that runs from one colour to another.
namespace Tollmire.Draw;

public sealed partial class DrawLayer
{
    /// <summary>Every style but the tabs.</summary>
    const int WinAny = 0xFF;

    /// <summary>Pixels of the border.</summary>
    const int Border = 4;

    /// <summary>Colours of the body by number: above, below.</summary>
    static readonly int[,] window_col =
    {
        { 0x222F5E, 0x1D2254 }, { 0x284A8B, 0x222F5E }, { 0xAC6811, 0x753B15 }, { 0x59596A, 0x363243 }, { 0x82182E, 0x450D29 },
        { 0x502973, 0x261241 }, { 0x3179B7, 0x284A8B }, { 0x5375A9, 0x364D84 }, { 0x3B8040, 0x0C5537 }, { 0x196653, 0x003F3C },
        // the first three under the cursor
        { 0x3070B0, 0x285A96 }, { 0x3C8AC8, 0x2F6BAE }, { 0xE59620, 0xBC6F16 },
    };

    /// <summary>
    /// A window at (x, y), wh x ht, of a <see cref="WindowStyle"/>. Colours go from 0 to 9; rgb_alpha is brightness in percent,
    /// for glass and the frame alone opacity.
    /// </summary>
    public void window_draw(int x, int y, int wh, int ht, int mode, int col_num, int rgb_alpha)
    {
        _setColor(now_col);
        if ((mode & (WinAny | WindowStyle.LowerTab | WindowStyle.UpperTab)) == 0) return;
        if ((mode & WindowStyle.Message) != 0)
        {
            Frame(x, y, wh, ht, 28, 5, 0, 95, 100, rgb_alpha, 0);
            return;
        }
        if (col_num is < 0 or > 9) // a plain dark ground
        {
            fillRectRGB(x, y, wh, ht, (long)(255 * rgb_alpha / 100) << 24 | Palette.Night0);
            return;
        }
        int light = rgb_alpha * WindowLight(mode) / 100;
        if ((mode & (WindowStyle.Glass | WindowStyle.FrameOnly)) == WindowStyle.FrameOnly)
        {
            Frame(x, y, wh, ht, 12, 256, -1, 0, light, 100, 0);
            return;
        }
        int first = col_num < 3 ? 9 + 4 * col_num : 193 + 4 * col_num, colour = col_num;
        if ((mode & (WindowStyle.Cursor | WindowStyle.Lit)) != 0 && (mode & (WindowStyle.Dark | WindowStyle.Blink)) == 0 && col_num < 3)
        {
            first = 266 + 4 * col_num;
            colour = 10 + col_num;
        }
        int square = (mode & WinAny) == 0 ? mode & (WindowStyle.LowerTab | WindowStyle.UpperTab) : 0;
        if ((mode & WinAny & ~WindowStyle.Glass) == 0 && square == 0)
            Frame(x, y, wh, ht, 12, first, colour, light * 9 / 10, light * 9 / 10, 100, 0); // glass
        else
            Frame(x, y, wh, ht, 12, first, colour, 100, 100, light, square);
    }

    /// <summary>Percent: steady, dark, blinking, or in the slow pulse of what is under the cursor.</summary>
    int WindowLight(int mode) =>
        (mode & WindowStyle.Dark) != 0 ? 30
        : (mode & WindowStyle.Blink) != 0 ? (sys.sysTim & 2) != 0 ? 100 : 50
        : (mode & WindowStyle.Cursor) != 0 ? input.icade_col_par_get_sub(2, sys.sysTim)
        : 100;

    /// <summary>
    /// Corners of n pixels from pattern first on: upper left, upper right, lower left, lower right. A square corner shows the border run to its end.
    /// </summary>
    void Frame(int x, int y, int w, int h, int n, int first, int colour, int cover, int alpha, int bright, int square)
    {
        if (colour >= 0)
        {
            int above = Shade(window_col[colour, 0], bright), below = Shade(window_col[colour, 1], bright);
            fillRectGradationRGB(x + Border, y + n, w - 2 * Border, h - 2 * n, above, below, cover, cover, 0);
        }
        bool upper = (square & WindowStyle.UpperTab) != 0, lower = (square & WindowStyle.LowerTab) != 0;
        int left = upper ? 0 : n, right = lower ? 0 : n, top = upper ? Border : n, bottom = lower ? Border : n;
        Part(first, n - 1, 0, 1, n, x + left, y, w - left - n, n, alpha, bright);
        Part(first + 2, n - 1, 0, 1, n, x + n, y + h - n, w - n - right, n, alpha, bright);
        Part(first, 0, n - 1, Border, 1, x, y + top, Border, h - top - n, alpha, bright);
        Part(first + 1, n - Border, n - 1, Border, 1, x + w - Border, y + n, Border, h - n - bottom, alpha, bright);
        if (!upper) Part(first, 0, 0, n, n, x, y, n, n, alpha, bright);
        Part(first + 1, 0, 0, n, n, x + w - n, y, n, n, alpha, bright);
        Part(first + 2, 0, 0, n, n, x, y + h - n, n, n, alpha, bright);
        if (!lower) Part(first + 3, 0, 0, n, n, x + w - n, y + h - n, n, n, alpha, bright);

        // At a square corner each line of the border turns by itself.
        for (int i = 0; i < Border; i++)
        {
            if (upper) Part(first, i, n - 1, 1, 1, x + i, y + i, 1, Border - i, alpha, bright);
            if (lower) Part(first + 1, n - 1 - i, n - 1, 1, 1, x + w - 1 - i, y + h - Border, 1, Border - i, alpha, bright);
        }
    }

    /// <summary>The ground of menus, from side to side of the screen: dark glass, through which one sees the place.</summary>
    public void draw_menu_back()
    {
        const int Width = 720, Cover = 75; // after that width its ornament begins anew
        int sides = sys.screen_ofx > 0 ? 1 : 0;
        for (int i = -sides; i <= sides; i++)
        {
            Part(0, 0, 0, Width, 268, i * Width, 28, Width, 268, Cover, 100);
            Part(1, 0, 0, Width, 160, i * Width, 296, Width, 160, Cover, 100);
        }
    }

    /// <summary>An upright line between the columns of a window, 4 wide: like its border, but quieter.</summary>
    public void window_rule(int x, int y, int ht)
    {
        Fill(x, y, 4, ht, new Rgba(Palette.Night0).Packed);
        Fill(x + 1, y, 1, ht, new Rgba(Palette.Gold2).Packed);
        Fill(x + 2, y, 1, ht, new Rgba(Palette.Gold0).Packed);
    }

    /// <summary>A part of a pattern, stretched to w x h.</summary>
    void Part(int ptn, int px, int py, int pw, int ph, int x, int y, int w, int h, int alpha, int bright)
    {
        if (w <= 0 || h <= 0) return;
        SprReqSubF(all_img[all_idx[ptn]], x, y, all_ptn[ptn * 4] + px, all_ptn[ptn * 4 + 1] + py, pw, ph,
            (float)w / pw, (float)h / ph, alpha: alpha, rgb_alpha: bright);
    }

    static int Shade(int rgb, int percent) =>
        percent == 100 ? rgb : (rgb >> 16 & 0xFF) * percent / 100 << 16 | (rgb >> 8 & 0xFF) * percent / 100 << 8 | (rgb & 0xFF) * percent / 100;
}
