namespace Tollmire.Host.Desktop;

/// <summary>A real window on this computer, and all that belongs to it.</summary>
public sealed class DesktopHost : IHost
{
    readonly DesktopWindow window;
    readonly DesktopControls controls = new();
    readonly DesktopSound sound;
    readonly Action picture;

    public IWindow Window => window;
    public IGraphics Graphics { get; }
    public IStage Stage { get; }
    public ISound Sound => sound;
    public IControls Controls => controls;
    public IAssets Assets { get; }
    public IFolder Saves { get; }
    public IClock Clock { get; }
    public IMachine Machine { get; } = new DesktopMachine();

    public DesktopHost(string assets, string? saves)
    {
        Assets = new AssetFolder(assets);
        Saves = new UserFolder(saves);
        window = new DesktopWindow("Tollmire", 1280, 720, Assets.Read("set_018.png"));
        var stage = new DesktopStage();
        Stage = stage;
        Graphics = new DesktopGraphics(Assets, Machine, stage);
        sound = new DesktopSound(Assets, Machine);
        Clock = new DesktopClock(Watch);
        picture = Graphics.Draw;
    }

    public void TakeEvents()
    {
        window.TakeEvents();
        controls.TakeEvents();
        if (controls.TakeFullScreenKey()) window.ToggleFullScreen();
    }

    /// <summary>Also looks at the events between frames: a click can be shorter than a frame.</summary>
    void Watch()
    {
        window.TakeEvents();
        controls.Read();
    }

    /// <summary>Nobody sees a minimised window: it costs nothing.</summary>
    public void Present()
    {
        if (!window.Minimised) window.Present(picture);
    }

    public void Dispose()
    {
        sound.Dispose();
        controls.Dispose();
        window.Dispose();
        Saves.Dispose();
    }
}
