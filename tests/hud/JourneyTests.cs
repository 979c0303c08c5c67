using Tollmire.Menu;
using static Tollmire.SavedGame;

namespace Tollmire.Tests.Interface;

public sealed class JourneyTests
{
    const int Feather = 38, ShipX = 253, AirshipX = 93;

    static Play InTheWorld(string moment, int towns, int feathers)
    {
        var play = Play.OnMap(0, "", moment);
        play.app.scr_hensu[hensu_town_visit_bits] = (short)towns;
        play.app.item_chk_cnt = feathers;
        if (feathers > 0) play.game.party.item_chk(Feather, 1);
        return play;
    }

    /// <summary>From the map of the world, with keys or fingers, or out of the bag. The party lands on foot, and its vehicles wait where they can.</summary>
    [Theory]
    [InlineData("keys", 0)]
    [InlineData("fingers", Ride.Ship)]
    [InlineData("keys", Ride.Airship)]
    [InlineData("bag", 0)]
    public void A_feather_leads_to_a_town_and_vehicles_come_along(string by, int ride)
    {
        const int Cascafalls = 2;
        using Play play = InTheWorld("v20=185", 1 << 0 | 1 << Cascafalls, feathers: 2);
        GameLib app = play.app;
        app.scr_flg[ride_state] = (sbyte)ride;
        play.game.menu.OpenMainMenu();
        play.game.menu.add_menu(by == "bag" ? new BagScreen(play.game, ItemGroup.Thing) : new WorldMapScreen(play.game));
        play.Frames(3);
        if (by == "keys") play.Press("enter"); // brings the cursor
        if (by != "fingers") play.Press("enter").Press("down").Press("enter");
        else play.Tap(360, 454).Frames(2).Tap(588, 134).Frames(2).Tap(588, 134);
        Assert.Contains("Warp to Cascafalls City?", play.Frames(2).Seen);
        if (by != "fingers") play.Press("enter");
        else play.Tap(360, 166);
        play.Until(() => play.game.menu.Top == null).Until(() => play.Phase == game_phase_field).Frames(40);

        short[][] landing = [play.game.data.map_jump_pos_tbl[Cascafalls], play.game.data.ship_jump_pos_tbl[Cascafalls], play.game.data.air_ship_jump_pos_tbl[Cascafalls]];
        FieldCharacter hero = play.Hero;
        Assert.Equal((0, 64 * landing[0][0], 64 * landing[0][1]), (app.scr_flg[ride_state], hero.x, hero.y));
        Assert.Equal((64 * landing[1][0], 64 * landing[2][0]), (app.scr_hensu[ShipX], app.scr_hensu[AirshipX]));
        Assert.Equal((1, 1), (app.scr_flg[flg_ship_parked], app.scr_flg[flg_airship_parked]));
        Assert.Equal(1, play.game.party.get_have_item_num(Feather, 0));
        play.Press("down", 10);
        Assert.NotEqual(64 * landing[0][1], hero.y);
    }

    [Fact]
    public void Nobody_flies_without_a_feather_a_town_or_leave()
    {
        using Play play = InTheWorld("v20=6", 0, feathers: 0);
        var map = new WorldMapScreen(play.game);
        play.game.menu.add_menu(map);
        play.Press("enter").Press("enter").Frames(2);
        Assert.Same(map, play.game.menu.Top);

        play.app.item_chk_cnt = 1;
        play.game.party.item_chk(Feather, 1);
        play.app.scr_hensu[hensu_travel_lock] = 1;
        play.Press("enter").Frames(2);
        Assert.Contains("Cannot use at this time!", play.Seen);
        play.Press("enter").app.scr_hensu[hensu_travel_lock] = 0;
        play.Press("enter").Frames(2).Press("enter").Frames(2);
        Assert.Contains("No town visited yet", play.Seen);
        play.Press("escape").Press("escape").Frames(3);
        Assert.Null(play.game.menu.Top);
        Assert.Equal(1, play.game.party.get_have_item_num(Feather, 0));
    }
}
