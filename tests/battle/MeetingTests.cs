/*
 * Checks how a fight is set up: the party that fits a level, the same course for the same seed,
 * and the chart that explains teams. Play.Battle takes group, seed and level, and the tests then
 * run frames or tell the whole fight.
 */
using Tollmire.Party;
using static Tollmire.BattlePhase;

namespace Tollmire.Tests.Battle;

public class MeetingTests
{
    [Theory]
    [InlineData(2, 1, 116)]
    [InlineData(11, 3, 117)]
    [InlineData(50, 4, 129)]
    public void Any_fight_can_be_met_with_the_party_of_its_level(int level, int members, int weapon)
    {
        using var play = new Play().Battle(0, 1, level);
        short[] hensu = play.app.scr_hensu;
        // A negative entry is an empty place in the team.
        Assert.Equal(members, hensu[PartyModel.Teams..(PartyModel.Teams + 4)].Count(chr => chr >= 0));
        // Levels are stored counting from 0, so level 50 is kept as 49.
        Assert.Equal((level - 1, weapon), (play.game.party.Member(0).Level, play.game.party.Member(0).Equipment[0]));
        play.Until(() => play.Phase == game_phase_battle).Frames(3);
    }

    [Fact]
    public void A_fight_runs_to_its_end_and_the_same_fight_always_runs_the_same_way()
    {
        using var play = new Play();
        string story = play.Battle(0, 1, 5).Tell();
        Assert.Equal(0, play.app.fight.btl_mst_max);
        Assert.Equal(story, play.Battle(0, 1, 5).Tell());
        Assert.NotEqual(story, play.Battle(0, 2, 5).Tell());
    }

    [Fact]
    public void Whoever_has_a_second_team_is_told_once_how_teams_fight()
    {
        using var play = new Play().Battle(0, 1, 20);
        play.game.party.add_party(1, 1);
        // A tap one frame after opening must not close the chart; the same tap ten frames later
        // does.
        play.Until(() => play.app.fight.btl_pha == battle_phase_chart).Tap(10, 10, frames: 1).Frames(10);
        Assert.Equal(battle_phase_chart, play.app.fight.btl_pha);           // it has just opened
        play.Tap(10, 10).Frames(10);
        Assert.Contains("Attack", play.Seen);
    }
}
