/*
 * Holds one clip and the voice last begun for it, and leaves the sounding to DesktopSound. A new
 * Clip silences that voice alone, while Stop silences every voice of this source, those of
 * PlayOnce too.
 */
namespace Tollmire.Host.Desktop;

/// <summary>A clip of its own, and others played once over it.</summary>
sealed class DesktopSource(DesktopSound sound) : ISource
{
    DesktopClip? clip;
    DesktopVoice? own;

    public IClip? Clip
    {
        get => clip;
        set
        {
            if (value == clip) return;
            if (own != null) sound.Silence(own.Equals);
            own = null;
            clip = value as DesktopClip;
        }
    }

    public float Volume
    {
        get;
        set
        {
            field = value;
            sound.SetVolume(this);
        }
    } = 1;

    public bool Loop { get; set; }
    public bool Playing => own is { Playing: true };

    public void Play()
    {
        // A call while own still plays changes nothing. For a damaged clip own becomes null, and
        // Playing stays false.
        if (clip is { Gone: false } && !Playing) own = sound.Play(clip, this, Loop);
    }

    public void Stop()
    {
        sound.Silence(voice => voice.Source == this);
        own = null;
    }

    public void PlayOnce(IClip clip)
    {
        if (clip is DesktopClip { Gone: false } other) sound.Play(other, this);
    }
}
