namespace Tollmire.Menu;

/// <summary>The menu stack and its screens.</summary>
public sealed partial class Menus(gameSystem game) : Subsystem(game)
{
    // The stack and its screens come with the menus, the quests with theirs.
    public void menu_init() { }
    public int get_now_quest(sbyte[] flg, int mode) => 0;
}
