// What monsters are called, from monsters.txt.
namespace Tollmire.Data;

public sealed partial class GameData
{
    public readonly Text[] monster_name_tbl = new Text[222];

    /// <summary>
    /// Has to run before ReadMonsterRecords, which copies the first six columns of each
    /// monster_dat_tbl2 row stored here.
    /// </summary>
    void ReadMonsterNames()
    {
        foreach (TableText.Row row in TableText.Read("monsters.txt"))
        {
            Put(row, monster_name_tbl);
            monster_dat_tbl2[row.Int(0)] = BattleColumns(row);
        }
    }
}
