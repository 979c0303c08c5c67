// Working state of event scripts and messages.
namespace Tollmire;

public sealed partial class GameLib
{
    /// <summary>The system dialog: open or not, its age in frames, and the smaller texts below its own.</summary>
    public int dialogFlg, diaTim;
    public string diaSubStr = "";
    public readonly string[] dia_sub_str = ["", "", "", "", ""];
    public int dia_sub_str_col_num;

    /// <summary>The script of the current map: the common part, then the map's own. Commands write their work variables into it.</summary>
    public readonly byte[] scr_data = new byte[140000];

    /// <summary>Read position of the commands, -1 while no script runs.</summary>
    public int scr_idx = -1;

    /// <summary>How many calls are in progress.</summary>
    public int ret_cnt;

    /// <summary>A variable or flag has changed: who stands on the map is to be looked up again.</summary>
    public bool chrMakChk;

    /// <summary>A message number above 65535, handed from one command to the next.</summary>
    public int scr_work32;

    /// <summary>1 lets scripts write every variable and flag, not only the open ranges.</summary>
    public sbyte scr_unprotect_flg;

    /// <summary>Parameters that the last table hit hands to the next command.</summary>
    public readonly int[] makParDat = new int[64];
    public int makParCnt;
    public sbyte set_par_flg;

    /// <summary>Place in its list of the character that matched last, -1 for none.</summary>
    public int chkChrHit;

    /// <summary>Characters and ways of the last look at the character table: position of the entry, 0 when it doesn't hold.</summary>
    public readonly int[] makFlgIdx = new int[180];
    public short makFlgCnt;
    public readonly int[] makWorpIdx = new int[120];
    public short makWorpCnt;

    /// <summary>The character of the running event, and the story event of the current map (9999 none).</summary>
    public int eve_chr_num;
    public int map_msg_eve;

    /// <summary>Scripted moves are under way.</summary>
    public sbyte chr_mov_flg;

    /// <summary>Colour and picture of the item that was named last; picture -1: none.</summary>
    public int item_col_idx, item_col_idx2 = -1;
}
