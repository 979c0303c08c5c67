using System.Numerics;
using Tollmire.Host;

namespace Tollmire.Draw.Stage;

/// <summary>
/// A flat picture that faces along z, towards the battle camera; its back shows it mirrored. The cut is counted
/// in widths and heights of the texture from its lower left, and it may lie outside until the material moves it.
/// </summary>
public sealed record Picture(Material Material, float Width, float Height)
{
    /// <summary>The point of the picture that stands on the node: the middle of the lower edge unless told otherwise.</summary>
    public Vector2 Foot { get; init; } = new(0.5f, 0);

    public Vector2 CutFrom { get; init; } = Vector2.Zero;
    public Vector2 CutTo { get; init; } = Vector2.One;

    public Picture Copy() => this with { Material = Material.Copy() };

    /// <summary>The four corners from the upper left on, as the camera sees them. Its right is where x falls.</summary>
    public void Write(Span<Corner> corners, in Matrix4x4 world)
    {
        float left = Width * Foot.X, right = left - Width, bottom = -Height * Foot.Y, top = bottom + Height;
        Vector2 size = Material.Texture is { } texture ? new(texture.Width, texture.Height) : Vector2.One;
        Vector2 from = (CutFrom * Material.CutScale + Material.CutOffset) * size, to = (CutTo * Material.CutScale + Material.CutOffset) * size;
        uint colour = Material.Colour.Packed;
        corners[0] = new() { Place = Vector3.Transform(new(left, top, 0), world), U = from.X, V = size.Y - to.Y, Colour = colour };
        corners[1] = new() { Place = Vector3.Transform(new(right, top, 0), world), U = to.X, V = size.Y - to.Y, Colour = colour };
        corners[2] = new() { Place = Vector3.Transform(new(right, bottom, 0), world), U = to.X, V = size.Y - from.Y, Colour = colour };
        corners[3] = new() { Place = Vector3.Transform(new(left, bottom, 0), world), U = from.X, V = size.Y - from.Y, Colour = colour };
    }
}

/// <summary>What a picture is made of. Battles move the cut from pose to pose.</summary>
public sealed class Material
{
    public ITexture? Texture { get; set; }
    public Rgba Colour { get; set; } = new(1, 1, 1, 1);
    public bool Additive { get; set; }

    /// <summary>The cut is stretched by the one, then moved by the other, in widths and heights of the texture; up is positive.</summary>
    public Vector2 CutScale { get; set; } = Vector2.One;
    public Vector2 CutOffset { get; set; }

    public Material Copy() => (Material)MemberwiseClone();
}
