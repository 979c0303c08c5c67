namespace Tollmire;

/// <summary>The game's working state. Each subsystem declares its own fields in its own folder.</summary>
public sealed partial class GameLib
{
    /// <summary>Application phase.</summary>
    public int gamPha;

    /// <summary>Script variables and script flags: together they are a saved game.</summary>
    public readonly short[] scr_hensu = new short[8000];
    public readonly sbyte[] scr_flg = new sbyte[2000];

    /// <summary>The system save: settings and lasting values by item number.</summary>
    public readonly sbyte[] sys_save = new sbyte[256];
}
