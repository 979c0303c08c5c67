/*
 * Lets the game run 600 frames first, so that one-time work is out of the way, then demands that
 * the next 600 allocate nothing on this thread and that a frame takes less than a quarter of its
 * time, about 8.3 ms.
 */
using Tollmire.Tests;

namespace Tollmire.Bench;

/// <summary>What a frame costs once the game runs evenly.</summary>
static class Frame
{
    const int Frames = 600;

    public static IEnumerable<Figure> Measure()
    {
        using var play = new Play();
        play.Frames(Frames);
        long before = GC.GetAllocatedBytesForCurrentThread();
        play.Frames(Frames);
        long allocated = GC.GetAllocatedBytesForCurrentThread() - before;
        yield return new("memory taken by 600 steady frames", allocated, "allowed", 0, "bytes", allocated == 0);

        double frame = Figure.Shortest(5, () => play.Frames(Frames)) / Frames;
        const double Budget = 1000.0 / 30;
        yield return new("a steady frame without its sleep", frame, "time it has", Budget, "ms", frame < Budget / 4);
    }
}
