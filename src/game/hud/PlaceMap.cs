// The map of the place where the hero is: all of his room, or as much of it around him as there is room for, with its ways out.
using Tollmire.Draw;

namespace Tollmire;

public sealed partial class Hud
{
    /// <summary>Draws it into the middle of a piece of the screen.</summary>
    public void DrawPlaceMap(int left, int top, int width, int height)
    {
        const int Large = 16, Small = 8, Frame = 4, HalfClear = 0x90;
        FieldView view = map.v2_scr[map.ViewOfHero];
        FieldCharacter hero = this.hero.Self;
        int columns = (view.max_x - view.min_x) / CellSize, rows = (view.max_y - view.min_y) / CellSize;
        // Large cells are used only when the whole room fits both ways. In a space of 320 by 240,
        // a room of 20 by 15 cells is drawn at 16, but one of 21 columns at 8, where up to 40 by
        // 30 cells are shown.
        int size = Large * columns <= width && Large * rows <= height ? Large : Small;
        (columns, rows) = (Math.Min(columns, width / size), Math.Min(rows, height / size));
        // The hero is in the middle until the cut would pass the room's edge. Columns and rows
        // must be limited to the room before this, as Math.Clamp throws when its lower bound
        // exceeds the upper.
        int mx = Math.Clamp(hero.x / CellSize - columns / 2, view.min_x / CellSize, view.max_x / CellSize - columns);
        int my = Math.Clamp(hero.y / CellSize - rows / 2, view.min_y / CellSize, view.max_y / CellSize - rows);
        int x = left + (width - size * columns) / 2, y = top + (height - size * rows) / 2;

        map.DrawSmall(mx, my, columns, rows, x, y, size);
        draw.setClipPush();
        // Ways out and rings may reach past the cells shown, and are cut here. The frame lies
        // outside this area, so it has to wait for the pop.
        draw.setClip(x, y, size * columns, size * rows);
        foreach (Warp way in map.worp.AsSpan(0, map.worp_chr_cnt))
            if (way.flg != WarpSource.None) Mark(way.x, way.y, way.atr_size_x, way.atr_size_y, Palette.Mint2, HalfClear);
        MarkWhatScriptsShow();
        DrawParty(OnMap(hero.x + CellSize / 2, x, mx), OnMap(hero.y + CellSize / 2, y, my));
        draw.setClipPop();
        draw.window_draw(x - Frame, y - Frame, size * columns + 2 * Frame, size * rows + 2 * Frame, WindowStyle.FrameOnly, 0, 100);

        // As a long, alpha can be shifted into the top byte without turning negative: 0x90 gives
        // 0x90000000.
        void Mark(int atX, int atY, int wide, int high, int colour, long alpha = 0xFF) =>
            draw.fillRectRGB(OnMap(atX, x, mx), OnMap(atY, y, my), wide * size / CellSize, high * size / CellSize, alpha << 24 | (uint)colour);

        // Multiplying before dividing keeps parts of a cell: at size 16, two and a half cells past
        // the first are 40 pixels.
        int OnMap(int at, int edge, int firstCell) => edge + (at - CellSize * firstCell) * size / CellSize;

        void MarkWhatScriptsShow()
        {
            ReadOnlySpan<short> spot = app.scr_hensu.AsSpan(hensu_marked_spot, 3);
            // The spot is a map and a cell on it; cell 0, 0 means none.
            if (spot[0] != app.scr_hensu[hensu_map] || (spot[1] | spot[2]) == 0) return;
            for (int ring = 0; ring < 3; ring++)
            {
                // Squares of 2, 4/3 and 2/3 cells share the middle of the marked cell, the smaller
                // painted over the larger. Neighbours differ in colour, and swap every four ticks.
                int inwards = CellSize / 3 * ring, from = inwards - CellSize / 2, side = 2 * (CellSize - inwards);
                Mark(CellSize * spot[1] + from, CellSize * spot[2] + from, side, side, (sys.sysTim / 4 + ring) % 2 == 0 ? Palette.Red2 : Palette.White);
            }
        }
    }
}
