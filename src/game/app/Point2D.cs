namespace Tollmire;

/// <summary>A point in whole numbers. Routes move a point that they have handed out, so it is passed by reference.</summary>
public sealed class Point2D(int xw, int yw)
{
    public int x = xw, y = yw;
}
