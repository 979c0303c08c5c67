namespace Tollmire.App;

/// <summary>
/// The application frame: start-up, the frame loop, the game step and its phases, records and saves,
/// random numbers and whole-number arithmetic.
/// </summary>
public sealed partial class AppFrame(gameSystem game) : Subsystem(game)
{
    /// <summary>
    /// What the screen is busy with. 0x001 a message waits for a key, 0x010 the player can walk and 0x100 an event
    /// holds the field last for one step; 0x002 start, 0x004 title set-up and 0x020 a menu or a loading screen stay.
    /// </summary>
    public int sys_window_flg;

    /// <summary>Steps during which the screen-wide button is held back.</summary>
    public int syswindow_key_on_wait;

    /// <summary>Not 0: the buttons on the screen are hidden.</summary>
    public int key_spr_not_draw;

    /// <summary>Frames that stay black.</summary>
    public byte back_draw_cnt;
}
