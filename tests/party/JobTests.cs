/*
 * Checks ranks in jobs, and the titles and names of characters. RankPoints holds what is still
 * missing to the next rank, so skl_point_add counts it down and carries what is left into the rank
 * after. Ranks begin at 0. Names take two steps: name_data_set saves what was typed, and
 * name_str_set makes of it the name that get_chr_name returns.
 */
using static Tollmire.Party.CharacterRecord;

namespace Tollmire.Tests.Party;

public class JobTests : PartyFixture
{
    [Theory]
    [InlineData(0, 0, 16, 27)]
    [InlineData(0, 18, 16, 284)]
    [InlineData(5, 0, 0, 25)]
    [InlineData(5, 8, 1, 116)]
    public void Ranks_have_their_price(int chr, int rank, int job, int points) => Assert.Equal(points, party.job_next_exp_get(chr, rank, job));

    [Fact]
    public void The_last_rank_keeps_no_points()
    {
        party.Record(5).Ranks[0] = 8;
        party.Record(5).RankPoints[0] = 10;
        // One point more than the 10 that are missing: it is dropped, as rank 9 is the top. The
        // hero's job goes on to 19.
        party.skl_point_add(5, 11, 1);
        Assert.Equal((9, 0), (party.Member(5).Ranks[0], party.Member(5).RankPoints[0]));
        party.skl_point_add(0, 30_000, 1);
        Assert.Equal((19, 0), (party.Member(0).Ranks[HeroJob], party.Member(0).RankPoints[HeroJob]));
    }

    [Fact]
    public void After_a_battle_the_ranks_of_a_team_wait_for_the_result_screen_and_its_new_skills_are_noted()
    {
        SetTeams(0, 5);
        party.add_party(7, -1);
        // With 0 at the end a team member's rank stays and lvup_cnt notes the two steps: 70 - 25 -
        // 38 = 7, and 51 - 7 = 44 are missing. Character 7 is in no team and rises at once.
        party.skl_point_add(5, 70, 0);              // 25, 38, and 7 of 51
        Assert.Equal((0, 2, 44), (party.Member(5).Ranks[0], play.game.party.lvup_cnt[1][1], party.Member(5).RankPoints[0]));
        party.skl_point_add(7, 70, 0);
        Assert.Equal(1, party.Member(7).Ranks[14]);

        // Raised by hand, as no result screen runs here. The second check must not note the skills
        // again. They are noted as number + 1 (skills 41 and 42 as 42 and 43), so that 0 can mean
        // a free entry.
        party.Record(5).Ranks[0]++;
        party.bskill_master_chk(5, 0);
        party.bskill_master_chk(5, 0);
        Assert.Equal([42, 43, 0], play.game.party.btl_get_skill[1][..3]);
        party.get_skill_tbl_clear();
        Assert.Equal(0, play.game.party.btl_get_skill[1][0]);
    }

    [Theory]
    [InlineData(0, 0, "Human Prince", "???", "???")]
    [InlineData(65, 0, "Human Prince", "Elf Princess", "???")]
    [InlineData(95, 5, "Human King", "Elf Queen", "Dwarf King")]
    [InlineData(0, 5, "Human King", "Elf Queen", "???")]
    public void Heroes_are_called_what_the_story_made_them(short chapter, short ending, params string[] titles)
    {
        (hensu[20], hensu[22]) = (chapter, ending);
        // The ending changes titles but does not reveal the third hero; that takes the chapter.
        Assert.Equal(titles, Enumerable.Range(0, 3).Select(party.get_chr_job_name));
        Assert.Equal(("Jungle King", ""), (party.get_chr_job_name(19), party.get_chr_job_name(25)));
    }

    [Theory]
    [InlineData("ABCDEFGHIJKL", "ABCDEFGHIJ")]
    [InlineData("あいうえおか", "あいうえお")]
    [InlineData("ABCDEFGHIあ", "ABCDEFGHIあ")]
    [InlineData("A b☆ん", "Abん")]
    [InlineData("エイブラム", "Abram")]      // from a game begun in Japanese
    public void Names_are_saved_in_ten_places(string typed, string kept)
    {
        // A wide letter takes two places, and what would begin after the tenth is cut: あ after
        // nine letters still begins in time and stays whole. Blanks and signs such as ☆ are left
        // out.
        party.name_data_set(typed, 4);
        party.name_str_set(4);
        Assert.Equal(kept, party.get_chr_name(4));
    }

    [Fact]
    public void Given_names_follow_the_language_and_chosen_ones_stay()
    {
        Assert.Equal("エイブラム", In(japan: true));
        party.name_data_set("Abram", 0);
        Assert.Equal(("Abram", "Abram"), (In(japan: true), In(japan: false)));

        string In(bool japan)
        {
            // The language has to be set before name_str_set, which chooses the spelling;
            // get_chr_name only reads the result.
            play.game.japan = japan;
            party.name_str_set(0);
            return party.get_chr_name(0);
        }
    }
}
