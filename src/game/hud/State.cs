// What lies over the scene, and how far it has come.
namespace Tollmire;

public sealed partial class Hud
{
    /// <summary>Layers of the interface that are asked for. Whoever wants one sets its mark in every frame.</summary>
    HudLayer cptDrw;

    /// <summary>
    /// The name of a place as it is shown on entering: the last one, how far it has come (0 it is not shown), and whether the next one is passed over.
    /// </summary>
    int map_name_idx;
    public sbyte map_name_pha { get; private set; }
    bool map_name_cancel;
}
