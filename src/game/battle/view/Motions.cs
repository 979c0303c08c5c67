// What fighters are seen doing. Members have a motion, a row of poses, until they are asked for another one; monsters play clips.
using System.Numerics;

namespace Tollmire.Battle.View;

/// <summary>A motion that a member will show after some frames. In a free place nobody has one.</summary>
struct PlannedMotion
{
    public const int Most = 22;
    public bool Waits;
    public int Idx, Wait;
    public Motion Motion;
}

public sealed partial class BattleView
{
    /// <summary>Shows a motion of a member. One in which he rests also ends all that was planned for him.</summary>
    public void btl_animation_req(int chr, Motion ani_idx)
    {
        Fighter member = app.btl_chr[chr];
        if (ani_idx.Rests())
        {
            member.cobj_ani_type = ani_idx;
            foreach (ref PlannedMotion plan in fight.planned.AsSpan()) plan.Waits &= plan.Idx != chr;
        }
        Begin(member, ani_idx);
    }

    static void Begin(Fighter member, Motion motion) => (member.motion, member.pose, member.pose_time) = (motion, 0, 0);

    /// <summary>The same after some frames.</summary>
    public void btl_animation_req2(int chr, Motion ani_idx, int wait)
    {
        if (ani_idx.Rests()) app.btl_chr[chr].cobj_ani_type = ani_idx;
        foreach (ref PlannedMotion plan in fight.planned.AsSpan())
        {
            if (plan.Waits) continue;
            plan = new() { Waits = true, Idx = chr, Motion = ani_idx, Wait = wait };
            return;
        }
    }

    /// <summary>A member rests as he feels: on guard, bent or straight. Who does so already breathes on.</summary>
    public void btl_chr_wait_motion_reset(int idx)
    {
        Fighter member = app.btl_chr[idx];
        var (motion, pose, time) = (member.motion, member.pose, member.pose_time);
        btl_animation_req(idx, RestOf(member));
        if (member.motion == motion) (member.pose, member.pose_time) = (pose, time);
    }

    static Motion RestOf(Fighter member) => member.Has(Mark.Guards) ? Motion.Guard : member.Bent ? Motion.Ail : Motion.Stand;

    /// <summary>Plays a clip of a model. Monsters have many; members only what effects do to them.</summary>
    public void btl_emy_animation_req(int idx, string clip) => ModelOf(idx)?.Clips?.Play(clip);

    /// <summary>Once a frame: what was planned begins, and everybody goes on with what he does.</summary>
    public void StepMotions()
    {
        foreach (ref PlannedMotion plan in fight.planned.AsSpan())
        {
            if (!plan.Waits || plan.Wait-- > 0) continue;
            plan.Waits = false;
            if (!Falls(app.btl_chr[plan.Idx])) Begin(app.btl_chr[plan.Idx], plan.Motion);
        }
        for (int idx = 0; idx < fight.btl_ply_max; idx++) StepPose(idx);
        for (int idx = fight.btl_ply_max; idx < fight.btl_chr_max; idx++) Breathe(idx);
    }

    /// <summary>The codes behind the last pose of a motion; 101 holds that pose, and without any it is over.</summary>
    const int FromTheStart = 100, Over = 102;

    void StepPose(int idx)
    {
        Fighter member = app.btl_chr[idx];
        ReadOnlySpan<short> poses = data.btl_anime_ptn_tbl[(int)member.motion].AsSpan(2 * member.pose);
        ShowPose(idx, poses[0]);
        if (member.pose_time++ < poses[1]) return;
        member.pose_time = 0;
        if (poses[2] == FromTheStart) member.pose = 0;
        else if (poses[2] < FromTheStart) member.pose++;
        else if (poses[2] == Over && !HasPlans(idx) && !Falls(member)) Begin(member, member.cobj_ani_type);
    }

    /// <summary>The last number is seen, and the action not over yet: nobody gets up once more before he lies down.</summary>
    static bool Falls(Fighter fighter) => fighter.hp_write < 1 && fighter.hp > 0;

    /// <summary>Who is about to do something else stays in his last pose until then.</summary>
    bool HasPlans(int idx)
    {
        foreach (PlannedMotion plan in fight.planned)
            if (plan.Waits && plan.Idx == idx) return true;
        return false;
    }

    /// <summary>Members have 8 x 4 poses on their sheets.</summary>
    void ShowPose(int idx, int pose) => ModelOf(idx)?.MoveCut(new Vector2(pose % 8 / 8f, -(pose / 8) / 4f));

    /// <summary>
    /// Monsters have a strip of four pictures, and some a second one for their blow.
    /// Each has its own rhythm, so that a row of them does not stir like one.
    /// </summary>
    void Breathe(int idx)
    {
        const int Frames = 16, Apart = 23, EyesShut = 3;
        int picture = StrokeOf(idx);
        if (picture == NoStroke)
            picture = rules.IsBox(idx) ? (int)PictureOfBox(idx) : app.btl_chr[idx].hp_write < 1 ? EyesShut : (sys.sysTim + Apart * idx) / Frames % 4;
        ModelOf(idx)?.MoveCut(new Vector2(picture / 4f, 0));
    }

    /// <summary>Now and then a shut box gets up to look out.</summary>
    BoxPicture PictureOfBox(int idx)
    {
        const int Apart = 67, Round = 190, Looks = 50;
        if (app.btl_chr[idx].hp < 1) return BoxPicture.Empty;
        if (fight.battle_end_flg) return BoxPicture.Stands;
        if (app.btl_emy[idx - fight.btl_ply_max].kibako_open_chr_flg) return BoxPicture.Open;
        return (sys.sysTim + Apart * idx) % Round < Looks ? BoxPicture.Stands : BoxPicture.Shut;
    }

    /// <summary>A box turns round and leaves on its own feet.</summary>
    public void WalkOff(int idx)
    {
        const int Walks = 48, Fades = 10;
        if (app.btl_chr[idx].vector) TurnFighter(idx, away: false);
        app.btl_emy[idx - fight.btl_ply_max].gauge_time = 0;
        btl_emy_animation_req(idx, "leave");
        btl_chr_alpha_req_set(idx, 0, Fades, Walks);
    }

    /// <summary>Somebody who has hovered stands on the ground again.</summary>
    public void btl_fuyuu_pos_reset(int idx)
    {
        Fighter fighter = app.btl_chr[idx];
        if (ModelOf(idx) is { } model) model.WorldPlace -= new Vector3(0, fighter.kp_add_fuyuu_ofs_y, 0);
        fighter.kp_add_fuyuu_ofs_y = 0;
    }
}
