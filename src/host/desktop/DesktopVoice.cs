using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using NVorbis;
using SDL;
using static SDL.SDL3;

namespace Tollmire.Host.Desktop;

/// <summary>One sounding of a clip. Long clips are decoded piece by piece while they sound, by the thread that feeds the device.</summary>
sealed unsafe class DesktopVoice : IDisposable
{
    /// <summary>So many bytes lie ready ahead of what is heard: at least a sixth of a second.</summary>
    const int Ahead = 64 << 10;

    readonly SDL_AudioStream* stream;
    readonly bool loop;

    /// <summary>Only for long clips: what reads on, and how the device's thread finds this voice.</summary>
    VorbisReader? reader;
    readonly float[] piece = [];
    readonly GCHandle self;
    volatile bool ended;

    bool disposed;

    public DesktopClip Clip { get; }
    public DesktopSource Source { get; }

    /// <summary>Null when the clip is damaged.</summary>
    public static DesktopVoice? Begin(DesktopClip clip, DesktopSource source, bool loop, SDL_AudioDeviceID device)
    {
        if (clip.IsShort && !loop) return clip.Whole is { } whole ? new(clip, source, whole, device) : null;
        return Samples.Open(clip.File) is { } reader ? new(clip, source, reader, loop, device) : null;
    }

    DesktopVoice(DesktopClip clip, DesktopSource source, int channels, int rate, SDL_AudioDeviceID device)
    {
        (Clip, Source) = (clip, source);
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = channels, freq = rate };
        stream = SDL_CreateAudioStream(&format, null);
        SetVolume(source.Volume);
        // A stream takes nothing before it knows where it leads to.
        SDL_BindAudioStream(device, stream);
    }

    DesktopVoice(DesktopClip clip, DesktopSource source, Samples whole, SDL_AudioDeviceID device) : this(clip, source, whole.Channels, whole.Rate, device)
    {
        ended = true;
        SDL_PutAudioStreamDataNoCopy(stream, Marshal.UnsafeAddrOfPinnedArrayElement(whole.Levels, 0), whole.Levels.Length * sizeof(float), null, 0);
        SDL_FlushAudioStream(stream);
    }

    DesktopVoice(DesktopClip clip, DesktopSource source, VorbisReader reader, bool loop, SDL_AudioDeviceID device)
        : this(clip, source, reader.Channels, reader.SampleRate, device)
    {
        (this.reader, this.loop) = (reader, loop);
        piece = new float[4096 * reader.Channels];
        self = GCHandle.Alloc(this);
        SDL_SetAudioStreamGetCallback(stream, &ReadOn, GCHandle.ToIntPtr(self));
    }

    public bool Playing => !disposed && (!ended || SDL_GetAudioStreamAvailable(stream) > 0);

    public void SetVolume(float volume) => SDL_SetAudioStreamGain(stream, volume);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void ReadOn(nint voice, SDL_AudioStream* stream, int wanted, int total) => ((DesktopVoice)GCHandle.FromIntPtr(voice).Target!).ReadOn(wanted);

    void ReadOn(int wanted)
    {
        while (!ended && SDL_GetAudioStreamQueued(stream) < Ahead + wanted)
        {
            int count = Read();
            if (count == 0 && loop)
            {
                // Going back within the file would not be exact.
                reader!.Dispose();
                reader = Samples.Open(Clip.File);
                count = Read();
            }
            ended = count == 0;
            if (ended) SDL_FlushAudioStream(stream);
            else fixed (float* levels = piece) SDL_PutAudioStreamData(stream, (nint)levels, count * sizeof(float));
        }
    }

    /// <summary>A damaged file ends where the damage begins.</summary>
    int Read()
    {
        try { return reader?.ReadSamples(piece, 0, piece.Length) ?? 0; }
        catch (Exception e) when (Samples.IsDamage(e)) { return 0; }
    }

    public void Dispose()
    {
        if (disposed) return;
        disposed = true;
        SDL_DestroyAudioStream(stream); // waits for the device's thread to leave it
        reader?.Dispose();
        if (self.IsAllocated) self.Free();
    }
}
