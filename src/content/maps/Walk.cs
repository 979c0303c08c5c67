namespace Tollmire.Content.Maps;

/// <summary>
/// Everything a hero can do on a map at one moment of the story: go, ride belts, use doors, pull levers, push blocks.
/// It searches through all states, so it also finds where one can get caught.
/// </summary>
public sealed class Walk
{
    /// <summary>More states than that prove nothing.</summary>
    const int Limit = 300_000;

    /// <summary>Where the hero stands, which switches are on, and where each block lies (a cell a letter).</summary>
    readonly record struct State(int Hero, int Switches, string Blocks);

    /// <summary>What stands in the way, and what happens in which cell, while certain switches are on.</summary>
    sealed record Scene(HashSet<int> Solid, Dictionary<int, int> Doors, Dictionary<int, Placed> Exits, Dictionary<int, List<(Placed Lever, int Bit)>> Levers);

    public sealed record Result(HashSet<int> Cells, HashSet<Placed> Exits, HashSet<int> Caught, bool Complete);

    readonly Ground ground;
    readonly IReadOnlyList<Placed> all;
    readonly IReadOnlyDictionary<string, int> state;
    readonly List<string> switches;
    readonly Placed[] blocks;
    readonly (int Bit, int[] Cells)[] plates;
    readonly Dictionary<int, Scene> scenes = [];

    public Walk(MapText map, Ground ground, IReadOnlyDictionary<string, int> state)
    {
        (this.ground, this.state, all) = (ground, state, map.All);
        switches = [.. all.Where(p => p.Switch != "").Select(p => p.Switch).Distinct().Order(StringComparer.Ordinal)];
        blocks = [.. all.Where(p => IsBlock(p) && IsThere(p, 0))];
        plates = [.. all.Where(p => p.IsPlate).Select(p => (1 << switches.IndexOf(p.Switch), p.Cells().Select(ground.Of).ToArray()))];
    }

    static bool IsBlock(Placed p) => p.Words.Contains("push") || p.Words.Contains("push-once");

    bool IsThere(Placed p, int on)
    {
        foreach (Condition c in p.When)
            if (!c.Holds(switches.IndexOf(c.Key) is >= 0 and var bit ? on >> bit & 1 : state.GetValueOrDefault(c.Key))) return false;
        return true;
    }

    Scene SceneOf(int on)
    {
        if (scenes.TryGetValue(on, out Scene? scene)) return scene;
        scenes[on] = scene = new([], [], [], []);
        foreach (Placed p in all.Where(p => IsThere(p, on)))
        {
            if (p.Kind is "person" or "box" or "thing" && !IsBlock(p) && !p.Words.Contains("flat") && p.Walks.Count == 0)
                scene.Solid.UnionWith(p.Cells().Select(ground.Of));
            if (p.Kind == "exit")
                foreach (Cell c in p.Cells()) scene.Exits[ground.Of(c)] = p;
            if (p.Kind == "door")
            {
                Join(scene, p, p.End!);
                if (p.Both) Join(scene, p.End!, p);
            }
            if (p.Switch != "" && !p.IsPlate)
                foreach (Cell c in p.Cells())
                    (scene.Levers.TryGetValue(ground.Of(c), out var there) ? there : scene.Levers[ground.Of(c)] = []).Add((p, 1 << switches.IndexOf(p.Switch)));
        }
        return scene;
    }

    void Join(Scene scene, Placed start, Placed end)
    {
        for (int y = 0; y < start.Height; y++)
            for (int x = 0; x < start.Width; x++)
                scene.Doors[ground.Of(new(start.Stop, start.X + x, start.Y + y))] =
                    ground.Of(Ground.Beyond(end, Math.Min(x, end.Width - 1), Math.Min(y, end.Height - 1)));
    }

    // Of several plates with one name it is enough to hold one down.
    int Press(int on, int hero, string lying)
    {
        foreach (var (bit, _) in plates) on &= ~bit;
        foreach (var (bit, cells) in plates)
            if (Array.Exists(cells, c => c == hero || lying.Contains((char)c))) on |= bit;
        return on;
    }

    /// <summary>Follows belts and doors from a cell just entered.</summary>
    State? Arrive(int cell, int on, string lying, out Placed? exit)
    {
        Scene scene = SceneOf(on);
        for (int n = 0; n < 500; n++) // a belt carries past doors and through whoever stands on it
        {
            int next = ground.Belt(cell) is { } way ? ground.Step(cell, way) : Ground.Nowhere;
            if (next < 0) break;
            cell = next;
        }
        if (scene.Exits.TryGetValue(cell, out exit)) return null;
        if (scene.Doors.TryGetValue(cell, out int beyond))
        {
            // The blocks of a room are back in their places once one has left it.
            if (beyond >= 0 && ground[beyond].Stop != ground[cell].Stop)
                lying = string.Concat(blocks.Select((b, i) => b.Stop == ground[cell].Stop ? (char)ground.Of(b.Cell) : lying[i]));
            cell = beyond;
        }
        return new(cell, Press(on, cell, lying), lying);
    }

    IEnumerable<(State? After, Placed? Exit)> Next(State now)
    {
        var (hero, on, lying) = now;
        Scene scene = SceneOf(on);
        Placed? exit;
        for (Side way = Side.Right; way <= Side.Down; way++)
        {
            int there = hero < 0 ? Ground.Nowhere : ground.Of(ground[hero].Next(way));
            foreach (int at in (int[])[there, hero])
                if (at >= 0 && scene.Levers.TryGetValue(at, out var levers))
                    foreach (var (lever, bit) in levers)
                        yield return (new(hero, lever.SwitchWord == "toggles" ? on ^ bit : on | bit, lying), null);
            if (there < 0) continue;
            int block = lying.IndexOf((char)there);
            if (block >= 0)
            {
                int behind = ground.Step(there, way);
                bool stuck = blocks[block].Words.Contains("push-once") && there != ground.Of(blocks[block].Cell);
                if (!stuck && ground.Step(hero, way) >= 0 && behind >= 0 && !scene.Solid.Contains(behind) && !lying.Contains((char)behind) && !scene.Doors.ContainsKey(behind))
                    yield return (Arrive(there, on, lying.Replace((char)there, (char)behind), out exit), exit);
            }
            else if (!scene.Solid.Contains(there) && ground.Step(hero, way) >= 0)
                yield return (Arrive(there, on, lying, out exit), exit);
        }
    }

    /// <summary>All that can happen to somebody who comes in at one of these entries.</summary>
    public Result Explore(IEnumerable<Placed> entries)
    {
        string start = string.Concat(blocks.Select(b => (char)ground.Of(b.Cell)));
        var seen = new HashSet<State>();
        var queue = new Queue<State>();
        foreach (Placed entry in entries)
        {
            int hero = ground.Of(entry.Cell);
            State first = new(hero, Press(0, hero, start), start);
            if (seen.Add(first)) queue.Enqueue(first);
        }
        var back = new Dictionary<State, List<State>>();
        var escaped = new HashSet<State>();
        var exits = new HashSet<Placed>();
        while (queue.Count > 0 && seen.Count < Limit)
        {
            State now = queue.Dequeue();
            foreach (var (next, exit) in Next(now))
            {
                if (exit is not null)
                {
                    exits.Add(exit);
                    escaped.Add(now);
                }
                if (next is not { } after) continue;
                (back.TryGetValue(after, out var from) ? from : back[after] = []).Add(now);
                if (seen.Add(after)) queue.Enqueue(after);
            }
        }

        // Whoever can get to a state that leads out is not caught.
        var toDo = new Stack<State>(escaped);
        while (toDo.TryPop(out State at))
            if (back.TryGetValue(at, out var before))
                foreach (State b in before)
                    if (escaped.Add(b)) toDo.Push(b);
        return new([.. seen.Select(s => s.Hero)], exits, [.. seen.Where(s => !escaped.Contains(s)).Select(s => s.Hero)], queue.Count == 0);
    }
}
