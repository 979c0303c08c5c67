using Raylib_cs;

namespace Tollmire.Host.Desktop;

/// <summary>One sounding of a clip. It belongs to the source that played it last.</summary>
sealed class DesktopVoice(Sound sound)
{
    bool closed;

    public DesktopSource? Owner { get; private set; }
    public bool Playing => !closed && Raylib.IsSoundPlaying(sound);

    public void Start(DesktopSource owner, float volume)
    {
        Owner = owner;
        SetVolume(volume);
        Raylib.PlaySound(sound);
    }

    public void SetVolume(float volume)
    {
        if (!closed) Raylib.SetSoundVolume(sound, volume / DesktopSoundDevice.Middle);
    }

    public void Stop()
    {
        Owner = null;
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
