namespace Tollmire.Host.Headless;

public enum Request { Play, PlayOnce, Stop, Volume }

/// <summary>Something that a source was asked to do. Sources are numbered in the order in which they were made.</summary>
public readonly record struct Asked(double Seconds, int Source, Request What, string Clip, float Volume, bool Loop)
{
    /// <summary>Whether a clip would have begun to sound.</summary>
    public bool Heard => What is Request.Play or Request.PlayOnce;
}

/// <summary>Nothing is heard, but everything is written down, with the time of the caller's clock.</summary>
public sealed class HeadlessSound(IAssets assets, IClock clock) : ISound
{
    public List<Asked> Asked { get; } = [];
    public List<ISource> Sources { get; } = [];
    readonly List<Clip> held = [];
    readonly Dictionary<string, Func<byte[]?>> expected = [];

    /// <summary>The clips that have been loaded and not been let go since.</summary>
    public IEnumerable<IClip> Held => held.Where(clip => !clip.Gone);

    /// <summary>The names of all clips that began to sound, in their order.</summary>
    public IEnumerable<string> Heard => Asked.Where(a => a.Heard).Select(a => a.Clip);

    public IClip? Load(string name)
    {
        if ((expected.TryGetValue(name, out var read) ? read() : assets.Read(name + ".ogg")) is not { } file || OggLength.Seconds(file) is not { } seconds)
            return null;
        var clip = new Clip(name, seconds);
        held.RemoveAll(old => old.Gone);
        held.Add(clip);
        return clip;
    }

    public void Expect(string name, Func<byte[]?> read) => expected.TryAdd(name, read);
    public bool CanPlay(byte[] file) => OggLength.Seconds(file) != null;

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
        /// <summary>When the clip ends by itself.</summary>
        double end;
        IClip? clip;

        public IClip? Clip
        {
            get => clip;
            set
            {
                if (value == clip) return;
                clip = value;
                end = 0;
            }
        }

        public float Volume
        {
            get;
            set
            {
                if (value == field) return;
                field = value;
                Write(Request.Volume, clip);
            }
        } = 1;

        public bool Loop { get; set; }
        public bool Playing => clip is Clip { Gone: false } && sound.Now < end;

        public void Play()
        {
            if (clip is not Clip { Gone: false } || Playing) return;
            end = Loop ? double.PositiveInfinity : sound.Now + clip.Seconds;
            Write(Request.Play, clip);
        }

        public void Stop()
        {
            end = 0;
            Write(Request.Stop, clip);
        }

        public void PlayOnce(IClip clip)
        {
            if (clip is Clip { Gone: false }) Write(Request.PlayOnce, clip);
        }

        void Write(Request what, IClip? about) =>
            sound.Asked.Add(new(sound.Now, number, what, about?.Name ?? "", Volume, what == Request.Play && Loop));
    }

    double Now => clock.Seconds;
}
