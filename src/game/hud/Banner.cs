// The name of a place that has been entered: two lines grow out of the middle of the screen, and the letters spread between them.
using Tollmire.Draw;

namespace Tollmire;

public sealed partial class Hud
{
    /// <summary>Frames in which the name opens, stays and closes.</summary>
    const int NameOpens = 15, NameStays = 22, NameCloses = 14;

    /// <summary>So many of them have passed.</summary>
    int nameAge;
    string placeName = "";

    /// <summary>Shows the name of a place that has been entered; not again while one stays there.</summary>
    public void map_name_chk(int idx)
    {
        bool isNew = idx != map_name_idx && !map_name_cancel;
        (map_name_idx, map_name_cancel) = (idx, false);
        map_name_pha = (sbyte)(isNew && idx >= 1 ? 1 : 0);
        nameAge = 0;
    }

    /// <summary>Each floor of a building shows its name again, a moment after the party has come to it.</summary>
    public void NameFloor()
    {
        const int Frames = 10;
        int place = app.scr_hensu[hensu_town];
        if (map_name_floor_chk(place) < 0) return;
        ForgetPlaceName();
        map_name_chk(place);
        app.scr_flg[flg_banner_waits] = Frames;
    }

    /// <summary>The next name is not shown.</summary>
    public void SkipPlaceName() => map_name_cancel = true;

    /// <summary>The next name is shown, unless it is this one.</summary>
    public void ForgetPlaceName(int shown = -1) => (map_name_idx, map_name_cancel) = (shown, false);

    public void HidePlaceName() => map_name_pha = 0;

    /// <summary>A frame of that name, once people are on the map and nothing holds it back.</summary>
    void map_name_ctrl()
    {
        if (map_name_pha == 0 || chars.eveChrCnt == 0) return;
        if (app.scr_flg[flg_banner_waits] > 0)
        {
            app.scr_flg[flg_banner_waits]--;
            return;
        }
        FieldCharacter hero = this.hero.Self;
        bool lettersShow = 2 * nameAge >= NameOpens;            // until then a scene may have led him to another floor
        if (!lettersShow) placeName = PlaceName(map_name_idx, map.map_stop_area_chk(hero.x, hero.y));
        int left = NameOpens + NameStays + NameCloses - nameAge++;
        if (left == 0) map_name_pha = 0;
        else DrawPlaceName(Math.Min(1, Math.Min((float)nameAge / NameOpens, (float)left / NameCloses)));
    }

    /// <param name="open">From 0 to 1.</param>
    void DrawPlaceName(float open)
    {
        const int Top = 92, Height = 40, Shade = 60;
        using var letters = draw.Letters(japan ? 24 : 22);
        float room = japan ? 0.25f : 0.12f;
        int half = (int)(open * Math.Max(220, draw.SpreadWidth(placeName, room) * open / 2 + 90));
        int cover = (int)(Shade * open), y = Top + (Height - draw.font_size) / 2 + 1;
        draw.fillRectGradationRGB(360 - half, Top, half, Height, Palette.Night0, Palette.Night0, 0, cover, 1);
        draw.fillRectGradationRGB(360, Top, half, Height, Palette.Night0, Palette.Night0, cover, 0, 1);
        DrawLine(Top, half);
        DrawLine(Top + Height, half);
        DrawLetters(1, 0);
        DrawLetters(0, TextColour.White);

        // Letters that lie on one another can't be read: they are only seen while they stand apart.
        void DrawLetters(int shadow, int colour)
        {
            draw.setColor(colour, (int)(255 * Math.Max(0, 2 * open - 1)));
            draw.Spread(placeName, 360 + shadow, y + shadow, room, open);
        }
    }

    /// <summary>The ends of the long rule, joined in the middle.</summary>
    void DrawLine(int y, int half)
    {
        const int Thick = 6;
        int rest = draw.get_ptn_width(DrawLayer.GoldenLine) - half;
        draw.draw_ptn_sub2(DrawLayer.GoldenLine, 360 - half, y - Thick, ofw: -rest);
        draw.draw_ptn_sub2(DrawLayer.GoldenLine, 360, y - Thick, ofx: rest, ofw: -rest);
    }
}
