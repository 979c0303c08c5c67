// Which skills a character has learned, and the lists of them that screens and battles offer.
using System.Numerics;
using static Tollmire.Party.CharacterRecord;

namespace Tollmire.Party;

public sealed partial class PartyModel
{
    const int FirstJobSkill = 38, CharacterSkills = 322;

    /// <summary>Skills of a higher kind work by themselves.</summary>
    const int LastActive = 11;

    /// <summary>A second set of skills for each place in battle, which event scripts fill.</summary>
    const int ScriptSkills = 602;

    public int skill_syuutoku_chk(int pchr, int skill_no) => HasSkill(At(pchr) + Skills, skill_no) ? 1 : 0;

    bool HasSkill(int set, int skill) => (uint)skill < SkillBits && (hensu[set + skill / 16] >> skill % 16 & 1) != 0;

    /// <summary>The next learned skill from this one on, -1 after the last.</summary>
    int NextSkill(int chr, int skill)
    {
        int set = At(chr) + Skills;
        for (; skill < CharacterSkills; skill = (skill | 15) + 1)
        {
            int left = (ushort)hensu[set + skill / 16] >> skill % 16;
            if (left == 0) continue;
            skill += BitOperations.TrailingZeroCount(left);
            return skill < CharacterSkills ? skill : -1;
        }
        return -1;
    }

    /// <summary>
    /// Fills the list on screen with skills of a character: 0 for the field, 1 and 4 for battles, 2 all, 5 and 6 the same without
    /// and with nothing but magic; 14 and 15 none. Other modes take what event scripts have set: 9-12 the first jobs one by one,
    /// 13 the skills behind those of characters, else all from the first job on.
    /// </summary>
    public void use_skill_list_set(int zoku, int chr, int mode)
    {
        app.have_item_list_max = 0;
        if (chr < 0 || mode is 14 or 15) return;
        if (mode is not (0 or 1 or 2 or 4 or 5 or 6))
        {
            var (from, end) = mode switch
            {
                >= 9 and <= 12 => (FirstJobSkill + 14 * (mode - 9), FirstJobSkill + 14 * (mode - 8)),
                13 => (CharacterSkills, SkillBits),
                _ => (FirstJobSkill, CharacterSkills),
            };
            for (int skill = from; skill < end; skill++)
                if (HasSkill(ScriptSkills + SkillWords * chr, skill)) ListSkill(skill);
            return;
        }
        for (int skill = NextSkill(chr, 0); skill >= 0; skill = NextSkill(chr, skill + 1))
        {
            bool active = data.skill_data_tbl[skill][3] <= LastActive;
            if (mode switch
            {
                0 => IsForField(skill),
                2 => true,
                5 => active && skill >= FirstJobSkill,
                6 => active && skill < FirstJobSkill,
                _ => active,
            }) ListSkill(skill);
        }
    }

    void ListSkill(int skill) => app.have_item_list[app.have_item_list_max++] = (short)skill;

    bool IsForField(int skill)
    {
        short[] row = data.skill_data_tbl[skill];
        return skill < FirstJobSkill && HealsAnywhere(row) || HasEffect(row, 178) || HasEffect(row, 250);
    }

    static bool HealsAnywhere(short[] skill) => skill[3] is 10 or 12;

    static bool HasEffect(short[] skill, int code) => skill[9] == code || skill[10] == code;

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
    public int sp_skill_name_chk(int chr, int skill_idx) => AnimalText(chr, skill_idx, 427);
    public int sp_skill_setumei_chk(int chr, int skill_idx) => AnimalText(chr, skill_idx, 322);

    static int AnimalText(int chr, int skill, int texts)
    {
        if (chr < FirstAnimal) return skill;
        int animal = (chr - FirstAnimal) % 3;
        ReadOnlySpan<short> firstSkills = [52, 206, 136];
        int place = skill - firstSkills[animal];
        return place is >= 0 and < 14 ? texts + 14 * animal + place : skill;
    }

    /// <summary>Picture of a skill: 26 works by itself, 27 magic, 28 anything else; -1 for those of monsters.</summary>
    public int get_skill_icon(int skill_no)
    {
        const int Magic = 2;
        if (data.skill_data_tbl[skill_no][3] > LastActive) return 26;
        if (rules.btl_com_dat_get(skill_no) == Magic) return 27;
        return skill_no < CharacterSkills ? 28 : -1;
    }
}
