// Skills that support: parameters, states that help for some rounds, HP and MP. Both effects act, one after the other.
namespace Tollmire.Battle.Rules;

public sealed partial class BattleRules
{
    /// <summary>
    /// The hit comes by value, so the frames that one effect adds to Step delay the numbers of the
    /// next effect, but the caller's own hit stays as it was. A raised parameter in Effect leaves
    /// Step at 8, so MP from Effect2 then appear at Delay + 8.
    /// </summary>
    void Support(Hit hit)
    {
        Skill skill = Used;
        Actor.Lose(Mark.SkillReady);
        foreach (SkillEffect effect in (ReadOnlySpan<SkillEffect>)[skill.Effect, skill.Effect2])
        {
            // Cleared before each effect, so what the flag says after the loop comes from the last
            // effect handled, not from both together.
            fight.attack_hit_flg = false;
            // The three are asked in turn, and the first that returns true has dealt with the
            // effect. DoService gets what is neither a state nor a parameter, HP or MP.
            if (!GiveState(effect, hit.Idx) && !GiveStrength(effect, ref hit)) DoService(effect, ref hit);
            // Targets other than the actor are done here: if this was the first effect, the second
            // one acts on the actor alone.
            if (effect == SkillEffect.BringOthersForward && hit.Idx != fight.Actor) return;
        }
    }

    /// <summary>States that effects bring, and the rounds in which each of them may end.</summary>
    static (Timed State, int Start, int End)? StateOf(SkillEffect effect) => effect switch
    {
        SkillEffect.BlowsRestoreMp => (Timed.RestoringBlows, 3, 5),
        SkillEffect.FreeSkills => (Timed.FreeSkills, 3, 5),
        SkillEffect.HalfHpCost => (Timed.HalfHpCost, 3, 5),
        SkillEffect.HalfCosts => (Timed.HalfCost, 3, 5),
        SkillEffect.HalfPhysicalDamage => (Timed.HalfDamage, 3, 5),
        SkillEffect.HalfDamage => (Timed.HalfAllDamage, 2, 3),
        SkillEffect.NoPhysicalDamage => (Timed.NoPhysicalDamage, 2, 3),
        SkillEffect.MultiplyDamage => (Timed.MultipliedDamage, 5, 8),
        SkillEffect.DoubleDamage => (Timed.DoubleDamage, 5, 5),
        SkillEffect.Berserk => (Timed.ActingAlone, Counter.Never, Counter.Never),
        SkillEffect.NeverMiss => (Timed.SureHits, 2, 2),
        SkillEffect.LightMagic => (Timed.StrongMagic, 5, 5),
        SkillEffect.DarkMagic => (Timed.StrongMagic, 5, 5),
        SkillEffect.StrongBlows => (Timed.StrongBlows, 5, 5),
        SkillEffect.MoreBlows => (Timed.MoreBlows, 5, 5),
        SkillEffect.Criticals => (Timed.CriticalBlows, 5, 5),
        SkillEffect.RepeatSkills => (Timed.Repetition, 2, 2),
        SkillEffect.RegainHp => (Timed.RegainedHp, 5, 8),
        SkillEffect.RegainMp => (Timed.RegainedMp, 5, 8),
        SkillEffect.CounterStance => (Timed.CounterStance, 0, 0),
        SkillEffect.CounterAll => (Timed.Untouched, 1, 1),
        SkillEffect.NoMagicDamage => (Timed.Untouched, 3, 3),
        SkillEffect.ReflectMagic => (Timed.MagicMirror, 5, 5),
        SkillEffect.EvadeMagic => (Timed.MagicEvasion, 5, 5),
        SkillEffect.ThrowMagicBack => (Timed.ThrownBackDamage, 3, 4),
        SkillEffect.ThrowBlowsBack => (Timed.ThrownBackDamage, 3, 4),
        SkillEffect.Hide => (Timed.Hiding, 3, 5),
        _ => null,
    };

    /// <summary>What an effect gives to whom it supports: a state, or a raised parameter.</summary>
    internal static States BroughtBy(SkillEffect effect) => effect switch
    {
        >= SkillEffect.RaiseAgility and <= SkillEffect.RaiseMind => (Ailment)(1 << (int)effect),
        SkillEffect.RaiseAll => Ailment.AgilityUp | Ailment.StrengthUp | Ailment.DefenseUp | Ailment.MindUp,
        SkillEffect.RiseOnce => Mark.WillRise,
        _ => StateOf(effect) is { } brought ? TimedStates.EndedBy(brought.State) : default,
    };

    /// <summary>States that help take the place of those that they can't go together with. Some skills choose among the marks of their state.</summary>
    bool GiveState(SkillEffect effect, int idx)
    {
        // StateOf has no entry for the shield, so it must be asked for before the lookup, which
        // would turn it away.
        if (effect == SkillEffect.Shield) return Shield(idx);
        if (StateOf(effect) is not var (timed, start, end)) return false;
        // A failed roll still counts as dealt with: true keeps GiveStrength and DoService from
        // trying, and the flag is set, but neither mark nor counter is given. With a Param2 of 30
        // a roll of 29 succeeds and one of 30 fails.
        if (effect == SkillEffect.RepeatSkills && Roll() >= Used.Param2) return fight.attack_hit_flg = true;
        // Counted on the member who acts, not on the target.
        if (effect == SkillEffect.HalfDamage && IsMember(fight.Actor)) Actor.hard_skin_num = More(Actor.hard_skin_num);
        // The zeros in the table only hold the place: the skill's Param gives the rounds, the same
        // for the earliest and the latest end.
        if (effect == SkillEffect.CounterStance) start = end = Used.Param;
        // Enemies have the indices from btl_ply_max up to, but not including, btl_chr_max.
        if (effect == SkillEffect.Hide)
            for (int enemy = fight.btl_ply_max; enemy < fight.btl_chr_max; enemy++) LetGo(enemy, idx);
        TellState(effect);

        // One mirror takes the other's place.
        if (effect is SkillEffect.ReflectMagic or SkillEffect.EvadeMagic or SkillEffect.ThrowMagicBack or SkillEffect.ThrowBlowsBack)
            Of(idx).Lose(Mark.ReflectsMagic | Mark.EvadesMagic | (States)Mark2.ThrowsMagicBack);
        // This must come before the new mark is set: without a choice from MarkOf the next line
        // gives exactly these marks, and they would be lost again at once.
        Of(idx).Lose(TimedStates.EndedBy(timed));
        // Null from MarkOf means all marks that end with the state. None is not null: a counter
        // stance with a power other than 0 gets its counter below but no mark here.
        btl_chr_flg_set(idx, MarkOf(effect, Used.Power) ?? TimedStates.EndedBy(timed));
        stat_counter_set(idx, timed, start, end);
        return true;
    }

    /// <summary>The mark that an effect chooses among several of its state, most by the power of the skill.</summary>
    static States? MarkOf(SkillEffect effect, int power) => effect switch
    {
        SkillEffect.NoPhysicalDamage => power != 0 ? Mark3.NoPhysicalDamage : Mark3.SomeBlowsFail,
        SkillEffect.MultiplyDamage => power switch { 0 => Mark3.DoubleDamage, 1 => Mark3.TripleDamage, _ => Mark3.None },
        SkillEffect.Berserk => Mark2.Berserk,
        SkillEffect.LightMagic => Mark3.StrongLight,
        SkillEffect.DarkMagic => Mark3.StrongDark,
        SkillEffect.StrongBlows => power != 0 ? Mark2.DoubleBlows : Mark2.StrongBlows,
        SkillEffect.MoreBlows => power switch { 0 => Mark3.OneMoreBlow, 1 => Mark3.TwoMoreBlows, 2 => Mark3.ThreeMoreBlows, _ => Mark3.None },
        SkillEffect.Criticals => power switch { 0 => Mark2.AlwaysCritical, 1 => Mark2.Critical, 2 => Mark2.VeryCritical, _ => Mark2.None },
        SkillEffect.CounterStance when power != 0 => Mark.None,
        SkillEffect.CounterAll => Mark2.CountersAll,
        SkillEffect.NoMagicDamage => Mark2.NoMagicDamage,
        SkillEffect.ThrowMagicBack => Mark2.ThrowsMagicBack,
        SkillEffect.ThrowBlowsBack => Mark2.ThrowsBlowsBack,
        SkillEffect.Hide => power != 0 ? Mark3.Overlooked : Mark3.Hidden,
        _ => null,
    };

    /// <summary>
    /// Effects without a case are given silently.
    /// </summary>
    void TellState(SkillEffect effect)
    {
        const int Pause = 30;
        switch (effect)
        {
            // These write no line here, they only set the time for the words.
            case SkillEffect.NeverMiss or SkillEffect.CounterAll or SkillEffect.NoMagicDamage: turn.moji_time = Pause; break;
            case SkillEffect.ReflectMagic: TellCure("魔法スキルを反射するようになった", "Magic skill reflect!"); break;
            case SkillEffect.ThrowMagicBack: TellThrowBack("魔法スキルダメージを", "Magic skill damage "); break;
            case SkillEffect.ThrowBlowsBack: TellThrowBack("物理ダメージを", "Physical damage "); break;
        }
    }

    /// <summary>
    /// The first line says what is thrown back, the second is the same for both skills. Each gets
    /// 30 frames.
    /// </summary>
    void TellThrowBack(string japanese, string english)
    {
        view.btl_msg_log_set(Say(japanese, english), 30);
        view.btl_msg_log_set2(Say("反射するようになった！", "will be temporarily reflected!"), 30);
    }

    /// <summary>
    /// Counts up to 3 and stays there: 2 becomes 3, and 3 remains 3. The sum is an int, so it can't
    /// overflow before the limit applies.
    /// </summary>
    static sbyte More(sbyte times) => (sbyte)Math.Min(times + 1, 3);

    /// <summary>Against one blow (1), for some rounds (2), or so that no damage comes through.</summary>
    bool Shield(int idx)
    {
        int kind = Used.Param;
        btl_chr_flg_set(idx, kind switch { 1 => Mark.ShieldOnce, 2 => Mark.Shield, _ => Mark.Barrier });
        // Kind 1 gets no counter, as it doesn't end by rounds. Kind 3 ends after exactly 2, kind 2
        // after 3 to 4.
        if (kind != 1) stat_counter_set(idx, Timed.Shields, kind == 3 ? 2 : 3, kind == 3 ? 2 : 4);
        return true;
    }

    /// <summary>Parameters, and HP and MP at once.</summary>
    bool GiveStrength(SkillEffect effect, ref Hit hit)
    {
        Skill skill = Used;
        int idx = hit.Idx;
        Fighter target = Of(idx);
        switch (effect)
        {
            case >= SkillEffect.RaiseAgility and <= SkillEffect.RaiseMind:
                // The cast needs these effects to have the same numbers as their entries in
                // Change. BroughtBy also uses them as bit positions, so neither enum can be
                // reordered alone.
                para_chg_dat_set(idx, (Change)effect, skill.Power, hit.When);
                hit.Step = NextNumber;
                if (effect == SkillEffect.RaiseStrength && skill.Param3 is SkillWord.AndAgility or SkillWord.NotMind) AddToStrength(ref hit);
                break;
            case SkillEffect.RaiseAll:
                RaiseAll(ref hit);
                break;
            case SkillEffect.HealBoth:
                dam_draw_req(idx, Part(target.hp_max, skill.Power), NumberKind.Hp, MpTime, hit.When);
                // When is computed anew at each call, so raising Step here moves the MP behind the
                // HP: with a Delay of 5 they come at 5 and at 5 + MpTime.
                hit.Step += MpTime;
                dam_draw_req(idx, Part(target.sp_max, skill.Power), NumberKind.Mp, MpTime, hit.When);
                break;
            case SkillEffect.HealMp:
                dam_draw_req(idx, Part(target.sp_max, skill.Power), NumberKind.Mp, MpTime, hit.When);
                break;
            case SkillEffect.HealHp:
                Feed(ref hit);
                break;
            case SkillEffect.HealAndRaise:
                // Power measures the HP, while Refresh raises the parameters by Param. Step is not
                // moved in between, so both begin in the same frame.
                dam_draw_req_sub(idx, Part(target.hp_max, skill.Power), hit.When);
                if (skill.Param3 == SkillWord.AndCures) Refresh(ref hit);
                break;
            case SkillEffect.HealEverything:
                HealEverything(ref hit);
                break;
            case SkillEffect.DoubleHp:
                // Only the maximum grows here, up to MostHp; the current HP are not touched.
                target.hp_max = Math.Min(2 * target.hp_max, MostHp);
                btl_chr_flg_set(idx, Mark2.DoubleHp);
                TellCure("ＭＡＸＨＰが２倍になった。", "Max HP doubled!");
                break;
            // Leaves the hit flag cleared and passes the effect on to DoService.
            default: return false;
        }
        // Sets the flag and returns it, so each case that breaks counts as a hit and as dealt
        // with.
        return fight.attack_hit_flg = true;
    }

    /// <summary>Some raise the strength at the expense of the mind, or the agility with it.</summary>
    void AddToStrength(ref Hit hit)
    {
        Skill skill = Used;
        // The strength has already been raised by Power. The mind pays with Param, an amount of
        // its own, whereas the agility rises by the same Power.
        if (skill.Param3 == SkillWord.NotMind) para_chg_dat_set(hit.Idx, Change.MindDown, skill.Param, NextNumber);
        else para_chg_dat_set(hit.Idx, Change.AgilityUp, skill.Power, hit.Delay + NextNumber);
        // Two words of 8 frames each: what follows starts at Delay + 16.
        hit.Step = 2 * NextNumber;
    }

    /// <summary>A meal fills up with HP, a better one with MP as well; a picnic is remembered.</summary>
    void Feed(ref Hit hit)
    {
        Skill skill = Used;
        Fighter target = Of(hit.Idx);
        dam_draw_req_sub(hit.Idx, Part(target.hp_max, skill.Power), hit.When);
        if (skill.Param3 == SkillWord.AndMp)
        {
            // The MP wait until the number for the HP has had its time.
            hit.Step += NumberTime;
            dam_draw_req(hit.Idx, Part(target.sp_max, skill.Power), NumberKind.Mp, NumberTime, hit.When);
        }
        // Param3 holds one word, so a meal that is remembered gives no MP. Asking for the first
        // target counts a meal for the whole party once, not once per eater.
        if (skill.Param3 == SkillWord.Remembered && IsMember(fight.Actor) && IsFirstTarget()) Actor.kenbutu_num = More(Actor.kenbutu_num);
    }

    void Refresh(ref Hit hit)
    {
        RaiseStrengthAndAgility(ref hit);
        // The cures are given no frame to wait for, unlike the raised parameters before them.
        btl_cure_suijaku(hit.Idx);
        btl_statu_reset(hit.Idx, Ailment.Curable);
        TellCure("状態異常の治癒も行った", "Cured abnormal status!");
    }

    void RaiseStrengthAndAgility(ref Hit hit)
    {
        para_chg_dat_set(hit.Idx, Change.StrengthUp, Used.Param, hit.When);
        // Counted from Delay, not from When: strength at Delay, agility at Delay + 8 and whatever
        // follows at Delay + 16, if Step was 0 at the start.
        para_chg_dat_set(hit.Idx, Change.AgilityUp, Used.Param, hit.Delay + NextNumber);
        hit.Step = 2 * NextNumber;
    }

    /// <summary>All parameters, all cures (0 and 2) and all HP and MP (all but 2).</summary>
    void HealEverything(ref Hit hit)
    {
        // Power chooses the kind here and is no amount, which is why the parameters rise by
        // MostRaised and HP and MP by their maximum.
        int kind = Used.Power;
        Fighter target = Of(hit.Idx);
        if (kind is 0 or 2)
        {
            para_all_up_set(hit.Idx, MostRaised, hit.When);
            btl_statu_reset(hit.Idx, Ailment.Common);
            btl_cure_suijaku(hit.Idx);
            // Leaves time for four words, one for each parameter. Kind 0 therefore shows the HP 4
            // * NextWord after the first word and the MP NumberTime later still; kind 1 starts
            // with the HP at once.
            hit.Step += 4 * NextWord;
        }
        if (kind == 2) return;
        dam_draw_req_sub(hit.Idx, target.hp_max, hit.When);
        hit.Step += NumberTime;
        dam_draw_req(hit.Idx, target.sp_max, NumberKind.Mp, NumberTime, hit.When);
    }

    void RaiseAll(ref Hit hit)
    {
        Skill skill = Used;
        if (skill.Param3 == SkillWord.NotDefense)
        {
            // Three words, each NextWord after the one before, where para_all_up_set would raise
            // the defense too.
            para_chg_dat_set(hit.Idx, Change.AgilityUp, skill.Power, hit.When);
            para_chg_dat_set(hit.Idx, Change.StrengthUp, skill.Power, hit.When + NextWord);
            para_chg_dat_set(hit.Idx, Change.MindUp, skill.Power, hit.When + 2 * NextWord);
        }
        else para_all_up_set(hit.Idx, skill.Power, hit.When);
        // Reborn and NotDefense are values of the same Param3, so whoever is reborn has had all
        // parameters raised just before.
        if (skill.Param3 == SkillWord.Reborn) BeReborn(hit);
    }
}
