using Tollmire.Data;

namespace Tollmire.Content;

/// <summary>The places of saved games that have a name: saved.txt among the game's tables.</summary>
sealed class SavedPlaces
{
    public Dictionary<string, int> Variables { get; } = [];
    public Dictionary<string, int> Flags { get; } = [];

    /// <summary>How many places a variable takes, by the first one. A number in three of them is a large one.</summary>
    public Dictionary<int, int> Many { get; } = [];

    public SavedPlaces()
    {
        foreach (TableText.Row row in TableText.Read("saved.txt"))
        {
            if (row.Section != "flags") Many[row.Int("no")] = row.Int("many");
            if (!(row.Section == "flags" ? Flags : Variables).TryAdd(row.Cell("name").ToString(), row.Int("no")))
                throw row.Error($"{row.Cell("name")} stands here twice");
        }
    }
}
