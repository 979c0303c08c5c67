// States that last for some rounds. Each has a counter and a window: before it the state stays, in it each round makes the end likelier.
namespace Tollmire.Battle.Rules;

public sealed partial class BattleRules
{
    /// <summary>Starts the counter of a state. From the round <paramref name="start"/> on it may end, after <paramref name="end"/> it does.</summary>
    public void stat_counter_set(int idx, Timed cnt_idx, int start, int end)
    {
        // Ailments of enemies don't keep to what the skill says.
        int fixedRounds = (TimedStates.EndedBy(cnt_idx).Stat & Ailment.Passing) != 0 && !IsMember(idx) ? RoundsOfAilments(idx) : 0;
        if (fixedRounds != 0) (start, end) = (start == 0 ? 0 : fixedRounds, end == 0 ? 0 : fixedRounds);
        Of(idx).stat_counter[(int)cnt_idx] = new() { start = (sbyte)start, end = (sbyte)end };
    }

    int RoundsOfAilments(int enemy)
    {
        const int AllAtOnce = 200;
        if (Used.Effect == SkillEffect.AnyAilment && Used.Param2 == AllAtOnce) return 4;
        if (!fight.btl_esc_flg) return 2;
        return Of(enemy).Has(Mark2.Mighty) ? 3 : 0;
    }

    /// <summary>A round is over for a state; says whether it has ended with it.</summary>
    public bool stat_counter_reset(int idx, Timed cnt_flg)
    {
        ref Counter counter = ref Of(idx).stat_counter[(int)cnt_flg];
        if (counter.end != Counter.Never) counter.count++;

        States ended = TimedStates.EndedBy(cnt_flg);
        int stays = cnt_flg == Timed.Sleep ? 75 : ChanceToStay(counter);
        if (IsMember(idx) && (ended.Stat & Ailment.Passing) != 0) stays -= TeamRecovery();
        if (stays == 100 || Roll() < stays) return false;

        if (ended.Stat != 0) btl_statu_reset(idx, ended.Stat);
        else Of(idx).Lose(ended);
        stat_counter_set(idx, cnt_flg, 0, 0);
        return true;
    }

    static int ChanceToStay(Counter counter)
    {
        if (counter.count < counter.start) return 100;
        int step = 100 / (counter.end - counter.start + 1), ends = step * (counter.count - counter.start + 1);
        return ends > 5 ? 100 - ends : 100;
    }

    int TeamRecovery()
    {
        if (TeamHas(TeamEffect.Immunity)) return 10;
        return (TeamHas(TeamEffect.Recovers) ? 30 : 0) + (fight.btl_jinkei_type2 == (short)TeamEffect.Immunity ? 10 : 0);
    }

    /// <summary>Gives marks to a fighter: what was tried has worked.</summary>
    public void btl_chr_flg_set(int idx, States marks)
    {
        Of(idx).Gain(marks);
        fight.attack_hit_flg = true;
    }

    /// <summary>Somebody falls in so many rounds.</summary>
    public void dcount_dat_set(int idx, int num)
    {
        btl_chr_flg_set(idx, Mark.Countdown);
        stat_counter_set(idx, Timed.Countdown, num, num);
    }

    /// <summary>Takes everything away that the battle has brought. Idleness stays, and what kind of enemy it is.</summary>
    public void btl_chr_clear(int idx)
    {
        Fighter fighter = Of(idx);
        fighter.flg = 0;
        fighter.flg2 &= Mark2.Variant;
        fighter.stat &= Ailment.Idleness;
        fighter.add_str = fighter.add_def = fighter.add_agl = fighter.add_mnd = fighter.add_mdef = 0;
        fighter.add_str2 = fighter.add_def2 = fighter.add_agl2 = fighter.add_mnd2 = fighter.add_mdef2 = 0;
        fighter.atk2 = fighter.mnd2 = fighter.mdef2 = 0;
        (fighter.str, fighter.def, fighter.mnd, fighter.mdef, fighter.agl) =
            (fighter.str_keep, fighter.def_keep, fighter.mnd_keep, fighter.mdef_keep, fighter.agl_keep);
        (fighter.alpha, fighter.alpha_now, fighter.kp_add_fuyuu_ofs_y) = (100, 1, 0);
        Array.Clear(fighter.stat_counter);
    }
}
