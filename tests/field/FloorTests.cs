namespace Tollmire.Tests.Field;

/// <summary>Floors that take whoever stands on them along.</summary>
public sealed class FloorTests
{
    [Fact]
    public void A_belt_carries_the_hero_to_the_next_bare_floor()
    {
        using var play = Play.OnField("""
            #######
            #@>>v.#
            #..^v.#
            #...v.#
            #.....#
            #######
            """);
        FieldCharacter hero = play.app.gchr[play.app.plyIdx];
        play.game.map.chara_worp(2 * 64, 64, Facing.Down);
        var way = new List<(int, int)>();
        for (int step = 0; step < 8; step++)
        {
            play.Frames();
            (hero.x, hero.y) = (hero.object_x, hero.object_y);
            way.Add((hero.x / 64, hero.y / 64));
        }
        Assert.Equal([(3, 1), (4, 1), (4, 2), (4, 3), (4, 4), (4, 4), (4, 4), (4, 4)], way);
        Assert.False(play.game.map.mov_yuka_chk(play.app.plyIdx));
        Assert.Equal(0, play.app.mov_yuka_wait);        // nobody follows him, so he waits for nobody
    }
}
