// Where the hero is, and the way to any place of a map, found and walked with the arrow keys.
using Tollmire.App;

namespace Tollmire.Tests;

public sealed partial class Play
{
    /// <summary>The key for each <see cref="Facing"/>.</summary>
    public static readonly string[] Arrows = ["right", "up", "left", "down"];

    public FieldCharacter Hero => app.gchr[game.hero.plyIdx];

    /// <summary>His cell.</summary>
    public (int X, int Y) Here => (Hero.x / 64, Hero.y / 64);

    /// <summary>The point of the screen that shows the middle of a cell.</summary>
    public (int X, int Y) OnScreen(int x, int y) => (game.map.ScreenX(64 * x + 32), game.map.ScreenY(64 * y + 32));

    /// <summary>Keeps all monsters away, except those of scenes.</summary>
    public bool Peace
    {
        set
        {
            const int NobodyComes = 93;
            app.scr_flg[NobodyComes] = (sbyte)(value ? 1 : 0);
        }
    }

    /// <summary>As long as somebody only wants to get about, he walks on slippery floor as on any other.</summary>
    public void WithGrip(Action walk)
    {
        ref short left = ref app.scr_hensu[SavedGame.hensu_power_ups + 2 * (int)Tollmire.Field.Hero.PowerUp.Grip + game.hero.plyIdx];
        bool ownBoots = left > 0;
        if (!ownBoots) left = short.MaxValue;
        try { walk(); }
        finally { if (!ownBoots) left = 0; }
    }

    /// <summary>Taps the button with the fist: the hero lifts what is before him, or throws what he carries.</summary>
    public Play TapHands() => Tap(game.hud.ButtonsLeft + 28, 292 - game.sys.screen_ofy);

    /// <summary>Does a cell lead elsewhere?</summary>
    public bool IsWay(int x, int y)
    {
        foreach (Warp way in game.map.worp.AsSpan(0, game.map.worp_chr_cnt))
            if (way.flg != WarpSource.None && way.Covers(64 * x, 64 * y)) return true;
        return false;
    }

    /// <summary>The hero walks to a cell, round people and holes and past everything that would lead him elsewhere. No monsters come meanwhile.</summary>
    public Play WalkTo(int x, int y)
    {
        Peace = true;
        for (int i = 0; (Hero.x, Hero.y) != (64 * x, 64 * y); i++)
        {
            if (i == 500) throw new PlayException($"Somebody keeps the hero from getting to {x},{y}.");
            if (game.script.Scr_lock_chk()) PastScenes();
            if (WayTo(x, y) is not [var way, ..])
                throw new PlayException($"There is no way from {Here} to {(x, y)} on map {app.scr_hensu[SavedGame.hensu_map]}.");
            var (fromX, fromY) = (Hero.x, Hero.y);
            headless.Controls.Down(Arrows[way]);
            for (int frame = 0; frame < AppFrame.FPS && (Hero.OnCell && (Hero.x, Hero.y) == (fromX, fromY) || !Hero.OnCell); frame++) Frames();
            headless.Controls.Up(Arrows[way]);
        }
        Peace = false;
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
            return Press(Arrows[way], 1).Frames(2);
        }
        throw new PlayException($"One can't get to {x},{y} on map {app.scr_hensu[SavedGame.hensu_map]}.");
    }

    /// <summary>The steps of the shortest way, each a <see cref="Facing"/>; null when there is none. Belts only where one can't walk round them.</summary>
    public List<int>? WayTo(int toX, int toY) => WayTo(toX, toY, overBelts: false) ?? WayTo(toX, toY, overBelts: true);

    List<int>? WayTo(int toX, int toY, bool overBelts)
    {
        (int X, int Y) start = Here, end = (toX, toY);
        var comesBy = new Dictionary<(int X, int Y), int> { [start] = -1 };
        var queue = new Queue<(int X, int Y)>(comesBy.Keys);
        while (!comesBy.ContainsKey(end) && queue.TryDequeue(out var at))
            for (int way = 0; way < 4; way++)
            {
                (int X, int Y) next = (at.X + Facing.X(way), at.Y + Facing.Y(way));
                if (comesBy.ContainsKey(next) || !LeadsOn(next.X, next.Y, way, last: next == end)) continue;
                if ((overBelts || game.map.BeltAt(next.X, next.Y) < 0) && comesBy.TryAdd(next, way)) queue.Enqueue(next);
            }
        if (!comesBy.ContainsKey(end)) return null;
        var steps = new List<int>();
        for (var at = end; at != start; at = (at.X - Facing.X(steps[^1]), at.Y - Facing.Y(steps[^1]))) steps.Add(comesBy[at]);
        steps.Reverse();
        return steps;
    }

    bool LeadsOn(int x, int y, int way, bool last)
    {
        if ((uint)x >= (uint)game.map.map_size_x || (uint)y >= (uint)game.map.map_size_y) return false;        // the sea has no end for who flies
        int met = game.hero.mov_hit_chk(game.hero.plyIdx, 64 * x, 64 * y, way);
        if (met >= game.map.atrWlk[TileKind.Wall]) return false;
        if (last) return true;
        return !game.map.IsOfKind(met, TileKind.FirstHole, TileKind.Hole) && !IsWay(x, y);
    }
}
