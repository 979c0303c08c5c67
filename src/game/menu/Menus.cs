namespace Tollmire.Menu;

/// <summary>The menu stack and its screens.</summary>
public sealed partial class Menus : Subsystem
{
    public readonly StatusBoxes boxes;

    public Menus(gameSystem game) : base(game)
    {
        boxes = new(game);
        hud.DrawnBy(HudLayer.MenuStack, DrawScreen);
        hud.DrawnBy(HudLayer.BattleStatus, new BattleStrip(game).Draw);
    }
}
