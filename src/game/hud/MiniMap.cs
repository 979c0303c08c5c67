// The small map in the upper left corner: what lies around the hero, and the ways out of here.
using Tollmire.Draw;

namespace Tollmire;

public sealed partial class Hud
{
    /// <summary>A pixel of it stands for 16 of the map, so that a cell has 4. Its picture has one for each cell.</summary>
    const int MapPixel = 16, CellPixels = 4;

    /// <summary>The rim that the picture of the world has on all sides, in cells.</summary>
    const int WorldRim = 31;

    /// <summary>A part of the map along one side: where it begins and how long it is, in pixels of the small map.</summary>
    readonly record struct Span(int Start, int Length)
    {
        /// <summary>Up to so many pixels of a room with a place in their middle. The world goes on at its ends.</summary>
        public static Span Around(int at, int min, int max, int longest, bool round)
        {
            int length = Math.Min(longest, (max - min) / MapPixel), start = at / MapPixel - length / 2;
            return new(round ? start : Math.Clamp(start, min / MapPixel, max / MapPixel - length), length);
        }

        /// <summary>The world goes on before its first cell.</summary>
        public int FirstCell => (int)Math.Floor((double)Start / CellPixels);
        public int LastCell => (int)Math.Floor((Start + Length - 1.0) / CellPixels);

        /// <summary>What of this lies within another one.</summary>
        public Span Within(Span other)
        {
            int start = Math.Max(Start, other.Start);
            return new(start, Math.Min(Start + Length, other.Start + other.Length) - start);
        }
    }

    /// <summary>While the player is free to go, and in a few events that let him look around.</summary>
    bool SmallMapShows
    {
        get
        {
            if (sys.gamPha != game_phase_field || menu.Top != null || app.scr_hensu[hensu_open_shop] != 0
                || app.sys_save[Setting.MiniMap] == 0 || draw.ChangesScreen) return false;
            return talk.scr_msg_wait == MessageWait.None && !script.Scr_lock_chk() || IsHeldForAMoment
                || app.scr_hensu[hensu_event_kind] is 26 or 27 or 39 or 40 || app.scr_flg[flg_map_in_events] == 1;
        }
    }

    void DrawSmallMap()
    {
        const int Small = 120, Large = 240, Frame = 4, HalfCell = CellSize / 2, Clear = 75;
        int setting = app.sys_save[Setting.MiniMap], picture = draw.all_img[ImageSlot.MiniMap];
        if (!SmallMapShows || picture == -1) return;
        FieldView view = map.v2_scr[map.ViewOfHero];
        FieldCharacter hero = this.hero.Self;
        bool world = app.scr_hensu[hensu_map] < 1;
        int side = setting is 2 or 4 ? Large : Small, rim = world ? WorldRim : 0;
        var across = Span.Around(hero.x + HalfCell, view.min_x, view.max_x, side, world);
        var down = Span.Around(hero.y + HalfCell, view.min_y, view.max_y, side, world);
        int x = Frame - sys.screen_ofx, y = Frame - sys.screen_ofy;

        int alpha = HidesHero(x, y, across.Length, down.Length) ? Faded : setting > 2 ? Clear : 100;
        DrawPart(picture, x, y, across, down, rim, alpha);
        foreach (Warp way in map.worp.AsSpan(0, map.worp_chr_cnt))
            if (way.flg != WarpSource.None) Mark(way.x, way.y, way.atr_size_x, way.atr_size_y, Palette.Mint2);
        foreach (FieldCharacter chr in app.gchr.AsSpan(0, chars.eveChrCnt))
            if (chr.flg != 0 && chr.char_type == CharacterKind.MarkedArea) Mark(chr.x, chr.y, chr.atr_size_x, chr.atr_size_y, Palette.Mint2);
        Mark(hero.x - MapPixel, hero.y - MapPixel, 2 * (HalfCell + MapPixel), 2 * (HalfCell + MapPixel), Palette.White);
        Mark(hero.x, hero.y, 2 * HalfCell, 2 * HalfCell, Palette.Red2);
        draw.window_draw(x - Frame, y - Frame, across.Length + 2 * Frame, down.Length + 2 * Frame, WindowStyle.FrameOnly, 0, 100);
        DrawFloor(x - Frame, y + down.Length + Frame, alpha);

        void Mark(int left, int top, int width, int height, int colour)
        {
            // The hero may see it beyond the seam of the world.
            (left, top) = (hero.x + map.InViewX(left) - map.InViewX(hero.x), hero.y + map.InViewY(top) - map.InViewY(hero.y));
            Span wide = new Span(left / MapPixel, width / MapPixel).Within(across), high = new Span(top / MapPixel, height / MapPixel).Within(down);
            if (wide.Length > 0 && high.Length > 0)
                draw.fillRectRGB(x + wide.Start - across.Start, y + high.Start - down.Start, wide.Length, high.Length, 0xFF000000 | colour);
        }
    }

    /// <summary>All cells that the part touches, cut to it.</summary>
    void DrawPart(int picture, int x, int y, Span across, Span down, int rim, int alpha)
    {
        int left = across.FirstCell, top = down.FirstCell;
        draw.setClipPush();
        draw.setClip(x, y, across.Length, down.Length);
        draw.SprReqSub(picture, x + CellPixels * left - across.Start, y + CellPixels * top - down.Start,
            left + rim, top + rim, across.LastCell - left + 1, down.LastCell - top + 1,
            100 * CellPixels, 100 * CellPixels, alpha: alpha);
        draw.setClipPop();
    }
}
