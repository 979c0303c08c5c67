using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Tollmire.Host.Desktop;

/// <summary>How the system's own libraries for screen and sound are to behave below the one that the game uses.</summary>
static unsafe class SystemLibraries
{
    /// <summary>To be called before a window is opened.</summary>
    public static void Prepare(string title)
    {
        SDL_SetHint(SDL_HINT_APP_NAME, title);
        SDL_SetHint(SDL_HINT_APP_ID, title.ToLowerInvariant());
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1"u8);        // DesktopHost hears them itself
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);        // a finger is no mouse besides
        SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"u8);  // what the processor draws need not go through OpenGL
        SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0"u8);
        if (!OperatingSystem.IsLinux()) return;
        SDL_SetX11EventHook(&IsNews, 0);
        // Its library complains where there is no such session.
        if (string.IsNullOrEmpty(Environment.GetEnvironmentVariable("WAYLAND_DISPLAY"))) SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "x11"u8);
        // Otherwise a faulty OpenGL ends the game, although it can be drawn without.
        if (Find("libX11.so.6", "XSetErrorHandler") is var handle && handle != 0)
            ((delegate* unmanaged[Cdecl]<void*, void*>)handle)((delegate* unmanaged[Cdecl]<void*, void*, int>)&GoOn);
    }

    /// <summary>Linux' own sound library writes pages to standard error about every card that it looks for in vain.</summary>
    public static void WithoutComplaints(Action openSound)
    {
        var handle = (delegate* unmanaged[Cdecl]<void*, int>)Find("libasound.so.2", "snd_lib_error_set_handler");
        if (handle != null) handle((delegate* unmanaged[Cdecl]<byte*, int, byte*, int, byte*, void>)&Ignore);
        openSound();
        if (handle != null) handle(null);
    }

    static nint Find(string library, string function) =>
        OperatingSystem.IsLinux() && NativeLibrary.TryLoad(library, out nint loaded)
        && NativeLibrary.TryGetExport(loaded, function, out nint found) ? found : 0;

    /// <summary>What X tells, as far as it is read here, and the press of a button that this may lead to.</summary>
    readonly record struct Told(int Type, nuint Serial, int Sent, nint Display, int Extension, int What, uint Cookie, nint Press);
    readonly record struct Press(int Type, nuint Serial, int Sent, nint Display, int Extension, int What, nuint Time, int Device, int Source);

    /// <summary>
    /// X tells each press of a mouse twice: of the mouse, and of the pointer that all mice share. The second comes late where a window manager looks at
    /// clicks first, as Openbox does: the button may be up again by then, and one click would be two.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool IsNews(nint data, nint happened)
    {
        const int Generic = 35, Down = 4, Up = 5;
        var told = (Told*)happened;
        if (told->Type != Generic || told->What is not (Down or Up) || told->Press == 0) return true;
        var press = (Press*)told->Press;
        return press->Device == press->Source;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int GoOn(void* display, void* error) => 0;

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Ignore(byte* file, int line, byte* function, int error, byte* format) { }
}
