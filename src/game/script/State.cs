namespace Tollmire;

/// <summary>Working state of event scripts and messages.</summary>
public sealed partial class GameLib
{
    /// <summary>The system dialog: open or not, its age in frames, its text and the smaller texts below.</summary>
    public int dialogFlg, diaTim;
    public string diaStr = "", diaSubStr = "";
    public readonly string[] dia_sub_str = ["", "", "", "", ""];
    public int dia_sub_str_col_num;

    /// <summary>1 while the dialog has been drawn in this step.</summary>
    public sbyte dialog_disp_flg;

    /// <summary>1 while the message history is shown.</summary>
    public byte rireki_disp_flg;
}
