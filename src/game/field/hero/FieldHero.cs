namespace Tollmire.Field.Hero;

/// <summary>The hero on the field: what his steps meet, what he touches, and how the player controls him, on foot and aboard.</summary>
public sealed partial class FieldHero : Subsystem
{
    public readonly Encounters encounters;

    public FieldHero(gameSystem game) : base(game) => (healing, encounters) = (new(game), new(game));

    /// <summary>Who is under the player's control.</summary>
    public FieldCharacter Self => app.gchr[plyIdx];

    short[] hensu => app.scr_hensu;
    sbyte[] flags => app.scr_flg;

    internal bool InTheWorld => hensu[hensu_map] < 1;

    internal int Riding => flags[flg_vehicle];
    internal bool Rides => Riding != 0;
    internal bool Flies => Riding is Ride.Airship or Ride.Tub;

    /// <summary>So high that he comes over people. The tub has to go round them.</summary>
    bool FliesHigh => Riding == Ride.Airship;

    /// <summary>What somebody on foot goes in a frame, in pixels.</summary>
    int Pace => CellSize / chars.cel_move_cnt;

    /// <summary>Forgets what he did on the last map.</summary>
    public void gctrl_gchr_init()
    {
        Halt();
        Lead(0);
        player_walk_end_flg = HeroStep.None;
        pshChr = -1;
        jidou_muki = Facing.None;
        gchr_talk_id = -1;
        edgeFrames = 0;
        falling = hop = 0;
        (deed, ply_act_num) = (Deed.None, -1);
        (fire, burnt) = (0, -1);
        ForgetHurt();
        healing.Back();
        heal_auto_pha = 0;
    }

    /// <summary>A new game.</summary>
    public void BeginGame()
    {
        plyIdx = 0;
        gchr_talk_id = -1;
        ship_chk_cancel = false;
        encounters.CountAnew();
    }

    /// <summary>He walks into the next map by himself, out of the way through which he comes; or stands there at once.</summary>
    public void WalkIn(bool walks) => worpWalk = (sbyte)(walks ? 1 : 0);

    /// <summary>Something else takes him along now: he doesn't walk on by himself.</summary>
    public void StopWalkingOn() => jidou_muki = Facing.None;

    /// <summary>The player leads somebody from now on.</summary>
    void Lead(int num)
    {
        map.LetRideInstead(plyIdx, num);
        plyIdx = num;
    }

    /// <summary>Somebody has put him down, or an event takes him over: what he was about to do is no more.</summary>
    public void Halt()
    {
        slide = lead = Facing.None;
        keptKeys = keptTaps = 0;
    }
}
