namespace Tollmire.Content.Maps;

/// <summary>
/// Everything a hero can do on a map at one moment of the story: go, slide, ride belts, hop, fall, use doors, pull levers, push blocks and dice,
/// throw things onto plates, ring for those who put blocks back, let a second hero wait, lead him instead, and throw him. It searches through all
/// states, so it also finds where one can get caught.
/// </summary>
public sealed class Walk
{
    /// <summary>More states than that prove nothing.</summary>
    const int Limit = 300_000;

    /// <summary>
    /// Where the hero stands, which switches are on, how the blocks lie, and where the second hero waits.
    /// The upper half of the switches are those that a thing on a plate holds.
    /// </summary>
    readonly record struct State(int Hero, long Switches, int Blocks, int Waits);

    /// <summary>The second hero walks behind the first, or there is none.</summary>
    const int Together = -1;

    const int HeldByThing = 32;

    /// <summary>Among the switches: he wears studded boots, and slides no more. They wear out anywhere.</summary>
    const long InBoots = 1L << 31;

    /// <summary>
    /// What one step leads to: another state, or out of the map, by an exit or by falling to where one came in. What needs a thing at hand gets one on,
    /// but never out of a trap: things can be thrown where nobody gets them back.
    /// </summary>
    readonly record struct Step(State? After, Placed? Exit = null, bool Falls = false, bool NeedsThing = false);

    /// <summary>What stands in the way, and what happens in which cell, while certain switches are on.</summary>
    sealed record Scene(HashSet<int> Solid, Dictionary<int, int> Doors, Dictionary<int, Placed> Exits, Dictionary<int, List<(Placed Lever, long Bit)>> Levers,
        HashSet<int> Bells, HashSet<int> Rounds, HashSet<int> Floors, HashSet<int> Throws);

    /// <summary>The cells where one can stand, those of the doors that one can enter, the exits, and where there is no way out.</summary>
    public sealed record Result(HashSet<int> Cells, HashSet<int> Doors, HashSet<Placed> Exits, HashSet<int> Caught, bool Complete);

    readonly Ground ground;
    readonly MapText text;
    readonly IReadOnlyList<Placed> all;
    readonly IReadOnlyDictionary<string, int> state;
    readonly List<string> switches;
    readonly Placed[] blocks;
    readonly (long Bit, int[] Cells)[] plates;
    readonly (Placed Mark, long Bit, int[] Cells)[] marks;
    readonly Dictionary<int, Scene> scenes = [];

    /// <summary>
    /// Every way in which the blocks have been seen to lie, and its number: a letter for the cell of each, dice first, and behind them one for the face on
    /// top of each die. Letters of faces are above those of all cells.
    /// </summary>
    readonly List<string> layouts = [];
    readonly Dictionary<string, int> numbers = [];
    readonly bool canFall;

    /// <summary>The room where there are two heroes, "" for none.</summary>
    readonly string roomForTwo;
    readonly int? skid;
    readonly bool boots;

    /// <summary>The room whose blocks stay where they were pushed.</summary>
    string room = "";

    /// <summary>
    /// Rooms with blocks that matter to nobody outside, and the cells where one comes in: they have a single way, and switches of their own.
    /// Each is searched from there, and whoever searches the rest of the map pushes nothing in them.
    /// </summary>
    readonly Dictionary<string, int[]> apart = [];

    /// <summary>What was found while the hero was out of that room: where he comes back to, and whether he can leave the map.</summary>
    readonly Dictionary<(int, long), (List<State> Back, Placed? Exit, bool Falls)> outside = [];
    readonly HashSet<int> entered = [];

    /// <summary>Such rooms as they were searched before: at many moments of the story they look the same.</summary>
    readonly Dictionary<(Ground, string), Result> searched;

    /// <param name="searched">Remembers rooms for the next moment.</param>
    /// <param name="skid">On slippery floor one can't steer, and slides on so many cells behind it; null: it is like any other.</param>
    /// <param name="boots">He comes in boots that keep him from sliding for a while.</param>
    public Walk(MapText map, Ground ground, IReadOnlyDictionary<string, int> state,
        Dictionary<(Ground, string), Result> searched, int? skid = null, bool boots = false)
    {
        this.searched = searched;
        (this.ground, this.state, this.skid, this.boots, all) = (ground, state, skid, boots, map.All);
        canFall = map.Number != 0;      // the holes of the world are the open sea
        switches = [.. all.Where(p => p.Switch != "").Select(p => p.Switch).Distinct().Order(StringComparer.Ordinal)];
        text = map;
        blocks = [.. all.Where(p => p.IsBlock && IsThere(p, 0)).OrderBy(p => p.Die == 0)];
        roomForTwo = all.FirstOrDefault(p => p.Kind == "partner" && IsThere(p, 0))?.Stop ?? "";
        plates = [.. all.Where(p => p.IsPlate).Select(p => (1L << switches.IndexOf(p.Switch), p.Cells().Select(ground.Of).ToArray()))];
        marks = [.. all.Where(p => p.WantedFace > 0).Select(p => (p, 1L << switches.IndexOf(p.Switch), p.Cells().Select(ground.Of).ToArray()))];
        foreach (string stop in blocks.Select(b => b.Stop).Distinct())
            if (OnlyWayInto(stop) is { } way) apart[stop] = way;
    }

    /// <summary>The cells where one comes into a room that has a single way and nothing to do with the rest of the map; null for any other.</summary>
    int[]? OnlyWayInto(string stop)
    {
        IEnumerable<string> SwitchesOf(Placed p) => p.When.Select(c => c.Key).Append(p.Switch).Where(switches.Contains);
        bool IsWay(Placed p) => p.Kind == "door" && (p.Stop == stop || p.End!.Stop == stop);

        Placed[] ways = [.. all.Where(IsWay)];
        if (ways is not [{ Both: true } way] || way.Stop == way.End!.Stop) return null;
        if (stop == roomForTwo || all.Any(p => p.Stop == stop && p.Kind is "exit" or "entry") || ground.LeadsBelow(stop)) return null;
        var own = all.Where(p => p.Stop == stop).SelectMany(SwitchesOf).ToHashSet();
        if (all.Any(p => (p.Stop != stop || p == way) && SwitchesOf(p).Any(own.Contains))) return null;
        Placed end = way.Stop == stop ? way : way.End;
        return [.. from y in Enumerable.Range(0, end.Height) from x in Enumerable.Range(0, end.Width) select ground.Of(Ground.Beyond(end, x, y))];
    }

    bool IsThere(Placed p, int on)
    {
        foreach (Condition c in p.When)
            if (!c.Holds(switches.IndexOf(c.Key) is >= 0 and var bit ? on >> bit & 1 : state.GetValueOrDefault(c.Key))) return false;
        return true;
    }

    /// <summary>How many cells a thing flies, by its weight.</summary>
    static ReadOnlySpan<int> Reach => [0, 4, 3, 2];

    Scene SceneOf(long now)
    {
        int on = (int)now;
        if (scenes.TryGetValue(on, out Scene? scene)) return scene;
        scenes[on] = scene = new([], [], [], [], [], [], [], []);
        foreach (Placed p in all.Where(p => IsThere(p, on)))
        {
            if (p.Kind is "person" or "box" or "thing" && !p.IsBlock && !p.LiesFlat && p.Walks.Count == 0 && p.Weight == 0 && !p.WalksOn)
                scene.Solid.UnionWith(text.CellsOf(p).Select(ground.Of));
            if (p.Words.Contains("pen")) scene.Solid.Remove(ground.Of(new(p.Stop, p.X + 1, p.Y + 2)));
            if (p.Words.Contains("floor"))
            {
                bool travels = p.WaitsFor != "" && switches.IndexOf(p.WaitsFor) is >= 0 and var call && (on >> call & 1) != 0;
                scene.Floors.UnionWith((travels ? text.CellsOver(p) : p.Cells()).Select(ground.Of));
            }
            if (p.Weight > 0) scene.Throws.UnionWith([1, Reach[p.Weight]]);
            if (p.Kind == "exit")
                foreach (Cell c in p.Cells()) scene.Exits[ground.Of(c)] = p;
            if (p.Kind == "door")
            {
                Join(scene, p, p.End!);
                if (p.Both) Join(scene, p.End!, p);
            }
            if (p.Walks.Count > 0) scene.Rounds.UnionWith(p.Path().Select(ground.Of));
            if (p.Words.Contains("puts-back")) scene.Bells.UnionWith(p.Cells().Select(ground.Of));
            if (p.Switch != "" && !p.IsPlate && p.WantedFace == 0 && (p.SwitchWord != "breaks" || all.Any(keg => keg.Bursts && IsThere(keg, on))))
                foreach (Cell c in p.Cells())
                    (scene.Levers.TryGetValue(ground.Of(c), out var there) ? there : scene.Levers[ground.Of(c)] = [])
                        .Add((p, 1L << switches.IndexOf(p.Switch)));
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

    State StateOf(int hero, long on, string lying, int waits)
    {
        if (waits >= 0 && (hero < 0 || ground[hero].Stop != roomForTwo)) waits = Together;
        if (!numbers.TryGetValue(lying, out int number))
        {
            numbers[lying] = number = layouts.Count;
            layouts.Add(lying);
        }
        return new(hero, Press(on, hero, waits, lying), number, waits);
    }

    // Of several plates with one name it is enough to hold one down.
    long Press(long on, int hero, int waits, string lying)
    {
        foreach (var (bit, _) in plates) on &= ~bit;
        foreach (var (bit, cells) in plates)
            if ((on >> HeldByThing & bit) != 0 || Array.Exists(cells, c => c == hero || c == waits || lying.Contains((char)c))) on |= bit;
        return on;
    }

    /// <summary>The blocks of a room are back in their places. Nobody turns a die.</summary>
    string PutBack(string lying, string stop) =>
        string.Concat(blocks.Select((b, i) => b.Stop == stop ? (char)ground.Of(b.Cell) : lying[i])) + lying[blocks.Length..];

    const int FirstFace = 0xFFF0;

    /// <summary>How the blocks lie when one of them has been pushed to a cell. A die shows its next face, and a mark may have waited for that.</summary>
    string Push(string lying, int block, int to, ref long on)
    {
        char[] after = lying.ToCharArray();
        after[block] = (char)to;
        if (blocks[block].Die > 0)
        {
            int face = blocks[block].FaceAfter(lying[blocks.Length + block] - FirstFace);
            after[blocks.Length + block] = (char)(FirstFace + face);
            foreach (var (mark, bit, cells) in marks)
                if (mark.WantedFace == face && cells.Contains(to) && IsThere(mark, (int)on)) on |= bit;
        }
        return new(after);
    }

    /// <summary>
    /// Where one comes to rest after a step onto a cell: at once, or where a slide ends. People on their rounds stop it when
    /// they happen to stand there, and holes at their edge.
    /// </summary>
    IEnumerable<int> Slide(int cell, Side way, Scene scene, long on, string lying, int waits)
    {
        for (int? left = ground.Slippery(cell) && (on & InBoots) == 0 ? skid + 1 : 0;
            left > 0 && !scene.Exits.ContainsKey(cell) && !scene.Doors.ContainsKey(cell);)
        {
            int next = ground.Step(cell, way, scene.Floors);
            if (next < 0 || scene.Solid.Contains(next) || lying.Contains((char)next) || next == waits) break;
            if (scene.Rounds.Contains(next)) yield return cell;
            cell = next;
            left = ground.Slippery(cell) ? skid + 1 : left - 1;
        }
        yield return cell;
    }

    /// <summary>Follows belts and doors from a cell where one has come to rest.</summary>
    Step Arrive(int cell, long on, string lying, int waits)
    {
        Scene scene = SceneOf(on);
        for (int n = 0; n < 500; n++) // a belt carries past doors and through whoever stands on it
        {
            int next = ground.Belt(cell) is { } belt ? ground.Step(cell, belt) : Ground.Nowhere;
            if (next < 0) break;
            cell = next;
        }
        if (scene.Exits.TryGetValue(cell, out Placed? exit)) return new(null, exit);
        if (scene.Doors.TryGetValue(cell, out int beyond))
        {
            entered.Add(cell);
            if (beyond >= 0 && ground[beyond].Stop != ground[cell].Stop && ground[cell].Stop != room) lying = PutBack(lying, ground[cell].Stop);
            cell = beyond;
        }
        return new(StateOf(cell, on, lying, waits));
    }

    bool IsPit(int cell, Scene scene) => ground.Hole(cell) && !scene.Floors.Contains(cell);

    Step Fall(int hole, long on, string lying, int waits) => ground.Below(hole) is { } floor ? Arrive(floor, on, lying, waits) : new(null, Falls: true);

    /// <summary>Is there something on a cell that stops what is thrown?</summary>
    static bool IsTaken(int cell, Scene scene, string lying) =>
        scene.Solid.Contains(cell) || scene.Doors.ContainsKey(cell) || scene.Exits.ContainsKey(cell) || lying.Contains((char)cell);

    /// <summary>Throws a thing onto a plate, or takes it off.</summary>
    IEnumerable<Step> UseThings(State now, Side way, Scene scene, string lying)
    {
        if (scene.Throws.Count == 0 || plates.Length == 0) yield break;
        int there = ground.Of(ground[now.Hero].Next(way));
        int[] ends = [.. scene.Throws.Select(reach => ground.Land(now.Hero, way, reach, cell => IsTaken(cell, scene, lying) || cell == now.Waits))];
        foreach (var (bit, cells) in plates)
        {
            long held = bit << HeldByThing;
            if (cells.Intersect(ends).Any()) yield return new(StateOf(now.Hero, now.Switches | held, lying, now.Waits), NeedsThing: true);
            if (cells.Contains(there)) yield return new(StateOf(now.Hero, now.Switches & ~held, lying, now.Waits));
        }
    }

    IEnumerable<Step> Next(State now)
    {
        var (hero, on, number, waits) = now;
        if (hero < 0) yield break;
        string lying = layouts[number];
        Scene scene = SceneOf(on);
        if (IsPit(hero, scene))
        {
            yield return Fall(hero, on, lying, waits);      // the floor under him is gone
            yield break;
        }
        if ((on & InBoots) != 0) yield return new(now with { Switches = on & ~InBoots });
        for (Side way = Side.Right; way <= Side.Down; way++)
        {
            foreach (Step step in UseThings(now, way, scene, lying)) yield return step;
            int there = ground.Of(ground[hero].Next(way));
            foreach (int at in (int[])[there, hero])
            {
                if (at >= 0 && scene.Levers.TryGetValue(at, out var levers))
                    foreach (var (lever, bit) in levers)
                        yield return new(now with { Switches = lever.SwitchWord == "toggles" ? on ^ bit : on | bit }, NeedsThing: lever.SwitchWord == "breaks");
                if (at >= 0 && scene.Bells.Contains(at) && PutBack(lying, ground[hero].Stop) is var tidy) yield return new(StateOf(hero, on, tidy, waits));
            }
            if (there < 0 || there == waits) continue;
            if (canFall && IsPit(there, scene) && !scene.Solid.Contains(there)) yield return Fall(there, on, lying, waits);
            if (ground.Hop(hero, way) is >= 0 and var foot && !scene.Solid.Contains(foot) && !lying.Contains((char)foot) && foot != waits)
                yield return Arrive(foot, on, lying, waits);
            int block = lying.IndexOf((char)there);
            if (block >= 0)
            {
                if (apart.ContainsKey(ground[hero].Stop) && ground[hero].Stop != room) continue;
                int behind = ground.Step(there, way);
                bool stuck = blocks[block].Words.Contains("push-once") && there != ground.Of(blocks[block].Cell);
                if (!stuck && ground.Step(hero, way) >= 0 && behind >= 0 && !ground.Stairs(behind)
                    && !scene.Solid.Contains(behind) && !lying.Contains((char)behind) && behind != waits)
                {
                    long then = on;
                    string pushed = Push(lying, block, behind, ref then);
                    yield return Arrive(there, then, pushed, waits);
                }
            }
            else if (!scene.Solid.Contains(there) && ground.Step(hero, way, scene.Floors) >= 0)
                foreach (int end in Slide(there, way, scene, on, lying, waits)) yield return Arrive(end, on, lying, waits);
        }
        foreach (State other in ForTwo(now, scene, lying)) yield return new(other);
    }

    /// <summary>
    /// The second hero waits where he is, or where he comes down when he is thrown;
    /// the player leads the other one; beside each other they go on together.
    /// </summary>
    IEnumerable<State> ForTwo(State now, Scene scene, string lying)
    {
        var (hero, on, _, waits) = now;
        if (ground[hero].Stop != roomForTwo) yield break;
        if (waits < 0)
        {
            const int Heaviest = 3;
            yield return StateOf(hero, on, lying, hero);
            for (Side way = Side.Right; way <= Side.Down; way++)
                for (int reach = 1; reach <= Reach[Heaviest]; reach++)
                    if (ground.Land(hero, way, reach, cell => IsTaken(cell, scene, lying)) is >= 0 and var end && !IsPit(end, scene))
                        yield return StateOf(hero, on, lying, end);
            yield break;
        }
        yield return StateOf(waits, on, lying, hero);
        Cell one = ground[hero], other = ground[waits];
        if (Math.Abs(one.X - other.X) + Math.Abs(one.Y - other.Y) < 2) yield return StateOf(hero, on, lying, Together);
    }

    /// <summary>
    /// All that can happen to somebody who comes in at one of these entries. Blocks stay where they were pushed until one
    /// leaves the map; but each room is searched by itself, while those of the others go back behind the hero: all at once
    /// there would be too many states.
    /// </summary>
    public Result Explore(IReadOnlyCollection<Placed> entries)
    {
        int[] starts = [.. entries.Select(entry => ground.Of(entry.Cell))];
        Result found = Search(starts, "");
        foreach (string each in blocks.Select(b => b.Stop).Distinct())
        {
            bool isApart = apart.TryGetValue(each, out int[]? way);
            bool Here(int cell) => cell >= 0 && ground[cell].Stop == each;
            Result one = isApart ? SearchApart([.. way!.Where(found.Cells.Contains)], each) : Search(starts, each);
            found = new([.. found.Cells.Where(c => !Here(c)), .. one.Cells.Where(Here)], [.. found.Doors.Where(c => !Here(c)), .. one.Doors.Where(Here)],
                [.. found.Exits.Where(e => e.Stop != each), .. one.Exits.Where(e => e.Stop == each)],
                [.. found.Caught.Where(c => !isApart || !Here(c)), .. one.Caught], found.Complete && one.Complete);
        }
        return found;
    }

    Result SearchApart(int[] starts, string room)
    {
        var here = switches.ToHashSet();
        IEnumerable<int> present = all.Where(p => p.Stop == room && p.IsThere(state, here)).Select(p => p.Line);
        var look = (ground, $"{room} {skid} {boots} {string.Join(' ', starts)}: {string.Join(' ', present)}");
        return searched.TryGetValue(look, out Result? known) ? known : searched[look] = Search(starts, room);
    }

    Result Search(IReadOnlyCollection<int> starts, string room)
    {
        this.room = room;
        outside.Clear();
        entered.Clear();
        string lying = string.Concat(blocks.Select(b => (char)ground.Of(b.Cell)))
            + string.Concat(blocks.Where(b => b.Die > 0).Select(b => (char)(FirstFace + b.TopFace)));
        var seen = new HashSet<State>();
        var queue = new Queue<State>();
        var back = new Dictionary<State, List<State>>();
        var escaped = new HashSet<State>();
        var exits = new HashSet<Placed>();
        void Add(State? before, State after)
        {
            if (before is { } from) (back.TryGetValue(after, out var all) ? all : back[after] = []).Add(from);
            if (seen.Add(after)) queue.Enqueue(after);
        }
        void Go(State? before, Step step)
        {
            if (step.NeedsThing)
            {
                Add(null, step.After!.Value);
                return;
            }
            if (step.Exit is not null) exits.Add(step.Exit);
            if ((step.Exit is not null || step.Falls) && before is { } now) escaped.Add(now);
            if (step.After is not { } after) return;
            if (room == "" || IsIn(room, after))
            {
                Add(before, after);
                return;
            }
            if (apart.TryGetValue(room, out int[]? way))
            {
                if (before is { } inside) escaped.Add(inside);
                foreach (int start in way) Add(before, StateOf(start, after.Switches, layouts[after.Blocks], Together));
                return;
            }
            var (returns, exit, falls) = Outside(after);
            if (exit is not null || falls) Go(before, new(null, exit, falls));
            foreach (State again in returns) Add(before, StateOf(again.Hero, again.Switches, layouts[after.Blocks], Together));
        }

        foreach (int start in starts) Go(null, new(StateOf(start, boots ? InBoots : 0, lying, Together)));
        while (queue.Count > 0 && seen.Count < Limit)
        {
            State now = queue.Dequeue();
            foreach (Step step in Next(now)) Go(now, step);
        }

        // Whoever can get to a state that leads out is not caught.
        var toDo = new Stack<State>(escaped);
        while (toDo.TryPop(out State at))
            if (back.TryGetValue(at, out var before))
                foreach (State b in before)
                    if (escaped.Add(b)) toDo.Push(b);
        return new([.. seen.Select(s => s.Hero)], [.. entered], exits, [.. seen.Where(s => !escaped.Contains(s)).Select(s => s.Hero)], queue.Count == 0);
    }

    bool IsIn(string stop, State now) => now.Hero >= 0 && ground[now.Hero].Stop == stop;

    /// <summary>From where the hero has left the room: all ways back into it, and a way out of the map.</summary>
    (List<State> Back, Placed? Exit, bool Falls) Outside(State first)
    {
        if (outside.TryGetValue((first.Hero, first.Switches), out var known)) return known;
        var seen = new HashSet<State> { first };
        var queue = new Queue<State>(seen);
        var returns = new List<State>();
        Placed? exit = null;
        bool falls = false;
        while (queue.TryDequeue(out State now) && seen.Count < Limit)
            foreach (Step step in Next(now))
            {
                exit ??= step.Exit;
                falls |= step.Falls;
                if (step.After is not { } after || !seen.Add(after)) continue;
                if (IsIn(room, after)) returns.Add(after);
                else queue.Enqueue(after);
            }
        return outside[(first.Hero, first.Switches)] = (returns, exit, falls);
    }
}
