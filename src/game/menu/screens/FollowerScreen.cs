// Who shall come into a team, or whether somebody leaves it. Those of another team are taken after a question.
using static Tollmire.Party.PartyModel;

namespace Tollmire.Menu;

/// <param name="team">The team that somebody joins.</param>
/// <param name="insteadOf">The member whose place it is, -1 for a free one.</param>
public sealed class FollowerScreen(gameSystem game, int team, int insteadOf = -1) : Screen<short>(game)
{
    readonly MemberPicker followers = new(game);
    readonly Question question = new(game);

    /// <summary>The lists of members know which of them are no use in a team.</summary>
    int List => insteadOf < 0 ? 1 + team : 4 + team;

    /// <summary>Somebody could come.</summary>
    public bool HasAny => party.party_list_set(new short[RosterSize], 0, List) > Leaving;

    /// <summary>The first entry lets a member leave: the cursor begins behind it.</summary>
    int Leaving => insteadOf < 0 ? 0 : 1;

    public override Text Title => data.main_menu_str_tbl[2];
    public override bool ActsAtOnce => true;

    public override void Open() => followers.Open(List, first: Leaving);

    public override void Step()
    {
        if (question.IsOpen)
        {
            if (question.Step() && question.Answer == 0) Answer();
        }
        else if (followers.Step()) Choose();
    }

    void Choose()
    {
        const int OtherTeam = 18;
        if (followers.Member != TakeOff && party.TeamOf(followers.Member) >= 0) question.Ask(new Prompt(data, OtherTeam));
        else Answer();
    }

    void Answer()
    {
        Result = followers.Member;
        menu.kill_menu();
    }

    public override bool Back() => !question.Back() && !followers.Back();

    public override void Draw()
    {
        const int Divider = 3;
        draw.Rule(8, 356);
        draw.draw_ptn(Divider, 216, 374);
        draw.Caption(insteadOf < 0 ? Say("空き", "Empty") : party.get_chr_name(insteadOf), 120, 392);
        draw.Caption(new Text("入れ替えるキャラクターを", "Select a character"), 440, 378);
        draw.Caption(new Text("選んでください", "to swap."), 440, 406);
        followers.Draw();
        question.Draw();
    }
}
