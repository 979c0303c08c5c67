namespace Tollmire.Field.Map;

/// <summary>The field's maps.</summary>
public sealed partial class FieldMap(gameSystem game) : Subsystem(game)
{
    /// <summary>Starts the music of the current map.</summary>
    public void map_bgm_req_set()
    {
        int at = Math.Max((int)app.scr_hensu[hensu_map], 0);
        if (at < data.map_bgm_tbl.Length) snd.bgm_req(data.map_bgm_tbl[at]);
    }

    /// <summary>Puts the hero on another place of the same map, in pixels.</summary>
    public void chara_worp(int chipx, int chipy, int muki)
    {
        app.gchr[app.plyIdx].object_x = (short)chipx;
        app.gchr[app.plyIdx].object_y = (short)chipy;
        app.gchr[app.plyIdx].muki = (sbyte)muki;
    }

    /// <summary>Shows the name of a place that has been entered.</summary>
    public void map_name_chk(int idx) => app.map_name_idx = idx;

    /// <summary>Shows a box as opened: it has no event any more.</summary>
    public void tbx_open_set(int num) => app.gchr[num].flg |= Chars.FieldCharacters.HasNoEvents;

    /// <summary>Nobody rides; the hero takes the first place.</summary>
    public void mov_yuka_chk_init()
    {
        Array.Clear(app.mov_yuka_x);
        Array.Clear(app.mov_yuka_y);
        app.mov_yuka_chk_chr[0] = (short)app.plyIdx;
        app.mov_yuka_chk_chr[1] = 200;
    }
}
