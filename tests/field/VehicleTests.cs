namespace Tollmire.Tests.Field;

/// <summary>Vehicles, as long as they are characters on the map.</summary>
public sealed class VehicleTests
{
    const int Ship = 1, Ashore = 27;

    [Fact]
    public void The_hero_boards_the_ship_and_leaves_it_where_he_came()
    {
        using var play = Play.OnMap(0, "", "v20=145");
        GameLib app = play.app;
        FieldCharacter hero = play.Hero, ship = app.gchr[Ship];
        Assert.True(ship.IsPresent);
        var place = (ship.x, ship.y);
        play.game.map.chara_worp(ship.x - 64, ship.y, Facing.Right);
        Assert.True(play.game.script.Scr_event_go_chk_sub(Ship));
        play.Until(() => !play.game.script.Scr_lock_chk());
        Assert.Equal((Ride.Ship, place, false), (app.scr_flg[SavedGame.flg_vehicle], (hero.x, hero.y), ship.IsPresent));

        hero.muki = Facing.Left;
        (app.scr_hensu[SavedGame.hensu_event_kind], app.scr_hensu[SavedGame.hensu_event_request]) = (Ashore, 1);
        play.Frames().Until(() => !play.game.script.Scr_lock_chk());
        Assert.Equal((0, (place.x - 64, place.y)), (app.scr_flg[SavedGame.flg_vehicle], (hero.x, hero.y)));
        Assert.Equal((true, place, Facing.Left), (ship.IsPresent, (ship.x, ship.y), ship.muki));
    }

    /// <summary>By keys alone: aboard the ship, along the coast, which stops it, and ashore again.</summary>
    [Fact]
    public void The_ship_sails_and_lands_at_the_coast()
    {
        using var play = Play.OnMap(0, "dunestrand", "v20=145");
        GameLib app = play.app;
        FieldCharacter hero = play.Hero;
        play.WalkBefore(app.gchr[Ship].x / 64, app.gchr[Ship].y / 64).Press("enter").PastScenes();
        int x = hero.x;
        play.Press("left", 40).Frames(10);
        Assert.Equal((Ride.Ship, x - 5 * 64), (app.scr_flg[SavedGame.flg_vehicle], hero.x));
        play.Press("enter").PastScenes();
        Assert.Equal(Ride.Ship, app.scr_flg[SavedGame.flg_vehicle]);            // that was the open sea
        play.Press("right", 100).Frames(10);
        play.Press("enter").PastScenes();
        Assert.Equal((0, true), (app.scr_flg[SavedGame.flg_vehicle], app.gchr[Ship].IsPresent));
        Assert.True(play.game.map.map_data_get(play.Here.X, play.Here.Y) < play.game.map.atrWlk[TileKind.Wall]);
    }

    /// <summary>At noon a neck comes to lie across the meadows north of Beigenthal. What waited behind it can still be reached from the gate.</summary>
    [Theory]
    [InlineData(Ride.Ship, 253, 45, 49)]
    [InlineData(Ride.Airship, 93, 50, 50)]
    public void Noon_walls_in_no_vehicle(int ride, int place, int x, int y)
    {
        using var play = Play.OnMap(1, "world", $"v21=15 v{place}={64 * x} v{place + 1}={64 * y}");
        Assert.Equal(1, play.app.scr_flg[SavedGame.flg_mud]);
        new Leader(play, Hands.Keys).Do("go city 20,41");
        Assert.Equal(0, play.app.scr_hensu[SavedGame.hensu_map]);
        play.WalkBefore(play.app.scr_hensu[place] / 64, play.app.scr_hensu[place + 1] / 64).Press("enter").PastScenes();
        Assert.Equal(ride, play.app.scr_flg[SavedGame.flg_vehicle]);
    }

    /// <summary>In older games a feather to Beigenthal left her off the shore.</summary>
    [Fact]
    public void The_ship_of_an_older_game_comes_within_reach()
    {
        using var play = Play.OnMap(0, "world 40,55", "v20=145");
        short[] hensu = play.app.scr_hensu;
        (hensu[253], hensu[254]) = (64 * 41, 64 * 50);
        play.SaveAndGoOn().WalkBefore(hensu[253] / 64, hensu[254] / 64).Press("enter").PastScenes();
        Assert.Equal(Ride.Ship, play.app.scr_flg[SavedGame.flg_vehicle]);
    }

    /// <summary>A stream is too narrow for the ship. One that lies in it, as in older games, comes out.</summary>
    [Fact]
    public void The_ship_keeps_out_of_streams()
    {
        const int X = 34, Mouth = 80;
        using var play = Play.OnMap(0, "dunestrand", "v20=145");
        play.WalkBefore(play.app.gchr[Ship].x / 64, play.app.gchr[Ship].y / 64).Press("enter").PastScenes();
        Assert.Equal((X, Mouth), Sail(Mouth + 1, "up"));
        Assert.Equal((X, Mouth + 1), Sail(Mouth - 2, "down"));

        (int, int) Sail(int from, string key)
        {
            play.game.map.chara_worp(64 * X, 64 * from, Facing.Up);
            play.Frames(5).Press(key, 20).Frames(20);
            return play.Here;
        }
    }

    /// <summary>
    /// From the gate of Fountus to the island: over the water and the cabbages,
    /// not through the wood, and down on the path alone. Whoever is there keeps the tub off.
    /// </summary>
    [Theory]
    [InlineData(Hands.Finger)]
    [InlineData(Hands.Keys)]
    [InlineData(Hands.Gamepad)]
    public void The_tub_floats_over_what_lies_low(Hands hands)
    {
        const int Quest = 97, Sister = 10;
        using var play = Play.OnMap(0, "world 117,130", $"v20=195 f{SavedGame.flg_tub_parked}=1 q{Quest}=1");
        GameLib app = play.app;
        var leader = new Leader(play, hands);
        leader.Do("use world 116,131 | go world 123,113");
        Assert.Equal((Ride.Tub, 0), (app.scr_flg[SavedGame.flg_vehicle], app.scr_flg[SavedGame.flg_tub_parked]));
        leader.Do("leave world 123,113");
        Assert.Equal(Ride.Tub, app.scr_flg[SavedGame.flg_vehicle]);             // those were cabbages
        Assert.Null(play.WayTo(112, 127));                                      // a wood
        FieldCharacter sister = app.gchr.First(chr => chr.IsPresent && chr.image_num == Sister && chr.y == 112 * 64);
        Assert.NotEqual(-1, play.game.hero.chr_hit_chk_sub(play.game.hero.plyIdx, sister.x, sister.y));

        leader.Do("go world 123,111 | leave world 123,111");
        Assert.Equal((0, 1), (app.scr_flg[SavedGame.flg_vehicle], app.scr_flg[SavedGame.flg_tub_parked]));
        leader.Do("use world 122,112");
        Assert.Equal(2, app.scr_flg[SavedGame.flg_quests + Quest]);
        play.SaveAndGoOn();
        Assert.Contains(app.gchr, chr => chr is { IsPresent: true, image_num: 173, x: 123 * 64, y: 111 * 64 });
    }

    /// <summary>The other places where nothing else comes down: a front door in the mud of Marone, and a beach inside a reef.</summary>
    [Theory]
    [InlineData(Hands.Finger, 65, 96, "68,95", "70,95", "A front door, number 12.")]
    [InlineData(Hands.Keys, 65, 96, "68,95", "70,95", "A front door, number 12.")]
    [InlineData(Hands.Gamepad, 65, 96, "68,95", "70,95", "A front door, number 12.")]
    [InlineData(Hands.Finger, 139, 94, "139,88", "137,88", "A hollow in the sand")]
    [InlineData(Hands.Keys, 139, 94, "139,88", "137,88", "A hollow in the sand")]
    [InlineData(Hands.Gamepad, 139, 94, "139,88", "137,88", "A hollow in the sand")]
    public void The_tub_alone_gets_there(Hands hands, int fromX, int fromY, string landing, string thing, string words)
    {
        using var play = Play.OnMap(0, "world 117,130", $"v20=195 f{SavedGame.flg_tub_parked}=1");
        var leader = new Leader(play, hands);
        leader.Do("use world 116,131");
        play.game.map.chara_worp(64 * fromX, 64 * fromY, Facing.Down);
        play.Frames(5);
        leader.Do($"go world {landing} | leave world {landing}");
        Assert.Equal(0, play.app.scr_flg[SavedGame.flg_vehicle]);
        bool read = false;
        play.EachFrame = () => read |= play.Seen.Contains(words);
        leader.Do($"use world {thing}");
        Assert.True(read);
    }

    /// <summary>Between a wood and a lake there is a single cell. Whoever got off there would stand in the tub, and could not get in again.</summary>
    [Fact]
    public void Nobody_gets_off_where_he_could_not_step_out()
    {
        using var play = Play.OnMap(0, "world 117,130", $"v20=195 f{SavedGame.flg_tub_parked}=1");
        new Leader(play, Hands.Keys).Do("use world 116,131");
        play.game.map.chara_worp(211 * 64, 72 * 64, Facing.Down);
        play.Frames(5).Press("enter").Frames(60);
        Assert.Equal(Ride.Tub, play.app.scr_flg[SavedGame.flg_vehicle]);
    }

    [Fact]
    public void The_airship_rises_crosses_the_mountains_and_lands_on_grass()
    {
        const int Airship = 4, Height = 96;
        using var play = Play.OnMap(0, "hearken", "v20=190");
        GameLib app = play.app;
        FieldCharacter hero = play.Hero;
        play.WalkBefore(app.gchr[Airship].x / 64, app.gchr[Airship].y / 64).Press("enter").PastScenes().Frames(10);
        Assert.Equal((Ride.Airship, Height), (app.scr_flg[SavedGame.flg_vehicle], play.game.hero.air_ship_ofy));
        play.Press("up", 20).Frames(5);
        play.Press("enter").Frames(30);
        Assert.Equal((Ride.Airship, Height), (app.scr_flg[SavedGame.flg_vehicle], play.game.hero.air_ship_ofy));    // no room among the peaks
        play.host.Controls.Down("left");
        play.Until(() => play.game.hero.ship_btn_ctrl_typ != 0 && hero.OnCell);
        play.host.Controls.Up("left");
        play.Frames(5);
        FieldCharacter area = app.gchr[(Airship + 1)..].First(chr => chr.IsPresent);
        (area.char_type, area.x, area.y) = (CharacterKind.MarkedArea, (short)(hero.x - 1), (short)(hero.y - 1));
        play.Press("enter").Frames(30);
        Assert.Equal((Ride.Airship, Height), (app.scr_flg[SavedGame.flg_vehicle], play.game.hero.air_ship_ofy));    // nor where something would happen
        (area.x, area.y) = (0, 0);
        play.Frames(5).Press("enter").Frames(10).PastScenes().Frames(10);
        Assert.Equal((0, true), (app.scr_flg[SavedGame.flg_vehicle], app.gchr[Airship].IsPresent));
        Assert.Equal(64, Math.Abs(hero.x - app.gchr[Airship].x) + Math.Abs(hero.y - app.gchr[Airship].y));  // he has stepped out
    }

    /// <summary>The air over the bell leads back onto its roof.</summary>
    [Fact]
    public void The_ladder_on_the_bell_leads_into_the_air()
    {
        using var play = Play.OnMap(18, "world", "v20=190");
        play.Press("up", 12).Frames(150);
        Assert.Equal((0, Ride.Airship), (play.app.scr_hensu[SavedGame.hensu_map], play.app.scr_flg[SavedGame.flg_vehicle]));
    }

    /// <summary>High above its shadow: a finger beside it leads it to the side, one that stays on it leads nowhere, and a tap on it lands.</summary>
    [Fact]
    public void A_finger_finds_the_airship_where_it_is_seen()
    {
        const int Airship = 4, Basket = 96, Balloon = 150, Aside = 160;
        using var play = Play.OnMap(0, "hearken", "v20=190");
        play.WalkBefore(play.app.gchr[Airship].x / 64, play.app.gchr[Airship].y / 64).Press("enter").PastScenes().Frames(10);
        var (fromX, fromY) = play.Here;
        var (x, y) = play.OnScreen(fromX, fromY);
        play.TouchDown(x - Aside, y - Basket).Frames(90).TouchUp(x - Aside, y - Basket).Frames(30);
        Assert.InRange(play.Here.X, 0, fromX - 5);
        Assert.InRange(play.Here.Y, fromY - 1, fromY);      // at first it may have been a tap on the ground
        var place = play.Here;
        play.TouchDown(x, y - Balloon).Frames(60).TouchUp(x, y - Balloon);
        Assert.Equal(place, play.Here);
        play.game.map.chara_worp(64 * fromX, 64 * fromY, Facing.Down);
        play.Frames(5).Tap(x, y - Balloon).PastScenes();
        Assert.Equal(0, play.app.scr_flg[SavedGame.flg_vehicle]);
        (x, y) = play.OnScreen(play.app.gchr[Airship].x / 64, play.app.gchr[Airship].y / 64);
        play.Frames(30).Tap(x, y - 64).Frames(60).PastScenes();
        Assert.Equal(Ride.Airship, play.app.scr_flg[SavedGame.flg_vehicle]);
    }
}
