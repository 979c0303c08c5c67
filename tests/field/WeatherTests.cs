namespace Tollmire.Tests.Field;

/// <summary>Weather, in a room that the tables give some.</summary>
public sealed class WeatherTests
{
    [Fact]
    public void Storms_darken_the_screen_and_pass()
    {
        const int Storm = 3;
        using var play = Play.OnMap(1);
        int map = play.app.scr_hensu[SavedGame.hensu_map], room = play.game.map.map_stop_area_chk(play.app.gchr[0].x, play.app.gchr[0].y);
        play.game.data.top_obj_make_area_tbl[map - 1] = [Storm, (short)room];
        for (int storm = 0; storm < 2; storm++) play.Until(() => IsDark(play), 20_000).Until(() => !IsDark(play), 20_000);
    }

    /// <summary>Half transparent black lies over the screen from its left edge to its right one.</summary>
    static bool IsDark(Play play)
    {
        foreach (var layer in play.host.Graphics.Layers)
            for (int i = 1; i < layer.Corners.Length; i++)
                if (layer.Corners[i].Colour == 0x7F000000 && Math.Abs(layer.Corners[i].X - layer.Corners[i - 1].X) > 800) return true;
        return false;
    }
}
