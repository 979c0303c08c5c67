namespace Tollmire.App;

/// <summary>
/// The application frame: start-up, the frame loop, the game step and its phases, records and saves,
/// random numbers and whole-number arithmetic.
/// </summary>
public sealed partial class AppFrame(gameSystem game) : Subsystem(game)
{
    /// <summary>What the application is busy with.</summary>
    public GamePhase gamPha { get; private set; }

    /// <summary>The next step runs this phase.</summary>
    public void GoTo(GamePhase phase) => gamPha = phase;

    /// <summary>What the screen is busy with, in the bits below.</summary>
    public int sys_window_flg { get; private set; }

    public void BusyWith(int marks) => sys_window_flg |= marks;
    public void DoneWith(int marks) => sys_window_flg &= ~marks;
    public void BusyWithNothingBut(int marks) => sys_window_flg = marks;

    /// <summary>These last for one step, unless they are set again.</summary>
    public const int MessageWaits = 0x001, CanWalk = 0x010, EventHolds = 0x100;

    /// <summary>These stay. A screen is a menu, a list, a result or the loading picture.</summary>
    public const int Starting = 0x002, TitleOpens = 0x004, ScreenOpen = 0x020;

    /// <summary>Steps during which the screen-wide button is held back.</summary>
    public int syswindow_key_on_wait { get; private set; }

    /// <summary>The buttons on the screen are hidden.</summary>
    public bool key_spr_not_draw { get; private set; }

    public void HideButtons() => key_spr_not_draw = true;
    public void ShowButtons() => key_spr_not_draw = false;

    /// <summary>Frames that stay black.</summary>
    public byte back_draw_cnt { get; private set; }

    /// <summary>Another program has the screen for a moment.</summary>
    public void StayBlack(byte frames) => back_draw_cnt = frames;
}
