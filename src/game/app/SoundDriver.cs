namespace Tollmire.App;

/// <summary>Music, sound effects, jingles and the message tone.</summary>
public sealed partial class SoundDriver(gameSystem game) : Subsystem(game)
{
}
