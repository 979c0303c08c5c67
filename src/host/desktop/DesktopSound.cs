namespace Tollmire.Host.Desktop;

public sealed class DesktopSound : ISound
{
    public IClip? Load(string name) => null;
    public ISource CreateSource() => new Source();
    public void Update() { }

    sealed class Source : ISource
    {
        public IClip? Clip { get; set; }
        public float Volume { get; set; } = 1;
        public bool Loop { get; set; }
        public bool Playing { get; private set; }
        public void Play() => Playing = Clip != null;
        public void Pause() => Playing = false;
        public void Stop() => Playing = false;
        public void PlayOnce(IClip clip) { }
    }
}
