// What others ask of the battle picture and that is still to come. The battle goes on as if it were there: what takes time takes it.
using System.Numerics;

namespace Tollmire.Battle.View;

public sealed partial class BattleView
{
    /// <summary>Makes an effect and lets it live. The effects themselves come with the battles: until then each is over at once.</summary>
    public void efe_particle_set_sub(int no, float x, float y, float z, float rot_y, float x_vec, float size, float wait,
        Vector3 tag, Vector3 tag2, string par_name, int mode, bool mo_flg) => req_efe_idx--;

    /// <summary>An effect on a fighter, after some frames. Gives its slot, -1 none.</summary>
    public int effect_request(int efe_no, int idx, int wait)
    {
        efe_pos_set(idx, 0);
        return efe_req(0, efe_no, app.efe_pos[0], app.efe_pos[1], app.efe_pos[2], idx + 1, wait, 0, 1,
            tag_pos_vec_get(fight.Actor), tag_pos_vec_get(idx));
    }

    /// <summary>The effect of one of many blows of a skill, so that it is seen before the number that comes after these frames.</summary>
    public void skl_ran_efe_req(int wait, int tag)
    {
        if (fight.btl_auto_flg || app.sys_save[Setting.BattleEffects] != 1) return;
        foreach (short[] blow in data.ran_efe_draw_tbl)
        {
            if (blow[0] != turn.skillIdxSta) continue;
            turn.battle_efe_idx = (short)effect_request(blow[1], tag, Math.Max(wait - blow[2], 0));
            return;
        }
    }

    /// <summary>The effect with which somebody's blow hits.</summary>
    public int btl_nor_atk_efe_set(int use_idx, int tag_idx) => effect_request(40, tag_idx, 0);

    /// <summary>Effects may fill the screen with a colour for single frames.</summary>
    void ShowFlashes() { }

    /// <summary>HP and ailments of an enemy, and whom the player aims at.</summary>
    void emy_hp_bar_draw(int idx) { }
    void tag_sel_draw() { }

    /// <summary>The lesson about teams lies over the battle, in a phase of its own.</summary>
    public void btl_chart_draw() { }

    /// <summary>Windows and buttons of the battle, for the phase that it is in.</summary>
    public void btl_cock_draw() { }
}
