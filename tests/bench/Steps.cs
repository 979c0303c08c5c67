using Tollmire.Tests;

namespace Tollmire.Bench;

/// <summary>What steps of the game cost, as parts of the time that a frame has.</summary>
static class Steps
{
    const int Count = 3000;
    const string OpenSea = "world 14,88";

    /// <summary>The title is the first screen that moves, and the one that stays open longest.</summary>
    public static IEnumerable<Figure> OnTitle()
    {
        using var play = new Play();
        foreach (Figure figure in Measure(play.ToTitle().Frames(300), "on the title")) yield return figure;
    }

    /// <summary>The world shows the most tiles, on the sea most of them move, and one town has the most people.</summary>
    public static IEnumerable<Figure> OnField()
    {
        using var play = Play.OnMap(0, "beigenthal", "v20=55", width: 800, height: 1200);
        foreach (Figure figure in Measure(play.Frames(300), "in the world")) yield return figure;
        play.ToMap(0, OpenSea, "v20=190").app.scr_flg[SavedGame.flg_vehicle] = Ride.Ship;
        foreach (Figure figure in Measure(play.Frames(300), "on the open sea")) yield return figure;
        foreach (Figure figure in Measure(play.ToMap(Town.Fullest, Town.Market, Town.Moment).Frames(300), "in the fullest town")) yield return figure;
    }

    static IEnumerable<Figure> Measure(Play play, string where)
    {
        var steps = new double[Count];
        for (int i = 0; i < Count; i++)
        {
            steps[i] = OwnTime.Of(() => play.Frames());
        }
        long allocated = Litter.Of(() => play.Frames());
        Array.Sort(steps);
        double median = steps[Count / 2] / Figure.Frame * 100, worst = steps[^1] / Figure.Frame * 100;
        yield return new($"a step {where}, median of 3,000", median, "the time it has", 100, "%", median < 2);
        yield return new($"a step {where}, the slowest of 3,000", worst, "the time it has", 100, "%", worst < 50);
        yield return new($"memory taken by steps {where}", allocated, "allowed", 0, "bytes", allocated == 0);
    }
}
