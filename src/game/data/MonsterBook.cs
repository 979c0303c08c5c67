// The monster book, from monster_book.txt: its chapters, what those who have a page wrote there, and where they live.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>By monster: its parting words, or nothing.</summary>
    public Text[] parting_words { get; private set; } = [];

    readonly List<(int Picture, Text Name)> kindsOfMonsters = [];
    MonsterChapter[]? monsterBook;

    void ReadMonsterBook()
    {
        parting_words = Same(Monsters.Count, new Text("", ""));
        foreach (TableText.Row row in Table("monster_book.txt"))
            switch (row.Section)
            {
                case "kinds": kindsOfMonsters.Add((row.Int(0), row.Both(1, 2))); break;
                case "lines": Put(row, Monsters.Find(row, row.Cell(0)), parting_words, 1); break;
                default: throw NoTable(row);
            }
    }

    /// <summary>The chapters in their order.</summary>
    public MonsterChapter[] MonsterBook => monsterBook ??= [.. kindsOfMonsters.Select(kind => new MonsterChapter(kind.Name, OfKind(kind.Picture)))];

    /// <summary>Whose pictures begin with the same number, the weakest first.</summary>
    short[] OfKind(int picture) =>
        [.. from no in Enumerable.Range(0, Monsters.Count) where (Monster(no).Image & 0xFF) == picture orderby Monster(no).Level select (short)no];

    /// <summary>It stands in a group, so that one can meet it.</summary>
    public bool CanBeMet(int monster)
    {
        foreach (short[] group in monster_group_tbl)
            if (group.AsSpan(0, 4).Contains((short)monster)) return true;
        return false;
    }

    /// <summary>
    /// Where one meets it again and again: points of the picture of the world, and cells of the open country.
    /// Who only waits for the story lives nowhere.
    /// </summary>
    public (Point2D[] Cells, int[] Points) HomesOf(int monster)
    {
        int[] areas = [.. Enumerable.Range(0, map_monster_group_tbl.Length).Where(area => LivesIn(monster, area))];
        return ([.. areas.SelectMany(area => areaCells[area])], [.. areas.SelectMany(area => areaPoints[area]).Distinct()]);
    }

    bool LivesIn(int monster, int area)
    {
        foreach (short group in map_monster_group_tbl[area])
            if (monster_group_tbl[group].AsSpan(0, 4).Contains((short)monster)) return true;
        return false;
    }

    /// <summary>By encounter area: the middle of each piece of its ground in the open country, and the places to which it belongs.</summary>
    readonly Point2D[][] areaCells = Times<Point2D>(50);
    readonly int[][] areaPoints = Times<int>(50);

    void ReadWhere(TableText.Row row, int area)
    {
        if (!row.Empty("cell"))
        {
            short[] cells = row.Shorts("cell");
            if (cells.Length % 2 != 0) throw row.Error("a cell needs two numbers");
            areaCells[area] = new Point2D[cells.Length / 2];
            for (int piece = 0; piece < areaCells[area].Length; piece++) areaCells[area][piece] = new(cells[2 * piece], cells[2 * piece + 1]);
        }
        string where = row.Text(row["where"]);
        if (where == "") return;
        bool openCountry = false;
        var points = new List<int>();
        foreach (string name in where.Split(", "))
        {
            int place = PlaceCalled(name, row);
            if (place > 0) points.Add(place - 1);
            openCountry |= place == 0;
        }
        if (openCountry == row.Empty("cell")) throw row.Error("an area has a cell when it lies in the open country, and only then");
        areaPoints[area] = [.. points];
    }

    int PlaceCalled(string name, TableText.Row row)
    {
        for (int place = 0; place < map_str.Length; place++)
            if (map_str[place].En == name) return place;
        throw NoPlace(name, row);
    }

    TableException NoPlace(string name, TableText.Row row) =>
        row.Error($"there is no place {name}", name, map_str.Select(each => each.En).Where(each => each is { Length: > 0 }));
}

/// <summary>A chapter of the monster book: everybody of one kind, the weakest first.</summary>
public sealed record MonsterChapter(Text Name, short[] Monsters);
