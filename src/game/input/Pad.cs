// What the player presses. data/keys.txt says which keys and which buttons of the gamepad do the same.
using Tollmire.Host;

namespace Tollmire.Input;

public sealed partial class InputControls
{
    /// <summary>How far the stick has to be pushed, in thousandths.</summary>
    const int StickStart = 100;

    /// <summary>The cabinet controller is a keyboard that types one letter when a button goes down and another when it comes up.</summary>
    static readonly Key[] cabinetLetters =
    [
        Key.None, Key.None, Key.None, Key.None, Key.Y, Key.H, Key.U, Key.J, Key.I, Key.K, Key.O, Key.L,
        Key.None, Key.None, Key.None, Key.None, Key.T, Key.R, Key.F, Key.N, Key.M, Key.P, Key.G, Key.V,
    ];

    /// <summary>A key or a button for this is held, or has just gone down.</summary>
    internal bool Hears(Control control, bool down = false)
    {
        IControls controls = host.Controls;
        foreach (PadButton button in data.Controls.Buttons[(int)control])
            if (down ? controls.Pressed(button) : controls.Held(button)) return true;
        foreach (Key key in data.Controls.Keys[(int)control])
            if (Plays(key) && (down ? controls.Pressed(key) : controls.Held(key))) return true;
        return false;
    }

    /// <summary>Something that gives no key bit was pressed in this step.</summary>
    public bool Pressed(Control control) => !Deaf && Hears(control, down: true);

    /// <summary>The program was started for a cabinet, whose controller types letters.</summary>
    public bool HasCabinet { get; set; }

    bool CabinetInUse => app.sys_save[Setting.Cabinet] == 1;

    /// <summary>Where arrow keys, directional pad or stick point.</summary>
    long real_ana_key;

    void ReadDirections()
    {
        real_ana_key = 0;
        for (Control way = Control.Up; way <= Control.Left; way++)
            if (Hears(way)) real_ana_key |= icade_joy_tbl[(int)way];
        int x = (int)(host.Controls.Axis(PadAxis.LeftX) * 1000), y = (int)(host.Controls.Axis(PadAxis.LeftY) * 1000);
        // A worn stick is never at rest: keys and directional pad must be heard all the same.
        if (real_ana_key != 0 || Math.Abs(x) < StickStart && Math.Abs(y) < StickStart) aside &= analog_key_dir_flg;
        else
        {
            real_ana_key = StickKeys(x, -y);
            if (sys.gamPha != game_phase_field || !hud.FieldIsFree) real_ana_key &= ~aside;
        }
    }
}
