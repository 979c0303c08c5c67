namespace Tollmire.Field.Tap;

/// <summary>Walking by tap: the player taps a place, and the hero finds his way there.</summary>
public sealed partial class TapWalk(gameSystem game) : Subsystem(game)
{
    /// <summary>Drops the walk that a tap asked for: its way, its end and the view that follows it.</summary>
    public void StopWalk()
    {
        route_ctrl_init(1);
        ply_next_pos_init();
        app.zoom_tx = app.zoom_ty = -1;
    }

    /// <summary>Forgets the place to which a tap sent the hero.</summary>
    public void ply_next_pos_init()
    {
        app.ply_next_pos_x = app.ply_next_pos_y = app.ply_next_pos_disp_x = app.ply_next_pos_disp_y = -1;
        app.ply_next_talk_id = -1;
        route_ctrl_init(0);
    }
}
