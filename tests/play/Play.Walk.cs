// The way to any place of a map, found and walked with the arrow keys.
using Tollmire.App;

namespace Tollmire.Tests;

public sealed partial class Play
{
    static readonly string[] arrows = ["right", "up", "left", "down"];

    FieldCharacter Hero => app.gchr[app.plyIdx];

    /// <summary>The hero walks to a cell, round people and holes and past everything that would lead him elsewhere. No monsters come meanwhile.</summary>
    public Play WalkTo(int x, int y)
    {
        const int Peace = 93;
        app.scr_flg[Peace] = 1;
        for (int i = 0; (Hero.x, Hero.y) != (64 * x, 64 * y); i++)
        {
            if (i == 500) throw new PlayException($"Somebody keeps the hero from getting to {x},{y}.");
            if (game.script.Scr_lock_chk()) PastScenes();
            if (WayTo(x, y) is not [var way, ..]) throw new PlayException($"There is no way from {Hero.x / 64},{Hero.y / 64} to {x},{y} on map {app.scr_hensu[SavedGame.hensu_map]}.");
            var (fromX, fromY) = (Hero.x, Hero.y);
            headless.Controls.Down(arrows[way]);
            for (int frame = 0; frame < AppFrame.FPS && (Hero.OnCell && (Hero.x, Hero.y) == (fromX, fromY) || !Hero.OnCell); frame++) Frames();
            headless.Controls.Up(arrows[way]);
        }
        app.scr_flg[Peace] = 0;
        return Frames(2);
    }

    /// <summary>He walks up to a cell beside this one, and looks at it.</summary>
    public Play WalkBefore(int x, int y)
    {
        for (int way = 0; way < 4; way++)
        {
            var (besideX, besideY) = (x - Facing.X(way), y - Facing.Y(way));
            if ((Hero.x, Hero.y) != (64 * besideX, 64 * besideY) && WayTo(besideX, besideY) == null) continue;
            WalkTo(besideX, besideY);
            return Press(arrows[way], 1).Frames(2);
        }
        throw new PlayException($"One can't get to {x},{y} on map {app.scr_hensu[SavedGame.hensu_map]}.");
    }

    /// <summary>The steps of the shortest way, each a <see cref="Facing"/>; null when there is none. Belts only where one can't walk round them.</summary>
    public List<int>? WayTo(int toX, int toY) => WayTo(toX, toY, overBelts: false) ?? WayTo(toX, toY, overBelts: true);

    List<int>? WayTo(int toX, int toY, bool overBelts)
    {
        (int X, int Y) start = (Hero.x / 64, Hero.y / 64), end = (toX, toY);
        var comesBy = new Dictionary<(int X, int Y), int> { [start] = -1 };
        var queue = new Queue<(int X, int Y)>(comesBy.Keys);
        while (!comesBy.ContainsKey(end) && queue.TryDequeue(out var at))
            for (int way = 0; way < 4; way++)
            {
                (int X, int Y) next = (at.X + Facing.X(way), at.Y + Facing.Y(way));
                if (!comesBy.ContainsKey(next) && LeadsOn(next.X, next.Y, way, last: next == end) && (overBelts || game.map.BeltAt(next.X, next.Y) < 0) && comesBy.TryAdd(next, way)) queue.Enqueue(next);
            }
        if (!comesBy.ContainsKey(end)) return null;
        var steps = new List<int>();
        for (var at = end; at != start; at = (at.X - Facing.X(steps[^1]), at.Y - Facing.Y(steps[^1]))) steps.Add(comesBy[at]);
        steps.Reverse();
        return steps;
    }

    bool LeadsOn(int x, int y, int way, bool last)
    {
        int met = game.hero.mov_hit_chk(app.plyIdx, 64 * x, 64 * y, way);
        if (met >= app.atrWlk[TileKind.Wall]) return false;
        if (last) return true;
        if (game.map.IsOfKind(met, TileKind.FirstHole, TileKind.Hole)) return false;
        foreach (Warp warp in app.worp.AsSpan(0, app.worp_chr_cnt))
            if (warp.flg != WarpSource.None && warp.x <= 64 * x && 64 * x < warp.x + warp.atr_size_x && warp.y <= 64 * y && 64 * y < warp.y + warp.atr_size_y) return false;
        return true;
    }
}
