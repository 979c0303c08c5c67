namespace Tollmire.Data;

/// <summary>Every table of the game, in both languages: a file for each topic, long ones as text beside it.</summary>
public sealed partial class GameData : Subsystem
{
    readonly IReadOnlyDictionary<string, string>? changed;

    public GameData(gameSystem game, IReadOnlyDictionary<string, string>? changed = null) : base(game)
    {
        this.changed = changed;
        Controls = new(Table("keys.txt"));
        ReadParty();
        ReadPeople();
        ReadPlaces();
        ReadHoles();
        ReadDrifting();
        ReadThings();
        ReadAreas();
        ReadMonsterBook();
        ReadBattlefields();
        ReadTeamEffects();
        ReadOpening();
        ReadMenus();
        ReadOptions();
        ReadHelp();
        ReadPrompts();
        ReadQuests();
        ReadJobs();
        ReadTactics();
        ReadLotteryAndArena();
        ReadNotice();
        ReadPages();
        WriteNameKeys();
        ReadEvents();
        ReadCuts();
    }

    List<TableText.Row> Table(string file) => changed?.GetValueOrDefault(file) is { } text ? TableText.Parse(file, text) : TableText.Read(file);

    /// <summary>Which keys and buttons of the gamepad do what.</summary>
    public ControlTable Controls { get; }

    /// <summary>The numbers of what other tables call by name.</summary>
    public RowNames Items { get; private set; } = null!;
    public RowNames Skills { get; private set; } = null!;
    public RowNames Monsters { get; private set; } = null!;

    /// <summary>Items, skills and monsters name each other, so all names are known before the first row is read.</summary>
    void ReadThings()
    {
        List<TableText.Row> items = Table("items.txt"), skills = Table("skills.txt"), monsters = Table("monsters.txt");
        Items = new("item", items);
        Skills = new("skill", [.. skills.Where(row => row.Section == "skills")]);
        Monsters = new("monster", monsters);
        ReadItems(items);
        ReadSkills(skills);
        ReadMonsters(monsters);
    }

    /// <summary>Reads a file whose sections are tables of texts: number, Japanese, English, or several lines of each.</summary>
    void ReadTexts(string file, Func<string, Text[]?> tableOf)
    {
        foreach (TableText.Row row in Table(file)) PutLines(row, tableOf(row.Section));
    }

    static void PutLines(TableText.Row row, Text[]? table) => Put(row, table ?? throw NoTable(row), lines: (row.Count - 1) / 2);

    static FormatException NoTable(TableText.Row row) => row.Error($"[{row.Section}] belongs to no table");

    /// <summary>Puts a text into the place of a table that the line begins with.</summary>
    static void Put(TableText.Row row, Text[] table, int column = 1, int lines = 1) => Put(row, row.Int(0), table, column, lines);

    /// <summary>The same for another place. Of a text of several lines all Japanese ones stand first.</summary>
    static void Put(TableText.Row row, int number, Text[] table, int column, int lines = 1)
    {
        int at = number * lines;
        if (at < 0 || at + lines > table.Length) throw row.Error($"the table has no number {number}, but room for 0 to {table.Length / lines - 1}");
        if (!string.IsNullOrEmpty(table[at].Ja)) throw row.Error($"number {number} stands here twice");
        for (int i = 0; i < lines; i++) table[at + i] = row.Both(column + i, column + lines + i);
    }
}
