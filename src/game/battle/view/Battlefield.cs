// Where a battle takes place, and its picture.
using Tollmire.App;

namespace Tollmire.Battle.View;

public sealed partial class BattleView
{
    /// <summary>The battlefield of a map, or of the room in which the hero stands. Maps count from 0.</summary>
    public int btl_map_num_set(int map_num)
    {
        ReadOnlySpan<sbyte> rooms = data.btl_btbg_chg_tbl[map_num];
        FieldCharacter hero = app.gchr[app.plyIdx];
        int room = map.RoomAt(hero.x, hero.y);
        return room >= 0 && rooms[1..].Contains((sbyte)room) ? rooms[0] : data.btl_btbg_tbl[map_num];
    }

    public void btl_map_png_set(int field_num)
    {
        const int First = 50, Pattern = 1517;
        draw.image_ptn_set_name_png("set", ImageSlot.Battlefield, First + field_num, data.btbg_ptn, Pattern);
    }

    /// <summary>
    /// Draws it, so bright in percent, in dots as large as those of the fighters. It shakes with the camera. Windows that are taller see
    /// its edges mirrored there, on their way into the dark: it comes before anything could stand on its head.
    /// </summary>
    public void btl_map_draw(int light)
    {
        const int Width = 214, Height = 134, Dot = 4, Shake = 5, RowsOfDusk = 120, RowsOfLight = 16;
        int picture = draw.all_img[ImageSlot.Battlefield];
        if (picture < 0 || sys.screen_ofy > RowsOfDusk * Dot) draw.FillBlack();
        if (picture < 0) return;

        int shift = !draw.cam_shake_flg ? 0 : (draw.cam_shake_time / 2 % 4) switch { 0 => Shake, 2 => -Shake, _ => 0 };
        Put(0, 0, Height, light);
        for (int row = 0; row < RowsOfDusk; row++)
        {
            int lit = Math.Max(RowsOfLight - row, 0), dusk = light * lit * lit / (RowsOfLight * RowsOfLight);
            if (-row * Dot > -sys.screen_ofy) Put((-row - 1) * Dot, row, 1, dusk);
            if ((Height + row) * Dot < AppFrame.LogicalHeight + sys.screen_ofy) Put((Height + row) * Dot, Height - 1 - row, 1, dusk);
        }

        void Put(int y, int row, int rows, int bright)
        {
            float left = 360 - Width * Dot / 2f + shift;
            PutPart(left, 0, Width);
            if (shift == 0) return;
            // The widest windows show almost all of it: where it gives way, its edge is there twice.
            PutPart(left - Dot, 0, 1);
            PutPart(left + Width * Dot, Width - 1, 1);

            void PutPart(float x, int column, int columns) =>
                draw.SprReqSubF(picture, x, y, column, row, columns, rows, Dot, Dot, rgb_alpha: bright);
        }
    }
}
