using SDL;
using static SDL.SDL3;

namespace Tollmire.Host.Desktop;

/// <summary>The window: any shape the player gives it, minimised or not, in front or not. And the renderer that draws into it.</summary>
public sealed unsafe class DesktopWindow : IWindow, IDisposable
{
    /// <summary>The first one that works is taken. The last one needs nothing but a screen.</summary>
    const string AllRenderers = "direct3d11,metal,opengl,opengles2," + Software, Software = "software";

    readonly SDL_Window* window;
    readonly string renderers;
    bool appeared, fillsScreen;

    public DesktopWindow(string title, int width, int height, byte[]? icon = null, string? renderers = null)
    {
        this.renderers = renderers ?? SDL_GetHint(SDL_HINT_RENDER_DRIVER) ?? AllRenderers;
        SystemLibraries.Prepare(title);
        if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO))
        {
            (width, height) = Fit(width, height);
            window = SDL_CreateWindow(title, width, height,
                SDL_WindowFlags.SDL_WINDOW_HIDDEN | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY);
        }
        if (window == null) throw new PlatformNotSupportedException($"No window could be opened: {SDL_GetError()}.");
        OpenRenderer();
        if (icon != null) SetIcon(icon);
        Measure();
    }

    /// <summary>
    /// Where everything is shown larger, so is this window, but not as large as the screen: its bar might come to lie above it.
    /// On a small screen all of it is seen, too.
    /// </summary>
    static (int Width, int Height) Fit(int width, int height)
    {
        const float Most = 0.9f;
        SDL_DisplayID screen = SDL_GetPrimaryDisplay();
        SDL_Rect room;
        if (!SDL_GetDisplayUsableBounds(screen, &room)) return (width, height);
        float fitting = Most * Math.Min((float)room.w / width, (float)room.h / height);
        float scale = Math.Max(1, Math.Min(SDL_GetDisplayContentScale(screen), fitting));
        return (Math.Min((int)MathF.Round(width * scale), room.w), Math.Min((int)MathF.Round(height * scale), room.h));
    }

    internal SDL_Renderer* Renderer { get; private set; }

    /// <summary>Counts the renderers of this window: textures of an earlier one are gone.</summary>
    internal int Card { get; private set; }

    /// <summary>
    /// The last resort: the processor draws. It knows no colours that are multiplied by their alpha, and cuts places in a texture
    /// down to whole dots, which only comes out right where the sides are powers of two.
    /// </summary>
    internal bool IsPlain { get; private set; }

    /// <summary>Without vertical sync: displays of 50 to 75 Hz would hold every second picture back, and the field would glide no more.</summary>
    void OpenRenderer()
    {
        Renderer = SDL_CreateRenderer(window, renderers);
        if (Renderer == null) throw new PlatformNotSupportedException($"Nothing can be drawn in a window: {SDL_GetError()}.");
        SDL_SetRenderTextureAddressMode(Renderer, SDL_TextureAddressMode.SDL_TEXTURE_ADDRESS_CLAMP, SDL_TextureAddressMode.SDL_TEXTURE_ADDRESS_CLAMP);
        IsPlain = SDL_GetRendererName(Renderer) == Software;
        Card++;
    }

    /// <summary>Only a window that stands knows its borders. They must lie on the screen, too, above all the bar by which it is moved.</summary>
    void ShowBorders()
    {
        SDL_SyncWindow(window);
        SDL_Rect room;
        int top, left, bottom, right, x, y, width, height;
        if (!SDL_GetWindowBordersSize(window, &top, &left, &bottom, &right) || !SDL_GetDisplayUsableBounds(SDL_GetDisplayForWindow(window), &room)
            || !SDL_GetWindowPosition(window, &x, &y) || !SDL_GetWindowSize(window, &width, &height)) return;
        int fittingWidth = Math.Min(width, room.w - left - right), fittingHeight = Math.Min(height, room.h - top - bottom);
        if ((fittingWidth, fittingHeight) != (width, height)) SDL_SetWindowSize(window, fittingWidth, fittingHeight);
        int fittingX = Math.Clamp(x, room.x + left, room.x + room.w - right - fittingWidth);
        int fittingY = Math.Clamp(y, room.y + top, room.y + room.h - bottom - fittingHeight);
        if ((fittingX, fittingY) == (x, y)) return;
        // Openbox leaves a window alone whose borders are to go exactly where its inside is. So it comes from beside that place.
        SDL_SetWindowPosition(window, fittingX + 1, fittingY + 1);
        SDL_SyncWindow(window);
        SDL_SetWindowPosition(window, fittingX, fittingY);
    }

    void SetIcon(byte[] png)
    {
        SDL_Surface* picture = PictureFile.Unpack(png, multiply: false);
        if (picture == null) return;
        SDL_SetWindowIcon(window, picture);
        SDL_DestroySurface(picture);
    }

    public int Width { get; private set; } = 1;
    public int Height { get; private set; } = 1;
    public bool Minimised { get; private set; }
    public bool Focused { get; private set; }
    public bool Closing { get; private set; }
    public void Close() => Closing = true;

    public bool FillsScreen
    {
        get => fillsScreen;
        set => SDL_SetWindowFullscreen(window, fillsScreen = value);
    }

    public void Resize(int width, int height)
    {
        SDL_SetWindowSize(window, width, height);
        SDL_SyncWindow(window);
    }

    /// <summary>Pixels of the window for each of the points in which the mouse is told.</summary>
    internal float PixelDensity => SDL_GetWindowPixelDensity(window);

    /// <summary>Where somebody writes, in pixels: an input method shows there what it offers. Without a place it stays out of the way.</summary>
    internal void TakeLetters(System.Drawing.Rectangle? place)
    {
        if (place is not { } at)
        {
            SDL_StopTextInput(window);
            return;
        }
        float density = PixelDensity;
        var area = new SDL_Rect { x = (int)(at.X / density), y = (int)(at.Y / density), w = (int)(at.Width / density), h = (int)(at.Height / density) };
        SDL_SetTextInputArea(window, &area, 0);
        SDL_StartTextInput(window);
    }

    /// <summary>Takes in what happened since the last time. The controls hear of it in the same order.</summary>
    public void TakeEvents(DesktopControls? controls = null)
    {
        SDL_Event e;
        while (SDL_PollEvent(&e))
        {
            Take((SDL_EventType)e.type);
            controls?.Take(e);
        }
        Measure();
    }

    void Take(SDL_EventType happened)
    {
        switch (happened)
        {
            case SDL_EventType.SDL_EVENT_QUIT or SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                Closing = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED or SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                Focused = happened == SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_ENTER_FULLSCREEN or SDL_EventType.SDL_EVENT_WINDOW_LEAVE_FULLSCREEN:
                fillsScreen = happened == SDL_EventType.SDL_EVENT_WINDOW_ENTER_FULLSCREEN; // by a button of the window, perhaps
                break;
            case SDL_EventType.SDL_EVENT_RENDER_DEVICE_RESET or SDL_EventType.SDL_EVENT_RENDER_DEVICE_LOST:
                // It takes all of its textures along.
                SDL_DestroyRenderer(Renderer);
                OpenRenderer();
                break;
        }
    }

    void Measure()
    {
        int width, height;
        Minimised = (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_MINIMIZED) != 0;
        if (!Minimised && SDL_GetWindowSizeInPixels(window, &width, &height) && width > 0 && height > 0) (Width, Height) = (width, height);
    }

    /// <summary>A renderer may make the window anew, and the game takes a moment to load: so the window appears with its first picture.</summary>
    void Appear()
    {
        appeared = true;
        SDL_ShowWindow(window);
        ShowBorders();
        Measure();
    }

    /// <summary>Shows a picture.</summary>
    public void Present(Action picture)
    {
        if (!appeared) Appear();
        SDL_SetRenderDrawColor(Renderer, 0, 0, 0, byte.MaxValue);
        SDL_RenderClear(Renderer);
        picture();
        SDL_RenderPresent(Renderer);
    }

    public void Dispose()
    {
        SDL_DestroyRenderer(Renderer);
        SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }
}
