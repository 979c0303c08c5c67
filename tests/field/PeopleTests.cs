/*
 * Checks the figures on the field: in what order they are drawn, how they block the way, get
 * pushed, follow the hero and come back from a saved game. Most tests draw a small yard in text,
 * change slots, flags or tables by hand, let frames pass, and then read the characters, the script
 * variables or the sheets that were drawn. In such a yard a cell is 64 units wide, the hero is
 * slot 0 of gchr, and the people and things written below it fill the slots from 3 on, in the
 * order of their lines.
 */
namespace Tollmire.Tests.Field;

/// <summary>Who stands on the field, and what one sees of him.</summary>
public sealed class PeopleTests
{
    /// <summary>The sheets of people, from the back to the front.</summary>
    static string[] Sheets(Play play) =>
        [.. play.host.Graphics.Layers.SelectMany(layer => layer.Runs)
            .Select(run => run.Texture?.Name ?? "").Where(name => name.StartsWith("set1_0") || name is "set_002" or "set_005")
            .SkipWhile(name => name == "set_005")];

    [Fact]
    public void Who_stands_further_down_covers_the_others_and_the_ground_covers_nobody()
    {
        using var play = Play.OnField("""
            #######
            #.....#
            #.....#
            #..@..#
            #.....#
            #######
            person shopkeeper 13 yard 3,4
            thing puddle 157 yard 3,5 flat
            person guest 40 yard 3,2
            person friend 24 yard 3,1
            """);
        // All five stand in column 3. The puddle lies lowest, in row 5, but is flat and so comes
        // first; friend, guest, hero and shopkeeper follow by rows 1 to 4, whatever the order of
        // their lines above. Sheets drops set_005 only at the head of the list, so the one in the
        // middle counts.
        Assert.Equal(["set1_019", "set1_085", "set_005", "set_002", "set1_020"], Sheets(play));
    }

    [Fact]
    public void A_picture_can_be_moved_to_any_side_of_its_cell()
    {
        using var play = Play.OnField("""
            #####
            #@..#
            #...#
            #####
            thing cup 178 yard 2,1 shift -8,-28
            thing lamp 130 yard 3,1 shift 8,127
            thing book 151 yard 3,2 over left shift -8,0
            """);
        // Slots 3 to 5 hold cup, lamp and book. The book is written at 3,2 but lies over the cell
        // to its left: x / 64 is 2, and the offset grows by a cell, 64 - 8 = 56, so the picture
        // stays at the same place.
        Assert.Equal([(2, -8, -28), (3, 8, 127), (2, 56, 0)], play.app.gchr.Skip(3).Take(3).Select(it => (it.x / 64, (int)it.ofs_x, (int)it.ofs_y)));
    }

    [Fact]
    public void A_walk_may_have_three_pictures_and_go_twice_as_fast()
    {
        const int Guest = 3, OfTheGuest = 93;
        using var play = Play.OnField("#####\n#@..#\n#####\nperson guest 40 yard 3,1");
        // Writes -1 at 3, 7, 11 and 15, the last place in each group of four, which leaves three
        // pictures a group.
        for (int last = 3; last < 16; last += 4) play.game.data.chr_ptn_tbl[OfTheGuest][last] = -1;
        // A picture lasts six counts, so ptn_cnt / 6 is its number. Sixty frames are enough for
        // several rounds of 18 counts; a 3 here would mean that the -1 was taken for a picture.
        Assert.Equal([0, 1, 2], Enumerable.Range(0, 60).Select(_ => play.Frames().app.gchr[Guest].ptn_cnt / 6).Distinct().Order());
        FieldCharacter guest = play.app.gchr[Guest];
        guest.flg |= CharacterMark.Hurries;
        // Counting from zero makes the sum plain: three frames at two counts each give 6.
        guest.ptn_cnt = 0;
        play.Frames(3);
        Assert.Equal(6, guest.ptn_cnt);
    }

    /// <summary>Without a picture over a pit most things are nothing; barriers stop the hero, and one kind stops him in the air.</summary>
    [Theory]
    [InlineData(CharacterKind.Person, false, false)]
    [InlineData(CharacterKind.Barrier, true, false)]
    [InlineData(CharacterKind.HighBarrier, true, true)]
    public void What_is_not_seen_can_be_in_the_way(CharacterKind kind, bool stops, bool stopsInTheAir)
    {
        const int Post = 3;
        using var play = Play.OnField("######\n#@.O.#\n######\nthing post 0 yard 3,1");
        play.app.gchr[Post].char_type = kind;
        Assert.Equal(stops, IsStopped());
        play.app.scr_flg[SavedGame.flg_vehicle] = Ride.Airship;
        Assert.Equal(stopsInTheAir, IsStopped());

        // Asks for the hero at cell 3,1, where the post hangs over the pit; a result below zero
        // means nobody is in the way. The second call finds him in the airship.
        bool IsStopped() => play.game.hero.chr_hit_chk_sub(play.game.hero.plyIdx, 3 * 64, 64) >= 0;
    }

    /// <summary>Some things that glimmer borrow the picture before theirs in the list. Before the crystal stands a box.</summary>
    [Fact]
    public void A_crystal_does_not_look_like_the_box_before_it()
    {
        const int Things = 2;
        using var play = Play.OnField("########\n#@.....#\n########\nthing box 125 yard 3,1\nthing crystal 126 yard 5,1");
        (float, float)[] seen =
            [.. play.host.Graphics.Quads.Where(quad => quad.Picture == "set1_019").Select(quad => (quad.Corners[0].U, quad.Corners[0].V))];
        // Both pictures lie on one sheet, so only the corner in the texture tells them apart.
        Assert.Equal(Things, seen.Length);
        Assert.Equal(Things, seen.Distinct().Count());
    }

    [Fact]
    public void A_sheet_that_is_missing_is_told_once_and_the_game_goes_on()
    {
        // One sheet is gone and the other is 100 zero bytes, which is no picture.
        var files = new ChangedFiles(new Host.AssetFolder(Host.AssetFolder.Find())) { ["set1_020.png"] = null, ["set_002.png"] = new byte[100] };
        using var play = new Play(assets: files).ToTitle().ToMap(1).ToMap(3);
        // Two maps were read by now, yet each name may stand here only once. Key[6..] cuts off
        // "sheet" and the sign after it.
        Assert.Equal(["set1_020", "set_002"],
            play.host.Machine.Reports.Where(report => report.Key.StartsWith("sheet")).Select(report => report.Key[6..]).Order());
        Assert.NotEqual(0, play.game.chars.eveChrCnt);
    }

    [Fact]
    public void A_block_lies_where_it_was_pushed_until_one_enters_the_map_anew()
    {
        const int Stone = 3;
        using var play = Play.OnField("""
            ######
            #@...#
            ######
            thing stone 127 yard 2,1 push-once
            """);
        // The same object is read after both entrances below: reading a map fills the slot anew
        // and does not replace its character.
        FieldCharacter stone = play.app.gchr[Stone];
        // Starts the push without a key: the hero has hold of the stone, and its goal lies one
        // cell to the right, to be reached within ten frames.
        play.game.hero.Set("pshChr", Stone);
        (stone.object_x, stone.spd) = (3 * 64, 16);
        play.Frames(10);
        Assert.Equal((3 * 64, -1, 0), (stone.x, play.game.hero.pshChr, stone.muki));       // it can't be pushed again

        // GoOnWithSave holds for one entrance: the first Enter keeps the stone at 3, the second,
        // without it, puts it back to 2 with muki 1, ready to be pushed.
        play.game.map.GoOnWithSave();
        Enter();
        Assert.Equal((3 * 64, 0), (stone.x, stone.muki));
        Enter();
        Assert.Equal((2 * 64, 1), (stone.x, stone.muki));

        void Enter()
        {
            // The phase is field before the change as well, so a frame passes first; else the wait
            // could end at once.
            play.game.sys.GoTo(game_phase_map_change);
            play.Frames().Until(() => play.Phase == game_phase_field).Frames(3);
        }
    }

    /// <summary>Others have come to the map since: the hero stands where he stood, and blocks lie where they were pushed, unless they are others now.</summary>
    [Theory]
    [InlineData("thing stone 127 yard 2,1 push\nthing crate 127 yard 2,3 push", true)]
    [InlineData("box chest 113 yard 4,4 holds tent\nperson guest 5 yard 1,4\nthing stone 127 yard 2,1 push\n"
        + "person cook 5 yard 2,4\nthing crate 127 yard 2,3 push", true)]
    [InlineData("thing stone 127 yard 2,1 push\nthing sack 127 yard 2,3 push", false)]
    [InlineData("thing stone 127 yard 2,1 push\nthing crate 127 yard 2,3 push\nthing sack 127 yard 4,4 push", false)]
    public void A_saved_game_comes_back_to_other_people(string people, bool keepsBlocks)
    {
        const string Yard = "######\n#@...#\n#....#\n#....#\n#....#\n######\n";
        using var play = Play.OnField(Yard + "thing stone 127 yard 2,1 push\nthing crate 127 yard 2,3 push");
        // He pushes the stone from 2,1 up to the wall at 4,1. The crate stays at 2,3, a block that
        // was never moved.
        play.Press("right", 16).Frames(20);
        var here = play.Here;
        Assert.Equal("4,1 2,3", Blocks());

        play.host.Assets = new DrawnField(Yard + people, "").Files;
        play.SaveAndGoOn();
        Assert.Equal(here, play.Here);
        // The blocks are kept all together or not at all. With guest and cook among them they are
        // still the same two, and stay; a sack for the crate, or a third block, sends the stone
        // back to 2,1. StartsWith leaves room for that third block at 4,4.
        Assert.StartsWith(keepsBlocks ? "4,1 2,3" : "2,1 2,3", Blocks());
        // This save is made among the new people, and must not change what the first one settled.
        play.SaveAndGoOn();
        Assert.StartsWith(keepsBlocks ? "4,1 2,3" : "2,1 2,3", Blocks());

        string Blocks() =>
            string.Join(' ', play.app.gchr.Where(chr => chr is { IsPresent: true, char_type: CharacterKind.Block })
                .Select(chr => $"{chr.x / 64},{chr.y / 64}"));
    }

    /// <summary>What lies under a die hears which face is up.</summary>
    [Theory]
    [InlineData(5, "167 165 167")]
    [InlineData(6, "166 167 165")]
    public void A_die_shows_its_next_face_whenever_it_was_pushed(sbyte kind, string faces)
    {
        const int Die = 3, FirstFace = 165, How = 13;
        using var play = Play.OnField("""
            ######
            #@...#
            ######
            thing stone 127 yard 2,1
            area plate yard 2,1
            """);
        FieldCharacter die = play.app.gchr[Die];
        (die.die, die.image_num) = (kind, FirstFace);
        var seen = new List<short>();
        // Kind 5 changes between 165 and 167; kind 6 goes 165, 166, 167 and round again, so three
        // pushes show the whole circle.
        for (int push = 0; push < 3; push++)
        {
            play.game.hero.Set("pshChr", Die);
            play.game.chars.gchr_think(Die);
            seen.Add(die.image_num);
            // The plate lies in the die's cell, and variable 13 gets the face as image_num - 160:
            // 167 gives 7.
            Assert.Equal(die.image_num - 160, play.app.scr_hensu[How]);
        }
        Assert.Equal(faces, string.Join(' ', seen));
    }

    [Fact]
    public void The_others_walk_in_the_steps_of_the_hero_and_come_back_to_him()
    {
        using var play = Play.OnField("""
            #########
            #@......#
            #.......#
            #.......#
            #########
            """);
        GameLib app = play.app;
        FieldCharacter hero = play.Hero;
        foreach (int chr in (int[])[3, 4]) play.game.party.add_party(chr, 0);
        play.game.script.scr_flg_set(SavedGame.flg_followers, 1);
        // Moves the hero by hand, 16 units a frame: 16 steps are four cells right, to 5,1, and 8
        // more are two cells down, to 5,3. Both x and object_x are set, so he has no goal left to
        // walk to.
        for (int step = 0; step < 16 + 8; step++)
        {
            hero.x = hero.object_x += (short)(step < 16 ? 16 : 0);
            hero.y = hero.object_y += (short)(step < 16 ? 0 : 16);
            play.Frames();
        }
        // They are one, two and three cells behind him along his path: the second is still on the
        // corner at 5,1 and faces right.
        Assert.Equal([(5, 2), (5, 1), (4, 1)], play.game.chars.fairy.Select(follower => (follower.x / 64, follower.y / 64)));
        Assert.Equal([Facing.Down, Facing.Right, Facing.Right], play.game.chars.fairy.Select(follower => follower.muki));
        // Only two companions joined, so the third place in fairy moves along without a picture:
        // two sheets and the hero's.
        Assert.Equal(3, Sheets(play).Length);

        // A scene puts him down elsewhere: they go with him, and come out behind him at once.
        (hero.x, hero.y) = (hero.object_x, hero.object_y) = (64, 64);
        play.Frames();
        for (int step = 0; step < 8; step++)
        {
            hero.x = hero.object_x += 16;
            play.Frames();
        }
        // He is at 3,1, two cells from where he was put down, so the third has no path to follow
        // yet and waits at 1,1.
        Assert.Equal([(2, 1), (1, 1), (1, 1)], play.game.chars.fairy.Select(follower => (follower.x / 64, follower.y / 64)));

        play.game.chars.CallFollowers();
        play.Until(() => !play.game.chars.fairy_end_flg, frames: 20);
        Assert.Equal((0, 1), (app.scr_flg[SavedGame.flg_followers], Sheets(play).Length));
    }

    [Fact]
    public void The_others_wait_inside_the_hero_while_a_belt_carries_him()
    {
        using var play = Play.OnField("""
            ##########
            #....>>..#
            #@.......#
            ##########
            """);
        GameLib app = play.app;
        FieldCharacter hero = play.Hero;
        play.game.party.add_party(3, 0);
        play.game.map.chara_worp(64, 64, Facing.Right);
        play.game.script.scr_flg_set(SavedGame.flg_followers, 1);
        play.host.Controls.Down("right");
        // The key is let go as he reaches the belt at cell 5, and only the belt carries him on to
        // 7. His companion is still seen at 5, hidden at 6, and seen again once he has walked on.
        play.Until(() => hero.x >= 5 * 64, frames: 100).host.Controls.Up("right");
        Assert.Equal(2, Sheets(play).Length);
        play.Until(() => hero.x >= 6 * 64, frames: 100);
        Assert.Single(Sheets(play));
        play.Until(() => hero.x == 7 * 64, frames: 100).Frames(5).Press("right", 20);
        Assert.Equal(2, Sheets(play).Length);
    }

    /// <summary>He is put where the scene leaves him in any case.</summary>
    [Fact]
    public void After_a_skip_nobody_waits_in_the_dark_for_somebody_who_still_walks()
    {
        string wall = new string('#', 32) + "\n", row = "#@" + new string('.', 29) + "#\n";
        // The walk would end at cell 26 of a corridor that reaches to 30, so no wall cuts it
        // short.
        using var play = Play.OnField(wall + row + wall, "on arrive skippable\n  hero stands at yard 1,1 right\n  hero walks right 25 slowly\n"
            + "  give quietly 50 gold\n  hero stands at yard 5,1");
        // Skips during the slow walk. The scene must be over within 40 frames, and its last line
        // still counts: he is at 5.
        play.Frames(20).Press("f1").Until(() => play.app.scr_flg[SavedGame.flg_event_running] == 0, 40);
        Assert.Equal((5 * 64, 1 * 64), (play.app.gchr[0].x, play.app.gchr[0].y));
    }
}
