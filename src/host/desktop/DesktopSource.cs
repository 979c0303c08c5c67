namespace Tollmire.Host.Desktop;

/// <summary>A clip of its own, and others played once over it.</summary>
sealed class DesktopSource(DesktopSound sound) : ISource
{
    /// <summary>What was played over its own clip. A voice that has ended may meanwhile serve another source.</summary>
    readonly List<DesktopVoice> over = [];
    DesktopClip? clip;
    DesktopMusic? music;
    DesktopVoice? own;
    float volume = 1;

    public IClip? Clip
    {
        get => clip;
        set
        {
            if (value == clip) return;
            End();
            clip = value as DesktopClip;
        }
    }

    public float Volume
    {
        get => volume;
        set
        {
            volume = value;
            music?.SetVolume(value);
            if (own?.Owner == this) own.SetVolume(value);
            foreach (DesktopVoice voice in over)
                if (voice.Owner == this) voice.SetVolume(value);
        }
    }

    public bool Loop { get; set; }

    public bool Playing => clip is { Gone: false } && (music != null || own?.Owner == this && own.Playing);

    public void Play()
    {
        if (clip is not { Gone: false } || Playing) return;
        if (!Loop) own = clip.Play(this, volume);
        else if (DesktopMusic.Open(clip, volume) is { } opened)
        {
            clip.Looping = this;
            sound.Add(music = opened);
        }
    }

    public void Stop()
    {
        End();
        foreach (DesktopVoice voice in over)
            if (voice.Owner == this) voice.Stop();
        over.Clear();
    }

    void End()
    {
        if (music != null) sound.Remove(music);
        if (own?.Owner == this) own.Stop();
        music = null;
        own = null;
    }

    public void PlayOnce(IClip clip)
    {
        for (int i = over.Count - 1; i >= 0; i--)
            if (over[i].Owner != this || !over[i].Playing) over.RemoveAt(i);
        if (clip is DesktopClip { Gone: false } other && other.Play(this, volume) is { } voice) over.Add(voice);
    }
}
