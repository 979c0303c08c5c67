namespace Tollmire.Tests.Field;

/// <summary>The view of the map.</summary>
public sealed class ViewTests
{
    /// <summary>The hero is in the middle of it, as far as the room allows. The screen is 852 x 480, 720 x 480 and 720 x 1028 pixels.</summary>
    [Theory]
    [InlineData(1280, 720, 15, 10, -632, -432)]
    [InlineData(1280, 720, 1, 1, -66, 0)]
    [InlineData(720, 480, 28, 1, -1200, 0)]
    [InlineData(700, 1000, 1, 18, 0, -526)]
    public void A_room_fills_the_window(int width, int height, int x, int y, int left, int top)
    {
        string wall = new string('#', 30) + "\n", row = "#" + new string('.', 28) + "#\n";
        using var play = Play.OnField(wall + string.Concat(Enumerable.Repeat(row, 18)) + wall);
        play.game.map.chara_worp(64 * x, 64 * y, Facing.Down);
        play.Frames(10).Resize(width, height).Frames();
        Assert.Equal((left, top), (play.game.map.ScreenX(0), play.game.map.ScreenY(0)));
    }

    [Fact]
    public void A_small_room_lies_in_the_middle()
    {
        using var play = Play.OnField("""
            #####
            #@..#
            #####
            """);
        Assert.Equal((360 - 5 * 32, 240 - 3 * 32), (play.game.map.ScreenX(0), play.game.map.ScreenY(0)));
    }

    /// <summary>The view goes beyond the room while somebody speaks, and comes back.</summary>
    [Fact]
    public void A_message_does_not_lie_over_the_hero()
    {
        const int MessageTop = 324;
        string row = "#......#\n";
        using var play = Play.OnField(string.Concat(Enumerable.Repeat(row, 12)) + "#..@...#\n########", "on arrive\n  \"Mind the step.\" 「足もとに、ごちゅうい。」");
        FieldCharacter hero = play.Hero;
        int Feet() => play.game.map.ScreenY(hero.y) + 64;
        play.Until(() => play.game.talk.Shown != null).Frames(20);
        Assert.InRange(Feet(), 0, MessageTop);
        play.PastScenes().Frames(20);
        Assert.Equal(480 - 64, Feet());
    }

    /// <summary>Of somebody small the head is enough; of an elder at a table on a table one wants to see the tables.</summary>
    [Theory]
    [InlineData(1, 40)]
    [InlineData(2, 104)]
    public void Whoever_stands_below_the_hero_is_seen_while_he_speaks(int size, int seen)
    {
        const int MessageTop = 324;
        string rows = string.Concat(Enumerable.Repeat("#......#\n", 12)), elder = $"person elder 91 yard 3,13 {size}x{size}";
        using var play = Play.OnField(rows + "#..@...#\n#......#\n#......#\n########\n" + elder,
            "elder is man\non talk elder\n  elder \"Mind the step.\" 「足もとに、ごちゅうい。」\n");
        FieldCharacter hero = play.Hero;
        play.Press("down").Press("enter").Until(() => play.game.talk.Shown != null).Frames(30);
        Assert.InRange(play.game.map.ScreenY(hero.y + 64) + seen, 0, MessageTop);
    }

    [Fact]
    public void A_long_row_of_pictures_does_not_draw_the_view_away_from_the_hero()
    {
        const int Gallery = 22, Middle = 360;
        using var play = Play.OnMap(Gallery, "gallery 22,3", "v25=10");
        play.Frames(30);
        Assert.InRange(play.game.map.ScreenX(play.Hero.x), Middle - 64, Middle);
    }

    /// <summary>Nobody looks at a dark screen while the view travels.</summary>
    [Fact]
    public void In_the_dark_the_view_is_there_at_once()
    {
        string wall = new string('#', 32) + "\n", row = "#@" + new string('.', 29) + "#\n";
        using var play = Play.OnField(wall + row + wall, "on arrive\n  dark\n  camera to yard 25,1 slowly\n  \"Here.\" 「ここ。」\n  fade in");
        play.Until(() => play.game.talk.Shown != null, frames: 10);
        Assert.InRange(play.game.map.ScreenX(64 * 25), 0, 720);
    }

    /// <summary>Whoever skips it sees neither the hero, who waits elsewhere, nor how a screen that was still dark lights up.</summary>
    [Theory]
    [InlineData(18)]
    [InlineData(36)]
    [InlineData(60)]
    [InlineData(18, " white")]
    [InlineData(60, " white")]
    public void A_scene_that_is_skipped_stays_until_it_is_dark(int after, string colour = "")
    {
        string wall = new string('#', 32) + "\n", row = "#@" + new string('.', 29) + "#\n";
        using var play = Play.OnField(wall + row + wall, $"on arrive skippable\n  fade out{colour} 1\n  camera to yard 25,1\n  fade in\n  \"Here.\" 「ここ。」");
        var (view, light) = (0, 1f);
        play.Frames(after).host.Controls.Down("f1");
        play.Until(() =>
        {
            bool skipped = play.app.scr_flg[SavedGame.flg_skipped] != 0;
            if (skipped)
            {
                Assert.Equal(view, play.game.map.ScreenX(0));
                Assert.InRange(Light(play), 0, light);
            }
            (view, light) = (play.game.map.ScreenX(0), Light(play));
            return skipped && play.game.draw.efe_draw_time == 1;
        }, 20);

        static float Light(Play play)
        {
            var draw = play.game.draw;
            float left = draw.efe_runs ? (float)draw.efe_draw_time / draw.efe_draw_st_time : 1;
            return draw.RevealsScreen ? 1 - left : left;
        }
    }

    /// <summary>The world repeats itself at its rim, so the hero goes on at the other end of it and sees no difference.</summary>
    [Theory]
    [InlineData(9, 60, 243, 60)]
    [InlineData(245, 60, 11, 60)]
    [InlineData(100, 149, 100, 11)]
    public void The_world_is_round(int x, int y, int otherX, int otherY)
    {
        using var play = Play.OnMap(0, $"world {x},{y}");
        FieldCharacter hero = play.Hero;
        Assert.Equal((otherX, otherY), play.Here);
        Assert.True(play.game.chars.chk_scr_area(play.game.hero.plyIdx, 64 * x, 64 * y, 0));      // who stands there is seen from here
        for (int i = -8; i <= 8; i++)
            for (int j = -8; j <= 8; j++)
                if (x + i is >= 0 and < 254 && y + j is >= 0 and < 158)
                    Assert.Equal(play.game.map.map_ptn_no_get(64 * (x + i), 64 * (y + j), 0),
                        play.game.map.map_ptn_no_get(64 * (otherX + i), 64 * (otherY + j), 0));
    }

    [Theory]
    [InlineData(0, "")]
    [InlineData(3, "")]
    [InlineData(14, "b1 3,4")]
    public void A_steady_frame_leaves_no_litter(int map, string at)
    {
        using var play = Play.OnMap(map, at, "v20=190");
        Assert.Equal(0, Litter.Of(() => play.Frames()));
    }
}
