// On-screen buttons: rectangles that act as keys. A screen requests its buttons again in every step, while it draws;
// the fingers of the next step are tested against them, and a button that is not requested again is gone.
namespace Tollmire.Input;

public sealed partial class InputControls
{
    /// <summary>No side of a button is smaller than this, unless the screen asks for its exact size.</summary>
    const int SmallestSide = 64;

    struct Button
    {
        public static readonly Button None = new() { Number = -1 };

        public bool Placed;
        /// <summary>The rectangle in pixels of the visible area.</summary>
        public int X, Y, Width, Height;
        /// <summary>What was cut off at the left and at the top.</summary>
        public int CutX, CutY;
        /// <summary>Its number among the buttons of the key cursor (-1: none of them), and its kind there.</summary>
        public int Number, Tag;
        /// <summary>KEY_ON_PROC and its siblings.</summary>
        public int Handler;

        /// <summary>The right and the lower edge belong to it.</summary>
        public readonly bool Contains(int x, int y) => Placed && x >= X && x <= X + Width && y >= Y && y <= Y + Height;
    }

    readonly Button[] sys_button_key = MakeButtons();

    static Button[] MakeButtons()
    {
        var buttons = new Button[KEY_DIR_MAX];
        Array.Fill(buttons, Button.None);
        return buttons;
    }

    /// <summary>The slot has not been requested in this step yet and ends with it.</summary>
    readonly bool[] sys_req_release_req = new bool[KEY_DIR_MAX];

    /// <summary>Number and kind for the key cursor, taken by the next request.</summary>
    public int sys_key_req_num = -1, sys_key_req_tag;

    /// <summary>1 when a screen placed a menu button (kind 1): then the key cursor serves the menu.</summary>
    public int dim_key_flg;

    /// <summary>
    /// Places a button in a slot for this step, in the coordinates in which the screen draws. Without a place
    /// (-1 for all four) it takes the button away.
    /// </summary>
    public void sys_key_req_sub(int key_dir, int x = -1, int y = -1, int szx = -1, int szy = -1,
        int ana_x = 0, int ana_y = 0, int draw_prog = 0, int proc_prog = 0)
    {
        switch (key_dir)
        {
            case AwaitRequests:
                Array.Fill(sys_req_release_req, true);
                return;
            case ReleaseAwaited:
                for (int slot = 0; slot < KEY_DIR_MAX; slot++)
                    if (sys_req_release_req[slot]) Release(slot);
                break;
            case int.MaxValue: // no button, only an end to the number and the kind
                break;
            default:
                sys_req_release_req[key_dir] = false;
                if (x == -1 && y == -1 && szx == -1 && szy == -1) Release(key_dir);
                else Place(key_dir, x + (int)draw.draw_ofx, y + (int)draw.draw_ofy, szx, szy, proc_prog);
                break;
        }
        sys_key_req_num = -1;
        sys_key_req_tag = 0;
    }

    void Place(int slot, int x, int y, int width, int height, int handler)
    {
        int cutX = Math.Max(0, -sys.screen_ofx - x), cutY = Math.Max(0, -sys.screen_ofy - y);
        sys_button_key[slot] = new()
        {
            Placed = true,
            X = x + cutX, Y = y + cutY, Width = width - cutX, Height = height - cutY,
            CutX = cutX, CutY = cutY,
            Number = sys_key_req_num, Tag = sys_key_req_tag, Handler = handler,
        };
    }

    void Release(int slot)
    {
        sys_req_release_req[slot] = false;
        if (slot == KEY_DIR_MOVE) StopStick();
        if (slot is >= KEY_DIR_ANA_ALL and <= KEY_DIR_ANA_ALL4)
            analog_gage_x_w[slot - KEY_DIR_ANA_ALL] = analog_gage_y_w[slot - KEY_DIR_ANA_ALL] = 0;
        LetGo(slot);
        sys_on_key_buff &= ~data.key_idx_flg_tbl[slot];
        sys_button_key[slot] = Button.None;
    }

    /// <summary>Places a button, widened to a size that a finger can hit.</summary>
    public void sys_key_req(int key_dir, int x, int y, int szx, int szy, int draw_prog, int proc_prog)
    {
        if (app.sys_key_req_hosei_flg != 0)
        {
            Widen(ref x, ref szx);
            Widen(ref y, ref szy);
        }
        sys_key_req_sub(key_dir, x, y, szx, szy, 0, 0, draw_prog, proc_prog);
    }

    /// <summary>The whole screen is one button.</summary>
    public void PlaceScreenButton(int slot) =>
        sys_key_req(slot, -sys.screen_ofx, -sys.screen_ofy, sys.screen_width, sys.screen_height, KEY_DRAW_PROC, KEY_ON_PROC);

    static void Widen(ref int start, ref int length)
    {
        if (length is < 1 or >= SmallestSide) return;
        start -= (SmallestSide - length) / 2;
        length = SmallestSide;
    }

    /// <summary>The button under a point, the lowest slot first; -1 none.</summary>
    int touch_posi_key_chk(int x, int y)
    {
        for (int slot = 0; slot < KEY_DIR_MAX; slot++)
            if (sys_button_key[slot].Contains(x, y)) return slot;
        return -1;
    }

    /// <summary>Takes all buttons away and starts the key cursor afresh.</summary>
    public void sys_key_work_init()
    {
        touch_ctrl_init();
        ClearButtonBits();
        Array.Fill(sys_button_key, Button.None);
        InitKeyCursor();
    }

    /// <summary>Lets go of all buttons but leaves them where they are.</summary>
    public void sys_key_req_init()
    {
        touch_ctrl_init();
        StopStick();
        ClearButtonBits();
        sys_key_req_wait = 0;
    }

    /// <summary>The lowest numbered button in a key word, -1 none.</summary>
    public int get_sc_key_idx(long key)
    {
        long[] bits = data.sc_key_tbl;
        for (int i = 0; i < bits.Length; i++)
            if ((key & bits[i]) != 0) return i;
        return -1;
    }
}
