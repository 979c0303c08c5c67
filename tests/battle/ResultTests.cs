/*
 * Wins battles quickly and checks the page that follows: its stages, what it tells, how many
 * presses it takes and what the team gets. Win does the common work. It fills up to three teams,
 * weakens the enemies, lets the battle run by itself and, if much is wanted, writes the spoils in
 * before the results are made from them. The tests then go from stage to stage with enter, and
 * ResultPictures uses the same Win to save pictures.
 */
using Tollmire.Party;

namespace Tollmire.Tests.Battle;

/// <summary>The page after a victory.</summary>
public sealed class ResultTests
{
    [Fact]
    public void A_usual_victory_is_one_page_that_a_press_leaves()
    {
        using Play play = Win(new Play(), teams: 1, much: false);
        Results results = play.app.fight.results!;
        play.Press("enter").Frames();
        Assert.Equal(ResultStage.Counted, results.Stage);
        // The first press has paid out the experience, so nothing is left to get.
        Assert.Equal(0, play.app.fight.btl_get_exp);
        play.Press("enter");                            // too early: what was found has just come
        Assert.Equal(ResultStage.Counted, results.Stage);
        play.Frames(8);
        play.Press("enter").Frames(3);
        Assert.Equal(ResultStage.Over, results.Stage);
    }

    /// <summary>Also where grass stands before the fighters, and takes a layer.</summary>
    [Fact]
    public void The_plate_of_a_new_level_lies_over_the_page()
    {
        using var play = Play.OnMap(0, moment: "v20=20");
        play.Meet(0).ToSides();
        Fight fight = play.app.fight;
        for (int idx = fight.btl_ply_max; idx < fight.btl_chr_max; idx++) play.app.btl_chr[idx].hp = play.app.btl_chr[idx].hp_write = 1;
        // The right side switches the automatic battle on at each look and yields false, so only
        // the closing phase ends the wait.
        play.Until(() => fight.btl_pha == BattlePhase.battle_phase_close || (fight.btl_auto_flg_keep = true) && false);
        // Written once the fight is closing, but before it is paid out, so that a new level is
        // certain to be shown.
        fight.btl_get_exp = 1000;
        play.Until(() => LayerOf("level_up") >= 0);
        // The page is taken to be the last layer with a shape at least 720 wide. The plate may
        // share that layer but not lie below it.
        int page = play.host.Graphics.Layers.ToList()
            .FindLastIndex(layer => layer.Corners.Length > 0 && Math.Abs(layer.Corners[2].X - layer.Corners[0].X) >= 720);
        Assert.True(LayerOf("level_up") >= page, $"the plate is on layer {LayerOf("level_up")}, the page covers layer {page}");

        // Gives -1 as long as no layer draws the picture, which is what the wait above looks for.
        int LayerOf(string picture) => play.host.Stage.Layers.ToList().FindIndex(layer => layer.Runs.Any(run => run.Texture?.Name == picture));
    }

    /// <summary>Ten things of nine kinds, and more new skills than a page has lines: each is told once, and nobody has to press for less.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    public void What_does_not_fit_comes_with_the_next_press(int teams)
    {
        using Play play = Win(new Play(), teams);
        Fight fight = play.app.fight;
        Results results = fight.results!;
        var told = new HashSet<string>();
        int presses = 0;
        // The press that starts the loop shows the first lines and is not counted. Each later one
        // turns to more lines or leaves the page, and what is seen is gathered before it.
        for (play.Press("enter").Frames(8); results.Stage == ResultStage.Counted; play.Press("enter").Frames(8), presses++)
            told.UnionWith(play.Seen.Split('\n'));
        Assert.Equal(9, results.Found.Length);
        // Thing 118 was found twice and must be one entry with a count of 2.
        Assert.Equal(2, results.Found[^1].Count);
        Assert.NotEmpty(results.Learned);
        Assert.All(results.Found, found => Assert.Contains(play.game.data.item_nam_tbl[found.Item].En, told));
        Assert.All(results.Learned, learned =>
            Assert.Contains(play.game.data.skill_name_tbl[play.game.party.sp_skill_name_chk(learned.Chr, learned.Skill)].En, told));
        int lines = play.game.view.LinesOfSpoils(results);
        // Rounds up: with 8 lines to a page, 17 lines would take (17 + 7) / 8 = 3 presses.
        Assert.Equal((results.Lines + lines - 1) / lines, presses);
    }

    [Fact]
    public void The_page_tells_as_much_as_the_team_gets_with_what_its_leader_wears()
    {
        const int BattleBook = 254;
        using Play play = Win(new Play(), teams: 1, worn: BattleBook);
        Results results = play.app.fight.results!;
        // Read before the press, since enter is what pays the experience out.
        long before = play.game.party.Member(0).Experience;
        play.Press("enter").Frames();
        Assert.Equal(before + results.Experience + results.MoreExperience, play.game.party.Member(0).Experience);
    }

    /// <summary>A fight is won by so many full teams, who rise and learn, and find nine kinds of things.</summary>
    internal static Play Win(Play play, int teams, bool much = true, int worn = -1)
    {
        const int Level = 14;
        play.Battle(group: 14, seed: 2, Level);
        PartyModel party = play.game.party;
        party.item_soubi_sub(PartyModel.FirstAccessorySlot, PartyModel.TakeOff, 0, worn, 0, 0);
        // Places 0 to 3 are filled already, so with one team nothing happens here.
        for (int place = 4; place < 4 * teams; place++)
        {
            // The first of each team is 1 or 2, the others are 3 + place: places 4 to 7 get 1, 8,
            // 9, 10 and places 8 to 11 get 2, 12, 13, 14. So nobody is in two teams.
            int chr = place % 4 == 0 ? place / 4 : 3 + place;
            party.add_party(chr, -1);
            play.app.scr_hensu[PartyModel.Teams + place] = (short)chr;
            play.game.party.Record(chr).Team = (short)(place / 4 + 1);
            play.game.party.Record(chr).Level = Level;
            party.lvup_dat_set(chr, 2);
        }
        play.ToSides();
        Fight fight = play.app.fight;
        for (int idx = fight.btl_ply_max; idx < fight.btl_chr_max; idx++) play.app.btl_chr[idx].hp = play.app.btl_chr[idx].hp_write = 1;
        play.Until(() => fight.btl_pha == BattlePhase.battle_phase_close || (fight.btl_auto_flg_keep = true) && false);
        if (!much) return play.Until(() => fight.results != null);
        (fight.btl_get_exp, fight.btl_get_exp_bonus, fight.btl_get_skill_point) = (90_000, 24, 60);
        // The first eight are things 0 to 7, the last two are both 118: ten finds of nine kinds.
        for (int i = 0; i < 10; i++) fight.getItem[i] = new((short)(i < 8 ? i : 118), 0, 0);
        fight.get_item_cnt = 10;
        return play.Until(() => fight.results != null);
    }
}

public sealed class ResultPictures
{
    [WhenAskedFor]
    public void Results_as_pictures()
    {
        // Two languages, three sizes of party and two shapes of window make twelve battles. The
        // second page is taken for the wide window only, so 12 + 6 = 18 pictures are saved.
        foreach (string language in (string[])["ja", "en"])
            foreach (int teams in (int[])[1, 2, 3])
                foreach (var (width, height) in ((int, int)[])[(1280, 720), (960, 720)])
                {
                    using Play play = new Play(language, window: true).ToTitle();
                    play.Resize(width, height);
                    ResultTests.Win(play, teams);
                    string Name(string when) => Path.Combine(WhenAskedForAttribute.Folder, $"results-{teams}-{language}-{width}-{when}.png");
                    play.Frames(10).Press("enter").Frames(10).Shot(Name("a"));
                    if (width == 1280) play.Frames(40).Press("enter").Frames(5).Shot(Name("b"));
                }
    }
}
