/*
 * Joins a desktop window, which draws, to a headless host, which supplies the sound, controls,
 * saves, clock and all else. Graphics go through ReadableGraphics, so a test can both take a
 * picture of the window and read its texts. The object holds a WindowTurn from before its window
 * opens until after it closes, and must be disposed of to let the next test have its turn.
 */
using SDL;
using Tollmire.Host;
using Tollmire.Host.Desktop;
using Tollmire.Host.Headless;
using static SDL.SDL3;

namespace Tollmire.Tests;

/// <summary>A real window for the pictures; all else, the clock and the controls above all, stays in the test's hands.</summary>
sealed unsafe class RealWindow : IHost
{
    readonly HeadlessHost rest;
    readonly WindowTurn turn;
    readonly DesktopWindow window;
    readonly Action picture, pictureHalfWay;
    readonly ReadableGraphics readable;

    public RealWindow(HeadlessHost rest, int width, int height, string? renderer)
    {
        this.rest = rest;
        // Waits here until no other test holds the turn. If the window then fails to open, nobody
        // gets an object to dispose of, so the turn is given back in the catch.
        turn = new WindowTurn();
        try { window = new DesktopWindow("Tollmire", width, height, renderers: renderer); }
        catch
        {
            turn.Dispose();
            throw;
        }
        var graphics = new DesktopGraphics(window, rest.Assets, rest.Machine);
        Stage = graphics;
        readable = new ReadableGraphics(graphics, rest.Graphics);
        (picture, pictureHalfWay) = (() => Graphics.Draw(halfWay: false), () => Graphics.Draw(halfWay: true));
    }

    /// <summary>
    /// The headless window, not the one on the screen: that is reached only through the methods
    /// below.
    /// </summary>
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

    public void Present(bool halfWay = false) => window.Present(halfWay ? pictureHalfWay : picture);

    /// <summary>The screen takes its time to tell that a window has another size.</summary>
    public void Resize(int width, int height)
    {
        window.Resize(width, height);
        // Waits 500 times 10 milliseconds at most, about 5 seconds, and then goes on without an
        // error even if the size differs.
        for (int i = 0; i < 500 && (window.Width, window.Height) != (width, height); i++)
        {
            Thread.Sleep(10);
            window.TakeEvents();
        }
    }

    /// <summary>
    /// Draws and reads within one Present, so the pixels are those of this very picture. The turn
    /// keeps other tests' windows away, which is why the first window of the process can be taken.
    /// </summary>
    public void Shot(string file, bool halfWay) => window.Present(() =>
    {
        Graphics.Draw(halfWay);
        using var windows = SDL_GetWindows()!;
        SDL_Renderer* renderer = SDL_GetRenderer(windows[0]);
        // Otherwise bars beside a held picture are left out.
        SDL_SetRenderLogicalPresentation(renderer, 0, 0, SDL_RendererLogicalPresentation.SDL_LOGICAL_PRESENTATION_DISABLED);
        // The surface belongs to the caller and has to be destroyed after saving.
        SDL_Surface* shown = SDL_RenderReadPixels(renderer, null);
        SDL_SavePNG(shown, file);
        SDL_DestroySurface(shown);
    });

    public void Dispose()
    {
        // The window goes first, else the next test could open its own while this one still hears
        // events.
        window.Dispose();
        turn.Dispose();
    }
}
