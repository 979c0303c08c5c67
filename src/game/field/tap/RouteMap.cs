// The map as somebody sees it who looks for a way. People and ways out are looked at anew for each search, the ground only where
// the search comes by. The world is round, and so is its map here.
namespace Tollmire.Field.Tap;

sealed class RouteMap(gameSystem game) : Subsystem(game)
{
    const int Side = Map.FieldMap.LargestMap;

    /// <summary>Cells on such a map, and what stands for a cell outside of it.</summary>
    public const int Cells = Side * Side, Outside = -1;

    /// <summary>The world repeats so many of its first columns and rows at the other end.</summary>
    const int Repeated = 20;

    enum Kind : byte { Unknown, Free, Smooth, Belt, Passer, Way, Barred }

    readonly Kind[] kinds = new Kind[Cells];

    bool IsRound => app.scr_hensu[hensu_map] < 1;

    /// <summary>Number of a cell. Of repeated ones both are the same.</summary>
    public int CellAt(int mx, int my)
    {
        if (IsRound) (mx, my) = (Once(mx, map.map_size_x), Once(my, map.map_size_y));
        return (uint)mx < (uint)map.map_size_x && (uint)my < (uint)map.map_size_y ? my * Side + mx : Outside;
    }

    static int Once(int at, int size)
    {
        const int First = Repeated / 2;
        int round = Math.Max(size - Repeated, 1), far = (at - First) % round;
        return First + (far < 0 ? far + round : far);
    }

    public static (int X, int Y) PlaceOf(int cell) => (cell % Side, cell / Side);

    public int Beside(int cell, int way) => CellAt(cell % Side + Facing.X(way), cell / Side + Facing.Y(way));

    /// <summary>From a place in pixels to a cell, the short way round the world.</summary>
    public (int X, int Y) WayTo(int cell, int x, int y) =>
        (Shorter(cell % Side * CellSize - x, map.map_size_x), Shorter(cell / Side * CellSize - y, map.map_size_y));

    int Shorter(int far, int size)
    {
        int round = (size - Repeated) * CellSize;
        return !IsRound ? far : far > round / 2 ? far - round : far < -round / 2 ? far + round : far;
    }

    /// <summary>The fewest steps from a cell to a target.</summary>
    public int StepsTo(in Target target, int cell) =>
        Apart(cell % Side, target.Left, target.Right, map.map_size_x) + Apart(cell / Side, target.Top, target.Bottom, map.map_size_y);

    int Apart(int at, int first, int last, int size)
    {
        int steps = Math.Max(0, Math.Max(first - at, at - last)), round = size - Repeated;
        return IsRound ? Math.Min(steps, Math.Min(first + round - at, at + round - last)) : steps;
    }

    /// <summary>The player has tapped a hole with a floor below, so the hero may fall into one.</summary>
    bool mayFall;

    bool LeadsDown(int mx, int my) => !hero.Rides && !hero.IsFirmGround(mx, my) && map.LeadsDown(mx, my);

    /// <summary>Sees who is where. Whoever walks will be elsewhere when the hero comes, unless he is on a round and close by.</summary>
    public void Look(in Target target)
    {
        Array.Clear(kinds);
        mayFall = LeadsDown(target.Left, target.Top);
        for (int num = 0; num < chars.eveChrCnt; num++)
            if (IsPasser(num) && hero.IsInTheWay(num) && tap.IsClose(app.gchr[num])) Mark(app.gchr[num], Kind.Passer);
        for (int num = 0; num < chars.eveChrCnt; num++)
            if (!IsPasser(num) && !app.gchr[num].WalksByItself && hero.IsInTheWay(num)) Mark(app.gchr[num], Kind.Barred);
        for (int i = 0; i < map.worp_chr_cnt && !hero.Flies; i++)
            if (map.worp[i] is { flg: not WarpSource.None } way) Mark(way.x, way.y, way.atr_size_x, way.atr_size_y, Kind.Way);
    }

    bool IsPasser(int num) => chars.WalkOf(num) is { Loops: true };

    void Mark(FieldCharacter chr, Kind kind) => Mark(chr.x, chr.y, chr.atr_size_x, chr.atr_size_y, kind);

    void Mark(int x, int y, int width, int height, Kind kind)
    {
        for (int my = y / CellSize; my <= (y + height - 1) / CellSize; my++)
            for (int mx = x / CellSize; mx <= (x + width - 1) / CellSize; mx++)
                if (CellAt(mx, my) is >= 0 and var cell) kinds[cell] = kind;
    }

    /// <summary>Can the hero go there without falling, leaving the map or walking into somebody?</summary>
    public bool IsFree(int cell) => KindOf(cell) < Kind.Way;

    /// <summary>Whoever steps there slides on.</summary>
    public bool IsSmooth(int cell) => KindOf(cell) == Kind.Smooth;

    /// <summary>
    /// Where one comes to rest who steps onto smooth ground in a direction: before what stops him, or on firm ground. What was looked for counts as
    /// reached when he comes by, though he may skid past it. Outside: he would be carried off the map.
    /// </summary>
    public int SlideFrom(int cell, int way, in Target target, out int length)
    {
        for (length = 0; IsSmooth(cell) && StepsTo(target, cell) > 0; length++)
        {
            int next = Beside(cell, way);
            if (next < 0) break;
            if (StepsTo(target, next) > 0)
            {
                if (KindOf(next) == Kind.Way) return Outside;
                if (!IsFree(next) || !LeadsOver(cell, next)) break;
            }
            else if (target.Who == Target.Nobody && (!IsFree(next) || !LeadsOver(cell, next))) break;
            cell = next;
        }
        return cell;
    }

    /// <summary>Does a step lead to the next cell, whatever their levels are?</summary>
    public bool LeadsOver(int cell, int next) => hero.Rides || hero.LeadsOver(PlaceOf(cell), PlaceOf(next));

    /// <summary>The cell on which the hero comes down who hops off a cell; outside when he can't.</summary>
    public int HopFrom(int cell, int way) =>
        !hero.Rides && hero.ply_jump_chk_sub(cell % Side, cell / Side, way) is var (mx, my) ? CellAt(mx, my) : Outside;

    Kind KindOf(int cell)
    {
        ref Kind kind = ref kinds[cell];
        if (kind == Kind.Unknown)
            kind = !hero.IsFirmGround(cell % Side, cell / Side) && !(mayFall && LeadsDown(cell % Side, cell / Side)) ? Kind.Barred
                : map.BeltAt(cell % Side, cell / Side) >= 0 && !hero.Flies ? Kind.Belt
                : hero.SlidesOn(cell % Side, cell / Side) ? Kind.Smooth : Kind.Free;
        return kind;
    }

    /// <summary>Somebody on his round stands there. One can squeeze past him, but rather goes round him.</summary>
    public bool HasPasser(int cell) => KindOf(cell) == Kind.Passer;

    public bool Hurts(int cell) => hero.Hurts(cell % Side, cell / Side);

    public bool IsBelt(int cell) => KindOf(cell) == Kind.Belt;

    /// <summary>Where one gets off who steps onto a cell: belts carry him on.</summary>
    public int RideFrom(int cell, out int length)
    {
        const int Longest = 100;
        for (length = 0; length < Longest && cell >= 0 && IsBelt(cell); length++)
            cell = Beside(cell, map.BeltAt(cell % Side, cell / Side));
        return cell;
    }
}
