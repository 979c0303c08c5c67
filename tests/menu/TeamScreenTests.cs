/*
 * Rearranges teams, rows and tactics through the menu, by touch or by keys, and compares the
 * party's own data after each stretch. The constructor fills both teams and opens the main menu,
 * and Dispose checks after each case that the party's data still agree with each other. Steps are
 * given to Follow as taps, the keys for the same thing, and a text that must be seen afterwards.
 * They build on each other, so one that is changed moves the cursor for those behind it.
 */
using Tollmire.Tests.Party;
using static Tollmire.Party.CharacterRecord;

namespace Tollmire.Tests.Menus;

/// <summary>Teams, rows and tactics as the player makes them. Tobin (3) and Berrit (4) walk with Abram, one more (5) with the second hero; two wait.</summary>
public sealed class TeamScreenTests : IDisposable
{
    const int Second = 1, Tobin = 3, Berrit = 4, Third = 5, Waiting = 6, Animal = 20;

    /// <summary>
    /// Made before the constructor's body runs, which needs the party at once.
    /// </summary>
    readonly Play play = new Play().ToTitle().ToMap(1);

    public TeamScreenTests()
    {
        // Teams count from 0 here, and -1 means that the character waits. The start is [0, 3, 4,
        // -1] for the first team and [1, 5, -1, -1] for the second.
        foreach (var (chr, team) in ((int, int)[])[(Second, 1), (Tobin, 0), (Berrit, 0), (Third, 1), (Waiting, -1), (Animal, -1)])
            play.game.party.add_party(chr, team);
        play.game.menu.OpenMainMenu();
        play.Frames(5);
    }

    public void Dispose()
    {
        PartyCheck.Consistent(play.game);
        play.Dispose();
    }

    /// <summary>
    /// Four places, with -1 for an empty one.
    /// </summary>
    short[] Team(int team) => play.game.party.PlacesOf(team).ToArray();
    int[] Each(Func<Member, short> value, params int[] members) => [.. members.Select(chr => (int)value(play.game.party.Member(chr)))];

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Followers_change_places_and_teams(bool fingers)
    {
        play.Follow(fingers,
            ("360 100", "right, right, enter", "Select a team to view."),
            ("135 170", "enter", "Tobin"),
            ("360 95", "enter", "Remove from team"),
            ("500 95", "enter", "Enter this team?"),
            ("360 230", "down, enter", "Remove from team"),     // not him, after all
            ("500 95, 360 165", "enter, enter", "Select a character."));
        // Third has come over from the other team into Tobin's place, and his old place there is
        // empty.
        Assert.Equal([0, Third, Berrit, -1], Team(0));
        Assert.Equal([Second, -1, -1, -1], Team(1));
        play.Follow(fingers,
            ("360 240", "down, down, enter", "Empty"),
            ("500 95", "right, enter", "Select a character."));
        // Waiting fills the empty fourth place, and the others stay where they were.
        Assert.Equal([0, Third, Berrit, Waiting], Team(0));
        play.Follow(fingers,
            ("360 170", "up, enter", "Remove from team"),
            ("200 95", "left, enter", "Select a character."));
        // Berrit leaves the third place, and Waiting moves up from the fourth, so that no gap
        // remains between followers.
        Assert.Equal([0, Third, Waiting, -1], Team(0));
        // Member.Team counts from 1 and has 0 for nobody's team, unlike the index given to Team
        // and add_party. Third is in team 0 there and has a 1 here.
        Assert.Equal([0, 1, 0, 1], Each(member => member.Team, Tobin, Third, Berrit, Waiting));
        play.Follow(fingers,
            ("120 326", "down, down, enter", "Team 2"),
            ("672 440, 672 440, 672 440", "escape, escape, escape", ""));
        Assert.Null(play.game.menu.Top);
    }

    /// <summary>Where nobody could come instead, the only thing left to do is asked, and a press too many changes nothing.</summary>
    [Fact]
    public void The_last_follower_stays_unless_the_player_says_so()
    {
        // Leaves Tobin as the only follower, and nobody who waits, so removing him is the one
        // choice.
        foreach (int chr in (int[])[Berrit, Third, Waiting, Animal]) play.game.party.remove_party(chr);
        // The first answer given is the one under the cursor and keeps Tobin. Only the move up
        // before the last enter removes him.
        play.Follow(fingers: false,
            ("", "right, right, enter", "Select a team to view."), ("", "enter, enter", "Remove Tobin from the team?"), ("", "enter", "Tobin"),
            ("", "enter, up, enter", "Empty"));
        Assert.Equal([0, -1, -1, -1], Team(0));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Rows_and_tactics_are_kept(bool fingers)
    {
        // The rows are set by hand, so that the exchange below has a difference to show: Tobin
        // stands behind, the others in front.
        foreach (int chr in (int[])[0, Tobin, Berrit]) play.game.party.Record(chr).Row = (short)(chr == Tobin ? BackRow : FrontRow);
        play.Follow(fingers,
            ("480 100", "right, right, right, enter", "Formation"),
            ("126 190", "enter", "Select a character to move."),
            ("308 88", "enter", "Select a space to move to."),
            ("672 440", "escape", "Select a character to move."),
            ("308 88, 412 142", "enter, down, right, enter", "Select a character to move."));
        Assert.Equal([Tobin, 0, Berrit, -1], Team(0));          // the hero takes Tobin's box, and Tobin his
        // The rows went with the boxes: the hero now has Tobin's back row and Tobin the front.
        Assert.Equal([BackRow, FrontRow, FrontRow], Each(member => member.Row, 0, Tobin, Berrit));
        // Standing second does not cost the hero the lead.
        Assert.Equal(0, play.game.party.get_party_main_chr(0));
        play.Follow(fingers,
            ("672 440, 126 244", "escape, down, enter", "Uses only physical attacks."),
            ("140 75, 460 165, 460 165", "enter, up, enter", "Balances attack and defense."),
            ("140 120, 460 95, 460 95", "down, enter, up, enter", "Goes all out using skills."),
            ("140 75", "up", "Each has a tactic of their own."));
        Assert.Equal([1, 0, 1], Each(member => member.Order, 0, Tobin, Berrit));
        // The second team was not touched and keeps its tactics.
        Assert.Equal([2, 2], Each(member => member.Order, Second, Third));
    }
}
