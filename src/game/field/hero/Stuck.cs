// A map may have changed since a game was saved on it: what stands there now must not hold the hero for ever.
namespace Tollmire.Field.Hero;

public sealed partial class FieldHero
{
    /// <summary>
    /// A saved game goes on. A hero who cannot take a step to any side stands on the nearest free cell of his level from which a way leads
    /// out, or else where one comes into the map.
    /// </summary>
    public void ComeFree()
    {
        if (Riding != 0 || AreApart || Enumerable.Range(0, 4).Any(way => StepLeadsOn(CellOfMiddle, way))) return;
        var (x, y) = NearestWithWayOut() is var (mx, my) ? (mx * CellSize, my * CellSize) : (hensu[Map.FieldMap.StartX], hensu[Map.FieldMap.StartY]);
        map.gctrl_chara_worp(plyIdx, x, y, Self.muki);
        NoteGround();
    }

    (int X, int Y) CellOfMiddle => (MiddleCell.X / CellSize, MiddleCell.Y / CellSize);

    /// <summary>Of people only the ground counts: they can be spoken to, lifted, pushed, or go on themselves.</summary>
    bool StepLeadsOn((int X, int Y) from, int way) =>
        ply_jump_chk_sub(from.X, from.Y, way) != null
        || (from.X + Facing.X(way), from.Y + Facing.Y(way)) is var to && IsInside(to.Item1, to.Item2)
            && IsFree(map.map_hit_get(plyIdx, to.Item1, to.Item2)) && LeadsOver(from, to);

    (int X, int Y)? NearestWithWayOut()
    {
        var here = CellOfMiddle;
        int level = map.map_dat_height[here.X, here.Y], room = map.RoomAt(Self.x, Self.y);
        var shut = new HashSet<(int X, int Y)>();
        return Enumerable.Range(0, map.map_size_x * map.map_size_y).Select(cell => (X: cell % map.map_size_x, Y: cell / map.map_size_x))
            .Where(cell => map.map_dat_height[cell.X, cell.Y] == level
                && map.RoomAt(cell.X * CellSize, cell.Y * CellSize) == room && IsBare(cell.X * CellSize, cell.Y * CellSize))
            .OrderBy(cell => Math.Abs(cell.X - here.X) + Math.Abs(cell.Y - here.Y))
            .Cast<(int, int)?>().FirstOrDefault(cell => LeadsOut(cell!.Value, shut));
    }

    /// <summary>Does somebody get from a cell to a way out? Cells from which nobody does are looked at once.</summary>
    bool LeadsOut((int X, int Y) from, HashSet<(int X, int Y)> seen)
    {
        var next = new Queue<(int X, int Y)>([from]);
        if (!seen.Add(from)) return false;
        while (next.TryDequeue(out var cell))
            for (int way = 0; way < 4; way++)
            {
                (int X, int Y) to = (cell.X + Facing.X(way), cell.Y + Facing.Y(way));
                if (!IsInside(to.X, to.Y) || !IsFirmGround(to.X, to.Y) || !LeadsOver(cell, to)) continue;
                if (IsWay(to.X * CellSize, to.Y * CellSize)) return true;
                if (SomebodyAt(plyIdx, to.X * CellSize, to.Y * CellSize) < 0 && seen.Add(to)) next.Enqueue(to);
            }
        return false;
    }
}
