using System.Diagnostics;
using Tollmire.Host;
using Tollmire.Tests;

namespace Tollmire.Bench;

/// <summary>The fullest town as the player sees it, in a window.</summary>
static class Town
{
    public const int Fullest = 3;
    public const string Market = "city 19,20", Moment = "v20=98";

    /// <summary>A whole frame of the game, against the same pictures shown once more: what lies between them is the game itself.</summary>
    public static IEnumerable<Figure> Picture()
    {
        using var play = Play.OnMap(Fullest, Market, Moment, window: true);
        var (frame, again) = Figure.InTurn(301, () => play.Frames(), Again);
        yield return new("a frame of the fullest town", frame, "its pictures alone, and a tenth of a frame",
            again + Figure.Frame / 10, "ms", frame <= again + Figure.Frame / 10);

        void Again()
        {
            IHost shown = play.game.host;
            if (play.game.draw.FieldMoves) shown.Present(halfWay: true);
            shown.Present();
        }
    }

    /// <summary>What all threads work while the hero walks to and fro there for a second, both pictures of each frame included, against one core.</summary>
    public static IEnumerable<Figure> Walk()
    {
        const int Seconds = 10, There = 15, HalfACore = 500;
        using var play = Play.OnMap(Fullest, Market, Moment, window: true);
        using var process = Process.GetCurrentProcess();
        var seconds = new double[Seconds];
        for (int i = 0; i < Seconds; i++) seconds[i] = Work(process, () => play.Press("left", There - 2).Press("right", There - 2));
        double second = seconds.Order().ElementAt(Seconds / 2);
        yield return new("the processor's work for a second of walking", second, "half of what one core has", HalfACore, "ms", second <= HalfACore);
    }

    static double Work(Process process, Action work)
    {
        process.Refresh();
        double before = process.TotalProcessorTime.TotalMilliseconds;
        work();
        process.Refresh();
        return process.TotalProcessorTime.TotalMilliseconds - before;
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
            play.ToTitle().Frames(Frames);
            title[i] = Work(process, () => play.Frames(Frames)) / Frames;
            play.ToMap(Fullest, Market, Moment).Frames(Frames);
            town[i] = Work(process, () => play.Frames(Frames)) / Frames;
        }
        double one = title.Order().ElementAt(Rounds / 2), two = town.Order().ElementAt(Rounds / 2);
        yield return new("the processor's work for a frame of the title", one, "in the fullest town", two, "ms", one <= two);
    }
}
