namespace Tollmire;

/// <summary>Directions, as every field named <c>muki</c> holds them: the four straight ones first, counter-clockwise.</summary>
public static class Facing
{
    public const sbyte None = -1, Right = 0, Up = 1, Left = 2, Down = 3;

    /// <summary>Only the hero walks these. He looks to the right or to the left meanwhile.</summary>
    public const sbyte UpRight = 4, UpLeft = 5, DownLeft = 6, DownRight = 7;

    /// <summary>-1, 0 or 1: which way the direction leads across and down the map.</summary>
    public static int X(int muki) => muki switch { Right or UpRight or DownRight => 1, Left or UpLeft or DownLeft => -1, _ => 0 };
    public static int Y(int muki) => muki switch { Down or DownLeft or DownRight => 1, Up or UpRight or UpLeft => -1, _ => 0 };

    /// <summary>The way one looks while one walks in a direction.</summary>
    public static sbyte Side(int muki) => muki switch { UpRight or DownRight => Right, UpLeft or DownLeft => Left, _ => (sbyte)muki };

    /// <summary>Of a straight direction.</summary>
    public static sbyte Opposite(int muki) => (sbyte)(muki + 2 & 3);
}
