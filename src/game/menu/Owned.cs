// What others may look at, and only this room changes.
namespace Tollmire.Menu;

public sealed partial class Menus
{
    /// <summary>The list that was asked for last: things, or the skills of somebody.</summary>
    public readonly short[] have_item_list = new short[450];
}
