namespace Tollmire.Menu;

/// <summary>What the heroes wear.</summary>
public sealed class EquipmentScreen(gameSystem game) : ScreenToCome(game, new("そうび", "Equipment"));
