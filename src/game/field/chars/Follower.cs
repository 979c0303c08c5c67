namespace Tollmire;

/// <summary>A member of the team who walks behind the hero, in his steps.</summary>
public sealed class Follower
{
    /// <summary>Where he is, in map pixels, and the way he looks.</summary>
    public short x, y;
    public sbyte muki;

    /// <summary>How far he is behind the hero, in pixels of the way that the hero went.</summary>
    public int behind;

    /// <summary>Frames since he began to spin, as all do on belts. Below 0 he still waits for his turn.</summary>
    public sbyte rot_cnt;

    /// <summary>His way over the screen.</summary>
    public Draw.Glider picture;
}
