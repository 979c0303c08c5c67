namespace Tollmire.Talk;

/// <summary>Messages: putting pages together out of the script's text, what they wait for, their codes and choices.</summary>
public sealed partial class Messages(gameSystem game) : Subsystem(game)
{
}
