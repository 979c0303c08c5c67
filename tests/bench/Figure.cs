using System.Diagnostics;

namespace Tollmire.Bench;

/// <summary>A measured value beside its counterpart from the same run, and whether that is good enough.</summary>
public sealed record Figure(string What, double Value, string Counterpart, double Other, string Unit, bool Good)
{
    public override string ToString() => $"{(Good ? "good" : "POOR")}  {What}: {Value:0.###} {Unit}  |  {Counterpart}: {Other:0.###} {Unit}";

    /// <summary>The time that a frame has, in milliseconds.</summary>
    public const double Frame = 1000.0 / 30;

    /// <summary>The shortest of several runs in milliseconds, when other programs disturbed it least.</summary>
    public static double Shortest(int runs, Action work)
    {
        double best = double.MaxValue;
        for (int i = 0; i < runs; i++)
        {
            long begin = Stopwatch.GetTimestamp();
            work();
            best = Math.Min(best, Stopwatch.GetElapsedTime(begin).TotalMilliseconds);
        }
        return best;
    }

    /// <summary>Both by turns, so that they meet the same disturbances. The middle one of each counts.</summary>
    public static (double, double) InTurn(int runs, Action one, Action other)
    {
        double[] first = new double[runs], second = new double[runs];
        for (int i = 0; i < runs; i++)
        {
            first[i] = Shortest(1, one);
            second[i] = Shortest(1, other);
        }
        Array.Sort(first);
        Array.Sort(second);
        return (first[runs / 2], second[runs / 2]);
    }
}
