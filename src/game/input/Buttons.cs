// On-screen buttons: rectangles that act as keys. A screen requests its buttons again in every step, while it draws;
// the fingers of the next step are tested against them, and a button that is not requested again is gone.
namespace Tollmire.Input;

public sealed partial class InputControls
{
    /// <summary>A finger finds every button as if none of its sides were smaller than this, where no other button is.</summary>
    const int FingerSize = 64;

    struct Button
    {
        public bool Placed;
        /// <summary>The rectangle in pixels of the visible area.</summary>
        public int X, Y, Width, Height;
        /// <summary>What was cut off at the left and at the top.</summary>
        public int CutX, CutY;

        /// <summary>The right and the lower edge belong to it.</summary>
        public readonly bool Contains(int x, int y) => Placed && x >= X && x <= X + Width && y >= Y && y <= Y + Height;

        public readonly bool IsNear(int x, int y)
        {
            int aside = Math.Max(0, FingerSize - Width) / 2, above = Math.Max(0, FingerSize - Height) / 2;
            return Placed && x >= X - aside && x <= X + Width + aside && y >= Y - above && y <= Y + Height + above;
        }
    }

    readonly Button[] sys_button_key = new Button[KEY_DIR_MAX];

    /// <summary>The slot has not been requested in this step yet and ends with it.</summary>
    readonly bool[] sys_req_release_req = new bool[KEY_DIR_MAX];

    /// <summary>Places a button in a slot for this step, in the coordinates in which the screen draws.</summary>
    public void PlaceButton(int slot, int x, int y, int width, int height)
    {
        (x, y) = (x + (int)draw.draw_ofx, y + (int)draw.draw_ofy);
        int cutX = Math.Max(0, -sys.screen_ofx - x), cutY = Math.Max(0, -sys.screen_ofy - y);
        sys_button_key[slot] = new()
        {
            Placed = true,
            X = x + cutX, Y = y + cutY, Width = width - cutX, Height = height - cutY,
            CutX = cutX, CutY = cutY,
        };
        sys_req_release_req[slot] = false;
    }

    /// <summary>The whole screen is one button.</summary>
    public void PlaceScreenButton(int slot) => PlaceButton(slot, -sys.screen_ofx, -sys.screen_ofy, sys.screen_width, sys.screen_height);

    /// <summary>Nobody shall press what has been placed so far: something lies over it.</summary>
    public void TakeButtonsAway() => Array.Fill(sys_req_release_req, true);

    /// <summary>At the end of a step: lets go of the buttons that were not placed in it.</summary>
    public void ReleaseOldButtons()
    {
        for (int slot = 0; slot < KEY_DIR_MAX; slot++)
            if (sys_req_release_req[slot]) Release(slot);
    }

    void Release(int slot)
    {
        sys_req_release_req[slot] = false;
        if (slot == KEY_DIR_MOVE) StopStick();
        if (slot is >= KEY_DIR_ANA_ALL and <= KEY_DIR_ANA_ALL4)
            analog_gage_x_w[slot - KEY_DIR_ANA_ALL] = analog_gage_y_w[slot - KEY_DIR_ANA_ALL] = 0;
        LetGo(slot);
        sys_on_key_buff &= ~data.key_idx_flg_tbl[slot];
        sys_button_key[slot] = default;
    }

    /// <summary>The button under a point, or else close to it, the lowest slot first; -1 none.</summary>
    int touch_posi_key_chk(int x, int y)
    {
        for (int slot = 0; slot < KEY_DIR_MAX; slot++)
            if (sys_button_key[slot].Contains(x, y)) return slot;
        for (int slot = 0; slot < KEY_DIR_MAX; slot++)
            if (sys_button_key[slot].IsNear(x, y)) return slot;
        return -1;
    }
}
