using Raylib_cs;

namespace Tollmire.Host.Desktop;

/// <summary>
/// Sound through the system's own device. Music is read on by a thread of its own, so that a slow frame
/// is not heard; effects are held ready and may overlap.
/// </summary>
public sealed class DesktopSound : ISound, IDisposable
{
    /// <summary>How much music is decoded ahead: two of these, at 44,100 frames a second.</summary>
    const int Ahead = 8192;

    /// <summary>Half of what one buffer lasts would do; this is far less.</summary>
    const int ReadEvery = 15;

    readonly IAssets assets;
    readonly bool ready;
    readonly List<DesktopMusic> music = [];
    readonly Thread? reader;

    /// <summary>Files that are kept, and the one that is read last: one after the other, so that the start of the game isn't slowed.</summary>
    readonly Dictionary<string, Task<byte[]?>> expected = [];
    Task<byte[]?> last = Task.FromResult<byte[]?>(null);

    volatile bool closing;

    public DesktopSound(IAssets assets, IMachine machine)
    {
        this.assets = assets;
        ready = DesktopSoundDevice.Open();
        if (!ready)
        {
            machine.Report("sound", "No sound device can be opened: the game goes on in silence.");
            return;
        }
        Raylib.SetAudioStreamBufferSizeDefault(Ahead);
        reader = new Thread(ReadOn) { IsBackground = true, Name = "music", Priority = ThreadPriority.AboveNormal };
        reader.Start();
    }

    public void Expect(string name)
    {
        if (ready && !expected.ContainsKey(name)) expected[name] = last = last.ContinueWith(_ => assets.Read(name + ".ogg"), TaskScheduler.Default);
    }

    public IClip? Load(string name) =>
        ready && (expected.TryGetValue(name, out var file) ? file.Result : assets.Read(name + ".ogg")) is { } read ? DesktopClip.Open(name, read) : null;

    public ISource CreateSource() => new DesktopSource(this);

    /// <summary>Begins to read on music that is played.</summary>
    internal void Add(DesktopMusic playing)
    {
        lock (music)
        {
            playing.Begin();
            music.Add(playing);
        }
    }

    /// <summary>Ends it. Its file is let go while nobody reads it.</summary>
    internal void Remove(DesktopMusic playing)
    {
        lock (music)
        {
            music.Remove(playing);
            playing.Close();
        }
    }

    void ReadOn()
    {
        while (!closing)
        {
            lock (music)
                foreach (DesktopMusic each in music) each.ReadOn();
            Thread.Sleep(ReadEvery);
        }
    }

    public void Dispose()
    {
        if (!ready || closing) return;
        closing = true;
        reader!.Join();
        foreach (DesktopMusic each in music) each.Close();
        music.Clear();
        Raylib.CloseAudioDevice();
    }
}
