// Quests: their order on the quest screen, and their texts from quests.txt.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>Quest numbers in the order of the quest screen: 68 of the main story, then the others as quests.txt has them.</summary>
    public short[] quest_narabi_tbl { get; private set; } = [];

    /// <summary>Hunts: quest, its state flag, kills needed, the flag that counts them, monster.</summary>
    public short[,] sub_quest_mon_cnt = new short[0, 0];

    /// <summary>Saved games count monsters for the quests from this one on. The columns behind its texts name the monster, and how many.</summary>
    public const int FirstHunt = 94, MonsterOfHunt = 15, KillsOfHunt = 16;

    public static bool IsHunt(TableText.Row row) => row.Int(0) >= FirstRequest && row.Count > MonsterOfHunt;

    /// <summary>Titles. Numbers without a quest have a blank, an empty or a marked one.</summary>
    public readonly Text[] quest_name_tbl = Each(133, NoQuest);

    /// <summary>
    /// Quests of the story have three lines. The others have eight: client, place, three lines of request, reward, and two empty ones.
    /// </summary>
    public readonly Text[][] quest_setumei_tbl = Each(133, NoLines);

    /// <summary>Where a quest of the story goes on: the map of the world marks it. 0 in no single place.</summary>
    public readonly short[] quest_place = new short[133];

    const int FirstStory = 1, LastQuest = 117, LinesOfRequest = 8;

    /// <summary>From this one on they are side quests: somebody asks for something.</summary>
    public const int FirstRequest = 69;

    /// <summary>How many quests of the story there are: they come first in the log.</summary>
    public const int StoryQuests = FirstRequest - FirstStory;

    static Text NoQuest(int quest) => quest switch
    {
        0 => new("未使用", "Unused"),
        >= 97 and <= 108 or >= 129 => new("", ""),
        _ => new(" ", " "),
    };

    static Text[] NoLines(int quest) => Same(quest is >= FirstRequest and <= 93 or >= 109 ? 8 : 3, new Text("", ""));

    void ReadQuests()
    {
        List<TableText.Row> rows = Table("quests.txt");
        TableText.EachNumberOnce(rows);
        int place = StoryQuests;
        quest_narabi_tbl = Each(StoryQuests + rows.Count(row => row.Int(0) >= FirstRequest), number => (short)(FirstStory + number));
        foreach (TableText.Row row in rows)
        {
            int quest = row.Int(0), lines = quest < FirstRequest ? 3 : 6;
            if ((uint)quest > LastQuest) throw row.Error($"saved games know quests up to {LastQuest}");
            quest_name_tbl[quest] = row.Both(1, 2);
            if (quest < FirstRequest && !row.Empty(3 + 2 * lines)) quest_place[quest] = row.Short(3 + 2 * lines);
            if (quest >= FirstRequest) (quest_narabi_tbl[place++], quest_setumei_tbl[quest]) = ((short)quest, Same(LinesOfRequest, new Text("", "")));
            for (int i = 0; i < lines; i++) quest_setumei_tbl[quest][i] = row.Both(3 + i, 3 + lines + i);
        }
        ReadHunts([.. rows.Where(IsHunt)]);
    }

    void ReadHunts(List<TableText.Row> rows)
    {
        sub_quest_mon_cnt = new short[rows.Count, 5];
        for (int i = 0; i < rows.Count; i++)
        {
            int quest = rows[i].Int(0);
            if (quest < FirstHunt) throw rows[i].Error($"saved games count monsters for quests from {FirstHunt} on");
            short[] hunt = [(short)quest, (short)(flg_quests + quest), rows[i].Short(KillsOfHunt),
                (short)(flg_hunts + quest - FirstHunt), (short)Monsters.Find(rows[i], rows[i].Cell(MonsterOfHunt))];
            for (int column = 0; column < hunt.Length; column++) sub_quest_mon_cnt[i, column] = hunt[column];
        }
    }
}
