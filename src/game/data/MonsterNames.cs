// What monsters are called, from monsters.txt.
namespace Tollmire.Data;

public sealed partial class GameData
{
    public readonly string[] monster_name_tbl = new string[222], e_monster_name_tbl = new string[222];

    void ReadMonsterNames()
    {
        foreach (TableText.Row row in TableText.Read("monsters.txt"))
        {
            Pair(row, monster_name_tbl, e_monster_name_tbl);
            monster_dat_tbl2[row.Int(0)] = BattleColumns(row);
        }
    }
}
