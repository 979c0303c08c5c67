namespace Tollmire.Data;

// Quests: their order on the quest screen and their texts.
public sealed partial class GameData
{
    /// <summary>Quest numbers in the order of the quest screen: 67 of the main story, then the others.</summary>
    public readonly short[] quest_narabi_tbl =
    [
        .. Each<short>(67, place => (short)(place + 2)),
        69, 70, 82, 71, 83, 72, 84, 73, 85, 74, 86, 75, 87, 76, 88, 77,
        78, 89, 79, 90, 80, 91, 81, 92, 93, 94, 95, 96, 97, 98, 99,
    ];

    /// <summary>Hunting quests: quest, its state flag, kills needed, the flag that counts them, monster. There is none.</summary>
    public readonly short[,] sub_quest_mon_cnt = new short[0, 0];
}
