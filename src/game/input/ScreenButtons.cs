// What screens ask about their buttons, and how a button answers the player: it looks different under the mouse, under
// the cursor of the keys and while it is pressed.
using Tollmire.App;
using Tollmire.Host;

namespace Tollmire.Input;

public sealed partial class InputControls
{
    /// <summary>The button was pressed and let go.</summary>
    public bool Tapped(int slot) => (joyTrg & 1L << slot) != 0;

    public bool Held(int slot) => (joy & 1L << slot) != 0;

    /// <summary>A finger is on one of them.</summary>
    public bool HoldsButton(int finger) => fingerButton[finger] != NoSlot;

    /// <summary>The mouse is over it, or it is pressed.</summary>
    public bool IsPointedAt(int slot) => IsUnderMouse(slot) || Held(slot);

    public bool IsUnderMouse(int slot) => slot == buttonUnderMouse;

    /// <summary>Which of some buttons the mouse rests on, counted from the first of them; -1 none.</summary>
    public int LitAmong(int first, int count) => buttonUnderMouse >= first && buttonUnderMouse < first + count ? buttonUnderMouse - first : -1;

    /// <summary>Where the finger is that holds a gauge, in the coordinates in which the screen draws.</summary>
    public (int X, int Y) OnGauge(int slot) =>
        (analog_gage_x_w[slot - KEY_DIR_ANA_ALL] - sys.screen_ofx, analog_gage_y_w[slot - KEY_DIR_ANA_ALL] - sys.screen_ofy);

    /// <summary>The button under the mouse, and where on the screen that is. There is none while the player uses keys or fingers.</summary>
    int buttonUnderMouse = NoSlot, mouseX, mouseY;
    (float X, float Y)? mouseBefore;
    bool mouseInUse, mouseMoves, mouseLeads;

    /// <summary>The mouse has moved to it, with no button held: a cursor may follow. One that only rests there leaves the cursor to the keys.</summary>
    public bool MouseComesTo(int slot) => mouseMoves && slot == buttonUnderMouse;

    /// <summary>
    /// It lies there with no button held, has moved since the player used keys, and has not just come into the window: a cursor may stand there.
    /// </summary>
    public bool MouseRestsOn(int slot) => mouseLeads && !Down(0) && slot == buttonUnderMouse;

    /// <summary>Where it lay when a key was pressed last; null once it has been moved away from there.</summary>
    (float X, float Y)? mouseLay;

    /// <summary>Nobody knows where it is: outside, or the window has just got another size.</summary>
    bool mouseIsLost;

    /// <summary>The desk trembles below whoever presses keys, and the mouse with it: that takes no cursor away from them.</summary>
    bool OnlyTrembles((float X, float Y)? mouse)
    {
        const float Pixels = 6;
        mouseIsLost |= mouse == null && (mouseBefore ?? mouseLay) != null;
        if (newPress != NoButton) mouseLay = mouse ?? mouseLay ?? (mouseIsLost ? default((float, float)) : null);    // anywhere, until it turns up again
        if (mouse is not var (x, y)) return mouseLay != null && !mouseInUse;
        if (mouseIsLost && mouseLay != null) mouseLay = mouse;          // it lies where it turns up again
        mouseIsLost = false;
        if (mouseLay is not var (lastX, lastY) || Down(0)
            || Math.Max(Math.Abs(x - lastX), Math.Abs(y - lastY)) > Pixels * draw.view_scale) mouseLay = null;
        return mouseLay != null;
    }

    void WatchMouse()
    {
        (float X, float Y)? mouse = host.Controls.Pointer;
        if (OnlyTrembles(mouse)) mouse = mouseBefore;
        mouseMoves = mouse != mouseBefore && mouseBefore != null && !Down(0);
        if (mouse != mouseBefore) mouseInUse = true;
        else if (icade_joy_mem != 0 || TouchedBeside(mouse)) mouseInUse = false;
        mouseLeads = mouseInUse && (mouseLeads || mouseMoves);
        mouseBefore = mouse;
        bool presses = Down(0) && !HoldsButton(0);      // elsewhere: no button would hear it
        if (mouse is var (x, y)) (mouseX, mouseY) = ((int)((x - draw.view_x) / draw.view_scale), (int)((y - draw.view_y) / draw.view_scale));
        buttonUnderMouse = mouseInUse && !presses && mouse != null ? touch_posi_key_chk(mouseX, mouseY) : NoSlot;
    }

    /// <summary>A finger has come down: where there is a mouse, too, its cursor would take back what the finger chose.</summary>
    bool TouchedBeside((float X, float Y)? mouse)
    {
        foreach (Touch touch in host.Controls.Touches)
            if (touch.Phase == TouchPhase.Began && (touch.X, touch.Y) != mouse) return true;
        return false;
    }

    /// <summary>
    /// Places a button and draws its window as the player sees it: <paramref name="chosen"/> under the cursor of the keys,
    /// <paramref name="dim"/> when it can't be pressed. The mouse lights it, unless a cursor is seen elsewhere in its list.
    /// Its caption and pictures follow the look that comes back. What a click has just opened may have another button in the same slot:
    /// that one is neither pressed nor lit.
    /// </summary>
    public ButtonLook DrawButton(int slot, int x, int y, int width, int height, bool chosen = false, bool dim = false, int colour = 1, bool lights = true)
    {
        if (slot != NoSlot) PlaceButton(slot, x, y, width, height);
        bool pressed = !dim && slot != NoSlot && Held(slot) && (end_off_key & 1L << slot) == 0;
        bool lit = lights && slot != NoSlot && slot == buttonUnderMouse && sys_button_key[slot].IsNear(mouseX, mouseY);
        var (style, light) = pressed ? (WindowStyle.Lit, 60) : chosen ? (WindowStyle.Cursor, dim ? 60 : 100)
            : dim ? (0, 60) : lit ? (WindowStyle.Lit, 80) : (0, 100);
        draw.window_draw(x, y, width, height, WindowStyle.Framed | style, colour, light);
        return new(dim ? TextColour.Grey : pressed || chosen ? TextColour.Yellow : TextColour.White, dim ? 50 : 100, pressed ? 2 : 0);
    }

    /// <summary>The same with a caption in its middle, in letters of its own size.</summary>
    public void DrawButton(int slot, string caption, int x, int y, int width, int height,
        bool chosen = false, bool dim = false, int colour = 1, bool lights = true, int letters = AppFrame.TextSize)
    {
        ButtonLook look = DrawButton(slot, x, y, width, height, chosen, dim, colour, lights);
        using var size = draw.Letters(letters);
        draw.CaptionWithin(width - 8, caption, x + width / 2, y + (height - draw.font_size) / 2 + look.Lower, look.Colour);
    }
}

/// <summary>What the caption and the pictures of a button take from its state: colour, brightness in percent, pixels by which they sink.</summary>
public readonly record struct ButtonLook(int Colour, int Light, int Lower);
