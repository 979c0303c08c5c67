/*
 * Holds the rules for which skills an effect may stand in, and finds breaches of them. FaultOf
 * reduces a skill to one SkillForm with FormOf, looks up the row of each of its two effects in
 * All, and compares the row's user, companion and forms with the skill. The result is a sentence
 * for whoever wrote the skill, or null, and only the first fault is told. The rows are plain data,
 * so most new rules need just a row, while a new form also needs a case in FormOf.
 */
using Tollmire.Data;
using static Tollmire.SkillEffect;

namespace Tollmire.Content.Tables;

/// <summary>Skills that treat their effects alike. Several blows or spells are those that are all decided when the skill begins.</summary>
[Flags]
public enum SkillForm
{
    /// <summary>
    /// As a place this means nowhere, because no form that FormOf gives is contained in it.
    /// </summary>
    None = 0,
    /// <summary>
    /// One bit for each form. A skill has exactly one of them, a place in the table may have
    /// several.
    /// </summary>
    Spell = 1 << 0, Blow = 1 << 1, SeveralSpells = 1 << 2, SeveralBlows = 1 << 3, Harm = 1 << 4, Healing = 1 << 5, Support = 1 << 6,

    /// <summary>Used outside of battles.</summary>
    Passive = 1 << 7,

    /// <summary>
    /// Combinations for the table, which FormOf doesn't return. Any leaves out Passive, so a
    /// passive skill is refused an effect whose place is Any.
    /// </summary>
    Single = Spell | Blow, Several = SeveralSpells | SeveralBlows, Attack = Single | Several, Against = Single | Harm, Any = Attack | Harm | Healing | Support,
}

/// <summary>
/// Where effects do something: in which skills they can be the first one, and in which the second. The build refuses them anywhere else, and a test
/// uses each of them in each place. A new effect gets a place here.
/// </summary>
public sealed record EffectPlaces(SkillForm First, SkillForm Second, params SkillEffect[] Effects)
{
    /// <summary>Who can have such a skill: some effects are for the party alone, others for monsters.</summary>
    public bool ForParty { get; init; } = true;
    /// <summary>
    /// FaultOf looks at this one for a monster's skill and at ForParty for the party's. Both are
    /// true unless a row says otherwise.
    /// </summary>
    public bool ForMonsters { get; init; } = true;

    /// <summary>The other effect of the skill, without which these do nothing.</summary>
    public SkillEffect Beside { get; init; } = SkillEffect.None;

    /// <summary>This one is only a remark beside the speed of a skill: its user acts last.</summary>
    public const SkillEffect Remark = Windup;
    /// <summary>
    /// The speed that a skill with Remark must have.
    /// </summary>
    const int Last = 30;

    /// <summary>
    /// The search stops at the first row that names an effect, so an effect belongs in one row
    /// only: a second would not be looked at. First and Second are separate permissions. TurnRound,
    /// for example, may be the second effect of an attack but not the first of any skill. A row
    /// with None for both, like that of WaitsForMovement, refuses its effect everywhere.
    /// </summary>
    public static readonly EffectPlaces[] All =
    [
        // What helps.
        new(SkillForm.Support, SkillForm.Support, RaiseAgility, RaiseStrength, RaiseMind,
            RaiseAny, RaiseStrengthAndAgility, RaiseFriendsLowerFoes, TakeBackLosses, SureFoot,
            CureOne, CureConfusion, CureSleep, HealMp, HealBoth, HealHpOrMp, HealEverything, RegainHp, RegainMp, DoubleHp, RiseOnce,
            ReflectMagic, EvadeMagic, Shield, Protect, NoPhysicalDamage, NoMagicDamage, HalfPhysicalDamage, HalfDamage, ThrowBlowsBack, ThrowMagicBack,
            CounterStance, CounterAll, Hide, ThickSkin, DoubleDamage, MultiplyDamage, RepeatSkills,
            Criticals, MoreBlows, StrongBlows, DarkMagic, LightMagic, Berserk, NeverMiss,
            HalfHpCost, HalfCosts, FreeSkills, LongerEffects, BlowsRestoreMp, RememberSkills, Grow, BringOthersForward),
        new(SkillForm.Healing | SkillForm.Support, SkillForm.Support, CureAll, HealHp, HealAndRaise, ReviveWhole),
        new(SkillForm.Healing | SkillForm.Support, SkillForm.None, ReviveFallen) { ForMonsters = false },
        new(SkillForm.Healing, SkillForm.None, CurePoison, CureParalysis, CureParalysisOrPoison, HealFixed, Revive),
        new(SkillForm.Support, SkillForm.None, AimAtOneOfAll) { ForParty = false },

        // What harms besides damage, or without any.
        new(SkillForm.Against, SkillForm.Against | SkillForm.Several, Poison, Paralysis, Blindness,
            AnyAilment, LowerAgility, LowerStrength, LowerDefense, LowerMind, LowerAll, EndRaises),
        new(SkillForm.Against | SkillForm.Several | SkillForm.Support, SkillForm.Against | SkillForm.Several | SkillForm.Support, Sleep, Confusion),
        new(SkillForm.Harm | SkillForm.Support, SkillForm.Against | SkillForm.Several | SkillForm.Support, Fury),
        new(SkillForm.Attack, SkillForm.None, Idleness),
        new(SkillForm.None, SkillForm.Attack | SkillForm.Harm, Weariness),
        new(SkillForm.Against, SkillForm.Against, PoisonOrParalysis, RandomAilment, PassOnAilments, LowerMindAndAgility, TakeBackRaises, Slow, ForgetSkills,
            Fell, TakeAllButOneHp, HalfOrOne, HpOrMpToOne, TakeAllMp, KeepsFromFleeing, Throw),
        new(SkillForm.Against, SkillForm.Against, Provoke, AimAtAnother, AimAtTheFront, Appraise, Sell) { ForMonsters = false },
        new(SkillForm.None, SkillForm.Against, ThickerSkin) { ForMonsters = false, Beside = Provoke },
        new(SkillForm.Against, SkillForm.Against, SendBack, RegainSize) { ForParty = false },
        new(SkillForm.Against | SkillForm.Several, SkillForm.Against, DelayTurn),
        new(SkillForm.Against | SkillForm.Support, SkillForm.Against | SkillForm.Support, RaiseDefense, RaiseAll, StartCountdown, ChangeCountdown),
        new(SkillForm.Attack | SkillForm.Harm, SkillForm.Attack | SkillForm.Harm, Steal) { ForMonsters = false },
        new(SkillForm.Attack | SkillForm.Harm, SkillForm.None, SkillEffect.Drop) { ForMonsters = false, Beside = Steal },
        new(SkillForm.Support, SkillForm.Attack | SkillForm.Support, BringDown),
        new(SkillForm.None, SkillForm.Attack, TurnRound),

        // How much damage there is, and to whom.
        new(SkillForm.Single, SkillForm.None, ByLevel, ByOwnHp, ByOwnMp, ByLostHp, StrongWhenEven,
            StrongAtOneOfAll, MoreWithEachDigIn, MoreWithEachMeal, ReturnDamage, WholeFormula,
            Drain, Recoil, MissesInTheAir, MissesOnTheGround),
        new(SkillForm.Attack, SkillForm.None, AddsLuck, StrongAtTimes, ByAgility, OwnHp, PartOfHp, AllButOneHp, EnormousDamage),
        new(SkillForm.Single | SkillForm.SeveralBlows, SkillForm.None, FixedDamage),
        new(SkillForm.Single, SkillForm.None, MoreByLevel) { ForMonsters = false },
        new(SkillForm.Attack, SkillForm.None, Remark),
        new(SkillForm.Attack, SkillForm.None, StrongAgainstBeasts, StrongAgainstCraft, StrongAgainstEvil) { ForMonsters = false },
        new(SkillForm.Blow | SkillForm.SeveralBlows, SkillForm.None, Pierce, PierceRaisedDefense),
        new(SkillForm.Spell | SkillForm.SeveralSpells, SkillForm.None, PierceMagicDefense, PassMirrors),
        new(SkillForm.None, SkillForm.Single, HitsSometimes, HealsAtTimes, StrongWhenWhole),
        new(SkillForm.None, SkillForm.Attack, HalfAtEvents, WeakOnTheGround),
        new(SkillForm.Attack, SkillForm.Attack, StrongInFront),
        new(SkillForm.Blow | SkillForm.SeveralBlows, SkillForm.Blow | SkillForm.SeveralBlows, StrongInTheAir),
        new(SkillForm.None, SkillForm.Blow | SkillForm.SeveralBlows, StrengthOfMagic),
        new(SkillForm.None, SkillForm.Spell | SkillForm.SeveralSpells, MagicOfStrength),
        new(SkillForm.Several, SkillForm.None, BlowsByHp, BlowsByMp, MoreBlowsByLevel, OneMoreForEachTheft, EachBlowMayMiss),
        new(SkillForm.Several, SkillForm.Several, SomeBlows, ChangesWithTargets),
        new(SkillForm.None, SkillForm.Several, GrowsWithTargets, CountsEachTargetOnce) { Beside = ChangesWithTargets },

        // What it costs, what it does to its user, and what else a skill can be.
        new(SkillForm.None, SkillForm.Any, UserFalls, UserIsIdle),
        new(SkillForm.None, SkillForm.Any, GoldByLevel, HalfTheGold, ProvokeAll) { ForMonsters = false },
        new(SkillForm.None, SkillForm.Any, NamedAnnounce) { ForParty = false },
        new(SkillForm.None, SkillForm.Attack, ComesBack),
        new(SkillForm.None, SkillForm.None, WaitsForMovement),     // everybody stands still again before a skill takes effect
        new(SkillForm.Any, SkillForm.None, RecoilAfterwards, Flee, Announce, CallForHelp, CallCompanion),
        new(SkillForm.Any, SkillForm.None, NeedsOthers) { ForParty = false },
        new(SkillForm.Passive, SkillForm.None, CallMonsters, KeepMonstersAway) { ForMonsters = false },
    ];

    /// <summary>
    /// The order of the cases matters. Support and healing come before the question of several
    /// strikes, so a healing skill that strikes often is still Healing. Harm and Blow come after
    /// it, so with several strikes both become SeveralBlows. Kinds from Passive upwards all count
    /// as passive, and what is left over at the end is a Spell.
    /// </summary>
    public static SkillForm FormOf(Skill skill) => skill.Kind switch
    {
        >= SkillKind.Passive => SkillForm.Passive,
        SkillKind.Support => SkillForm.Support,
        SkillKind.Healing => SkillForm.Healing,
        SkillKind.Spell when skill.StrikesOften => SkillForm.SeveralSpells,
        _ when skill.StrikesOften => SkillForm.SeveralBlows,
        SkillKind.Harm => SkillForm.Harm,
        SkillKind.Blow => SkillForm.Blow,
        _ => SkillForm.Spell,
    };

    /// <summary>What is wrong with the effects of a skill; null: nothing.</summary>
    public static string? FaultOf(Skill skill, bool ofMonster)
    {
        // Goes one way only: the remark demands this speed, but a skill with this speed needs no
        // remark. It is checked before the places, so this fault is told first.
        if (skill.Has(Remark) && skill.Speed != Last) return $"{Words.WordOf(Remark)} only says that its user acts last: speed {Last}";
        SkillForm form = FormOf(skill);
        // Each effect is given the other one as its companion, and the lambda picks the column to
        // judge it by. The second is looked at only when the first has no fault.
        return Fault(skill.Effect, skill.Effect2, places => places.First) ?? Fault(skill.Effect2, skill.Effect, places => places.Second);

        // Asks in turn whether the effect has a row, whether this user may have it, whether its
        // companion is there and whether the form fits. The later questions need the row that the
        // first one finds.
        string? Fault(SkillEffect effect, SkillEffect other, Func<EffectPlaces, SkillForm> here)
        {
            // An empty place has no fault, so a skill may have a second effect without a first.
            if (effect == SkillEffect.None) return null;
            // An effect without a row is a fault too, which makes a forgotten entry show up as
            // soon as a skill uses the effect.
            if (Array.Find(All, places => places.Effects.Contains(effect)) is not { } places)
                return $"EffectPlaces doesn't say where {Words.WordOf(effect)} does something";
            if (!(ofMonster ? places.ForMonsters : places.ForParty))
                return $"{Words.WordOf(effect)} does nothing when {(ofMonster ? "a monster" : "the party")} uses it";
            // The companion may stand in either place, as far as its own row allows: Drop as first
            // effect passes this with Steal as second, and ThickerSkin as second with Provoke as
            // first.
            if (places.Beside != SkillEffect.None && places.Beside != other)
                return $"{Words.WordOf(effect)} does nothing without {Words.WordOf(places.Beside)}";
            // The form is a single bit, so HasFlag asks whether it is among those allowed. Poison
            // may be the second effect of a skill with several blows, since its second place
            // includes Several, but not the first, where Against has only Spell, Blow and Harm.
            // The sentence names both places, so that the reader sees where the effect could go
            // instead.
            return here(places).HasFlag(form) ? null
                : $"{Words.WordOf(effect)} does nothing here. First effect: {Told(places.First)}; second: {Told(places.Second)}";
        }
    }

    /// <summary>
    /// Keeps only the single bits: None is 0 and the combinations have more than one, so IsPow2
    /// drops them. Against is told as the words for Spell, Blow and Harm, and None as never.
    /// </summary>
    static string Told(SkillForm forms) =>
        string.Join(", ", Enum.GetValues<SkillForm>().Where(form => int.IsPow2((int)form) && forms.HasFlag(form))
            .Select(form => Words.WordOf(form)).DefaultIfEmpty("never"));
}
