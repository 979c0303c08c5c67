// What the party is on: saved games tell it, and the map of the world.
namespace Tollmire.Menu;

public sealed partial class Menus
{
    /// <summary>From here on a flag for each quest: 0 unknown, 1 in progress, 2 done, 3 to be done again.</summary>
    public const int QuestStates = 400;

    const int MainQuests = 67, InProgress = 1;

    /// <summary>The first quest of the main story that is in progress, -1 none.</summary>
    public int get_now_quest()
    {
        foreach (short quest in data.quest_narabi_tbl.AsSpan(0, MainQuests))
            if (app.scr_flg[QuestStates + quest] == InProgress) return quest;
        return -1;
    }
}
