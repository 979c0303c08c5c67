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
        /// <summary>So far beyond its sides a finger finds it, too, where no other button is.</summary>
        public int Around;

        /// <summary>The right and the lower edge belong to it.</summary>
        public readonly bool Contains(int x, int y) => Placed && x >= X && x <= X + Width && y >= Y && y <= Y + Height;

        public readonly bool IsNear(int x, int y) => Placed
            && Beyond(x, X, Width) <= Math.Max(Around, (FingerSize - Width) / 2) && Beyond(y, Y, Height) <= Math.Max(Around, (FingerSize - Height) / 2);

        public readonly int Distance(int x, int y) => Math.Max(Beyond(x, X, Width), Beyond(y, Y, Height));

        static int Beyond(int at, int side, int size) => Math.Max(0, Math.Max(side - at, at - side - size));
    }

    readonly Button[] sys_button_key = new Button[KEY_DIR_MAX];

    /// <summary>The slot has not been requested in this step yet and ends with it.</summary>
    readonly bool[] sys_req_release_req = new bool[KEY_DIR_MAX];

    /// <summary>Places a button in a slot for this step, in the coordinates in which the screen draws.</summary>
    public void PlaceButton(int slot, int x, int y, int width, int height, int around = 0)
    {
        (x, y) = (x + (int)draw.draw_ofx, y + (int)draw.draw_ofy);
        int cutX = Math.Max(0, -sys.screen_ofx - x), cutY = Math.Max(0, -sys.screen_ofy - y);
        sys_button_key[slot] = new()
        {
            Placed = true,
            X = x + cutX, Y = y + cutY, Width = width - cutX, Height = height - cutY,
            CutX = cutX, CutY = cutY, Around = around,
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

    /// <summary>The button under a point, the lowest slot first, or else the closest one near it; -1 none.</summary>
    int touch_posi_key_chk(int x, int y)
    {
        for (int slot = 0; slot < KEY_DIR_MAX; slot++)
            if (sys_button_key[slot].Contains(x, y)) return slot;
        int closest = -1;
        for (int slot = 0; slot < KEY_DIR_MAX; slot++)
            if (sys_button_key[slot].IsNear(x, y)
                && (closest == -1 || sys_button_key[slot].Distance(x, y) < sys_button_key[closest].Distance(x, y))) closest = slot;
        return closest;
    }
}
