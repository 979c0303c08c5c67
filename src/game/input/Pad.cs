// Which keys and gamepad buttons do what. A keyboard plays the gamepad: arrows for the directions, letters for its buttons.
using Tollmire.Host;

namespace Tollmire.Input;

public sealed partial class InputControls
{
    /// <summary>How far the stick has to be pushed, in thousandths.</summary>
    const int StickStart = 100;

    // Event codes: letters of the cabinet controller, then directions, then buttons of the gamepad.
    const int FirstDirectionCode = 24, FirstButtonCode = 28;

    /// <summary>The cabinet controller is a keyboard that types one letter when a button goes down and another when it comes up.</summary>
    static readonly Key[] cabinetLetters =
    [
        Key.None, Key.None, Key.None, Key.None, Key.Y, Key.H, Key.U, Key.J, Key.I, Key.K, Key.O, Key.L,
        Key.None, Key.None, Key.None, Key.None, Key.T, Key.R, Key.F, Key.N, Key.M, Key.P, Key.G, Key.V,
    ];

    static readonly long[] directionKeys = [_KEY_DIR_UP, _KEY_DIR_RIGHT, _KEY_DIR_DOWN, _KEY_DIR_LEFT];

    /// <summary>A button of the gamepad and its letter on the keyboard, with others that do the same.</summary>
    readonly record struct Control(PadButton Button, Key Letter, PadButton OtherButton, Key OtherKey = Key.None, Key ThirdKey = Key.None);

    static readonly Control[] padControls =
    [
        new(PadButton.A, Key.A, PadButton.A, Key.Enter, Key.Space),
        new(PadButton.X, Key.X, PadButton.X),
        new(PadButton.Y, Key.Y, PadButton.Start),
        new(PadButton.B, Key.B, PadButton.B, Key.Backspace),
        new(PadButton.LeftShoulder, Key.L, PadButton.LeftShoulder),
        new(PadButton.RightShoulder, Key.R, PadButton.RightShoulder),
    ];

    /// <summary>A letter or a button of the gamepad that gives no key bit has gone down.</summary>
    public bool Pressed(Key letter, PadButton button) => !Deaf && (host.Controls.Pressed(button) || !CabinetInUse && host.Controls.Pressed(letter));

    /// <summary>The program was started for a cabinet, whose controller types letters.</summary>
    public bool HasCabinet { get; set; }

    bool CabinetInUse => app.sys_save[Setting.Cabinet] == 1;

    /// <summary>Where arrow keys, directional pad or stick point.</summary>
    long real_ana_key;

    void ReadDirections()
    {
        IControls controls = host.Controls;
        int x = (int)(controls.Axis(PadAxis.LeftX) * 1000), y = (int)(controls.Axis(PadAxis.LeftY) * 1000);
        if (Math.Abs(x) >= StickStart || Math.Abs(y) >= StickStart)
        {
            real_ana_key = SectorKeys((sys.search_deg4096(0, 0, x, -y) + StraightSector / 2) % Turn);
            return;
        }
        real_ana_key = 0;
        if (controls.Held(Key.Up) || controls.Held(PadButton.Up)) real_ana_key |= _KEY_DIR_UP;
        if (controls.Held(Key.Down) || controls.Held(PadButton.Down)) real_ana_key |= _KEY_DIR_DOWN;
        if (controls.Held(Key.Right) || controls.Held(PadButton.Right)) real_ana_key |= _KEY_DIR_RIGHT;
        if (controls.Held(Key.Left) || controls.Held(PadButton.Left)) real_ana_key |= _KEY_DIR_LEFT;
    }

    /// <summary>Whether the direction or button of an event code is held. Codes beyond the last button never are.</summary>
    bool key_code_event_now_chk(int code)
    {
        if (code >= FirstButtonCode + padControls.Length) return false;
        if (code < FirstButtonCode) return (real_ana_key & directionKeys[code - FirstDirectionCode]) != 0;
        ref readonly Control control = ref padControls[code - FirstButtonCode];
        IControls controls = host.Controls;
        return controls.Held(control.Button) || controls.Held(control.OtherButton)
            || Plays(control.OtherKey) && controls.Held(control.OtherKey) || Plays(control.ThirdKey) && controls.Held(control.ThirdKey)
            || Plays(control.Letter) && controls.Held(control.Letter) && !CabinetInUse;
    }
}
