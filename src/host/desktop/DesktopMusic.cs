using System.Runtime.InteropServices;
using Raylib_cs;

namespace Tollmire.Host.Desktop;

/// <summary>A clip that plays round and round, decoded piece by piece while it sounds.</summary>
sealed unsafe class DesktopMusic
{
    /// <summary>The decoder reads the file where it lies, so it must lie still.</summary>
    GCHandle file;
    Music music;

    DesktopMusic(byte[] bytes)
    {
        file = GCHandle.Alloc(bytes, GCHandleType.Pinned);
        fixed (byte* kind = ".ogg\0"u8) music = Raylib.LoadMusicStreamFromMemory((sbyte*)kind, (byte*)file.AddrOfPinnedObject(), bytes.Length);
    }

    /// <summary>Null when the file is damaged.</summary>
    public static DesktopMusic? Open(DesktopClip clip, float volume)
    {
        var opened = new DesktopMusic(clip.File);
        if (!Raylib.IsMusicValid(opened.music))
        {
            opened.file.Free();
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

    public void ReadOn() => Raylib.UpdateMusicStream(music);

    public void SetVolume(float volume) => Raylib.SetMusicVolume(music, volume / DesktopSoundDevice.Middle);

    public void Close()
    {
        Raylib.StopMusicStream(music);
        Raylib.UnloadMusicStream(music);
        file.Free();
    }
}
