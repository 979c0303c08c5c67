/*
 * Reads 14 parameters for each of 12 characters, timed over 100,000 passes and then checked for
 * allocations; the sum gives the reads a use and shows that they return something.
 */
using Tollmire.Tests;

namespace Tollmire.Bench;

/// <summary>Screens ask for the parameters of three full teams in every frame.</summary>
static class Party
{
    const int Members = 12, Parameters = 14, Frames = 100_000;

    public static IEnumerable<Figure> Measure()
    {
        using var play = new Play();
        play.game.sys.game_data_init();
        long sum = 0;
        void AskForAll()
        {
            for (int chr = 0; chr < Members; chr++)
                for (int parameter = 0; parameter < Parameters; parameter++) sum += play.game.party.chr_para_get(chr, parameter);
        }

        void AskInEveryFrame() { for (int i = 0; i < Frames; i++) AskForAll(); }

        double time = Figure.Shortest(5, AskInEveryFrame) / Frames;
        long allocated = Litter.Of(AskForAll);
        if (sum == 0) throw new InvalidOperationException("The party has no parameters.");

        // The time is in milliseconds, so a thousandfold gives microseconds. A thousandth of a
        // frame in microseconds is the same number as a frame in milliseconds, 33.3, which is why
        // Frame stands here unscaled.
        yield return new("all parameters of twelve characters", time * 1000, "a thousandth of a frame", Figure.Frame, "µs", time < Figure.Frame / 1000);
        yield return new("memory taken by them", allocated, "allowed", 0, "bytes", allocated == 0);
    }
}
