// Members who fight by themselves look after each other: with skills or with things, and whoever needs it most comes first.
namespace Tollmire.Battle.Rules;

sealed partial class Tactics
{
    /// <summary>Percent of the HP at which somebody has to be healed before anything else.</summary>
    const int BadlyHurt = 30;

    Attempt CareWithSkill(int idx)
    {
        const int AllForBattle = 4, StrongCure = 36, WeakCure = 32;
        party.use_skill_list_set(party.CharacterOf(idx), AllForBattle);
        ListCandidates(SkillKind.Healing, SkillKind.Support);
        if (candidates.Count == 0) return Attempt.Failed;

        if (Healing(idx, BadlyHurt) is (>= 0 and var dying, >= 0 and var rescue)) return UseOn(idx, rescue, dying);
        if (FirstFallen() is >= 0 and var fallen)
        {
            if (party.Lists(StrongCure)) return UseOn(idx, StrongCure, fallen);
            if (party.Lists(WeakCure)) return UseOn(idx, WeakCure, fallen);
        }
        if (FindCure(idx, items: false) is (>= 0 and var ailing, var cure)) return UseOn(idx, cure, ailing);
        if (Healing(idx, WorthHealing(idx)) is (>= 0 and var hurt, >= 0 and var heals)) return UseOn(idx, heals, hurt);
        return FindSupport(idx) is (>= 0 and var friend, var skill) ? UseOn(idx, skill, friend) : Attempt.Failed;
    }

    Attempt CareWithItem(int idx)
    {
        const int LowOnMp = 50, AngelTeardrop = 17, GoddessTeardrop = 18;
        if (WorstOff(BadlyHurt) is >= 0 and var dying && BestDrink(dying, mp: false) is >= 0 and var rescue) return Hand(rescue, dying);
        if (FindCure(idx, items: true) is (>= 0 and var ailing, var cure)) return Hand(cure, ailing);
        if (WorstOff(LowOnMp, mp: true) is >= 0 and var tired && BestDrink(tired, mp: true) is >= 0 and var herb) return Hand(herb, tired);
        if (WorstOff(WorthHealing(idx)) is >= 0 and var hurt && BestDrink(hurt, mp: false) is >= 0 and var potion) return Hand(potion, hurt);
        if (FirstFallen() is not (>= 0 and var fallen)) return Attempt.Failed;
        return IsAtHand(AngelTeardrop) ? Hand(AngelTeardrop, fallen) : IsAtHand(GoddessTeardrop) ? Hand(GoddessTeardrop, fallen) : Attempt.Failed;
    }

    /// <summary>Percent of the HP at which healing is worth a turn.</summary>
    int WorthHealing(int idx) => OrderOf(idx) == Order.LifeWatcher ? 60 : 40;

    Attempt UseOn(int idx, int skill, int target)
    {
        int aim = target;
        return IsWorthUsing(skill, idx, ref aim) ? Give(CommandCode.Skill, skill, target) : Attempt.Failed;
    }

    /// <summary>Takes a thing out of the bag, so that the others don't count on it.</summary>
    Attempt Hand(int item, int target)
    {
        party.TakeOne(item);
        return Give(CommandCode.Item, item, target);
    }

    /// <summary>Held. What cures idleness is too dear to be used without asking.</summary>
    bool IsAtHand(int item) => party.get_have_item_num(item, 1) > 0 && data.Item(item).Use != UseKind.CureIdleness;

    int FirstFallen()
    {
        for (int i = 0; i < fight.btl_ply_max; i++)
            if (rules.Of(i).hp_write < 1) return i;
        return -1;
    }

    /// <summary>The member with the least part of his HP or MP, when it is no more than this; -1 nobody.</summary>
    int WorstOff(int percent, bool mp = false)
    {
        int found = -1;
        long least = 100;
        for (int i = 0; i < fight.btl_ply_max; i++)
        {
            Fighter member = rules.Of(i);
            var (now, most) = mp ? (member.sp_write, member.sp_max) : (member.hp_write, member.hp_max);
            if (member.hp_write < 1 || most == 0 || now > BattleRules.Part(most, percent) || 100L * now / most >= least) continue;
            (found, least) = (i, 100L * now / most);
        }
        return found;
    }

    /// <summary>
    /// Whoever is worst off below this percentage, and what heals him: when several are, or nothing else is known, a skill that heals everybody.
    /// </summary>
    (int Who, int With) Healing(int idx, int percent)
    {
        int who = WorstOff(percent);
        if (who < 0) return (-1, -1);
        int one = BestHealing(idx, who, data.hp_heel_item_tbl_num);
        return (who, (one < 0 || CountHurt(percent) > 1) && BestHealing(idx, who, data.zen_hp_heel_item_tbl) is >= 0 and var all ? all : one);
    }

    int CountHurt(int percent)
    {
        int count = 0;
        for (int i = 0; i < fight.btl_ply_max; i++)
            if (rules.Of(i).hp_write > 0 && rules.Of(i).hp_write <= BattleRules.Part(rules.Of(i).hp_max, percent)) count++;
        return count;
    }

    /// <summary>The weakest skill of these that heals everything, or else the strongest that the actor can pay.</summary>
    int BestHealing(int idx, int target, int[] skills)
    {
        int best = -1;
        foreach (int skill in skills)
        {
            if (!party.Lists(skill) || party.ace_shouhi_sp_get(idx, data.Skill(skill).MpCost, skill) > rules.Of(idx).sp_write) continue;
            best = skill;
            if (rules.heel_hp_damage_get(rules.Of(idx).mnd + rules.Of(idx).mnd2, skill) >= rules.Of(target).hp_max - rules.Of(target).hp) break;
        }
        return best;
    }

    /// <summary>The same among things. One that gives both HP and MP is kept for those who need both.</summary>
    int BestDrink(int target, bool mp)
    {
        const int FirstEther = 10;
        Fighter member = rules.Of(target);
        int missing = mp ? member.sp_max - member.sp_write : member.hp_max - member.hp, best = -1;
        bool needsBoth = mp ? member.hp_write <= BattleRules.Part(member.hp_max, 50) : member.sp_write <= BattleRules.Part(member.sp_max, 50);
        foreach (int item in mp ? data.sp_heel_item_tbl : data.hp_heel_item_tbl)
        {
            if (!IsAtHand(item)) continue;
            best = item;
            bool ether = item >= FirstEther;
            int amount = mp && ether ? data.item_heal_hmp_add_tbl[1][item - FirstEther] : data.item_effect_no_tbl[item][3];
            if (amount >= missing && (!ether || needsBoth)) break;
        }
        return best;
    }

    /// <summary>The first ailment that can be cured, and with what; -1 nobody. Whoever has several gets one cure for all, if the actor knows any.</summary>
    (int Who, int With) FindCure(int idx, bool items)
    {
        ReadOnlySpan<int> cures = items ? data.heel_item_tbl : data.heel_skill_tbl;
        for (int i = 0; i < cures.Length; i++)
        {
            if (!(items ? IsAtHand(cures[i]) : party.Lists(cures[i]))) continue;
            int who = 0;
            while (who < fight.btl_ply_max && !rules.Of(who).Has(data.ijyou_tbl[i])) who++;
            if (who == fight.btl_ply_max) continue;
            return (who, !items && i > 0 && HasAnother(who, i) && CureForAll(idx, who) is >= 0 and var all ? all : cures[i]);
        }
        return (-1, -1);
    }

    bool HasAnother(int idx, int ailment)
    {
        foreach (Ailment later in data.ijyou_tbl.AsSpan(ailment + 1))
            if (rules.Of(idx).Has(later)) return true;
        return false;
    }

    int CureForAll(int idx, int target)
    {
        foreach (int skill in data.CuresOfAll)
            if (party.Lists(skill) && (target == idx || data.Skill(skill).Target != TargetKind.Self)) return skill;
        return -1;
    }

    /// <summary>The first supporting skill that somebody can do with, and who needs it most; -1 nobody.</summary>
    (int Who, int With) FindSupport(int idx)
    {
        for (int i = 0; i < data.sup_skill_tbl.Length; i++)
            if (party.Lists(data.sup_skill_tbl[i]) && WhoLacks(i, idx) is >= 0 and var who) return (who, data.sup_skill_tbl[i]);
        return (-1, -1);
    }

    int WhoLacks(int support, int idx)
    {
        Skill skill = data.Skill(data.sup_skill_tbl[support]);
        States brought = BattleRules.BroughtBy(skill.Effect) | BattleRules.BroughtBy(skill.Effect2);
        bool forOneself = skill.Target == TargetKind.Self;
        int found = -1, least = int.MaxValue;
        for (int i = 0; i < fight.btl_ply_max; i++)
        {
            Fighter member = rules.Of(i);
            if (member.hp < 1 || forOneself && i != idx || member.Has(brought)) continue;
            int measure = (Need)data.sort_mode_tbl[support] switch
            {
                Need.Strongest => -member.str,
                Need.LeastDefense => member.def,
                Need.Slowest => member.agl,
                _ => member.mdef,
            };
            if (measure < least) (found, least) = (i, measure);
        }
        return found;
    }
}
