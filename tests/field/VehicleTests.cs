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
        FieldCharacter hero = app.gchr[app.plyIdx], ship = app.gchr[Ship];
        Assert.True(ship.IsPresent);
        var place = (ship.x, ship.y);
        play.game.map.chara_worp(ship.x - 64, ship.y, Facing.Right);
        Assert.True(play.game.script.Scr_event_go_chk_sub(Ship, 0));
        play.Until(() => !play.game.script.Scr_lock_chk());
        Assert.Equal((Ride.Ship, place, false), (app.scr_flg[SavedGame.ride_state], (hero.x, hero.y), ship.IsPresent));

        hero.muki = Facing.Left;
        (app.scr_hensu[SavedGame.hensu_event_kind], app.scr_hensu[SavedGame.hensu_event_request]) = (Ashore, 1);
        play.Frames().Until(() => !play.game.script.Scr_lock_chk());
        Assert.Equal((0, (place.x - 64, place.y)), (app.scr_flg[SavedGame.ride_state], (hero.x, hero.y)));
        Assert.Equal((true, place, Facing.Left), (ship.IsPresent, (ship.x, ship.y), ship.muki));
    }
}
