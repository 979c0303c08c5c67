// Finds the way that a person would take: the shortest, and of equally long ones that with the fewest turns. Over smooth ground he goes
// once, and from where he comes to rest on firm ground alone: whoever taps solves no puzzle with one finger.
namespace Tollmire.Field.Tap;

sealed class Search(RouteMap ground)
{
    const int Ways = 4;

    /// <summary>What a step costs, a turn, to squeeze past somebody or hop off an edge, and what a step that hurts costs more.</summary>
    const int Step = 4, Turn = 1, Squeeze = 6 * Step, Pain = 4 * Step;

    /// <summary>
    /// What is still to be looked at: a list for each length that a way through it has at least. Lengths under way at one time
    /// differ by less than there are lists, however long a belt is.
    /// </summary>
    readonly List<int>[] open = [.. Enumerable.Range(0, 1024).Select(_ => new List<int>())];
    int waiting;

    /// <summary>States from this one on are those of somebody who has slid.</summary>
    const int Slid = Ways * RouteMap.Cells;

    /// <summary>
    /// For each cell and each direction in which one comes there, before a slide and after it: the cost so far, and where one comes from, -1 nowhere.
    /// </summary>
    readonly int[] costs = new int[2 * Slid], before = new int[2 * Slid];

    static int CellOf(int state) => state % Slid / Ways;

    Target target;

    /// <summary>Only steps that lead nearer to the target count: one goes straight there, and no further than something lies before one.</summary>
    bool straight;

    /// <summary>He may still slide.</summary>
    bool slides;

    /// <summary>The cells of the way that was found, from the first to the last. Somebody who was looked for stands on the last one.</summary>
    public List<int> Way { get; } = [];

    /// <summary>Looks for a way from a place in pixels. False: there is none, and <see cref="Way"/> leads as near as is worth the walk.</summary>
    /// <param name="across">Of equally good ways he wants one that begins to the side, or up or down; null: along its longer side.</param>
    public bool Find(int x, int y, in Target to, bool straight = false, bool slides = true, bool? across = null)
    {
        (target, this.straight, this.slides) = (to, straight, slides);
        ground.Look(to);
        Array.Fill(costs, int.MaxValue);
        foreach (List<int> each in open) each.Clear();
        waiting = 0;
        Begin(x, y, across);
        int end = Spread(out bool reached);
        Way.Clear();
        for (; end >= 0; end = before[end])
        {
            int cell = CellOf(end);
            if (before[end] >= 0 && ground.Beside(CellOf(before[end]), end % Ways) is var belt && belt != cell)
            {
                Way.Clear();                        // what comes behind a ride, a slide or a long hop is looked for when he is there
                cell = belt;
            }
            Way.Add(cell);
        }
        Way.Reverse();
        return reached;
    }

    /// <summary>From between two cells one can go on to both.</summary>
    void Begin(int x, int y, bool? acrossFirst)
    {
        var (across, down) = ground.WayTo(ground.CellAt(target.Left, target.Top), x, y);
        bool wide = acrossFirst ?? Math.Abs(across) >= Math.Abs(down);
        for (int my = y / CellSize; my <= (y + CellSize - 1) / CellSize; my++)
            for (int mx = x / CellSize; mx <= (x + CellSize - 1) / CellSize; mx++)
                for (int way = 0; way < Ways; way++)
                {
                    int right = mx * CellSize - x, below = my * CellSize - y, far = Math.Abs(right) + Math.Abs(below);
                    if (far > 0 && right * Facing.X(way) + below * Facing.Y(way) <= 0) continue;
                    int cost = far * Step / CellSize + (wide == (Facing.X(way) != 0) ? 0 : Turn);
                    if (ground.CellAt(mx, my) is >= 0 and var cell) Add(Ways * cell + way, cost, RouteMap.Outside);
                }
    }

    void Add(int state, int cost, int from)
    {
        if (costs[state] <= cost) return;
        (costs[state], before[state]) = (cost, from);
        open[cost + Step * ground.StepsTo(target, CellOf(state)) & open.Length - 1].Add(state);
        waiting++;
    }

    /// <summary>Looks at the most promising first. Answers where the way ends, and whether that is the target.</summary>
    int Spread(out bool reached)
    {
        int best = RouteMap.Outside, least = int.MaxValue;
        bool solid = target.Who == Target.Nobody && !ground.IsFree(ground.CellAt(target.Left, target.Top));
        for (int length = 0; waiting > 0 && !(solid && length > least); length++)
        {
            List<int> here = open[length & open.Length - 1];
            for (; here.Count > 0; waiting--)
            {
                int state = here[^1], steps = ground.StepsTo(target, CellOf(state));
                here.RemoveAt(here.Count - 1);
                if (costs[state] + Step * steps != length) continue;        // a shorter way there has been found since
                reached = steps == 0;
                if (reached) return state;
                // Nobody walks round a lake to come a little nearer to a place in its middle.
                int worth = 4 * Step * steps + costs[state];
                if (worth < least && state < Slid) (best, least) = (state, worth);
                GoOn(state);
            }
        }
        reached = false;
        return best;
    }

    void GoOn(int state)
    {
        int here = CellOf(state);
        for (int way = 0; way < Ways; way++)
        {
            int next = ground.Beside(here, way), cost = costs[state] + Step + (way == state % Ways ? 0 : Turn), slid = state < Slid ? 0 : Slid;
            if (next < 0 || straight && ground.StepsTo(target, next) >= ground.StepsTo(target, here)) continue;
            if (ground.StepsTo(target, next) != 0 || target.Who == Target.Nobody)
            {
                if (!ground.IsFree(next) || !ground.LeadsOver(here, next))
                {
                    next = ground.HopFrom(here, way);
                    if (next < 0 || !ground.IsFree(next)) continue;
                    cost += Squeeze;
                }
                else if (ground.IsSmooth(next))
                {
                    if (slid != 0 || !slides) continue;
                    next = ground.SlideFrom(next, way, target, out int far);
                    if (next < 0) continue;
                    cost += Step * far;
                    slid = Slid;
                }
                if (ground.HasPasser(next)) cost += Squeeze;
                if (ground.StepsTo(target, next) != 0)
                {
                    next = ground.RideFrom(next, out int length);
                    cost += Step * length;
                    if (next < 0 || !ground.IsFree(next)) continue;
                }
            }
            if (ground.Hurts(next)) cost += Pain;
            Add(slid + Ways * next + way, cost, state);
        }
    }
}
