// What others may look at, and only this room changes.
namespace Tollmire.App;

public sealed partial class AppFrame
{
    /// <summary>Frames of the game; it stands still in dialogs and while the game loads.</summary>
    public int sysTim { get; private set; }

    public short not_flip_cnt_w { get; private set; }

    /// <summary>Number of the loading sequence that runs, 0 none.</summary>
    sbyte get_res_mode;

    /// <summary>Set on a first start: no system save was found.</summary>
    public bool gamIniFlg { get; private set; }

    /// <summary>The saved game as it stood at the last save or load.</summary>
    readonly short[] mem_hensu = new short[8000];

    readonly sbyte[] mem_flg = new sbyte[2000];

    /// <summary>1 from a load until the map has been entered.</summary>
    byte game_load_flg;

    /// <summary><see cref="Caption"/> asked for (-1 none) and the one shown, left and right.</summary>
    int sftKeyNum, sftKeyNum2;

    public int dia_sub_str_col_num { get; private set; }
}
