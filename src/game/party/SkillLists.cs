// Which skills a character has learned, and the lists of them that screens and battles offer.
using System.Numerics;
using static Tollmire.Party.CharacterRecord;

namespace Tollmire.Party;

public sealed partial class PartyModel
{
    const int FirstJobSkill = 38, CharacterSkills = Data.GameData.FirstMonsterSkill;

    /// <summary>1 when a character has learned a skill.</summary>
    public int skill_syuutoku_chk(int pchr, int skill_no) =>
        (uint)skill_no < 16 * SkillWords ? Member(pchr).Skills[skill_no / 16] >> skill_no % 16 & 1 : 0;

    SkillSet SkillsOf(int chr) => new(Member(chr).Skills);

    /// <summary>The skills of a saved set, in their order.</summary>
    ref struct SkillSet(ReadOnlySpan<short> words)
    {
        readonly ReadOnlySpan<short> words = words;

        public int Current { get; private set; } = -1;
        public readonly SkillSet GetEnumerator() => this;

        public bool MoveNext()
        {
            for (int skill = Current + 1; skill < CharacterSkills; skill = (skill | 15) + 1)
            {
                int left = (ushort)words[skill / 16] >> skill % 16;
                if (left == 0) continue;
                Current = skill + BitOperations.TrailingZeroCount(left);
                return Current < CharacterSkills;
            }
            return false;
        }
    }

    /// <summary>
    /// Fills the list on screen with skills of a character: 0 for the field, 1 and 4 for battles, 2 all, 5 and 6 for battles without
    /// and with nothing but magic, 14 and 15 none. Any other mode lists what event scripts have set for a place in battle.
    /// </summary>
    public void use_skill_list_set(int chr, int mode)
    {
        const int OfJobs = 1;
        if (mode is not (0 or 1 or 2 or 4 or 5 or 6 or 14 or 15))
        {
            all_skill_list_set(chr, OfJobs);
            return;
        }
        BeginList();
        if (chr < 0 || mode is 14 or 15) return;
        foreach (int skill in SkillsOf(chr))
        {
            bool active = data.Skill(skill).IsCommand;
            if (mode switch
            {
                0 => IsForField(skill),
                1 or 4 => active,
                2 => true,
                5 => active && skill >= FirstJobSkill,
                _ => active && skill < FirstJobSkill,
            }) List(skill);
        }
    }

    /// <summary>Fills that list with what event scripts have set for a place in battle: the magic (0), or the skills of jobs.</summary>
    public void all_skill_list_set(int chr, int mode)
    {
        BeginList();
        if (chr < 0) return;
        foreach (int skill in new SkillSet(hensu.AsSpan(hensu_script_skills + SkillWords * chr, SkillWords)))
            if (skill < FirstJobSkill == (mode == 0)) List(skill);
    }

    bool IsForField(int skill_no)
    {
        Skill skill = data.Skill(skill_no);
        return skill_no < FirstJobSkill && HealsAnywhere(skill) || skill.Has(SkillEffect.CallMonsters) || skill.Has(SkillEffect.KeepMonstersAway);
    }

    /// <summary>The job, or hero from 16 on, to which a skill belongs; -1 for magic. Skills of monsters have higher numbers.</summary>
    public int skill_job_get(int skill_no)
    {
        if (skill_no >= CharacterSkills) return skill_no - FirstJobSkill;
        int list = data.skl_start_tbl.Length - 1;
        while (list >= FirstJobList && skill_no < data.skl_start_tbl[list]) list--;
        return list - FirstJobList;
    }

    static bool HealsAnywhere(Skill skill) => skill.Kind is SkillKind.Healing or SkillKind.Passive;

    /// <summary>3 when a member of a team knows the skill, 1 when only somebody outside the teams does.</summary>
    public int chk_party_skill(int skill_no)
    {
        int result = 0;
        foreach (short chr in hensu.AsSpan(Teams, TeamCount * TeamSize))
            if (chr >= 0 && skill_syuutoku_chk(chr, skill_no) != 0) result = 2;
        foreach (short chr in Members)
            if (skill_syuutoku_chk(chr, skill_no) != 0) return result + 1;
        return result;
    }

    /// <summary>Numbers of the name and the description of a skill; animals have words of their own.</summary>
    public int sp_skill_name_chk(int chr, int skill_idx) => AnimalText(chr, skill_idx, data.SkillCount);
    public int sp_skill_setumei_chk(int chr, int skill_idx) => AnimalText(chr, skill_idx, CharacterSkills);

    static int AnimalText(int chr, int skill, int texts)
    {
        if (chr < FirstAnimal) return skill;
        int animal = (chr - FirstAnimal) % 3;
        ReadOnlySpan<short> firstSkills = [52, 206, 136];
        int place = skill - firstSkills[animal];
        return place is >= 0 and < 14 ? texts + 14 * animal + place : skill;
    }
}
