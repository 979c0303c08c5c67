namespace Tollmire.Host.Headless;

/// <summary>Something that would have been heard. Sources are numbered in the order in which they were made.</summary>
public readonly record struct Heard(double Seconds, int Source, string Clip, float Volume, bool Loop);

/// <summary>Nothing is heard, but everything is written down, with the time of the caller's clock.</summary>
public sealed class HeadlessSound(IAssets assets, IClock clock) : ISound
{
    public List<Heard> Heard { get; } = [];
    public List<ISource> Sources { get; } = [];

    public IClip? Load(string name) =>
        assets.Read(name + ".ogg") is { } file && OggLength.Seconds(file) is { } seconds ? new Clip(name, seconds) : null;

    public ISource CreateSource()
    {
        var source = new Source(this, Sources.Count);
        Sources.Add(source);
        return source;
    }

    sealed class Clip(string name, double seconds) : IClip
    {
        public string Name => name;
        public double Seconds => seconds;
        public bool Gone { get; private set; }
        public void Dispose() => Gone = true;
    }

    sealed class Source(HeadlessSound sound, int number) : ISource
    {
        /// <summary>When the clip ends by itself, and what was left of it at a pause.</summary>
        double end, left;
        IClip? clip;

        public IClip? Clip
        {
            get => clip;
            set
            {
                if (value == clip) return;
                clip = value;
                end = left = 0;
            }
        }

        public float Volume { get; set; } = 1;
        public bool Loop { get; set; }
        public bool Playing => clip is Clip { Gone: false } && sound.Now < end;

        public void Play()
        {
            if (clip is not Clip { Gone: false } || Playing) return;
            end = Loop ? double.PositiveInfinity : sound.Now + (left > 0 ? left : clip.Seconds);
            left = 0;
            sound.Write(number, clip, Volume, Loop);
        }

        public void Pause()
        {
            if (!Playing) return;
            left = end - sound.Now;
            end = 0;
        }

        public void Stop() => end = left = 0;

        public void PlayOnce(IClip clip)
        {
            if (clip is Clip { Gone: false }) sound.Write(number, clip, Volume, false);
        }
    }

    double Now => clock.Seconds;

    void Write(int source, IClip clip, float volume, bool loop) => Heard.Add(new(Now, source, clip.Name, volume, loop));
}
