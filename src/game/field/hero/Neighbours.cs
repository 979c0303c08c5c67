// Who is where: in somebody's way, before the hero, under his feet.
namespace Tollmire.Field.Hero;

public sealed partial class FieldHero
{
    /// <summary>Who stands at a map pixel and is in somebody's way there, -1 nobody. Hardly anybody is in the way of an airship.</summary>
    public int chr_hit_chk_sub(int num, int x, int y) =>
        SomebodyAt(num, x, y) is >= 0 and var met && !(num == plyIdx && FliesHigh && app.gchr[met].char_type != CharacterKind.HighBarrier) ? met : -1;

    int SomebodyAt(int but, int x, int y)
    {
        int all = app.gchr[but].Patrols ? Math.Min(Heroes, (int)chars.eveChrCnt) : chars.eveChrCnt;
        for (int i = 0; i < all; i++)
            if (i != but && !PassesOther(but, i) && IsSolid(app.gchr[i]) && (app.gchr[i].Covers(x, y) || app.gchr[i].WalksTo(x, y))) return i;
        return -1;
    }

    /// <summary>Monsters keep away from ground on which something could begin.</summary>
    bool IsLeftAlone(int num, int x, int y) =>
        AreaAt(x, y, CharacterKind.Area, CharacterKind.MarkedArea) >= 0 || map.gctrl_worp_idx_search(num, x, y) >= 0;

    /// <summary>Would the hero walk into somebody?</summary>
    internal bool IsInTheWay(int num) => num != plyIdx && !FliesHigh && IsSolid(app.gchr[num]) && !PassesOther(plyIdx, num);

    bool IsSolid(FieldCharacter chr) => IsMet(chr) && !LiesFlat(chr) && chr.char_type != CharacterKind.Pen
        && (chr.image_num != 0 || chr.char_type is CharacterKind.Barrier or CharacterKind.HighBarrier
            || !IsHole(map.map_data_get(chr.x / CellSize, chr.y / CellSize)));

    static bool IsMet(FieldCharacter chr) => chr.IsPresent && !chr.lifted && !chr.away && (chr.flg & CharacterMark.Off) == 0;

    static bool LiesFlat(FieldCharacter chr) =>
        chr.char_type is CharacterKind.Area or CharacterKind.AreaOverWay or CharacterKind.AreaFromAbove or CharacterKind.MarkedArea;

    /// <summary>Whom the hero would bump into with his next step, the one whom he has more in front of him first; -1 nobody.</summary>
    public int SomebodyAhead() => SomebodyAhead(Self.move_muki) is >= 0 and var chr ? chr : SomebodyAhead(Self.muki);

    internal int SomebodyAhead(int way)
    {
        int nearest = -1, least = int.MaxValue;
        foreach (sbyte corner in data.move_point_tbl[way])
        {
            var (x, y) = CornerOf(Self, Self.x + Pace * Facing.X(way), Self.y + Pace * Facing.Y(way), corner);
            if (chr_hit_chk_sub(plyIdx, x, y) is not (>= 0 and var num)) continue;
            FieldCharacter chr = app.gchr[num];
            int distance = Math.Abs(2 * (chr.x - Self.x) + chr.atr_size_x - Self.atr_size_x)
                + Math.Abs(2 * (chr.y - Self.y) + chr.atr_size_y - Self.atr_size_y);
            if (distance < least) (nearest, least) = (num, distance);
        }
        return nearest;
    }

    /// <summary>
    /// What the hero stands on: an area, or a way out (its number behind <see cref="FirstWay"/>); -1 nothing. Ways lie above plain
    /// areas and below those that the small map shows. Whoever flies meets only what is made for that.
    /// </summary>
    int Underfoot()
    {
        if (Flies) return AreaAt(Self.x, Self.y, CharacterKind.AreaFromAbove);
        if (AreaAt(Self.x, Self.y, CharacterKind.MarkedArea) is >= 0 and var marked) return marked;
        if (AreaAt(Self.x, Self.y, CharacterKind.AreaOverWay) is >= 0 and var area) return area;
        return map.gctrl_worp_hit_chk(plyIdx, Self.x, Self.y) >= 0 ? FirstWay + map.worp_hit_idx : AreaAt(Self.x, Self.y, CharacterKind.Area);
    }

    /// <summary>The area that has the hero's middle in it when he is at a place. Of several the last one made counts.</summary>
    int AreaAt(int x, int y, params ReadOnlySpan<CharacterKind> kinds)
    {
        (x, y) = (x + CellSize / 2, y + CellSize / 2);
        for (int i = chars.eveChrCnt - 1; i >= 0; i--)
        {
            FieldCharacter chr = app.gchr[i];
            if (i != chars.worp_chr_idx && kinds.Contains(chr.char_type) && !chr.IsFloor && IsMet(chr) && chr.Covers(x, y) && x != chr.x && y != chr.y)
                return i;
        }
        return -1;
    }
}
