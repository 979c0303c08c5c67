// The words of menus and battles, from menus.txt.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>Digits for numbers that are written as text.</summary>
    public readonly string[] num_str_large = new string[10], e_num_str_large = new string[10];

    public readonly string[] item_grp_str_tbl = new string[4], e_item_grp_str_tbl = new string[4];
    public readonly string[] main_menu_str_tbl = new string[10], e_main_menu_str_tbl = new string[10];
    public readonly string[] sys_menu_str_tbl = new string[5], e_sys_menu_str_tbl = new string[5];
    public readonly string[] sort_str_tbl = new string[6], e_sort_str_tbl = new string[6];

    /// <summary>Parameters on the status screen and on the equipment screen, in the order of stat_idx_tbl and soubi_stat_idx_tbl.</summary>
    public readonly string[] stat_str_tbl = new string[6], e_stat_str_tbl = new string[6];
    public readonly string[] soubi_str_tbl = new string[6], e_soubi_str_tbl = new string[6];

    /// <summary>Two lines about each topic of the help.</summary>
    public readonly string[] help_head_setumei = new string[20], e_help_head_setumei = new string[20];

    /// <summary>Play records.</summary>
    public readonly string[] rireki_str_tbl = new string[9], e_rireki_str_tbl = new string[9];

    public readonly string[] btl_command_str = new string[7], e_btl_command_str = new string[7];

    /// <summary>Choices after a defeat: where one may flee, and where not.</summary>
    public readonly string[] btl_death_msg = new string[4], e_btl_death_msg = new string[4];
    public readonly string[] btl_death_msg2 = new string[4], e_btl_death_msg2 = new string[4];

    /// <summary>Two lines for each question that follows.</summary>
    public readonly string[] btl_death_ask_msg = new string[8], e_btl_death_ask_msg = new string[8];

    /// <summary>The button that shows the terms of use, and its version.</summary>
    public readonly string[] eula_pp_str = new string[2], e_eula_pp_str = new string[2];

    /// <summary>Monsters 999 to 1004, as long as they pretend to be boxes.</summary>
    public readonly string[] hako_name_tbl = new string[6], e_hako_name_tbl = new string[6];

    /// <summary>Name input: buttons on the left and on the right, and those of the paged view.</summary>
    public readonly string[] name_input_str_tbl = new string[4], e_name_input_str_tbl = new string[4];
    public readonly string[] name_input_str2_tbl = new string[4], e_name_input_str2_tbl = new string[4];
    public readonly string[] name_input_str3_tbl = new string[4], e_name_input_str3_tbl = new string[4];

    void ReadMenus()
    {
        foreach (TableText.Row row in TableText.Read("menus.txt"))
            switch (row.Section)
            {
                case "digits": Pair(row, num_str_large, e_num_str_large); break;
                case "item groups": Pair(row, item_grp_str_tbl, e_item_grp_str_tbl); break;
                case "main menu": Pair(row, main_menu_str_tbl, e_main_menu_str_tbl); break;
                case "system": Pair(row, sys_menu_str_tbl, e_sys_menu_str_tbl); break;
                case "sort orders": Pair(row, sort_str_tbl, e_sort_str_tbl); break;
                case "status": Pair(row, stat_str_tbl, e_stat_str_tbl); break;
                case "equipment": Pair(row, soubi_str_tbl, e_soubi_str_tbl); break;
                case "help topics": Pair(row, row.Int(0), 2, help_head_setumei, e_help_head_setumei, 1); break;
                case "records": Pair(row, rireki_str_tbl, e_rireki_str_tbl); break;
                case "battle commands": Pair(row, btl_command_str, e_btl_command_str); break;
                case "defeat": Pair(row, btl_death_msg, e_btl_death_msg); break;
                case "defeat without escape": Pair(row, btl_death_msg2, e_btl_death_msg2); break;
                case "defeat questions": Pair(row, row.Int(0), 2, btl_death_ask_msg, e_btl_death_ask_msg, 1); break;
                case "terms of use": Pair(row, eula_pp_str, e_eula_pp_str); break;
                case "wooden boxes": Pair(row, hako_name_tbl, e_hako_name_tbl); break;
                case "name pages left": Pair(row, name_input_str_tbl, e_name_input_str_tbl); break;
                case "name pages right": Pair(row, name_input_str2_tbl, e_name_input_str2_tbl); break;
                case "name paging": Pair(row, name_input_str3_tbl, e_name_input_str3_tbl); break;
                default: throw row.Error($"[{row.Section}] belongs to no table");
            }
    }
}
