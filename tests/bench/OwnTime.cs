using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Tollmire.Bench;

/// <summary>
/// The time in which this thread has worked. Other programs that want the processor at the same moment can't make it longer.
/// Only Linux tells; elsewhere it is the time that has passed.
/// </summary>
static partial class OwnTime
{
    const int OfThisThread = 3;

    public static unsafe double Milliseconds()
    {
        nint* time = stackalloc nint[2];
        if (!OperatingSystem.IsLinux() || clock_gettime(OfThisThread, time) != 0) return Stopwatch.GetTimestamp() * 1000.0 / Stopwatch.Frequency;
        return time[0] * 1000.0 + time[1] / 1e6;
    }

    /// <summary>What a piece of work takes.</summary>
    public static double Of(Action work)
    {
        double begin = Milliseconds();
        work();
        return Milliseconds() - begin;
    }

    [LibraryImport("libc")]
    private static unsafe partial int clock_gettime(int clock, nint* secondsAndNanoseconds);
}
