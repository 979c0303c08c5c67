// Which hero goes ahead: some doors ask for one of them.
using Tollmire.Party;

namespace Tollmire.Tests;

public sealed partial class Traveller
{
    /// <summary>Turns the team button of the menu until this hero's team is the one that walks.</summary>
    void Lead(string hero)
    {
        const int ButtonX = 120, ButtonY = 326;
        int chr = Array.IndexOf(members, hero);
        for (int i = 0; !TeamOf(app.scr_hensu[PartyModel.CurrentTeam]).Contains(chr); i++)
        {
            if (i == PartyModel.TeamCount) throw new PlayException($"{hero} can't go ahead.");
            if (play.game.menu.Top == null) play.Press("f1").Frames(5);
            play.Tap(ButtonX, ButtonY).Frames(5);
        }
        CloseMenu();
    }
}
