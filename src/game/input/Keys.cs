// The numbers of the on-screen button slots and the bits of the key words, known by name in the whole game.
global using static Tollmire.Input.Keys;

namespace Tollmire.Input;

/// <summary>
/// A button slot (<c>KEY_DIR_UP</c>) is a row of the button table; a key bit (<c>_KEY_DIR_UP</c>, 1 &lt;&lt; slot)
/// is its place in the key words. Touching a diagonal slot sets the two direction bits, not its own.
/// </summary>
public static class Keys
{
    public const int KEY_DIR_UP = 0, KEY_DIR_UP_R = 1, KEY_DIR_UP_L = 2;
    public const int KEY_DIR_DOWN = 3, KEY_DIR_DOWN_R = 4, KEY_DIR_DOWN_L = 5;
    public const int KEY_DIR_RIGHT = 6, KEY_DIR_LEFT = 7;

    /// <summary>The left and the right soft key.</summary>
    public const int KEY_DIR_SOFT1 = 8, KEY_DIR_SOFT2 = 9;
    public const int KEY_DIR_SELECT = 10, KEY_DIR_CANCEL = 11;

    /// <summary>Page up and page down.</summary>
    public const int KEY_DIR_SC_UP = 12, KEY_DIR_SC_DN = 13;

    /// <summary>The numbered buttons, with which lists and menus cover their entries.</summary>
    public const int KEY_DIR_0 = 14, KEY_DIR_1 = 15, KEY_DIR_2 = 16, KEY_DIR_3 = 17, KEY_DIR_4 = 18,
        KEY_DIR_5 = 19, KEY_DIR_6 = 20, KEY_DIR_7 = 21, KEY_DIR_8 = 22, KEY_DIR_9 = 23, KEY_DIR_10 = 24,
        KEY_DIR_11 = 25, KEY_DIR_12 = 26, KEY_DIR_13 = 27, KEY_DIR_14 = 28, KEY_DIR_15 = 29, KEY_DIR_16 = 30,
        KEY_DIR_17 = 31, KEY_DIR_18 = 32, KEY_DIR_19 = 33, KEY_DIR_20 = 34, KEY_DIR_21 = 35, KEY_DIR_22 = 36,
        KEY_DIR_23 = 37, KEY_DIR_24 = 38, KEY_DIR_25 = 39, KEY_DIR_26 = 40, KEY_DIR_27 = 41, KEY_DIR_28 = 42,
        KEY_DIR_29 = 43, KEY_DIR_30 = 44, KEY_DIR_31 = 45;

    public const int KEY_DIR_MENU = 46, KEY_DIR_ASTER = 47, KEY_DIR_SHARP = 48;

    /// <summary>The on-screen stick.</summary>
    public const int KEY_DIR_MOVE = 49;

    /// <summary>The gauges: bars whose button also tells where the finger is.</summary>
    public const int KEY_DIR_ANA_ALL = 50, KEY_DIR_ANA_ALL2 = 51, KEY_DIR_ANA_ALL3 = 52, KEY_DIR_ANA_ALL4 = 53;
    public const int KEY_SENSOR_INIT = 54;

    /// <summary>A slot without a key bit.</summary>
    public const int KEY_DIR_ALL = 55;

    /// <summary>How many slots screens can use.</summary>
    public const int KEY_DIR_MAX = 56;

    // Second names of slots that a screen uses for one thing.
    public const int KEY_DIR_ITEM = 44, KEY_MODE_CHG = 27, KEY_PAUSE = 26, KEY_MANUVA = 25, KEY_LADDER = 24, KEY_WAZA = 9;

    public const long _KEY_DIR_UP = 1L << KEY_DIR_UP, _KEY_DIR_UP_R = 1L << KEY_DIR_UP_R, _KEY_DIR_UP_L = 1L << KEY_DIR_UP_L;
    public const long _KEY_DIR_DOWN = 1L << KEY_DIR_DOWN, _KEY_DIR_DOWN_R = 1L << KEY_DIR_DOWN_R, _KEY_DIR_DOWN_L = 1L << KEY_DIR_DOWN_L;
    public const long _KEY_DIR_RIGHT = 1L << KEY_DIR_RIGHT, _KEY_DIR_LEFT = 1L << KEY_DIR_LEFT;
    public const long _KEY_DIR_SOFT1 = 1L << KEY_DIR_SOFT1, _KEY_DIR_SOFT2 = 1L << KEY_DIR_SOFT2;
    public const long _KEY_DIR_SELECT = 1L << KEY_DIR_SELECT, _KEY_DIR_CANCEL = 1L << KEY_DIR_CANCEL;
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
    public const long _KEY_DIR_MENU = 1L << KEY_DIR_MENU, _KEY_DIR_ASTER = 1L << KEY_DIR_ASTER, _KEY_DIR_SHARP = 1L << KEY_DIR_SHARP;
    public const long _KEY_DIR_MOVE = 1L << KEY_DIR_MOVE;
    public const long _KEY_DIR_ANA_ALL = 1L << KEY_DIR_ANA_ALL, _KEY_DIR_ANA_ALL2 = 1L << KEY_DIR_ANA_ALL2,
        _KEY_DIR_ANA_ALL3 = 1L << KEY_DIR_ANA_ALL3, _KEY_DIR_ANA_ALL4 = 1L << KEY_DIR_ANA_ALL4;
    public const long _KEY_SENSOR_INIT = 1L << KEY_SENSOR_INIT;

    public const long _KEY_DIR_ITEM = 1L << KEY_DIR_ITEM, _KEY_MODE_CHG = 1L << KEY_MODE_CHG, _KEY_PAUSE = 1L << KEY_PAUSE,
        _KEY_MANUVA = 1L << KEY_MANUVA, _KEY_LADDER = 1L << KEY_LADDER, _KEY_WAZA = 1L << KEY_WAZA;

    public const long DEF_KEY_UP = _KEY_DIR_UP, DEF_KEY_DOWN = _KEY_DIR_DOWN, DEF_KEY_RIGHT = _KEY_DIR_RIGHT, DEF_KEY_LEFT = _KEY_DIR_LEFT;

    /// <summary>All four directions.</summary>
    public const long DEF_KEY_MOVE = DEF_KEY_UP | DEF_KEY_DOWN | DEF_KEY_RIGHT | DEF_KEY_LEFT;

    /// <summary>The first twelve numbered buttons.</summary>
    public const long _KEY_DIR_NUM = 0x3FFC000;

    /// <summary>Instead of a slot: a button that can't be pressed.</summary>
    public const int NoSlot = -1;
}
