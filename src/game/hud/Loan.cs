// The bar of something that the hero was lent for a while: how much is left of it.
using Tollmire.Draw;

namespace Tollmire;

public sealed partial class Hud
{
    static readonly Text studdedBoots = new("すべり止めの長ぐつ", "Studded Boots");

    /// <summary>At the lower edge, with its name. Where the hero or a way out would lie below, it moves aside.</summary>
    void DrawLoan()
    {
        const int Width = 64, Thick = 4, Rim = 2, Name = 32, Margin = 12;
        if (hero.LentFor == 0 || hero.LentAtFirst == 0) return;
        using var letters = draw.Letters(20);
        int all = Math.Max(draw.str_getWidth(Say(studdedBoots)), Width) + Margin, height = Name + Margin, top = 480 + sys.screen_ofy - height;
        int middle = 360;
        for (int aside = Margin; aside < 360 && Covers(middle - all / 2, top, all, height); aside += Margin) middle = 360 - aside;
        draw.Caption(studdedBoots, middle, top);

        int x = middle - Width / 2, y = top + Name, left = Math.Max(Width * hero.LentFor / hero.LentAtFirst, 1);
        draw.fillRectRGB(x - Rim, y - Rim, Width + 2 * Rim, Thick + 2 * Rim, 0xFF000000 | Palette.White);
        draw.fillRectRGB(x, y, left, Thick, 0xFF000000 | Palette.Water3);
        draw.fillRectRGB(x + left, y, Width - left, Thick, 0xFF000000 | Palette.Night1);
    }

    /// <summary>Whether something that stands here would lie over the hero or over a way out.</summary>
    bool Covers(int x, int y, int width, int height)
    {
        foreach (Warp way in map.worp.AsSpan(0, map.worp_chr_cnt))
            if (way.flg != WarpSource.None && Hides(x, y, width, height, way.x, way.y, way.atr_size_x, way.atr_size_y)) return true;
        return HidesHero(x, y, width, height);
    }
}
