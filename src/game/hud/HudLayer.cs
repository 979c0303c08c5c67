namespace Tollmire;

/// <summary>The layers of the interface, as marks in <see cref="Tollmire.Hud.cptDrw"/>, from the lowest to the uppermost.</summary>
[Flags]
public enum HudLayer
{
    None = 0,

    /// <summary>The party's HP and MP in a battle.</summary>
    BattleStatus = 1,

    /// <summary>The uppermost screen of the menus.</summary>
    MenuStack = 2,

    /// <summary>A message: its portraits, its window, its words.</summary>
    Portraits = 4, MessageWindow = 8, Message = 16,
}
