namespace Tollmire;

/// <summary>A room of the map, in map pixels; the lower and the right edge lie outside.</summary>
public record struct ScrollStop(int min_x, int min_y, int max_x, int max_y)
{
    public readonly bool Holds(int x, int y) => min_x <= x && x < max_x && min_y <= y && y < max_y;
}
