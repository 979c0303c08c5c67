// Refuses what a player could not reach: the whole map is walked at every moment of the story.
namespace Tollmire.Content.Maps;

public sealed partial class MapCheck
{
    /// <summary>The longest way on behind a slippery cell.</summary>
    const int Skid = 6;

    /// <summary>At each moment: whoever is there can be reached, and nobody is caught.</summary>
    void WalkThrough()
    {
        Ground dry = ground, mud = map.Second.Count > 0 ? new(map, second: true) : ground;
        var switches = text.All.Where(p => p.Switch != "").Select(p => p.Switch).ToHashSet();
        bool Moving(Placed p) => p.When.Any(c => switches.Contains(c.Key)); // comes and goes while one plays
        var free = SideStory(switches);
        int rounds = Math.Max(1, free.Count == 0 ? 1 : free.Max(f => f.Value.Count));

        var done = new HashSet<string>();
        var said = new HashSet<string>();
        HashSet<Placed> found = [];
        var missed = new Dictionary<Placed, string>();
        HashSet<string> entered = [], open = [];
        HashSet<Cell> used = [];

        foreach (var (moment, state) in story.Moments)
            for (int round = 0; round < rounds; round++)
            {
                var now = new Dictionary<string, int>(state);
                foreach (var (key, values) in free) now[key] = values.ElementAt(Math.Min(round, values.Count - 1));
                Placed[] present = [.. text.All.Where(p => p.IsThere(now, switches))];
                Ground here = now.GetValueOrDefault("f78") != 0 ? mud : dry;
                if (!done.Add((here == dry) + string.Join(' ', present.Select(p => p.Line)))) continue;
                string when = $"{moment}, side quests {(round switch { 0 => "new", 1 => "running", _ => "solved" })}";
                void Say(Placed p, string reason)
                {
                    if (said.Add($"{p.Line} {reason}")) Fault(p, $"{reason} ({when})");
                }

                var taken = new Dictionary<Cell, Placed>();
                foreach (Placed p in present)
                    if (p.Kind is "person" or "thing" or "box" && !p.LiesFlat && !p.WalksOn && !Moving(p))
                        foreach (Cell c in p.Cells())
                            if (!taken.TryAdd(c, p) && taken[c] != p) Say(p, $"and {taken[c]} stand in one cell");

                // Slippery floor can be steered on a little. So whatever matters must come within reach on plain floor and on ice, however far one skids.
                var ways = (here.AnySlippery ? (int?[])[null, 0, Skid] : [null]).Select(skid => new Reach(here, Everywhere(here, now, present, skid)))
                    .ToArray();
                // And boots take one to places where slides never end: nobody is left there when they are worn out.
                Walk.Result[] walks = [.. ways.Select(way => way.Walked),
                    .. (here.AnySlippery ? (int[])[0, Skid] : []).Select(skid => Everywhere(here, now, present, skid, boots: true))];
                if (walks.All(walk => walk.Complete) && walks.SelectMany(walk => walk.Caught).ToArray() is { Length: > 0 } caught
                    && present.Any(p => p.Kind == "exit"))
                {
                    Cell first = caught.Select(c => here[Math.Max(c, 0)]).OrderBy(c => (c.Stop, c.X, c.Y)).First();
                    if (said.Add("caught")) Fault(map.Base, first, $"here one can be caught ({when})");
                }
                if (map.Number != 0) OpenEdges(here, ways[0].Walked, open);
                foreach (Placed landing in present.Where(p => p.Words.Contains("landing")))
                    found.UnionWith(present.Where(GoAshore(landing, here, now, ways[0].Walked, Say).Has));

                var stops = text.Stops.Select(s => s.Name).Where(name => ways.All(way => way.Stops.Contains(name))).ToHashSet();
                entered.UnionWith(stops);
                foreach (Placed p in present)
                {
                    if (p.Kind is "thing" or "area" ? ways.Any(way => way.Has(p)) : ways.All(way => way.Has(p))) found.Add(p);
                    else if (stops.Contains(p.Stop)) missed.TryAdd(p, when);
                    if (p.Kind == "door" && !p.Words.Contains("barred"))
                        foreach (Placed start in p.Both ? (Placed[])[p, p.End!] : [p])
                            if (ways.All(way => way.Opens(start))) used.Add(start.Cell);
                            else if (used.Contains(start.Cell) && stops.Contains(start.Stop))
                                Say(p, $"could be used before, and now {start.Cell} is out of reach");
                    if (p.Kind is "door" or "exit")
                        foreach (Placed end in p.End == null ? (Placed[])[p] : [p, p.End])
                            if (end.Cells().Select(taken.GetValueOrDefault).ToArray() is var stand
                                && stand.FirstOrDefault(who => who != null) is { } half && stand.Contains(null))
                                Say(half, "stands on one half of a door");
                    if (p.Kind == "door")
                        foreach (Placed end in p.Both ? (Placed[])[p, p.End!] : [p.End!])
                            foreach (Cell c in end.Cells())
                                if (taken.TryGetValue(c.Next(end.Face), out Placed? before) && before.Walks.Count == 0)
                                    Say(before, "stands where one comes out of a door");
                    if (p.Walks.Count > 0)
                        foreach (Cell c in p.Path())
                            if (!here.Free(c) || taken.TryGetValue(c, out Placed? other) && other != p) Say(p, $"walks into something at {c.X},{c.Y}");
                    if (p.KeepsLane && stops.Contains(p.Stop)) GetPast(p, here, ways[0].Walked.Cells, present, taken, Say);
                    if (p.Kind == "entry" && taken.TryGetValue(p.Cell, out Placed? inTheWay)) Say(inTheWay, "stands where one arrives");
                }
            }

        foreach (var (p, when) in missed)
            if (!found.Contains(p)) Fault(p, $"cannot be reached ({when})");
        foreach (Placed p in text.All)
            if (!found.Contains(p) && !missed.ContainsKey(p)) Fault(p, "is never seen by any player");
        foreach (Stop stop in text.Stops)
            if (!entered.Contains(stop.Name)) Fault(0, $"nobody ever gets to {stop.Name}");
    }

    /// <summary>What the main story leaves open, with the values that matter.</summary>
    SortedDictionary<string, SortedSet<int>> SideStory(HashSet<string> switches)
    {
        var free = new SortedDictionary<string, SortedSet<int>>(StringComparer.Ordinal);
        foreach (Condition c in text.All.SelectMany(p => p.When))
            if (!switches.Contains(c.Key) && !story.Moments[^1].State.ContainsKey(c.Key))
                (free.TryGetValue(c.Key, out var values) ? values : free[c.Key] = c.Key[0] == 'q' ? [0, 1, 2] : [0]).Add(c.Value);
        return free;
    }

    readonly Dictionary<(Ground, string), Walk.Result> searched = [];

    /// <summary>From each entry by itself; in the world one comes from everywhere.</summary>
    Walk.Result Everywhere(Ground here, Dictionary<string, int> now, Placed[] present, int? skid, bool boots = false)
    {
        var walk = new Walk(text, here, now, searched, skid, boots);
        Placed[] entries = [.. present.Where(p => p.Kind == "entry" && !p.Words.Contains("aloft"))];
        var all = new Walk.Result([], [], [], [], true);
        foreach (Placed[] start in map.Number == 0 ? [entries] : entries.Select(e => (Placed[])[e]))
        {
            Walk.Result one = walk.Explore(start);
            all.Cells.UnionWith(one.Cells);
            all.Doors.UnionWith(one.Doors);
            all.Exits.UnionWith(one.Exits);
            all.Caught.UnionWith(one.Caught);
            all = all with { Complete = all.Complete && one.Complete };
        }
        return all;
    }

    /// <summary>What somebody who walks through a map gets to.</summary>
    sealed class Reach(Ground here, Walk.Result walked)
    {
        readonly HashSet<Cell> cells = [.. walked.Cells.Where(c => c >= 0).Select(c => here[c])];

        public Walk.Result Walked => walked;
        public HashSet<string> Stops => field ??= [.. cells.Select(c => c.Stop)];

        public bool Opens(Placed door) => door.Cells().Any(c => walked.Doors.Contains(here.Of(c)));

        public bool Has(Placed p)
        {
            if (p.Words.Contains("aloft") || p.Kind is "entry" or "mark" or "door") return true;
            if (p.Kind == "exit") return walked.Exits.Contains(p);
            if (p.Kind == "area") return p.Cells().Any(cells.Contains);
            return (p.WalksOn ? LaneOf(p, here, []).Select(at => here[at]) : p.Walks.Count > 0 ? p.Path() : p.Cells())
                .Any(c => sides.Any(way => cells.Contains(c.Next(way))) || (p.Walks.Count > 0 || p.LiesFlat) && cells.Contains(c));
        }
    }

    void OpenEdges(Ground here, Walk.Result walked, HashSet<string> open)
    {
        foreach (int at in walked.Cells.Where(c => c >= 0).Order())
        {
            Cell c = here[at];
            Stop stop = text.Stop(c.Stop);
            string? side = c.X == 0 ? "left" : c.Y == 0 ? "upper" : c.X == stop.Width - 1 ? "right" : c.Y == stop.Height - 1 ? "lower" : null;
            if (side is not null && open.Add(c.Stop + side)) Fault(map.Base, c, $"the {side} edge is open; close it with something that can be seen");
        }
    }
}
