namespace Tollmire.Field.Tap;

/// <summary>Walking by tap: the player taps a place, and the hero finds his way there.</summary>
public sealed partial class TapWalk : Subsystem
{
    const int CellSize = 64;

    readonly RouteMap ground;
    readonly Search search;

    public TapWalk(gameSystem game) : base(game)
    {
        ground = new(game);
        search = new(ground);
    }

    FieldCharacter Self => app.gchr[app.plyIdx];

    /// <summary>The player is busy with something else: the finger leads no more, and the walk ends.</summary>
    public void StopWalk()
    {
        leads = false;
        ply_next_pos_init();
    }

    /// <summary>Forgets the place to which a tap sent the hero.</summary>
    public void ply_next_pos_init()
    {
        app.ply_next_pos_x = app.ply_next_pos_y = app.ply_next_pos_disp_x = app.ply_next_pos_disp_y = -1;
        app.ply_next_talk_id = Target.Nobody;
    }
}
