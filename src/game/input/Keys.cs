// The numbers of the on-screen button slots and the bits of the key words, known by name in the whole game.
global using static Tollmire.Input.Keys;

namespace Tollmire.Input;

/// <summary>A button slot (<c>KEY_DIR_0</c>) has its key bit (<c>_KEY_DIR_0</c>, 1 &lt;&lt; slot) in the key words.</summary>
public static class Keys
{
    /// <summary>The left and the right soft key.</summary>
    public const int KEY_DIR_SOFT1 = 8, KEY_DIR_SOFT2 = 9;
    public const int KEY_DIR_SELECT = 10;

    /// <summary>Page up and page down.</summary>
    public const int KEY_DIR_SC_UP = 12, KEY_DIR_SC_DN = 13;

    /// <summary>The numbered buttons, with which lists and menus cover their entries: 32 that follow each other from here on.</summary>
    public const int KEY_DIR_0 = 14, KEY_DIR_1 = 15, KEY_DIR_2 = 16, KEY_DIR_3 = 17, KEY_DIR_4 = 18, KEY_DIR_6 = 20,
        KEY_DIR_10 = 24, KEY_DIR_11 = 25, KEY_DIR_14 = 28, KEY_DIR_15 = 29, KEY_DIR_21 = 35;

    /// <summary>It does nothing, and lies over buttons that must not be pressed yet.</summary>
    public const int KEY_DIR_SLEEPS = 48;

    /// <summary>The on-screen stick.</summary>
    public const int KEY_DIR_MOVE = 49;

    /// <summary>The gauges: bars whose button also tells where the finger is.</summary>
    public const int KEY_DIR_ANA_ALL = 50, KEY_DIR_ANA_ALL2 = 51, KEY_DIR_ANA_ALL3 = 52, KEY_DIR_ANA_ALL4 = 53;

    /// <summary>How many slots there are, and a button that can't be pressed.</summary>
    public const int KEY_DIR_MAX = 56, NoSlot = -1;

    public const long _KEY_DIR_UP = 0x1, _KEY_DIR_DOWN = 0x8, _KEY_DIR_RIGHT = 0x40, _KEY_DIR_LEFT = 0x80;

    /// <summary>All four directions.</summary>
    public const long DEF_KEY_MOVE = _KEY_DIR_UP | _KEY_DIR_DOWN | _KEY_DIR_RIGHT | _KEY_DIR_LEFT;

    public const long _KEY_DIR_SOFT1 = 1L << KEY_DIR_SOFT1, _KEY_DIR_SOFT2 = 1L << KEY_DIR_SOFT2, _KEY_DIR_SELECT = 1L << KEY_DIR_SELECT;
    public const long _KEY_DIR_0 = 1L << KEY_DIR_0, _KEY_DIR_1 = 1L << KEY_DIR_1, _KEY_DIR_2 = 1L << KEY_DIR_2, _KEY_DIR_3 = 1L << KEY_DIR_3,
        _KEY_DIR_4 = 1L << KEY_DIR_4, _KEY_DIR_10 = 1L << KEY_DIR_10, _KEY_DIR_15 = 1L << KEY_DIR_15, _KEY_DIR_21 = 1L << KEY_DIR_21;
    public const long _KEY_DIR_MOVE = 1L << KEY_DIR_MOVE;
}
