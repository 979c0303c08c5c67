// Letters that the player types. While a screen takes them, the keys that write do nothing else.
using Tollmire.Host;

namespace Tollmire.Input;

public sealed partial class InputControls
{
    /// <summary>A screen has asked for letters; and their keys write until the last of them is let go.</summary>
    bool takesLetters, writes;

    /// <summary>What was typed in this step; '\b' takes a letter away. Empty unless the screen takes letters.</summary>
    public string Typed { get; private set; } = "";

    /// <summary>Letters that may still change in the hands of an input method. The screen shows them where it takes letters.</summary>
    public string Unconfirmed => host.Controls.Unconfirmed;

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

    /// <summary>Whether a key plays now. Those that write don't while they write, and letters belong to a cabinet that types them.</summary>
    bool Plays(Key key) => !(writes && Writes(key)) && !(CabinetInUse && IsLetter(key));

    static bool IsLetter(Key key) => key is >= Key.A and <= Key.Z;
    static bool Writes(Key key) => IsLetter(key) || key is Key.Space or Key.Backspace;

    bool HoldsWritingKey()
    {
        foreach (Key[] keys in data.Controls.Keys)
            foreach (Key key in keys)
                if (Writes(key) && host.Controls.Held(key)) return true;
        return false;
    }
}
