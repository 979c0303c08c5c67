using Tollmire.Tests.Battle;

namespace Tollmire.Tests.Field;

/// <summary>Two heroes in one room.</summary>
public sealed class PairTests
{
    const int State = SavedGame.hensu_ply_state, Led = 3701, Together = 0x82, Cell = 64;

    static Play Yard(string things = "") => Play.OnField($"""
        #######
        #@..O.#
        #....##
        #######
        partner yard 1,2
        {things}
        """);

    static (float, float) At(Play play, int num) => (play.app.gchr[num].x / (float)Cell, play.app.gchr[num].y / (float)Cell);

    /// <summary>The one who is led, and the other.</summary>
    static string Both(Play play) => $"{At(play, play.game.hero.plyIdx)} {At(play, 1 - play.game.hero.plyIdx)}";

    static Play Go(Play play, string keys)
    {
        foreach (string key in keys.Split(' ')) play.Press(key, 3).Frames(10);
        return play;
    }

    [Fact]
    public void A_script_chooses_whom_the_player_leads()
    {
        using var play = Yard();
        Go(play, "right p");
        play.app.scr_hensu[Led] = 1;
        Go(play, "down");
        Assert.Equal((1, "(1, 2) (2, 1)"), (play.game.hero.plyIdx, Both(play)));
        play.app.scr_hensu[Led] = 0;
        Go(play, "right");
        Assert.Equal("(3, 1) (1, 2)", Both(play));
    }

    /// <summary>A door of the Toll House waits for an elf. Sorrel steps forward, although Teasel stands first in her team, and it opens at once.</summary>
    [Fact]
    public void Whoever_is_asked_for_steps_forward()
    {
        const int Sorrel = 1;
        using var play = Play.OnMap(21, "first 13,16", "v22=7");
        var party = play.game.party;
        if (party.get_party_main_chr(0) == Sorrel) party.TakeNextTeam();
        Span<short> team = party.PlacesOf(party.TeamOf(Sorrel));
        (team[0], team[1]) = (team[1], team[0]);
        int doors = Doors();
        play.Press("up", 10).Until(() => play.game.talk.question.IsOpen).Frames(10).Press("enter").PastScenes();
        Assert.Equal((Sorrel, doors - 1), (party.get_party_main_chr(0), Doors()));

        int Doors() => play.app.gchr.Count(chr => chr.IsPresent && chr.image_num is >= 153 and <= 155);
    }

    /// <summary>Each goes as far as he can, and they are no walls to each other.</summary>
    [Fact]
    public void Both_take_the_same_steps()
    {
        using var play = Yard();
        play.app.scr_hensu[State] = Together;
        (play.app.gchr[1].x, play.app.gchr[1].y) = (play.app.gchr[1].object_x, play.app.gchr[1].object_y) = (2 * Cell, 2 * Cell);
        string way = "";
        foreach (string key in (string[])["right", "right", "up", "down", "left"]) way += Both(Go(play, key)) + " ";
        Assert.Equal("(2, 1) (3, 2) (3, 1) (4, 2) (3, 1) (4, 2) (3, 2) (4, 2) (2, 2) (3, 2) ", way);
    }

    /// <summary>
    /// He comes out behind the hero and goes in his steps; he waits, in the way like anybody else; and he comes along again from where he stands.
    /// </summary>
    [Fact]
    public void He_follows_waits_and_comes_along()
    {
        using var play = Yard();
        Assert.Equal("(1, 1) (1, 1)", Both(play));
        Assert.Equal("(2, 1) (1, 1)", Both(Go(play, "right")));
        Assert.Equal("(2, 2) (2, 1)", Both(Go(play, "down")));
        Assert.Equal("(2, 1) (2, 2)", Both(Go(play, "up")));                // past him
        Assert.Equal("(2, 1) (2, 2)", Both(Go(play, "p down")));            // not past him
        Assert.Equal("(3, 1) (2, 2)", Both(Go(play, "right p")));           // too far away to call him
        Assert.Equal("(2, 1) (2, 2)", Both(Go(play, "left p")));
        Assert.Equal("(1, 1) (2, 1)", Both(Go(play, "left")));
    }

    /// <summary>Both are in one cell behind a door. A tap leads out of it in half steps.</summary>
    [Fact]
    public void One_gets_out_of_the_cell_where_the_other_waits()
    {
        using var play = Yard();
        Go(play, "p");
        var (x, y) = play.OnScreen(3, 2);
        play.Tap(x, y).Frames(40);
        Assert.Equal("(3, 2) (1, 1)", Both(play));
        (x, y) = play.OnScreen(1, 1);
        play.Tap(x, y).Frames(40);                                          // a tap on him who waits leads him
        Assert.Equal("(1, 1) (3, 2)", Both(play));
    }

    /// <summary>The planks are there as long as somebody stands on the plate. Out of the hole he comes back to his friend.</summary>
    [Fact]
    public void Nobody_waits_in_the_air()
    {
        using var play = Play.OnField("""
            #######
            #@.O..#
            #.#####
            #######
            partner yard 1,1
            thing plate 143 yard 1,2 flat holds-down weight
            thing planks 157 yard 3,1 floor if weight
            """);
        Go(play, "down p l right right l");
        Assert.Equal("(1, 2) (3, 1)", Both(play));
        Go(play, "up").Frames(20);
        Assert.Equal(("(1, 1) (1, 1)", 0), (Both(play), play.app.scr_hensu[State]));
    }

    [Fact]
    public void One_of_two_views_follows_whoever_is_led()
    {
        const int Anna = 3;
        using var play = Yard("person anna 5 yard 4,2");
        Go(play, "right p");
        play.game.map.ShowViews(Anna, 0);
        Go(play, "l");
        Assert.Equal([Anna, 1], play.game.map.v2_scr.Select(view => view.chr));
    }

    [Fact]
    public void Belts_carry_whoever_is_led()
    {
        using var play = Play.OnField("""
            #######
            #@>>..#
            #.....#
            #######
            partner yard 1,2
            """);
        Go(play, "down p l right").Frames(20);
        Assert.Equal("(4, 1) (1, 2)", Both(play));
    }

    /// <summary>A gate that falls shut over somebody lets him out, on both sides.</summary>
    [Theory]
    [InlineData("keys")]
    [InlineData("finger")]
    public void Nobody_is_caught_in_a_gate(string hands)
    {
        using var play = Play.OnField("""
            #######
            #@....#
            #.#####
            #######
            partner yard 1,2
            thing plate 143 yard 1,2 flat holds-down weight
            thing gate 140 yard 3,1 if no weight
            """);
        Go(play, "down p l right right");
        Assert.Equal("(3, 1) (1, 2)", Both(play));
        Go(play, "l up l");                                                 // the plate is free, and he stands in the gate
        Assert.Equal("(3, 1) (1, 1)", Both(play));
        var (x, y) = play.OnScreen(5, 1);
        if (hands == "keys") Go(play, "right right");
        else play.Tap(x, y).Frames(40);
        Assert.Equal("(5, 1) (1, 1)", Both(play));
        Assert.Equal("(4, 1) (1, 1)", Both(Go(play, "left left")));         // shut is shut
    }

    /// <summary>Whoever falls is where he came in, and so is the other.</summary>
    [Fact]
    public void A_fall_brings_both_together()
    {
        using var play = Yard();
        Go(play, "right p l l right");
        play.Press("right", 18).Frames(40);
        Assert.Equal((1, 1), At(play, play.game.hero.plyIdx));
        Assert.Equal("(2, 1) (1, 1)", Both(Go(play, "right")));
    }

    /// <summary>He is thrown over a pit, and the player goes on with him there. Out of one he comes back, and whoever is put down waits.</summary>
    [Theory]
    [InlineData("right enter", "(5, 1) (3, 1)", 2)]
    [InlineData("right enter", "(3, 1) (5, 1)", 2, 16)]                     // a script leaves the lead to whoever throws
    [InlineData("down right enter", "(3, 2) (3, 2)", 0)]
    [InlineData("left escape", "(2, 1) (1, 1)", 2)]
    public void One_lifts_the_other(string keys, string both, int state, short mark = 0)
    {
        using var play = Play.OnField("""
            ########
            #@..O..#
            #...OO.#
            ########
            partner yard 1,1
            """);
        Go(play, "right right p left enter");
        Assert.Equal(("(3, 1) (3, 1)", 4), (Both(play), play.app.scr_hensu[State]));
        play.app.scr_hensu[State] |= mark;
        Go(play, keys);
        play.Frames(20);
        Assert.Equal((both, state), (Both(play), play.app.scr_hensu[State]));
    }

    /// <summary>A finger has the round button for it, as soon as they look at each other.</summary>
    [Theory]
    [InlineData(Hands.Gamepad)]
    [InlineData(Hands.Finger)]
    public void Each_kind_of_hands_can_lift_and_throw(Hands hands)
    {
        using var play = Play.OnMap(25, "assay 6,9", "v20=118");
        var leader = new Leader(play, hands);
        leader.Do("go assay 6,10 | go assay 8,10 | wait | throw");
        Assert.Equal((4, 0), (play.app.scr_hensu[State], play.game.hero.plyIdx));
        leader.Do("throw");
        Assert.Equal((2, 1), (play.app.scr_hensu[State], play.game.hero.plyIdx));
        Assert.Equal("(80, 46) (82, 46)", Both(play));
    }

    /// <summary>A script has left the other one on another map. Whoever changes goes there, and back.</summary>
    [Fact]
    public void The_other_can_wait_on_another_map()
    {
        const int Mine = 13, WaitsX = 3714, WaitsY = 3716, WaitsOn = 3730;
        using var play = Play.OnMap(25, "assay 6,9", "v20=118");
        short[] hensu = play.app.scr_hensu;
        Go(play, "down down p l");
        int team = play.game.party.get_party_main_chr(0), waits = 1 - play.game.hero.plyIdx;
        var here = play.Here;
        (hensu[WaitsX + waits], hensu[WaitsY + waits], hensu[WaitsOn + waits]) = (10 * Cell, 10 * Cell, 4 * Mine);
        foreach (var (map, x, y) in (ReadOnlySpan<(int, int, int)>)[(Mine, 10, 10), (25, here.X, here.Y), (Mine, 10, 10)])
        {
            play.Press("l").Frames(5).Until(() => play.Phase == game_phase_field).PastScenes();
            Assert.Equal((map, (x, y)), (hensu[SavedGame.hensu_map], play.Here));
            Assert.Equal(map == 25, team == play.game.party.get_party_main_chr(0));
        }
        play.ToMap(25, "assay 6,9", "v20=118");
        Assert.Equal(0, hensu[State]);
    }

    /// <summary>With his friend on his head he passes every way, and a saved game goes on like that.</summary>
    [Fact]
    public void A_friend_is_carried_out()
    {
        using var saves = new TemporaryFolder();
        using (Play play = new Play(saves: saves.Path).ToTitle().ToMap(25, "assay 6,9", "v20=118"))
        {
            new Leader(play, Hands.Keys).Do("go assay 6,10 | wait");
            Go(play, "up enter right");
            Assert.Equal(4, play.app.scr_hensu[State]);
            play.Frames(30);
        }
        using (Play play = new Play(saves: saves.Path).ToTitle().Tap(102, 324))
        {
            play.Until(() => play.Phase == game_phase_field).Frames(20);
            Assert.Equal((4, "(81, 46) (81, 46)"), (play.app.scr_hensu[State], Both(play)));
            var leader = new Leader(play, Hands.Keys);
            leader.Do("go assay 7,8");
            Assert.Equal(("25 hall 15,11", 0, -1), (leader.Place, play.app.scr_hensu[State], play.game.hero.ply_act_num));
            leader.Do("go hall 15,10 | go assay 7,10");
            Assert.Equal("(81, 46) (81, 45)", Both(play));
        }
    }

    /// <summary>The assay of the mint asks for two: each holds the door for the other. Upstairs tea is ready, and one cup of it is for the weigher.</summary>
    [Theory]
    [InlineData(Hands.Keys)]
    [InlineData(Hands.Gamepad)]
    [InlineData(Hands.Finger)]
    public void The_assay_is_solved(Hands hands)
    {
        using var play = Play.OnMap(25, "assay 6,9", "v20=118");
        var leader = new Leader(play, hands);
        leader.Do("go assay 3,10 | wait | change | go assay 8,4 | change | go assay 5,4 | use assay 6,4");
        leader.Do("go assay 4,10 | use assay 5,9");
        const int HighEther = 11;
        Assert.Equal(2, play.game.party.get_have_item_num(HighEther, 0));
        leader.Do("go assay 6,8");
        Assert.Equal("25 hall 14,11", leader.Place);
        Assert.Equal(0, play.app.scr_hensu[State]);
    }

    /// <summary>Whatever comes between, both stand where they stood, and the same one leads.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Nothing_moves_the_one_who_waits(bool second)
    {
        using var saves = new TemporaryFolder();
        string before;
        using (Play play = new Play(saves: saves.Path).ToTitle().ToMap(25, "assay 6,9", "v20=118"))
        {
            new Leader(play, Hands.Keys).Do("go assay 3,10 | wait | change | go assay 9,6" + (second ? "" : " | change"));
            before = Now(play);
            play.Press("f1").Frames(10).Press("escape").Frames(10);
            Assert.Equal(before, Now(play));
            Fight(play);
            Assert.Equal(before, Now(play));
            play.Press("r").Frames(10).Tap(360, 250).Frames(5).Tap(360, 234).Frames(5).Tap(360, 240).Frames(10);
        }
        foreach (string way in (string[])["continue", "load"])
        {
            using Play play = new Play(saves: saves.Path).ToTitle();        // the last one was not ended by the player
            if (way == "load") play.Tap(592, 324).Frames(20).Tap(360, 250).Frames(5).Tap(360, 234);
            else play.Tap(102, 324);
            play.Until(() => play.Phase == game_phase_field).Frames(20);
            Assert.Equal(before, Now(play));
            new Leader(play, Hands.Keys).Do(second ? "go assay 9,8" : "change | go assay 9,8");       // the gate is still open
            play.Press("l").Frames(20);
        }
    }

    static void Fight(Play play)
    {
        play.app.scr_hensu[SavedGame.hensu_battle_group] = 0;
        play.game.sys.GoTo(game_phase_battle_setup);
        play.ToSides();
        play.app.fight.btl_auto_flg_keep = true;
        for (int idx = 0; idx < play.app.fight.btl_chr_max; idx++)
            play.app.btl_chr[idx].hp = play.app.btl_chr[idx].hp_write = play.app.btl_chr[idx].hp_max = play.app.fight.IsEnemy(idx) ? 1 : 100_000;
        play.ToTheEnd().Until(() => play.Phase == game_phase_field).Frames(20);
    }

    /// <summary>Where both are, which of them is led, by whom, and whether the right gate stands open.</summary>
    static string Now(Play play) =>
        $"{play.game.hero.plyIdx} {Both(play)} {play.game.party.get_party_main_chr(0)} {play.game.hero.HeroOfOther} "
        + $"{play.game.hero.chr_hit_chk_sub(play.game.hero.plyIdx, 83 * Cell, 43 * Cell)}";

    /// <summary>In the menu, too: else the two would become other people where they stand.</summary>
    [Fact]
    public void The_menus_button_for_teams_leads_the_one_who_waits()
    {
        using var play = Play.OnMap(25, "assay 6,9", "v20=118");
        new Leader(play, Hands.Keys).Do("go assay 5,10 | wait | go assay 4,10");
        string before = Both(play);
        int hero = play.game.party.get_party_main_chr(0), other = play.game.hero.HeroOfOther;
        play.Press("f1").Frames(10).Tap(120, 326).Frames(5).Press("escape").Frames(10);
        Assert.Equal((other, hero), (play.game.party.get_party_main_chr(0), play.game.hero.HeroOfOther));
        Assert.Equal(string.Join(' ', before.Split(") ").Reverse().Select(each => each.TrimEnd(')') + ")")), Both(play));
    }
}
