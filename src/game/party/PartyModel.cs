namespace Tollmire.Party;

/// <summary>The characters, what they can do and carry, and the teams they form.</summary>
public sealed partial class PartyModel(gameSystem game) : Subsystem(game)
{
}
