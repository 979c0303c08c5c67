/*
 * Shows the SkillList of one character with a filter that lets everything through; Step drops the
 * list's answer, so choosing does nothing here.
 */
namespace Tollmire.Menu;

/// <summary>All that somebody has learned, to be read.</summary>
public sealed class SkillsScreen(gameSystem game, int chr) : Screen(game)
{
    const int All = 2;

    readonly SkillList list = new(game, chr);

    public override Text Title => data.main_menu_str_tbl[1];
    public override void Open() => list.Show(All, _ => true);
    public override void Step() => list.Step();

    public override void Draw()
    {
        list.Draw();
        menu.DrawFoot();
    }
}
