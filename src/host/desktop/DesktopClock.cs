using System.Diagnostics;

namespace Tollmire.Host.Desktop;

/// <summary>The time. While it sleeps it calls <paramref name="watch"/> every few milliseconds.</summary>
public sealed class DesktopClock(Action watch) : IClock
{
    const int WatchEvery = 4;

    readonly Stopwatch watch = Stopwatch.StartNew();
    public double Seconds => watch.Elapsed.TotalSeconds;
    public DateTime Now => DateTime.Now;

    public void Sleep(int milliseconds)
    {
        double end = Seconds + milliseconds / 1000.0;
        for (int left = milliseconds; left > 0; left = (int)((end - Seconds) * 1000))
        {
            Thread.Sleep(Math.Min(left, WatchEvery));
            watch();
        }
    }
}
