// What he sees to in the menu before he goes on: who stands in the team, what it wears, and how it fights by itself.
using Tollmire.Party;

namespace Tollmire.Tests;

public sealed partial class Traveller
{
    /// <summary>Names of steps.txt by the numbers of their records.</summary>
    static readonly string[] members = ["abram", "sorrel", "ottmar", "tobin", "teasel", "berrit",
        "rianne", "hodge", "bracken", "tibbot", "vesna", "nettle", "kettil", "betony", "hester", "rue", "ubbo", "gritta", "florian"];

    const int Entry = 120, EntryRow = 94, TeamWidth = 234;

    /// <param name="fight">The next boss, and the team for him, its hero first.</param>
    void Prepare(Deed? fight)
    {
        Settle();
        if (fight?.Field("team") is { Length: > 0 } wished && members.Contains(wished[0])) GatherTeam([.. wished.Select(name => Array.IndexOf(members, name))]);
        FillTeams();
        if (fight != null) StandBehind(Tactician.LessonOf(int.Parse(fight.Words[1]))?.BehindAll == true);
        for (int team = 0; team < PartyModel.TeamCount && !LeavesItToThem; team++)
            if (TeamOf(team).Any(chr => play.game.party.Member(chr).Order != 0)) FightWithSkills(team);
        WearStrongest();
        caredAfter = -1;            // whoever has joined may be able to heal
        Heal();
    }

    int[] TeamOf(int team) =>
        [.. Enumerable.Range(PartyModel.Teams + team * PartyModel.TeamSize, PartyModel.TeamSize)
            .Select(place => (int)app.scr_hensu[place]).Where(chr => chr >= 0)];

    IEnumerable<int> InTeams => Enumerable.Range(0, PartyModel.TeamCount).SelectMany(TeamOf);

    void OpenMenu(int entry)
    {
        const int Tries = 10;       // a door may just have closed behind him
        for (int i = 0; i < Tries && play.game.menu.Top == null; i++) play.Press("f1").Frames(5);
        play.Tap(Entry * (entry % 5 + 1), 101 + EntryRow * (entry / 5)).Frames(5);
    }

    void CloseMenu()
    {
        const int Deepest = 12;
        for (int i = 0; i < Deepest && play.game.menu.Top != null; i++) play.Press("escape").Frames(5);
        Settle();
    }

    /// <summary>Brings the followers into their hero's team, each in the place of somebody who is not wished for, or in a free one.</summary>
    void GatherTeam(int[] wished)
    {
        const int Teams = 2;
        int team = Enumerable.Range(0, PartyModel.TeamCount).FirstOrDefault(team => TeamOf(team).Contains(wished[0]), -1);
        if (team < 0) return;
        foreach (int chr in wished[1..])
        {
            var mates = TeamOf(team);
            if (mates.Contains(chr) || !Joined.Contains(chr)) continue;
            int[] followers = [.. mates.Where(mate => mate >= CharacterRecord.Heroes)];
            int row = Array.FindIndex(followers, mate => !wished.Contains(mate)), before = row < 0 ? -1 : followers[row];
            if (row < 0) row = followers.Length;
            var listed = new short[PartyModel.RosterSize];
            play.game.party.party_list_set(listed, 0, before < 0 ? 1 + team : 4 + team);
            int cell = Array.IndexOf(listed, (short)chr);
            OpenMenu(Teams);
            play.Tap(135 + 224 * team, 170).Frames(5).Tap(364, 96 + 74 * row).Frames(5);
            play.Tap(207 + 306 * (cell % 2), 95 + 68 * (cell / 2)).Frames(5);
            for (int i = 0; i < 4 && !TeamOf(team).Contains(chr); i++) play.Press("enter").Frames(5);
            CloseMenu();
            if (!TeamOf(team).Contains(chr)) diary.WriteLine($"   ! {members[chr]} does not come into the team");
        }
        Lead(members[wished[0]]);
    }

    /// <summary>The whole team goes to the back row, or all to the front.</summary>
    void StandBehind(bool behind)
    {
        const int Strategy = 3, Front = 308, Back = 412;
        int team = app.scr_hensu[PartyModel.CurrentTeam];
        int[] mates = TeamOf(team);
        bool IsWrong(int chr) => behind == (play.game.party.Member(chr).Row == CharacterRecord.FrontRow);
        if (!mates.Any(IsWrong)) return;
        OpenMenu(Strategy);
        play.Tap(126 + TeamWidth * team, 190).Frames(5);
        for (int place = 0; place < mates.Length; place++)
            if (IsWrong(mates[place])) play.Tap(behind ? Front : Back, 90 + 54 * place).Frames(5).Tap(behind ? Back : Front, 90 + 54 * place).Frames(5);
        CloseMenu();
        if (mates.Any(IsWrong)) diary.WriteLine($"   ! the team does not go to the {(behind ? "back" : "front")} row");
    }

    void FightWithSkills(int team)
    {
        const int Strategy = 3, Everybody = 0;
        int[] orders = [.. TeamOf(team).Select(chr => (int)play.game.party.Member(chr).Order).Distinct()];
        OpenMenu(Strategy);
        play.Tap(126 + TeamWidth * team, 244).Frames(5).Tap(139, 76 + 46 * Everybody).Frames(5);
        for (int i = orders.Length == 1 ? orders[0] : 0; i > 0; i--) play.Press("up").Frames(5);
        play.Press("enter").Frames(5);
        CloseMenu();
        if (TeamOf(team).Any(chr => play.game.party.Member(chr).Order != 0)) diary.WriteLine($"   ! team {team} does not take its tactics");
    }

    void WearStrongest()
    {
        const int Equipment = 5;
        OpenMenu(Equipment);
        play.Tap(360, 108).Frames(5).Tap(522, 312).Frames(5);
        for (int i = 0; i < 3; i++) play.Press("enter").Frames(5);
        CloseMenu();
    }
}
