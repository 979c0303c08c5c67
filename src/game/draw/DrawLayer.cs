namespace Tollmire.Draw;

/// <summary>Everything that is drawn: 2D requests in ordered layers, and the 3D objects of battles.</summary>
public sealed partial class DrawLayer(gameSystem game) : Subsystem(game)
{
}
