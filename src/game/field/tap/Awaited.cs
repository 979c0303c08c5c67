// What others ask of walking by tap and the search for ways will bring.
namespace Tollmire.Field.Tap;

public sealed partial class TapWalk
{
    /// <summary>Drops the way (0), or also the ground on which ways are searched (1): people have come or gone, or the map is another.</summary>
    public void route_ctrl_init(int mode) { }

    /// <summary>A frame of the search for a way, or of the walk along it.</summary>
    public void route_ctrl_exec() { }

    /// <summary>Turns a touch into a place to go to, and adds the keys of the next step on the way there.</summary>
    public void touch_pos_chg_key(ref long key, int spd) { }

    /// <summary>The map of the world has closed on itself: place and way move with the hero.</summary>
    public void MoveWith(int ofx, int ofy) { }
}
