// Skills, from skills.txt. A line there holds everything about one of them.
// 0-18 dark magic, 19-37 light magic, 38-261 the jobs (14 each), 262-321 the heroes (20 each), then monsters.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>People learn the skills before this one, and only they explain them.</summary>
    public const int FirstMonsterSkill = 322;

    public int SkillCount => skill_data_tbl.Length;

    /// <summary>By skill; after the last skill the names that the animals of the lottery have for 14 of theirs.</summary>
    public Text[] skill_name_tbl { get; private set; } = [];

    /// <summary>Two lines for each skill that people can learn, then those of the animals.</summary>
    public Text[] skill_setumei_tbl { get; private set; } = [];

    /// <summary>
    /// 0 HP cost in percent, 1 MP cost in percent (-1 all), 2 magic (1 light, 2 dark), 3 kind, 4 target, 5 speed, 6 always 10,
    /// 7 job rank that teaches it, 8 power, 9 and 10 effect codes, 11 effect shown, 12-14 parameters. balance.md explains the codes.
    /// </summary>
    public short[][] skill_data_tbl { get; private set; } = [];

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

    /// <summary>What the user of each skill is seen doing.</summary>
    public SkillWay[] skl_hatudou_motion_type { get; private set; } = [];

    void ReadSkills(List<TableText.Row> rows)
    {
        int animals = rows.Count(row => row.Section == "animals"), count = rows.Count - animals;
        skill_name_tbl = new Text[count + animals];
        skill_setumei_tbl = new Text[2 * (FirstMonsterSkill + animals)];
        skill_data_tbl = new short[count][];
        skl_hatudou_motion_type = new SkillWay[count];
        int animal = 0;
        foreach (TableText.Row row in rows)
        {
            if (row.Section == "animals")
            {
                Put(row, count + animal, skill_name_tbl, row["Japanese"]);
                Put(row, FirstMonsterSkill + animal++, skill_setumei_tbl, row["description"], lines: 2);
                continue;
            }
            int skill = row.Int(0);
            Put(row, skill_name_tbl, row["Japanese"]);
            skill_data_tbl[skill] = ReadSkill(row);
            skl_hatudou_motion_type[skill] = (SkillWay)row.Word("moves", ways, (int)SkillWay.Strikes);
            if (skill < FirstMonsterSkill) Put(row, skill_setumei_tbl, row["description"], lines: 2);
        }
        foreach (ref Text line in skill_setumei_tbl.AsSpan())
            if (line.Ja != null) line = new(skl_setumei_chk(line.Ja, wide: true), skl_setumei_chk(line.En, wide: false));
    }

    static readonly Words ways = new(typeof(SkillWay));

    public static readonly Words SkillKinds = new(typeof(SkillKind)), SkillTargets = new(typeof(TargetKind)), SkillEffects = new(typeof(SkillEffect));

    short[] ReadSkill(TableText.Row row)
    {
        const short Nothing = -1, All = -1, Taught = 999, UsualSpeed = 10, AlwaysTen = 10;
        SkillEffect first = (SkillEffect)row.Word("effect", SkillEffects, (int)SkillEffect.None),
            second = (SkillEffect)row.Word("second", SkillEffects, (int)SkillEffect.None);
        short magic = row.Cell("magic") switch { "" => 0, "light" => 1, "dark" => 2, var word => throw row.Error($"there is no {word} magic") };
        return
        [
            row.Short("hp", 0), row.Cell("mp") is "all" ? All : row.Short("mp", 0), magic,
            (short)row.Word("kind", SkillKinds, (int)SkillKind.Spell), (short)row.Word("target", SkillTargets, (int)TargetKind.One),
            row.Short("speed", UsualSpeed), AlwaysTen, row.Cell("rank") is "taught" ? Taught : row.Short("rank", 0), row.Short("power", 0),
            (short)first, (short)second, row.Short("seen", Nothing),
            first == SkillEffect.Sell ? Items.Find(row, "p1") : WordOr(row, "p1", first, second, Nothing), row.Short("p2", Nothing),
            first == SkillEffect.Throw ? Items.Find(row, "extra") : WordOr(row, "extra", first, second, 0),
        ];
    }

    /// <summary>Words for numbers that only some effects know.</summary>
    static readonly (string Column, string Word, short Value, SkillEffect Of)[] choices =
    [
        ("p1", "others", SkillWord.Others, SkillEffect.None),
        ("p1", "hp", SkillWord.Hp, SkillEffect.Drain), ("p1", "mp", SkillWord.Mp, SkillEffect.Drain), ("p1", "mp-for-hp", SkillWord.MpForHp, SkillEffect.Drain),
        ("extra", "and-mp", SkillWord.AndMp, SkillEffect.HealHp), ("extra", "remembered", SkillWord.Remembered, SkillEffect.HealHp),
        ("extra", "and-cures", SkillWord.AndCures, SkillEffect.HealAndRaise),
        ("extra", "not-mind", SkillWord.NotMind, SkillEffect.RaiseStrength), ("extra", "and-agility", SkillWord.AndAgility, SkillEffect.RaiseStrength),
        ("extra", "reborn", SkillWord.Reborn, SkillEffect.RaiseAll), ("extra", "not-defense", SkillWord.NotDefense, SkillEffect.RaiseAll),
        ("extra", "and-defense", SkillWord.AndDefense, SkillEffect.LowerAgility),
        ("extra", "unhurt", SkillWord.Unhurt, SkillEffect.Confusion), ("extra", "all-of-them", SkillWord.AllOfThem, SkillEffect.AnyAilment),
        ("extra", "perhaps", SkillWord.Perhaps, SkillEffect.UserFalls),
    ];

    static short WordOr(TableText.Row row, string column, SkillEffect first, SkillEffect second, short usual)
    {
        ReadOnlySpan<char> cell = row.Cell(column);
        if (cell.IsEmpty || char.IsDigit(cell[^1])) return row.Short(column, usual);
        foreach (var (at, word, value, of) in choices)
            if (at == column && cell.SequenceEqual(word) && (of == SkillEffect.None || of == first || of == second)) return value;
        throw row.Error($"{cell} says nothing to these effects", cell.ToString(),
            choices.Where(choice => choice.Column == column).Select(choice => choice.Word));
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
