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

    /// <summary>The numbered buttons, with which lists and menus cover their entries.</summary>
    public const int KEY_DIR_0 = 14, KEY_DIR_1 = 15, KEY_DIR_2 = 16, KEY_DIR_3 = 17, KEY_DIR_4 = 18,
        KEY_DIR_5 = 19, KEY_DIR_6 = 20, KEY_DIR_7 = 21, KEY_DIR_8 = 22, KEY_DIR_9 = 23, KEY_DIR_10 = 24,
        KEY_DIR_11 = 25, KEY_DIR_12 = 26, KEY_DIR_13 = 27, KEY_DIR_14 = 28, KEY_DIR_15 = 29, KEY_DIR_16 = 30,
        KEY_DIR_17 = 31, KEY_DIR_18 = 32, KEY_DIR_19 = 33, KEY_DIR_20 = 34, KEY_DIR_21 = 35, KEY_DIR_22 = 36,
        KEY_DIR_23 = 37, KEY_DIR_24 = 38, KEY_DIR_25 = 39, KEY_DIR_26 = 40, KEY_DIR_27 = 41, KEY_DIR_28 = 42,
        KEY_DIR_29 = 43, KEY_DIR_30 = 44, KEY_DIR_31 = 45;

    public const int KEY_DIR_MENU = 46;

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
    public const long _KEY_DIR_SC_UP = 1L << KEY_DIR_SC_UP, _KEY_DIR_SC_DN = 1L << KEY_DIR_SC_DN;
    public const long _KEY_DIR_0 = 1L << KEY_DIR_0, _KEY_DIR_1 = 1L << KEY_DIR_1, _KEY_DIR_2 = 1L << KEY_DIR_2,
        _KEY_DIR_3 = 1L << KEY_DIR_3, _KEY_DIR_4 = 1L << KEY_DIR_4, _KEY_DIR_5 = 1L << KEY_DIR_5,
        _KEY_DIR_6 = 1L << KEY_DIR_6, _KEY_DIR_7 = 1L << KEY_DIR_7, _KEY_DIR_8 = 1L << KEY_DIR_8,
        _KEY_DIR_9 = 1L << KEY_DIR_9, _KEY_DIR_10 = 1L << KEY_DIR_10, _KEY_DIR_11 = 1L << KEY_DIR_11,
        _KEY_DIR_12 = 1L << KEY_DIR_12, _KEY_DIR_13 = 1L << KEY_DIR_13, _KEY_DIR_14 = 1L << KEY_DIR_14,
        _KEY_DIR_15 = 1L << KEY_DIR_15, _KEY_DIR_16 = 1L << KEY_DIR_16, _KEY_DIR_17 = 1L << KEY_DIR_17,
        _KEY_DIR_18 = 1L << KEY_DIR_18, _KEY_DIR_19 = 1L << KEY_DIR_19, _KEY_DIR_20 = 1L << KEY_DIR_20,
        _KEY_DIR_21 = 1L << KEY_DIR_21, _KEY_DIR_22 = 1L << KEY_DIR_22, _KEY_DIR_23 = 1L << KEY_DIR_23,
        _KEY_DIR_24 = 1L << KEY_DIR_24, _KEY_DIR_25 = 1L << KEY_DIR_25, _KEY_DIR_26 = 1L << KEY_DIR_26,
        _KEY_DIR_27 = 1L << KEY_DIR_27, _KEY_DIR_28 = 1L << KEY_DIR_28, _KEY_DIR_29 = 1L << KEY_DIR_29,
        _KEY_DIR_30 = 1L << KEY_DIR_30, _KEY_DIR_31 = 1L << KEY_DIR_31;
    public const long _KEY_DIR_MENU = 1L << KEY_DIR_MENU, _KEY_DIR_MOVE = 1L << KEY_DIR_MOVE;
}
