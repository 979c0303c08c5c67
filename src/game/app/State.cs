namespace Tollmire;

/// <summary>
/// The game's working state. Each subsystem declares its own fields in its own folder;
/// these are the frame's: phases, clocks, the saved game and the random streams.
/// </summary>
public sealed partial class GameLib
{
    /// <summary>Set to N, the next N + 1 steps run within the same frame and only the last is seen.</summary>
    public short not_flip_cnt;

    /// <summary>Pulses still to be given to the player's hands.</summary>
    public int vib_cnt;

    /// <summary>Start of the play clock, and the time of a pause that it has yet to skip (0 none), in milliseconds.</summary>
    public long startGameTime, suspendTime;

    /// <summary>Figure that walks while the game loads: 1 to 3, 0 not chosen yet.</summary>
    public byte now_loading_type;

    /// <summary>Set on a first start: no system save was found.</summary>
    public bool gamIniFlg2;

    /// <summary>Script variables and script flags: together they are a saved game.</summary>
    public readonly short[] scr_hensu = new short[8000];
    public readonly sbyte[] scr_flg = new sbyte[2000];

    /// <summary>The system save: settings and lasting values by item number.</summary>
    public readonly sbyte[] sys_save = new sbyte[256];

    /// <summary>The points record; its first two words are the balance, low half first.</summary>
    public readonly short[] kakin_hensu = new short[20];

    /// <summary>Passing buffer for records and files: use what it holds at once.</summary>
    public readonly sbyte[] any_buff = new sbyte[524288];

    /// <summary>1 once the equipment tables are guarded against damage.</summary>
    public sbyte keep_data_chk_start;
}
