using Raylib_cs;

namespace Tollmire.Host.Desktop;

public sealed class DesktopControls : ControlEvents
{
    public override void Rumble() => Raylib.SetGamepadVibration(0, 0.5f, 0.5f, 0.1f);
}
