namespace Tollmire;

/// <summary>Somebody on a floor that moves.</summary>
public sealed class FloorRider
{
    /// <summary>Who, or 200 nobody.</summary>
    public int chr = Nobody;
    public const int Nobody = 200;

    /// <summary>Pixels by which the floor takes him on; both 0: it lies still.</summary>
    public int x, y;

    public bool Moves => (x | y) != 0;
}
