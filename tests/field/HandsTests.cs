using Tollmire.Content.Maps;

namespace Tollmire.Tests.Field;

/// <summary>What the hero lifts, carries and throws.</summary>
public sealed class HandsTests
{
    const string Yard = """
        ############
        #@..=..#.###
        #......#...#
        #..O...#...#
        ############
        thing crate 161 yard 1,2 lift 2
        thing plate 143 yard 5,1 flat holds-down open
        thing gate 140 yard 8,2 if no open
        person talker 5 yard 6,3
        """;
    const string Scenes = "on talk talker\n  \"Strong.\" 「力持ち」";

    static FieldCharacter Crate(Play play) => play.app.gchr.First(chr => chr.CanBeLifted);

    static (int, int) At(FieldCharacter chr) => (chr.x / 64, chr.y / 64);

    static bool GateIsOpen(Play play) => !play.app.gchr.Any(chr => chr is { image_num: 140, IsPresent: true });

    static void Tap(Play play, int x, int y)
    {
        var (screenX, screenY) = play.OnScreen(x, y);
        play.Tap(screenX, screenY).Frames(25);
    }

    /// <summary>He goes somewhere, and on to the next cell on the right.</summary>
    static void GoRight(Play play, string key, int x, int y)
    {
        if (key != "tap") play.WalkTo(x, y).Press("right", 1).Frames(6);
        else
        {
            Tap(play, x, y);
            Tap(play, x + 1, y);
        }
    }

    static void Decide(Play play, string key)
    {
        if (key == "tap") play.TapHands();
        else play.Press(key);
        play.Frames(15);
    }

    static Play LiftIt(Play play) => play.Press("down", 1).Press("enter", 1).Frames(12);

    /// <summary>Keys, gamepad and finger do the same. What he carries is in nobody's way, and plates feel it come and go.</summary>
    [Theory]
    [InlineData("enter", "escape")]
    [InlineData("pad a", "pad b")]
    [InlineData("tap", "tap")]
    public void He_lifts_a_crate_throws_it_and_puts_it_down(string decide, string back)
    {
        using var play = Play.OnField(Yard, Scenes);
        FieldCharacter crate = Crate(play);
        if (decide == "tap") Tap(play, 1, 2);
        else Decide(play.Press("down", 1), decide);
        Assert.Equal((true, 55, (1, 1)), (play.game.hero.Carries, crate.Height, At(crate)));

        GoRight(play, decide, 1, 2);
        Assert.Equal(((2, 2), (2, 2)), (At(crate), play.Here));
        GoRight(play, decide, 1, 1);
        Decide(play, decide);
        Assert.Equal(((5, 1), 0, true), (At(crate), crate.Height, GateIsOpen(play)));

        if (decide == "tap") Tap(play, 5, 1);
        else Decide(play.WalkBefore(5, 1), decide);
        Assert.Equal((true, false), (play.game.hero.Carries, GateIsOpen(play)));

        GoRight(play, decide, 1, 3);
        if (back == "tap") Tap(play, play.Here.X, play.Here.Y);
        else play.Press(back).Frames(15);
        Assert.Equal((false, (1, 2), false), (play.game.hero.Carries, At(crate), play.game.menu.Top != null));      // out of the hole, back to its place
    }

    /// <summary>Talking comes first, and a throw needs room.</summary>
    [Fact]
    public void With_full_hands_he_still_talks()
    {
        using var play = Play.OnField(Yard, Scenes);
        LiftIt(play).WalkBefore(6, 3).Press("enter", 1).Frames(40);
        Assert.Contains("Strong.", play.Seen);
        play.PastScenes().Press("enter", 1);
        Assert.True(play.PastScenes().game.hero.Carries);
        play.WalkTo(1, 1).Press("up", 1).Press("enter", 1).Press("escape").Frames(10);
        Assert.True(play.game.hero.Carries);
    }

    /// <summary>With something on his head he pushes nothing. What he has thrown lies there in the game that saves itself, too.</summary>
    [Fact]
    public void Full_hands_push_nothing_and_a_throw_is_kept()
    {
        using var play = Play.OnField(Yard + "\nthing stone 127 yard 3,2 push", Scenes);
        FieldCharacter stone = play.app.gchr.First(chr => chr.char_type == CharacterKind.Block);
        LiftIt(play).WalkTo(2, 2).Press("right", 12).Frames(10);
        Assert.Equal((3, 2), At(stone));
        play.WalkTo(2, 1).Press("right", 1).Frames(30).Press("enter", 1).Frames(60);
        var thrown = At(Crate(play));
        Assert.NotEqual((2, 1), thrown);
        Assert.True(play.game.title.GoOnWith(Tollmire.App.AppFrame.AutomaticSlot));
        play.Frames().Until(() => play.Phase == game_phase_field).Frames(5);
        Assert.Equal(thrown, At(Crate(play)));
    }

    /// <summary>Where he comes out somebody has left a crate: that keeps nobody from going on.</summary>
    [Fact]
    public void He_takes_it_through_doors()
    {
        using var play = Play.OnField("""
            #######
            #@..#.#
            #...#.#
            #.###.#
            #######
            thing crate 161 yard 1,2 lift 2
            thing other 161 yard 5,2 lift 2
            door yard 3,1 up <> yard 5,1 down
            """);
        LiftIt(play).WalkTo(2, 1).Press("right", 6).Until(() => play.Here == (5, 2), 100);
        Assert.Equal((true, (5, 2)), (play.game.hero.Carries, At(Crate(play))));
        play.Frames(20).WalkTo(5, 3).Press("up", 1).Press("escape").Frames(10);
        Assert.True(play.game.hero.Carries);        // there is no room
    }

    /// <summary>Every place of the game that asks for hands or feet, with a finger alone, with keys alone and with a gamepad alone.</summary>
    [Theory]
    [InlineData("a crate behind a fence", 2, "village 28,11", "v20=30", "use village 28,12 | face village 29,11 | throw | use village 28,13", "village 28,13")]
    [InlineData("a keg, a wall, a floor that comes", 13, "works 31,10", "v20=85", """
        use works 31,11 | go works 29,9 | go works 29,10 | throw | go works 29,16 | use works 30,16 |
        go works 28,16 | use works 28,17 | go works 26,16 | go works 26,17 | face works 25,17 | throw | use works 20,16
        """, "works 30,16 | works 20,16")]
    [InlineData("a web that holds for a step", 15, "choir 10,4", "v20=122", "go choir 5,4 | use choir 4,4 | go choir 5,7", "choir 4,4")]
    [InlineData("a ledge that catches one", 15, "choir 11,4", "v20=122", "down choir 13,4 | use gate 21,19 | down gate 20,21 | go gate 13,22", "gate 21,19")]
    public void Each_place_can_be_solved(string what, int map, string at, string moment, string deeds, string boxes)
    {
        MapText text = Play.TextOf(map);
        foreach (Hands hands in Enum.GetValues<Hands>())
        {
            using var play = Play.OnMap(map, at, moment);
            new Leader(play, hands).Do(deeds.ReplaceLineEndings(""));
            foreach (string box in boxes.Split(" | "))
                Assert.True(play.app.gchr.Any(chr => (chr.flg & CharacterMark.HasNoEvents) != 0 && $"{text.CellAt(chr.x / 64, chr.y / 64)}" == box),
                    $"{what}, {hands}: the box at {box} is shut");
        }
    }

    /// <summary>Whoever sits down in the tent is rested; only its front lets him in.</summary>
    [Fact]
    public void A_tent_is_entered_from_the_front()
    {
        foreach (Hands hands in Enum.GetValues<Hands>())
        {
            using var play = Play.OnMap(12, "first 18,10", "v20=45");
            int Strength() => play.game.party.chr_para_get(0, Tollmire.Party.Parameter.Hp);
            int full = Strength();
            play.game.party.party_dmg(-1, 50);
            Assert.InRange(Strength(), 1, full - 1);
            var back = play.Here;
            play.Press("down", 10).Frames(5);
            Assert.Equal(back, play.Here);
            new Leader(play, hands).Do("go first 18,13");
            Assert.Equal(full, Strength());
        }
    }

    /// <summary>A keg that is put down lies there. One that was thrown is gone with the wall, in a saved game, too, until the map is entered anew.</summary>
    [Fact]
    public void A_keg_bursts_where_it_was_thrown()
    {
        const int Keg = 109, Wall = 110;
        using var play = Play.OnMap(13, "works 31,10", "v20=85");
        (int, int) Left() => (Count(Keg), Count(Wall));
        int Count(int image) => play.app.gchr.Count(chr => chr.IsPresent && chr.image_num == image);
        var leader = new Leader(play, Hands.Keys);
        leader.Do("use works 31,11 | go works 29,9 | go works 29,10 | drop");
        Assert.Equal((2, 1), Left());
        leader.Do("use works 29,11 | throw");
        Assert.Equal((1, 0), Left());
        play.SaveAndGoOn();
        Assert.Equal((1, 0), Left());
        play.ReloadMap();
        Assert.Equal((2, 1), Left());
    }

    /// <summary>Some webs last, and some hold him up.</summary>
    [Theory]
    [InlineData(1, 0, 6)]
    [InlineData(1, 1, 4)]
    [InlineData(2, 0, 6)]
    public void A_web_carries_him_over_a_pit(int kind, int sticky, int reached)
    {
        using var play = Play.OnField("##########\n#@OOOO...#\n##########");
        play.game.data.cobweb_data_tbl = [[play.app.scr_hensu[SavedGame.hensu_map], kind, sticky, 2, 1, 4, 1]];
        play.ReloadMap();
        play.Press("right", 20).Frames(10);
        Assert.Equal((reached, 1), play.Here);
        play.Frames(60).Press("left", 3).Frames(30);
        Assert.Equal(kind == 1, play.Here.X == reached - 1);
    }

    /// <summary>Behind him the web drops, and nobody stands in the air.</summary>
    [Fact]
    public void The_others_hurry_over_a_web()
    {
        using var play = Play.OnField("##########\n#@..OO...#\n##########");
        play.game.data.cobweb_data_tbl = [[play.app.scr_hensu[SavedGame.hensu_map], 2, 0, 4, 1, 2, 1]];
        play.ReloadMap();
        play.game.script.scr_flg_set(SavedGame.flg_followers, 1);
        play.WalkTo(6, 1).Frames(60);
        Assert.All(play.game.chars.fairy, each => Assert.Equal(6 * 64, each.x));
        play.WalkTo(8, 1).Frames(10);
        Assert.Equal([7 * 64, 6 * 64, 6 * 64], play.game.chars.fairy.Select(each => (int)each.x));
    }

    /// <summary>Nor does anybody stay on a wall over which the hero has hopped.</summary>
    [Fact]
    public void The_others_come_down_a_ledge()
    {
        using var play = Play.OnMap(15, "gate 20,19", "v20=122");
        play.game.script.scr_flg_set(SavedGame.flg_followers, 1);
        new Leader(play, Hands.Keys).Do("down gate 20,21");
        play.Frames(20);
        Assert.All(play.game.chars.fairy, each => Assert.InRange(each.y, 21 * 64, play.Hero.y));
    }

    /// <summary>Who has a crate on his head can't fight: monsters that bar his way turn aside.</summary>
    [Fact]
    public void With_full_hands_he_drives_monsters_away()
    {
        const int TurnsBack = 11, Anna = 4;
        using var play = Play.OnField("#######\n#@....#\n#.....#\n#######\nthing crate 161 yard 1,2 lift 2\nperson anna 5 yard 3,1");
        LiftIt(play);
        FieldCharacter anna = play.app.gchr[Anna];
        (anna.char_type, anna.move_type, anna.move_muki, anna.spd) = (CharacterKind.Monster, TurnsBack, Facing.Left, 16);
        play.Press("right", 40);
        Assert.InRange(play.Here.X, 3, 5);
    }

    /// <summary>Battles, a saved game and a killed one leave it on his head. Other maps are for free hands.</summary>
    [Fact]
    public void What_he_carries_stays_with_him_on_the_map()
    {
        using var folder = new TemporaryFolder();
        using (var play = new Play(saves: folder.Path).ToTitle().ToMap(2, "village 28,11", "v20=30"))
        {
            new Leader(play, Hands.Keys).Do("use village 28,12 | go village 28,10");
            play.Meet(0).Tell();
            play.Until(() => play.Phase == game_phase_field).Frames(20);
            Assert.Equal((true, play.Here), (play.game.hero.Carries, At(Crate(play))));
            play.WalkTo(play.Here.X, play.Here.Y - 1).Frames(30);
        }
        using var again = new Play(saves: folder.Path).ToTitle().Tap(104, 324);
        again.Until(() => again.Phase == game_phase_field).Frames(20);
        Assert.Equal((true, 55, again.Here), (again.game.hero.Carries, Crate(again).Height, At(Crate(again))));
        again.WalkTo(14, 24).Press("down", 8).Frames(10);
        Assert.NotEqual(0, again.game.script.dialogFlg);
        again.Press("enter").Frames(10).WalkTo(14, 22).Press("escape").Frames(10);
        Assert.Equal((2, false), (again.app.scr_hensu[SavedGame.hensu_map], again.game.hero.Carries));
        again.WalkTo(14, 24).Press("down", 8).Until(() => again.app.scr_hensu[SavedGame.hensu_map] == 0, 200);
    }
}
