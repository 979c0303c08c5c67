// The end of an action: all numbers that it has brought are settled in their order, and whoever was struck may strike back.
namespace Tollmire.Battle.Rules;

public sealed partial class BattleRules
{
    /// <summary>Settles an action. Mode 1 does so in the middle of a turn, so that the action goes on.</summary>
    public void btl_act_end(int mode)
    {
        fight.btl_pha = battle_phase_action_end;
        var answer = new Answer { Idx = -1 };
        foreach (ref NumberRow row in fight.req_dam_tbl.AsSpan())
        {
            if (row.target == -1) continue;
            Settle(row);
            LookForAnswer(row, ref answer);
            row = NumberRow.Free;
        }
        fight.dam_req_idx_max = 0;
        if (answer.Idx != -1) btl_tuigeki_chk(answer.Idx);

        ShowHealth();
        if (mode == 1 || fight.btl_pha != battle_phase_action_end) return;
        if (!turn.other_flg.HasFlag(Course.ActorFell)) Actor.Lose(Mark.SkillReady);
        foreach (Fighter fighter in app.btl_chr)
        {
            fighter.Lose(Mark.SteppedOut | Mark.UsesItem);
            fighter.nor_atk_hit_flg = false;
        }
        turn.other_flg &= ~Course.CriticalBlow;
    }

    void Settle(in NumberRow row)
    {
        int idx = row.target;
        Fighter target = Of(idx);
        int before = target.hp;
        if (row.kind == NumberKind.MpLoss) target.sp = Math.Max(target.sp + row.num, 0);
        if (before < 1 || row.kind is NumberKind.MpLoss or NumberKind.Hidden) return;

        if (row.kind is NumberKind.Mp or NumberKind.HiddenMp) target.sp = target.sp_write = Math.Clamp(target.sp + row.num, 0, target.sp_max);
        else if (row.kind != NumberKind.Shown)
        {
            // What a team gets back of a blow is settled before the blow itself: it also helps somebody who has all his HP until then.
            int most = row.kind == NumberKind.TeamHealing ? int.MaxValue : target.hp_max;
            target.hp = Math.Clamp(target.hp + row.num, 0, most);
            if (MindsNothing(idx)) target.hp = target.hp_max;
            if (row.num < 0) Hurt(idx, row.num);
            target.hp_write = target.hp;
        }
        if (target.hp > 0) return;
        if (KeepsLastHp(idx, row.kind, before)) target.hp = target.hp_write = 1;
        else btl_death_set(idx, Normally);
    }

    /// <summary>Damage wakes people and brings them to their senses, unless it comes from what ails them.</summary>
    void Hurt(int idx, int damage)
    {
        Fighter target = Of(idx);
        target.damage_keep += damage;
        if (turn.other_flg.HasFlag(Course.AilmentDamage)) return;
        if (target.Has(Ailment.Sleep | Ailment.Confusion))
        {
            if (!target.Has(Mark.JustAsleep)) btl_statu_reset(idx, Ailment.Sleep);
            if (!target.Has(Mark.JustConfused)) btl_statu_reset(idx, Ailment.Confusion);
        }
        if (target.vector && !target.Has(Mark.JustTurned) && target.hp_write > 0) view.TurnFighter(idx, away: false);
    }

    /// <summary>Somebody who would fall stays with one HP.</summary>
    public bool KeepsLastHp(int idx, NumberKind kind, int before) =>
        kind == NumberKind.NeverFells || Worn(idx, Gear.NeverFalls) != 0 || before > 1 && Knows(idx, Talent.Withstands) || GivesUp(idx);

    /// <summary>This enemy ends the battle before it falls.</summary>
    public bool GivesUp(int idx)
    {
        if (IsMember(idx)) return false;
        foreach (short[] monster in data.kyousei_end_btl_emy_no_tbl)
            if (monster[0] == FoeOf(idx).no) return true;
        return false;
    }

    /// <summary>Who may answer the action. An enemy who is beside himself with fury goes before all others.</summary>
    struct Answer
    {
        public int Idx;
        public bool Furious;
    }

    /// <summary>The first who was struck by a blow may strike back; of several, the first who fell lets the attacker go on.</summary>
    void LookForAnswer(in NumberRow row, ref Answer answer)
    {
        int idx = row.target;
        Fighter target = Of(idx);
        bool blow = row.kind is NumberKind.Attack or NumberKind.Critical || turn.nor_atk_heel_flg;
        turn.nor_atk_heel_flg = false;
        if (turn.felled != -1 && turn.other_flg.HasFlag(Course.Counterattack))
        {
            Take(ref answer, turn.felled, furious: false);          // somebody furious has struck back in between
            turn.felled = -1;
        }
        else if (blow && fight.btl_com_dat == ActionKind.Attack && !SameSide(idx, fight.Actor))
        {
            bool many = ReachOfBlow(fight.Actor) != TargetKind.One;
            if (!many || target.hp < 1)
            {
                if (answer.Idx == -1) Take(ref answer, idx, furious: false);
                if (many) turn.felled = (short)idx;
            }
            else if (!answer.Furious && !turn.other_flg.HasFlag(Course.Counterattack) && target.Has(Ailment.Fury) && CanAnswer(target))
                Take(ref answer, idx, furious: true);
        }
        bool avoided = row.kind == NumberKind.Nullified && target.Has(Mark2.CountersAll);
        if (answer.Idx == -1 && avoided && !SameSide(idx, fight.Actor) && CanAnswer(target)) Take(ref answer, idx, furious: true);

        void Take(ref Answer answer, int who, bool furious)
        {
            answer = new() { Idx = who, Furious = furious };
            turn.other_flg &= ~Course.FollowUp;
            if (furious) fight.Attack_Target = (short)who;
        }
    }

    static bool CanAnswer(Fighter fighter) => !fighter.Has(Ailment.Helpless | Ailment.Weariness);

    /// <summary>Members stand bent or straight, as they feel.</summary>
    void ShowHealth()
    {
        for (int i = 0; i < fight.btl_ply_max; i++)
        {
            Fighter member = Of(i);
            if (member.hp_write <= 0) continue;
            if (member.cobj_ani_type == Motion.Stand && member.Bent) view.btl_animation_req(i, Motion.Ail);
            else if (member.cobj_ani_type == Motion.Ail && !member.Bent) view.btl_animation_req(i, Motion.Stand);
        }
    }
}
