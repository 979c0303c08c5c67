// What is in somebody's way: the ground, people, and ways that one takes only on purpose.
namespace Tollmire.Field.Hero;

public sealed partial class FieldHero
{
    /// <summary>Part of what <see cref="mov_hit_chk"/> answers: somebody is in the way, or a way out.</summary>
    public const int SomebodyThere = 0x2000;

    /// <summary>
    /// What a character meets at a place that it goes to in a direction: a number of <see cref="Tollmire.Field.Map.FieldMap.atrWlk"/>, and 0x2000
    /// for somebody in the way. It is free below the last number of walls.
    /// </summary>
    public int mov_hit_chk(int num, int x, int y, int vec)
    {
        FieldCharacter chr = app.gchr[num];
        int met = 0;
        bool climbs = num == plyIdx && Riding != 0 || chr.Patrols;
        foreach (sbyte corner in data.move_point_tbl[vec])
        {
            var (px, py) = CornerOf(chr, x, y, corner);
            met = px < 0 || py < 0 ? map.atrWlk[TileKind.Wall] : map.map_hit_get(num, px / CellSize, py / CellSize);
            if (chr.char_type == CharacterKind.Block && !CarriesBlock(met)) return met | SomebodyThere;
            if (!IsFree(met)) return met;
            var (fromX, fromY) = CornerOf(chr, chr.x, chr.y, corner);
            if (!climbs && !LeadsOver((fromX / CellSize, fromY / CellSize), (px / CellSize, py / CellSize))) return map.atrWlk[TileKind.Wall];
            if (chr.char_type == CharacterKind.Monster && (IsHole(met) && !map.WebCarriesMonster(px / CellSize, py / CellSize) || IsLeftAlone(num, x, y)))
                return map.atrWlk[TileKind.Wall];
            if (chr_hit_chk_sub(num, px, py) is >= 0 and var who && !(num == plyIdx && (tap.SqueezesPast(who) || Overlap(chr, app.gchr[who])))
                || num == plyIdx && IsShutWay(x, y)) return met | SomebodyThere;
        }
        return met;
    }

    /// <summary>Is nothing in the hero's way, for a step in a direction?</summary>
    internal bool IsFreeAhead(int way)
    {
        var (x, y) = Ahead(way);
        return IsFree(mov_hit_chk(plyIdx, x, y, way));
    }

    /// <summary>Can the hero stand on a cell, whoever else is there?</summary>
    internal bool IsFirmGround(int mx, int my) => map.map_hit_get(plyIdx, mx, my) is var ground && IsFree(ground) && (Riding != 0 || !IsHole(ground));

    /// <summary>From the level of one cell to that of another one only gets over stairs, which belong to the lower of the two.</summary>
    public bool LeadsOver((int X, int Y) cell, (int X, int Y) to)
    {
        int rise = map.map_dat_height[to.X, to.Y] - map.map_dat_height[cell.X, cell.Y];
        return rise == 0 || Math.Abs(rise) == 1 && IsStairs(rise > 0 ? map.map_data_get(cell.X, cell.Y) : map.map_data_get(to.X, to.Y));
    }

    bool IsFree(int met) => (met & SomebodyThere) == 0 && met < map.atrWlk[TileKind.Wall];

    /// <summary>A block rolls over plain ground: not up stairs, not into holes.</summary>
    bool CarriesBlock(int ground) => !IsHole(ground) && !IsStairs(ground);

    bool IsStairs(int ground) => map.IsOfKind(ground, TileKind.Stairs, TileKind.Stairs);

    /// <summary>Holes and the sea. On maps with a sea nobody on foot gets there.</summary>
    bool IsHole(int ground) => map.IsOfKind(ground, TileKind.FirstHole, TileKind.Hole);
    bool IsSlippery(int ground) => map.IsOfKind(ground, TileKind.Slippery, TileKind.LastSlippery);

    /// <summary>Somebody of the party can stand at a place, and in a moment, too.</summary>
    internal bool IsSafeAt(int x, int y)
    {
        const int Last = CellSize - 1;
        bool slants = x % CellSize != 0 && y % CellSize != 0;       // a step that only brushes the corners of other cells
        return slants || Holds(x / CellSize, y / CellSize) && Holds((x + Last) / CellSize, (y + Last) / CellSize);

        bool Holds(int mx, int my) => IsFirmGround(mx, my) && !map.WebIsWorn(mx, my);
    }

    /// <summary>The ground under the hero's feet when he is at a place in pixels. For a cell, ask map_hit_get.</summary>
    int GroundUnderFeet(int x, int y)
    {
        const int FeetX = CellSize / 2, FeetY = CellSize * 3 / 4;
        return map.map_hit_get(plyIdx, (x + FeetX) / CellSize, (y + FeetY) / CellSize);
    }

    /// <summary>Some ways are taken on purpose only: with the keys, or because they were tapped.</summary>
    bool IsShutWay(int x, int y)
    {
        const int OnPurpose = 4;
        return (input.joy & DEF_KEY_MOVE) == 0 && map.gctrl_worp_idx_search(plyIdx, x, y) is >= 0 and var way
            && map.worp[way].muki >= OnPurpose && tap.ply_next_talk_id != FirstWay + way && map.gctrl_worp_idx_search(plyIdx, Self.x, Self.y) != way;
    }

    /// <summary>One of the four corner pixels of somebody's box, when it is at a place: 0 and 1 are the upper ones, 0 and 2 the left ones.</summary>
    static (int X, int Y) CornerOf(FieldCharacter chr, int x, int y, int corner) =>
        ((corner & 1) == 0 ? x : x + chr.atr_size_x - 1, (corner & 2) == 0 ? y : y + chr.atr_size_y - 1);
}
