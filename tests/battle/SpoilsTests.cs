/*
 * Plays the end of a battle without fighting it. A test sets up the field with Meet, writes
 * winnings or wounds straight into the fight state, calls the step of the flow that settles them,
 * and then reads purse, bag and records. Places on the field and characters are numbered
 * differently: place 1 is character 3 and place 2 is character 4. The leader's new levels first
 * wait in lvup_cnt and reach his record only through TakeRewards, so the order of calls matters.
 */
using Tollmire.Party;
using Tollmire.Shop;
using static Tollmire.Party.CharacterRecord;

namespace Tollmire.Tests.Battle;

/// <summary>What a won battle brings, and how everybody comes home.</summary>
public class SpoilsTests : RulesFixture
{
    /// <summary>
    /// Escort with two traders makes 1250 of 1000. TimeToPay leaves the gold alone and lifts the
    /// bonus from 50 to 200, but only as the first team; as the second it changes nothing.
    /// GoldDigger counts in second place too (350 instead of 200). The last row shows that gold and
    /// bonus each stop at 9,999,999.
    /// </summary>
    [Theory]
    [InlineData(TeamEffect.None, TeamEffect.None, 0, 1000, 0, 1000, 0)]
    [InlineData(TeamEffect.Escort, TeamEffect.None, 2, 1000, 0, 1250, 0)]
    [InlineData(TeamEffect.TimeToPay, TeamEffect.None, 0, 100, 50, 100, 200)]
    [InlineData(TeamEffect.TimeToPay, TeamEffect.GoldDigger, 0, 100, 50, 100, 350)]
    [InlineData(TeamEffect.None, TeamEffect.TimeToPay, 0, 100, 50, 100, 50)]
    [InlineData(TeamEffect.GoldDigger, TeamEffect.None, 1, 9_000_000, 9_000_000, 9_999_999, 9_999_999)]
    public void Teams_and_traders_bring_more_gold(TeamEffect first, TeamEffect second, int traders, int gold, int more, int left, int leftMore)
    {
        Meet(3);
        (fight.btl_jinkei_type, fight.btl_jinkei_type2) = ((short)first, (short)second);
        (fight.btl_get_gold, fight.btl_get_gold_bonus) = (gold, more);
        for (int idx = 0; idx < traders; idx++) party.Learn(party.CharacterOf(idx), (int)Talent.BusinessMindset);
        int before = play.game.shop.Owned(Money.Gold);
        play.game.flow.btl_pha_result_ini_set();
        Assert.Equal((left, leftMore), (fight.btl_get_gold, fight.btl_get_gold_bonus));
        Assert.Equal(before + left + leftMore, play.game.shop.Owned(Money.Gold));
    }

    [Fact]
    public void Whoever_stands_learns_from_a_battle_and_members_of_teams_wait_for_the_screen()
    {
        const int Outsider = 6, BattleBook = 254;
        Meet(2);
        party.add_party(Outsider, -1);
        int[] levels = [.. new[] { 0, 3, Outsider }.Select(chr => (int)party.Member(chr).Level)];
        // The fall is written into the record of character 3 and into his fighter, so that both
        // agree.
        party.SetHp(3, 0);
        Of(Friend).hp = 0;
        party.Record(0).Equipment[2] = BattleBook;
        (fight.btl_get_exp, fight.btl_get_skill_point, fight.battle_end_flg) = (400, 30, true);
        (fight.getItem[0], fight.getItem[1], fight.get_item_cnt) = (new(5, 1, 0), new(5, 1, 0), 2);
        int potions = party.get_have_item_num(5, 0);

        play.game.flow.btl_pha_result_ini_set();
        Assert.Equal(potions + 2, party.get_have_item_num(5, 0));
        // Place 2 is the Outsider, who joined after Meet. His level rises at once, the leader's
        // gain is held back in lvup_cnt, and the fallen one gains no level.
        for (int member = 0; member < 3; member++) play.game.flow.exp_dat_set(member, fight.btl_get_exp);
        Assert.Equal((levels[0], levels[1]), (party.Member(0).Level, party.Member(3).Level));
        Assert.True(party.Member(Outsider).Level > levels[2]);
        int gained = play.game.party.lvup_cnt[0][0];
        Assert.Equal(800, play.game.party.Member(0).Experience);
        Assert.Equal(0, play.game.party.lvup_cnt[0][1]);

        // With no experience left to hand out, a higher level after TakeRewards can only come from
        // the levels that were waiting.
        fight.btl_get_exp = 0;
        play.game.flow.TakeRewards();
        Assert.Equal((levels[0] + gained, 0), (party.Member(0).Level, play.game.party.lvup_cnt[0][0]));
        Assert.Equal((1, 0), (party.Member(0).Ranks[HeroJob], party.Member(3).Rank));
    }

    [Fact]
    public void A_hunt_counts_its_monsters_while_it_runs_and_no_more_than_it_needs()
    {
        const int Runs = 1997, Waits = 1998, Felled = 1999, Slime = 30;
        Meet(2, 0, 1, 2);
        // In a row, the second value is the flag that says whether the hunt runs, the third the
        // number needed, the fourth the counter and the fifth the monster. Three enemies fall, but
        // row 84 needs 2, so its counter stops there; the flag of row 82 is 0, so nothing is
        // counted for it.
        play.game.data.sub_quest_mon_cnt = new short[,] { { 82, Waits, 9, Waits, Slime }, { 83, Runs, 2, Felled, Slime + 1 }, { 84, Runs, 2, Felled, Slime } };
        app.scr_flg[Runs] = 1;
        for (int i = 0; i < 3; i++) rules.btl_death_set(Enemy + i, 0);
        Assert.Equal((0, 2), (app.scr_flg[Waits], app.scr_flg[Felled]));
    }

    [Fact]
    public void Nobody_learns_beyond_the_last_level()
    {
        Meet(1);
        party.Record(0).Level = TopLevel - 1;
        party.lvup_dat_set(0, 2);
        play.game.flow.exp_dat_set(0, 5_000_000);
        Assert.Equal((1, 0), (play.game.party.lvup_cnt[0][0], play.game.party.Member(0).NextLevel));
        // The 5,000,000 from before plus this would pass 999,999,999, so the total has to stop at
        // that ceiling.
        play.game.flow.exp_dat_set(0, 999_999_999);
        Assert.Equal(999_999_999, play.game.party.Member(0).Experience);
    }

    [Theory]
    [InlineData(3, TeamEffect.None, 2)]
    [InlineData(53, TeamEffect.None, 1)]
    [InlineData(4, TeamEffect.None, 0)]
    [InlineData(4, (TeamEffect)53, 1)]
    [InlineData(4, (TeamEffect)3, 0)]
    public void Some_teams_learn_more_about_a_job(int first, TeamEffect second, int more)
    {
        const int Job = 3;
        (fight.btl_jinkei_type, fight.btl_jinkei_type2) = ((short)first, (short)second);
        // For job 3, team 3 gives 2 more and team 53 gives 1. In second place only 53 still
        // counts.
        Assert.Equal(more, play.game.flow.jp_up_jinkei_chk(Job));
    }

    [Fact]
    public void Every_third_victory_brings_a_point()
    {
        int points = play.game.shop.kakin_dat_get();
        // The count of victories has to outlive Meet; the fourth round shows that a point does not
        // come again at once.
        for (int won = 0; won < 4; won++)
        {
            Meet();
            play.game.flow.btl_pha_result_ini_set();
            Assert.Equal(won == 2 ? 1 : 0, fight.get_item_cnt);
        }
        Assert.Equal(points + 1, play.game.shop.kakin_dat_get());
        Assert.Equal(0, party.get_have_item_num(323, 0));
    }

    [Fact]
    public void The_fallen_come_home_idle_and_the_others_with_what_they_have_left()
    {
        Meet(3);
        fight.btl_jinkei_type = (short)TeamEffect.HpAfterwards;
        int most = party.chr_para_get(0, Parameter.WholeHp);
        (Of(0).hp, Of(0).sp, Of(0).stat) = (most / 2, 7, Ailment.Poison | Ailment.Sleep);
        Of(0).stat_counter[(int)Timed.Poison].count = 4;
        (Of(1).hp, Of(2).hp) = (0, 1_000_000);
        play.game.flow.pha_btl_end();
        // The team gives back a tenth of the whole HP on top of the half that was left. Sleep ends
        // with the battle, while poison comes home together with its count of 4.
        Assert.Equal((most / 2 + most / 10, 7, Poisoned, 4),
            (party.chr_para_get(0, Parameter.Hp), party.Member(0).Mp, party.Member(0).Status, party.Member(0).Rounds[0]));
        Assert.Equal((1, Idle), (party.chr_para_get(3, Parameter.Hp), party.Member(3).Status));
        Assert.Equal(party.chr_para_get(4, Parameter.MostHp), party.chr_para_get(4, Parameter.Hp));
    }
}
