using Tollmire.Tests;
using static Tollmire.App.GamePhase;
using static Tollmire.BattlePhase;

namespace Tollmire.Bench;

/// <summary>What whole battles cost in which everybody fights by himself and nobody looks on.</summary>
static class Fights
{
    const int Each = 10;
    static readonly (int Group, int Level)[] meetings = [(0, 3), (3, 6), (14, 20), (30, 30), (45, 38), (60, 45), (90, 60), (120, 70)];

    public static IEnumerable<Figure> Measure()
    {
        using var play = new Play();
        Fight(play, 0, 0, 3);
        double total = 0, longest = 0;
        int steps = 0;
        foreach (var (group, level) in meetings)
        {
            for (int seed = 0; seed < Each; seed++)
            {
                int count = 0;
                double time = Figure.Shortest(1, () => count = Fight(play, group, seed, level));
                (total, longest, steps) = (total + time, Math.Max(longest, time), steps + count);
            }
        }
        int fights = Each * meetings.Length;
        yield return new($"an automatic battle of {steps / fights} steps without pictures, on average",
            total / fights, "the time of two frames", 2 * Figure.Frame, "ms", total / fights <= 2 * Figure.Frame);
        yield return new("the slowest of them", longest, "the average", total / fights, "ms", true);
    }

    /// <summary>From the way into the battle until the results or the question how to go on after a defeat. Returns the steps it took.</summary>
    static int Fight(Play play, int group, int seed, int level)
    {
        GameLib app = play.app;
        play.Battle(group, seed, level).Until(() => play.Phase == game_phase_battle);
        int steps = 0;
        for (; !app.fight.result_start_flg && app.fight.btl_pha != battle_phase_wiped_menu; steps++)
        {
            app.fight.btl_auto_flg_keep = true;
            play.Frames();
            if (steps > 60_000) throw new InvalidOperationException($"The battle against group {group} with seed {seed} doesn't end.");
        }
        return steps;
    }
}
