namespace Tollmire.Menu;

/// <summary>The menu stack and its screens.</summary>
public sealed partial class Menus : Subsystem
{
    public readonly StatusBoxes boxes;
    public readonly BattleStrip strip;

    public Menus(gameSystem game) : base(game)
    {
        boxes = new(game);
        strip = new(game);
        hud.DrawnBy(HudLayer.MenuStack, DrawScreen);
        hud.DrawnBy(HudLayer.BattleStatus, strip.Draw);
    }
}
