// What skills do to enemies that is neither an ailment nor a blow: they draw them on, sell them things, hand ailments over.
namespace Tollmire.Battle.Rules;

public sealed partial class BattleRules
{
    /// <summary>An enemy goes for the actor, always or every second time. Whoever provokes is hidden no more.</summary>
    void Provoke(ref Hit hit)
    {
        Skill skill = Used;
        if (skill.Effect2 == SkillEffect.ThickerSkin)
        {
            para_chg_dat_set(fight.Actor, Change.DefenseUp, skill.Power, hit.When);
            hit.Step = NextNumber;
        }
        fight.attack_hit_flg = !IsMember(hit.Idx);
        if (IsMember(hit.Idx)) return;
        DrawOn(hit.Idx, skill.Power != 0 ? Mark2.Provoked : Mark2.HalfProvoked, fight.Actor);
        Actor.Lose(Mark3.Hidden | Mark3.Overlooked);
    }

    void DrawOn(int enemy, Mark2 how, int aim)
    {
        Of(enemy).flg2 = Of(enemy).flg2 & ~(Mark2.Provoked | Mark2.HalfProvoked) | how;
        stat_counter_set(enemy, Timed.Provocation, 5, 5);
        FoeOf(enemy).atk_tag = (sbyte)aim;
    }

    /// <summary>An enemy goes for another member than the actor, any or one of the front row. When there is none it keeps its aim.</summary>
    void SendToAnother(int enemy, bool inFront)
    {
        if (IsMember(enemy) || living_chr_get(0) < 2 || !FindOther(inFront)) return;
        int aim;
        do aim = sys.srnd() % fight.btl_ply_max; while (!IsOther(aim, inFront));
        DrawOn(enemy, Mark2.HalfProvoked, aim);
        fight.attack_hit_flg = true;
    }

    bool FindOther(bool inFront)
    {
        for (int i = 0; i < fight.btl_ply_max; i++)
            if (IsOther(i, inFront)) return true;
        return false;
    }

    bool IsOther(int idx, bool inFront) => Of(idx).hp_write > 0 && idx != fight.Actor && (!inFront || Of(idx).pos == 0);

    /// <summary>Sells something to an enemy, at the price times the power of the skill. Each buys once.</summary>
    void Sell(int idx)
    {
        if (IsMember(idx) || FoeOf(idx).item_sell_flg) return;
        int item = Used.Param;
        if (party.get_have_item_num(item, 1) == 0)
        {
            view.btl_msg_log_set2(Say("該当するアイテムを所持していなかった", "Did not have corresponding item..."), 30);
            return;
        }
        int gold = data.item_price_tbl[item] * Used.Power;
        party.hen_gold_add(gold);
        party.TakeOne(item);
        FoeOf(idx).item_sell_flg = fight.attack_hit_flg = true;
        string amount = draw.get_str_large_num(gold, 1);
        view.btl_msg_log_set2(Say($"{amount}ＧＯＬＤで売りつけた", $"Sold off for {amount} gold!"), 30);
    }

    /// <summary>The actor gets rid of what ails him. Enemies whom an event sends hardly take it.</summary>
    void PassOnAilments(int idx)
    {
        Ailment passed = Actor.stat & Ailment.Common;
        if (passed == 0 || !fight.btl_esc_flg && Roll() > 9) return;
        Of(idx).stat |= passed;
        Actor.stat &= ~passed;
        foreach (AilmentRow row in AilmentRow.All)
            if ((passed & row.Bit) != 0) Of(idx).stat_counter[(int)row.Counter] = Actor.stat_counter[(int)row.Counter];
        fight.attack_hit_flg = true;
        view.btl_msg_log_set(Say("状態異常をなすりつけた", "Passed abnormal status!"), 30);
    }

    void TakeBackRaises(int idx)
    {
        Fighter target = Of(idx);
        if (target.hp < 1) return;
        EndRaises(idx);
        target.add_mdef = Math.Min(target.add_mdef, (short)0);
        fight.attack_hit_flg = true;
        view.btl_msg_log_set(Say("つよさアップが解除された", "Parameter up effects nullified!"), 45);
    }

    void EndRaises(int idx)
    {
        Fighter target = Of(idx);
        for (Change mode = Change.AgilityUp; mode <= Change.MindUp; mode++)
        {
            var up = (Ailment)((int)Ailment.AgilityUp << (int)mode);
            if (!target.Has(up)) continue;
            target.stat &= ~up;
            Added(target, mode) = 0;
            stat_counter_set(idx, ChangeCounters[(int)mode], 0, 0);
        }
    }
}
