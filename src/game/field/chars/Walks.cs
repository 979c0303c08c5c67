// Scripted walks: messages fill their lists, and people go through them step by step.
namespace Tollmire.Field.Chars;

public sealed partial class FieldCharacters
{
    /// <summary>Somebody's scripted walk, null when he has none.</summary>
    public WalkList? WalkOf(int num)
    {
        foreach (WalkList walk in walks)
            if (walk.chr == num) return walk;
        return null;
    }

    /// <summary>Walks that come to an end: messages, events and the player wait for these alone.</summary>
    public int WalksUnderWay
    {
        get
        {
            int count = 0;
            foreach (WalkList walk in walks)
                if (!walk.Free && !walk.Loops) count++;
            return count;
        }
    }

    /// <summary>A free list for somebody's scripted walk; null when he walks already, is not there, or all 16 are taken.</summary>
    public WalkList? move_chr_make_idx_get(int number)
    {
        if (WalkOf(number) != null || number < app.gchr.Length && (app.gchr[number].flg & CharacterMark.Alive) == 0) return null;
        if (WalkOf(-1) is not { } walk) return null;
        walk.Begin(number, number < app.gchr.Length ? app.gchr[number].spd : (short)0);
        return walk;
    }

    /// <summary>Ends somebody's scripted walk. His event follows, if it was to; and with the last walk the event goes on that waited for it.</summary>
    public void move_chr_kill(int num)
    {
        if (WalkOf(num) is not { } walk) return;
        walk.chr = -1;
        if (num < app.gchr.Length)
        {
            app.gchr[num].spd = walk.chr_spd_mem;
            app.gchr[num].move_muki = app.gchr[num].muki;
            if (num == hero.plyIdx) hero.WalkIn(false);
            if (num == move_aft_eve) (move_aft_eve, npc_eve_req) = (-1, num);
        }
        if (WalksUnderWay == 0) move_act_flg = false;
    }

    /// <summary>Somebody's event follows his walk; -1: nobody's does.</summary>
    public void EventAfterWalk(int num) => move_aft_eve = num;

    /// <summary>The event of whoever has arrived has begun.</summary>
    public void EventBegins() => npc_eve_req = -1;

    /// <summary>An event waits for the walks, and whoever takes part in it steps meanwhile.</summary>
    public void StepInEvent() => move_act_flg = true;

    /// <summary>A frame of a walk whose walker stands where the last step led him: he waits, takes the next step, or has done.</summary>
    void GoOn(WalkList walk)
    {
        if (walk.wait_time > 0)
        {
            walk.wait_time--;
            return;
        }
        if (walk.pos_idx < walk.pos_cnt)
        {
            BeginStep(walk.chr, walk.steps[walk.pos_idx++]);
            walk.wait_time = walk.steps[walk.pos_idx - 1].wait;
            sp_chr_save();
            FieldCharacter chr = app.gchr[walk.chr];
            if (walk.pos_idx < walk.pos_cnt || walk.wait_time > 0 || !chr.Arrived || chr.Plays) return;
        }
        if (walk.Loops) walk.pos_idx = 0;
        else move_chr_kill(walk.chr);
    }

    void BeginStep(int num, in WalkStep step)
    {
        FieldCharacter chr = app.gchr[num];
        chr.flg = (chr.flg | step.flg_set) & ~step.flg_clr;
        (chr.object_x, chr.object_y, chr.spd) = (step.pos_x, step.pos_y, step.spd);
        if ((chr.flg & (CharacterMark.KeepsFacing | CharacterMark.TurnsInScenes)) != CharacterMark.KeepsFacing)
        {
            if (step.muki != WalkStep.Ahead) chr.Look(step.muki);
            else if (!chr.Arrived) chr.Look((sys.sub_deg_get(chr.x, chr.y, chr.object_x, chr.object_y) + 45) / 90 % 4);
        }
        if (step.jmp) PutAtOnce(num);
        Play(chr, step);
        CauseEffects(step);
    }

    void PutAtOnce(int num)
    {
        FieldCharacter chr = app.gchr[num];
        (chr.x, chr.y) = (chr.object_x, chr.object_y);
        if (num == hero.plyIdx) hero.KeepPlace();
        foreach (FieldView view in map.v2_scr)
        {
            if (view.chr != num) continue;
            if (!new ScrollStop(view.min_x, view.min_y, view.max_x, view.max_y).Holds(chr.x, chr.y)) map.LeadView(false);
            map.gctrl_char_view_change(num);
            return;
        }
    }

    void Play(FieldCharacter chr, in WalkStep step)
    {
        const int ToTheRight = 1, MirroredRight = 3;
        int turn = step.pyon_rot == 0 ? 0 : step.pyon_rot == ToTheRight ? -1 : 1;
        if (step.pyon_cnt != 0)
        {
            int[] hop = data.pyon_spd_tbl[Math.Clamp(step.pyon_cnt / 10, 0, data.pyon_spd_tbl.Length - 1)];
            chr.Hop(step.pyon_cnt % 10, hop[0], hop[1], turn, step.pyon_rot_frame);
        }
        else if (turn != 0) chr.TurnRound(turn, step.pyon_rot_frame);
        chr.ang = step.ang;
        if (step.ang_cnt != 0) chr.TurnOver(step.ang == MirroredRight ? -step.ang_cnt : step.ang_cnt);
        chr.ofs_x += step.draw_ofx;
        chr.ofs_y += step.draw_ofy;
        if (step.pru_cnt != 0) chr.Shake(step.pru_cnt);
        if (step.alpha >= 0) chr.FadeTo(step.alpha, step.alpha_time);
        if (step.blend_add >= 0) chr.Glow(step.blend_add, step.blend_add_cnt, step.blend_add_time);
        if (step.pos_z != 0) chr.Rise(step.pos_z, step.zspd);
    }

    /// <summary>What else happens as somebody sets out. A scene that is skipped has no transitions.</summary>
    void CauseEffects(in WalkStep step)
    {
        if (step.efe_para is var (kind, time, speed, colour, keyWait) && !talk.IsSkipped) draw.efe_set(kind, time, speed, colour, keyWait);
        if (step.snd_para is var (track, number)) script.scr_snd_req(track, number);
        if (step.fset_para is var (flag, flagValue)) script.scr_flg_set(flag, flagValue);
        if (step.hset_para is var (variable, value)) script.scr_hensu_set(variable, value);
        if (step.vibrates) platform.vib_time_set();
    }
}
