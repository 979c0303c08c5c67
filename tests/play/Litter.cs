namespace Tollmire.Tests;

/// <summary>Memory that a piece of work leaves to be cleared away.</summary>
public static class Litter
{
    /// <summary>Bytes taken by one of several rounds. The runtime now and then puts something aside for itself; litter would lie in every round.</summary>
    public static long Of(Action work)
    {
        long least = long.MaxValue;
        for (int round = 0; round < 5; round++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            for (int i = 0; i < 50; i++) work();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }
}
