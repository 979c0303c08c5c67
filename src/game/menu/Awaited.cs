// Screens that are still to come: menus show them as what can't be chosen.
namespace Tollmire.Menu;

public sealed partial class Menus
{
    /// <summary>For a screen that is still to come.</summary>
    public void SayLater() => draw.Caption(new Text("この画面は、まだつくっているところです。", "This screen is still being made."), 360, 220);
}

/// <summary>Whoever builds the screen puts <see cref="Screen"/> in its place.</summary>
public abstract class ScreenToCome(gameSystem game, Text caption) : Screen(game)
{
    public static bool IsBuilt<T>() => !typeof(T).IsSubclassOf(typeof(ScreenToCome));

    public override Text Title => caption;
    public override void Step() { }
    public override void Draw() => menu.SayLater();
}
