// What skills cost, measured like everything else in normal attacks.
namespace Tollmire.Tests;

public sealed partial class Tactician
{
    /// <summary>One percent of somebody's own HP or MP.</summary>
    double PriceOfPercent => IsBoss ? 0.09 : 0.11;

    /// <summary>In ordinary fights a thrifty player leaves the dear skills alone.</summary>
    bool IsTooDear(Skill skill) => !IsBoss && !Heals(skill) && (skill.HpCost > 6 || skill.MpCost > 10);

    double PriceOf(int no)
    {
        Skill skill = SkillOf(no);
        double price = skill.MpCost != 0 ? PriceOfMp(no) : skill.HpCost != 0 ? PriceOfHp(no) : PriceOfThings(skill);
        return skill.Effect2 switch
        {
            SkillEffect.UserFalls => price + 40,
            SkillEffect.UserIsIdle => price + 14,
            _ => price,
        };
    }

    /// <summary>Against bosses MP have to last, and whoever heals saves them for that.</summary>
    double PriceOfMp(int no)
    {
        double cost = 100.0 * party.ace_shouhi_sp_get(Me, SkillOf(no).MpCost, no) / Myself.sp_max_kp, price = cost * PriceOfPercent;
        if (IsBoss)
        {
            double share = 150.0 * Myself.sp / Myself.sp_max_kp / Math.Max(1, RoundsLeft(2.5));
            price += Math.Max(0, cost - share) * 0.12;
        }
        bool heals = KnownSkills.Any(known => SkillOf(known) is { Kind: SkillKind.Healing, Power: > 0 });
        return heals && !Heals(SkillOf(no)) ? 1.5 * price : price;
    }

    double PriceOfHp(int no) => 100 * HpFor(no) / Myself.hp_max_kp * PriceOfPercent * 0.6;

    /// <summary>HP that a skill costs. They count more as soon as half of them are gone.</summary>
    double HpFor(int no) => party.ace_shouhi_hp_get(Me, SkillOf(no).HpCost) * (Health(Me) < 0.5 ? 2.5 : 1);

    double PriceOfThings(Skill skill)
    {
        if (skill.Effect2 is SkillEffect.GoldByLevel or SkillEffect.HalfTheGold) return (IsBoss ? 2 : 12) * PriceOfPercent;
        return skill.Effect == SkillEffect.Throw ? 4 * PriceOfPercent : 0;
    }

    IEnumerable<int> KnownSkills => Enumerable.Range(0, play.game.data.SkillCount).Where(no => party.skill_syuutoku_chk(party.CharacterOf(Me), no) != 0);

    /// <summary>How long the fight still takes when each member does so many normal attacks in a round.</summary>
    double RoundsLeft(double attacks) => Enemies.Sum(enemy => (double)Of(enemy).hp) / unit / Friends.Count() / attacks;
}
