// Ailments: whether they take hold, what they bring along, and how they end.
namespace Tollmire.Battle.Rules;

public sealed partial class BattleRules
{
    /// <summary>A chance that nothing protects from, except for a few enemies.</summary>
    public const int Sure = 200;

    /// <summary>Tries an ailment, without anything that it brings along.</summary>
    public void btl_status_set(int idx, Ailment status, int rnd)
    {
        if (Roll() >= btl_status_rnd_get(idx, status, rnd)) return;
        Of(idx).stat |= status;
        fight.attack_hit_flg = true;
        view.ShowMarks(idx);
    }

    /// <summary>The chance in percent that an ailment takes hold.</summary>
    public int btl_status_rnd_get(int idx, Ailment status, int rnd)
    {
        bool helped = TeamHas(TeamEffect.MoreAilments) && IsMember(fight.Actor);
        if (rnd != Sure)
        {
            if (helped) rnd += 25;
            rnd += rnd * Worn(fight.Actor, Gear.MoreAilments) / 100;
        }
        if (!IsMember(idx))
        {
            if (!fight.btl_esc_flg && rnd != Sure) rnd = Math.Min(rnd, helped ? 20 : 10);
            return NothingAils(idx) ? 0 : rnd;
        }
        if (rnd == Sure) return Sure;

        rnd -= rnd * Worn(idx, Gear.ResistsAilments) / 100;
        if (status is Ailment.Weariness or Ailment.Fury && Worn(idx, Gear.NeverWearyOrFurious) != 0) rnd = 0;
        if (status == Ailment.Idleness && (Worn(idx, Gear.NeverIdle) != 0 || TeamHas(TeamEffect.NeverIdle))) rnd = 0;
        bool saved = Roll() < ProtectionBy(Dwarf);
        return saved || Worn(idx, Gear.KeepsFromHarm) != 0 ? 0 : rnd;
    }

    /// <summary>No ailment takes hold of this one.</summary>
    public bool NothingAils(int idx) => IsBox(idx) || MindsNothing(idx);

    /// <summary>It takes everything and is whole again.</summary>
    public bool MindsNothing(int idx) => !IsMember(idx) && (flow.CountsTurns || FoeOf(idx).no == Flow.BattleFlow.Circle);

    const int Elf = 1, Dwarf = 2;

    /// <summary>Dwarves who stand save the party from ailments, elves from being weakened: each in a quarter of the cases, the leader in half.</summary>
    int ProtectionBy(int race)
    {
        int leader = yuusya_idx_get(), percent = 0;
        for (int i = 0; i < fight.btl_ply_max; i++)
            if (Of(i).hp_write > 0 && Of(i).syuzoku == race) percent += i == leader ? 50 : 25;
        return percent;
    }

    /// <summary>Tries an ailment with all that belongs to it.</summary>
    public void kyoutuu_stat_set(int tag, Ailment status, int rnd, int wait)
    {
        fight.attack_hit_flg = false;
        Fighter target = Of(tag);
        if (status == Ailment.Idleness && target.Has(Ailment.Idleness)) return;
        btl_status_set(tag, status, rnd);
        if (!fight.attack_hit_flg) return;

        // Fury and what follows on it undo each other.
        if ((status & (Ailment.Weariness | Ailment.Fury)) != 0 && (target.stat & (Ailment.Weariness | Ailment.Fury)) == (Ailment.Weariness | Ailment.Fury))
        {
            target.stat &= ~(Ailment.Weariness | Ailment.Fury);
            return;
        }
        SetIn(tag, status, 5, 8, wait);
    }

    /// <summary>What an ailment brings along when it has taken hold.</summary>
    void SetIn(int idx, Ailment status, int start, int end, int wait)
    {
        Fighter target = Of(idx);
        if (status == Ailment.Sleep) target.flg |= Mark.JustAsleep;
        if (status == Ailment.Confusion) target.flg |= Mark.JustConfused;
        stat_counter_set(idx, CounterOf(status), start, end);
        if (status == Ailment.Idleness) HalveLimits(target);
        if (AilmentRow.Of(status) is { Seen: > 0 and var effect }) view.effect_request(effect, idx, wait);
    }

    internal static Timed CounterOf(Ailment status) => AilmentRow.Of(status)!.Counter;

    /// <summary>Whoever is idle has half the HP and MP.</summary>
    public void HalveLimits(Fighter idle)
    {
        idle.hp_max /= 2;
        idle.sp_max /= 2;
        if (idle.hp_write > idle.hp_max) idle.hp = idle.hp_write = idle.hp_max;
        if (idle.sp_write > idle.sp_max) idle.sp = idle.sp_write = idle.sp_max;
    }

    /// <summary>One ailment or two of a longer or shorter list: 1 the first three, 2 the first four, 3 two of all, else one of the first six.</summary>
    public void rand_ijyou_set(int idx, int mode, int wait)
    {
        ReadOnlySpan<Ailment> ailments =
            [Ailment.Confusion, Ailment.Paralysis, Ailment.Sleep, Ailment.Poison, Ailment.Blindness, Ailment.Weariness, Ailment.Idleness];
        int count = mode switch { 1 => 3, 2 => 4, 3 => 7, _ => 6 };
        int drawn = 0;
        for (int draws = mode == 3 ? 2 : 1; draws > 0; draws--)
        {
            int pick;
            do pick = sys.srnd() % count; while ((drawn >> pick & 1) != 0);
            drawn |= 1 << pick;
            Ailment status = ailments[pick];
            fight.attack_hit_flg = false;
            if (status == Ailment.Weariness) Of(idx).stat &= ~(Ailment.Weariness | Ailment.Fury);
            if (status == Ailment.Idleness && Of(idx).Has(Ailment.Idleness)) continue;
            btl_status_set(idx, status, 100);
            if (fight.attack_hit_flg) SetIn(idx, status, 5, 5, wait);
        }
    }

    /// <summary>Ends ailments and changes of parameters, with their counters.</summary>
    public void btl_statu_reset(int idx, Ailment flg)
    {
        Fighter fighter = Of(idx);
        fighter.stat &= ~flg;
        foreach (AilmentRow row in AilmentRow.All)
            if ((flg & row.Bit & (Ailment.Common | Ailment.Idleness)) != 0) stat_counter_set(idx, row.Counter, 0, 0);
        if ((flg & (Ailment.AgilityUp | Ailment.AgilityDown)) != 0) fighter.add_agl = 0;
        if ((flg & (Ailment.StrengthUp | Ailment.StrengthDown)) != 0) fighter.add_str = 0;
        if ((flg & (Ailment.DefenseUp | Ailment.DefenseDown)) != 0) fighter.add_def = 0;
        if ((flg & (Ailment.MindUp | Ailment.MindDown)) != 0) fighter.add_mnd = 0;
    }

    /// <summary>Cures idleness: the limits are whole again, HP and MP stay as they are.</summary>
    public void btl_cure_suijaku(int idx)
    {
        Fighter fighter = Of(idx);
        if (!fighter.Has(Ailment.Idleness)) return;
        fighter.stat &= ~Ailment.Idleness;
        stat_counter_set(idx, Timed.Idleness, 0, 0);
        RestoreLimits(fighter);
    }

    void RestoreLimits(Fighter fighter)
    {
        (fighter.hp_max, fighter.sp_max) = (fighter.hp_max_kp, fighter.sp_max_kp);
        if (fighter.Has(Mark2.DoubleHp)) fighter.hp_max = Math.Min(2 * fighter.hp_max, MostHp);
    }

    const int MostHp = 9999;
}
