global using static Tollmire.App.GamePhase;
using System.Diagnostics;
using Tollmire.Tests;

namespace Tollmire.Bench;

/// <summary>What a step on the title costs: it is the first screen that moves, and the one that stays open longest.</summary>
static class Title
{
    const int Steps = 3000;
    const double Budget = 1000.0 / 30;

    public static IEnumerable<Figure> Measure()
    {
        using var play = new Play();
        play.Until(() => play.app.gamPha == game_phase_first_notice).Frames(100).Tap(360, 240);
        play.Until(() => play.app.gamPha == game_phase_title_menu && play.app.logo_cnt == -1).Frames(300);
        var steps = new double[Steps];
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < Steps; i++)
        {
            long start = Stopwatch.GetTimestamp();
            play.Frames();
            steps[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        long allocated = GC.GetAllocatedBytesForCurrentThread() - before;
        Array.Sort(steps);
        yield return new("a step on the title, median of 3000", steps[Steps / 2], "time it has", Budget, "ms", steps[Steps / 2] < Budget * 0.02);
        yield return new("a step on the title, the slowest", steps[^1], "time it has", Budget, "ms", steps[^1] < Budget / 2);
        yield return new("memory taken by 3000 steps on the title", allocated, "allowed", 0, "bytes", allocated == 0);
    }
}
