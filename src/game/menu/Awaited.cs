// Screens that are still to come: until each has its own, it says so and lets the player go back.
namespace Tollmire.Menu;

public sealed partial class Menus
{
    /// <summary>The quest that the party is on.</summary>
    public int get_now_quest(sbyte[] flg, int mode) => 0;

    /// <summary>For a screen that is still to come.</summary>
    public void SayLater() => draw.Caption(new Text("この画面は、まだつくっているところです。", "This screen is still being made."), 360, 220);
}

sealed class ScreenToCome(gameSystem game, Text caption) : Screen(game)
{
    public override Text Title => caption;
    public override void Step() { }
    public override void Draw() => menu.SayLater();
}
