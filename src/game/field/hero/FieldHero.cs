namespace Tollmire.Field.Hero;

/// <summary>The hero on the field: what his steps meet, what he touches, and how the player controls him, on foot and aboard.</summary>
public sealed partial class FieldHero : Subsystem
{
    const int CellSize = 64;

    public FieldHero(gameSystem game) : base(game) => healing = new(game);

    /// <summary>Who is under the player's control.</summary>
    internal FieldCharacter Self => app.gchr[app.plyIdx];

    short[] hensu => app.scr_hensu;
    sbyte[] flags => app.scr_flg;

    bool InTheWorld => hensu[hensu_map] < 1;

    int Riding => flags[flg_vehicle];
    internal bool Rides => Riding != 0;
    internal bool Flies => Riding is Ride.Airship or Ride.Fourth;

    /// <summary>What somebody on foot goes in a frame, in pixels.</summary>
    int Pace => CellSize / chars.cel_move_cnt;

    /// <summary>Forgets what he did on the last map.</summary>
    public void gctrl_gchr_init()
    {
        Halt();
        Lead(0);
        app.player_walk_end_flg = HeroStep.None;
        app.pshChr = -1;
        app.jidou_muki = Facing.None;
        app.gchr_talk_id = -1;
        edgeFrames = 0;
        falling = hop = 0;
        (deed, ply_act_num) = (Deed.None, -1);
        (fire, burnt) = (0, -1);
        ForgetHurt();
        healing.Back();
        heal_auto_pha = 0;
    }

    /// <summary>The player leads somebody from now on.</summary>
    void Lead(int num)
    {
        map.LetRideInstead(app.plyIdx, num);
        app.plyIdx = num;
    }

    /// <summary>Somebody has put him down, or an event takes him over: what he was about to do is no more.</summary>
    public void Halt()
    {
        slide = lead = Facing.None;
        keptKeys = keptTaps = 0;
    }
}
