namespace Tollmire;

/// <summary>Kinds of tiles, as the sheets name them. They are places in <see cref="Tollmire.Field.Map.FieldMap.atrWlk"/>.</summary>
public static class TileKind
{
    public const int Count = 24;

    public const int Floor = 0, Floor2 = 2, Stairs = 23;

    /// <summary>The first tile of holes and sea, and the others. One falls in, ships sail on it.</summary>
    public const int FirstHole = 21, Hole = 3;

    /// <summary>One slides on the first two; on the others nothing begins that one touches.</summary>
    public const int Slippery = 4, LastSlippery = 5, Quiet = 6, LastQuiet = 7;

    /// <summary>Solid, outside of the map too; solid like it; solid, and the coast of a ship.</summary>
    public const int Wall = 1, LowWall = 20, Solid = 22;

    /// <summary>
    /// Walls that are seen in a part of their cell only: hedges along a side, corners, small blocks. Everybody fills whole cells, so they stop
    /// whoever walks or sails.
    /// </summary>
    public const int FirstHedge = 8, LastHedge = 11, FirstCorner = 12, LastCorner = 15, FirstBlock = 16, LastBlock = 19;

    /// <summary>The order in which tiles get their numbers.</summary>
    public static ReadOnlySpan<byte> Order => [23, 0, 2, 21, 3, 4, 5, 6, 7, 1, 20, 22, 8, 9, 10, 11, 12, 13, 14, 15, 16, 17, 18, 19];
}
