namespace Tollmire.Menu;

/// <summary>Takes the party to a town where it has been: by a thing or a skill, which is paid for when the way is over.</summary>
public sealed class TravelScreen(gameSystem game, Text means, Action pay) : ScreenToCome(game, means)
{
    public Action Pay { get; } = pay;
}
