namespace Tollmire.Input;

/// <summary>Touches, keys and gamepads turned into the key words of each step.</summary>
public sealed partial class InputControls(gameSystem game) : Subsystem(game)
{
}
