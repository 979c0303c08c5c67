using System.Numerics;

namespace Tollmire.Draw;

/// <summary>
/// The battle camera leans in: everything is seen so many times as large, and moved by so many pixels of the screen, both from its middle.
/// </summary>
public readonly record struct Nearness(float Size, Vector2 Shift)
{
    public static readonly Nearness None = new(1, default);

    /// <summary>This point keeps its place.</summary>
    public static Nearness To(float size, Vector2 point) => new(size, point * (1 - size));

    /// <summary>Where a point that is seen here would be without leaning in.</summary>
    public Vector2 Without(Vector2 seen) => (seen - Shift) / Size;

    /// <summary>A part of the way to another one.</summary>
    public Nearness Towards(in Nearness goal, float share) => new(float.Lerp(Size, goal.Size, share), Vector2.Lerp(Shift, goal.Shift, share));
}
