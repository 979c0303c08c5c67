// Flicks to the side, with which a finger turns the pages of a menu.
namespace Tollmire.Input;

public sealed partial class InputControls
{
    /// <summary>Flicks count on the whole screen in the next step.</summary>
    public void WatchFlicks() =>
        drag_area_set(drag_widget_list, -sys.screen_ofx, -sys.screen_ofy, sys.screen_width, sys.screen_height, 0, 0, 0, 0, 0, 0, 0, 0);

    /// <summary>The page that a finger asks for: 1 the next one, -1 the one before, 0 none.</summary>
    public int Flick() => drag_ctrl(drag_widget_list, out _, out _, out _, out _, out _, flick_on: true, flick_time: 15, dist: 6) switch
    {
        >= DragFlickLeft and < DragFlickDown => 1,
        >= DragFlickRight and < DragFlickUp => -1,
        _ => 0,
    };
}
