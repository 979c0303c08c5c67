// Colours of 3D objects.
using System.Numerics;
using Tollmire.Draw.Stage;

namespace Tollmire.Draw;

public sealed partial class DrawLayer
{
    /// <summary>
    /// Tints a fighter in the light of the battlefield. With alpha 0 it also leaves the field, and with more it comes back,
    /// unless it <paramref name="stays"/>.
    /// </summary>
    public void g3d_col_set_chr_sub(int chr_idx, float r, float g, float b, float a, bool stays = false)
    {
        const int FirstEnemy = 33, Sixth = 5;
        int enemy = chr_idx - fight.btl_ply_max;
        SceneNode? obj = cobj_data_obj[enemy < 0 ? app.scr_hensu[Party.PartyModel.BattleSlots + chr_idx] : FirstEnemy + enemy];
        float[] light = data.btl_chr_amb_light_col_tbl[flow.keep_btl_field];
        obj?.Tint(new(r * light[0], g * light[1], b * light[2], a * light[3]));
        if (stays || enemy == Sixth) return;
        if (obj != null) HideOrShow(obj, chr_idx, a);
        app.btl_chr[chr_idx].alpha_now = a;
    }

    /// <summary>Colours one part of an object, wherever it hangs.</summary>
    public void g3d_col_set_sub2(SceneNode? obj, Rgba col, string ren_name) => obj?.Tint(col, ren_name);

    void HideOrShow(SceneNode obj, int chr_idx, float a)
    {
        const float BelowTheField = -7;
        Vector3 at = obj.WorldPlace;
        if (a == 0) obj.WorldPlace = at with { Y = BelowTheField };
        else if (app.btl_chr[chr_idx].alpha_now == 0)
            obj.WorldPlace = at with { Y = view.HomeOf(chr_idx).Y };
    }
}
