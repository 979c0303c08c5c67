/*
 * Fights one enemy group in the arena and checks that the fight closes after twenty turns, leaves
 * gold and experience as they were and files the damage in the saved script variables. The first
 * two tests start the battle directly; the last one starts from a map, asks the clerk and reads
 * what is drawn. Record reads the stored sum back from the script variables, so it shows what was
 * filed there and not the fight's own counter.
 */
using Tollmire.Shop;
using Tollmire.Tests.Menus;
using static Tollmire.SavedGame;

namespace Tollmire.Tests.Battle;

/// <summary>Tomorrow's bread has to be hit for twenty turns, and somebody counts.</summary>
public sealed class TwentyTurnsTests
{
    const int Bread = 999;

    static long Record(Play play) => play.game.sys.slong_get(play.app.scr_hensu, hensu_arena_damage);

    static int Experience(Play play) => (int)play.game.party.Member(0).Experience;

    /// <summary>
    /// Each member's action counts as a turn, so rounds is 20 divided by members and rounded up:
    /// three members need 7 rounds, the last cut short after two turns.
    /// </summary>
    [Theory]
    [InlineData(2, 1, 20)]
    [InlineData(8, 2, 10)]
    [InlineData(11, 3, 7)]
    [InlineData(30, 4, 5)]
    public void Any_party_has_twenty_turns_and_wins_nothing(int level, int members, int rounds)
    {
        using Play play = new Play().Battle(Bread, 1, level).ToSides();
        var (gold, experience) = (play.game.shop.Owned(Money.Gold), Experience(play));
        Fight fight = play.app.fight;
        Assert.Equal(members, fight.btl_ply_max);
        play.ToTheEnd();
        Assert.Equal((20, rounds), (fight.btl_all_trun, fight.rounds));
        Assert.Equal((gold, experience), (play.game.shop.Owned(Money.Gold), Experience(play)));
        Assert.True(fight.btl_total_dam > 0);
        Assert.Equal(fight.btl_total_dam, Record(play));
        Assert.Equal((1, fight.btl_total_dam / 1000), (play.app.scr_flg[flg_arena_beaten], play.app.scr_hensu[hensu_arena_thousands]));
    }

    [Fact]
    public void It_is_over_when_nobody_stands_and_a_lower_sum_leaves_the_record()
    {
        // Too large for an int; the test relies on six turns staying below it.
        const long Record = 123_456_789_012;
        using Play play = new Play().Battle(Bread, 1, level: 30).ToSides();
        play.game.sys.slong_set(play.app.scr_hensu, hensu_arena_damage, Record);
        Fight fight = play.app.fight;
        // Switches automatic fighting on at every check, so nobody has to give orders until six
        // turns are counted.
        play.Until(() => (fight.btl_auto_flg_keep = true) && fight.btl_all_trun == 6);
        for (int idx = 0; idx < fight.btl_ply_max; idx++) play.game.rules.btl_death_set(idx, 0);
        fight.btl_pha = BattlePhase.battle_phase_action_end;
        play.ToTheEnd();
        Assert.Equal((6, Record, 0), (fight.btl_all_trun, TwentyTurnsTests.Record(play), play.app.scr_flg[flg_arena_beaten]));
    }

    [Theory]
    [InlineData("en", "That is the record.")]
    [InlineData("ja", "記録は、")]
    public void The_clerk_tells_what_it_was_and_the_record_the_next_time(string language, string next)
    {
        using var play = Play.OnMap(3, "arena 6,6", "v20=60", language);
        play.Press("up", 1).Press("enter").Until(() => play.ReadsOn(play.Phase == game_phase_battle)).ToTheEnd();
        string sum = play.game.draw.get_str_large_num(Record(play), 1);
        // Rules out a sum of zero, for which the checks below would prove little.
        Assert.NotEqual(play.game.draw.get_str_large_num(0, 1), sum);
        play.Until(() => play.ReadsOn(play.Seen.Contains(sum)));
        play.PastScenes().Press("enter").Until(() => play.ReadsOn(play.Seen.Contains(next)));
        Assert.Contains(sum, play.Seen);
    }
}
