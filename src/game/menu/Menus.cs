namespace Tollmire.Menu;

/// <summary>The menu stack and its screens.</summary>
public sealed partial class Menus(gameSystem game) : Subsystem(game)
{
}
