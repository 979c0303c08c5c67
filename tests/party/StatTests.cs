/*
 * Checks how a stat is put together from base, worn and bonus parts, where it is capped, and how
 * levels, accessories and passive skills act on it. Tests write single parts or equipment
 * directly, call the method that works out the rest, and read the result with get_stat or
 * chr_para_get. What an accessory gives to others appears only after ace_equ_para_hosei, which
 * therefore stands before such reads.
 */
using static Tollmire.Party.CharacterRecord;
using static Tollmire.Party.PartyModel;

namespace Tollmire.Tests.Party;

public class StatTests : PartyFixture
{
    [Fact]
    public void Limits_are_kept_by_the_base_part_and_a_small_percentage_counts_for_one()
    {
        party.SetPart(3, MaxMp, Base, 980);
        party.stat_add_set(3, 1, 50, 1);
        // 980 and 50 would make 1030. The bonus is kept whole and the base gives way to 949, so
        // that the sum is 999.
        Assert.Equal((949, 50, 999), (party.Part(3, MaxMp, Base), party.Part(3, MaxMp, Bonus), party.get_stat(3, 1, 0)));

        party.SetPart(0, Str, Base, 10);
        WearFromNowhere(0, 2, 245);                 // STR 5%
        // 5% of 10 is half a point and counts as 1. Mode 0 includes the worn part, mode 2 leaves
        // it out.
        Assert.Equal((1, 11, 10), (party.Part(0, Str, Worn), party.get_stat(0, 2, 0), party.get_stat(0, 2, 2)));
        // Stats run from 0 to 5, so 6 must change nothing at all. The copy is needed because hensu
        // is the live array.
        short[] before = [.. hensu];
        party.stat_add_set(0, 6, 5, 1);
        Assert.Equal(before, hensu);
    }

    [Theory]
    [InlineData(0, 2, 1)]
    [InlineData(1, 3, 1)]
    [InlineData(2, 5, 1)]
    [InlineData(3, 0, 2)]
    [InlineData(4, 4, 1)]
    [InlineData(5, 1, 2)]
    [InlineData(6, 0, 0)]
    [InlineData(-1, 0, 0)]
    public void Small_gifts_raise_one_stat_for_good(int gift, int stat, int gained)
    {
        int[] Stats() => [.. Enumerable.Range(0, 6).Select(i => party.get_stat(3, i, 0))];
        int[] expected = Stats();
        // All six stats are compared, so a gift that also touched another one would fail. Gifts 6
        // and -1 do not exist and gain 0.
        expected[stat] += gained;
        party.bonus_status_up(gift, 3);
        Assert.Equal(expected, Stats());
    }

    [Theory]
    [InlineData(98, 0, false)]
    [InlineData(99, 0, true)]
    [InlineData(19, 1, false)]
    [InlineData(20, 1, true)]
    [InlineData(29, 2, false)]
    [InlineData(30, 2, true)]
    public void A_level_has_its_limit_and_so_have_further_classes(int level, int mode, bool reached)
    {
        (hensu[848 + 1], hensu[856 + 1]) = (20, 30);
        // Mode 0 has the fixed limit 99; modes 1 and 2 read the character's own limits, set above
        // to 20 and 30. A limit counts as reached when the level equals it.
        Assert.Equal(reached, party.lv_up_cap_chk(1, level, mode));
    }

    [Fact]
    public void Idleness_halves_what_there_can_be_and_not_what_is_saved()
    {
        party.SetPart(3, MaxHp, Base, 501);
        party.Record(3).Status = Idle;
        // Half of 501 is rounded down to 250. Number 8 gives the maximum that holds now, 12 the
        // saved one, and numbers outside the known ones give 0.
        Assert.Equal((250, 501), (party.chr_para_get(3, 8), party.chr_para_get(3, 12)));
        Assert.Equal((0, 0), (party.chr_para_get(3, 14), party.chr_para_get(3, -1)));
        party.lvup_dat_set(3, 3);
        // Filling up stops at the halved HP, while MP are filled completely, since idleness leaves
        // them alone.
        Assert.Equal((party.get_stat(3, 0, 0) / 2, party.get_stat(3, 1, 0)), (HpOf(3), party.Member(3).Mp));
    }

    [Fact]
    public void A_hero_s_accessory_raises_the_companions_of_that_team_alone()
    {
        // Every four entries make a team, so -1 fills up the first one: 0 and 5 there, 1 and 6 in
        // the second.
        SetTeams(0, 5, -1, -1, 1, 6);
        int five = party.get_stat(5, 2, 0), six = party.get_stat(6, 2, 0);
        WearFromNowhere(1, 3, 282);
        party.ace_equ_para_hosei();
        Assert.Equal((five, six + six / 5), (party.get_stat(5, 2, 0), party.get_stat(6, 2, 0)));
        // Taken out and back in without a team, character 6 has to lose the fifth it gained.
        party.remove_party(6);
        party.add_party(6, -1);
        party.ace_equ_para_hosei();
        Assert.Equal(six, party.get_stat(6, 2, 0));
    }

    [Fact]
    public void What_a_companion_gains_takes_no_HP_away()
    {
        SetTeams(0, 5);
        WearFromNowhere(0, 2, 280);                 // HP 20% for all
        party.Record(5).Level = 50;
        party.lvup_dat_set(5, 2);
        int full = HpOf(5);
        // The HP now include the 20% from the hero's accessory. If the new level were worked out
        // without them, the lower maximum would cut the HP, and the next assertion would notice.
        party.Record(5).Level++;
        party.lvup_dat_set(5, 1);
        Assert.Equal(full, HpOf(5));
        Assert.True(party.chr_para_get(5, 8) > full);

        party.lvup_dat_set(5, 3);
        full = HpOf(5);
        party.stat_add_set(5, 2, 3, 1);             // STR
        Assert.Equal(full, HpOf(5));
    }

    [Fact]
    public void A_passive_skill_raises_its_stat_where_it_is_stronger_than_the_team_s_accessory()
    {
        SetTeams(0, 5);
        short[] skill = play.game.data.skill_data_tbl[100];
        (skill[3], skill[8]) = (15, 50);            // STR 50%
        int hero = party.get_stat(0, 2, 0), companion = party.get_stat(5, 2, 0);
        party.Learn(0, 100);
        party.Learn(5, 100);
        party.all_stat_add(0, 0);
        party.ace_equ_para_hosei();
        Assert.Equal((hero + hero / 2, companion + companion / 2), (party.get_stat(0, 2, 0), party.get_stat(5, 2, 0)));
        // Mode 2 leaves out what is worn, but a passive skill still counts there.
        Assert.Equal(hero + hero / 2, party.get_stat(0, 2, 2));
    }
}
