namespace Tollmire;

/// <summary>Kinds of tiles, as the sheets name them. They are places in <see cref="Tollmire.Field.Map.FieldMap.atrWlk"/>.</summary>
public static class TileKind
{
    public const int Floor = 0, Floor2 = 2, Stairs = 23;

    /// <summary>The first tile of holes and sea, and the others. One falls in, ships sail on it.</summary>
    public const int FirstHole = 21, Hole = 3;

    /// <summary>One slides on the first two; on the others nothing begins that one touches.</summary>
    public const int Slippery = 4, LastSlippery = 5, Quiet = 6, LastQuiet = 7;

    /// <summary>Solid, outside of the map too; solid like it; solid, and the coast of a ship.</summary>
    public const int Wall = 1, LowWall = 20, Solid = 22;

    /// <summary>
    /// Walls that are seen in a part of their cell only: hedges along a side, corners, small blocks. Everybody fills whole cells, so they stop
    /// whoever walks or sails. The tub floats over the last ones: fields, mud and reefs.
    /// </summary>
    public const int FirstHedge = 8, LastHedge = 11, FirstCorner = 12, LastCorner = 15, FirstBlock = 16, LastBlock = 19;

    /// <summary>The order in which tiles get their numbers: plain floors, holes, what else one can walk on, and from walls on what stops everybody.</summary>
    public static ReadOnlySpan<byte> Order =>
        [Stairs, Floor, Floor2, FirstHole, Hole, Slippery, LastSlippery, Quiet, LastQuiet, Wall, LowWall, Solid, 8, 9, 10, 11, 12, 13, 14, 15, 16, 17, 18, 19];

    public static int Count => Order.Length;

    /// <summary>A sheet may add this to a kind: one walks on the tile as on others of its kind, and its cells carry a mark of their own.</summary>
    public const int Marked = 34;

    /// <summary>Plain floor and stairs.</summary>
    public static bool IsFloor(int kind) => StandsBefore(FirstHole, kind);

    /// <summary>One can walk on it, or fall into it.</summary>
    public static bool IsOpen(int kind) => StandsBefore(Wall, kind);

    public static bool IsHole(int kind) => kind is FirstHole or Hole;

    static bool StandsBefore(byte other, int kind) => Order.IndexOf((byte)kind) < Order.IndexOf(other);
}
