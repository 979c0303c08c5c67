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

    /// <summary>Those who have joined in side quests take the places that are free.</summary>
    void FillTeams()
    {
        string leader = members[TeamOf(app.scr_hensu[PartyModel.CurrentTeam])[0]];
        for (int team = 0; team < PartyModel.TeamCount; team++)
        {
            int[] mates = TeamOf(team), idle = [.. Joined.Except(InTeams)];
            if (idle.Length > 0 && mates.Length is > 0 and < PartyModel.TeamSize) GatherTeam([.. mates, .. idle.Take(PartyModel.TeamSize - mates.Length)]);
        }
        Lead(leader);
    }

    IEnumerable<int> Joined => app.scr_hensu.Skip(PartyModel.Roster).Take(PartyModel.RosterSize).Where(chr => chr >= 0).Select(chr => (int)chr);
}
