using Raylib_cs;
using Tollmire.Host;
using Tollmire.Host.Desktop;
using Tollmire.Host.Headless;

namespace Tollmire.Tests;

/// <summary>A real window for the pictures; all else, the clock and the controls above all, stays in the test's hands.</summary>
sealed class RealWindow : IHost
{
    /// <summary>The graphics library knows one window in a process, and tests run side by side: they take turns.</summary>
    static readonly SemaphoreSlim turn = new(1);

    readonly HeadlessHost rest;
    readonly DesktopWindow window;
    readonly Action picture;
    readonly ReadableGraphics readable;

    public RealWindow(HeadlessHost rest, int width, int height)
    {
        this.rest = rest;
        turn.Wait();
        try { window = new DesktopWindow("Tollmire", width, height); }
        catch
        {
            turn.Release();
            throw;
        }
        var stage = new DesktopStage();
        Stage = stage;
        readable = new ReadableGraphics(new DesktopGraphics(rest.Assets, rest.Machine, stage), rest.Graphics);
        picture = Graphics.Draw;
    }

    public IWindow Window => rest.Window;
    public IGraphics Graphics => readable;
    public string Texts => readable.Texts;
    public IStage Stage { get; }
    public ISound Sound => rest.Sound;
    public IControls Controls => rest.Controls;
    public IAssets Assets => rest.Assets;
    public IFolder Saves => rest.Saves;
    public IClock Clock => rest.Clock;
    public IMachine Machine => rest.Machine;

    public void TakeEvents()
    {
        window.TakeEvents();
        rest.TakeEvents();
    }

    public void Present() => window.Present(picture);

    /// <summary>The screen takes its time to tell that a window has another size.</summary>
    public void Resize(int width, int height)
    {
        window.Resize(width, height);
        for (int i = 0; i < 500 && (Raylib.GetRenderWidth(), Raylib.GetRenderHeight()) != (width, height); i++)
        {
            Thread.Sleep(10);
            window.TakeEvents();
        }
    }

    public void Shot(string file)
    {
        // Two buffers take turns on the screen: draw once more, and read before they change places.
        Image image = default;
        window.Present(() =>
        {
            picture();
            Rlgl.DrawRenderBatchActive();
            image = Raylib.LoadImageFromScreen();
        });
        Raylib.ExportImage(image, file);
        Raylib.UnloadImage(image);
    }

    public void Dispose()
    {
        window.Dispose();
        turn.Release();
    }
}
