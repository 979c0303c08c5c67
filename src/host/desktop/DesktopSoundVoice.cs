using System.Runtime.InteropServices;
using Raylib_cs;

namespace Tollmire.Host.Desktop;

/// <summary>One sounding of a clip. It belongs to the source that played it last.</summary>
sealed class DesktopVoice(Sound sound)
{
    bool closed;

    public DesktopSource? Owner { get; private set; }
    public bool Paused { get; private set; }
    public bool Playing => !closed && !Paused && Raylib.IsSoundPlaying(sound);
    public bool Free => !Playing && !Paused;

    public void Start(DesktopSource owner, float volume)
    {
        Owner = owner;
        Paused = false;
        SetVolume(volume);
        Raylib.PlaySound(sound);
    }

    public void SetVolume(float volume)
    {
        if (!closed) Raylib.SetSoundVolume(sound, volume / DesktopSoundDevice.Middle);
    }

    public void Pause()
    {
        if (!Playing) return;
        Paused = true;
        Raylib.PauseSound(sound);
    }

    public void Resume()
    {
        if (closed || !Paused) return;
        Paused = false;
        Raylib.ResumeSound(sound);
    }

    public void Stop()
    {
        Owner = null;
        Paused = false;
        if (!closed) Raylib.StopSound(sound);
    }

    /// <summary>Its clip goes away. All voices of a clip share the samples of the first, which go with it.</summary>
    public void Close(bool shared)
    {
        Stop();
        closed = true;
        if (shared) Raylib.UnloadSoundAlias(sound);
        else Raylib.UnloadSound(sound);
    }
}

/// <summary>A clip that plays round and round, decoded piece by piece while it sounds.</summary>
sealed unsafe class DesktopMusic
{
    readonly byte* file;
    Music music;

    public bool Paused { get; private set; }

    DesktopMusic(byte[] bytes)
    {
        // The decoder reads the file where it lies, so it must lie still.
        file = (byte*)NativeMemory.Alloc((nuint)bytes.Length);
        bytes.CopyTo(new Span<byte>(file, bytes.Length));
        fixed (byte* kind = ".ogg\0"u8) music = Raylib.LoadMusicStreamFromMemory((sbyte*)kind, file, bytes.Length);
    }

    /// <summary>Null when the file is damaged.</summary>
    public static DesktopMusic? Open(DesktopClip clip, float volume)
    {
        var opened = new DesktopMusic(clip.File);
        if (!Raylib.IsMusicValid(opened.music))
        {
            NativeMemory.Free(opened.file);
            return null;
        }
        opened.music.Looping = true;
        opened.SetVolume(volume);
        return opened;
    }

    public void Begin()
    {
        Raylib.PlayMusicStream(music);
        ReadOn();
    }

    public void ReadOn()
    {
        if (!Paused) Raylib.UpdateMusicStream(music);
    }

    public void SetVolume(float volume) => Raylib.SetMusicVolume(music, volume / DesktopSoundDevice.Middle);

    public void Pause()
    {
        Paused = true;
        Raylib.PauseMusicStream(music);
    }

    public void Resume()
    {
        Paused = false;
        Raylib.ResumeMusicStream(music);
    }

    public void Close()
    {
        Raylib.StopMusicStream(music);
        Raylib.UnloadMusicStream(music);
        NativeMemory.Free(file);
    }
}
