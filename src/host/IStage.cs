using System.Numerics;
using System.Runtime.InteropServices;

namespace Tollmire.Host;

/// <summary>
/// The 3D scene: pictures that stand in space. They share the layers of <see cref="IGraphics"/>,
/// each above what that one shows on the layer, and each layer is seen through an eye of its own.
/// </summary>
public interface IStage
{
    /// <summary>Begins a new picture: every layer is empty.</summary>
    void Clear();

    /// <summary>Puts quads on a layer, in place of what it held. They are drawn in this order, however far away they are.</summary>
    void Show(int layer, in Eye eye, ReadOnlySpan<Corner> corners, ReadOnlySpan<Run> runs);
}

/// <summary>
/// A rectangle of the window in pixels, and the matrix that leads from space into it: x from -1 to 1 is left to right,
/// y from -1 to 1 upwards, and only what lies between -1 and 1 in depth is seen.
/// </summary>
public readonly record struct Eye(float X, float Y, float Width, float Height, Matrix4x4 Sight);

/// <summary>One corner of a quad in space. The corners follow each other around it, and both of its sides are seen.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct Corner
{
    public Vector3 Place;

    /// <summary>Place in the texture, in its pixels from the upper left.</summary>
    public float U, V;

    /// <summary>Red in the lowest byte, then green, blue and alpha.</summary>
    public uint Colour;
}
