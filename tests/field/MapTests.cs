/*
 * Checks the map code through a play that is driven headlessly and then looked into. Positions are
 * in units of 64 to a cell, and what lies in a cell is one number, judged by comparing it with the
 * bounds in atrWlk. Some tests enter real maps and take their ways; others set flags, variables or
 * characters by hand and call one step of the map directly. Where a file has to differ,
 * ChangedFiles is laid over the assets, and the map must be loaded after that for the change to
 * count.
 */
namespace Tollmire.Tests.Field;

/// <summary>Maps as the field reads them.</summary>
public sealed class MapTests
{
    [Fact]
    public void Every_map_can_be_entered_and_one_stands_on_free_ground()
    {
        using var play = new Play().ToTitle();
        foreach (string folder in Directory.GetDirectories(SourceTree.Maps).Order())
        {
            // The first two characters of a folder's name are the map's number, so a folder
            // without them fails the test here.
            int map = int.Parse(Path.GetFileName(folder)[..2]);
            play.ToMap(map);
            FieldCharacter hero = play.Hero;
            Assert.Equal(map, play.app.scr_hensu[SavedGame.hensu_map]);
            Assert.True(play.game.map.map_data_get(play.Here.X, play.Here.Y) < play.game.map.atrWlk[1], $"map {map}: a wall at {hero.x / 64},{hero.y / 64}");
        }
    }

    /// <summary>Within a map a message only moves the hero, unless a script wants the map as it was at first.</summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 0)]
    public void A_message_can_lead_into_the_same_map_anew(sbyte anew, short kept)
    {
        using var play = Play.OnMap(1, "", "v20=55");
        GameLib app = play.app;
        var (x, y) = (play.Hero.make_x, play.Hero.make_y);
        app.scr_flg[SavedGame.flg_full_warp] = anew;
        // The switch is a marker: 1 survives a move within the map, and loading the map anew puts
        // it back to 0.
        app.scr_hensu[SavedGame.hensu_switches] = 1;
        play.game.map.LeadTo(Tollmire.Field.Map.FieldMap.ThisMap, x, y, Facing.Down, byMessage: true);
        play.game.map.mes_worp_chk();
        // The phase is the field's before the move as well, so some frames must pass first, or the
        // wait could end before anything has happened.
        play.Frames(60).Until(() => play.Phase == game_phase_field);
        Assert.Equal((1, kept, x, y), (app.scr_hensu[SavedGame.hensu_map], app.scr_hensu[SavedGame.hensu_switches], play.Hero.x, play.Hero.y));
    }

    /// <summary>He looks down the way; only who rides up, and only while a script wants it, is turned back.</summary>
    [Theory]
    [InlineData(Ride.Ship, 1, Facing.Up, false)]
    [InlineData(Ride.Ship, 1, Facing.Right, true)]
    [InlineData(Ride.Ship, 0, Facing.Up, true)]
    [InlineData(0, 1, Facing.Up, true)]
    public void A_guard_turns_back_who_rides_towards_him(int ride, short wanted, sbyte way, bool passes)
    {
        // The slot of a character of map 1, overwritten below to stand as the guard on the gate's
        // own spot.
        const int Guard = 3;
        using var play = Play.OnMap(1, "", "v20=55");
        GameLib app = play.app;
        Warp gate = play.game.map.worp.First(warp => warp.flg != WarpSource.None);
        FieldCharacter guard = app.gchr[Guard];
        (guard.flg, guard.char_type, guard.move_type, guard.x, guard.y, guard.muki) = (CharacterMark.Alive, CharacterKind.Die, 2, gate.x, gate.y, Facing.Down);
        (guard.atr_size_x, guard.atr_size_y) = (64, 64);
        play.game.map.gctrl_chara_worp(play.game.hero.plyIdx, gate.x, gate.y, way);
        // The first row alone has all three: the ship, the wish and a rider facing up towards a
        // guard who looks down. Each other row changes one of them, and the way opens.
        app.scr_flg[SavedGame.flg_vehicle] = (sbyte)ride;
        app.scr_hensu[SavedGame.hensu_ride_block] = wanted;
        // A way that was hit comes back as its index, 0 included; a negative number means turned
        // back.
        Assert.Equal(passes, play.game.map.gctrl_worp_hit_chk(play.game.hero.plyIdx, gate.x, gate.y) >= 0);
    }

    /// <summary>Takes all ways of all maps.</summary>
    [Fact]
    public void Every_way_leads_to_free_ground()
    {
        const string Moment = "v20=190";
        const int BellTower = 18;
        using var play = new Play().ToTitle();
        GameLib app = play.app;
        int taken = 0;
        foreach (string folder in Directory.GetDirectories(SourceTree.Maps).Order())
        {
            int map = int.Parse(Path.GetFileName(folder)[..2]);
            // Way 0 gets in without asking the count, because the map it belongs to is loaded only
            // inside the loop.
            for (int way = 0; way == 0 || way < play.game.map.worp_chr_cnt; way++)
            {
                // Taking a way usually ends on another map, so the map is entered again unless the
                // last way led back into it.
                if (way == 0 || app.scr_hensu[SavedGame.hensu_map] != map) play.ToMap(map, "", Moment);
                if (map == BellTower) app.scr_flg[SavedGame.flg_take_off] = 1;     // as its scenes do: outside of it there is only air
                if (play.game.map.worp[way].flg == WarpSource.None) continue;
                // Put together before the way is taken, since afterwards the list of ways may be
                // that of another map.
                string place = $"map {map}, way {way} at {play.game.map.worp[way].x / 64},{play.game.map.worp[way].y / 64}";
                Assert.True(play.TakeWay(way), place);
                taken++;

                FieldCharacter hero = play.Hero;
                // The hero still has worpWalk cells to go when he arrives, so the cell tested is
                // the one he will stop on: from cell 10, facing right with 2 to walk, it is 12.
                int x = hero.x / 64 + Facing.X(hero.muki) * play.game.hero.worpWalk, y = hero.y / 64 + Facing.Y(hero.muki) * play.game.hero.worpWalk;
                bool flies = app.scr_flg[SavedGame.flg_vehicle] == 2;
                Assert.True(flies || play.game.map.map_data_get(x, y) < play.game.map.atrWlk[TileKind.Wall],
                    $"{place} leads to a wall: map {app.scr_hensu[SavedGame.hensu_map]}, {x},{y}");
            }
        }
        // Keeps the test from passing on nothing, should the loop skip the ways as empty.
        Assert.True(taken > 300);
    }

    [Fact]
    public void A_drawn_field_is_walked_on_as_it_is_drawn()
    {
        using var play = Play.OnField("""
            #######
            #@.~,O#
            #######
            """);
        short[] last = play.game.map.atrWlk;
        // The middle row from left to right, so the index is the place in the drawing: 0 is the
        // wall, 1 the hero, 3 the ~, 4 the comma and 5 the O.
        int[] cells = [.. Enumerable.Range(0, 7).Select(x => play.game.map.map_data_get(x, 1))];
        Assert.Equal((64, 64), (play.app.gchr[0].x, play.app.gchr[0].y));
        Assert.True(Math.Max(cells[1], cells[2]) <= last[TileKind.Floor] && cells[0] > last[TileKind.Wall]);
        // Kinds lie in ascending ranges, and an entry of atrWlk is the last number of its kind.
        // The range of ~ therefore begins one above the last hole.
        Assert.InRange(cells[3], last[TileKind.Hole] + 1, last[TileKind.Slippery]);
        Assert.InRange(cells[4], last[TileKind.Slippery] + 1, last[TileKind.LastQuiet]);
        Assert.InRange(cells[5], last[TileKind.FirstHole], last[TileKind.Hole]);
    }

    /// <summary>No sheet has hedges, corners, small blocks or marked tiles today, so the test turns the floor under the hero into them.</summary>
    [Theory]
    [InlineData(TileKind.FirstHedge, true)]
    [InlineData(TileKind.LastCorner, true)]
    [InlineData(TileKind.FirstBlock, true)]
    [InlineData(TileKind.Floor + TileKind.Marked, false)]
    public void Walls_that_fill_a_part_of_their_cell_stop_him_like_others_and_marked_floor_does_not(byte kind, bool stops)
    {
        const int KindsHead = 116;
        var files = new ChangedFiles(new Host.AssetFolder(Host.AssetFolder.Find()));
        using var play = new Play(assets: files).ToTitle().ToMap(11);
        FieldCharacter hero = play.Hero;
        string kinds = play.game.data.map_atr_file_table[11][0] + ".bin";
        byte[] changed = files.Read(kinds)!;
        // After the head comes one byte for each tile, found by the tile's number: tile 5 has byte
        // 121. The change holds for every cell that shows this tile.
        changed[KindsHead + play.game.map.map_data_put[hero.x / 64, hero.y / 64]] = kind;
        files[kinds] = changed;
        // Leaves for map 1 first, so that map 11 is loaded anew with the changed kinds.
        play.ToMap(1).ToMap(11);
        Assert.Equal(stops, play.game.map.map_hit_get(play.game.hero.plyIdx, hero.x / 64, hero.y / 64) >= play.game.map.atrWlk[TileKind.Wall]);
    }

    [Fact]
    public void A_cell_without_a_level_lies_just_below_the_highest()
    {
        const string Levels = "d_map00(HIGH)_1_mp.bin";
        var files = new ChangedFiles(new Host.AssetFolder(Host.AssetFolder.Find()));
        byte[] levels = files.Read(Levels)!;
        // Two cells share a byte, four bits each: 0 for the first, which is no level and is read
        // as 14, and 3 for the second, which stays 3.
        levels[2] = 0x03;                           // of the first two cells
        files[Levels] = levels;
        using var play = new Play(assets: files).ToTitle().ToMap(11);
        Assert.Equal((14, 3), (play.game.map.map_dat_height[0, 0], play.game.map.map_dat_height[1, 0]));
    }

    [Theory]
    [InlineData("v20=0", 0, 1)]
    [InlineData("v20=55", 5, 11)]
    public void A_moment_of_the_story_has_its_party(string moment, int companions, int level)
    {
        using var play = Play.OnMap(1, "", moment);
        // Counts the flags 535 to 552, one for each companion.
        int In = Enumerable.Range(1, 18).Count(chr => play.app.scr_flg[534 + chr] != 0);
        // Level counts from 0, so the 11 of the second row is stored as 10.
        Assert.Equal((companions, level), (In, play.game.party.Member(0).Level + 1));
    }

    /// <summary>From map 1 into the world. What is wrong with a file is told once, and the hero is back where he came in, free to move.</summary>
    [Theory]
    [InlineData("w_map_mp.bin", false)]
    [InlineData("w_map_mp.bin", true)]
    [InlineData("w_map_png.png", false)]
    [InlineData("w_map_k_png.png", true)]
    [InlineData("emstr_001.bin", false)]
    [InlineData("emstr_001.bin", true)]
    public void A_map_that_is_missing_or_damaged_is_not_entered(string file, bool damaged)
    {
        const int ToWorld = 0;
        using var play = Play.OnMap(1, "world");
        FieldCharacter hero = play.Hero;
        var entry = (hero.x, hero.y);
        var files = new ChangedFiles(play.host.Assets);
        // Null makes the file missing; a damaged one keeps its first 1000 bytes.
        files[file] = damaged ? files.Read(file)![..1000] : null;
        // Exchanged only now that map 1 is loaded, so the failure comes on the way to the world.
        play.host.Assets = files;
        // The second try shows that the message comes again, while the report checked at the end
        // must not.
        for (int i = 0; i < 2; i++)
        {
            Assert.True(play.TakeWay(ToWorld));
            // He is set down worpWalk cells below the entry and has yet to walk up to it, hence
            // the subtraction.
            Assert.Equal(((short)1, entry), (play.app.scr_hensu[SavedGame.hensu_map], (hero.x, hero.y - 64 * play.game.hero.worpWalk)));
            Assert.Contains("cannot be entered", play.Seen);
            play.Frames(10).Tap(360, 240).Frames(5);
            Assert.DoesNotContain("cannot be entered", play.Seen);
            Assert.False(play.game.script.Scr_lock_chk());
        }
        Assert.Single(play.host.Machine.Reports, report => report.Value.Contains(file.Split('.')[0]));
    }

    [Fact]
    public void An_open_box_stays_open()
    {
        using var play = Play.OnMap(10);
        GameLib app = play.app;
        int first = Tollmire.Field.Map.FieldMap.FirstBox, shut = app.gchr[first].image_num;
        // Only the second box is noted; its neighbours stay shut and serve as the measure.
        play.game.map.NoteOpened(first + 1);
        play.ReloadMap();
        // An open box has the picture after the shut one, so the second must be one above the
        // third, while the first looks as before.
        Assert.Equal((shut, app.gchr[first + 2].image_num + 1), (app.gchr[first].image_num, app.gchr[first + 1].image_num));
        Assert.False(play.game.script.Scr_event_go_chk_sub(first + 1));
    }
}
