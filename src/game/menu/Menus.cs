namespace Tollmire.Menu;

/// <summary>The menu stack and its screens.</summary>
public sealed partial class Menus : Subsystem
{
    public Menus(gameSystem game) : base(game) => hud.DrawnBy(HudLayer.MenuStack, DrawScreen);

    /// <summary>Puts the cursor on one of so many places; <paramref name="vector"/> says which keys move it.</summary>
    public void SetCursor(int place, int places, int vector)
    {
        app.selNum = place;
        app.selMax = places;
        app.selVec = vector;
        app.selXlen = 1;
        app.selLoopMode = 0;
    }
}
