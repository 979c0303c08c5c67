/*
 * Tells the seconds since the object was made from a stopwatch, and the local date and time.
 */
using System.Diagnostics;

namespace Tollmire.Host.Desktop;

public sealed class DesktopClock : IClock
{
    readonly Stopwatch watch = Stopwatch.StartNew();
    public double Seconds => watch.Elapsed.TotalSeconds;
    public DateTime Now => DateTime.Now;
    public void Sleep(int milliseconds) => Thread.Sleep(milliseconds);
}
