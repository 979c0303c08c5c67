// Difficulty, battles with rules of their own, and what followers do for each other. Difficulty: Easy, Normal, Hard, Expert.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>Percent of an enemy's HP, MP and two magic parameters,</summary>
    public readonly int[] game_lv_late = [60, 100, 150, 200];

    /// <summary>of the level that everything is compared with,</summary>
    public readonly int[] slv_late = [60, 100, 135, 150];

    /// <summary>of strength and defense,</summary>
    public readonly int[] game_lv_def_late = [70, 100, 135, 150];

    /// <summary>and of agility.</summary>
    public readonly int[] game_lv_spd_late = [70, 100, 120, 140];

    /// <summary>Who calls whom: enemy and monster. Everybody else calls monster 30.</summary>
    public readonly int[][] y_mon_idx_tbl = [[4, 217], [6, 218]];

    /// <summary>The second kind of call brings one of these.</summary>
    public readonly int[] y_mon_idx_tbl2 = [208, 209, 210, 211, 212];

    /// <summary>Enemies that give up at so many hit points.</summary>
    public readonly short[][] kyousei_end_btl_emy_no_tbl = [[203, 10], [205, 10]];

    /// <summary>Battles without a result screen: pairs of group and mode; 999 = no battle.</summary>
    public readonly short[] non_result_btl_no = [164, 0, 165, 0, 999, 0, 999, 0, 999, 0, 166, 1, 167, 1, 168, 1, 169, 1];

    /// <summary>Effect codes of skills that nobody may repeat at once.</summary>
    public readonly int[] non_repeat_effect_list = [84, 32, 202, 92, 60, 161, 31, 99, 159, 147, 156, 150, 227, 139, 103, 41, 141, 35];

    /// <summary>State counters that a lengthening skill lengthens.</summary>
    public readonly byte[] enchou_kouka_tbl = [7, 8, 9, 10, 11, 12, 14, 17, 18, 19, 20, 21, 22, 24, 25, 26, 28, 30, 33, 34, 35, 37, 38];
}
