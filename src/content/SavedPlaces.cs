using Tollmire.Data;

namespace Tollmire.Content;

/// <summary>The places of saved games that have a name: saved.txt among the game's tables.</summary>
sealed class SavedPlaces
{
    public Dictionary<string, int> Variables { get; } = [];
    public Dictionary<string, int> Flags { get; } = [];

    /// <summary>Variables that hold one number in three places.</summary>
    public HashSet<int> Large { get; } = [];

    public SavedPlaces()
    {
        foreach (TableText.Row row in TableText.Read("saved.txt"))
        {
            if (row.Section != "flags" && row.Int("many") == 3) Large.Add(row.Int("no"));
            if (!(row.Section == "flags" ? Flags : Variables).TryAdd(row.Cell("name").ToString(), row.Int("no"))) throw row.Error($"{row.Cell("name")} stands here twice");
        }
    }
}
