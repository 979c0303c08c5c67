// Letters that the player types. While a screen takes them, the keys that write do nothing else.
using Tollmire.Host;

namespace Tollmire.Input;

public sealed partial class InputControls
{
    /// <summary>A screen has asked for letters; and their keys write until the last of them is let go.</summary>
    bool takesLetters, writes;

    /// <summary>What was typed in this step; '\b' takes a letter away. Empty unless the screen takes letters.</summary>
    public string Typed { get; private set; } = "";

    /// <summary>To be called by a screen while it draws, like the placing of its buttons. The next letter appears at this place.</summary>
    public void TakeLetters(int x, int y, int width, int height)
    {
        takesLetters = !CabinetInUse;
        if (takesLetters) host.Controls.TakesLetters = new((int)(draw.view_x + (x + draw.draw_ofx) * draw.view_scale),
            (int)(draw.view_y + (y + draw.draw_ofy) * draw.view_scale), (int)(width * draw.view_scale), (int)(height * draw.view_scale));
    }

    void ReadLetters()
    {
        Typed = takesLetters ? host.Controls.Typed : "";
        if (!takesLetters) host.Controls.TakesLetters = null;
        writes = takesLetters || writes && HoldsWritingKey();
        takesLetters = false;
        if (Typed != "") icade_btn_on_cnt = InUse;
    }

    /// <summary>Whether a key that could also play the gamepad does so now. Enter always does.</summary>
    bool Plays(Key key) => !writes || key == Key.Enter;

    bool HoldsWritingKey()
    {
        foreach (ref readonly Control control in padControls.AsSpan())
            if (host.Controls.Held(control.Letter) || host.Controls.Held(control.ThirdKey) || control.OtherKey != Key.Enter && host.Controls.Held(control.OtherKey)) return true;
        return false;
    }
}
