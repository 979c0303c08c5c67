// The key words of this step, as sets of the bits in Keys, and the soft keys.
namespace Tollmire.Input;

public sealed partial class InputControls
{
    /// <summary>Keys held.</summary>
    public long joy { get; private set; }

    /// <summary><see cref="joy"/> as it was read in the step before, before any blanking.</summary>
    long joyOld;

    /// <summary>Keys that went down in this step.</summary>
    public long joyNowTrg { get; private set; }

    /// <summary>What screens act on: buttons let go while held, the Back and Menu keys, presses of pad and keyboard.</summary>
    public long joyTrg { get; private set; }

    /// <summary>Key repeat: the press, and then the held keys again and again.</summary>
    public long joyCnt { get; private set; }

    /// <summary>The held keys that the repeat is timing.</summary>
    long joy_mem;

    /// <summary>Keys that were held when something else began, and still are: they don't repeat.</summary>
    long heldBefore;

    /// <summary>Steps of blanked keys still to come; the last of them lets the keys through.</summary>
    long joy_wait;

    /// <summary><see cref="Caption"/> asked for in this step (-1 none) and the one shown: soft keys left and right.</summary>
    int sftKeyChg = -1, sftKeyChg2 = -1, sftKeyNum, sftKeyNum2;

    /// <summary>What the soft keys do: one of <see cref="Caption"/>.</summary>
    public readonly sbyte[] c_menu_return = new sbyte[2];

    /// <summary>1 while one of them goes back: then the Back key presses it.</summary>
    public readonly sbyte[] menu_return = new sbyte[2];

    /// <summary>The button that changes between touch and stick is on the screen; and the steps to wait after a change.</summary>
    public bool key_pad_chg_draw { get; private set; }
    public short pad_chg_wait { get; private set; }
}
