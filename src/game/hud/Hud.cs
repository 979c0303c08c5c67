namespace Tollmire;

/// <summary>
/// What lies over field, battles and menus: the layers of the interface, the field's buttons, the small map, names of
/// places, message windows and portraits, and the map of the world.
/// </summary>
public sealed partial class Hud : Subsystem
{
    public Hud(gameSystem game) : base(game)
    {
        history = new(game);
        names = new(data.Controls);
        DrawnBy(HudLayer.Portraits, DrawPortraits);
        DrawnBy(HudLayer.MessageWindow, DrawMessageWindow);
        DrawnBy(HudLayer.Message, DrawMessage);
    }
}
