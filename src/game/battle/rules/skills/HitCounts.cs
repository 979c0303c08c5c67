// How often a skill strikes.
namespace Tollmire.Battle.Rules;

/// <summary>What luck is asked for: any, or the least and the most that there can be.</summary>
public enum Luck { Any, Least, Most }

public sealed partial class BattleRules
{
    /// <summary>How often a skill strikes, with so many HP and MP.</summary>
    public int skl_atk_num_get(int skl_no, int hp, int sp, Luck luck, int chr_idx)
    {
        Skill skill = data.Skill(skl_no);
        int blows = skill.Effect switch
        {
            _ when skill.Has(SkillEffect.SomeBlows) || skill.Effect == SkillEffect.MoreBlowsByLevel => SomeBlows(skill, luck, chr_idx),
            SkillEffect.BlowsByHp => Math.Max(BlowsByHp(skill, hp % 10, hp / 10 % 10, hp / 100 % 10), 1),
            SkillEffect.BlowsByMp => sp / 10 % 10,
            SkillEffect.OneMoreForEachTheft => Actor.steal_kaisuu + 1,
            _ => skill.Param,
        };
        return blows == 0 ? 1 : blows;
    }

    int SomeBlows(Skill skill, Luck luck, int idx)
    {
        int least = skill.Param3 == SkillWord.ThreeToFive ? 3 : skill.Param, more = skill.Param3 == SkillWord.ThreeToFive ? 2 : skill.Param3;
        int blows = least + luck switch { Luck.Least => 0, Luck.Most => more, _ => sys.srnd() % (more + 1) };
        return skill.Effect == SkillEffect.MoreBlowsByLevel ? Math.Min(blows + Of(idx).lv / 2, skill.Param2) : blows;
    }

    static int BlowsByHp(Skill skill, int ones, int tens, int hundreds) => skill.Param switch
    {
        0 => ones,
        1 => tens * 10,
        2 => tens * 15,
        3 => tens * 20,
        4 => tens + skill.Param3,
        5 => tens,
        6 => ones * 2,
        7 => tens * 6,
        8 => hundreds * 10,
        _ => hundreds * 2,
    };
}
