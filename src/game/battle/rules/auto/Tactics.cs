// Members who fight by themselves. What each of them does depends on the order that it has been given, on its temper, and on luck.
using Tollmire.Party;

namespace Tollmire.Battle.Rules;

sealed partial class Tactics(gameSystem game) : Subsystem(game)
{
    internal enum Order { Onslaught, Balanced, Pulverize, LifeWatcher, Defender }

    internal enum Temper { Caster, Fighter, AllRounder }

    /// <summary>What a member may do, by the numbers of <see cref="Data.GameData.job_brain_tbl_sub"/>.</summary>
    internal enum Deed { Undecided = -1, Attack = 0, Magic = 1, Care = 2, OtherSkill = 3, Item = 5, Guard = 6 }

    /// <summary>Who has a supporting skill first.</summary>
    internal enum Need { Strongest, LeastDefense, Slowest, LeastMind }

    enum Attempt { Done, Failed, NothingToUse }

    /// <summary>Orders are read where the battle has put them down when the team came in.</summary>
    Order OrderOf(int idx) => (Order)app.scr_hensu[hensu_battle_order + idx];

    /// <summary>Chooses a member's command in its place.</summary>
    public void Choose(int idx)
    {
        Fighter member = rules.Of(idx);
        Order order = OrderOf(idx);
        int enemy = AimOfSkills(), temper = TemperOf(idx);
        var mainDeed = (Deed)data.job_brain_tbl_sub[temper, 1];
        Deed deed = Deed.Undecided;
        for (Attempt attempt = Attempt.Failed; attempt != Attempt.Done;)
        {
            if (order == Order.Onslaught && member.auto_brain_hosei_chk)
            {
                member.auto_brain_hosei_chk = false;
                deed = IsBarred(mainDeed) ? Deed.Attack : mainDeed;
            }
            else if (deed == Deed.Undecided) deed = ChooseDeed(idx, temper);

            attempt = Try(idx, deed, enemy);
            if (attempt != Attempt.Done) deed = ThinkAgain(idx, attempt);
        }
        if (deed is not (Deed.Attack or Deed.Guard)) member.brain_action_time++;
        if (order == Order.Onslaught && deed != mainDeed) member.auto_brain_hosei_chk = true;
    }

    /// <summary>Somebody in the first cells of the grid or, when these are free, the first enemy.</summary>
    int AimOfSkills()
    {
        foreach (sbyte idx in fight.area_emy_idx_tbl.AsSpan(0, 4))
            if (idx != -1) return rules.target_reset(idx, 0);
        return rules.target_reset(fight.btl_ply_max, 0);
    }

    /// <summary>The row of what somebody with this order and this job likes to do. Each hero has a temper of his own.</summary>
    int TemperOf(int idx)
    {
        int job = rules.Of(idx).shokugyou;
        if (job == CharacterRecord.HeroJob) job += party.CharacterOf(idx);
        return 3 * (int)OrderOf(idx) + data.chr_brain_idx_tbl[job];
    }

    /// <summary>Goes round the pairs of the row until luck agrees with one.</summary>
    Deed ChooseDeed(int idx, int temper)
    {
        sbyte[,] rows = data.job_brain_tbl_sub;
        for (int pair = 0; ; pair = (pair + 2) % rows.GetLength(1))
        {
            var deed = (Deed)rows[temper, pair + 1];
            int chance = rows[temper, pair] * WeightOf(idx, deed);
            if (chance >= 100 && IsBarred(deed)) continue;          // else it would be chosen and refused for ever
            if (rules.Roll() + 1 >= chance) continue;
            if (!IsBarred(deed)) return deed;
            pair = -2;
        }
    }

    /// <summary>Help comes first when somebody is in danger, except in an onslaught.</summary>
    int WeightOf(int idx, Deed deed)
    {
        if (OrderOf(idx) == Order.Onslaught) return 1;
        if (deed == Deed.Guard && IsInDanger(idx)) return 2;
        if (deed is not (Deed.Care or Deed.Item)) return 1;
        for (int i = 0; i < fight.btl_ply_max; i++)
            if (IsInDanger(i)) return 10;
        return 1;
    }

    bool IsInDanger(int idx) => rules.Of(idx).hp_write > 0 && rules.Of(idx).hp_write <= BattleRules.Part(rules.Of(idx).hp_max, 20);

    /// <summary>The rules of the arena.</summary>
    bool IsBarred(Deed deed) => deed switch
    {
        Deed.Magic or Deed.Care => rules.HouseRule == BattleRules.WithoutMagic,
        Deed.OtherSkill => rules.HouseRule == BattleRules.WithoutSkills,
        _ => false,
    };

    /// <summary>There is nothing to do of what was chosen. Mostly a blow takes its place.</summary>
    Deed ThinkAgain(int idx, Attempt attempt)
    {
        Order order = OrderOf(idx);
        bool strikes = rules.Roll() < 90 || attempt == Attempt.NothingToUse && order != Order.LifeWatcher;
        Deed deed = strikes ? Deed.Attack : rules.Roll() > 4 ? Deed.Undecided : rules.Roll() > 49 ? Deed.Undecided : Deed.Guard;
        bool afraid = WeightOf(idx, Deed.Guard) > 1 && rules.Roll() < (order == Order.LifeWatcher ? 40 : 20);
        return afraid ? Deed.Guard : deed;
    }

    Attempt Try(int idx, Deed deed, int enemy) => deed switch
    {
        Deed.Attack => Give(CommandCode.Attack, 0, rules.FirstEnemy(inFront: false)),
        Deed.Guard => Give(CommandCode.Guard, 0, 0),
        Deed.Care => CareWithSkill(idx),
        Deed.Item => CareWithItem(idx),
        _ => UseStrongest(idx, deed, enemy),
    };

    Attempt Give(CommandCode code, int what, int target)
    {
        rules.btl_command_set(code, what, target);
        return Attempt.Done;
    }
}
