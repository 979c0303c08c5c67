// Where the camera is and where fighters stand.
using System.Numerics;
using Tollmire.Battle.Rules;
using Tollmire.Draw.Stage;

namespace Tollmire.Battle.View;

public sealed partial class BattleView
{
    /// <summary>The camera's place in the table of places, -1 none.</summary>
    int btl_gcam_type = -1;

    /// <summary>Puts the camera at one of its places, at once.</summary>
    public void set_3d_camera(int type, bool anew = false)
    {
        if (type == btl_gcam_type && !anew) return;
        float[,] at = data.btl_cam_dat;
        draw.PlaceCamera(new(at[type, 0], at[type, 1], at[type, 2]), SceneNode.Degrees(at[type, 3], at[type, 4], at[type, 5]));
        btl_gcam_type = type;
    }

    /// <summary>Where a fighter's model lies among the objects of the scene.</summary>
    public int ModelSlot(int idx)
    {
        const int FirstEnemy = 33;
        return fight.IsEnemy(idx) ? FirstEnemy + idx - fight.btl_ply_max : idx;
    }

    /// <summary>Turns a fighter towards the others or away from them.</summary>
    public void TurnFighter(int idx, bool away)
    {
        app.btl_chr[idx].vector = away;
        ShowSize(idx, app.btl_chr[idx].scale);
    }

    /// <summary>Where a fighter stands when nothing happens: a member in its row, an enemy on its cell.</summary>
    public Vector3 HomeOf(int idx)
    {
        Fighter fighter = app.btl_chr[idx];
        if (!fight.IsEnemy(idx)) return HomeOfMember(fighter, idx);
        int cell = fighter.area - 4;
        return new(emy_pos_get(idx, cell, 0), emy_pos_get(idx, cell, 1) - GivesWay(idx, cell), emy_pos_get(idx, cell, 2) + fighter.pos_ofsz);
    }

    /// <summary>Long enemies, and large ones behind others, stand nearer to the viewer: otherwise they would stand in them.</summary>
    float GivesWay(int enemy, int cell)
    {
        const float Nearer = 0.25f;
        int size = app.btl_emy[enemy - fight.btl_ply_max].dat.Size;
        return size == BattleRules.TwoDeep || size == BattleRules.TwoWide && cell >= FrontRow ? Nearer : 0;
    }

    /// <summary>Where he stands now, unless he leaps.</summary>
    Vector3 PlaceOf(int idx) => app.btl_chr[idx].stepped_to ?? HomeOf(idx);

    /// <summary>
    /// The table has them so close that one stands on another's head. Every second one, from the first on, steps forward by half of what parts the
    /// rows: whoever stands in which row, two of them never have the same place sideways.
    /// </summary>
    static Vector3 HomeOfMember(Fighter member, int idx)
    {
        const float RowDepth = 1.3f, StepForward = RowDepth / 2, AllForward = 0.2f, Spread = 1.23f, Lower = 0.26f;
        Vector3 place = member.pos_dat;
        return new(place.X + AllForward + (idx + 1) % 2 * StepForward - RowDepth * member.pos, place.Y * Spread - Lower, place.Z);
    }

    /// <summary>Puts a fighter there.</summary>
    public void btl_chr_pos_reset(int idx)
    {
        fight.leaps[idx] = default;
        app.btl_chr[idx].stepped_to = null;
        if (ModelOf(idx) is { } model) (model.WorldPlace, model.Turn) = (HomeOf(idx), Quaternion.Identity);
        ShowSize(idx, app.btl_chr[idx].scale);
        app.btl_chr[idx].kp_add_fuyuu_ofs_y = 0;
    }

    /// <summary>So many cells of the enemies' grid stand in front.</summary>
    const int FrontRow = 3;

    /// <summary>One coordinate of an enemy that stands on a cell of the enemies' grid: 0 x, 1 y, 2 z.</summary>
    public float emy_pos_get(int emy_idx, int area, int pos) =>
        emy_pos_get_sub(emy_idx, area, pos, app.btl_emy[emy_idx - fight.btl_ply_max].dat.Size);

    /// <summary>The same for one of another size.</summary>
    public float emy_pos_get_sub(int emy_idx, int area, int pos, int size)
    {
        const int LastCell = 8;
        int row = area > LastCell ? area : area + size switch
        {
            1 => 9,
            BattleRules.TwoWide or BattleRules.TwoDeep => 18,
            BattleRules.WholeGrid => 27,
            BattleRules.TwoByTwo => 36,
            _ => 0,
        };
        // Who is two cells deep stands between them; the cells of the front row have one place for all who are large.
        if (size == BattleRules.TwoDeep && area < FrontRow) row = area;
        float value = data.btl_mon_pos_dat[row, pos];
        if (size == BattleRules.TwoDeep && area < FrontRow && pos == 0) value = (value + data.btl_mon_pos_dat[row + FrontRow, pos]) / 2;
        if (area <= LastCell && size == BattleRules.TwoByTwo && pos == 0) value += sys.screen_ofx / 100f;
        return pos <= 2 ? value + data.monster_pos_hosei[app.btl_chr[emy_idx].img_no][pos] : value;
    }
}
