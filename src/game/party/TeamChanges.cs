// What the player does with the teams: who walks in which one, and where everybody stands in a battle.
namespace Tollmire.Party;

public sealed partial class PartyModel
{
    /// <summary>The four places of a team, -1 for nobody; nobody stands behind an empty one.</summary>
    public Span<short> PlacesOf(int team) => hensu.AsSpan(Teams + team * TeamSize, TeamSize);

    /// <summary>How many there are in a team.</summary>
    public int SizeOf(int team) => TeamSize - PlacesOf(team).Count((short)-1);

    /// <summary>The team of somebody, -1 for those who wait.</summary>
    public int TeamOf(int chr) => Member(chr).Team - 1;

    /// <summary>A companion leaves his team and waits with the others.</summary>
    public void LeaveTeam(int chr)
    {
        TakeFromTeam(chr);
        ace_equ_para_hosei();
    }

    /// <summary>
    /// A companion comes into a team from wherever he is. Whose place he takes waits from now on; without such a one, -1, he needs a free place.
    /// </summary>
    public void JoinTeam(int chr, int team, int insteadOf = -1)
    {
        TakeFromTeam(chr);
        PlacesOf(team)[PlacesOf(team).IndexOf((short)insteadOf)] = (short)chr;
        Record(chr).Team = (short)(team + 1);
        if (insteadOf >= 0) Record(insteadOf).Team = 0;
        ace_equ_para_hosei();
    }

    void TakeFromTeam(int chr)
    {
        if (TeamOf(chr) >= 0) MoveUp(PlacesOf(TeamOf(chr)), chr);
        Record(chr).Team = 0;
    }

    public void PutInRow(int chr, int row) => Record(chr).Row = (short)row;

    /// <summary>How somebody fights by himself.</summary>
    public void GiveOrder(int chr, int order) => Record(chr).Order = (short)order;

    /// <summary>
    /// A member changes places with another one, or keeps his own, and stands in a row there.
    /// Was the other one in that row, then he takes the row that has become free, too.
    /// </summary>
    public void Arrange(int team, int from, int to, int row)
    {
        Span<short> places = PlacesOf(team);
        ref short own = ref Record(places[from]).Row, other = ref Record(places[to]).Row;
        if (other == row) other = own;
        own = (short)row;
        (places[from], places[to]) = (places[to], places[from]);
    }
}
