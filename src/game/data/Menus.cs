// The words of menus and battles, from menus.txt.
namespace Tollmire.Data;

public sealed partial class GameData
{
    public readonly Text[] item_grp_str_tbl = new Text[4];
    public readonly Text[] main_menu_str_tbl = new Text[10];

    /// <summary>For each entry of the main menu a variable, and the least value that opens the entry. -1: it is always open.</summary>
    public readonly int[][] main_menu_lock_tbl = Times(10, -1, -1);

    public Text[] sys_menu_str_tbl { get; private set; } = [];

    /// <summary>Pictures of the entries of both menus, those of the System screen behind the others.</summary>
    public short[] fld_menu_idx_tbl { get; private set; } = [];

    public readonly Text[] sort_str_tbl = new Text[6];

    /// <summary>Parameters on the status screen and on the equipment screen, in the order of stat_idx_tbl and soubi_stat_idx_tbl.</summary>
    public readonly Text[] stat_str_tbl = new Text[6];
    public readonly Text[] soubi_str_tbl = new Text[6];

    /// <summary>Two lines about each topic of the help.</summary>
    public readonly Text[] help_head_setumei = new Text[2 * HelpChapters];

    /// <summary>Play records.</summary>
    public readonly Text[] rireki_str_tbl = new Text[Menu.RecordsScreen.MostRecords];

    public readonly Text[] btl_command_str = new Text[7];

    /// <summary>Name, rating and description of each tactic.</summary>
    public readonly Text[] tactics_str = new Text[5 * 3];

    /// <summary>Answers to the question whether to flee from a battle.</summary>
    public readonly Text[] esc_ask_str = new Text[2];

    /// <summary>Choices after a defeat: where one may flee, and where not.</summary>
    public readonly Text[] btl_death_msg = new Text[4];
    public readonly Text[] btl_death_msg2 = new Text[4];

    /// <summary>Two lines for each question that follows.</summary>
    public readonly Text[] btl_death_ask_msg = new Text[8];

    /// <summary>The button that shows the terms of use.</summary>
    public readonly Text[] eula_pp_str = new Text[1];

    /// <summary>Name input: buttons on the left and on the right, and those of the paged view.</summary>
    public readonly Text[] name_input_str_tbl = new Text[4];
    public readonly Text[] name_input_str2_tbl = new Text[4];
    public readonly Text[] name_input_str3_tbl = new Text[4];

    void ReadMenus()
    {
        const int Lock = 4;
        List<TableText.Row> rows = Table("menus.txt");
        sys_menu_str_tbl = new Text[rows.Count(row => row.Section == "system")];
        fld_menu_idx_tbl = new short[main_menu_str_tbl.Length + sys_menu_str_tbl.Length];
        foreach (TableText.Row row in rows)
        {
            if (row.Section is not ("main menu" or "system"))
            {
                PutLines(row, MenuTexts(row.Section));
                continue;
            }
            bool main = row.Section == "main menu";
            Put(row, main ? main_menu_str_tbl : sys_menu_str_tbl);
            fld_menu_idx_tbl[row.Int(0) + (main ? 0 : main_menu_str_tbl.Length)] = row.Short("picture");
            if (main && row.Count > Lock) main_menu_lock_tbl[row.Int(0)] = [row.Int(Lock), row.Int(Lock + 1)];
        }
    }

    Text[]? MenuTexts(string section) => section switch
    {
        "item groups" => item_grp_str_tbl,
        "sort orders" => sort_str_tbl,
        "status" => stat_str_tbl,
        "equipment" => soubi_str_tbl,
        "help chapters" => help_head,
        "help topics" => help_head_setumei,
        "records" => rireki_str_tbl,
        "battle commands" => btl_command_str,
        "flee or stay" => esc_ask_str,
        "tactics" => tactics_str,
        "defeat" => btl_death_msg,
        "defeat without escape" => btl_death_msg2,
        "defeat questions" => btl_death_ask_msg,
        "terms of use" => eula_pp_str,
        "name pages left" => name_input_str_tbl,
        "name pages right" => name_input_str2_tbl,
        "name paging" => name_input_str3_tbl,
        _ => null,
    };
}
