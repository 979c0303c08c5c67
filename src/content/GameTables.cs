using Tollmire.Data;

namespace Tollmire.Content;

/// <summary>What the game's own tables have, so that maps and scripts ask for nothing else.</summary>
static class GameTables
{
    /// <summary>Whoever asks here names these among its code.</summary>
    public static readonly string[] Sources =
        ["src/content/GameTables.cs",
            "src/game/data/Items.cs", "src/game/data/items.txt", "src/game/data/monster_groups.txt",
            "src/game/data/events.txt", "src/game/data/saved.txt", "src/game/data/quests.txt"];

    // Read when first asked: a static field that can't be read would tell nobody in which line.
    static readonly Lazy<IReadOnlyDictionary<string, int>> items = new(() => new RowNames("item", TableText.Read("items.txt")).Numbers);
    static readonly Lazy<HashSet<int>> monsterGroups = new(() => [.. TableText.Read("monster_groups.txt").Select(row => row.Int(0))]);
    static readonly Lazy<Dictionary<int, string[]>> formations = new(() => ByNumber("monster_groups.txt", row => row.Section == "formations",
        row => row.Cell(1).ToString().Split(',', StringSplitOptions.TrimEntries).Where(name => name != "-").ToArray()));
    static readonly Lazy<HashSet<(int, int)>> events = new(() => [.. TableText.Read("events.txt").Select(row => (row.Int(0), row.Int(1)))]);
    static readonly Lazy<SavedPlaces> saved = new(() => new());

    static readonly Lazy<Dictionary<int, Text>> quests = new(() => ByNumber("quests.txt", _ => true, row => row.Both(1, 2)));

    /// <summary>Titles of the quests.</summary>
    public static IReadOnlyDictionary<int, Text> Quests => quests.Value;

    static readonly Lazy<Dictionary<int, int>> hunts =
        new(() => ByNumber("quests.txt", GameData.IsHunt, row => row.Int(GameData.KillsOfHunt)));

    /// <summary>A number that stands there twice is told by the table's own rules, and not by everybody who asks for it.</summary>
    static Dictionary<int, T> ByNumber<T>(string file, Func<TableText.Row, bool> counts, Func<TableText.Row, T> value) =>
        TableText.Read(file).Where(counts).DistinctBy(row => row.Int(0)).ToDictionary(row => row.Int(0), value);

    /// <summary>The quests that ask for monsters, and for how many.</summary>
    public static IReadOnlyDictionary<int, int> Hunts => hunts.Value;

    /// <summary>The items by their names.</summary>
    public static IReadOnlyDictionary<string, int> Items => items.Value;

    public static bool HasMonsterGroup(int group) => monsterGroups.Value.Contains(group);

    /// <summary>Who always comes in a group, as battles count them; nobody when chance decides.</summary>
    public static IReadOnlyList<string> FormationOf(int group) => formations.Value.GetValueOrDefault(group, []);

    /// <summary>The places of saved games by their names.</summary>
    public static SavedPlaces Saved => saved.Value;

    /// <summary>The events that begin by themselves: on which map, and their numbers.</summary>
    public static IReadOnlySet<(int Map, int Event)> Events => events.Value;
}
