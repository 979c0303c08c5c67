// What the frame keeps: clocks, the record in memory, and how far a start or a load has come.
namespace Tollmire.App;

public sealed partial class AppFrame
{
    /// <summary>Frames of the game; it stands still in dialogs and while the game loads.</summary>
    public int sysTim { get; private set; }

    /// <summary>Set to N, the next N + 1 steps run within the same frame and only the last is seen.</summary>
    public short not_flip_cnt { get; private set; }
    public short not_flip_cnt_w { get; private set; }

    /// <summary>What is done in the next steps is not seen: the screen shows what comes of it.</summary>
    public void Hide(int steps) => not_flip_cnt = (short)steps;

    /// <summary>Start of the play clock, and the time of a pause that it has yet to skip (0 none), in milliseconds.</summary>
    long startGameTime, suspendTime;

    /// <summary>Figure that walks while the game loads: 1 to 3, 0 not chosen yet.</summary>
    byte now_loading_type;

    public void ForgetLoadingFigure() => now_loading_type = 0;

    /// <summary>Frames for which the loading picture still stands after a battle.</summary>
    int genCnt;

    /// <summary>Number of the loading sequence that runs, 0 none; and the place among the 12 of all teams whose battle model is loaded next.</summary>
    sbyte get_res_mode;
    byte ply_fbx_load_idx;

    /// <summary>Set on a first start: no system save was found.</summary>
    public bool gamIniFlg { get; private set; }
    public bool gamIniFlg2 { get; private set; }

    /// <summary>The player has been told what is told once.</summary>
    public void FirstStartIsTold() => gamIniFlg2 = false;

    /// <summary>The saved game as it stood at the last save or load.</summary>
    readonly short[] mem_hensu = new short[VariableCount];
    readonly sbyte[] mem_flg = new sbyte[FlagCount];

    /// <summary>The automatic save is one of the running game: "Continue" would go on with it.</summary>
    bool keptByItself;

    /// <summary>It is another game's, which has been moved to make room.</summary>
    bool beforeIsKept;

    /// <summary>The equipment tables are guarded against damage.</summary>
    bool keep_data_chk_start;
}
