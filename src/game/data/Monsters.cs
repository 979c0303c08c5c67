// Monsters, their skills and their groups, from monsters.txt, boxes.txt, monster_skills.txt and monster_groups.txt.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>Saved games have room for this many that were met.</summary>
    const int MostMonsters = 400;

    public Text[] monster_name_tbl { get; private set; } = [];
    int[][] monster_records = [];

    /// <summary>By monster: what a box is called until somebody opens it.</summary>
    public Text[] hako_name_tbl { get; private set; } = [];

    /// <summary>All that is known of a monster. Battles take a copy, which they may change.</summary>
    public Monster Monster(int no) => new(monster_records[no]);

    /// <summary>
    /// Eight numbers are candidates: four monsters (drawn 40, 26, 24 and 10 times in 100), least and most that come, a monster that is limited,
    /// its limit. Four numbers are a formation: who stands in places 0-3. -1 = nobody.
    /// </summary>
    public short[][] monster_group_tbl { get; private set; } = [];

    /// <summary>Somebody belongs to it: the numbers have gaps.</summary>
    public bool HasGroup(int group) => (uint)group < (uint)monster_group_tbl.Length && monster_group_tbl[group] != nobody;

    static readonly short[] nobody = [Nobody, Nobody, Nobody, Nobody];

    /// <summary>A group that always comes as it is, each monster in its place.</summary>
    public bool IsFormation(int group) => (uint)group < (uint)monster_group_tbl.Length && monster_group_tbl[group].Length == 4;

    /// <summary>Skill sets: the skills in places 0-4, 999 = none.</summary>
    public short[][] monster_skill_tbl { get; private set; } = [];

    const short NoSkill = 999, Nobody = -1;

    /// <summary>Number of the model file.</summary>
    public readonly sbyte[] btl_mon_model_type = Each(39, model => (sbyte)(model is 0 or 3 ? 24 : model is 22 or > 23 ? 64 : 32));

    /// <summary>What the touch area of a model is moved (x, y) and widened by (width, height), in pixels.</summary>
    public readonly short[][] btl_mon_tap_aera_ofs_tbl = Rows<short>(5,
         0, -48,  0, -20, 0,
         0, -72,  0,   0, 0,
         0, -69,  0,   0, 0,
         0, -51,  0,  -2, 0,
         0, -50,  0,   0, 0,
         0, -50,  0,   0, 0,
         0, -50,  0,   0, 0,
        -5, -65, 10,   0, 0,
         0, -50,  0,   0, 0,
         0, -50,  0,   0, 0,
         0, -50,  0,   0, 0,
         0, -60,  0,   0, 0,
         0, -50,  0,   0, 0,
         0, -65,  0,   0, 0,
         0, -65,  0,   0, 0,
         0, -60,  0,   0, 0,
         0, -65,  0,   0, 0,
         0, -50,  0,   0, 0,
         0, -50,  0,   0, 0,
         0, -65,  0,   0, 0,
         0, -50,  0,   0, 0,
         0, -50,  0,   0, 0,
        10, -85, 20,  20, 0,
         0, -50,  0,   0, 0,
         0,   0,  0,   0, 0,
         0,   0,  0,   0, 0,
         0,   0,  0,   0, 0,
         0,   0,  0,   0, 0,
         0,   0,  0,   0, 0,
         0,   0,  0,   0, 0,
         0,   0,  0,   0, 0,
         0,   0,  0,   0, 0,
         0,   0,  0,   0, 0,
         0,   0,  0,   0, 0,
         0,   0,  0,   0, 0,
         0,   0,  0,   0, 0,
         0,   0,  0,   0, 0,
         0,   0,  0,   0, 0,
         0,   0,  0,   0, 0);

    /// <summary>What a model is moved by on its cell: x, y, z.</summary>
    public readonly float[][] monster_pos_hosei = Each(39, _ => new float[3]);

    /// <summary>By model: the effect with which a plain blow hits.</summary>
    public readonly short[] btl_mon_atk_efe_dat = Same<short>(39, 40);

    void ReadMonsters(List<TableText.Row> rows)
    {
        if (rows.Count > MostMonsters) throw rows[MostMonsters].Error($"saved games have room for {MostMonsters} monsters");
        List<TableText.Row> sets = Table("monster_skills.txt"), thoughts = Table("thinking.txt");
        RowNames setNames = new("set of skills", sets, numbered: false), thoughtNames = new("line of thoughts", thoughts, numbered: false);
        monster_skill_tbl = [.. sets.Select(ReadSet)];
        ReadThoughts(thoughts, thoughtNames);

        monster_name_tbl = new Text[rows.Count];
        monster_records = new int[rows.Count][];
        foreach (TableText.Row row in rows)
        {
            Put(row, monster_name_tbl, row["Japanese"]);
            monster_records[row.Int(0)] = ReadMonster(row, thoughtNames, setNames);
        }
        ReadBoxes(Table("boxes.txt"));
        ReadGroups(Table("monster_groups.txt"));
    }

    void ReadBoxes(List<TableText.Row> rows)
    {
        hako_name_tbl = new Text[monster_records.Length];
        foreach (TableText.Row row in rows) Put(row, Monsters.Find(row, row.Cell(0)), hako_name_tbl, 1);
    }

    int[] ReadMonster(TableText.Row row, RowNames thoughts, RowNames sets)
    {
        var (size, scale) = row.Cell("cells") switch
        {
            "one" => (0, 100),
            "two" => (3, 200),
            "two-deep" => (4, 200),
            "four" => (8, 200),
            var word => throw row.Error($"no monster takes {word} cells: one, two, two-deep or four"),
        };
        int Own(string column) => row[row.Empty(column) ? "name" : column];
        return
        [
            row.Int("model") + 256 * row.Int("color"), size, scale, row.Int("lv"), 0, 0, row.Int("HP"), row.Int("MP"),
            row.Int("STR"), row.Int("DEF"), row.Int("MND"), row.Int("MDF"), row.Int("AGL"),
            row.Word("class", families, (int)MonsterKind.Void), row.Int("EXP"), row.Int("GOLD"),
            Items.Find(row, "item"), Items.Find(row, "rare"), Items.Find(row, "third"),
            thoughts.Find(row, row.Cell(Own("thinks"))), row.Cell("knows") is "nothing" ? 0 : 1 + sets.Find(row, row.Cell(Own("knows"))), Marks(row),
        ];
    }

    static readonly Words families = new(typeof(MonsterKind)), marks = new(typeof(MonsterMark));

    static int Marks(TableText.Row row)
    {
        int all = 0;
        ReadOnlySpan<char> cell = row.Cell("marks");
        if (!cell.IsEmpty)
            foreach (Range word in cell.Split(',')) all |= row.Word(cell[word].Trim(), marks);
        return all;
    }

    short[] ReadSet(TableText.Row row)
    {
        short[] skills = Same(5, NoSkill);
        int place = 0;
        ReadOnlySpan<char> cell = row.Cell("skills");
        if (!cell.IsEmpty)
            foreach (Range name in cell.Split(','))
                skills[place < skills.Length ? place++ : throw row.Error("nobody knows more than five skills")] = (short)Skills.Find(row, cell[name].Trim());
        return skills;
    }

    void ReadGroups(List<TableText.Row> rows)
    {
        TableText.EachNumberOnce(rows);
        monster_group_tbl = new short[1 + rows.Max(row => row.Int(0))][];
        foreach (TableText.Row row in rows)
        {
            int no = row.Int(0);
            short[] who = Same<short>(4, Nobody);
            int place = 0;
            ReadOnlySpan<char> cell = row.Cell(1);
            foreach (Range name in cell.Split(','))
            {
                if (place == who.Length) throw row.Error("a group has four monsters at most");
                who[place++] = cell[name].Trim() is "-" ? Nobody : (short)Monsters.Find(row, cell[name].Trim());
            }
            monster_group_tbl[no] = row.Section switch { "chance" => [.. who, .. HowMany(row)], "formations" => who, _ => throw NoTable(row) };
        }
        for (int no = 0; no < monster_group_tbl.Length; no++) monster_group_tbl[no] ??= nobody;
    }

    /// <summary>"1-2" and "moss-gnat 1": least and most that come, and whom there are only so many of.</summary>
    short[] HowMany(TableText.Row row)
    {
        ReadOnlySpan<char> come = row.Cell("come"), limit = row.Cell("at most");
        int dash = come.IndexOf('-'), blank = limit.IndexOf(' ');
        if (dash < 1 || !short.TryParse(come[..dash], out short least) || !short.TryParse(come[(dash + 1)..], out short most))
            throw row.Error($"\"{come}\" is no number of monsters: 1-2");
        if (limit.IsEmpty) return [least, most, Nobody, Nobody];
        return blank > 0 && short.TryParse(limit[blank..], out short count) ? [least, most, (short)Monsters.Find(row, limit[..blank]), count]
            : throw row.Error($"\"{limit}\" limits nobody: moss-gnat 1");
    }
}
