namespace Tollmire;

/// <summary>A view of the map: what it shows, whom it follows, and where it lies on the screen.</summary>
public sealed class FieldView
{
    /// <summary>The field character that it follows.</summary>
    public int chr;

    /// <summary>The map pixel in its upper left corner, and the one that it moves to.</summary>
    public int x, y, now_x, now_y;

    /// <summary>The part of the map that it stays within, in map pixels.</summary>
    public int min_x, min_y, max_x, max_y;

    /// <summary>Its place on the screen, and its size in pixels of it.</summary>
    public int ofs_x, ofs_y, put_dot_size_x, put_dot_size_y;

    /// <summary>So many of the next frames it jumps to where it should be.</summary>
    public int next_sroll_init;
}
