namespace Tollmire.Field.Tap;

/// <summary>Walking by tap: the player taps a place, and the hero finds his way there.</summary>
public sealed partial class TapWalk : Subsystem
{
    readonly RouteMap ground;
    readonly Search search;

    public TapWalk(gameSystem game) : base(game)
    {
        ground = new(game);
        search = new(ground);
    }

    FieldCharacter Self => hero.Self;

    /// <summary>The player is busy with something else: the finger leads no more, and the walk ends.</summary>
    public void StopWalk()
    {
        leads = false;
        later = null;
        ply_next_pos_init();
    }

    /// <summary>What he was about when an event took him over, where, and in which step.</summary>
    (Target Target, (int X, int Y) Tapped, int X, int Y, int Step)? paused;

    /// <summary>The step in which the finger led last when an event took him over.</summary>
    int ledIn = -1;

    /// <summary>
    /// Where he has gone on by himself since the last tap. Nobody goes to and fro for ever over a plate that opens the way only while he stands there.
    /// </summary>
    readonly List<(int X, int Y)> wentOn = [];

    /// <summary>An event has the hero. Some are over before anybody could read a word, a plate that feels his weight: he goes on then.</summary>
    public void PauseWalk()
    {
        WatchBehindDoor();
        if (leads) ledIn = input.Steps;
        bool isThere = target.Who != Target.Nobody && ground.StepsTo(target, HereCell) <= 1;
        if (ply_next_pos_x >= 0) paused = isThere ? null : (target, (ply_next_pos_x / CellSize, ply_next_pos_y / CellSize), Self.x, Self.y, input.Steps);
        StopWalk();
    }

    /// <summary>A map is entered: whatever he was about before, and however quickly he has come, he waits until he is led.</summary>
    public void ForgetWalk()
    {
        StopWalk();
        paused = null;
        ledIn = -1;
    }

    void GoOnAfterEvent()
    {
        const int Moment = 20;
        leads |= ledIn >= 0 && input.Steps - ledIn <= Moment && input.touch_pos_x[Finger] >= 0;
        ledIn = -1;
        if (paused is not { } walk) return;
        paused = null;
        if ((walk.X, walk.Y) != (Self.x, Self.y) || input.Steps - walk.Step > Moment || (input.joy & DEF_KEY_MOVE) != 0 || wentOn.Contains((walk.X, walk.Y)))
            return;
        wentOn.Add((walk.X, walk.Y));
        GoTo(walk.Target, walk.Tapped);
    }

    /// <summary>Forgets the place to which a tap sent the hero.</summary>
    public void ply_next_pos_init()
    {
        ply_next_pos_x = ply_next_pos_y = ply_next_pos_disp_x = ply_next_pos_disp_y = -1;
        ply_next_talk_id = Target.Nobody;
        afterSlide = null;
    }
}
