// What weapons and other equipment make of a blow, and what else it does when it has hurt somebody.
namespace Tollmire.Battle.Rules;

public sealed partial class BattleRules
{
    /// <summary>The amount, after everything worn has had its say. Below 0 it heals.</summary>
    int OfEquipment(int idx, int target, int damage, ref Blow blow)
    {
        // Strike passes the same Blow for every blow of an attack, so the mark of the last one has
        // to go first.
        blow.Whole = false;
        if (Of(target).def != Impenetrable && Worn(idx, Gear.AnyDamage) != 0)
        {
            // Two separate rolls choose the ceiling: both succeed 999,999, only the first 499,999,
            // only the second 99,999, neither 9,999. The amount then lies between 1 and that
            // ceiling.
            bool large = Roll() < 5, larger = Roll() < 25;
            int most = large ? larger ? 999_999 : 499_999 : larger ? 99_999 : 9_999;
            damage = 1 + sys.srnd() % most;
            blow.Whole = true;
        }
        // A fixed amount overrides the random one and may be cut into parts again.
        if (Worn(idx, Gear.FixedDamage) is var amount and > 0) (damage, blow.Whole) = (amount, false);
        // This comes before the target's armor and returns at once, so two reversals can't cancel
        // each other out. The negative amount sends Strike down its healing branch.
        if (damage >= 1 && Roll() < Worn(idx, Gear.HealsAtTimes, out int harmful))
        {
            TellWorn(harmful, "の効果でダメージが回復になってしまった…", "'s effects caused damage to be healed...", 33);
            return -damage;
        }
        if (Worn(target, Gear.HealedByBlows, out int armor) == 0) return damage;
        TellWorn(armor, "の効果でダメージが回復になった", "'s effects caused damage to be healed!", 33);
        return -damage;
    }

    void TellWorn(int item, string japanese, string english, int frames) =>
        view.btl_msg_log_set2(Say(data.item_nam_tbl[item]) + Say(japanese, english), frames, afterwards: 0);

    /// <summary>Shows a blow as several numbers.</summary>
    int TakeInParts(int target, int damage, NumberKind kind, int parts, in Blow blow)
    {
        // With 8 parts, 100 becomes eight times 12 and the remainder is dropped, while 8 or less
        // becomes eight zeros. A whole amount is not divided: each number shows all of it.
        if (damage <= parts && !blow.Whole) damage = 0;
        int part = damage == 0 || blow.Whole ? damage : Math.Max(damage / parts, 1), taken = 0;
        for (int i = 0; i < parts; i++)
        {
            // Against somebody impenetrable each part of a blow that is not critical is rolled for
            // separately, so some numbers may be 0 and others not.
            int amount = kind != NumberKind.Critical && Of(target).def == Impenetrable && Roll() <= 49 ? 0 : part;
            // The request takes harm as a negative amount and returns it with that sign, so
            // subtracting makes the total taken positive. The numbers come one frame apart.
            int shown = dam_draw_req(target, -amount, kind, NumberTime, blow.Wait + i);
            taken -= shown;
            if (shown != 0) skl_combo_num_add();
        }
        // Strike starts its next attack from this wait. A wait of 5 with 4 parts gives 5 + 8 - 2 =
        // 11.
        turn.keep_atk_wait = (sbyte)(blow.Wait + 2 * parts - 2);
        return taken;
    }

    void AddEffects(int idx, int target, ref Blow blow)
    {
        if (Worn(idx, Gear.MoreCombo, out int worn) != 0)
        {
            // Between 5 and 99 more, with the sum held at MostCombo.
            int more = 5 + sys.srnd() % 95;
            fight.skl_combo_num = (short)Math.Min(fight.skl_combo_num + more, MostCombo);
            turn.skl_combo_num_flg = true;
            TellWorn(worn, "の効果でコンボ数が増加！", "'s effects increased combo!", 30);
        }
        // Weakening comes first because it moves the wait on, and the attacker's gains are timed
        // from there. Those gains come even when the target is impenetrable.
        if (Of(target).def != Impenetrable) Weaken(idx, target, ref blow);
        GiveBack(idx, ref blow);
        if (Worn(idx, Gear.DelaysTurn) is var part and > 0 && !MindsNothing(target))
        {
            // A part of 50 delays by half of Standing, or by a quarter when the target is not
            // vulnerable.
            DelayCommand(target, fight.Standing * part / (IsVulnerable(target) ? 100 : 200));
            view.btl_msg_log_set(DelayOfTurn(target), 35, afterwards: 0);
        }

        // MayDoom is false once the blow has felled the target outright, and a countdown that is
        // already running is not started anew.
        bool dooms = Roll() < 33 && blow.MayDoom && IsVulnerable(target) && !Of(target).Has(Mark.Countdown);
        if (!dooms || Worn(idx, Gear.StartsCountdown) is not (var rounds and > 0)) return;
        dcount_dat_set(target, rounds);
        view.effect_request(CountdownEffect, target, 0);
    }

    const int CountdownEffect = 245;

    void Weaken(int idx, int target, ref Blow blow)
    {
        const int NextChange = 8;
        if (Worn(idx, Gear.LowersAll) is var all and > 0)
        {
            para_all_down_set(target, all, 100, blow.Wait + 1, 0);
            blow.Wait += 3 * NextChange;
        }
        // Membership is tested first because only enemies are looked up as a Foe. This pair works
        // on the Void kind alone.
        if (!IsMember(target) && FoeOf(target).zoku == MonsterKind.Void)
            ChangeTwo(target, Worn(idx, Gear.LowersAgilityAndDefense), Change.AgilityDown, Change.DefenseDown, ref blow.Wait);
        ChangeTwo(target, Worn(idx, Gear.LowersStrengthAndMind), Change.StrengthDown, Change.MindDown, ref blow.Wait);
        if (Worn(idx, Gear.LowersDefense) is var defense and > 0)
        {
            para_chg_dat_set(target, Change.DefenseDown, defense, blow.Wait + 1);
            blow.Wait += NextChange;
        }
        // Unlike the others, this change goes to the attacker himself.
        ChangeTwo(idx, Worn(idx, Gear.RaisesStrengthAndDefense), Change.StrengthUp, Change.DefenseUp, ref blow.Wait);
        foreach (var (gear, ailment) in AilmentsOfWeapons)
            if (Worn(idx, gear) is var chance and > 0) kyoutuu_stat_set(target, ailment, chance, 0);

        // Shows two changes one after the other, at 1 and 8 frames past the wait, then moves the
        // wait on by 16. Without such equipment the wait stays as it is, so no gap appears.
        void ChangeTwo(int fighter, int percent, Change first, Change second, ref int wait)
        {
            if (percent == 0) return;
            para_chg_dat_set(fighter, first, percent, wait + 1);
            para_chg_dat_set(fighter, second, percent, wait + NextChange);
            wait += 2 * NextChange;
        }
    }

    /// <summary>
    /// The worth of the equipment is the chance of its ailment. Weaken goes through all pairs, so
    /// one weapon may bring several.
    /// </summary>
    static readonly (Gear, Ailment)[] AilmentsOfWeapons =
        [(Gear.Paralyzes, Ailment.Paralysis), (Gear.Poisons, Ailment.Poison), (Gear.Confuses, Ailment.Confusion), (Gear.Blinds, Ailment.Blindness)];

    /// <summary>HP and MP that the attacker gets: parts of what was taken, and of all that there can be.</summary>
    void GiveBack(int idx, ref Blow blow)
    {
        const int NextGain = 9;
        foreach (var (gear, kind) in (ReadOnlySpan<(Gear, NumberKind)>)[(Gear.HpFromBlows, NumberKind.Hp), (Gear.MpFromBlows, NumberKind.Mp)])
        {
            if (Worn(idx, gear) is not (var percent and > 0)) continue;
            // At least 1 is given back: 10 percent of 250 is 25, but of 5 it would round down to
            // 0. Drain grows by 9 with each blow, which spreads the attacker's numbers out.
            dam_draw_req(idx, Math.Max(percent * blow.Taken / 100, 1), kind, NumberTime, blow.Wait + blow.Drain);
            blow.Wait += NextGain;
        }
        Fighter attacker = Of(idx);
        // These two depend on the attacker's own maximum, not on the harm done, and have no
        // minimum. The wait isn't moved between them, so both appear together.
        if (Worn(idx, Gear.HpForBlows) is var hp and > 0) dam_draw_req(idx, hp * attacker.hp_max / 100, NumberKind.Hp, NumberTime, blow.Wait + blow.Drain);
        if (Worn(idx, Gear.MpForBlows) is var mp and > 0) dam_draw_req(idx, mp * attacker.sp_max / 100, NumberKind.Mp, NumberTime, blow.Wait + blow.Drain);
    }
}
