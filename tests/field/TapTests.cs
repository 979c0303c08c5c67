using Tollmire.Draw;

namespace Tollmire.Tests.Field;

/// <summary>Walking by tap, as most people play.</summary>
public sealed class TapTests
{
    const int Cell = 64;

    static Play Tap(Play play, int x, int y)
    {
        var (px, py) = play.OnScreen(x, y);
        play.TouchDown(px, py).Frames(3);
        return play.TouchUp(px, py);
    }

    /// <summary>The cells on which the hero is seen one after another, until he stands.</summary>
    static string Watch(Play play)
    {
        string seen = "";
        FieldCharacter hero = play.Hero;
        for (int stands = 0, frames = 0; stands < 3 && frames < 1000; frames++)
        {
            var before = (hero.x, hero.y);
            play.Frames();
            stands = before == (hero.x, hero.y) ? stands + 1 : 0;
            if (hero.OnCell && stands == 0) seen += $"{hero.x / Cell},{hero.y / Cell} ";
        }
        return seen.TrimEnd();
    }

    [Theory]
    [InlineData(5, 1, "2,1 3,1 4,1 5,1")]
    [InlineData(3, 4, "1,2 1,3 1,4 2,4 3,4")]
    [InlineData(6, 4, "2,1 3,1 4,1 5,1 6,1 6,2 6,3 6,4")]
    public void He_goes_as_a_person_would(int x, int y, string way)
    {
        using var play = Play.OnField("""
            #########
            #@......#
            #.###...#
            #.###...#
            #...#...#
            #########
            """);
        var (px, py) = play.OnScreen(x, y);
        play.TouchDown(px, py).Frames();
        Assert.NotEqual((Cell, Cell), (play.Hero.x, play.Hero.y));
        play.TouchUp(px, py);
        Assert.Equal(way, Watch(play));
        Assert.Equal(-1, play.game.tap.ply_next_pos_x);
    }

    /// <summary>
    /// Smooth ground is the same puzzle for a finger as for keys: straight across to what lies behind it, past a place in its middle, and where one
    /// slide does not lead, a tap is a push.
    /// </summary>
    [Theory]
    [InlineData("#@.~~~..#", "7,1", "7,1")]
    [InlineData("#@.~~~..#", "4,1", "6,1")]
    [InlineData("#@~~~~~##\n#~~~~~~~#\n#~~~~~~.#", "7,3 7,3", "6,1 7,3")]
    [InlineData("#@~~~~~##\n#~~~~~~~#\n#~~~~~~.#", "2,3 2,3", "1,3 7,3")]
    public void Over_smooth_ground_a_tap_is_one_push(string field, string taps, string stops)
    {
        using var play = Play.OnField($"#########\n{field}\n#########");
        string seen = "";
        foreach (string tap in taps.Split(' '))
        {
            string[] at = tap.Split(',');
            Watch(Tap(play, int.Parse(at[0]), int.Parse(at[1])));
            seen += $"{play.Here.X},{play.Here.Y} ";
        }
        Assert.Equal(stops, seen.TrimEnd());
    }

    /// <summary>The first draughts of the cave want their stone, whatever one plays with: without it one skids past the stairs.</summary>
    [Theory]
    [InlineData("5,6 5,9 10,9 10,12 10,8 17,8", "f1 21,8")]
    [InlineData("5,6 5,9 10,9 10,12 15,12 19,12 19,9 19,9 19,12 14,12 10,12 10,8 15,8 18,5 18,2", "f2 2,6")]
    public void The_cave_is_a_puzzle_for_a_finger(string taps, string end)
    {
        using var play = Play.OnMap(11, "f1 4,3", "v20=20");
        play.Peace = true;
        foreach (string[] cell in taps.Split(' ').Select(tap => tap.Split(',')))
        {
            Watch(Tap(play, int.Parse(cell[0]), int.Parse(cell[1])));
            play.PastScenes();
        }
        Assert.Equal(end, Play.TextOf(11).CellAt(play.Frames(40).Here.X, play.Here.Y).ToString());
    }

    /// <summary>Below a door mat there is nothing but the dark, and people click into that to get out. In a high window it reaches beyond the room.</summary>
    [Theory]
    [InlineData("inn 6,7", 6, 9, 720, true)]
    [InlineData("items 5,4", 5, 8, 720, true)]
    [InlineData("items 5,4", 5, 10, 1440, true)]
    [InlineData("items 5,4", 6, 8, 720, false)]
    public void The_dark_below_a_way_out_leads_out(string at, int x, int y, int height, bool leaves)
    {
        using var play = Play.OnMap(1, at, "v20=8");
        play.Resize(1280, height).Frames(10);
        var room = play.game.map.RoomAt(play.Hero.x, play.Hero.y);
        ScrollStop stop = play.game.map.scr_stop[room];
        Watch(Tap(play, stop.min_x / Cell + x, stop.min_y / Cell + y));
        Assert.Equal(leaves, play.Frames(40).game.map.RoomAt(play.Hero.x, play.Hero.y) != room);
    }

    /// <summary>On the world map one cell of a town is its way in, but its houses stand all around.</summary>
    [Theory]
    [InlineData("timberfel", 56, 101, 9)]
    [InlineData("timberfel", 58, 100, 9)]
    [InlineData("beigenthal", 38, 52, 1)]
    [InlineData("marone", 25, 102, 11)]
    public void A_tap_on_any_house_leads_into_the_town(string entry, int x, int y, int map)
    {
        using var play = Play.OnMap(0, entry, "v20=20");
        Tap(play, x, y).Until(() => play.app.scr_hensu[SavedGame.hensu_map] == map, 300);
    }

    /// <summary>A tap into the middle of the well means what one sees at its rim on the hero's side.</summary>
    [Fact]
    public void A_tap_into_the_well_is_answered()
    {
        using var play = Play.OnMap(19);
        play.Tap(play.game.map.ScreenX(592), play.game.map.ScreenY(470)).Until(() => play.game.talk.Shown != null, 300);
        Assert.Equal(((6, 7), "Pearl"), (play.Here, play.game.talk.Shown!.Lines[0].Text[..5]));
    }

    /// <summary>The keeper stands before the doorway, and his hair is seen in it.</summary>
    [Fact]
    public void A_tap_on_somebodys_head_means_him_and_not_the_door_behind()
    {
        using var play = Play.OnMap(19, "f1 9,4");
        play.Tap(play.game.map.ScreenX(608), play.game.map.ScreenY(184)).Until(() => play.game.talk.Shown != null, 300);
        Assert.Contains("Shrine Keeper", play.Frames(2).Seen);
    }

    /// <summary>A tap on a wall leads to its foot: past the wheel that hangs there, round a crate, and never to what lies behind his back.</summary>
    [Theory]
    [InlineData("#########\n#########\n#@......#\n#########", "wheel 146 yard 4,1", 5, 1, 5, 2)]
    [InlineData("#####\n#...#\n#...#\n#.@.#\n#####", "crate 161 yard 2,2", 2, 0, 2, 1)]
    [InlineData("######\n##@..#\n######", "crate 161 yard 3,1", 1, 1, 2, 1)]
    public void A_tap_on_a_wall_is_not_answered_by_something_else(string field, string thing, int x, int y, int endX, int endY)
    {
        using var play = Play.OnField($"{field}\nthing {thing}", $"on talk {thing.Split(' ')[0]}\n  \"It won't move.\" 「動かない。」");
        Watch(Tap(play, x, y));
        Assert.Equal(((endX, endY), false), (play.Frames(10).Here, play.game.talk.Shown != null));
    }

    /// <summary>The big cask is three cells high, and only the lowest of them answers.</summary>
    [Fact]
    public void A_tap_on_the_cask_itself_is_answered()
    {
        using var play = Play.OnMap(24, "b2 15,13", "v20=75");
        Tap(play, 15, 47).Until(() => play.game.talk.Shown != null, 300);
        Assert.Contains("OCCUPIED", play.game.talk.Shown!.Lines[0].Text);
    }

    /// <summary>A portrait hangs above the cell that answers, whatever hangs beside it.</summary>
    [Fact]
    public void A_tap_on_a_portrait_is_answered()
    {
        using var play = Play.OnField("#########\n#########\n#@......#\n#########\nthing portrait 0 yard 5,1\nthing crate 161 yard 4,0",
            "on talk portrait\n  \"A king.\" 「王さま。」");
        Tap(play, 5, 0).Until(() => play.game.talk.Shown != null, 300);
        Assert.Equal((5, 2), play.Here);
    }

    /// <summary>A scene has left the field enlarged. It is seen as usual again, and then he goes.</summary>
    [Fact]
    public void A_tap_counts_on_an_enlarged_field()
    {
        using var play = Play.OnField("#########\n#@......#\n#########");
        play.game.draw.efe_set(Transition.Zoom, 3, 150, 0, 0);
        play.Frames(10);
        Assert.NotEqual(1, play.game.draw.layer_zoom[1]);
        Tap(play, 6, 1).Frames(40);
        Assert.Equal(1, play.game.draw.layer_zoom[1]);
        Assert.InRange(play.Here.X, 3, 6);
    }

    /// <summary>The gate stands open only while he is on the plate: there is no use in going to and fro.</summary>
    [Fact]
    public void He_gives_up_a_way_that_shuts_behind_him()
    {
        using var play = Play.OnField("""
            ########
            #......#
            ######.#
            #....@.#
            ########
            thing plate 143 yard 3,3 flat holds-down weight
            thing gate 140 yard 6,2 if no weight
            """);
        Tap(play, 1, 1).Frames(150);
        Assert.Equal(-1, play.game.tap.ply_next_pos_x);
    }

    /// <summary>On his way a scene takes him to a smaller map at once. What he had tapped was a place of the last one.</summary>
    [Fact]
    public void A_walk_ends_with_its_map()
    {
        const int Room = 36;
        using var play = Play.OnField("################\n#....@.........#\n################\narea snare yard 7,1",
            $"on enter snare\n  raw \"%t(X5,Y5,D,0x{4 * Room:X})%\"");
        Tap(play, 11, 1).Until(() => play.app.scr_hensu[SavedGame.hensu_map] == Room && play.Phase == game_phase_field).Frames(60);
        Assert.Equal((5, 5), play.Here);
    }

    /// <summary>What a plate does is soon over.</summary>
    [Fact]
    public void A_finger_that_stays_leads_on_from_a_plate()
    {
        using var play = Play.OnField("#########\n#@......#\n#########\nthing plate 143 yard 3,1 flat holds-down weight");
        var (x, y) = play.OnScreen(3, 1);
        play.TouchDown(x, y).Until(() => play.Here == (3, 1)).Frames(15);
        (x, y) = play.OnScreen(6, 1);
        play.TouchMove(x, y).Frames(60);
        Assert.Equal((6, 1), play.Here);
    }

    /// <summary>With the simple controls he makes no detour: he ends where something lies before him.</summary>
    [Theory]
    [InlineData(5, 1, "2,1")]
    [InlineData(4, 3, "2,1 2,2 2,3")]
    [InlineData(6, 4, "2,1 2,2 2,3 2,4 3,4 4,4 5,4 6,4")]
    public void He_goes_straight_when_he_is_to(int x, int y, string way)
    {
        using var play = Play.OnField("""
            #########
            #@.#....#
            #..#....#
            #..#....#
            #.......#
            #########
            """);
        play.app.sys_save[Setting.Controls] = Tollmire.Input.InputControls.StraightTaps;
        Assert.Equal(way, Watch(Tap(play, x, y)));
        Assert.Equal(-1, play.game.tap.ply_next_pos_x);
    }

    /// <summary>
    /// In each direction the way of a held finger looks straight: flat ones lead along a row or column, all others by turns, never far from the line.
    /// The hand trembles, the hero does not.
    /// </summary>
    [Fact]
    public void A_finger_that_stays_leads_straight()
    {
        const int Middle = 26, Far = 200, Settles = 30, Watched = 45;
        string row = $"#{new string('.', 2 * Middle - 1)}#\n", wall = new('#', 2 * Middle + 1);
        string half = string.Concat(Enumerable.Repeat(row, Middle - 1));
        using var play = Play.OnField($"{wall}\n{half}#@{row[2..]}{half}{wall}");
        var hand = new Random(1);
        for (int angle = 0; angle < 360; angle += 9)
        {
            play.game.map.chara_worp(Middle * Cell, Middle * Cell, Facing.Down);
            play.Frames(3);
            var (x, y) = play.OnScreen(Middle, Middle);
            var (sin, cos) = Math.SinCos(angle * Math.PI / 180);
            play.TouchDown(x + (float)(Far * cos), y + (float)(Far * sin)).Frames(Settles);
            (int X, int Y) begin = (play.Hero.x, play.Hero.y), at = begin;
            List<(int Way, int Length)> runs = [];
            double aside = 0;
            for (int frame = 0; frame < Watched; frame++)
            {
                play.TouchMove(x + (float)(Far * cos) + hand.Next(-3, 4), y + (float)(Far * sin) + hand.Next(-3, 4)).Frames();
                int way = play.Hero.muki, length = Math.Abs(play.Hero.x - at.X) + Math.Abs(play.Hero.y - at.Y);
                at = (play.Hero.x, play.Hero.y);
                if (runs is [.., var last] && last.Way == way) runs[^1] = (way, last.Length + length);
                else runs.Add((way, length));
                aside = Math.Max(aside, Math.Abs((at.X - begin.X) * sin - (at.Y - begin.Y) * cos) / Cell);
            }
            play.TouchUp(x, y).Frames(3);
            double slope = Math.Min(Math.Abs(sin), Math.Abs(cos)) / Math.Max(Math.Abs(sin), Math.Abs(cos));       // at one to three it may be either
            string told = $"{angle}: {string.Join(' ', runs.Select(run => $"{"RULD"[run.Way]}{run.Length / (double)Cell}"))}, {aside:0.0} aside";
            Assert.True(slope < 0.3 ? runs.Count == 1 : slope < 0.36 || runs.Count > 2 && aside < 2.5, told);
            Assert.All(runs.Skip(1).SkipLast(1), run => Assert.True(run.Length >= 2 * Cell, told));
        }
    }

    /// <summary>A finger rests on mountains, and the map goes by below it. The nearest place is another one after each step.</summary>
    [Fact]
    public void He_does_not_go_to_and_fro_before_what_bars_his_way()
    {
        using var play = Play.OnMap(0, "world 149,51", "v20=190");
        play.Peace = true;
        var (x, y) = play.OnScreen(149, 51);
        play.TouchDown(x + 175, y - 123).Frames(60);
        var place = (play.Hero.x, play.Hero.y);
        play.Frames(20);
        Assert.Equal(place, (play.Hero.x, play.Hero.y));
    }

    /// <summary>A finger rests aslant over the canal, and leads along its bank: a lamp-post is no reason to stop.</summary>
    [Fact]
    public void He_gets_past_a_post_on_the_bank()
    {
        const int Post = 24;
        using var play = Play.OnMap(1, "city 20,31", "v20=55");
        var (x, y) = play.OnScreen(20, 31);
        play.TouchDown(x + 168, y + 101).Frames(90);
        Assert.InRange(play.Here.X, Post + 2, 38);
    }

    [Theory]
    [InlineData(0, 3)]
    [InlineData(1, 14)]
    public void A_tap_counts_in_the_view_that_it_hits(int side, int x)
    {
        const int Guest = 3;
        using var play = Play.OnField("""
            ####################
            #@.................#
            #..................#
            ####################
            person guest 40 yard 17,2
            """);
        play.game.map.ShowViews(play.game.hero.plyIdx, Guest);
        play.Frames(20);
        FieldView view = play.game.map.v2_scr[side];
        play.Tap(x * Cell + Cell / 2 - view.x + view.ofs_x - play.game.sys.screen_ofx, Cell + Cell / 2 - view.y - play.game.sys.screen_ofy);
        Assert.Equal((x * Cell, Cell), (play.game.tap.ply_next_pos_x, play.game.tap.ply_next_pos_y));
    }

    [Fact]
    public void He_talks_to_whom_one_taps()
    {
        const int Guest = 3;
        using var play = Play.OnField("""
            #######
            #@....#
            #.....#
            #######
            person guest 40 yard 4,2
            """, """
            guest is man
            on talk guest
              guest "Hello." 「やあ。」
            """);
        Tap(play, 4, 2).Until(() => play.game.hero.gchr_talk_id == Guest, 40);
        Assert.Equal(Facing.Opposite(play.Hero.muki), play.app.gchr[Guest].talk_flg);
    }

    /// <summary>The map goes by below the finger, and it soon shows to the ground behind her.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void He_talks_to_whom_one_presses_for_long_or_clicks_twice(bool twice)
    {
        using var play = Play.OnField("""
            ####################
            #..........@.......#
            ####################
            person guest 40 yard 5,1
            """, """
            guest is man
            on talk guest
              guest "Hello." 「やあ。」
            """);
        var (x, y) = play.OnScreen(5, 1);
        if (twice) play.Tap(x, y).Frames(4).Tap(x, y);
        else play.TouchDown(x, y);
        play.Until(() => play.game.talk.Shown != null, 60);
    }

    /// <summary>A tap brings him to a block, the next one pushes it.</summary>
    [Fact]
    public void He_pushes_a_block_once_he_is_there()
    {
        const int Stone = 3;
        using var play = Play.OnField("""
            ########
            #@.....#
            ########
            thing stone 127 yard 3,1 push
            """);
        FieldCharacter stone = play.app.gchr[Stone];
        foreach (var (hero, block) in ((int, int)[])[(2, 3), (3, 4), (4, 5)])
        {
            Watch(Tap(play, stone.x / Cell, 1));
            Assert.Equal((hero, block), (play.Hero.x / Cell, stone.x / Cell));
        }
    }

    /// <summary>A tap on a door may come once too often. But a finger that stays on the screen leads on in the next room.</summary>
    [Theory]
    [InlineData(2, 0, 0)]
    [InlineData(60, 3, 9)]
    public void A_finger_that_stays_leads_through_doors(int frames, int least, int most)
    {
        using var play = Play.OnMap(11, "f1 18,4", "v20=20");
        play.host.Controls.Down("up");
        play.Until(() => play.game.draw.efe_wait_pha == WarpBox.Opening).host.Controls.Up("up");
        var (x, y) = play.Here;
        var (px, py) = play.OnScreen(x, y + 3);
        play.TouchDown(px, py).Frames(frames);
        play.TouchUp(px, py).Frames(20);
        Assert.InRange(play.Here.Y - y, least, most);
    }

    /// <summary>Where a room ends the field's buttons lie over it. When he comes close to somebody there, the view makes room for a finger.</summary>
    [Fact]
    public void Nobody_stands_under_the_buttons_for_long()
    {
        const int Guest = 3;
        using var play = Play.OnField("""
            ####################################
            #@.................................#
            #..................................#
            #..................................#
            ####################################
            person guest 40 yard 34,1
            """, """
            guest is man
            on talk guest
              guest "Hello." 「やあ。」
            """);
        play.game.map.chara_worp(32 * Cell, 2 * Cell, Facing.Right);
        play.Frames(30);
        Assert.True(play.OnScreen(34, 1).X + Cell / 2 <= play.game.hud.ButtonsLeft);
        Tap(play, 34, 1).Until(() => play.game.hero.gchr_talk_id == Guest, 40);
    }

    /// <summary>The shortest way past the circle must not lead through it, or it asks whoever wants to leave again and again.</summary>
    [Fact]
    public void Whoever_lets_others_go_first_in_the_parlor_gets_back_to_the_stairs()
    {
        const int CellarX = 88, AfterYou = 1;
        using var play = Play.OnMap(23, "cellar 8,10", "v25=20");
        play.Press("up", 10).Until(() => play.game.talk.question.IsOpen);
        play.Answer(AfterYou).PastScenes();
        foreach (int y in (int[])[7, 4])
        {
            Tap(play, CellarX + 6, y);
            Watch(play);
            Assert.Equal((CellarX + 6, y), (play.Hero.x / Cell, play.Hero.y / Cell));
        }
    }

    /// <summary>He climbs by the stairs, however near the place above him is.</summary>
    [Fact]
    public void The_way_to_another_level_leads_over_its_stairs()
    {
        using var play = Play.OnField("""
            #######
            #.....#
            #.....#
            #@....#
            #######
            """);
        GameLib app = play.app;
        for (int x = 1; x <= 5; x++) play.game.map.map_dat_height[x, 1] = 2;
        (play.game.map.map_data[4, 2], play.game.map.atrWlk[TileKind.Stairs], play.game.map.atrWlkCnt[TileKind.Stairs]) = (0, 1, 1);
        Assert.Equal("1,2 2,2 3,2 4,2 4,1 3,1 2,1 1,1", Watch(Tap(play, 1, 1)));
    }

    /// <summary>What lies on his way and begins without a word does not end it.</summary>
    [Fact]
    public void A_plate_under_his_foot_does_not_stop_him()
    {
        using var play = Play.OnMap(25, "hall 10,8", "v20=190");
        play.game.map.chara_worp(10 * Cell, 9 * Cell, Facing.Down);
        play.Frames(20);
        Tap(play, 12, 11).Frames(60);
        Assert.Equal((12, 11), play.Here);
    }

    /// <summary>Belts are part of his way, the shortest too, and he goes on behind them.</summary>
    [Fact]
    public void He_rides_where_the_way_leads_over_belts()
    {
        using var play = Play.OnField("""
            #########
            #@.>.>>.#
            #########
            """);
        Watch(Tap(play, 7, 1));
        Assert.Equal((7, 1), play.Here);
    }

    /// <summary>In boots that protect him he goes straight through.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void He_goes_round_mud(bool protectedFeet)
    {
        using var play = Play.OnMap(0, "world 53,103", "v20=20");
        play.app.scr_hensu[SavedGame.hensu_sure_feet] = (short)(protectedFeet ? 1 : 0);
        play.Peace = true;
        string way = Watch(Tap(play, 53, 106));
        Assert.Equal((53, 106), play.Here);
        Assert.Equal(protectedFeet, way.Contains("53,105"));
    }

    [Fact]
    public void People_on_their_rounds_do_not_hold_him_up()
    {
        using var play = Play.OnField("""
            #############
            #...........#
            #@..........#
            #...........#
            #############
            person boy 7 yard 6,1 walks D2 U2
            person girl 8 yard 3,2 walks R6 L6
            """);
        for (int turn = 0; turn < 40; turn++)
        {
            Tap(play, turn % 2 == 0 ? 11 : 1, 2);
            int frames = 0;
            for (; play.game.tap.ply_next_pos_x >= 0; frames++)
            {
                var before = (play.Hero.x, play.Hero.y);
                play.Frames();
                Assert.True(play.game.tap.ply_next_pos_x < 0 || before != (play.Hero.x, play.Hero.y));
            }
            Assert.InRange(frames, 1, 60);
            play.Frames(turn * 3);
        }
    }

    /// <summary>
    /// Wherever the ground lets one go, a tap leads; people and boxes answer it, and ways out are taken. TAP_ALL=1 tries every cell and
    /// everybody on every map at several moments, TAP_ALL=3,12 on these maps.
    /// </summary>
    [Fact]
    public void Every_place_is_reached_by_tap()
    {
        string? wish = Environment.GetEnvironmentVariable("TAP_ALL");
        bool all = wish != null;
        int[] maps = wish is { Length: > 1 } ? [.. wish.Split(',').Select(int.Parse)] : [.. SourceTree.MapNumbers];
        var missed = new List<string>();
        int reached = 0;
        using var play = new Play().ToTitle();
        foreach (string moment in all ? (string[])["", "v20=55", "v20=115", "v20=190", "v20=240", "v22=20"] : ["v20=190"])
            foreach (int map in maps)
            {
                play.ToMap(map, "", moment);
                var tour = new TapTour(play);
                var regions = tour.Regions().ToArray();
                foreach (var region in regions) tour.Visit(region, all ? 1 : 29);
                foreach (var region in regions) tour.Try(region, all ? 1 : 9, back: () => play.ToMap(map, "", moment));
                missed.AddRange(tour.Missed.Select(place => $"map {map}, {moment}: {place}"));
                reached += tour.Reached;
            }
        Assert.True(missed.Count == 0, string.Join('\n', missed.Take(60)));
        Assert.True(reached > (wish is { Length: > 1 } ? 0 : 900));
    }
}
