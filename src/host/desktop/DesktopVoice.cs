using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using NVorbis;
using SDL;
using static SDL.SDL3;

namespace Tollmire.Host.Desktop;

/// <summary>One sounding of a clip. The thread that feeds the device asks for it piece by piece, and long clips are decoded only then.</summary>
sealed unsafe class DesktopVoice : IDisposable
{
    /// <summary>So many frames are made at once, and lie ready ahead: the library needs a few more than it asks for.</summary>
    const int Piece = 256;

    /// <summary>From silence to full volume, or back, in a fiftieth of a second: what changes within one sample is heard as a tick.</summary>
    const int Steepness = 50;

    readonly SDL_AudioStream* stream;
    readonly int channels, rate;
    readonly float[] piece;

    /// <summary>How the device's thread finds this voice.</summary>
    readonly GCHandle self;

    /// <summary>A short clip, and how much of it has gone out; or what reads on in a long one.</summary>
    Samples? whole;
    int gone;
    VorbisReader? reader;
    bool loops;

    /// <summary>The volume that is wanted, and the one that has been reached: none before the first piece.</summary>
    volatile float volume;
    float? reached;
    volatile bool leaving, ended;

    /// <summary>
    /// A short clip that the device asks for so many milliseconds after it should have begun is not heard any more: behind a device
    /// that stood still all of them would sound at once.
    /// </summary>
    const int TooLate = 500;
    readonly long begun = Environment.TickCount64;

    /// <summary>When it began to leave. A device that stands still never asks for the rest, and is waited for so many milliseconds.</summary>
    long left;
    const int MostPatience = 1000;

    public DesktopClip Clip { get; }
    public DesktopSource Source { get; }

    /// <summary>Null when the clip is damaged.</summary>
    public static DesktopVoice? Of(DesktopClip clip, DesktopSource source, bool loop)
    {
        if (clip.IsShort && !loop) return clip.Whole is { } whole ? new(clip, source, whole.Channels, whole.Rate) { whole = whole } : null;
        return Samples.Open(clip.File) is { } reader ? new(clip, source, reader.Channels, reader.SampleRate) { reader = reader, loops = loop } : null;
    }

    DesktopVoice(DesktopClip clip, DesktopSource source, int channels, int rate)
    {
        (Clip, Source, volume) = (clip, source, source.Volume);
        (this.channels, this.rate, piece) = (channels, rate, new float[Piece * channels]);
        self = GCHandle.Alloc(this);
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = channels, freq = rate };
        stream = SDL_CreateAudioStream(&format, null);
        SDL_SetAudioStreamGetCallback(stream, &ReadOn, GCHandle.ToIntPtr(self));
    }

    /// <summary>From now on it is heard there.</summary>
    public void LeadTo(SDL_AudioDeviceID device) => SDL_BindAudioStream(device, stream);

    public bool Playing => !leaving && !Over;

    /// <summary>Nothing more of it will be heard.</summary>
    public bool Over => ended && SDL_GetAudioStreamAvailable(stream) <= 0 || leaving && Environment.TickCount64 - left > MostPatience;

    public void SetVolume(float wanted) => volume = wanted;

    /// <summary>Falls silent as fast as it can without a tick.</summary>
    public void Leave()
    {
        if (!leaving) left = Environment.TickCount64;
        leaving = true;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void ReadOn(nint voice, SDL_AudioStream* stream, int missing, int wanted) =>
        ((DesktopVoice)GCHandle.FromIntPtr(voice).Target!).ReadOn(wanted);

    void ReadOn(int wanted)
    {
        while (!ended && SDL_GetAudioStreamQueued(stream) < wanted + piece.Length * sizeof(float))
        {
            bool unheard = reached == null && whole != null && Environment.TickCount64 - begun > TooLate;
            int count = unheard || leaving && reached is null or 0 ? 0 : Read();
            ended = count == 0;
            Shade(count);
            if (ended) SDL_FlushAudioStream(stream);
            else fixed (float* levels = piece) SDL_PutAudioStreamData(stream, (nint)levels, count * sizeof(float));
        }
    }

    /// <summary>Fills the piece, and tells how far: 0 at the end.</summary>
    int Read()
    {
        if (whole != null)
        {
            int rest = Math.Min(piece.Length, whole.Levels.Length - gone);
            whole.Levels.AsSpan(gone, rest).CopyTo(piece);
            gone += rest;
            return rest;
        }
        int count = Decode();
        if (count > 0 || !loops) return count;
        // Going back within the file would not be exact.
        reader!.Dispose();
        reader = Samples.Open(Clip.File);
        return Decode();
    }

    /// <summary>A damaged file ends where the damage begins.</summary>
    int Decode()
    {
        try { return reader?.ReadSamples(piece, 0, piece.Length) ?? 0; }
        catch (Exception e) when (Samples.IsDamage(e)) { return 0; }
    }

    /// <summary>Gives the piece its volume.</summary>
    void Shade(int count)
    {
        float now = reached ?? volume, step = (float)Steepness / rate;
        for (int i = 0; i < count; i++)
        {
            if (i % channels == 0) now += Math.Clamp((leaving ? 0 : volume) - now, -step, step);
            piece[i] *= now;
        }
        reached = now;
    }

    public void Dispose()
    {
        leaving = true;
        SDL_DestroyAudioStream(stream); // waits for the device's thread to leave it
        reader?.Dispose();
        self.Free();
    }
}
