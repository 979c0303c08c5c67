using System.Runtime.InteropServices;

namespace Tollmire.Host.Desktop;

/// <summary>
/// Clicks that are over before the window looks at its events: touchpads make them, and programs that drive others.
/// The window then sees the button up, as before. Where there is an X server, it is asked how often the button went down.
/// </summary>
sealed partial class QuickClicks : IDisposable
{
    const int LeftButton = 1;

    readonly nint display;
    readonly int extension;

    /// <summary>Presses told by the server until now and until the last look; of those, how many the window saw.</summary>
    int told, toldBefore, seen;
    bool down;

    public QuickClicks()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            display = XOpenDisplay(0);
            if (display == 0 || Listen(display, out extension)) return;
        }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException) { return; }
        Dispose();
        display = 0;
    }

    /// <summary>
    /// Takes the button as the window sees it now. True when it has been pressed and let go meanwhile.
    /// What the server tells counts one look later, when the window must know of it, too.
    /// </summary>
    public bool Missed(bool nowDown, bool inWindow)
    {
        if (display == 0) return false;
        if (nowDown && !down) seen++;
        down = nowDown;
        bool missed = inWindow && seen < toldBefore;
        if (missed) seen++;
        else if (!inWindow) seen = Math.Max(seen, toldBefore);
        toldBefore = told;
        Hear();
        return missed;
    }

    unsafe void Hear()
    {
        while (XPending(display) > 0)
        {
            Event e;
            XNextEvent(display, &e);
            if (e.Type != Event.Generic || e.Extension != extension || XGetEventData(display, &e) == 0) continue;
            if (e.Kind == Event.RawButtonPress && e.Data->Button == LeftButton) told++;
            XFreeEventData(display, &e);
        }
    }

    static unsafe bool Listen(nint display, out int extension)
    {
        int major = 2, minor = 2;
        if (XQueryExtension(display, "XInputExtension", out extension, out _, out _) == 0
            || XIQueryVersion(display, ref major, ref minor) != 0) return false;
        const int AllPointers = 1;
        uint kinds = 1u << Event.RawButtonPress;
        var mask = new Mask { Device = AllPointers, Length = sizeof(uint), Kinds = &kinds };
        return XISelectEvents(display, XDefaultRootWindow(display), &mask, 1) == 0;
    }

    public void Dispose()
    {
        if (display != 0) XCloseDisplay(display);
    }

    [StructLayout(LayoutKind.Sequential, Size = 192)]
    unsafe struct Event
    {
        public const int Generic = 35, RawButtonPress = 15;

        public int Type;
        public nuint Serial;
        public int Sent;
        public nint Display;
        public int Extension, Kind;
        public uint Cookie;
        public RawPress* Data;
    }

    [StructLayout(LayoutKind.Sequential)]
    struct RawPress
    {
        public int Type;
        public nuint Serial;
        public int Sent;
        public nint Display;
        public int Extension, Kind;
        public nuint Time;
        public int Device, Source, Button;
    }

    unsafe struct Mask
    {
        public int Device, Length;
        public uint* Kinds;
    }

    const string X = "libX11.so.6", Input = "libXi.so.6";

    [LibraryImport(X)] private static partial nint XOpenDisplay(nint name);
    [LibraryImport(X)] private static partial int XCloseDisplay(nint display);
    [LibraryImport(X)] private static partial nuint XDefaultRootWindow(nint display);
    [LibraryImport(X)] private static partial int XPending(nint display);
    [LibraryImport(X)] private static unsafe partial int XNextEvent(nint display, Event* e);
    [LibraryImport(X)] private static unsafe partial int XGetEventData(nint display, Event* e);
    [LibraryImport(X)] private static unsafe partial void XFreeEventData(nint display, Event* e);
    [LibraryImport(X, StringMarshalling = StringMarshalling.Utf8)]
    private static partial int XQueryExtension(nint display, string name, out int opcode, out int firstEvent, out int firstError);
    [LibraryImport(Input)] private static partial int XIQueryVersion(nint display, ref int major, ref int minor);
    [LibraryImport(Input)] private static unsafe partial int XISelectEvents(nint display, nuint window, Mask* masks, int count);
}
