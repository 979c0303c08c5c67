// Skills, from skills.txt. A line there holds everything about one of them.
// 0-18 dark magic, 19-37 light magic, 38-261 the jobs (14 each), 262-321 the heroes (20 each), 322-426 monsters.
namespace Tollmire.Data;

public sealed partial class GameData
{
    public const int SkillCount = 427, DescribedSkills = 322;

    /// <summary>By skill; after the last skill the names that the animals of the lottery have for 14 of theirs.</summary>
    public readonly Text[] skill_name_tbl = new Text[SkillCount + 42];

    /// <summary>Two lines for each skill that people can learn, then those of the animals. Monsters explain nothing.</summary>
    public readonly Text[] skill_setumei_tbl = new Text[(DescribedSkills + 42) * 2];

    /// <summary>
    /// 0 HP cost in percent, 1 MP cost in percent (-1 all), 2 magic (1 light, 2 dark), 3 kind, 4 target, 5 speed, 6 always 10,
    /// 7 job rank that teaches it, 8 power, 9 and 10 effect codes, 11 effect shown, 12-14 parameters. balance.md explains the codes.
    /// </summary>
    public readonly short[][] skill_data_tbl = new short[SkillCount][];

    /// <summary>A skill by the names of its columns.</summary>
    public Skill Skill(int no) => new(skill_data_tbl[no]);

    /// <summary>First skill of each block, and how many: dark magic, light magic, sixteen jobs, three heroes.</summary>
    public readonly int[] skl_start_tbl = [0, 19, 38, 52, 66, 80, 94, 108, 122, 136, 150, 164, 178, 192, 206, 220, 234, 248, 262, 282, 302];
    public readonly int[] skl_max_tbl = [19, 19, 14, 14, 14, 14, 14, 14, 14, 14, 14, 14, 14, 14, 14, 14, 14, 14, 20, 20, 20];

    /// <summary>Spells taught by the steps of light magic,</summary>
    public readonly short[][] hikari_magic_set_tbl =
    [
        [19, 20],
        [21, 22, 23],
        [24, 25, 26],
        [27, 28, 29],
        [30, 31],
        [32, 33],
        [34, 35],
        [36],
        [37],
    ];

    /// <summary>of dark magic,</summary>
    public readonly short[][] yami_magic_set_tbl =
    [
        [0, 1],
        [2, 3],
        [4, 5, 6],
        [7, 8, 9],
        [10, 11, 12],
        [13, 14],
        [15, 16],
        [17],
        [18],
    ];

    /// <summary>and of both at once. Steps 2, 5 and 9 are never taught.</summary>
    public readonly short[][] hika_yami_magic_set_tbl =
    [
        [0, 1, 19, 20],
        [0],
        [4, 5, 6, 24, 25, 26],
        [7, 8, 9, 27, 28, 29],
        [0],
        [13, 14, 32, 33],
        [15, 16, 34, 35],
        [17, 36],
        [0],
    ];

    /// <summary>1 = the user casts, 0 = the user strikes.</summary>
    public readonly short[] skl_hatudou_motion_type = new short[SkillCount];

    void ReadSkills()
    {
        const int ValueCount = 15, AlwaysTen = 6;
        foreach (TableText.Row row in TableText.Read("skills.txt"))
        {
            int skill = row.Int(0);
            Put(row, skill_name_tbl);
            if (skill >= SkillCount)
            {
                Put(row, row.Int("text no"), skill_setumei_tbl, row["description"], lines: 2);
                continue;
            }
            short[] values = skill_data_tbl[skill] = row.Shorts(row["hp"], ValueCount);
            skl_hatudou_motion_type[skill] = row.Short("c");
            values[AlwaysTen] = 10;
            if (skill < DescribedSkills) Put(row, skill_setumei_tbl, row["description"], lines: 2);
        }
        foreach (ref Text line in skill_setumei_tbl.AsSpan())
            if (line.Ja != null) line = new(skl_setumei_chk(line.Ja, wide: true), skl_setumei_chk(line.En, wide: false));
    }

    /// <summary>A line of a description as it is shown: a number between two %, # or * stands in the digits of the language.</summary>
    public static string skl_setumei_chk(string line, bool wide)
    {
        int open = line.AsSpan().IndexOfAny('%', '#', '*'), close = open < 0 ? -1 : line.IndexOf(line[open], open + 1);
        if (close < 0 || !int.TryParse(line.AsSpan(open + 1, close - open - 1), out int number)) return line;
        string digits = number.ToString();
        if (wide) digits = string.Concat(digits.Select(digit => digit == '-' ? '－' : (char)(digit - '0' + '０')));
        return line[..open] + digits + skl_setumei_chk(line[(close + 1)..], wide);
    }
}
