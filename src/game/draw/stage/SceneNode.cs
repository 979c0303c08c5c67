using System.Numerics;
using Tollmire.Host;

namespace Tollmire.Draw.Stage;

/// <summary>A thing in the 3D scene with the parts that hang on it. Only a part with a picture is seen itself.</summary>
public sealed class SceneNode(string name)
{
    /// <summary>A layer that is never shown.</summary>
    public const int Hidden = 20;

    readonly List<SceneNode> parts = [];
    Quaternion turn = Quaternion.Identity;

    public string Name { get; set; } = name;
    public SceneNode? Parent { get; private set; }
    public IReadOnlyList<SceneNode> Parts => parts;

    /// <summary>Off: neither it nor its parts are seen.</summary>
    public bool Active { get; set; } = true;

    /// <summary>The layer on which it is seen, and its turn there: what has a higher one covers what has a lower one.</summary>
    public int Layer { get; set; } = Hidden;
    public int Order { get; set; } = 3000;

    /// <summary>Place, size and turn against the parent.</summary>
    public Vector3 Place { get; set; }
    public Vector3 Scale { get; set; } = Vector3.One;
    public Quaternion Turn { get => turn; set => turn = Valid(value); }

    public Picture? Picture { get; set; }

    /// <summary>The movements that it can play, on the topmost node of a model.</summary>
    public ClipPlayer? Clips { get; set; }

    /// <summary>What else happens to it in each frame that is seen.</summary>
    public Action? Lives { get; set; }

    public void Add(SceneNode part)
    {
        part.Parent?.parts.Remove(part);
        part.Parent = this;
        parts.Add(part);
    }

    /// <summary>Grows, then turns, then moves.</summary>
    public Matrix4x4 Local
    {
        get
        {
            var turned = Matrix4x4.CreateFromQuaternion(Turn);
            return new(
                Scale.X * turned.M11, Scale.X * turned.M12, Scale.X * turned.M13, 0,
                Scale.Y * turned.M21, Scale.Y * turned.M22, Scale.Y * turned.M23, 0,
                Scale.Z * turned.M31, Scale.Z * turned.M32, Scale.Z * turned.M33, 0,
                Place.X, Place.Y, Place.Z, 1);
        }
    }

    /// <summary>Leads from its own space into the scene.</summary>
    public Matrix4x4 World => Parent == null ? Local : Local * Parent.World;

    public Vector3 WorldPlace
    {
        get => World.Translation;
        set => Place = Parent != null && Matrix4x4.Invert(Parent.World, out Matrix4x4 back) ? Vector3.Transform(value, back) : value;
    }

    /// <summary>Itself or the first part of this name, the nearer branch first.</summary>
    public SceneNode? Find(string name)
    {
        if (Name == name) return this;
        foreach (SceneNode part in parts)
            if (part.Find(name) is { } found) return found;
        return null;
    }

    public void SetLayer(int layer, int order)
    {
        (Layer, Order) = (layer, order);
        foreach (SceneNode part in parts) part.SetLayer(layer, order);
    }

    /// <summary>Colours all pictures, or only those of parts with a name.</summary>
    public void Tint(Rgba colour, string? only = null)
    {
        if (only == null || only == Name) Picture?.Material.Colour = colour;
        foreach (SceneNode part in parts) part.Tint(colour, only);
    }

    /// <summary>Lets all pictures show another cell of their sheets, so many widths and heights further.</summary>
    public void MoveCut(Vector2 by)
    {
        Picture?.Material.CutOffset = by;
        foreach (SceneNode part in parts) part.MoveCut(by);
    }

    /// <summary>Gives all pictures the same texture.</summary>
    public void Dress(ITexture texture)
    {
        Picture?.Material.Texture = texture;
        foreach (SceneNode part in parts) part.Dress(texture);
    }

    public bool Wears(ITexture texture)
    {
        if (Picture?.Material.Texture == texture) return true;
        foreach (SceneNode part in parts)
            if (part.Wears(texture)) return true;
        return false;
    }

    /// <summary>Another of its kind: materials and movements are its own.</summary>
    public SceneNode Copy()
    {
        SceneNode copy = CopyParts();
        if (Clips != null) copy.Clips = new ClipPlayer(copy, Clips.Clips);
        return copy;
    }

    SceneNode CopyParts()
    {
        var copy = new SceneNode(Name)
        {
            Active = Active, Layer = Layer, Order = Order, Place = Place, Scale = Scale, Turn = Turn, Picture = Picture?.Copy(),
        };
        foreach (SceneNode part in parts) copy.Add(part.CopyParts());
        return copy;
    }

    /// <summary>Degrees about z, then x, then y.</summary>
    public static Quaternion Degrees(float x, float y, float z) =>
        Quaternion.CreateFromYawPitchRoll(float.DegreesToRadians(y), float.DegreesToRadians(x), float.DegreesToRadians(z));

    /// <summary>All zeros mean no turn.</summary>
    public static Quaternion Valid(Quaternion turn) => turn.LengthSquared() < 1e-6f ? Quaternion.Identity : Quaternion.Normalize(turn);
}
