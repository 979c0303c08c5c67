namespace Tollmire.App;

/// <summary>The application frame: start-up, the game step, its phases, records and saves, random numbers.</summary>
public sealed partial class AppFrame(gameSystem game) : Subsystem(game)
{
}
