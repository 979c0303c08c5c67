namespace Tollmire.Field.Map;

/// <summary>The field's maps: reading and drawing them, how one walks on them, and the ways between them.</summary>
public sealed partial class FieldMap(gameSystem game) : Subsystem(game)
{
    readonly Weather weather = new(game);
    readonly Drifting drifting = new(game);

    short[] hensu => app.scr_hensu;
    sbyte[] flags => app.scr_flg;

    FieldCharacter Hero => hero.Self;

    /// <summary>The world is round: whoever leaves it on one side comes in on the other.</summary>
    bool InTheWorld => hero.InTheWorld;

    /// <summary>The weather begins anew, and so does what drifts in the air.</summary>
    public void map_top_obj_init()
    {
        weather.Forget();
        drifting.Forget();
    }

    /// <summary>Whether it snows on this cell of the world.</summary>
    public bool snow_area_chk(int mx, int my)
    {
        foreach (short[] area in data.world_snow_area_tbl)
            if (mx >= area[0] && mx < area[2] && my >= area[1] && my < area[3]) return true;
        return false;
    }

    /// <summary>Starts the music of the current map, or what a script wants instead.</summary>
    /// <param name="arrives">The map has just been entered. A scene that opens there may want silence, so the music is only announced.</param>
    public void map_bgm_req_set(bool arrives = false)
    {
        const int Silence = 99;
        const int SolemnMusic = 1, WorldMusic = 9, ShipMusic = 5;
        ref short wanted = ref hensu[hensu_music];
        if (wanted == Silence) snd.bgm_stop();
        else if (wanted >= 0) Begin(wanted);
        else if (flags[flg_solemn] != 0) Begin(SolemnMusic);
        else if (InTheWorld) Begin(flags[flg_vehicle] == Ride.Ship ? ShipMusic : WorldMusic);
        else if (hensu[hensu_map] <= data.map_bgm_tbl.Length) Begin(data.map_bgm_tbl[hensu[hensu_map] - 1]);
        wanted = -1;

        void Begin(int music)
        {
            if (arrives) snd.Announce(music);
            else snd.bgm_req(music);
        }
    }
}
