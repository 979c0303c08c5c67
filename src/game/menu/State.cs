// Working state of the menus. Many screens share these fields, so each sets what it uses when it opens.
namespace Tollmire;

public sealed partial class GameLib
{
    /// <summary>1: the screen was opened from the title.</summary>
    public sbyte title_jump;

    /// <summary>Caption of the open screen.</summary>
    public string menu_title = "";

    /// <summary>The cursor: chosen place, number of places, places in a row, direction and wrapping.</summary>
    public int selNum, selMax, selXlen, selVec, selLoopMode;

    /// <summary>1: the screen shows no caption.</summary>
    public sbyte menu_title_cancel;

    /// <summary>Frames in which a screen still slides in or out; choices wait meanwhile. And 1 when the screen over the title has gone.</summary>
    public int menu_act_time;
    public sbyte title_menu_end_flg;

    /// <summary>Page of the option screen: 0 options, 1 settings.</summary>
    public short sub_menu_flg;

    /// <summary>Cursors of nested screens: main menu, group, entry of the System screen, save slot.</summary>
    public int selMnu, selGrp, selSys, menu_sel;

    /// <summary>Chosen option and the first one shown.</summary>
    public int selOpt, selOptSta;

    /// <summary>Step and counter of the open screen.</summary>
    public sbyte genFlg;
    public int genCnt;

    /// <summary>The list on screen: row texts, entry numbers and their count.</summary>
    public readonly string[] menu_one_page_data = Enumerable.Repeat("", 450).ToArray();
    public readonly short[] shop_item_list = new short[450];
    public short mnuMax;
    public readonly short[] have_item_list = new short[450];
    public short have_item_list_max;

    /// <summary>Where the use of an item or skill stands; what is used, by whom, and steps until it works.</summary>
    public sbyte item_use_mode;
    public short use_item_num = -1, use_item_chr = -1, use_item_wait_cnt;

    /// <summary>Cursors: among the members that it is used on, and of the order to do so.</summary>
    public int selUse, selOdr;

    /// <summary>Members on the list, and the one on show.</summary>
    public int player_max, show_chr;
}
