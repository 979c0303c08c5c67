namespace Tollmire.Content.Pictures;

/// <summary>Finds places for rectangles on a sheet: it keeps the largest free rectangles, which may overlap, and cuts from them.</summary>
sealed class Packer(int width, int height)
{
    readonly record struct Free(int X, int Y, int W, int H)
    {
        public int Right => X + W;
        public int Foot => Y + H;
        public bool Holds(Free f) => f.X >= X && f.Y >= Y && f.Right <= Right && f.Foot <= Foot;
    }

    List<Free> free = [new(0, 0, width, height)];

    /// <summary>The uppermost place, then the leftmost one; null when there is none.</summary>
    public (int X, int Y)? Find(int w, int h)
    {
        Free? best = null;
        foreach (Free f in free)
            if (f.W >= w && f.H >= h && (best is not { } b || (f.Y, f.X).CompareTo((b.Y, b.X)) < 0)) best = f;
        if (best is not { } place) return null;
        Take(place.X, place.Y, w, h);
        return (place.X, place.Y);
    }

    public void Take(int x, int y, int w, int h)
    {
        var left = new List<Free>();
        foreach (Free f in free)
        {
            if (x >= f.Right || x + w <= f.X || y >= f.Foot || y + h <= f.Y)
            {
                left.Add(f);
                continue;
            }
            if (x > f.X) left.Add(f with { W = x - f.X });
            if (x + w < f.Right) left.Add(new(x + w, f.Y, f.Right - x - w, f.H));
            if (y > f.Y) left.Add(f with { H = y - f.Y });
            if (y + h < f.Foot) left.Add(new(f.X, y + h, f.W, f.Foot - y - h));
        }
        free = [.. left.Where((f, i) => !left.Where((g, j) => j != i && g.Holds(f) && (g != f || j < i)).Any())];
    }
}
