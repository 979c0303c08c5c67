using Tollmire.Host;

namespace Tollmire.Tests.Field;

/// <summary>The hero under the player's hands, frame by frame.</summary>
public sealed class HeroTests
{
    const string Yard = """
        ########
        #@.....#
        #......#
        #.....##
        ########
        """;

    /// <summary>Where the hero is in each of the next frames, in pixels from his first cell.</summary>
    static List<(int X, int Y)> Watch(Play play, int frames)
    {
        FieldCharacter hero = play.Hero;
        var seen = new List<(int, int)>();
        for (int i = 0; i < frames; i++)
        {
            play.Frames();
            seen.Add((hero.x - 64, hero.y - 64));
        }
        return seen;
    }

    /// <summary>Keys and gamepad are the same to him. He goes with the first frame, never falters between cells, and stops on one.</summary>
    [Theory]
    [InlineData("right")]
    [InlineData("pad right")]
    public void He_walks_evenly_and_comes_to_rest_on_a_cell(string key)
    {
        using var play = Play.OnField(Yard);
        play.host.Controls.Down(key);
        Assert.Equal(Enumerable.Range(1, 10).Select(frame => (16 * frame, 0)), Watch(play, 10));
        play.host.Controls.Up(key);
        Assert.Equal([(176, 0), (192, 0), (192, 0)], Watch(play, 3));
    }

    /// <summary>No thumb holds a stick quite straight. Only along a wall does he go where it leans less.</summary>
    [Fact]
    public void A_stick_leads_where_it_leans_more()
    {
        using var play = Play.OnField(Yard);
        play.host.Controls.Tilt(PadAxis.LeftX, 0.8f);
        play.Frames();
        play.host.Controls.Tilt(PadAxis.LeftY, -0.6f);
        Assert.Equal((320, 0), Watch(play, 19)[^1]);
        Assert.Equal((320, 64), Watch(play, 10)[^1]);
    }

    /// <summary>An option lets him walk on without a key, until he is stopped by the decide key or a wall.</summary>
    [Fact]
    public void He_walks_on_by_himself_if_he_is_told_to()
    {
        using var play = Play.OnField(Yard);
        const int AutoMove = 51;
        play.app.sys_save[AutoMove] = 1;
        play.Press("right", 1);
        Assert.Equal((96, 0), Watch(play, 3)[^1]);
        play.Press("enter", 1);
        Assert.Equal((128, 0), Watch(play, 10)[^1]);

        play.Press("right", 1);
        Assert.Equal((320, 0), Watch(play, 20)[^1]);
        Assert.Equal(Facing.None, play.game.hero.jidou_muki);
    }

    [Fact]
    public void Keys_do_not_lead_him_while_two_fingers_pinch()
    {
        using var play = Play.OnField(Yard);
        play.TouchDown(600, 400).host.Controls.TouchDown(700, 400, finger: 1);
        play.Frames().host.Controls.TouchMove(800, 400, finger: 1);
        play.Frames(20).host.Controls.Down("right");
        Assert.Single(Watch(play, 10).Distinct());
        play.host.Controls.TouchUp(800, 400, finger: 1);
        play.TouchUp(600, 400).Frames();
        Assert.Equal(5, Watch(play, 5).Distinct().Count());
    }

    /// <summary>The newest key leads, and the one still held takes over again. A press between two cells counts at the next.</summary>
    [Fact]
    public void He_turns_at_the_next_cell()
    {
        using var play = Play.OnField(Yard);
        play.host.Controls.Down("right");
        Watch(play, 2);
        play.host.Controls.Down("down");
        Assert.Equal([(48, 0), (64, 0), (64, 16), (64, 32)], Watch(play, 4));
        play.host.Controls.Up("down");
        Assert.Equal([(64, 48), (64, 64), (80, 64)], Watch(play, 3));
        play.host.Controls.Up("right");

        play.Frames(10);
        play.host.Controls.Down("right");
        Watch(play, 1);
        play.host.Controls.Up("right");
        play.Press("down", 1);
        Assert.Equal((192, 128), Watch(play, 10)[^1]);
    }

    /// <summary>Whoever goes over from one key to the other holds both for a moment. At a wall he stands.</summary>
    [Fact]
    public void Two_opposite_keys_do_not_send_him_to_and_fro()
    {
        using var play = Play.OnField("#####\n#@..#\n#####");
        play.host.Controls.Down("left");
        play.Frames(5).host.Controls.Down("right");
        Assert.Equal((128, 0), Watch(play, 12)[^1]);
        Assert.Single(Watch(play, 10).Distinct());
        play.host.Controls.Up("right");
        Assert.Equal((0, 0), Watch(play, 12)[^1]);
    }

    /// <summary>On smooth floor, too, the key that was pressed last leads, whichever it is.</summary>
    [Theory]
    [InlineData("left", "right", 5 * 64)]
    [InlineData("right", "left", 64)]
    public void Two_opposite_keys_do_not_send_him_to_and_fro_on_ice(string first, string second, int end)
    {
        using var play = Play.OnField("#######\n#@~~~.#\n#######");
        play.host.Controls.Down(first);
        play.Frames(5).host.Controls.Down(second);
        play.Frames(90);
        Assert.Equal([(end, 64)], Enumerable.Range(0, 60).Select(_ => ((int)play.Frames().Hero.x, (int)play.Hero.y)).Distinct());
    }

    /// <summary>A tap can leave him between cells. The keys lead him through narrow places all the same.</summary>
    [Fact]
    public void From_between_two_rows_he_turns_into_a_free_one()
    {
        using var play = Play.OnField("""
            #######
            #@..###
            #......
            ###.###
            #######
            """);
        foreach (var (x, y, key, end) in ((int, int, string, (int, int))[])
            [(64, 32, "right", (128, 64)), (96, 64, "down", (128, 128)), (32, 32, "up", (64, 0))])
        {
            play.game.map.chara_worp(64 + x, 64 + y, Facing.Down);
            play.Press(key).Frames(6);
            Assert.Equal(end, Watch(play, 1)[0]);
        }
    }

    /// <summary>Slippery floor: he slides to its end, leans for a while before he turns on it, and is stopped by whoever stands there.</summary>
    [Fact]
    public void On_slippery_floor_he_slides_and_turns_late()
    {
        using var play = Play.OnField("""
            ##########
            #@~~~~~..#
            #.~~~~~..#
            #.~~~~~..#
            ##########
            """);
        FieldCharacter hero = play.Hero;
        play.Press("right").Frames(40);
        Assert.Equal((7, 1), play.Here);
        play.Press("left", 5);
        play.Press("down", 5).Frames(40);
        Assert.Equal((1, 1), play.Here);
        play.Press("right", 3);
        play.Press("down", 30).Frames(40);
        Assert.Equal(3, hero.y / 64);
        Assert.InRange(hero.x / 64, 3, 6);
    }

    /// <summary>A script can make all ground smooth: he goes straight on to the next wall, whatever keys are held.</summary>
    [Fact]
    public void On_a_smooth_map_he_slides_from_wall_to_wall()
    {
        const int Smooth = 16;
        using var play = Play.OnField(Yard);
        play.app.scr_flg[Smooth] = 1;
        play.Press("right", 3);
        play.Press("down", 20).Frames(30);
        Assert.Equal((320, 64), Watch(play, 1)[0]);
        play.Press("left", 3).Frames(40);
        Assert.Equal((0, 64), Watch(play, 1)[0]);
    }

    /// <summary>He stops before a hole. Who insists falls in, before any monster can come, and is back where he came in.</summary>
    [Fact]
    public void Nobody_falls_by_accident()
    {
        using var play = Play.OnField("""
            ######
            #@.O.#
            ######
            """);
        play.Press("right", 16);
        Assert.Equal((64, 0), Watch(play, 1)[0]);
        play.host.Controls.Down("right");
        Assert.Contains((128, 0), Watch(play, 24));
        play.host.Controls.Up("right");
        Assert.Equal(1, play.app.scr_hensu[SavedGame.hensu_steps_walked]);
        play.Until(() => play.Phase != game_phase_field).Until(() => play.Phase == game_phase_field).Frames(10);
        Assert.Equal((0, 0), Watch(play, 1)[0]);
    }

    /// <summary>No map has several levels today, so the test raises the ground.</summary>
    [Theory]
    [InlineData(1, false, 2)]
    [InlineData(1, true, 4)]
    [InlineData(2, true, 2)]
    public void From_level_to_level_he_needs_stairs(int rise, bool stairs, int end)
    {
        using var play = Play.OnField("""
            ######
            #@...#
            ######
            """);
        GameLib app = play.app;
        (play.game.map.map_dat_height[3, 1], play.game.map.map_dat_height[4, 1]) = ((byte)(1 + rise), (byte)(1 + rise));
        if (stairs) (play.game.map.map_data[2, 1], play.game.map.atrWlk[TileKind.Stairs], play.game.map.atrWlkCnt[TileKind.Stairs]) = (0, 1, 1);
        play.Press("right", 20);
        Assert.Equal(end, play.Hero.x / 64);
        play.Press("left", 20);
        Assert.Equal(1, play.Hero.x / 64);
    }

    /// <summary>He talks to whoever stands before him, and both look at each other. A press that came on the way counts when he is there.</summary>
    [Fact]
    public void He_talks_to_whom_he_has_before_him()
    {
        const int Guest = 3;
        using var play = Play.OnField("""
            #######
            #@....#
            #######
            person guest 40 yard 4,1
            """, """
            guest is man
            on talk guest
              guest "Hello." 「やあ。」
            """);
        GameLib app = play.app;
        FieldCharacter hero = play.Hero, guest = app.gchr[Guest];
        play.Press("enter").Frames(4);
        Assert.Equal(-1, play.game.hero.gchr_talk_id);
        play.host.Controls.Down("right");
        play.Until(() => hero.x > 2 * 64);
        play.host.Controls.Down("enter");
        play.Frames();
        play.host.Controls.Up("right");
        play.host.Controls.Up("enter");
        play.Until(() => play.game.hero.gchr_talk_id == Guest, 4);
        Assert.Equal((3 * 64, Facing.Right, Facing.Left), (hero.x, hero.muki, guest.talk_flg));
    }

    /// <summary>Whoever fills more than a cell doesn't turn, and the hero still looks at him. Whom a scene has turned looks again where he did.</summary>
    [Fact]
    public void They_look_at_each_other_and_back_again()
    {
        const int Board = 3, Guest = 4;
        using var play = Play.OnField("""
            #######
            #..@..#
            #.....#
            #######
            thing board 140 yard 4,1 2x1 up
            person guest 5 yard 2,1 down
            """, """
            on talk board
              "Read me." 「読んで」
            on talk guest
              guest faces up
              "Hm." 「ふむ」
            """);
        play.Press("right", 1).Press("enter", 1).Until(() => play.game.talk.Shown != null);
        Assert.Equal((Board, Facing.Right), (play.game.hero.gchr_talk_id, play.Hero.muki));
        play.PastScenes().Press("left", 1).Press("enter", 1).Until(() => play.game.talk.Shown != null);
        Assert.Equal((Guest, Facing.Up), (play.game.hero.gchr_talk_id, play.app.gchr[Guest].muki));
        Assert.Equal(Facing.Down, play.PastScenes().app.gchr[Guest].muki);
    }

    /// <summary>A game was saved on a cell on which something stands now.</summary>
    [Theory]
    [InlineData("first 18,11", 17, 10)]
    [InlineData("first 19,11", 20, 10)]
    public void He_comes_out_of_what_was_built_over_him(string saved, int x, int y)
    {
        using var play = Play.OnMap(12, saved, "v20=45");
        Assert.Equal((x, y), play.SaveAndGoOn().Here);
        play.Press(x < 18 ? "left" : "right", 8).Frames(8);
        Assert.NotEqual((x, y), play.Here);
    }

    /// <summary>Boots let him run as long as he has breath.</summary>
    [Theory]
    [InlineData(0, 0, 1)]
    [InlineData(100, 0, 1)]
    [InlineData(100, 1, 2)]
    public void Boots_need_breath(int boots, int breath, int cells)
    {
        const int Boots = 3890, Breath = 3722;
        using var play = Play.OnField("""
            ########
            #@.....#
            ########
            """);
        (play.app.scr_hensu[Boots], play.app.scr_hensu[Breath]) = ((short)boots, (short)breath);
        play.host.Controls.Down("right");
        play.Until(() => play.Hero.x > 64).Frames(4);
        Assert.InRange(play.Hero.x - 64, 64 * cells, 64 * cells + 40);
    }

    /// <summary>An area begins its event when one comes onto it, and not again before one has left it. The plate counts.</summary>
    [Fact]
    public void What_lies_on_the_ground_begins_once()
    {
        using var play = Play.OnMap(25, "hall 10,10", "v20=190");
        int events = 0;
        bool before = false;
        foreach (string key in (string[])["up", "down", "up"])
        {
            play.host.Controls.Down(key);
            for (int frame = 0; frame < 20; frame++)
            {
                play.Frames();
                bool now = play.game.script.Scr_lock_chk();
                if (now && !before) events++;
                before = now;
                if (frame == 2) play.host.Controls.Up(key);
            }
        }
        Assert.Equal(3, events);                        // onto the plate, off it, and onto it again
    }

    /// <summary>The key that has led him there may still be held while one reads.</summary>
    [Fact]
    public void Whoever_is_sent_back_does_not_go_there_again_at_once()
    {
        using var play = Play.OnField("#####\n#...#\n#...#\n#.@.#\n#####\narea shut yard 1,1 3x1", """
            on enter shut
              "Shut." 「閉鎖中」
              hero walks down 1
            """);
        play.host.Controls.Down("up");
        for (int i = 0; i < 2; i++) play.Frames(30).Press("enter");
        Assert.Equal((2, 2), play.Frames(30).Here);
        play.host.Controls.Up("up");
        play.Frames().Press("up").Until(() => play.game.talk.Shown != null, 10);
    }

    /// <summary>The lesson of the mint: whoever fills the middle pan first can't push the other crate any more.</summary>
    [Fact]
    public void Crates_on_plates_open_doors()
    {
        using var play = Play.OnMap(25, "hall 10,10", "v20=190");
        Assert.True(Shut(5, 6) && Shut(13, 6));
        play.Press("up", 4).Frames(6);
        play.Press("left", 3).Frames(12);
        Assert.Equal((false, true), (Shut(5, 6), Shut(13, 6)));
        play.Press("right", 3).Frames(12);
        play.Press("right", 3).Frames(12);
        Assert.Equal((false, true), (Shut(5, 6), Shut(13, 6)));

        bool Shut(int x, int y) => play.game.hero.chr_hit_chk_sub(play.game.hero.plyIdx, 64 * x, 64 * y) >= 0;
    }

    /// <summary>The washing hall as its sign has it: right, up, right, up, one slide each, and out at the other side.</summary>
    [Fact]
    public void One_slides_across_the_bathhouse()
    {
        const int NextHall = 2;
        using var play = Play.OnMap(27, "wash 5,10", "v20=190");
        FieldCharacter hero = play.Hero;
        foreach (string key in (string[])["right", "up", "right", "up"]) play.Press(key, 4).Frames(45);
        Assert.Equal(NextHall, play.game.map.RoomAt(hero.x, hero.y));
    }

    /// <summary>He comes out of the next door with his back to it. A key that is still held does not lead him in again.</summary>
    [Fact]
    public void Whoever_walks_on_through_a_door_does_not_come_back()
    {
        using var play = Play.OnMap(11, "f1 18,4", "v20=20");
        play.host.Controls.Down("up");
        play.Frames(90);
        Assert.Equal("11 f2 2,6", new Leader(play, Hands.Keys).Place);
        play.host.Controls.Up("up");
        play.Press("up").Frames(40);
        Assert.Equal("11 f1 18,3", new Leader(play, Hands.Keys).Place);
    }

    /// <summary>The first hours: a box in the shrine, the long way through the world, and into the city.</summary>
    [Fact]
    public void He_opens_a_box_and_finds_to_Beigenthal()
    {
        const int Barrel = 4, Open = 114;
        using var play = new Play().ToField().PastScenes();
        play.WalkBefore(3, 12).Press("enter").PastScenes();
        Assert.Equal(Open, play.app.gchr[Barrel].image_num);

        play.ToMap(0, "firwood", "v20=55").WalkTo(40, 54).Press("up", 10);
        play.Until(() => (play.Phase, play.app.scr_hensu[SavedGame.hensu_map]) == (game_phase_field, 1)).Frames(20);
        FieldCharacter hero = play.Hero;
        Assert.Equal((20, 40), play.Here);
    }

    [Fact]
    public void Walking_leaves_no_litter()
    {
        using var play = Play.OnMap(1, "world", "v20=55");
        play.host.Controls.Down("left");
        play.Frames(60);
        Assert.Equal(0, Litter.Of(() => play.Frames()));
    }
}
