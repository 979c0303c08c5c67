// Dark rooms: only a disc around the hero is lit. Whoever has learned to see in the dark widens it or drives the dark away.
using Tollmire.Draw;

namespace Tollmire.Field.Map;

public sealed partial class FieldMap
{
    /// <summary>The way of the disc over the screen.</summary>
    Glider lit;

    void map_circle_draw()
    {
        const int Lantern = 122, InTeams = 2, Resting = 1, Narrow = 600, Wide = 850, Beyond = CellSize;
        const long Night = 0xEB000000 | Palette.Night0;     // as the rim of the disc: walls stay shapes
        FieldCharacter chr = app.gchr[scr.chr];
        if (!IsDark(chr.x, chr.y)) return;
        int seers = party.chk_party_skill(Lantern);
        if ((seers & InTeams) != 0) return;
        int zoom = (seers & Resting) != 0 ? Wide : Narrow, disc = draw.all_img[ImageSlot.Darkness];
        int width = draw.tex_getWidth(disc) * zoom / 100, height = draw.tex_getHeight(disc) * zoom / 100;
        int left = ScreenX(chr.x) + CellSize / 2 - width / 2, top = ScreenY(chr.y) + CellSize / 2 - height / 2;
        int screenLeft = -sys.screen_ofx - Beyond, screenTop = -sys.screen_ofy - Beyond;        // half-way, the dark ends elsewhere
        int screenRight = screenLeft + sys.screen_width + 2 * Beyond, screenFoot = screenTop + sys.screen_height + 2 * Beyond;
        draw.Glide(ref lit, left, top);

        Fill(screenLeft, screenTop, screenRight, top);
        Fill(screenLeft, top + height, screenRight, screenFoot);
        Fill(screenLeft, top, left, top + height);
        Fill(left + width, top, screenRight, top + height);
        draw.SprReqSub(disc, left, top, -1, 0, 0, 0, zoom, zoom);

        void Fill(int x, int y, int right, int foot)
        {
            if (x < right && y < foot) draw.fillRectRGB(x, y, right - x, foot - y, Night);
        }
    }

    /// <summary>Some rooms of some maps are dark. Outside of all rooms it is as dark as in the first.</summary>
    bool IsDark(int x, int y)
    {
        const short Everywhere = 9999;
        int map = hensu[hensu_map];
        if (map < 1 || map > data.map_circle_tbl.Length) return false;
        short[] rooms = data.map_circle_tbl[map - 1];
        return Array.IndexOf(rooms, (short)map_stop_area_chk(x, y)) >= 0 || rooms[0] == Everywhere;
    }
}
