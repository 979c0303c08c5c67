namespace Tollmire.Tests.Field;

/// <summary>The music of a place: a scene's wish first, then the place's own.</summary>
public sealed class MusicTests
{
    const int Nothing = -1, Silence = 99;

    [Theory]
    [InlineData(1, 0, 0, Nothing, 4)]
    [InlineData(1, 0, 1, Nothing, 1)]
    [InlineData(1, 0, 1, 7, 7)]
    [InlineData(1, 0, 0, Silence, Nothing)]
    [InlineData(0, 0, 0, Nothing, 9)]
    [InlineData(0, 1, 0, Nothing, 5)]
    [InlineData(0, 2, 0, Nothing, 9)]
    public void A_place_has_its_music(int map, int ride, int solemn, int wished, int played)
    {
        using var play = Play.OnMap(map);
        (play.app.scr_flg[SavedGame.flg_vehicle], play.app.scr_flg[72], play.app.scr_hensu[88]) = ((sbyte)ride, (sbyte)solemn, (short)wished);
        play.game.map.map_bgm_req_set();
        Assert.Equal(played, play.game.snd.bgm_no);
        Assert.Equal(Nothing, play.app.scr_hensu[88]);
    }

    /// <summary>Where a scene wants silence, as one arrives or after a battle, nobody hears a moment of music before it.</summary>
    [Fact]
    public void Silence_is_there_at_once_and_what_was_heard_before_it_comes_back()
    {
        using var play = Play.OnField("#####\n#@..#\n#####", """
            on arrive
              music off
              wait 1
              music again
              wait 1
              battle 0
              music off
              wait 1
              music again
            """, level: 50);
        play.Until(() => play.Phase == game_phase_battle).ToTheEnd().PastScenes();
        const string Title = "bgm_01", Room = "bgm_07", Battle = "bgm_02";
        Assert.Equal([Title, Room, Battle, Room], play.host.Sound.Heard.Where(clip => clip.StartsWith("bgm_")));
    }

    /// <summary>The picture comes slowly after crumbs, and the music of the world with the first words there.</summary>
    [Fact]
    public void Nobody_hears_the_cave_when_he_is_out_of_it()
    {
        using var play = Play.OnMap(11, moment: "v20=55");
        play.game.hud.LeavePlace();
        play.Until(() => play.Phase != game_phase_field).Until(() => play.Phase == game_phase_field);
        Assert.False(play.host.Sound.Sources[0].Playing);
        play.Frames(40);
        Assert.Equal("bgm_10", play.host.Sound.Sources[0].Clip?.Name);
    }

    /// <summary>A warp that leads nowhere leaves such a word, and it stays until the next map.</summary>
    [Theory]
    [InlineData(3)]
    [InlineData(8)]
    public void It_goes_on_when_an_event_ends_with_a_word_that_means_nothing(short word)
    {
        using var play = Play.OnMap(1);
        play.app.scr_hensu[SavedGame.hensu_event_end_code] = word;
        play.Frames(5);
        Assert.True(play.host.Sound.Sources[0].Playing);
    }
}
