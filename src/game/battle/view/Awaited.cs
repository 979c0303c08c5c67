// What others ask of the battle picture and that is still to come. The battle goes on as if it were there: what takes time takes it.
using System.Numerics;

namespace Tollmire.Battle.View;

public sealed partial class BattleView
{
    /// <summary>Makes an effect and lets it live. The effects themselves come with the battles: until then each is over at once.</summary>
    public void efe_particle_set_sub(int no, float x, float y, float z, float rot_y, float x_vec, float size, float wait,
        Vector3 tag, Vector3 tag2, string par_name, int mode, bool mo_flg) => req_efe_idx--;

    /// <summary>Frames that each movement still takes, 0 a free place.</summary>
    readonly int[] movements = new int[30];

    /// <summary>Moves a fighter's model to a place, or changes its size in percent or for each axis: over some frames, after others.</summary>
    public void btl_chr_trans_req_set(int idx, Vector3 vec, int time, int wait)
    {
        draw.M_postTranslate2(ModelSlot(idx), vec.X, vec.Y, vec.Z);
        TakeTime(time, wait);
    }

    public void btl_chr_scale_req_set(int idx, int scale, int time, int wait) => TakeTime(time, wait);
    public void btl_chr_scale_req_set2(int idx, float scale_x, float scale_y, int time, int wait) => TakeTime(time, wait);

    /// <summary>Makes a model more or less opaque, in percent. Nobody waits for that.</summary>
    public void btl_chr_alpha_req_set(int idx, int alpha, int time, int wait) => app.btl_chr[idx].alpha = (short)alpha;

    void TakeTime(int time, int wait)
    {
        int free = Array.IndexOf(movements, 0);
        if (free < 0) return;
        movements[free] = time + wait + 1;
        fight.chr_move_flg = true;
    }

    /// <summary>Once a frame: everything that moves, changes its size or fades goes a step further.</summary>
    public void StepMovements()
    {
        fight.chr_move_flg = false;
        foreach (ref int left in movements.AsSpan())
        {
            if (left == 0) continue;
            fight.chr_move_flg = true;
            left--;
        }
    }

    /// <summary>Shows a movement of a member, now or after some frames.</summary>
    public void btl_animation_req(int chr, Motion ani_idx)
    {
        if (ani_idx.Rests()) app.btl_chr[chr].cobj_ani_type = ani_idx;
    }

    public void btl_animation_req2(int chr, Motion ani_idx, int wait) => btl_animation_req(chr, ani_idx);

    /// <summary>Members go back to the movement in which they rest.</summary>
    public void chr_ani_chg_chk() { }

    /// <summary>A member rests as he feels: on guard, bent or straight.</summary>
    public void btl_chr_wait_motion_reset(int idx)
    {
        Fighter member = app.btl_chr[idx];
        btl_animation_req(idx, member.Has(Mark.Guards) ? Motion.Guard : member.Bent ? Motion.Ail : Motion.Stand);
    }

    /// <summary>Somebody who has hovered stands on the ground again.</summary>
    public void btl_fuyuu_pos_reset(int idx) => app.btl_chr[idx].kp_add_fuyuu_ofs_y = 0;

    /// <summary>A member steps forward to strike, and back.</summary>
    public void Lunge(int idx, int back)
    {
        if (draw.cobj_data_obj[ModelSlot(idx)]?.WorldPlace is not { } place) return;
        btl_chr_trans_req_set(idx, place + new Vector3(0.25f, 0.25f, 0), 1, 7);
        btl_chr_trans_req_set(idx, place + new Vector3(0.5f, 0, 0), 1, 8);
        btl_chr_trans_req_set(idx, place, back, 30);
    }

    /// <summary>Shows a movement of an enemy.</summary>
    public void btl_emy_animation_req(int idx, string clip) => draw.cobj_data_obj[ModelSlot(idx)]?.Clips?.Play(clip);

    /// <summary>Once a frame: the movements that were asked for later, and the poses of members and monsters.</summary>
    public void StepMotions() { }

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
