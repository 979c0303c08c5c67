using System.Diagnostics;
using Tollmire.Host;
using Tollmire.Tests;

namespace Tollmire.Bench;

/// <summary>The fullest town as the player sees it, in a window.</summary>
static class Town
{
    public const int Fullest = 3;
    public const string Market = "city 19,20", Moment = "v20=98";

    /// <summary>A whole frame of the game, against the same picture shown once more: what lies between them is the game itself.</summary>
    public static IEnumerable<Figure> Picture()
    {
        using var play = Play.OnMap(Fullest, Market, Moment, window: true);
        IHost shown = play.game.host;
        var (frame, again) = Figure.InTurn(301, () => play.Frames(), shown.Present);
        yield return new("a frame of the fullest town", frame, "its picture alone, and a tenth of a frame",
            again + Figure.Frame / 10, "ms", frame <= again + Figure.Frame / 10);
    }

    /// <summary>
    /// What all threads of the program work for a frame of the title, which lies still, against the town.
    /// They take turns, so that both meet the same disturbances.
    /// </summary>
    public static IEnumerable<Figure> Processor()
    {
        const int Rounds = 5, Frames = 300;
        var title = new double[Rounds];
        var town = new double[Rounds];
        using var process = Process.GetCurrentProcess();
        for (int i = 0; i < Rounds; i++)
        {
            using var play = new Play(window: true);
            title[i] = Work(play.ToTitle().Frames(Frames));
            town[i] = Work(play.ToMap(Fullest, Market, Moment).Frames(Frames));
        }
        double one = title.Order().ElementAt(Rounds / 2), two = town.Order().ElementAt(Rounds / 2);
        yield return new("the processor's work for a frame of the title", one, "in the fullest town", two, "ms", one <= two);

        double Work(Play play)
        {
            process.Refresh();
            double before = process.TotalProcessorTime.TotalMilliseconds;
            play.Frames(Frames);
            process.Refresh();
            return (process.TotalProcessorTime.TotalMilliseconds - before) / Frames;
        }
    }
}
