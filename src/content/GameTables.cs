using Tollmire.Data;

namespace Tollmire.Content;

/// <summary>What the game's own tables have, so that maps and scripts ask for nothing else.</summary>
static class GameTables
{
    /// <summary>Whoever asks here names these among its code.</summary>
    public static readonly string[] Sources =
        ["src/content/GameTables.cs", "src/game/data/items.txt", "src/game/data/monster_groups.txt", "src/game/data/events.txt", "src/game/data/quests.txt"];

    /// <summary>The first item of each group: things, weapons, armour, accessories, key items.</summary>
    static readonly int[] firsts = [0, 115, 175, 245, 295];

    static readonly HashSet<int> items = [.. TableText.Read("items.txt").Select(row => row.Int(0))];
    static readonly HashSet<int> monsterGroups = [.. TableText.Read("monster_groups.txt").Select(row => row.Int(0))];
    static readonly HashSet<(int, int)> events = [.. TableText.Read("events.txt").Select(row => (row.Int(0), row.Int(1)))];

    /// <summary>Their titles.</summary>
    public static IReadOnlyDictionary<int, Text> Quests { get; } = TableText.Read("quests.txt").ToDictionary(row => row.Int(0), row => row.Both(1, 2));

    public static bool HasItem(int item) => items.Contains(item);
    public static bool HasMonsterGroup(int group) => monsterGroups.Contains(group);

    /// <summary>The events that begin by themselves: on which map, and their numbers.</summary>
    public static IReadOnlySet<(int Map, int Event)> Events => events;

    /// <summary>Texts and boxes name an item by its group and its place in there.</summary>
    public static (int Group, int Index) PlaceOf(int item)
    {
        int group = Array.FindLastIndex(firsts, first => first <= item);
        return (group, item - firsts[group]);
    }

    public static bool HasItem(int group, int index) =>
        (uint)group < firsts.Length && index >= 0 && firsts[group] + index is var item && PlaceOf(item) == (group, index) && HasItem(item);
}
