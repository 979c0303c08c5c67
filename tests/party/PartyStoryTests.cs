/*
 * Plays through levels, jobs, equipment and teams in one go and compares the state after each step
 * with known numbers. The steps share one game and build on each other, so their order counts: the
 * equipment step needs the hero at level 99 and Berrit in his team. Line prints each comparison
 * and remembers a failure in good, so that a run shows all differing lines before the assertion at
 * the end fails.
 */
using Tollmire.Party;
using Xunit.Abstractions;

namespace Tollmire.Tests.Party;

/// <summary>
/// One party from its first day on. Every line is printed with what it should be:
/// dotnet test tests -c Release --filter PartyStory --logger "console;verbosity=detailed"
/// </summary>
public sealed class PartyStoryTests(ITestOutputHelper output) : IDisposable
{
    readonly Play play = new();
    bool good = true;

    GameLib app => play.app;
    PartyModel party => play.game.party;
    short[] hensu => app.scr_hensu;

    public void Dispose() => play.Dispose();

    void Line(string what, object actual, object expected)
    {
        // Compared as text, so an expected tuple may be given as a string such as "(4, 4)"; its
        // blanks and commas have to match.
        bool same = actual.ToString() == expected.ToString();
        good &= same;
        output.WriteLine($"{(same ? "  " : "! ")}{what,-56}{actual,-46} expected {expected}");
    }

    string Stats(int chr) => string.Join(" ", Enumerable.Range(0, 6).Select(stat => party.get_stat(chr, stat, 0)));
    string Parameters(int chr) => string.Join(" ", Enumerable.Range(0, 14).Select(id => party.chr_para_get(chr, id)));
    string Team(int team) => string.Join(" ", hensu[(PartyModel.Teams + 4 * team)..(PartyModel.Teams + 4 * team + 4)]);
    /// <summary>
    /// Ends at the first free place, so an empty roster gives an empty text.
    /// </summary>
    string Roster => string.Join(" ", hensu[PartyModel.Roster..(PartyModel.Roster + 30)].TakeWhile(chr => chr >= 0));
    string Skills(int chr) => string.Join(" ", Enumerable.Range(0, 336).Where(skill => party.skill_syuutoku_chk(chr, skill) != 0));

    [Fact]
    public void A_party_grows_changes_and_parts()
    {
        play.game.sys.game_data_init();
        ANewGame();
        TheFirstHeroFromLevel1To99();
        ACompanionChangesJobs();
        EquipmentForOneAndForTheTeam();
        TeamsFormAndPart();
        Assert.True(good, "lines marked with ! differ from what is expected");
    }

    void ANewGame()
    {
        Line("roster", Roster, "0");
        Line("team 1", Team(0), "0 -1 -1 -1");
        Line("names", string.Join(" ", play.game.party.ply_name_tbl[..4]), "Abram Sorrel Ottmar Tobin");
        Line("Abram: HP MP STR VIT INT SPD at level 1", Stats(0), "41 27 13 9 9 13");
        // Parameters 0 and 1 are attack and defense with what is worn: STR 13 + 5 = 18 and VIT 9 +
        // 5 = 14. HP and MP come now and at most, so 41 and 27 return.
        Line("Abram: parameters 0 to 13", Parameters(0), "18 14 13 9 9 13 41 27 41 27 18 14 41 27");
        Line("Sorrel at level 6", Stats(1), "100 57 21 16 31 20");
        Line("Tobin at level 2", Stats(3), "49 41 14 11 12 14");
        Line("Tobin: attack and defense that he brings along", (party.get_chr_equ_param(3, 0), party.get_chr_equ_param(3, 1)), "(4, 4)");
        Line("Florian at level 50: the same", (party.get_chr_equ_param(18, 0), party.get_chr_equ_param(18, 1)), "(85, 74)");
        Line("things in the bag", hensu[1237], 0);
        Line("a title", party.get_chr_job_name(0) + ", " + party.get_chr_job_name(1) + ", " + party.get_chr_job_name(3), "Human Prince, ???, Priest");
    }

    void TheFirstHeroFromLevel1To99()
    {
        // A reference into the record itself, so level++ below changes the character. The field
        // counts from 0: level 1 is stored as 0.
        ref short level = ref party.Record(0).Level;
        string before = "";
        int grown = 0;
        long experience = 0;
        foreach (var (next, needed, stats) in new (int, int, string)[]
        {
            (1, 5, "41 27 13 9 9 13"), (2, 9, "55 31 16 11 12 15"), (51, 56_517, "2890 390 161 103 150 107"),
            (98, 1_384_356, "6863 672 300 191 282 195"), (99, 0, "6923 675 303 193 285 197"),
        })
        {
            // Goes on until the stored level is next - 1; for level 1 that is no step at all, and
            // up to 99 it is 98 in all.
            for (; level + 1 < next; grown++)
            {
                // Has to be read before the level rises, since lvup_dat_set replaces it with the
                // need of the new level.
                experience += play.game.party.Member(0).NextLevel;
                level++;
                party.lvup_dat_set(0, 2);
                // Arguments are evaluated from left to right: the old text is passed first, then
                // the new one is stored and passed. Every level must therefore change at least one
                // stat.
                Assert.NotEqual(before, before = Stats(0));
            }
            Line($"Abram at level {next}", Stats(0), stats);
            Line("    experience to the next level", play.game.party.Member(0).NextLevel, needed);
        }
        // Each need is added once on the way, so the sum must be that of the whole table; long
        // keeps it from overflowing.
        Line("levels gained, and experience in all", (grown, experience), (98, play.game.data.ply_next_lv.Sum(needed => (long)needed)));
    }

    void ACompanionChangesJobs()
    {
        const int Berrit = 5;
        party.add_party(Berrit, 3);
        Line("Berrit, a Warrior, joins team 1", (Team(0), party.get_chr_job_name(Berrit)), "(0 5 -1 -1, Warrior)");
        Line("    knows", Skills(Berrit), "38 39 40");
        // -1 asks for the job she has now. Of the 30 points below, 25 pay for rank 2 and 5 go
        // towards the next 38, which leaves 33.
        Line("    job points to rank 2", party.job_next_exp_get(Berrit, 0, -1), 25);
        party.skl_point_add(Berrit, 30, 1);
        Line("    30 points later: rank, points to the next", (party.Member(Berrit).Ranks[0] + 1, party.Member(Berrit).RankPoints[0]), "(2, 33)");
        Line("    knows", Skills(Berrit), "38 39 40 41 42");
        party.skl_point_add(Berrit, 5000, 1);
        Line("    master: rank, points to the next", (party.Member(Berrit).Ranks[0] + 1, party.Member(Berrit).RankPoints[0]), "(10, 0)");

        // Of a job she leaves she keeps just the first skill, 38 or 80, even as a master. Ranks
        // are stored for each job, so as a Warrior she has all 14 skills, 38 to 51, again.
        ChangeJob(Berrit, 3);
        Line("as a Mage: HP MP STR VIT INT SPD", Stats(Berrit), "115 67 27 22 23 20");
        Line("    keeps the Warrior's first skill, learns two spells", Skills(Berrit), "0 1 38 80 81 82");
        party.skl_point_add(Berrit, 5000, 1);
        ChangeJob(Berrit, 0);
        Line("as a Warrior again", Skills(Berrit), string.Join(" ", Enumerable.Range(38, 14)) + " 80");
    }

    void ChangeJob(int chr, int job)
    {
        // The job has to be in the record first, because the two calls after it are not told which
        // one it is: one sets the skills for it, the other the stats.
        party.Record(chr).Job = (short)job;
        party.bskill_master_chk(chr, 1);
        party.lvup_dat_set(chr, 3);
    }

    void EquipmentForOneAndForTheTeam()
    {
        const int Berrit = 5, BetterSword = 116, StrengthForAll = 282, StrengthForOne = 249;
        // Taken before anything is worn, to tell what the accessory for all adds to her and that
        // it goes away again.
        int strength = party.get_stat(Berrit, 2, 0);
        party.item_chk(BetterSword, 1, 2);
        party.item_chk(StrengthForAll, 1);
        party.item_chk(StrengthForOne, 1);

        // Two swords were added: one is worn, one stays, and the old 115 comes into the bag.
        party.saikyou_soubi_set(0, 0);
        Line("Abram takes the better sword; old and new in the bag", (party.Member(0).Equipment[0], Held(115), Held(BetterSword)), "(116, 1, 1)");
        party.item_soubi_sub(2, StrengthForOne, 0, -1, 0, 0);
        // A tenth of 303, rounded down, is 30; the accessory for all gives a fifth, 60, to him and
        // likewise to her.
        Line("an accessory for one: his STR, hers", (party.get_stat(0, 2, 0), party.get_stat(Berrit, 2, 0)), (303 + 30, strength));
        party.item_soubi_sub(2, StrengthForAll, 0, -1, 0, 0);
        // What one member wears for all reaches the others through this call, so it has to follow
        // the change of equipment, also when the thing is taken off.
        party.ace_equ_para_hosei();
        Line("an accessory for all: his STR, hers", (party.get_stat(0, 2, 0), party.get_stat(Berrit, 2, 0)), (303 + 60, strength + strength / 5));
        Line("    back in the bag", Held(StrengthForOne), 1);
        // 9999 as the item empties the slot.
        party.item_soubi_sub(2, 9999, 0, -1, 0, 0);
        party.ace_equ_para_hosei();
        Line("taken off: his STR, hers", (party.get_stat(0, 2, 0), party.get_stat(Berrit, 2, 0)), (303, strength));
    }

    int Held(int item) => party.get_have_item_num(item, 1);

    void TeamsFormAndPart()
    {
        // Heroes 1 and 2 come to lead teams of their own, whatever the second argument; 3 puts
        // companions into the team on the field, 1 puts 9 behind hero 1, and -1 enters 20 in the
        // roster alone.
        party.add_party(1, 3);
        party.add_party(2, 0);
        party.add_party(9, 1);
        party.add_party(13, 3);
        party.add_party(20, -1);
        Line("teams", $"{Team(0)} | {Team(1)} | {Team(2)}", "0 5 13 -1 | 1 9 -1 -1 | 2 -1 -1 -1");
        Line("roster", Roster, "0 5 1 2 9 13 20");
        // The others move up, so that 5 leads and the team on the field is not left without a
        // leader.
        party.remove_party(0);
        Line("without Abram", $"{Team(0)} | on the field: {hensu[PartyModel.CurrentTeam]}", "5 13 -1 -1 | on the field: 0");
        // The team on the field is emptied first, while the two others still have members.
        foreach (int chr in new[] { 5, 13, 2, 20, 9, 1 }) party.remove_party(chr);
        Line("emptied", $"{Roster}{Team(0)} | {Team(1)} | {Team(2)}", "-1 -1 -1 -1 | -1 -1 -1 -1 | -1 -1 -1 -1");
        party.add_party(5, 3);
        party.add_party(0, 0);
        // Berrit is in the roster already and must not be entered twice; now that there is a
        // leader she gets the place behind him.
        party.add_party(5, 3);
        Line("formed again", $"{Roster} | {Team(0)} | on the field: {hensu[PartyModel.CurrentTeam]}", "5 0 | 0 5 -1 -1 | on the field: 0");
    }
}
