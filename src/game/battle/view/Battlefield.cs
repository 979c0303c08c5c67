// Where a battle takes place, and its picture.
using Tollmire.App;

namespace Tollmire.Battle.View;

public sealed partial class BattleView
{
    /// <summary>The battlefield of a map, or of the room in which the hero stands. Maps count from 0.</summary>
    public int btl_map_num_set(int map_num)
    {
        ReadOnlySpan<sbyte> others = data.btl_btbg_chg_tbl[map_num];
        FieldCharacter hero = this.hero.Self;
        int room = map.RoomAt(hero.x, hero.y);
        for (int end; room >= 0 && (end = others.IndexOf((sbyte)-1)) > 0; others = others[(end + 1)..])
            if (others[1..end].Contains((sbyte)room)) return others[0];
        return data.btl_btbg_tbl[map_num];
    }

    public void btl_map_png_set(int field_num)
    {
        const int First = 50, Pattern = 1517;
        FreeBattlefield();
        draw.image_ptn_set_name_png("set", ImageSlot.Battlefield, First + field_num, data.btbg_ptn, Pattern);
        LoadParts(field_num);
    }

    /// <summary>The picture's width and height in its dots, which are as large as those of the fighters.</summary>
    const int FieldWidth = 214, FieldHeight = 134, FieldDot = 4;

    /// <summary>Its edges in this frame: it shakes with the camera, and tall windows see as much more of it above as below.</summary>
    int fieldLeft, fieldTop;

    /// <summary>
    /// Draws it and what moves there behind the fighters, so bright in percent. Windows that are taller see its edges go on into the dark:
    /// the ground mirrored, the sky from so few rows that no mountain stands on its head.
    /// </summary>
    public void btl_map_draw(int light)
    {
        const int Shake = 5, RowsOfDusk = 120, RowsOfLight = 16, RowsOfSky = 4;
        int picture = draw.all_img[ImageSlot.Battlefield];
        if (picture < 0 || sys.screen_ofy > RowsOfDusk * FieldDot) draw.FillBlack();
        if (picture < 0) return;

        int shift = !draw.cam_shake_flg ? 0 : (draw.cam_shake_time / 2 % 4) switch { 0 => Shake, 2 => -Shake, _ => 0 };
        fieldLeft = (AppFrame.LogicalWidth - FieldWidth * FieldDot) / 2 + shift;
        fieldTop = -Math.Min(sys.screen_ofy, (FieldHeight * FieldDot - AppFrame.LogicalHeight) / 2);
        Put(fieldTop, 0, FieldHeight, light);
        for (int row = 0; row < RowsOfDusk; row++)
        {
            int lit = Math.Max(RowsOfLight - row, 0), dusk = light * lit * lit / (RowsOfLight * RowsOfLight);
            int above = fieldTop - (row + 1) * FieldDot, below = fieldTop + (FieldHeight + row) * FieldDot;
            if (above + FieldDot > -sys.screen_ofy) Put(above, row / RowsOfSky % 2 == 0 ? row % RowsOfSky : RowsOfSky - 1 - row % RowsOfSky, 1, dusk);
            if (below < AppFrame.LogicalHeight + sys.screen_ofy) Put(below, FieldHeight - 1 - row, 1, dusk);
        }
        DrawParts(inFront: false, light);

        void Put(int y, int row, int rows, int bright)
        {
            PutPart(fieldLeft, 0, FieldWidth);
            if (shift == 0) return;
            // The widest windows show almost all of it: where it gives way, its edge is there twice.
            PutPart(fieldLeft - FieldDot, 0, 1);
            PutPart(fieldLeft + FieldWidth * FieldDot, FieldWidth - 1, 1);

            void PutPart(int x, int column, int columns) =>
                draw.SprReqSubF(picture, x, y, column, row, columns, rows, FieldDot, FieldDot, rgb_alpha: bright);
        }
    }
}
