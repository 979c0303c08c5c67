// Refuses what a player could not reach: the whole map is walked at every moment of the story.
namespace Tollmire.Content.Maps;

public sealed partial class MapCheck
{
    /// <summary>The longest way on behind a slippery cell.</summary>
    const int Skid = 6;

    /// <summary>How one walks: as if nothing were slippery; where something is, also skidding as little and as far as one can.</summary>
    static readonly int?[] noSkid = [null], allSkids = [null, 0, Skid];

    /// <summary>The map at one moment of the story: who is there, the ground, and which cells are taken by somebody who stays.</summary>
    sealed record Moment(string Name, Dictionary<string, int> State, Ground Ground, Placed[] Present, Dictionary<Cell, Placed> Taken)
    {
        /// <summary>What one gets to on plain floor, and where some is slippery, also with each skid.</summary>
        public Reach[] Ways { get; init; } = [];

        /// <summary>The first of them.</summary>
        public Walk.Result Walked => Ways[0].Walked;

        /// <summary>The rooms that one gets to in any case.</summary>
        public HashSet<string> Stops { get; init; } = [];
    }

    /// <summary>What has been told so far, and which open edges; and the rooms that one got to.</summary>
    readonly HashSet<string> said = [], edges = [], entered = [];

    /// <summary>Who could be reached at any moment so far.</summary>
    readonly HashSet<Placed> found = [];

    /// <summary>Who was there and could not, with the first moment at which that was so.</summary>
    readonly Dictionary<Placed, string> missed = [];

    /// <summary>Where doors could be used.</summary>
    readonly HashSet<Cell> used = [];

    /// <summary>At each moment: whoever is there can be reached, and nobody is caught.</summary>
    void WalkThrough()
    {
        foreach (Moment now in Moments())
        {
            Crowds(now);
            Traps(now);
            if (map.Number != World) OpenEdges(now);
            foreach (Placed landing in now.Present.Where(p => p.Words.Contains("landing"))) found.UnionWith(now.Present.Where(GoAshore(now, landing).Has));
            entered.UnionWith(now.Stops);
            foreach (Placed p in now.Present)
            {
                NoteReached(now, p);
                if (p.Kind is "door" or "exit") HalfDoors(now, p);
                if (p.Kind == "door")
                {
                    LostDoors(now, p);
                    BlockedDoors(now, p);
                }
                if (p.Walks.Count > 0) BlockedWalks(now, p);
                if (p.KeepsLane && now.Stops.Contains(p.Stop)) GetPast(now, p);
                if (p.Kind == "entry" && now.Taken.TryGetValue(p.Cell, out Placed? inTheWay)) Say(now, inTheWay, "stands where one arrives");
            }
        }
        NeverReached();
    }

    /// <summary>Tells something once, with the first moment at which it is so.</summary>
    void Say(Moment now, Placed p, string reason)
    {
        if (said.Add($"{p.Line} {reason}")) Fault(p, $"{reason} ({now.Name})");
    }

    /// <summary>The moments at which the map differs from all before, in playing order. Side quests are new, running or solved at any of them.</summary>
    IEnumerable<Moment> Moments()
    {
        Ground mud = map.Second.Count > 0 ? new(map, second: true) : ground;
        var sideStory = SideStory();
        int rounds = sideStory.Values.Select(values => values.Count).Append(1).Max();
        var seen = new HashSet<string>();
        foreach (var (name, told) in story.Moments)
            for (int round = 0; round < rounds; round++)
            {
                var state = new Dictionary<string, int>(told);
                foreach (var (key, values) in sideStory) state[key] = values.ElementAt(Math.Min(round, values.Count - 1));
                Placed[] present = [.. text.All.Where(p => p.IsThere(state, switches))];
                Ground here = GameMap.IsMuddy(state) ? mud : ground;
                if (!seen.Add((here == ground) + string.Join(' ', present.Select(p => p.Line)))) continue;
                string quests = round switch { 0 => "new", 1 => "running", _ => "solved" };
                yield return WithWays(new($"{name}, side quests {quests}", state, here, present, TakenBy(present)));
            }
    }

    /// <summary>
    /// Slippery floor can be steered on a little. So whatever matters must come within reach on plain floor and on ice, however far one skids.
    /// </summary>
    Moment WithWays(Moment now)
    {
        Reach[] ways = [.. (now.Ground.AnySlippery ? allSkids : noSkid).Select(skid => new Reach(now.Ground, Everywhere(now, skid)))];
        return now with { Ways = ways, Stops = [.. text.Stops.Select(s => s.Name).Where(name => ways.All(way => way.Stops.Contains(name)))] };
    }

    /// <summary>The switches of the map. What hangs on one comes and goes while one plays.</summary>
    HashSet<string> switches => field ??= [.. text.All.Where(p => p.Switch != "").Select(p => p.Switch)];

    /// <summary>Somebody or something solid that stays where it is.</summary>
    bool Stays(Placed p) => p.Kind is "person" or "thing" or "box" && !p.LiesFlat && !p.WalksOn && !p.When.Any(c => switches.Contains(c.Key));

    /// <summary>Of two in one cell it is the first one's.</summary>
    Dictionary<Cell, Placed> TakenBy(Placed[] present)
    {
        var taken = new Dictionary<Cell, Placed>();
        foreach (Placed p in present.Where(Stays))
            foreach (Cell c in p.Cells()) taken.TryAdd(c, p);
        return taken;
    }

    void Crowds(Moment now)
    {
        foreach (Placed p in now.Present.Where(Stays))
            foreach (Cell c in p.Cells())
                if (now.Taken[c] != p) Say(now, p, $"and {now.Taken[c]} stand in one cell");
    }

    /// <summary>Boots take one to places where slides never end: nobody is left there when they are worn out, either.</summary>
    void Traps(Moment now)
    {
        IEnumerable<Walk.Result> inBoots = now.Ways.Length == 1 ? [] : allSkids.Skip(1).Select(skid => Everywhere(now, skid, boots: true));
        Walk.Result[] walks = [.. now.Ways.Select(way => way.Walked), .. inBoots];
        Cell[] caught = [.. walks.SelectMany(walk => walk.Caught).Select(c => now.Ground[Math.Max(c, 0)])];
        if (caught.Length == 0 || !walks.All(walk => walk.Complete) || !now.Present.Any(p => p.Kind == "exit") || !said.Add("caught")) return;
        Fault(map.Base, caught.OrderBy(c => (c.Stop, c.X, c.Y)).First(), $"here one can be caught ({now.Name})");
    }

    /// <summary>Things and areas may come within reach in one way alone.</summary>
    void NoteReached(Moment now, Placed p)
    {
        if (p.Kind is "thing" or "area" ? now.Ways.Any(way => way.Has(p)) : now.Ways.All(way => way.Has(p))) found.Add(p);
        else if (now.Stops.Contains(p.Stop)) missed.TryAdd(p, now.Name);
    }

    void LostDoors(Moment now, Placed door)
    {
        if (door.Words.Contains("barred")) return;
        foreach (Placed start in door.Starts)
            if (now.Ways.All(way => way.Opens(start))) used.Add(start.Cell);
            else if (used.Contains(start.Cell) && now.Stops.Contains(start.Stop)) Say(now, door, $"could be used before, and now {start.Cell} is out of reach");
    }

    /// <summary>Who stands in a way closes it on purpose, and then the whole of it.</summary>
    void HalfDoors(Moment now, Placed way)
    {
        foreach (Placed end in way.Ends)
        {
            Placed?[] inIt = [.. end.Cells().Select(now.Taken.GetValueOrDefault)];
            if (inIt.Contains(null) && inIt.FirstOrDefault(who => who != null) is { } half) Say(now, half, "stands on one half of a door");
        }
    }

    void BlockedDoors(Moment now, Placed door)
    {
        foreach (Cell c in door.Arrivals)
            if (now.Taken.TryGetValue(c, out Placed? before) && before.Walks.Count == 0) Say(now, before, "stands where one comes out of a door");
    }

    void BlockedWalks(Moment now, Placed walker)
    {
        foreach (Cell c in walker.Path())
            if (!now.Ground.Free(c) || now.Taken.TryGetValue(c, out Placed? other) && other != walker) Say(now, walker, $"walks into something at {c.X},{c.Y}");
    }

    void OpenEdges(Moment now)
    {
        foreach (int at in now.Walked.Cells.Where(c => c >= 0).Order())
        {
            Cell c = now.Ground[at];
            Stop stop = text.Stop(c.Stop);
            string? side = c.X == 0 ? "left" : c.Y == 0 ? "upper" : c.X == stop.Width - 1 ? "right" : c.Y == stop.Height - 1 ? "lower" : null;
            if (side is not null && edges.Add(c.Stop + side)) Fault(map.Base, c, $"the {side} edge is open; close it with something that can be seen");
        }
    }

    void NeverReached()
    {
        foreach (var (p, when) in missed)
            if (!found.Contains(p)) Fault(p, $"cannot be reached ({when})");
        foreach (Placed p in text.All)
            if (!found.Contains(p) && !missed.ContainsKey(p)) Fault(p, "is never seen by any player");
        foreach (Stop stop in text.Stops)
            if (!entered.Contains(stop.Name)) Fault(0, $"nobody ever gets to {stop.Name}");
    }

    /// <summary>What the main story leaves open, with the values that matter.</summary>
    SortedDictionary<string, SortedSet<int>> SideStory()
    {
        var free = new SortedDictionary<string, SortedSet<int>>(StringComparer.Ordinal);
        foreach (Condition c in text.All.SelectMany(p => p.When))
            if (!switches.Contains(c.Key) && !story.Moments[^1].State.ContainsKey(c.Key))
                (free.TryGetValue(c.Key, out var values) ? values : free[c.Key] = c.Key[0] == 'q' ? [0, 1, 2] : [0]).Add(c.Value);
        return free;
    }

    readonly Dictionary<(Ground, string), Walk.Result> searched = [];

    /// <summary>From each entry by itself; in the world one comes from everywhere.</summary>
    Walk.Result Everywhere(Moment now, int? skid, bool boots = false)
    {
        var walk = new Walk(text, now.Ground, now.State, searched, skid, boots);
        Placed[] entries = [.. now.Present.Where(p => p.Kind == "entry" && !p.Words.Contains("aloft"))];
        var all = new Walk.Result([], [], [], [], true);
        foreach (Placed[] start in map.Number == World ? [entries] : entries.Select(e => (Placed[])[e]))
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
}
