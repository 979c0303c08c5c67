/*
 * Checks what belts, ice and hurtful ground do to whoever stands on them, how hidden, surrounding
 * and moving tiles are drawn, and what a reload of the map puts back. Each test opens a Play on a
 * small map drawn in text or on one of the game's maps, changes tiles, tables or script values by
 * hand, lets frames pass and compares places, flags or the picture. Cells are 64 units wide and
 * count from 0, so 4 * 64 is the left edge of column 4. Tests of the picture count quads through
 * Drawn, so a frame must pass before a change shows there.
 */
using Tollmire.Field.Map;

namespace Tollmire.Tests.Field;

/// <summary>Floors that take whoever stands on them along.</summary>
public sealed class FloorTests
{
    [Fact]
    public void A_belt_carries_the_hero_to_the_next_bare_floor()
    {
        using var play = Play.OnField("""
            #######
            #@>>v.#
            #..^v.#
            #...v.#
            #.....#
            #######
            """);
        FieldCharacter hero = play.Hero;
        var way = new List<(int, int)>();
        play.host.Controls.Down("right");
        for (int frame = 0; frame < 30; frame++)
        {
            play.Frames();
            // The key is up from the eighth frame on, so the belt alone must bring him round the
            // corner and down.
            if (frame == 6) play.host.Controls.Up("right");
            // Only whole cells count, and each one once, so the list holds the order of first
            // visits. His first cell is missing because he has left it by the end of the first
            // frame.
            if (hero.OnCell && !way.Contains(play.Here)) way.Add(play.Here);
        }
        Assert.Equal([(2, 1), (3, 1), (4, 1), (4, 2), (4, 3), (4, 4)], way);
        Assert.Equal(Facing.Down, hero.muki);
        Assert.False(play.game.map.mov_yuka_chk(play.game.hero.plyIdx));
        Assert.False(play.game.chars.mov_yuka_wait);        // nobody follows him, so he waits for nobody
    }

    /// <summary>A ride of a single cell is over before they have come to him.</summary>
    [Fact]
    public void After_a_belt_the_others_follow_as_before()
    {
        using var play = Play.OnField("#########\n#@..>...#\n#########");
        play.app.scr_flg[SavedGame.flg_followers] = 1;
        play.Press("right", 30).Frames(30);
        Assert.Equal((1, false, false), (play.app.scr_flg[SavedGame.flg_followers], play.game.chars.mov_yuka_wait, play.game.chars.fairy_end_flg));
        // The first follower trails behind again. Had the ride left them gathered on the hero,
        // both would have the same x.
        Assert.NotEqual(play.Hero.x, play.game.chars.fairy[0].x);
    }

    /// <summary>People keep to their places, until a scene lets them ride.</summary>
    [Fact]
    public void A_belt_takes_along_whom_a_scene_names()
    {
        const int Miller = 3;
        using var play = Play.OnField("#########\n#@......#\n#.>>>>..#\n#########\nperson miller 5 yard 2,2");
        FieldCharacter miller = play.app.gchr[Miller];
        // He stands on the first cell of the belt, and after twenty frames he is still in column
        // 2.
        Assert.Equal(2 * 64, play.Frames(20).app.gchr[Miller].x);
        play.game.map.LetRide(Miller, true);
        play.Until(() => miller.x >= 4 * 64);
        play.game.map.LetRide(Miller, false);
        play.Frames(30);
        // The belt runs on through column 5, so a ride that went on would bring him to 6 * 64. He
        // may finish the cell he has begun, but no more.
        Assert.InRange(miller.x, 4 * 64, 5 * 64);
    }

    /// <summary>No tile is ice today, so the test makes one of them ice.</summary>
    [Fact]
    public void On_ice_one_slides_to_its_end()
    {
        using var play = Play.OnField("""
            #########
            #@.~~~..#
            #########
            """);
        FieldMap map = play.game.map;
        // The tile number is read from the map at column 3, the first of the three smooth cells,
        // and entered for the sheet this map uses.
        play.game.data.KyukaTbl[map.gctrl_map_png_idx_get()][0] = (sbyte)map.map_ptn_no_get(3 * 64, 64, 0);
        FieldCharacter hero = play.Hero;
        play.Press("right", 10).Frames(30);
        // Column 6 is the first bare cell after the ice in columns 3 to 5. He has to stop there
        // and not at the wall behind column 7.
        Assert.Equal((6 * 64, 64), (hero.x, hero.y));
        Assert.Equal(CharacterMark.None, hero.flg & CharacterMark.OnIce);
    }

    /// <summary>What lies around moves as it does inside: the sea has no edge.</summary>
    [Fact]
    public void Hidden_floors_show_for_a_while_and_a_room_has_around_it_what_its_map_says()
    {
        const int Ground = 200, Around = 201, Wave = 202;
        using var play = Play.OnField("#####\n#@..#\n#####");
        FieldMap map = play.game.map;
        Assert.Equal((0, 0), (Tiles(Ground), Tiles(Around)));
        // A pair of the tile to be replaced and the one shown instead. It has no effect until
        // hensu_hidden_floor is set below.
        play.game.data.kakusi_yuka_tbl[map.gctrl_map_png_idx_get()] = [(short)map.map_ptn_no_get(2 * 64, 64, 0), Ground];
        play.game.data.map_over_ptn_tbl[play.app.scr_hensu[SavedGame.hensu_map]] = [0, Around];
        Assert.Equal(0, Tiles(Ground));
        // The whole room has only 15 cells, so more than 50 must lie outside it.
        Assert.True(Tiles(Around) > 50);
        play.app.scr_hensu[SavedGame.hensu_hidden_floor] = 1;
        // All three floor cells share the tile that was read at column 2, the hero's own cell
        // included.
        Assert.Equal(3, Tiles(Ground));
        play.game.data.map_ani_ofs_tbl[map.gctrl_map_png_idx_get()][0] = [[Around, 1, Wave]];
        // Each call lets one frame pass, so these are two pictures in a row: one without the wave,
        // the other full of it.
        int[] waves = [Tiles(Wave), Tiles(Wave)];
        Assert.Equal(0, waves.Min());
        Assert.True(waves.Max() > 50);

        int Tiles(int tile) => Drawn(play.Frames(), tile);
    }

    /// <summary>
    /// Only the middle moment shows dry cells, so the test covers the story before and after that
    /// stretch as well.
    /// </summary>
    [Theory]
    [InlineData(185, 0)]
    [InlineData(192, 2)]
    [InlineData(195, 0)]
    public void The_falls_of_the_world_are_dry_while_the_sluice_is_shut(int story, int cells)
    {
        const int DryFalls = 80;
        using var play = Play.OnMap(0, "cascafalls", $"v20={story}");
        Assert.Equal(cells, Drawn(play, DryFalls, "_map_k_png"));
    }

    /// <summary>How many cells show a tile of the ground, or of another sheet.</summary>
    static int Drawn(Play play, int tile, string sheet = "_map_png") => play.host.Graphics.Quads.Count(quad =>
        quad.Picture?.EndsWith(sheet) == true && (quad.Corners[0].U, quad.Corners[0].V) == (tile % 16 * 16, tile / 16 * 16));

    /// <summary>Each wave passes through all of its pictures, and the smooth water between them lies still.</summary>
    [Fact]
    public void The_flood_over_Firwood_moves()
    {
        const int Smooth = 222, Wave = 223, Swell = 229, Step = 16;
        using var play = Play.OnMap(2, "flood 12,23", "v20=56");
        int smooth = Drawn(play, Smooth);
        // Nobody walks, so the view stands still and a count can change only through the
        // animation. Samples lie 16 frames apart, because neighbouring frames may show the same
        // picture.
        int[] waves = [.. Enumerable.Range(0, 4).Select(_ => Drawn(play.Frames(Step), Wave))],
            swells = [.. Enumerable.Range(0, 3).Select(_ => Drawn(play.Frames(Step), Swell))];
        Assert.True(waves.Distinct().Count() > 1 && swells.Distinct().Count() > 1, $"{string.Join(' ', waves)}, {string.Join(' ', swells)}");
        Assert.Equal(smooth, Drawn(play, Smooth));
    }

    /// <summary>He stands on hot ground and goes on there with a saved game: that hurts no second time.</summary>
    [Fact]
    public void Hot_ground_hurts_once_even_if_one_saves_on_it()
    {
        const int Hot = 140;
        using var play = Play.OnField("#####\n#@..#\n#####", level: 20);       // with few HP one percent more makes no difference
        GameLib app = play.app;
        play.game.map.map_data_put[2, 1] = Hot;
        // Taken before he steps on it: five percent of the most HP, rounded down, so 250 would
        // cost 12.
        int most = play.game.party.chr_para_get(0, Tollmire.Party.Parameter.MostHp), hurt = Strength() - most * 5 / 100;
        play.Press("right", 3).Frames(10);
        Assert.Equal(hurt, Strength());
        play.game.sys.game_save(0, Tollmire.App.AppFrame.AutomaticSlot);
        play.game.map.GoOnWithSave();
        play.game.sys.GoTo(game_phase_map_change);
        play.Frames().Until(() => play.Phase == game_phase_field);
        // Loading has built the map anew without the changed tile. If it weren't put back, he
        // would stand on harmless floor and the check below would prove nothing.
        play.game.map.map_data_put[2, 1] = Hot;
        play.Frames(10);
        Assert.Equal(hurt, Strength());

        int Strength() => play.game.party.chr_para_get(0, Tollmire.Party.Parameter.Hp);
    }

    /// <summary>It is told at the lower edge, where the window of messages opens.</summary>
    [Theory]
    [InlineData(140, "Hot ground")]
    [InlineData(157, "Sharp ground")]
    public void What_is_told_of_ground_that_hurts_ends_when_somebody_speaks(ushort tile, string told)
    {
        using var play = Play.OnField("#####\n#@..#\n#####\nperson guest 40 yard 3,1", "guest is man\non talk guest\n  guest \"Hello.\" 「やあ。」");
        play.game.map.map_data_put[2, 1] = tile;
        // This brings him onto the tile in column 2, facing the guest in column 3, so that enter
        // begins the talk.
        play.Press("right", 3).Frames(10);
        Assert.Contains(told, play.Seen);
        play.Press("enter").Until(() => play.game.talk.Shown != null, 30);
        Assert.DoesNotContain(told, play.Seen);
    }

    /// <summary>
    /// ReloadMap takes the place of a real fall. The hero is moved and a switch set first, since
    /// otherwise a reload that restores nothing would pass, too.
    /// </summary>
    [Fact]
    public void After_a_fall_the_map_is_as_the_hero_first_found_it()
    {
        const int FirstSwitch = 100;
        using var play = Play.OnMap(15);
        FieldCharacter hero = play.Hero;
        var entry = (hero.x, hero.y, hero.muki);
        play.game.map.chara_worp(4 * 64, 18 * 64, Facing.Left);
        play.app.scr_hensu[FirstSwitch] = 1;
        play.ReloadMap();
        play.Frames(10);
        Assert.Equal(entry, (hero.x, hero.y, hero.muki));
        Assert.Equal(0, play.app.scr_hensu[FirstSwitch]);
    }
}
