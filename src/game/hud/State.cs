// Working state of what lies over the scene.
namespace Tollmire;

public sealed partial class GameLib
{
    /// <summary>Layers of the interface that are asked for. Whoever wants one sets its mark in every frame.</summary>
    public HudLayer cptDrw;

    /// <summary>The name of a place as it is shown on entering: the last one, how far it has come (0 it is not shown), 1 to skip the next.</summary>
    public int map_name_idx;
    public sbyte map_name_pha, map_name_cancel;
}
