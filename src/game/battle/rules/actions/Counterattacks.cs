// After a blow: whoever was struck strikes back, or the attacker goes on to the next when the first has fallen.
namespace Tollmire.Battle.Rules;

public sealed partial class BattleRules
{
    /// <summary>Begins what follows a blow, if anything does.</summary>
    void btl_tuigeki_chk(int idx)
    {
        if (turn.other_flg.HasFlag(Course.ActorFell)) return;
        if (StrikesBack(idx)) Counterattack(idx);
        else if (Of(idx).hp < 1 && !turn.other_flg.HasFlag(Course.FollowUp) && Roll() < (Worn(fight.Actor, Gear.StrikesAgain) != 0 ? 100 : 0)
            && living_chr_get(1) > 0) FollowUp(idx);
    }

    bool StrikesBack(int idx)
    {
        Fighter fighter = Of(idx);
        bool wants = fighter.Has(Mark.CounterStance) || fighter.Has(Ailment.Fury) || fighter.Has(Mark2.CountersAll) || Worn(idx, Gear.CountersBlows) != 0;
        return wants && fighter.hp > 0 && !fighter.vector && CanAnswer(fighter) && !turn.other_flg.HasFlag(Course.Counterattack);
    }

    void Counterattack(int idx)
    {
        int provoker = fight.Actor;
        turn.keep_Target = fight.Attack_Target;
        turn.other_flg |= Course.Counterattack;
        turn.btl_counter_use_idx = (short)idx;
        fight.skl_combo_num = 0;

        // It is a blow like any other, whatever has provoked it.
        (fight.btl_com_dat, turn.skillIdxSta, fight.btl_pha) = (ActionKind.Attack, 0, battle_phase_act);
        (fight.atk_btl_wait, fight.btlaniTime) = fight.btl_auto_flg ? ((sbyte)0, (sbyte)4) : ((sbyte)10, (sbyte)8);
        AnswerBlows(idx, provoker);
        if (IsMember(idx))
        {
            Of(idx).flg |= Mark.SteppedOut;
            fight.btl_effect = ActionShow.Attack;
        }
        else
        {
            fight.btl_effect = ActionShow.EnemyAttack;
            Of(provoker).flg &= ~Mark.SteppedOut;
        }
        view.ShowBlow(idx, provoker);
        view.btl_msg_log_set(flow.NameOf(idx) + Say("のカウンター！", " countered!"), 25, afterwards: 0);
    }

    /// <summary>Aims at the attacker, or at all whom the fighter's equipment reaches.</summary>
    void AnswerBlows(int idx, int provoker)
    {
        var (first, end) = SideOf(provoker);
        for (int i = first; i < end; i++)
            if (IsReached(i, provoker, ReachOfBlow(idx)) && AimBlow(idx, i)) turn.battle_efe_idx = (short)view.btl_nor_atk_efe_set(idx, i);
    }

    /// <summary>The blow comes down on them. Says whether any has hit.</summary>
    bool StrikeBack(int idx)
    {
        bool landed = false;
        var (first, end) = SideOf(fight.Actor);
        for (int i = first; i < end; i++)
            if (IsReached(i, fight.Actor, ReachOfBlow(idx))) landed |= Strike(idx, i);
        return landed;
    }

    void FollowUp(int fallen)
    {
        const int Frames = 21;
        view.btl_chr_alpha_req_set(fallen, 0, Frames, 0);
        view.btl_chr_scale_req_set2(fallen, 0, 2 * Of(fallen).scale.Y, Frames, 0);
        btl_attack_dat_set();
        turn.other_flg = turn.other_flg & ~Course.Counterattack | Course.FollowUp;
        fight.atk_btl_wait = 0;
        turn.felled = -1;

        int next = turn.keep_Target == -1 ? fallen : turn.keep_Target;
        turn.keep_Target = -1;
        if (Of(next).hp < 1)
        {
            fast_tag_set(IsMember(next) ? 0 : 1);
            next = IsMember(next) ? turn.selUse : fight.btl_ply_max + turn.selUse;
        }
        fight.Attack_Target = (short)nor_atk_tag_set(fight.Actor, next);
    }
}
