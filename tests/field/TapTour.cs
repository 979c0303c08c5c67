// Goes over a map by tap: wherever the ground and those who stand there let the hero go.
namespace Tollmire.Tests.Field;

/// <summary>A finger that sends the hero from cell to cell.</summary>
sealed partial class TapTour(Play play)
{
    const int Cell = 64, Ways = 4;

    readonly GameLib app = play.app;
    readonly gameSystem game = play.game;

    FieldCharacter Hero => play.Hero;
    (int X, int Y) At => play.Here;

    /// <summary>Places that the hero did not get to, and how he fared.</summary>
    public List<string> Missed { get; } = [];
    public int Reached { get; private set; }

    /// <summary>Every piece of ground on which one comes out of a way or into the map.</summary>
    public IEnumerable<HashSet<(int, int)>> Regions()
    {
        var seen = new HashSet<(int, int)>();
        var starts = new List<(int, int)> { At };
        for (int i = 0; i < play.game.map.worp_chr_cnt; i++)
        {
            Warp way = play.game.map.worp[i];
            if (way.flg == WarpSource.None) continue;
            for (int side = 0; side < Ways; side++) starts.Add(Ride((way.x / Cell + Facing.X(side), way.y / Cell + Facing.Y(side))));
        }
        foreach (var start in starts)
            if (!seen.Contains(start) && IsFree(start) && Spread(start).Keys.ToHashSet() is var region)
            {
                seen.UnionWith(region);
                yield return region;
            }
    }

    /// <summary>The cells to which one can go from one of them, as the map has it, and from where one comes there first.</summary>
    Dictionary<(int X, int Y), (int X, int Y)> Spread((int X, int Y) start)
    {
        var from = new Dictionary<(int X, int Y), (int X, int Y)>();
        var next = new Queue<(int X, int Y)>();
        if (IsFree(start)) next.Enqueue(start);
        from[start] = start;
        while (next.TryDequeue(out var at))
            foreach (var beside in Beside(at))
                if (Ride(beside) is var there && IsFree(there) && game.hero.LeadsOver(at, beside) && from.TryAdd(there, at)) next.Enqueue(there);
        return from;
    }

    static IEnumerable<(int X, int Y)> Beside((int X, int Y) at) => Enumerable.Range(0, Ways).Select(way => (at.X + Facing.X(way), at.Y + Facing.Y(way)));

    /// <summary>A belt takes whoever steps onto it to its end.</summary>
    (int X, int Y) Ride((int X, int Y) at)
    {
        while (at is (>= 0, >= 0) && game.map.BeltAt(at.X, at.Y) is >= 0 and var way) at = (at.X + Facing.X(way), at.Y + Facing.Y(way));
        return at;
    }

    bool IsFree((int X, int Y) at)
    {
        int ground = game.map.map_hit_get(play.game.hero.plyIdx, at.X, at.Y);
        return ground < play.game.map.atrWlk[TileKind.Wall]
            && !(game.map.IsOfKind(ground, TileKind.FirstHole, TileKind.Hole) && app.scr_flg[SavedGame.flg_vehicle] == 0) && !IsWay(at)
            && (game.hero.chr_hit_chk_sub(play.game.hero.plyIdx, Cell * at.X, Cell * at.Y) is var num && num < 0 || WalksRound(num));
    }

    bool WalksRound(int num) => game.chars.WalkOf(num) is { Loops: true };

    bool IsWay((int X, int Y) at) => play.IsWay(at.X, at.Y);

    /// <summary>Taps every cell of a region, or one in so many.</summary>
    public void Visit(HashSet<(int X, int Y)> region, int each)
    {
        var first = region.First();
        Calm();
        PutTo(first);
        int n = 0;
        foreach (var row in region.GroupBy(cell => cell.Y).OrderBy(row => row.Key))
            foreach (var cell in row.OrderBy(cell => row.Key % 2 == 0 ? cell.X : -cell.X))
                if (n++ % each == 0 && !IsWeb(cell))
                {
                    if (!Spread(At).ContainsKey(cell)) PutTo(first);      // a belt leads one way only
                    if (Send(cell)) Reached++;
                    else Missed.Add($"{cell} from {At}");
                }
    }

    /// <summary>It carries him over a hole, and drops with whoever stands still.</summary>
    bool IsWeb((int X, int Y) at) => game.map.IsOfKind(game.map.map_data_get(at.X, at.Y), TileKind.FirstHole, TileKind.Hole);

    void PutTo((int X, int Y) cell)
    {
        game.map.chara_worp(Cell * cell.X, Cell * cell.Y, Facing.Down);
        play.Frames(8).Until(() => Hero.Arrived && game.map.BeltAt(At.X, At.Y) < 0);
    }

    /// <summary>No monsters, nobody who walks by himself, and nothing that begins underfoot: this is about ways.</summary>
    void Calm()
    {
        play.game.map.Set("map_emy_flg", false);
        foreach (FieldCharacter chr in app.gchr)
            if (chr.char_type is CharacterKind.Area or CharacterKind.MarkedArea || chr.WalksByItself) chr.flg |= CharacterMark.Off;
    }

    /// <summary>Taps a cell, or first those on the way there that are seen. False: the hero doesn't get there.</summary>
    public bool Send((int X, int Y) cell)
    {
        for (int taps = 0; taps < 40 && At != cell; taps++)
        {
            var from = Spread(At);
            if (!from.ContainsKey(cell)) return false;
            var aim = cell;
            while (!IsSeen(aim) && from[aim] != At) aim = from[aim];
            if (!IsSeen(aim))
            {
                Lead(Beside(At).First(there => Ride(there) == aim));        // under a button, or a belt leads out of sight
                continue;
            }
            // by somebody on his round, who waits as long as the hero could make room
            bool occupied = game.hero.chr_hit_chk_sub(play.game.hero.plyIdx, Cell * aim.X + 32, Cell * aim.Y + 32) >= 0;
            if (!occupied) Tap(aim);
            else if (taps % 4 == 3 && Beside(At).Where(there => there != aim && from.ContainsKey(there) && IsSeen(there)).ToArray() is [var aside, ..])
                Tap(aside);
            else play.Frames(10);
        }
        return At == cell;
    }

    /// <summary>The finger comes down on the hero, and then stays on a cell until the hero is there.</summary>
    void Lead((int X, int Y) cell)
    {
        var (downX, downY) = OnScreen(IsSeen(At) ? At : Beside(At).FirstOrDefault(IsSeen, At));
        play.TouchDown(downX, downY).Frames();
        for (int frame = 0; frame < 30 && At != cell; frame++)
        {
            var (x, y) = OnScreen(cell);
            play.TouchMove(x, y).Frames();
        }
        play.TouchUp(downX, downY);
        Rest();
    }

    (int X, int Y) OnScreen((int X, int Y) cell) => play.OnScreen(cell.X, cell.Y);

    /// <summary>On the screen, under none of the buttons, and not behind a balloon: a tap there would board it.</summary>
    bool IsSeen((int X, int Y) cell) => IsSeen(OnScreen(cell).X, OnScreen(cell).Y)
        && !(game.hero.chr_hit_chk_sub(game.hero.plyIdx, Cell * cell.X, Cell * (cell.Y + 1)) is >= 0 and var num
            && app.gchr[num].image_num == Tollmire.Field.Chars.FieldCharacters.AirshipImage);

    bool IsSeen(int x, int y)
    {
        int edge = game.sys.screen_ofx, buttons = game.hud.ButtonsLeft;
        return x > -edge && x < 720 + edge && y > 0 && y < 480 && !(x > buttons - 16 && x < buttons + 72 && y < 340);
    }

    void Tap((int X, int Y) cell)
    {
        var (x, y) = OnScreen(cell);
        play.WithGrip(() =>
        {
            play.TouchDown(x, y).Frames(3);
            play.TouchUp(x, y);
            Rest();
        });
    }

    void Rest()
    {
        for (int stands = 0, frames = 0; stands < 3 && frames < 3000; frames++)
        {
            var before = (Hero.x, Hero.y);
            play.Frames();
            // before a belt he waits for those who follow
            stands = before == (Hero.x, Hero.y) && play.game.tap.ply_next_pos_x < 0 && !play.game.chars.mov_yuka_wait ? stands + 1 : 0;
        }
    }
}
