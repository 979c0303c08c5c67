// Quests: their order on the quest screen, and their texts from quests.txt.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>Quest numbers in the order of the quest screen: 67 of the main story, then the others.</summary>
    public readonly short[] quest_narabi_tbl =
    [
        2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16, 17, 18, 19, 20, 21,
        22, 23, 24, 25, 26, 27, 28, 29, 30, 31, 32, 33, 34, 35, 36, 37, 38, 39, 40, 41,
        42, 43, 44, 45, 46, 47, 48, 49, 50, 51, 52, 53, 54, 55, 56, 57, 58, 59, 60, 61,
        62, 63, 64, 65, 66, 67, 68,
        69, 70, 82, 71, 83, 72, 84, 73, 85, 74, 86, 75, 87, 76, 88, 77,
        78, 89, 79, 90, 80, 91, 81, 92, 93, 94, 95, 96, 97, 98, 99,
    ];

    /// <summary>Hunting quests: quest, its state flag, kills needed, the flag that counts them, monster. There is none.</summary>
    public readonly short[,] sub_quest_mon_cnt = new short[0, 0];

    /// <summary>Titles. Numbers without a quest have a blank, an empty or a marked one.</summary>
    public readonly Text[] quest_name_tbl = Each(133, NoQuest);

    /// <summary>
    /// Quests of the story have three lines. The others have eight: client, place, three lines of request, reward, and two empty ones.
    /// </summary>
    public readonly Text[][] quest_setumei_tbl = Each(133, NoLines);

    const int FirstRequest = 69;

    static Text NoQuest(int quest) => quest switch
    {
        < 2 => new("未使用", "Unused"),
        >= 97 and <= 108 or >= 129 => new("", ""),
        _ => new(" ", " "),
    };

    static Text[] NoLines(int quest) => Same(quest is >= FirstRequest and <= 93 or >= 109 ? 8 : 3, new Text("", ""));

    void ReadQuests()
    {
        foreach (TableText.Row row in TableText.Read("quests.txt"))
        {
            int quest = row.Int(0), lines = quest < FirstRequest ? 3 : 6;
            quest_name_tbl[quest] = row.Both(1, 2);
            for (int i = 0; i < lines; i++) quest_setumei_tbl[quest][i] = row.Both(3 + i, 3 + lines + i);
        }
    }
}
