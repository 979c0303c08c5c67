// What a round brings before anybody chooses: HP come back, poison takes some, and what has lasted long enough ends.
namespace Tollmire.Battle.Flow;

public sealed partial class BattleFlow
{
    /// <summary>Frames that numbers of a round stay, and those between two on the same fighter.</summary>
    const int RoundNumberTime = 14, NextNumber = 10;

    /// <summary>The first turn of a round goes through all this. What is seen of it is waited for, and settled before the next comes.</summary>
    void StartRound()
    {
        fight.btl_com_dat = ActionKind.Undecided;
        if (!fight.btl_stat_chk_flg)
        {
            if (turn.round_start > 0 && (AwaitsEffect || fight.draw_dam_num_chk)) return;
            while (turn.round_start < 4)
            {
                SettleRound();
                if (TakeRoundStep(turn.round_start++)) return;
            }
            fight.btl_stat_chk_flg = true;
        }
        fight.btl_pha = battle_phase_decide;
        Decide();
    }

    /// <summary>Says whether there is something to see.</summary>
    bool TakeRoundStep(int step)
    {
        switch (step)
        {
            case 0:
                fight.rounds++;
                CountDown();
                return Regain();
            case 1: return Suffer();
            case 2:
                EndStates();
                return turn.doomed != -1;
            default: return FellDoomed();
        }
    }

    void SettleRound()
    {
        const Course UnderWay = Course.Regains | Course.AilmentDamage;
        if ((turn.other_flg & UnderWay) == 0) return;
        rules.btl_act_end(1);
        turn.other_flg &= ~UnderWay;
        fight.btl_pha = battle_phase_turn_start;
    }

    /// <summary>One fighter at most falls in a round because the time has run out.</summary>
    void CountDown()
    {
        const int TimeIsUp = 18;
        foreach (short idx in Standing)
        {
            if (!app.btl_chr[idx].Has(Mark.Countdown) || !rules.stat_counter_reset(idx, Timed.Countdown)) continue;
            turn.doomed = idx;
            turn.battle_efe_idx = (short)view.effect_request(TimeIsUp, idx, 0);
            return;
        }
    }

    /// <summary>The fighter falls, and everybody who stands begins the round anew.</summary>
    bool FellDoomed()
    {
        if (turn.doomed == -1) return false;
        rules.btl_death_set(turn.doomed, 0);
        BeginRound();
        fight.btl_stat_chk_flg = true;
        fight.btl_pha = battle_phase_action_end;
        return true;
    }

    /// <summary>HP and MP that come back: by spells, by what members know, by what their leader wears and by their team.</summary>
    bool Regain()
    {
        int hero = rules.yuusya_idx_get(), wornHp = rules.Worn(hero, Gear.RegainsHp), wornMp = rules.Worn(hero, Gear.RegainsMp);
        foreach (short idx in Standing)
        {
            Fighter fighter = app.btl_chr[idx];
            int wait = 6;
            if (fighter.Has(Mark3.RegainsHp) && !rules.stat_counter_reset(idx, Timed.RegainedHp)) Give(10, NumberKind.Hp);
            if (fighter.Has(Mark3.RegainsMp) && !rules.stat_counter_reset(idx, Timed.RegainedMp)) Give(10, NumberKind.Mp);
            if (fight.IsEnemy(idx)) continue;

            if (rules.Knows(idx, Talent.RegainsMp)) Give(10, NumberKind.Mp);
            if (rules.Knows(idx, Talent.RegainsHp)) Give(10, NumberKind.Hp);
            if (wornHp != 0) Give(wornHp, NumberKind.Hp);
            if (wornMp != 0) Give(wornMp, NumberKind.Mp);
            if (!rules.TeamHas(TeamEffect.Regains)) continue;
            Give(20, NumberKind.Hp);
            Give(20, NumberKind.Mp);

            void Give(int percent, NumberKind kind)
            {
                int most = kind == NumberKind.Hp ? fighter.hp_max : fighter.sp_max;
                rules.dam_draw_req(idx, (int)((long)most * percent / 100), kind, RoundNumberTime, wait);
                wait += NextNumber;
                turn.other_flg |= Course.Regains;
            }
        }
        return (turn.other_flg & Course.Regains) != 0;
    }

    /// <summary>Poison, and blows that cost MP.</summary>
    bool Suffer()
    {
        foreach (short idx in Standing)
        {
            Fighter fighter = app.btl_chr[idx];
            int wait = 8;
            if (fighter.Has(Ailment.Poison) && !rules.stat_counter_reset(idx, Timed.Poison) && fighter.hp_write > 1)
            {
                Take(PoisonOf(fighter), NumberKind.NeverFells);
                wait = 13;
            }
            if (fighter.Has(Mark2.StrongBlows | Mark2.DoubleBlows) && !rules.stat_counter_reset(idx, Timed.StrongBlows) && fighter.sp_write > 0)
            {
                int part = fighter.sp_max / (fighter.Has(Mark2.StrongBlows) ? 20 : 10);
                Take(Math.Clamp(part, 1, Math.Min(fighter.sp_write, 999)), NumberKind.MpLoss);
            }

            void Take(int amount, NumberKind kind)
            {
                rules.dam_draw_req(idx, -amount, kind, RoundNumberTime, wait);
                turn.other_flg |= Course.AilmentDamage;
            }
        }
        return (turn.other_flg & Course.AilmentDamage) != 0;
    }

    /// <summary>It grows from round to round, but leaves the last HP.</summary>
    static int PoisonOf(Fighter fighter)
    {
        int percent = fighter.stat_counter[(int)Timed.Poison].count switch { 1 or 2 => 3, 3 => 5, _ => 10 };
        long damage = Math.Min((long)fighter.hp_max * percent / 100, 9999);
        return (int)Math.Clamp(damage, 1, fighter.hp_write - 1);
    }

    void EndStates()
    {
        foreach (short idx in Standing)
        {
            Fighter fighter = app.btl_chr[idx];
            if (fighter.Has(Ailment.Hovering) && rules.stat_counter_reset(idx, Timed.Hovering))
            {
                fighter.Lose(Mark2.Hovers);
                view.btl_fuyuu_pos_reset(idx);
            }
            foreach (StateRow state in TimedStates.Lasting)
                if (state.Counter is { } counter && fighter.Has(state.Marks) && rules.stat_counter_reset(idx, counter) && counter == Timed.Fury)
                    rules.kyoutuu_stat_set(idx, Ailment.Weariness, Rules.BattleRules.Sure, 0);

            fighter.Lose(Mark.OneRound);
            if (!fight.IsEnemy(idx)) view.btl_chr_wait_motion_reset(idx);
        }
        fight.skl_combo_num = 0;
        if (!fight.log.btl_talk_msg_flg) view.btl_msg_log_clear();
    }

    ReadOnlySpan<short> Standing => fight.btl_act_que_tbl.AsSpan(0, fight.Standing);
}
