namespace Tollmire.Host.Desktop;

public sealed class DesktopControls : IControls
{
    public ReadOnlySpan<Touch> Touches => [];
    public bool Held(Key key) => false;
    public bool Pressed(Key key) => false;
    public bool Released(Key key) => false;
    public bool PadConnected => false;
    public bool Held(PadButton button) => false;
    public bool Pressed(PadButton button) => false;
    public bool Released(PadButton button) => false;
    public float Axis(PadAxis axis) => 0;
    public void Rumble() { }
}
