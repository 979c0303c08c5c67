using SDL;
using static SDL.SDL3;

namespace Tollmire.Host.Desktop;

/// <summary>Sound through the system's own device, and all that sounds at the moment.</summary>
public sealed unsafe class DesktopSound : ISound, IDisposable
{
    /// <summary>So often the same clip is heard at once; then the oldest gives way.</summary>
    const int AtOnce = 8;

    /// <summary>Frames that lie ready for the device. With fewer there are gaps as soon as the computer does something else besides.</summary>
    const int Ready = 2048;

    readonly IAssets assets;

    /// <summary>None: nothing can be heard.</summary>
    readonly SDL_AudioDeviceID device;

    /// <summary>From the oldest to the newest.</summary>
    readonly List<DesktopVoice> voices = [];
    readonly Dictionary<string, Lazy<byte[]?>> expected = [];

    /// <summary>What is read and decoded beside the game: one thing after the other, so that its start isn't slowed.</summary>
    Task last = Task.CompletedTask;

    public DesktopSound(IAssets assets, IMachine machine)
    {
        this.assets = assets;
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, $"{Ready}");
        SDL_AudioDeviceID opened = default;
        SystemLibraries.WithoutComplaints(() =>
        {
            if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)) opened = SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, null);
        });
        device = opened;
        if (device == default) machine.Report("sound", "No sound device can be opened: the game goes on in silence.");
    }

    void Beside(Action work) => last = last.ContinueWith(_ => work(), TaskScheduler.Default);

    public void Expect(string name, Func<byte[]?> read)
    {
        if (device == default || expected.ContainsKey(name)) return;
        var file = expected[name] = new(read);
        Beside(() => _ = file.Value);
    }

    public bool CanPlay(byte[] file) => OggLength.Seconds(file) != null && Samples.CanBegin(file);

    public IClip? Load(string name)
    {
        if (device == default || (expected.TryGetValue(name, out var file) ? file.Value : assets.Read(name + ".ogg")) is not { } read) return null;
        if (OggLength.Seconds(read) is not { } seconds) return null;
        var clip = new DesktopClip(name, read, seconds, this);
        if (clip.IsShort) Beside(clip.Decode);
        return clip;
    }

    public ISource CreateSource() => new DesktopSource(this);

    /// <summary>Null when the clip turns out to be damaged.</summary>
    internal DesktopVoice? Play(DesktopClip clip, DesktopSource source, bool loop = false)
    {
        Remove(voice => voice.Over);
        if (voices.FindAll(voice => voice.Clip == clip && voice.Playing) is { Count: AtOnce } same) same[0].Leave();
        if (DesktopVoice.Of(clip, source, loop) is not { } begun) return null;
        voices.Add(begun);
        begun.LeadTo(device);
        return begun;
    }

    internal void Silence(Predicate<DesktopVoice> which) => voices.FindAll(which).ForEach(voice => voice.Leave());

    void Remove(Predicate<DesktopVoice> which) => voices.RemoveAll(voice =>
    {
        if (!which(voice)) return false;
        voice.Dispose();
        return true;
    });

    internal void SetVolume(DesktopSource source)
    {
        foreach (DesktopVoice voice in voices)
            if (voice.Source == source) voice.SetVolume(source.Volume);
    }

    public void Dispose()
    {
        const int ToFallSilent = 100, ToClose = 2000; // milliseconds
        Silence(_ => true);
        SpinWait.SpinUntil(() => voices.TrueForAll(voice => voice.Over), ToFallSilent);
        Remove(_ => true);
        // The library waits for ever for a device that stands still, as when the system has suspended it. Then it goes with the program.
        var close = new Thread(() => SDL_CloseAudioDevice(device)) { IsBackground = true };
        close.Start();
        if (close.Join(ToClose)) SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }
}
