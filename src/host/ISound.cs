namespace Tollmire.Host;

/// <summary>Clips by name, and the sources that play them. Music reads on by itself, however slow a frame is.</summary>
public interface ISound
{
    /// <summary>Null when there is no such clip, when it is damaged, or when nothing can be heard.</summary>
    IClip? Load(string name);

    /// <summary>Music that will be loaded some day. Its file is too large for the time that a frame has: it may be read beside the game.</summary>
    void Expect(string name, Func<byte[]?> read);

    /// <summary>Whether a file that doesn't come with the game can be heard at all. It may be asked beside the game.</summary>
    bool CanPlay(byte[] file);
    ISource CreateSource();
}

/// <summary>Sound that can be played. One that is let go falls silent.</summary>
public interface IClip : IDisposable
{
    string Name { get; }
    double Seconds { get; }
}

/// <summary>Plays one clip of its own, and any number of others once over it. Its volume, 0 to 1, holds for all of them.</summary>
public interface ISource
{
    IClip? Clip { get; set; }
    float Volume { get; set; }

    /// <summary>Whether the source's own clip begins again at its end, without a gap. It counts when playing starts.</summary>
    bool Loop { get; set; }

    /// <summary>Whether the source's own clip is heard.</summary>
    bool Playing { get; }

    void Play();

    /// <summary>Ends the clip of its own and all that was played over it.</summary>
    void Stop();
    void PlayOnce(IClip clip);
}
