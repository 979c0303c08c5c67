using Tollmire.Data;

namespace Tollmire.Content;

/// <summary>The places of saved games that have a name: saved.txt among the game's tables.</summary>
sealed class SavedPlaces
{
    public Dictionary<string, int> Variables { get; } = [];
    public Dictionary<string, int> Flags { get; } = [];

    public SavedPlaces()
    {
        foreach (TableText.Row row in TableText.Read("saved.txt"))
            if (!(row.Section == "flags" ? Flags : Variables).TryAdd(row.Cell("name").ToString(), row.Int("no"))) throw row.Error($"{row.Cell("name")} stands here twice");
    }
}
