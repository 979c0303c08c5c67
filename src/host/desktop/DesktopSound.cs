using Raylib_cs;

namespace Tollmire.Host.Desktop;

/// <summary>
/// Sound through the system's own device. Music is read on by a thread of its own, so that a slow frame
/// is not heard; effects are held ready and may overlap.
/// </summary>
public sealed class DesktopSound : ISound, IDisposable
{
    /// <summary>How much music is decoded ahead: two of these, at 44,100 frames a second.</summary>
    const int Ahead = 8192;

    /// <summary>Half of what one buffer lasts would do; this is far less.</summary>
    const int ReadEvery = 15;

    readonly IAssets assets;
    readonly bool ready;
    readonly List<DesktopMusic> music = [];
    readonly Thread? reader;
    volatile bool closing;

    public DesktopSound(IAssets assets, IMachine machine)
    {
        this.assets = assets;
        ready = DesktopSoundDevice.Open();
        if (!ready)
        {
            machine.Report("sound", "No sound device can be opened: the game goes on in silence.");
            return;
        }
        Raylib.SetAudioStreamBufferSizeDefault(Ahead);
        reader = new Thread(ReadOn) { IsBackground = true, Name = "music", Priority = ThreadPriority.AboveNormal };
        reader.Start();
    }

    public IClip? Load(string name) => ready && assets.Read(name + ".ogg") is { } file ? DesktopClip.Open(name, file) : null;

    public ISource CreateSource() => new DesktopSource(this);

    /// <summary>Begins to read on music that is played.</summary>
    internal void Add(DesktopMusic playing)
    {
        lock (music)
        {
            playing.Begin();
            music.Add(playing);
        }
    }

    /// <summary>Ends it. Its file is let go while nobody reads it.</summary>
    internal void Remove(DesktopMusic playing)
    {
        lock (music)
        {
            music.Remove(playing);
            playing.Close();
        }
    }

    void ReadOn()
    {
        while (!closing)
        {
            lock (music)
                foreach (DesktopMusic each in music) each.ReadOn();
            Thread.Sleep(ReadEvery);
        }
    }

    public void Dispose()
    {
        if (!ready || closing) return;
        closing = true;
        reader!.Join();
        foreach (DesktopMusic each in music) each.Close();
        music.Clear();
        Raylib.CloseAudioDevice();
    }
}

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

    public bool Playing => clip is { Gone: false } && (music is { Paused: false } || own?.Owner == this && own.Playing);

    public void Play()
    {
        if (clip is not { Gone: false } || Playing) return;
        if (music != null) music.Resume();
        else if (own?.Owner == this && own.Paused) own.Resume();
        else if (!Loop) own = clip.Play(this, volume);
        else if (DesktopMusic.Open(clip, volume) is { } opened)
        {
            clip.Looping = this;
            sound.Add(music = opened);
        }
    }

    public void Pause()
    {
        music?.Pause();
        if (own?.Owner == this) own.Pause();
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
