// Where one can get off a vehicle: dry ground with nobody on it.
using Tollmire.Data;

namespace Tollmire.Field.Hero;

public sealed partial class FieldHero
{
    /// <summary>The cell below the middle of the hero's vehicle.</summary>
    (short X, short Y) MiddleCell => ((short)((Self.x + CellSize / 2) / CellSize * CellSize), (short)((Self.y + CellSize / 2) / CellSize * CellSize));

    bool CanGoAshore => CanLandAt(Self.x + CellSize * Facing.X(Self.muki), Self.y + CellSize * Facing.Y(Self.muki));

    bool CanLandAt(int x, int y) => IsBare(x, y) && GameData.LandsOn(Riding, map.map_data_put[x / CellSize, y / CellSize], map.map_ptn_no_get(x, y, 1));

    /// <summary>What flies needs room beside it, too: whoever can't step out could not get in again.</summary>
    bool CanComeDown(int x, int y) => CanLandAt(x, y) && RoomBeside(x, y) != Facing.None;

    sbyte RoomBeside(int x, int y)
    {
        foreach (sbyte way in (ReadOnlySpan<sbyte>)[Facing.Down, Facing.Left, Facing.Right, Facing.Up])
            if (IsBare(x + CellSize * Facing.X(way), y + CellSize * Facing.Y(way))) return way;
        return Facing.None;
    }

    /// <summary>Can the hero's ship come beside this cell, and he go ashore there?</summary>
    internal bool IsShore(int mx, int my)
    {
        if (Riding != Ride.Ship || !CanLandAt(CellSize * mx, CellSize * my)) return false;
        for (int way = 0; way < 4; way++)
            if (IsFirmGround(mx + Facing.X(way), my + Facing.Y(way))) return true;
        return false;
    }

    /// <summary>Dry ground on which nothing would happen to him.</summary>
    bool IsBare(int x, int y) => IsDry(x, y) && AreaAt(x, y, CharacterKind.Area, CharacterKind.MarkedArea, CharacterKind.AreaOverWay) < 0 && !IsOnWay(x, y);

    bool IsOnWay(int x, int y)
    {
        foreach (Warp way in map.worp.AsSpan(0, map.worp_chr_cnt))
            if (way.flg != WarpSource.None && x < way.x + way.atr_size_x && way.x < x + CellSize && y < way.y + way.atr_size_y && way.y < y + CellSize)
                return true;
        return false;
    }

    /// <summary>Could somebody on foot stand there?</summary>
    bool IsDry(int x, int y)
    {
        ship_chk_cancel = true;
        bool dry = true;
        for (int corner = 0; corner < 4 && dry; corner++)
        {
            var (px, py) = CornerOf(Self, x, y, corner);
            int ground = px < 0 || py < 0 ? map.atrWlk[TileKind.Wall] : map.map_hit_get(plyIdx, px / CellSize, py / CellSize);
            dry = IsFree(ground) && !IsHole(ground) && SomebodyAt(plyIdx, px, py) < 0;
        }
        ship_chk_cancel = false;
        return dry;
    }
}
