/*
 * Checks how characters join and leave teams, which team is on the field, how screens sort and
 * filter members, and which effects jobs have together. Most tests lay out teams with SetTeams,
 * change them through add_party and remove_party, and compare whole teams or lists, so order and
 * empty places count as well.
 */
using Tollmire.Party;

namespace Tollmire.Tests.Party;

public class TeamTests : PartyFixture
{
    short[] List(int order, int mode)
    {
        var list = new short[PartyModel.RosterSize];
        // party_list_set returns how many entries it wrote; the rest of the roster-sized array is
        // cut off.
        return list[..party.party_list_set(list, order, mode)];
    }

    [Fact]
    public void Heroes_lead_and_others_follow_where_there_is_room()
    {
        // The rows act on one party in turn, so their order matters. The result is the team
        // joined, 3 for joining without one, or -1 for somebody already there or unknown: 8 goes
        // to team 1 because 5, 6 and 7 have filled team 0.
        foreach (var (chr, mode, result) in new[]
        {
            (5, 3, 0), (5, 3, -1), (1, 2, 1), (0, 0, -1), (6, 3, 0), (7, 3, 0), (8, 3, 1), (9, 0, 3), (9, 2, 2), (20, -1, 3), (2, 0, 3), (99, 0, -1),
        }) Assert.Equal((chr, result), (chr, party.add_party(chr, mode)));
        Assert.Equal([0, 5, 6, 7], Team(0));
        Assert.Equal([1, 8, -1, -1], Team(1));
        Assert.Equal([9, -1, -1, -1], Team(2));
        Assert.Equal((3, 2, 0), (party.get_party_num(), (int)party.Member(1).Team, (int)party.Member(20).Team));
    }

    [Fact]
    public void The_field_passes_to_a_team_with_a_leader()
    {
        SetTeams(0, -1, -1, -1, 1, 7, 9);
        hensu[PartyModel.CurrentTeam] = 1;
        Assert.Equal((1, -1, 0), (party.get_party_main_chr(0), party.get_party_main_chr(1), party.get_party_main_chr(2)));
        party.remove_party(1);
        Assert.Equal([7, 9, -1, -1], Team(1));
        // Without its hero the team closes up and stays on the field; only when its last member
        // has gone does the field pass to team 0.
        Assert.Equal(1, hensu[PartyModel.CurrentTeam]);
        party.remove_party(7);
        party.remove_party(9);
        Assert.Equal(0, hensu[PartyModel.CurrentTeam]);
    }

    [Fact]
    public void Screens_list_the_members_they_can_use()
    {
        SetTeams(0, 4, -1, -1, 1, 5, 6);
        party.add_party(9, -1);
        party.add_party(2, -1);
        party.add_party(20, -1);
        hensu[PartyModel.CurrentTeam] = 1;
        // Order 0 begins with the team on the field, order 5 keeps the teams as they are numbered.
        // Whoever has no team comes last.
        Assert.Equal([1, 5, 6, 0, 4, 9, 2, 20], List(0, 0));
        Assert.Equal([0, 4, 1, 5, 6, 9, 2, 20], List(5, 0));
        Assert.Equal([5, 6, 9, 20], List(5, 1));
        Assert.Equal([9999, 4, 9, 20], List(0, 5));
        Assert.Equal([4, 5, 6, 9], List(5, 7));
        Assert.Equal([1, 0], List(0, 8));
        Assert.Equal([0, 1, 2], List(5, 8));

        SetTeams(4, 5, 6);
        foreach (var (chr, hp, job) in new[] { (4, 10, 3), (5, 20, 15), (6, 20, 1) })
        {
            SetHpAndMp(chr, hp, hp);
            (party.Record(chr).Job, party.Record(chr).Level) = ((short)job, (short)hp);
        }
        // Characters 5 and 6 are level at 20 and keep their places in the team; 4 with 10 comes
        // last.
        foreach (int order in new[] { 1, 2, 3 }) Assert.Equal([5, 6, 4], List(order, 0));
        // Order 4 goes by job, 1 before 3 before 15, but a hero still comes first, as the next
        // list shows.
        Assert.Equal([6, 4, 5], List(4, 0));
        party.add_party(0, 0);
        Assert.Equal([0, 6, 4, 5], List(4, 0));
    }

    [Theory]
    [InlineData(-1, -1, -1, -1, -1)]
    [InlineData(0, 0, 0, 0, -1)]
    [InlineData(7, 2, 7, 26, -1)]
    [InlineData(0, 0, 5, 50, -1)]
    [InlineData(1, 10, 11, 65, -1)]
    [InlineData(11, 12, 14, 39, -1)]
    [InlineData(1, 10, -1, 65, -1)]
    [InlineData(5, 2, 10, 23, -1)]
    [InlineData(9, 5, 2, 66, 67)]
    [InlineData(1, 1, 10, 51, 65)]
    [InlineData(5, 2, 6, 67, -1)]
    public void Jobs_together_have_effects(int first, int second, int third, short effect, short other)
    {
        // Filled with 5 beforehand, so that an entry the method leaves unwritten is noticed; no
        // effect has to be written as -1.
        short[] effects = [5, 5];
        party.get_party_effect_sub(first, second, third, effects);
        Assert.Equal([effect, other], effects);

        // The team below needs three companions with jobs, so cases without a third end here.
        if (third < 0) return;
        SetTeams(0, 5, 6, 7);
        (party.Record(5).Job, party.Record(6).Job, party.Record(7).Job) = ((short)first, (short)second, (short)third);
        party.get_party_effect(0, effects);
        Assert.Equal([effect, other], effects);
    }
}
