// What lies behind and over whole screens: backgrounds, darkness, and the mark of a text that waits.
using Tollmire.App;

namespace Tollmire.Draw;

public sealed partial class DrawLayer
{
    public void FillBlack() => FillScreen(0xFF000000);

    /// <summary>Black over the whole screen, <paramref name="fifths"/> of five parts dense.</summary>
    public void Darken(int fifths) => FillScreen((long)(fifths * 255 / 5) << 24);

    /// <summary>Backgrounds reach over the edges of the logical screen, so that they also fill the margins.</summary>
    const int BackgroundWidth = 1136;

    /// <summary>A background around a point. In a window taller than the picture it grows, so that its edges never show.</summary>
    public void Background(int texture, int height, int alpha = 100, int x = 360, int y = 240)
    {
        float growth = Math.Max(1, (float)sys.screen_height / height);
        Stretched(texture, x, y, BackgroundWidth * growth, height * growth, alpha);
    }

    /// <summary>The logo, on a white ground that needs no growing.</summary>
    public void BackgroundLogo(int texture) => Stretched(texture, 360, 240, BackgroundWidth, AppFrame.LogicalHeight, 100);

    /// <summary>A whole texture around a point.</summary>
    public void Stretched(int texture, int x, int y, float width, float height, int alpha)
    {
        if (texture < 0) return;
        clip_enable_flg = false;
        SprReqSubF(texture, x - width / 2, y - height / 2, -1, 0, 0, 0, width / tex_getWidth(texture), height / tex_getHeight(texture), alpha: alpha);
        clip_enable_flg = true;
    }

    /// <summary>Mark at the lower edge of a text that waits for the player, moving up and down a little.</summary>
    public void NextMark(int pattern, int x, int y) => draw_ptn_sub2(pattern, x, y + sys.sysTim / 4 % 5);
}
