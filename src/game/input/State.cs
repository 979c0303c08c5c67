// Working state of the controls: the key words, soft keys, lists and pages.
namespace Tollmire;

public sealed partial class GameLib
{
    // The key words of this step, as sets of the bits in Keys.

    /// <summary>Keys held.</summary>
    public long joy;
    /// <summary><see cref="joy"/> as it was read in the step before, before any blanking.</summary>
    public long joyOld;
    /// <summary>Keys that went down in this step.</summary>
    public long joyNowTrg;
    /// <summary>What screens act on: buttons let go while held, the Back and Menu keys, presses of pad and keyboard.</summary>
    public long joyTrg;
    /// <summary>Key repeat: the press, and then the held keys again and again.</summary>
    public long joyCnt;
    /// <summary>The held keys that the repeat is timing.</summary>
    public long joy_mem;
    /// <summary>Steps of blanked keys still to come; the last of them lets the keys through.</summary>
    public long joy_wait;

    // Soft keys, left and right.

    /// <summary><see cref="Caption"/> asked for (-1 none) and the one shown, left and right.</summary>
    public int sftKeyChg, sftKeyChg2;

    /// <summary>The button that changes between touch and stick is on the screen; and the steps to wait after a change.</summary>
    public bool key_pad_chg_draw;
    public short pad_chg_wait;
}
