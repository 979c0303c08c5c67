/*
 * Acts as a second client of the X server that grabs the left button on the root window. A press
 * made by Click then freezes the pointer until HandOn replays it to the window below. Both use one
 * display connection, which Dispose closes, and the grab ends with it.
 */
using System.Runtime.InteropServices;

namespace Tollmire.Tests.Platform;

/// <summary>A window manager of X that holds the pointer until it has looked at a click. The mouse itself is heard by the window at once.</summary>
sealed partial class SlowWindowManager : IDisposable
{
    /// <summary>It clicks for the player.</summary>
    public const string Library = "libXtst.so.6";
    const string X = "libX11.so.6";
    const uint Left = 1;

    /// <summary>
    /// A null name makes Xlib take the display from the DISPLAY variable.
    /// </summary>
    readonly nint display = XOpenDisplay(0);

    public SlowWindowManager()
    {
        // Hold is X's synchronous grab mode, which stops pointer events at the press; GoOn leaves
        // the keyboard running. AnyKeys lets the grab work whatever modifier keys are down.
        const int AnyKeys = 1 << 15, Presses = 1 << 2, Hold = 0, GoOn = 1;
        XGrabButton(display, Left, AnyKeys, XDefaultRootWindow(display), 0, Presses, pointer: Hold, keyboard: GoOn, 0, 0);
    }

    public void Click(int x, int y)
    {
        // Screen -1 is the one the pointer is on.
        XTestFakeMotionEvent(display, -1, x, y, 0);
        XTestFakeButtonEvent(display, Left, 1, 0);
        XTestFakeButtonEvent(display, Left, 0, 0);
        // Requests wait in Xlib's buffer; this sends them and returns once the server has handled
        // them.
        XSync(display, 0);
    }

    /// <summary>The click is the window's.</summary>
    public void HandOn()
    {
        // Replaying ends the active grab and treats the press as if this grab had not been there;
        // time 0 means now.
        const int Replay = 2;
        XAllowEvents(display, Replay, 0);
        XSync(display, 0);
    }

    public void Dispose() => XCloseDisplay(display);

    [LibraryImport(X)] private static partial nint XOpenDisplay(nint name);
    [LibraryImport(X)] private static partial int XCloseDisplay(nint display);
    [LibraryImport(X)] private static partial nint XDefaultRootWindow(nint display);
    [LibraryImport(X)] private static partial int XSync(nint display, int discard);
    [LibraryImport(X)] private static partial int XAllowEvents(nint display, int how, nint time);
    [LibraryImport(X)]
    private static partial int XGrabButton(nint display, uint button, uint keys, nint window, int toOwner, uint what, int pointer, int keyboard,
        nint within, nint cursor);
    [LibraryImport(Library)] private static partial int XTestFakeMotionEvent(nint display, int screen, int x, int y, nuint delay);
    [LibraryImport(Library)] private static partial int XTestFakeButtonEvent(nint display, uint button, int down, nuint delay);
}
