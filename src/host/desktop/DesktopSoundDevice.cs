using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Tollmire.Host.Desktop;

/// <summary>
/// Opens the sound device without the pages that the libraries below write to standard error when there is none:
/// one line of our own says it.
/// </summary>
static unsafe partial class DesktopSoundDevice
{
    /// <summary>So much of its level the library leaves to a sound that comes from the middle. Clips are made to be heard whole.</summary>
    public const float Middle = 0.6875f;

    /// <summary>
    /// How much sound lies ready, where a sound server plays it. By itself its library keeps half as much, and every busy moment of the
    /// computer is heard as a gap.
    /// </summary>
    const string Latency = "PULSE_LATENCY_MSEC", LongEnough = "40";

    public static bool Open()
    {
        // Environment.SetEnvironmentVariable would not reach the library.
        if (OperatingSystem.IsLinux()) _ = setenv(Latency, LongEnough, overwrite: 0);

        // Linux' own sound library reports every card that it looks for in vain.
        nint quiet = 0;
        if (NativeLibrary.TryLoad("libasound.so.2", out nint library) && NativeLibrary.TryGetExport(library, "snd_lib_error_set_handler", out quiet))
            ((delegate* unmanaged[Cdecl]<void*, int>)quiet)((delegate* unmanaged[Cdecl]<byte*, int, byte*, int, byte*, void>)&Ignore);
        Raylib.SetTraceLogLevel(TraceLogLevel.None);
        Raylib.InitAudioDevice();
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        if (quiet != 0) ((delegate* unmanaged[Cdecl]<void*, int>)quiet)(null);
        return Raylib.IsAudioDeviceReady();
    }

    [LibraryImport("libc", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int setenv(string name, string value, int overwrite);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Ignore(byte* file, int line, byte* function, int error, byte* format) { }
}
