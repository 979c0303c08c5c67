// Working state of the menus: what a screen and the party both need to know. All else lives in the screens.
namespace Tollmire;

public sealed partial class GameLib
{
    /// <summary>1: the screen was opened from the title.</summary>
    public sbyte title_jump;

    public short have_item_list_max;
}
