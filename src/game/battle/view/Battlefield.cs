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
}
