// The floor on which the hero is, on a plate below the small map.
namespace Tollmire;

public sealed partial class Hud
{
    /// <summary>What the plate says, and the place, part and language for which it was put together.</summary>
    string floorText = "";
    (int Place, int Part, bool Japanese) floorShown;

    /// <summary>While the banner tells it, and under the open sky, there is none. Over the hero and over ways out it fades.</summary>
    void DrawFloor(int x, int y, int alpha)
    {
        const int Height = 30, Margin = 10;
        int place = app.scr_hensu[hensu_town], part = map.map_stop_area_chk(hero.Self.x, hero.Self.y);
        if (map_name_pha != 0 || FloorOf(place, part) is null or Outside) return;
        if (floorShown != (place, part, japan)) (floorShown, floorText) = ((place, part, japan), PlaceName(place, part));
        using var letters = draw.Letters(20);
        int width = draw.str_getWidth(floorText) + 2 * Margin;
        if (Covers(x, y, width, Height)) alpha = Math.Min(alpha, Faded);
        draw.window_draw(x, y, width, Height, WindowStyle.Glass, 0, alpha);
        draw.setColor(TextColour.White, 255 * alpha / 100);
        draw.drawString(floorText, x + Margin, y + (Height - draw.font_size) / 2);
    }
}
