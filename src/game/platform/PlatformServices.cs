namespace Tollmire.Platform;

/// <summary>What the game asks of the system around it.</summary>
public sealed partial class PlatformServices(gameSystem game) : Subsystem(game)
{
}
