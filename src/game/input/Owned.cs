// What others may look at, and only this room changes.
namespace Tollmire.Input;

public sealed partial class InputControls
{
    /// <summary>What they do: one of <see cref="Caption"/>.</summary>
    public readonly sbyte[] c_menu_return = new sbyte[2];

    /// <summary>1 while one of them goes back: then the Back key presses it.</summary>
    public readonly sbyte[] menu_return = new sbyte[2];
}
