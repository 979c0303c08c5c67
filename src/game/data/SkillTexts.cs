// What skills are called and what is said about them, from skills.txt.
namespace Tollmire.Data;

public sealed partial class GameData
{
    const int SkillCount = 427, DescribedSkills = 322;

    /// <summary>By skill; after the last skill the names that the animals of the lottery have for 14 of theirs.</summary>
    public readonly Text[] skill_name_tbl = new Text[SkillCount + 42];

    /// <summary>Two lines for each skill that people can learn, then those of the animals. Monsters explain nothing.</summary>
    public readonly Text[] skill_setumei_tbl = new Text[(DescribedSkills + 42) * 2];

    void ReadSkillTexts()
    {
        foreach (TableText.Row row in TableText.Read("skills.txt"))
        {
            int skill = row.Int(0);
            Put(row, skill_name_tbl);
            if (skill >= SkillCount) Put(row, row.Int(4), skill_setumei_tbl, 5, lines: 2);
            else skill_data_tbl[skill] = row.Shorts(3, 15);
            if (skill < DescribedSkills) Put(row, skill_setumei_tbl, 18, lines: 2);
        }
    }

    /// <summary>A line of a description as it is shown: a number between two %, # or * stands in the digits of the language.</summary>
    public string skl_setumei_chk(string line)
    {
        int open = line.AsSpan().IndexOfAny('%', '#', '*'), close = open < 0 ? -1 : line.IndexOf(line[open], open + 1);
        if (close < 0 || !int.TryParse(line.AsSpan(open + 1, close - open - 1), out int number)) return line;
        string digits = number.ToString();
        if (japan) digits = string.Concat(digits.Select(digit => digit == '-' ? '－' : (char)(digit - '0' + '０')));
        return line[..open] + digits + skl_setumei_chk(line[(close + 1)..]);
    }
}
