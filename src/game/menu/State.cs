// Working state of the menus: what a screen and the party both need to know. All else lives in the screens.
namespace Tollmire;

public sealed partial class GameLib
{
    /// <summary>1: the screen was opened from the title.</summary>
    public sbyte title_jump;

    /// <summary>The list that was asked for last: things, or the skills of somebody.</summary>
    public readonly short[] have_item_list = new short[450];
    public short have_item_list_max;
}
