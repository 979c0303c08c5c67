/*
 * Creates the status boxes and battle strip, and gives the HUD the methods that draw the menu
 * stack and battle status.
 */
namespace Tollmire.Menu;

/// <summary>The menu stack and its screens.</summary>
public sealed partial class Menus : Subsystem
{
    public static readonly Text[] TeamNames = [new("チーム１", "Team 1"), new("チーム２", "Team 2"), new("チーム３", "Team 3")];

    public readonly StatusBoxes boxes;
    public readonly BattleStrip strip;

    public Menus(gameSystem game) : base(game)
    {
        boxes = new(game);
        strip = new(game);
        // DrawScreen looks up the top screen on each call, so one registration serves every
        // screen; with none open it draws nothing.
        hud.DrawnBy(HudLayer.MenuStack, DrawScreen);
        hud.DrawnBy(HudLayer.BattleStatus, strip.Draw);
    }
}
