/*
 * Lets the player pick a member through MemberPicker and puts MemberScreen for that member on top.
 */
namespace Tollmire.Menu;

/// <summary>Whose strength the player wants to see.</summary>
public sealed class StatusScreen(gameSystem game) : Screen(game)
{
    readonly MemberPicker members = new(game);

    public override Text Title => data.main_menu_str_tbl[6];

    public override void Open() => members.Open();

    public override void Step()
    {
        if (members.Step()) menu.add_menu(new MemberScreen(game, members.Member));
    }

    /// <summary>
    /// The picker gets the key first, and the screen closes only when it had no use for it.
    /// </summary>
    public override bool Back() => !members.Back();

    public override void Draw()
    {
        draw.Rule(8, 356);
        draw.Caption(new Text("つよさを確認したい", "Select a character to view their status."), 360, 378);
        draw.Caption(new Text("キャラクターを選んでください", ""), 360, 406);
        members.Draw();
    }
}
