namespace Tollmire.Input;

/// <summary>Touches, keys and gamepads turned into the key words of each step.</summary>
public sealed partial class InputControls(gameSystem game) : Subsystem(game)
{
    /// <summary>One of these was pressed in this step.</summary>
    public bool Pressed(long keys) => (joyTrg & keys) != 0;
}
