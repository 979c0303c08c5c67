using Raylib_cs;

namespace Tollmire.Host.Desktop;

/// <summary>A clip: its file, and the same sound as often as it is heard at once.</summary>
sealed class DesktopClip : IClip
{
    /// <summary>Shorter clips are decoded when they are loaded, so that they sound at once.</summary>
    const double ShortSeconds = 20;

    /// <summary>So often the same clip is heard at once; then the oldest gives way.</summary>
    const int AtOnce = 8;

    readonly List<DesktopVoice> voices = [];
    Sound decoded;
    int oldest;

    public string Name { get; }
    public double Seconds { get; }
    public bool Gone { get; private set; }
    internal byte[] File { get; }

    /// <summary>The source that plays it round and round.</summary>
    internal DesktopSource? Looping { get; set; }

    DesktopClip(string name, byte[] file, double seconds) => (Name, File, Seconds) = (name, file, seconds);

    public static DesktopClip? Open(string name, byte[] file)
    {
        if (OggLength.Seconds(file) is not { } seconds) return null;
        var clip = new DesktopClip(name, file, seconds);
        return seconds > ShortSeconds || clip.Decode() ? clip : null;
    }

    bool Decode()
    {
        Wave wave = Raylib.LoadWaveFromMemory(".ogg", File);
        if (!Raylib.IsWaveValid(wave)) return false;
        decoded = Raylib.LoadSoundFromWave(wave);
        Raylib.UnloadWave(wave);
        if (!Raylib.IsSoundValid(decoded)) return false;
        voices.Add(new(decoded));
        return true;
    }

    /// <summary>Null when the clip turns out to be damaged.</summary>
    internal DesktopVoice? Play(DesktopSource source, float volume)
    {
        if (voices.Count == 0 && !Decode()) return null;
        DesktopVoice? voice = null;
        foreach (DesktopVoice each in voices)
            if (!each.Playing) voice = each;
        if (voice == null && voices.Count < AtOnce) voices.Add(voice = new(Raylib.LoadSoundAlias(decoded)));
        voice ??= voices[oldest = (oldest + 1) % voices.Count];
        voice.Start(source, volume);
        return voice;
    }

    public void Dispose()
    {
        if (Gone) return;
        Gone = true;
        if (Looping?.Clip == this) Looping.Clip = null;
        for (int i = voices.Count - 1; i >= 0; i--) voices[i].Close(shared: i > 0);
        voices.Clear();
    }
}
