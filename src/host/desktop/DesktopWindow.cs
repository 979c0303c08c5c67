using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Tollmire.Host.Desktop;

/// <summary>The window: any shape the player gives it, minimised or not, in front or not.</summary>
public sealed unsafe class DesktopWindow : IWindow, IDisposable
{
    public DesktopWindow(string title, int width, int height, byte[]? icon = null)
    {
        // The game itself decides what rests while the window is minimised.
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow);
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&EndWithoutWindow);
        Raylib.InitWindow(width, height, title);
        Raylib.SetTraceLogCallback(null);
        Raylib.SetExitKey(KeyboardKey.Null);
        if (icon != null) SetIcon(icon);
        Measure();
    }

    /// <summary>The library says that it has no window, and then goes on as if it had one: this is the last moment to end in order.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void EndWithoutWindow(int level, sbyte* text, sbyte* values)
    {
        if (!MemoryMarshal.CreateReadOnlySpanFromNullTerminated((byte*)text).StartsWith("GLFW: Failed to initialize"u8)) return;
        DesktopMachine.Tell("No window could be opened: the game needs a screen and OpenGL 3.3.");
        Environment.Exit(1);
    }

    public void Resize(int width, int height) => Raylib.SetWindowSize(width, height);

    /// <summary>The whole screen without a border, and back.</summary>
    public void ToggleFullScreen() => Raylib.ToggleBorderlessWindowed();

    static void SetIcon(byte[] png)
    {
        Image image = Raylib.LoadImageFromMemory(".png", png);
        if (!Raylib.IsImageValid(image)) return;
        Raylib.ImageFormat(ref image, PixelFormat.UncompressedR8G8B8A8);
        Raylib.SetWindowIcon(image);
        Raylib.UnloadImage(image);
    }

    public int Width { get; private set; } = 1;
    public int Height { get; private set; } = 1;
    public bool Minimised { get; private set; }
    public bool Focused { get; private set; }
    public bool Closing { get; private set; }
    public void Close() => Closing = true;

    public void TakeEvents()
    {
        Raylib.PollInputEvents();
        if (Raylib.WindowShouldClose()) Closing = true;
        Measure();
    }

    void Measure()
    {
        Minimised = Raylib.IsWindowMinimized();
        Focused = Raylib.IsWindowFocused();
        if (Minimised || Raylib.GetScreenWidth() < 1 || Raylib.GetScreenHeight() < 1) return;
        (Width, Height) = (Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
    }

    /// <summary>Shows a picture. Events are taken only by <see cref="TakeEvents"/>, so none is lost in between.</summary>
    public void Present(Action picture)
    {
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Color.Black);
        picture();
        Rlgl.DrawRenderBatchActive();
        Raylib.SwapScreenBuffer();
    }

    public void Dispose() => Raylib.CloseWindow();
}
