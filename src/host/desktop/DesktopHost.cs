using System.Runtime.InteropServices;

namespace Tollmire.Host.Desktop;

/// <summary>A real window on this computer, and all that belongs to it.</summary>
public sealed class DesktopHost : IHost
{
    readonly DesktopWindow window;
    readonly DesktopControls controls;
    readonly DesktopGraphics graphics;
    readonly DesktopSound sound;
    readonly Action picture, pictureHalfWay;

    /// <summary>The system, too, ends programs kindly. Then the game does what it does when its window is closed.</summary>
    readonly PosixSignalRegistration[] ends;
    readonly ManualResetEventSlim ended = new();
    const int MostPatience = 4000; // milliseconds

    public IWindow Window => window;
    public IGraphics Graphics => graphics;
    public IStage Stage => graphics;
    public ISound Sound => sound;
    public IControls Controls => controls;
    public IAssets Assets { get; }
    public IFolder Saves { get; }
    public IClock Clock { get; } = new DesktopClock();
    public IMachine Machine { get; } = new DesktopMachine();

    public DesktopHost(string assets, string? saves, bool lettersByPlace = false)
    {
        Assets = new AssetFolder(assets);
        Saves = new UserFolder(saves);
        window = new DesktopWindow("Tollmire", 1280, 720, Assets.Read("set_018.png"));
        controls = new DesktopControls(window, lettersByPlace);
        graphics = new DesktopGraphics(window, Assets, Machine);
        sound = new DesktopSound(Assets, Machine);
        (picture, pictureHalfWay) = (() => graphics.Draw(halfWay: false), () => graphics.Draw(halfWay: true));
        ends = [.. ((PosixSignal[])[PosixSignal.SIGTERM, PosixSignal.SIGHUP, PosixSignal.SIGINT]).Select(signal =>
            PosixSignalRegistration.Create(signal, EndKindly))];
    }

    void EndKindly(PosixSignalContext signal)
    {
        signal.Cancel = true;
        window.Close();
        if (OperatingSystem.IsWindows()) ended.Wait(MostPatience); // there the program is gone as soon as this is answered
    }

    public void TakeEvents()
    {
        window.TakeEvents(controls);
        controls.TakeEvents();
    }

    /// <summary>Nobody sees a minimised window: it costs nothing.</summary>
    public void Present(bool halfWay = false)
    {
        if (!window.Minimised) window.Present(halfWay ? pictureHalfWay : picture);
    }

    public void Dispose()
    {
        sound.Dispose();
        controls.Dispose();
        window.Dispose();
        Saves.Dispose();
        ended.Set();
        foreach (PosixSignalRegistration end in ends) end.Dispose();
    }
}
