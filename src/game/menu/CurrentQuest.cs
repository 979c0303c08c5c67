// What the party is on: saved games tell it, the map of the world, and the log of quests.
namespace Tollmire.Menu;

public sealed partial class Menus
{
    /// <summary>From here on a flag for each quest: 0 unknown, 1 in progress, 2 done, 3 to be done again.</summary>
    public const int QuestStates = flg_quests;

    const int InProgress = 1;

    /// <summary>All quests that the party has heard of, in the order of the log: those of the story, or the requests.</summary>
    public IEnumerable<short> KnownQuests(bool requests) =>
        (requests ? data.quest_narabi_tbl.Skip(Data.GameData.StoryQuests)
            : data.quest_narabi_tbl.Take(Data.GameData.StoryQuests)).Where(quest => app.scr_flg[QuestStates + quest] != 0);

    /// <summary>How many of these there are, or how many of them have been done, also those that can be done again.</summary>
    public int get_quest_num(bool done, bool requests) => KnownQuests(requests).Count(quest => !done || !IsInProgress(quest));

    /// <summary>The quests of the main story that are in progress.</summary>
    public IEnumerable<short> CurrentQuests => KnownQuests(requests: false).Where(IsInProgress);

    bool IsInProgress(short quest) => app.scr_flg[QuestStates + quest] == InProgress;

    /// <summary>The newest of them, -1 none: an errand within a longer one is what the party is on. Of requests it is the first.</summary>
    public int get_now_quest(bool requests = false) =>
        requests ? KnownQuests(requests).FirstOrDefault(IsInProgress, (short)-1) : CurrentQuests.LastOrDefault((short)-1);
}
