// What it is worth to weaken enemies and to strengthen friends.
using Tollmire.Battle;
using Tollmire.Battle.Rules;

namespace Tollmire.Tests;

public sealed partial class Tactician
{
    /// <summary>Ailments and lowered parameters.</summary>
    double WorthOfHarm(Skill skill, int enemy)
    {
        // An ordinary enemy is expected to last as long as its HP, counted in normal attacks and
        // shared among the friends: 6 attacks and 3 friends make 2 - 0.5 = 1.5 rounds. One that
        // falls within half a round is not worth harming.
        double rounds = IsBoss ? 2.5 : Math.Min(3, Of(enemy).hp / unit / Friends.Count() - 0.5);
        return rounds <= 0 ? 0 : WorthOfHarm(skill.Effect, skill.Param, enemy, rounds) + WorthOfHarm(skill.Effect2, skill.Param2, enemy, rounds);
    }

    double WorthOfHarm(SkillEffect effect, int percent, int idx, double rounds)
    {
        Fighter enemy = Of(idx);
        const double TheirBlows = 1.2, OurBlows = 0.8;
        // The percent is a chance for ailments and an amount for lowered parameters. At 40 an
        // ordinary enemy gets 0.4 for both, a boss 0.1 and 0.25.
        double chance = (IsBoss ? Math.Min(percent, 10) : percent) / 100.0, lowered = Math.Min(percent, IsBoss ? 25 : 50) / 100.0;
        // A condition that fails drops through to 0, so an ailment already there earns nothing. A
        // lowering of 30 is worth something only while the parameter it checks is above -15. The
        // shift needs the numbers of Paralysis and Confusion in SkillEffect to be their bit
        // positions in Ailment.
        return effect switch
        {
            SkillEffect.LowerDefense when enemy.add_def > -percent / 2 => lowered * Friends.Count() * OurBlows * rounds,
            SkillEffect.LowerStrength when enemy.add_str > -percent / 2 => lowered * TheirBlows * rounds,
            SkillEffect.LowerAll when enemy.add_def > -percent / 2 => lowered * (Friends.Count() * OurBlows + TheirBlows) * rounds,
            SkillEffect.Paralysis or SkillEffect.Confusion when !enemy.Has((Ailment)(1 << (int)effect)) => chance * rounds * 0.5,
            SkillEffect.Sleep when !enemy.Has(Ailment.Sleep) => chance * rounds * 0.9,
            SkillEffect.Blindness when !enemy.Has(Ailment.Blindness) => chance * rounds * 0.6,
            SkillEffect.Poison when !enemy.Has(Ailment.Poison) => chance * Math.Min(enemy.hp, enemy.hp_max * 0.04 * rounds) / unit,
            _ => 0,
        };
    }

    /// <summary>Stances and raises pay only where the fight is long enough.</summary>
    void WeighSupport(int no, double price)
    {
        // One round is taken off the expected length, so a fight of 1.5 rounds or less gets no
        // support at all.
        double rounds = Math.Min(IsBoss ? 5 : 3, RoundsLeft(1.8) - 1);
        Skill skill = SkillOf(no);
        if (rounds <= 0.5) return;
        // MaxBy throws on an empty sequence of numbers, so -1 stands in for nobody and is kept
        // away from FitFor. Fitness goes by the first effect only, although both effects count in
        // the worth.
        int friend = Friends.Where(friend => CanHelp(no, friend)).DefaultIfEmpty(-1).MaxBy(friend => friend < 0 ? 0 : FitFor(skill.Effect, friend));
        if (friend < 0) return;
        var helped = skill.Target == TargetKind.Side ? estimates.Reached(no, friend) : [friend];
        double worth = helped.Sum(idx => WorthOfSupport(skill, skill.Effect, idx, rounds) + WorthOfSupport(skill, skill.Effect2, idx, rounds));
        // Here the worth is cut and the price counts in full, the reverse of healing: worth 3 at a
        // price of 0.5 is offered at 1.9.
        Offer(new(CommandMenu.Skill, no, friend), 0.8 * worth - price);
    }

    /// <summary>Magic is strengthened in whoever has the best mind, protection goes to the worst off, and all else to the strongest.</summary>
    double FitFor(SkillEffect effect, int friend) => effect switch
    {
        SkillEffect.RaiseMind or SkillEffect.DarkMagic or SkillEffect.LightMagic or SkillEffect.HealMp => Of(friend).mnd,
        SkillEffect.RaiseDefense or SkillEffect.HalfPhysicalDamage or SkillEffect.RiseOnce
            or SkillEffect.RegainHp or SkillEffect.Protect or SkillEffect.DoubleHp => -Health(friend),
        SkillEffect.CureAll or SkillEffect.CureOne => Of(friend).Has(Ailment.Curable) ? 1 : 0,
        _ => Of(friend).str,
    };

    /// <summary>
    /// Healing asks this too, so a skill for oneself is weighed only for the member who is asked.
    /// </summary>
    bool CanHelp(int no, int friend) => BattleRules.IsForSelf(SkillOf(no)) ? friend == Me : estimates.CanAimAt(no, friend);

    double WorthOfSupport(Skill skill, SkillEffect effect, int idx, double rounds)
    {
        Fighter friend = Of(idx);
        // Measured in normal attacks: a blow of 1 makes strikes of 1.8, and 0.2 is the least. The
        // first enemy serves as the target, so there has to be one; First throws otherwise.
        double danger = IsBoss ? 1.6 : 0.8, blow = estimates.Damage(idx, Blow, Enemies.First()) / unit, strikes = Math.Max(1.8 * blow, 0.2);
        // Only what is added to a raise in force counts, and a lowered parameter is taken as 0.
        // Power 50 over 3 rounds gives 1.5 from 0 or from -20, 0.9 from 20, and nothing from 50
        // on.
        double Raise(int now) => Math.Max(0, skill.Power - Math.Max(0, now)) / 100.0 * rounds;
        // A mark that is already there fails its condition and ends at 0, so the same stance is
        // not paid for twice. RaiseStrength with a Raise of 1.5 and strikes of 1.8 is worth 2 *
        // 1.5 * 1.8 = 5.4.
        return effect switch
        {
            SkillEffect.RaiseStrength => 2 * Raise(friend.add_str) * strikes,
            SkillEffect.RaiseMind => 2 * Raise(friend.add_mnd) * (UsesMagic(idx) ? 2.2 : 0.1),
            SkillEffect.RaiseDefense => Raise(friend.add_def) * danger / 2,
            SkillEffect.RaiseAll => 2 * Raise(friend.add_str) * strikes + Raise(friend.add_def) * danger / 2,
            SkillEffect.DoubleDamage when !friend.Has(Mark.DoubleDamage) => 0.9 * strikes * rounds,
            SkillEffect.MultiplyDamage when !friend.Has(Mark3.DoubleDamage | Mark3.TripleDamage) => 0.9 * strikes * rounds * (skill.Power == 0 ? 1 : 2),
            SkillEffect.MoreBlows when !friend.Has(Mark3.OneMoreBlow | Mark3.TwoMoreBlows) => (skill.Power + 1) * blow * rounds / 2,
            SkillEffect.StrongBlows when !friend.Has(Mark2.StrongBlows | Mark2.DoubleBlows) => (skill.Power == 0 ? 0.25 : 0.5) * blow * rounds,
            SkillEffect.Criticals when !friend.Has(Mark2.Critical | Mark2.VeryCritical | Mark2.AlwaysCritical) =>
                (skill.Power == 0 ? 0.45 : skill.Power == 1 ? 0.15 : 0.3) * strikes * rounds,
            SkillEffect.NeverMiss when !friend.Has(Mark3.NeverMisses) => strikes * Math.Min(1.5, rounds),
            SkillEffect.RepeatSkills when !friend.Has(Mark3.Repeats) => 0.8 * strikes * Math.Min(1.2, rounds),
            SkillEffect.RegainHp when !friend.Has(Mark3.RegainsHp) => 0.3 * danger * rounds,
            SkillEffect.RegainMp when !friend.Has(Mark3.RegainsMp) => 0.3 * rounds,
            SkillEffect.HalfPhysicalDamage when !friend.Has(Mark2.HalfDamage) => 0.4 * danger * rounds,
            SkillEffect.HalfDamage when !friend.Has(Mark3.HalfDamage) => 0.3 * danger,
            SkillEffect.RiseOnce when IsBoss && !friend.Has(Mark.WillRise) && !friend.Has(Mark3.WillRise) => 1.2,
            SkillEffect.CureAll or SkillEffect.CureOne when friend.Has(Ailment.Curable) => 1.2,
            SkillEffect.HealMp when friend.sp < friend.sp_max * 0.4 => skill.Power / 20.0,
            SkillEffect.FreeSkills when IsBoss && !friend.Has(Mark3.FreeSkills) => 0.8,
            SkillEffect.HalfCosts or SkillEffect.HalfHpCost when IsBoss && !friend.Has(Mark3.HalfCost | Mark3.HalfHpCost) => 0.5,
            _ => 0,
        };
    }

    bool UsesMagic(int idx)
    {
        const int MagicSkills = 38;
        // Only the skills numbered 0 to 37 are looked at; a spell with a higher number does not
        // count here.
        return Enumerable.Range(0, MagicSkills).Any(no => SkillOf(no).Kind == SkillKind.Spell && party.skill_syuutoku_chk(party.CharacterOf(idx), no) != 0);
    }
}
