namespace Tollmire.Data;

/// <summary>Every table of the game, in both languages: a file for each topic, long ones as text beside it.</summary>
public sealed partial class GameData : Subsystem
{
    public GameData(gameSystem game) : base(game)
    {
        ReadInterfaceTexts();
        ReadPeople();
        ReadPlaces();
        ReadItemTexts();
        ReadSkillTexts();
        ReadMonsterNames();
        ReadMonsterGroups();
        ReadTeamEffects();
        ReadOpening();
        ReadMenus();
        ReadOptions();
        ReadPrompts();
        ReadQuests();
        ReadJobs();
        ReadLotteryAndArena();
        ReadNotice();
        ReadPages();
        WriteNameKeys();
        ReadEvents();
        ReadCuts();
    }

    /// <summary>Puts a line of a text file into a table and its English twin: number, then both languages.</summary>
    static void Pair(TableText.Row row, string[] japanese, string[] english, int column = 1) =>
        Pair(row, row.Int(0), 1, japanese, english, column);

    /// <summary>The same for a text of several lines: all Japanese ones, then all English ones.</summary>
    static void Pair(TableText.Row row, int number, int lines, string[] japanese, string[] english, int column)
    {
        int at = number * lines;
        if (at < 0 || at + lines > japanese.Length) throw row.Error($"the table has no number {number}");
        if (japanese[at] is not null) throw row.Error($"number {number} stands here twice");
        for (int i = 0; i < lines; i++)
        {
            japanese[at + i] = row.Text(column + i);
            english[at + i] = row.Text(column + lines + i);
        }
    }
}
