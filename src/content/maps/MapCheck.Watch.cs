// Whoever keeps to his lane stops whom he meets there. So the room must let the hero get past: he waits where nobody comes by, and goes on behind him.
namespace Tollmire.Content.Maps;

public sealed partial class MapCheck
{
    /// <summary>The cells that he walks over, in his direction. A monster keeps away from ground on which something could begin.</summary>
    static List<int> LaneOf(Placed walker, Ground here, Placed[] present)
    {
        HashSet<Cell> left = walker.IsMonster ? [.. present.Where(IsLeftAlone).SelectMany(p => p.Cells().Concat(p.End?.Cells() ?? []))] : [];
        IEnumerable<int> On(int at, Side way)
        {
            do yield return at;
            while ((at = here.Step(at, way)) >= 0 && !left.Contains(here[at]));
        }
        int start = here.Of(walker.Cell);
        return [.. On(walker.KeepsLane ? On(start, Opposite(walker.Face)).Last() : start, walker.Face)];
    }

    static bool IsLeftAlone(Placed p) => p.Kind is "door" or "exit" or "area" || p.LiesFlat && !p.Words.Contains("floor");

    /// <summary>Where he is, beat after beat, until it begins again: to and fro, or for a cart from the same end each time.</summary>
    static List<int> RoundOf(Placed walker, Ground here, Placed[] present) =>
        LaneOf(walker, here, present) is var lane && walker.Returns ? lane : [.. lane, .. Enumerable.Reverse(lane).Skip(1).SkipLast(1)];

    static Side Opposite(Side way) => (Side)((int)way + 2 & 3);

    /// <summary>
    /// Time goes by in beats. In each the watchman does a cell and the hero one or none, who could do two: nobody needs quick fingers.
    /// What he has reached while nobody watched must be within reach now, too. There is no need for a way back: being caught is one.
    /// </summary>
    void GetPast(Moment now, Placed watchman)
    {
        Ground here = now.Ground;
        HashSet<int> walked = now.Walked.Cells;
        List<int> round = RoundOf(watchman, here, now.Present);
        bool IsSeen(int cell, int beat) => cell == round[beat % round.Count] || cell == round[(beat + 1) % round.Count];

        if (round.FirstOrDefault(at => now.Taken.ContainsKey(here[at]), Ground.Nowhere) is >= 0 and var blocked)
            Say(now, watchman, $"walks into {now.Taken[here[blocked]]}");
        int[] starts = [.. Arrivals(now.Present).Where(c => c.Stop == watchman.Stop).Select(here.Of).Where(walked.Contains)];
        if (starts.Any(round.Contains))
        {
            Say(now, watchman, "comes by where one comes in");
            return;
        }
        var seen = new HashSet<(int Cell, int Beat)>(from start in starts from beat in Enumerable.Range(0, round.Count) select (start, beat));
        var queue = new Queue<(int Cell, int Beat)>(seen);
        while (queue.TryDequeue(out var at))
            foreach (int next in (int[])[at.Cell, .. sides.Select(way => here.Step(at.Cell, way))])
            {
                var then = (next, (at.Beat + 1) % round.Count);
                if (walked.Contains(next) && !IsSeen(next, at.Beat + 1) && seen.Add(then)) queue.Enqueue(then);
            }

        IEnumerable<int> room = walked.Where(at => at >= 0 && here[at].Stop == watchman.Stop);
        int missed = room.Except(seen.Select(state => state.Cell)).Order().FirstOrDefault(Ground.Nowhere);
        if (missed >= 0) Say(now, watchman, $"lets nobody get to {here[missed]}");
    }

    /// <summary>The cells where one stands after coming through a door or from another map.</summary>
    static IEnumerable<Cell> Arrivals(Placed[] present) =>
        present.Where(p => p.Kind == "entry").Select(entry => entry.Cell).Concat(present.Where(p => p.Kind == "door").SelectMany(door => door.Arrivals));
}
