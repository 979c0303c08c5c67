namespace Tollmire.Sound;

/// <summary>
/// Music, sound effects, jingles and the message tone, by sound number.
/// This file holds what screens ask for; the settings of the system save apply here.
/// </summary>
public sealed partial class SoundDriver(gameSystem game) : Subsystem(game)
{
    readonly OwnMusic own = new(game.host);

    /// <summary>Music number last asked for, heard or not; -1 after a stop. Others remember and restore it.</summary>
    public int bgm_no { get; private set; }

    /// <summary>Plays effect <paramref name="no"/> on channel 1, or a jingle on channel 3.</summary>
    public void snd_req_sub(int no, int ch)
    {
        if (app.sys_save[ch == CH_BGM ? Setting.MusicVolume : Setting.EffectVolume] != 0 && app.sys_save[Setting.Mute] == 0) se_req(no, ch);
    }

    /// <summary>Plays an effect.</summary>
    public void Play(int no) => snd_req_sub(no, CH_SE);

    /// <summary>Plays an effect by its name.</summary>
    public void Play(string name)
    {
        if (app.sys_save[Setting.EffectVolume] == 0 || app.sys_save[Setting.Mute] != 0 || pause_flg || req_wait > 0) return;
        Load(name);
        if (named[name] is { } clip) PlayOnce(clip);
    }

    /// <summary>The music last asked for has not begun yet: it waits for <see cref="BeginAnnounced"/>.</summary>
    bool announced;

    /// <summary>Asks for music that begins a moment later, unless something else is asked for first. Until then only the same music goes on.</summary>
    public void Announce(int no)
    {
        if (!IsSound(no)) return;
        if (play_snd_no[CH_BGM] != no) bgm_stop();
        (bgm_no, announced) = (no, true);
    }

    public void BeginAnnounced()
    {
        if (announced) bgm_req(bgm_no);
    }

    public void bgm_req(int no)
    {
        if (!IsSound(no)) return;
        announced = false;
        if (app.sys_save[Setting.MusicVolume] != 0 && app.sys_save[Setting.Mute] == 0) bgm_start(no);
        bgm_no = no;
    }

    public void bgm_stop()
    {
        se_stop(CH_BGM);
        (bgm_no, announced) = (-1, false);
    }

    /// <summary>Lets so much of the music be heard, in percent, until other music begins.</summary>
    public void Dim(int part) => audio_bgm.Volume = bgm_vol * part / 100;

    /// <summary>Applies all three volumes of the system save.</summary>
    public void snd_vol_chg() =>
        vol_set(app.sys_save[Setting.MusicVolume] / 100f, app.sys_save[Setting.EffectVolume] / 100f, app.sys_save[Setting.ToneVolume] / 100f);

    /// <summary>Sets one group (0 music, 1 effects, 2 message tone) to <paramref name="vol"/> of 100. Music at 0 is stopped.</summary>
    public void snd_vol_chg_idx(int idx, int vol)
    {
        float part = vol / 100f;
        vol_set(idx == 0 ? part : -1, idx == 1 ? part : -1, idx == 2 ? part : -1);
        if (idx == 0 && vol == 0) se_stop(CH_BGM);
    }
}
