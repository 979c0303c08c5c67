// Where a battle takes place, and its picture.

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
        draw.image_ptn_set_name_png("set", ImageSlot.Battlefield, data.btbg_ptn, Pattern, First + field_num, 120);
    }

    /// <summary>Draws it, so bright in percent. It grows only for windows that it would not fill, and shakes with the camera.</summary>
    public void btl_map_draw(int light)
    {
        const int Width = 214, Height = 134, Dot = 4, Shake = 5;
        int picture = draw.all_img[ImageSlot.Battlefield];
        if (picture < 0)
        {
            draw.FillBlack();
            return;
        }
        float zoom = Math.Max(Dot, (float)sys.screen_height / Height);
        int shift = !draw.cam_shake_flg ? 0 : (draw.cam_shake_time / 2 % 4) switch { 0 => Shake, 2 => -Shake, _ => 0 };
        float left = 360 - Width * zoom / 2 + shift;
        Put(0, Width, left);
        if (shift == 0) return;
        // The widest windows show almost all of it: where it gives way, its edge is there twice.
        Put(0, 1, left - zoom);
        Put(Width - 1, 1, left + Width * zoom);

        void Put(int column, int columns, float x) =>
            draw.SprReqSubF(picture, x, -sys.screen_ofy, column, 0, columns, Height, 0, 0, zoom, zoom, 0, 0, 0, 100, light);
    }
}
