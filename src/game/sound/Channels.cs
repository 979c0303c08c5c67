// The driver itself: three sources, requests held back after a start, and jingles that silence the music.
using Tollmire.Host;

namespace Tollmire.Sound;

public sealed partial class SoundDriver
{
    public const int CH_BGM = 0, CH_SE = 1, CH_SE_MAX = 3;
    const int ChMax = 4;

    /// <summary>Steps in which a jingle's end brings the music back.</summary>
    const int RiseSteps = 30;

    /// <summary>Sound number on each channel, -1 none. Only music is noted.</summary>
    public readonly int[] play_snd_no = [-1, -1, -1, -1];

    public bool init_flg { get; private set; }

    /// <summary>Volumes of the three sources, 0-1.</summary>
    public float bgm_vol { get; private set; } = 1;
    public float se_vol { get; private set; } = 1;
    public float voice_vol { get; private set; } = 1;

    /// <summary>Music volume to come back to after a jingle; 0 when none is playing.</summary>
    public float bgm_vol_bk { get; private set; }

    /// <summary>When the jingle began that silences the music, and its length, in seconds; 0 when there is none.</summary>
    public double jingle_time_start { get; private set; }
    public double jingle_time_end { get; private set; }

    /// <summary>Steps during which effects are dropped and music is held back.</summary>
    public int req_wait { get; private set; }

    /// <summary>The game pauses: effects are dropped, and music is held back until it goes on.</summary>
    public bool pause_flg { get; private set; }

    /// <summary>Music that starts as soon as neither req_wait nor a pause holds it back; -1 none.</summary>
    public int resume_no { get; private set; } = -1;

    /// <summary>Music last started; -1 after a stop.</summary>
    public int old_bgm_no { get; private set; } = -1;

    ISource audio_bgm = null!, audio_se = null!, audio_voice = null!;

    public void snd_init()
    {
        if (init_flg) return;
        init_flg = true;
        audio_bgm = host.Sound.CreateSource();
        audio_se = host.Sound.CreateSource();
        audio_voice = host.Sound.CreateSource();
        req_wait = 5;
    }

    /// <summary>The step of each frame: counts the wait down, then starts the music that was held back.</summary>
    public void snd_drv_ctrl()
    {
        if (pause_flg) return;
        if (req_wait > 0) req_wait--;
        if (req_wait != 0 || resume_no == -1) return;
        bgm_start(resume_no);
        resume_no = -1;
    }

    public void snd_drv_pause(bool pause) => pause_flg = pause;

    /// <summary>Starts music in <paramref name="wait"/> steps.</summary>
    public void snd_resume(int bgm_no, int wait)
    {
        resume_no = bgm_no;
        req_wait = wait;
    }

    void bgm_start(int no)
    {
        if (!init_flg) return;
        if (pause_flg || req_wait > 0)
        {
            resume_no = no;
            return;
        }
        if (play_snd_no[CH_BGM] == no && audio_bgm.Clip == audio_data[no]) return;

        se_stop(CH_BGM);
        play_snd_no[CH_BGM] = old_bgm_no = no;
        Unload(no);
        if (audio_name[no] is { } entry)
        {
            audio_data[no] = host.Sound.Load(entry.name);
            if (own.FaultOf(entry.name) is { } fault) sys.WarnOfMusic(fault.File, fault.Why);
        }

        audio_bgm.Clip = audio_data[no];
        audio_bgm.Volume = bgm_vol;
        audio_bgm.Loop = true;
        audio_bgm.Play();
    }

    /// <summary>Plays a sound once over what is heard. On channel 3 it is a jingle: the music is silent for its length.</summary>
    public void se_req(int no, int ch)
    {
        if (pause_flg || req_wait > 0 || !IsSound(no) || audio_data[no] is not { } clip) return;
        if (ch == CH_SE_MAX)
        {
            jingle_time_start = jingle_time_end = 0;
            if (audio_bgm.Playing)
            {
                jingle_time_start = host.Clock.Seconds;
                jingle_time_end = clip.Seconds;
                bgm_vol_bk = bgm_vol;
                audio_bgm.Volume = 0;
            }
        }
        PlayOnce(clip);
    }

    void PlayOnce(IClip clip)
    {
        audio_se.Volume = se_vol;
        audio_se.PlayOnce(clip);
    }

    /// <summary>Plays a sound once on the source of the message tone, even while effects are held back.</summary>
    public void voice_req(int no)
    {
        if (!IsSound(no) || audio_data[no] is not { } clip) return;
        audio_voice.Volume = voice_vol;
        audio_voice.PlayOnce(clip);
    }

    /// <summary>Stops a channel; -1 - channel stops it even while requests are ignored or held back.</summary>
    public void se_stop(int ch)
    {
        bool forced = ch < 0;
        if (forced) ch = -ch - 1;
        if (!init_flg || ch >= ChMax) return;
        if (!forced && (pause_flg || req_wait > 0))
        {
            if (ch == CH_BGM) resume_no = -1;
            return;
        }

        int no = play_snd_no[ch];
        if (no != -1)
        {
            play_snd_no[ch] = old_bgm_no = -1;
            if (ch == CH_BGM)
            {
                audio_bgm.Stop();
                audio_bgm.Clip = null;
                if (audio_name[no]?.flg != AFLG_SE) Unload(no);
            }
        }
        if (ch != CH_BGM)
        {
            // A jingle that is cut off counts as over, so the music comes back.
            jingle_time_end = 0;
            audio_se.Stop();
            audio_voice.Stop();
        }
    }

    /// <summary>Sets the volumes that are not negative, at once.</summary>
    public void vol_set(float vol1, float vol2, float vol3)
    {
        if (vol1 >= 0) bgm_vol = vol1;
        if (vol2 >= 0) se_vol = vol2;
        if (vol3 >= 0) voice_vol = vol3;
        if (!init_flg) return;
        if (vol1 >= 0) audio_bgm.Volume = vol1;
        if (vol2 >= 0) audio_se.Volume = vol2;
        if (vol3 >= 0) audio_voice.Volume = vol3;
    }

    /// <summary>After a jingle the music rises again. This runs whatever the settings, or it would stay silent.</summary>
    public void jingle_play_chk()
    {
        if (jingle_time_start == 0 || host.Clock.Seconds - jingle_time_start < jingle_time_end) return;
        audio_bgm.Volume += bgm_vol_bk / RiseSteps;
        if (audio_bgm.Volume < bgm_vol_bk) return;
        audio_bgm.Volume = bgm_vol;
        bgm_vol_bk = 0;
        jingle_time_start = jingle_time_end = 0;
    }
}
