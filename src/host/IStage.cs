namespace Tollmire.Host;

/// <summary>The 3D scene of a battle: a tree of nodes with quads, materials, clips and particles.</summary>
public interface IStage
{
}
