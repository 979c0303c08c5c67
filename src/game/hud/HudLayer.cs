namespace Tollmire;

/// <summary>The layers of the interface, as marks in <see cref="GameLib.cptDrw"/>.</summary>
[Flags]
public enum HudLayer
{
    None = 0,

    /// <summary>The map is drawn anew.</summary>
    Map = 0x1,

    /// <summary>The party's HP and MP in a battle, and its lists of items and skills.</summary>
    BattleStatus = 0x2, BattleList = 0x4,

    /// <summary>A message: its window, its portraits, its words. It stays as long as the message wants it.</summary>
    MessageWindow = 0x8, Portraits = 0x200, Message = 0x400,

    /// <summary>The uppermost screen of the menus, and the main menu below it.</summary>
    MenuStack = 0x10, MainMenu = 0x20,

    /// <summary>On whom an item or a skill is used.</summary>
    ItemTarget = 0x80, SkillTarget = 0x2000, ItemTargetWithJobs = 0x10000000,

    BattleResult = 0x800, Shop = 0x1000,

    /// <summary>Four lines of free text.</summary>
    TextPanel = 0x8000,

    NameInput = 0x10000, JobChange = 0x20000,

    /// <summary>Nothing is drawn, but the message hides.</summary>
    HidesMessage = 0x40000,

    PointShop = 0x4000000,
}
