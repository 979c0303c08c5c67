/*
 * Brings a game to its title, lets 300 frames pass unmeasured, then times 3,000 frames one by one.
 * The sorted times give the median and the slowest step as percentages of a frame's time, and
 * memory is measured in a run apart from them.
 */
using System.Diagnostics;
using Tollmire.Tests;

namespace Tollmire.Bench;

/// <summary>What a step on the title costs: it is the first screen that moves, and the one that stays open longest.</summary>
static class Title
{
    const int Steps = 3000;

    public static IEnumerable<Figure> Measure()
    {
        using var play = new Play();
        play.ToTitle().Frames(300);
        var steps = new double[Steps];
        for (int i = 0; i < Steps; i++)
        {
            long start = Stopwatch.GetTimestamp();
            play.Frames();
            steps[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        long allocated = Litter.Of(() => play.Frames());
        Array.Sort(steps);
        // A median of 1 means that steps[1500], in the middle of the sorted times, took a
        // hundredth of a frame.
        double median = steps[Steps / 2] / Figure.Frame * 100, worst = steps[^1] / Figure.Frame * 100;
        yield return new("a step on the title, median of 3,000", median, "the time it has", 100, "%", median < 2);
        yield return new("a step on the title, the slowest of 3,000", worst, "the time it has", 100, "%", worst < 50);
        yield return new("memory taken by steps on the title", allocated, "allowed", 0, "bytes", allocated == 0);
    }
}
