namespace Tollmire.Tests.Field;

public sealed class WeatherTests
{
    /// <summary>Where things lie on their sheet, from left and top.</summary>
    static readonly (int, int) drop = (400, 184);

    /// <summary>Storms come by a luck of their own: the fight after them is the same.</summary>
    [Fact]
    public void Storms_darken_the_screen_bring_rain_and_pass()
    {
        const int Storm = 3;
        using var play = Play.OnField("#####\n#@..#\n#####");
        int luck = (int)play.game.sys.Drawn, storms = 0;
        play.game.data.top_obj_make_area_tbl[play.app.scr_hensu[SavedGame.hensu_map] - 1] = [Storm, 0];
        play.game.map.map_top_obj_init();
        for (; storms < 2; storms++)
        {
            play.Until(() => IsDark(play), 20_000).Frames(15);
            Assert.True(Count(play, drop) > 30);
            play.Until(() => !IsDark(play), 20_000).Frames(30);
            Assert.Equal(0, Count(play, drop));
        }
        Assert.Equal(luck, (int)play.game.sys.Drawn);
    }

    [Fact]
    public void Leaves_are_there_when_one_comes_out_of_doors()
    {
        using var play = Play.OnMap(10);
        for (int visit = 0; visit < 10; visit++)
        {
            play.game.map.map_top_obj_init();
            play.Frames();
            Assert.True(Count(play) > 0);
        }
        play.app.scr_flg[SavedGame.flg_frozen] = 1;
        play.Frames();
        Assert.Equal(0, Count(play));
    }

    /// <summary>Whoever walks into the mountains comes into the snow by and by, and out of it again. The sparks of the Foundry stay there.</summary>
    [Fact]
    public void It_snows_on_Mount_Hearken()
    {
        using var play = Play.OnMap(14, "f1 20,8", "v20=98");
        Assert.True(Count(play) > 0);
        play.ToMap(0, "world 160,49", "v20=165");
        play.Peace = true;
        play.Frames(30);
        Assert.Equal(0, Count(play));
        int luck = (int)play.game.sys.Drawn;
        play.WalkTo(160, 45);
        Assert.InRange(Count(play), 0, 15);
        play.Frames(300);
        Assert.True(Count(play) > 30);
        Assert.Equal(0, Litter.Of(() => play.Frames()));
        Assert.Equal(luck, (int)play.game.sys.Drawn);
        play.WalkTo(160, 49).Frames(600);
        Assert.Equal(0, Count(play));
    }

    /// <summary>In the balloon one is out of it at once, and no flake comes along over the land.</summary>
    [Fact]
    public void Whoever_flies_on_leaves_the_snow_behind()
    {
        const int Airship = 4, LastOfSnow = 172;
        using var play = Play.OnMap(0, "hearken", "v20=190");
        FieldCharacter ship = play.app.gchr[Airship];
        play.WalkBefore(ship.x / 64, ship.y / 64).Press("enter").PastScenes();
        play.game.map.chara_worp(64 * 160, 64 * 40, Facing.Right);
        play.Frames(300);
        Assert.True(Count(play) > 30);
        play.host.Controls.Down("right");
        play.Until(() => play.Here.X > LastOfSnow).Frames(120);
        Assert.Equal(0, Count(play));
    }

    /// <summary>Things of the weather that the player sees, all or those from one place of their sheet.</summary>
    static int Count(Play play, (int, int)? cut = null) => play.host.Graphics.Quads.Count(quad =>
        quad.Picture == "set_008" && (cut == null || ((int)quad.Corners[0].U, (int)quad.Corners[0].V) == cut));

    /// <summary>Half transparent black lies over the screen from its left edge to its right one.</summary>
    static bool IsDark(Play play)
    {
        foreach (var layer in play.host.Graphics.Layers)
            for (int i = 1; i < layer.Corners.Length; i++)
                if (layer.Corners[i].Colour == 0x7F000000 && Math.Abs(layer.Corners[i].X - layer.Corners[i - 1].X) > 800) return true;
        return false;
    }
}
