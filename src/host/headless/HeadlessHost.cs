namespace Tollmire.Host.Headless;

/// <summary>
/// A computer without window and sound device, on a clock that its caller turns.
/// It records what it was asked, so that a test can look at what would have been drawn or heard.
/// </summary>
public sealed class HeadlessHost(string assets, string? saves, string language = "en") : IHost
{
    public HeadlessWindow Window { get; } = new();
    public HeadlessGraphics Graphics => field ??= new(Assets);
    public HeadlessStage Stage { get; } = new();
    public HeadlessSound Sound => field ??= new(Assets, Clock);
    public HeadlessControls Controls { get; } = new();
    public HeadlessClock Clock { get; } = new();
    public HeadlessMachine Machine { get; } = new(language);
    public IAssets Assets { get; set; } = new AssetFolder(assets);
    public IFolder Saves { get; set; } = new UserFolder(saves);

    IWindow IHost.Window => Window;
    IGraphics IHost.Graphics => Graphics;
    IStage IHost.Stage => Stage;
    ISound IHost.Sound => Sound;
    IControls IHost.Controls => Controls;
    IClock IHost.Clock => Clock;
    IMachine IHost.Machine => Machine;

    public void TakeEvents() => Controls.TakeEvents();

    /// <summary>Seconds that it takes to show a picture, and how many have been shown.</summary>
    public double PictureTakes { get; set; }
    public int Pictures { get; private set; }

    public void Present(bool halfWay = false)
    {
        Graphics.Draw(halfWay);
        Clock.Seconds += PictureTakes;
        Pictures++;
    }

    public void Dispose() => Saves.Dispose();
}

public sealed class HeadlessWindow : IWindow
{
    public int Width { get; private set; } = 1280;
    public int Height { get; private set; } = 720;
    public void Resize(int width, int height) => (Width, Height) = (width, height);
    public bool Minimised { get; set; }
    public bool Focused { get; set; } = true;
    public bool FillsScreen { get; set; }
    public bool Closing { get; private set; }
    public void Close() => Closing = true;
}

/// <summary>Time passes only when somebody sleeps or turns it.</summary>
public sealed class HeadlessClock : IClock
{
    public double Seconds { get; set; }
    public DateTime Now => new DateTime(2026, 1, 1, 12, 0, 0).AddSeconds(Seconds);

    /// <summary>A sleeper wakes only at whole multiples of these seconds, as on computers with a coarse clock; 0 = on time.</summary>
    public double Grain { get; set; }

    public void Sleep(int milliseconds)
    {
        Seconds += milliseconds / 1000.0;
        if (Grain > 0) Seconds = Math.Ceiling(Seconds / Grain) * Grain;
    }
}

public sealed class HeadlessMachine(string language) : IMachine
{
    public string Language { get; set; } = language;
    public List<Uri> Opened { get; } = [];
    public Dictionary<string, string> Reports { get; } = [];
    public bool Open(Uri address) { Opened.Add(address); return true; }
    public void Report(string key, string message) => Reports.TryAdd(key, message);
}
