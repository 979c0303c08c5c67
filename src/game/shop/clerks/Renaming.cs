/*
 * Lists everybody, and opens a NameScreen for the member who is picked; the name itself is stored
 * there, and the list stays underneath for the next one.
 */
using Tollmire.Menu;
using Tollmire.Party;

namespace Tollmire.Shop;

/// <summary>Members who want another name, one after the other.</summary>
public sealed class Renaming(gameSystem game) : Screen(game)
{
    readonly MemberPicker members = new(game);

    public override Text Title => new("なまえへんこう", "Change name");

    public override void Open() => members.Open(PartyModel.Everybody);

    public override void Step()
    {
        if (members.Step()) menu.add_menu(new NameScreen(game, members.Member), named =>
        {
            // Opened anew only when a name was taken; otherwise the picker stays as it was.
            if (named == true) members.Open(PartyModel.Everybody);
        });
    }

    public override bool Back() => !members.Back();

    public override void Draw()
    {
        draw.Rule(8, 356);
        draw.Caption(new Text("名前を変更したいキャラクターを", "Select a character to change their name."), 360, 378);
        draw.Caption(new Text("選んでください", ""), 360, 406);
        members.Draw();
    }
}
