using System.Diagnostics;
using System.Globalization;
using Raylib_cs;

namespace Tollmire.Host.Desktop;

/// <summary>A real window on this computer.</summary>
public sealed class DesktopHost : IHost
{
    public IWindow Window { get; }
    public IGraphics Graphics { get; } = new DesktopGraphics();
    public IStage Stage { get; } = new DesktopStage();
    public ISound Sound { get; } = new DesktopSound();
    public IControls Controls { get; } = new DesktopControls();
    public IAssets Assets { get; }
    public IFolder Saves { get; }
    public IClock Clock { get; } = new DesktopClock();
    public IMachine Machine { get; } = new DesktopMachine();

    public DesktopHost(string assets, string? saves)
    {
        Assets = new AssetFolder(assets);
        Saves = new UserFolder(saves);
        Window = new DesktopWindow();
    }

    public void Dispose() => Raylib.CloseWindow();
}

public sealed class DesktopWindow : IWindow
{
    public DesktopWindow()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow);
        Raylib.InitWindow(1280, 720, "Tollmire");
        Raylib.SetExitKey(KeyboardKey.Null);
    }

    public int Width { get; private set; } = 1280;
    public int Height { get; private set; } = 720;
    public bool Minimised => Raylib.IsWindowMinimized();
    public bool Focused => Raylib.IsWindowFocused();
    public bool Closing { get; private set; }
    public void Close() => Closing = true;

    public void TakeEvents()
    {
        if (Raylib.WindowShouldClose()) Closing = true;
    }

    public void Present()
    {
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Color.Black);
        Raylib.EndDrawing();
    }
}

public sealed class DesktopClock : IClock
{
    readonly Stopwatch watch = Stopwatch.StartNew();
    public double Seconds => watch.Elapsed.TotalSeconds;
    public DateTime Now => DateTime.Now;
    public void Sleep(int milliseconds) => Thread.Sleep(milliseconds);
}

public sealed class DesktopMachine : IMachine
{
    readonly HashSet<string> reported = [];
    public string Language => CultureInfo.CurrentUICulture.TwoLetterISOLanguageName;
    public bool Open(Uri address) => false;
    public void Report(string key, string message)
    {
        if (reported.Add(key)) Console.Error.WriteLine(message);
    }
}
