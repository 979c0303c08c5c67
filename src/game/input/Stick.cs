// Directions from an angle: the on-screen stick, and the stick of a gamepad.
namespace Tollmire.Input;

public sealed partial class InputControls
{
    /// <summary>Angles go round in 4096 steps. A straight direction takes this many of them, a diagonal the rest of a quarter.</summary>
    const int Turn = 4096, StraightSector = 607, Quarter = Turn / 4;

    /// <summary>Clockwise from the right, straight and diagonal in turn.</summary>
    static readonly long[] sectorKeys =
    [
        _KEY_DIR_RIGHT, _KEY_DIR_RIGHT | _KEY_DIR_DOWN, _KEY_DIR_DOWN, _KEY_DIR_DOWN | _KEY_DIR_LEFT,
        _KEY_DIR_LEFT, _KEY_DIR_LEFT | _KEY_DIR_UP, _KEY_DIR_UP, _KEY_DIR_UP | _KEY_DIR_RIGHT,
    ];

    /// <summary>Aslant a stick gives two directions. To this one it leans less: it leads only along a wall, and is not heard in menus.</summary>
    long aside;

    /// <summary>What is held, without that.</summary>
    public long Straight => joy & ~aside;

    /// <summary>It leans to the side, not up or down. A thumb trembles: this stays so until the other is clearly more.</summary>
    bool leansAcross;

    /// <summary>Direction bits of a stick that points there, y down.</summary>
    long StickKeys(int x, int y)
    {
        int across = Math.Abs(x), down = Math.Abs(y);
        leansAcross = leansAcross ? 5 * across > 4 * down : 4 * across > 5 * down;
        long keys = SectorKeys((sys.search_deg4096(0, 0, x, y) + StraightSector / 2) % Turn);
        aside = keys & (leansAcross ? _KEY_DIR_UP | _KEY_DIR_DOWN : _KEY_DIR_LEFT | _KEY_DIR_RIGHT);
        return keys;
    }

    /// <summary>Direction bits of an angle that grows clockwise and is 0 where the sector of the right begins.</summary>
    static long SectorKeys(int angle) => sectorKeys[angle / Quarter * 2 + (angle % Quarter < StraightSector ? 0 : 1)];

    /// <summary>The directions in which the on-screen stick points.</summary>
    public long analog_key_dir_flg { get; private set; }

    /// <summary>Its angle in 4096 steps, clockwise from the right; -1 while it points nowhere.</summary>
    public int key_deg { get; private set; } = -1;

    public void LetGoOfStick() => key_deg = -1;

    /// <summary>A direction of the stick that has not reached the key words yet.</summary>
    long old_key;

    /// <summary>The finger is back in the middle, and what the stick still gives counts for one step.</summary>
    bool stickInMiddle;

    void StopStick()
    {
        analog_key_dir_flg = 0;
        stickInMiddle = false;
    }

    /// <summary>The finger on the stick: its direction from the middle.</summary>
    void key_on_proc_ana(int x, int y)
    {
        ref readonly Button stick = ref sys_button_key[KEY_DIR_MOVE];
        int dx = x - (stick.X - stick.CutX + (stick.Width + stick.CutX) / 2);
        int dy = y - (stick.Y - stick.CutY + (stick.Height + stick.CutY) / 2);
        stickInMiddle = false;
        long distance = sys.get_sqrt((long)dx * dx + (long)dy * dy);
        if (distance > stick.Width)
        {
            StopStick();
            old_key = 0;
        }
        else if (distance < (japan ? 20 : 22))
        {
            // Back before anybody saw where it pointed: that is still told once.
            analog_key_dir_flg = old_key;
            old_key = 0;
            stickInMiddle = true;
        }
        else
        {
            key_deg = sys.search_deg4096(0, 0, dx, dy);
            analog_key_dir_flg = old_key = StickKeys(dx, dy);
        }
    }

    /// <summary>The stick stops when no finger is on it any more. What other fingers hold is theirs.</summary>
    void WatchStick()
    {
        ref readonly Button stick = ref sys_button_key[KEY_DIR_MOVE];
        if (!stick.Placed || analog_key_dir_flg == 0) return;
        if (last_move_chk(stick.X, stick.Y, stick.X + stick.Width, stick.Y + stick.Height)) return;
        StopStick();
        sys_on_key_buff &= ~_KEY_DIR_MOVE;
    }
}
