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
        for (int i = 0; i < Steps; i++)
        {
            long start = Stopwatch.GetTimestamp();
            play.Frames();
            steps[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        long allocated = Litter.Of(() => play.Frames());
        Array.Sort(steps);
        double median = steps[Steps / 2] / Budget * 100, worst = steps[^1] / Budget * 100;
        yield return new("a step on the title, median of 3,000", median, "the time it has", 100, "%", median < 2);
        yield return new("a step on the title, the slowest of 3,000", worst, "the time it has", 100, "%", worst < 50);
        yield return new("memory taken by steps on the title", allocated, "allowed", 0, "bytes", allocated == 0);
    }
}
