// Working state of event scripts and messages.
namespace Tollmire;

public sealed partial class GameLib
{
    /// <summary>The system dialog: open or not, its age in frames, and the smaller texts below its own.</summary>
    public int dialogFlg;
    public string diaSubStr = "";

    /// <summary>A variable or flag has changed: who stands on the map is to be looked up again.</summary>
    public bool chrMakChk;

    /// <summary>1 lets scripts write every variable and flag, not only the open ranges.</summary>
    public sbyte scr_unprotect_flg;

    public int makParCnt;

    /// <summary>The character of the running event, and the story event of the current map (9999 none).</summary>
    public int eve_chr_num;
    public int map_msg_eve;

    /// <summary>Scripted moves are under way.</summary>
    public sbyte chr_mov_flg;

    /// <summary>Colour and picture of the item that was named last; picture -1: none.</summary>
    public int item_col_idx, item_col_idx2 = -1;
}
