namespace Tollmire;

/// <summary>A member of the team who walks behind the hero.</summary>
public sealed class Follower
{
    /// <summary>Where he is and where he goes, in map pixels.</summary>
    public short x, y, obj_x, obj_y;

    /// <summary>The way he walks, and the one he looks.</summary>
    public sbyte muki, disp_muki;

    /// <summary>Frame of his walking picture; below 0 he waits for his turn.</summary>
    public sbyte rot_cnt;

    public bool Arrived => x == obj_x && y == obj_y;
}
