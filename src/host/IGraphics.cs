namespace Tollmire.Host;

/// <summary>Six ordered layers of textured triangles, and the textures and fonts by name.</summary>
public interface IGraphics
{
}
