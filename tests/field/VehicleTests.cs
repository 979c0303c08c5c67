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
        play.Frames(5).Press("enter").Frames(10).PastScenes().Frames(10);
        Assert.Equal((0, true), (app.scr_flg[SavedGame.flg_vehicle], app.gchr[Airship].IsPresent));
        Assert.Equal(64, Math.Abs(hero.x - app.gchr[Airship].x) + Math.Abs(hero.y - app.gchr[Airship].y));  // he has stepped out
    }
}
