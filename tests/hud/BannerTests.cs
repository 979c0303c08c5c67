/*
 * Checks when the name of a place or floor is on the screen, by leading the hero through a way and
 * reading the texts of the frames after it. FramesWith plays 150 frames and counts those with the
 * name; 20 to 50 means that it came and went again. The last test is about the plate at the small
 * map, which shows the floor for as long as that setting is on.
 */
namespace Tollmire.Tests.Interface;

public sealed class BannerTests
{
    /// <summary>Frames in which a text is seen, until the hero has stood for a while.</summary>
    static int FramesWith(Play play, string name)
    {
        int seen = 0;
        for (int i = 0; i < 150; i++)
            if (play.Frames().Seen.Contains(name)) seen++;
        return seen;
    }

    [Fact]
    public void A_place_tells_its_name_to_whoever_comes_in()
    {
        using var play = Play.OnMap(0, "", "v20=20");
        // map_name is not the map's own number: the way with 3 leads to map 2, as the check below
        // shows.
        Warp town = play.game.map.worp.First(way => way.flg != 0 && way.map_name == 3);
        Assert.True(play.TakeWay(Array.IndexOf(play.game.map.worp, town)));
        Assert.Equal(2, play.app.scr_hensu[SavedGame.hensu_map]);
        Assert.InRange(FramesWith(play, "Firwood Village"), 20, 50);
        // The hero has stood still since, and the name is not told a second time.
        Assert.Equal(0, FramesWith(play, "Firwood Village"));
        Assert.Equal(0, play.game.hud.map_name_pha);
    }

    [Fact]
    public void Each_floor_tells_where_one_is()
    {
        using var play = Play.OnMap(18, "", "v20=192");
        var (map, app) = (play.game.map, play.app);
        app.sys_save[Setting.MiniMap] = 0;                  // its plate says the same for longer
        // para holds the place the way leads to. Only a way between two rooms of the same map will
        // do, as the floor has to change without a change of map.
        int door = Array.FindIndex(play.game.map.worp,
            way => way.flg != 0 && way.StaysOnMap && map.RoomAt(way.x, way.y) != map.RoomAt(way.para[0], way.para[1]));
        Assert.True(play.TakeWay(door));
        // Read after the way is taken, so this is the room he has arrived in.
        string floor = play.game.hud.PlaceName(18, map.RoomAt(app.gchr[0].x, app.gchr[0].y));
        Assert.InRange(FramesWith(play, floor), 20, 50);
    }

    /// <summary>He comes in below, and the scene is played two floors above.</summary>
    [Fact]
    public void Where_a_scene_begins_elsewhere_its_own_floor_is_told()
    {
        using var play = Play.OnMap(1, "castle", "v22=30");
        var (x, y) = play.Here;
        // Ways lie in parts of 64 to a cell and Here in cells; the one wanted is right above him.
        Assert.True(play.TakeWay(Array.FindIndex(play.game.map.worp, way => way.flg != 0 && (way.x / 64, way.y / 64) == (x, y - 1))));
        Assert.InRange(FramesWith(play, "Vyola Castle 3F"), 20, 50);
    }

    /// <summary>Below the small map; not under the open sky.</summary>
    [Theory]
    [InlineData("f9 6,5", "Great Bell Tower 9F")]
    [InlineData("roof 9,7", "Great Bell Tower Top Floor")]
    public void A_plate_keeps_the_floor_in_sight(string at, string floor)
    {
        using var play = Play.OnMap(18, at, "v20=187");
        // The banner has to be gone first, or its text would pass for the plate's.
        play.Until(() => play.game.hud.map_name_pha == 0).Frames();
        Assert.Contains(floor, play.Seen);
        play.app.sys_save[Setting.MiniMap] = 0;
        Assert.DoesNotContain(floor, play.Frames().Seen);
    }
}
