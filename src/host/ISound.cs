namespace Tollmire.Host;

/// <summary>Clips by name, and the sources that play them.</summary>
public interface ISound
{
    /// <summary>Null when there is no such clip, or no sound device.</summary>
    IClip? Load(string name);
    ISource CreateSource();

    /// <summary>Once a frame: lets running music read on.</summary>
    void Update();
}

public interface IClip : IDisposable
{
    string Name { get; }
    double Seconds { get; }
}

/// <summary>Plays one clip of its own, and any number of others once over it.</summary>
public interface ISource
{
    IClip? Clip { get; set; }
    float Volume { get; set; }
    bool Loop { get; set; }
    bool Playing { get; }
    void Play();
    void Pause();
    void Stop();
    void PlayOnce(IClip clip);
}
