namespace Tollmire.Tests.Field;

/// <summary>Who walks by himself: a spider on its thread, a cart on its track, people in a corridor. And a raft that waits until it is called.</summary>
public sealed class WandererTests
{
    const int Cell = 64, Spider = 169, Cart = 170, Raft = 168;

    static FieldCharacter Figure(Play play, int image) => play.app.gchr.First(chr => chr.image_num == image && chr.IsPresent);

    /// <summary>The column of its room in which somebody is.</summary>
    static float Column(Play play, int image, string room) =>
        (float)Figure(play, image).x / Cell - Play.TextOf(play.app.scr_hensu[SavedGame.hensu_map]).Stop(room).X;

    /// <summary>The thread drops behind whoever crosses it, and is whole again when the spider has been there.</summary>
    [Theory]
    [InlineData(Hands.Finger)]
    [InlineData(Hands.Keys)]
    [InlineData(Hands.Gamepad)]
    public void A_spider_mends_the_way_back(Hands hands)
    {
        using var play = Play.OnMap(15, "choir 17,8", "v20=122");
        var leader = new Leader(play, hands);
        var (x, y) = Play.TextOf(15).OnMap(new("choir", 17, 9));
        bool Holds() => !play.game.map.IsOfKind(play.game.map.map_hit_get(play.game.hero.plyIdx, x, y), TileKind.FirstHole, TileKind.Hole);

        play.Until(() => Column(play, Spider, "choir") > 16).Until(() => Column(play, Spider, "choir") < 15);
        leader.Do("go choir 17,10 | use choir 18,10");
        Assert.Equal("15 choir 17,10", leader.Place);
        play.Until(() => !Holds()).Until(Holds).Until(() => Column(play, Spider, "choir") < 15);
        leader.Do("go choir 17,8");
        Assert.Equal("15 choir 17,8", leader.Place);
    }

    /// <summary>The finger may say so at any moment: the hero waits until the spider has gone by.</summary>
    [Fact]
    public void A_tap_leads_over_the_thread_when_it_is_free()
    {
        using var play = Play.OnMap(15, "choir 17,8", "v20=122");
        play.Until(() => Column(play, Spider, "choir") > 16.5f);
        var (x, y) = Play.TextOf(15).OnMap(new("choir", 17, 10));
        var (screenX, screenY) = play.OnScreen(x, y);
        play.Tap(screenX, screenY).Until(() => play.Here == (x, y), 200);
    }

    /// <summary>Whoever stands on the track is taken along to where he came in. From niche to niche one gets to the brake.</summary>
    [Theory]
    [InlineData(Hands.Finger)]
    [InlineData(Hands.Keys)]
    [InlineData(Hands.Gamepad)]
    public void A_cart_comes_again_until_somebody_brakes_it(Hands hands)
    {
        const int Fragment = 25;
        using var play = Play.OnMap(13, "siding 3,6", "v20=88");
        var leader = new Leader(play, hands);
        int before = play.game.party.get_have_item_num(Fragment, 0);
        leader.Do("go siding 6,4");
        play.Until(() => play.game.script.Scr_lock_chk());
        leader.Do("");
        Assert.Equal("13 siding 3,6", leader.Place);

        foreach (int niche in (int[])[9, 15, 20])
        {
            play.Until(() => Column(play, Cart, "siding") > niche).Until(() => Column(play, Cart, "siding") < Math.Max(niche - 7, 3));
            leader.Do($"go siding {niche},5");
        }
        leader.Do("use siding 21,6");
        Assert.Equal((before + 1, 21), (play.game.party.get_have_item_num(Fragment, 0), (int)Column(play, Cart, "siding")));
        int stands = Figure(play, Cart).x;
        Assert.Equal(stands, Figure(play.Frames(60), Cart).x);
    }

    /// <summary>It lies on the far shore until the lever is pulled. In a saved game it is on its way still.</summary>
    [Theory]
    [InlineData(Hands.Finger)]
    [InlineData(Hands.Keys)]
    [InlineData(Hands.Gamepad)]
    public void A_raft_comes_when_it_is_called(Hands hands)
    {
        const int Teardrop = 18;
        using var play = Play.OnMap(21, "front 12,14", "v22=10");
        var leader = new Leader(play, hands);
        int before = play.game.party.get_have_item_num(Teardrop, 0);
        Assert.Equal(3, Column(play.Frames(120), Raft, "front"));
        leader.Do("use front 11,13");
        play.Until(() => Column(play, Raft, "front") > 6).SaveAndGoOn();
        Assert.InRange(Column(play, Raft, "front"), 6, 11);

        leader.Do("go front 12,16");
        play.Until(() => Column(play, Raft, "front") == 11);
        leader.Do("go front 11,16");
        play.Until(() => Column(play, Raft, "front") == 3);
        leader.Do("go front 2,16 | go front 2,15 | use front 1,15");
        Assert.Equal(before + 2, play.game.party.get_have_item_num(Teardrop, 0));
    }

    /// <summary>
    /// A scene that leaves the hero where he is takes place once, and then he is a wall to whoever has spoken: nobody has to listen for ever.
    /// </summary>
    [Theory]
    [InlineData("patrols", 2, true)]
    [InlineData("returns", 2, true)]
    [InlineData("leaves", 1, false)]
    [InlineData("bursts", 1, false)]
    public void Whoever_has_spoken_goes_his_way(string walks, int scenes, bool comesAgain)
    {
        using var play = Play.OnField($"""
            ##########
            #..@.....#
            ##########
            person anna 20 yard 6,1 left faint 50 {walks}
            """, "anna is woman\non talk anna\n  anna \"Oh.\" 「あ。」");
        FieldCharacter anna = play.app.gchr[3];
        int heard = 0, free = 0;
        while (free < 110)
        {
            play.Until(() => play.game.script.Scr_lock_chk() || ++free >= 110);
            if (free >= 110) break;
            heard++;
            while (play.game.script.Scr_lock_chk()) play.Press("enter", 1);
        }
        Assert.Equal((scenes, comesAgain), (heard, anna.IsPresent));
        if (comesAgain) Assert.Equal(50, play.Until(() => anna.alpha > 0 && !anna.Plays).app.gchr[3].alpha);
    }

    /// <summary>With a step begun at the same moment, too, when the cell between them still looks free to both.</summary>
    [Theory]
    [InlineData("returns")]
    [InlineData("patrols")]
    public void Nobody_runs_through_him(string walks)
    {
        const int BothStep = 4;
        using var play = Play.OnField($"""
            ##################
            #@...............#
            ##################
            person anna 20 yard 15,1 left {walks}
            """, "anna is woman\non talk anna\n  anna \"Oh.\" 「あ。」");
        play.Frames(BothStep).host.Controls.Down("right");
        play.Until(() => play.game.script.Scr_lock_chk(), 100);
        Assert.True(Figure(play, 20).x - play.Hero.x >= Cell);
    }

    /// <summary>One can speak to him when he is there, not over an empty cell.</summary>
    [Fact]
    public void Nobody_speaks_to_him_from_afar()
    {
        using var play = Play.OnField("""
            ############
            #@.........#
            ############
            person anna 20 yard 9,1 left patrols
            """, "anna is woman\non talk anna\n  anna \"Oh.\" 「あ。」");
        play.Press("right", 1).Until(() => Figure(play, 20).x - play.Hero.x < 2 * Cell).Press("enter", 1).Until(() => play.game.talk.Shown != null);
        Assert.Equal(Cell, Figure(play, 20).x - play.Hero.x);
    }

    [Fact]
    public void People_look_as_their_map_says()
    {
        using var play = Play.OnField("""
            ##########
            #@.......#
            #........#
            ##########
            person a 20 yard 2,2 faint 40
            thing b 148 yard 3,2 turned right mirrored
            person c 20 yard 4,2 glimpsed
            person d 20 yard 5,2 left posed still
            thing e 137 yard 6,2 blinks
            """);
        Assert.Equal([(40, 0), (100, 5), (100, 0), (100, 0), (100, 0)], play.app.gchr[3..8].Select(chr => (chr.alpha, chr.ang)));
        Assert.Equal([CharacterMark.None, CharacterMark.None, CharacterMark.SeenFromNear,
            CharacterMark.KeepsFacing | CharacterMark.TurnsInScenes | CharacterMark.Still, CharacterMark.Blinks],
            play.app.gchr[3..8].Select(chr => chr.flg & ~CharacterMark.Alive));
    }
}
