namespace Tollmire;

/// <summary>A point in whole numbers.</summary>
public readonly record struct Point2D(int x, int y);
