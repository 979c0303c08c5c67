// Edges of higher ground: the hero hops off them, and never up.
namespace Tollmire.Field.Hero;

public sealed partial class FieldHero
{
    /// <summary>Pixels that the hop he is in the middle of leads him on; 0: his feet are on the ground.</summary>
    int hop;

    /// <summary>
    /// The cell on which one comes down who walks on from another one, over its edge: the next, or the one behind a low wall on top of the edge,
    /// which one only gets over up and down the map. Null: there is no edge, or nothing to stand on below.
    /// </summary>
    internal (int X, int Y)? ply_jump_chk_sub(int mx, int my, int way)
    {
        int level = map.map_dat_height[mx, my], down = Facing.Y(way);
        (mx, my) = (mx + Facing.X(way), my + down);
        if (!IsInside(mx, my)) return null;
        if (down != 0 && map.map_dat_height[mx, my] > level && IsLowWall(map.map_data_get(mx, my))) my += down;
        return IsInside(mx, my) && map.map_dat_height[mx, my] < level && IsFirmGround(mx, my) && !IsStairs(map.map_data_get(mx, my)) ? (mx, my) : null;
    }

    bool IsInside(int mx, int my) => (uint)mx < (uint)map.map_size_x && (uint)my < (uint)map.map_size_y;

    bool IsLowWall(int ground) => map.IsOfKind(ground, TileKind.LowWall, TileKind.LowWall);

    /// <summary>Could he hop in a direction from where he stands?</summary>
    internal bool HopsAhead(int way) => HopAhead(way) != null;

    (int X, int Y)? HopAhead(int way) =>
        Riding == 0 && worpWalk == 0 && Self.OnCell && ply_jump_chk_sub(Self.x / CellSize, Self.y / CellSize, way) is var (mx, my)
        && SomebodyAt(plyIdx, mx * CellSize, my * CellSize) < 0 ? (mx * CellSize, my * CellSize) : null;

    bool Hop(int way)
    {
        const int Speed = 8;
        if (HopAhead(way) is not var (x, y)) return false;
        (Self.object_x, Self.object_y, Self.spd) = ((short)x, (short)y, Speed);
        hop = sys.sub_dis_get2(x, y, Self.x, Self.y);
        Advance();
        return true;
    }

    /// <summary>He goes up, and down again with the end of his way.</summary>
    void Rise()
    {
        const int Arc = 24;
        int left = sys.sub_dis_get2(Self.object_x, Self.object_y, Self.x, Self.y);
        Self.Height = 4 * Arc * left * (hop - left) / (hop * hop);
        if (left == 0) hop = 0;
    }
}
