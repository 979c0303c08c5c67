/*
 * Drives the sound driver by hand against a host without real sound and checks what it asks that
 * host to play. Steps moves the clock and calls the driver's two regular methods, so nothing that
 * takes time happens between calls to it. The driver drops effects and holds music back for its
 * first five steps, which is why most tests begin with Steps(5). Volumes are read from source 0,
 * the music; its usual 0.5 stands for a setting of 50.
 */
using Tollmire.Host;
using Tollmire.Host.Headless;
using Tollmire.Sound;

namespace Tollmire.Tests.Sounds;

/// <summary>What the sound driver lets be heard, step by step.</summary>
public sealed class DriverTests : IDisposable
{
    /// <summary>
    /// The numbers index both sample_table and audio_data; Jingle is not a sound but the channel
    /// that makes snd_req_sub silence the music.
    /// </summary>
    const int Title = 0, Battle = 1, WorldMap = 9, Victory = 10, Found = 12, Cursor = 13, Tone = 28, Jingle = SoundDriver.CH_SE_MAX;

    readonly Play play = new();
    readonly SoundDriver snd;
    readonly ISource music;

    public DriverTests()
    {
        snd = play.game.snd;
        snd.snd_vol_chg();
        music = Sound.Sources[0];
        // Whatever the start of the game asked for is forgotten, so that the tests see their own
        // requests alone.
        Sound.Asked.Clear();
    }

    public void Dispose() => play.Dispose();

    HeadlessSound Sound => play.host.Sound;

    /// <summary>
    /// One step is a thirtieth of a second. The clock moves first, so both calls see the new time.
    /// </summary>
    void Steps(int count)
    {
        for (; count > 0; count--)
        {
            play.host.Clock.Seconds += 1.0 / 30;
            snd.snd_drv_ctrl();
            snd.jingle_play_chk();
        }
    }

    [Fact]
    public void After_the_start_the_last_music_asked_for_begins_and_effects_are_dropped()
    {
        snd.bgm_req(Title);
        snd.bgm_req(Battle);
        snd.snd_req_sub(Cursor, SoundDriver.CH_SE);
        Steps(4);
        Assert.Empty(Sound.Heard);
        Steps(1);
        Assert.Equal(["bgm_02"], Sound.Heard);
        Assert.True(Sound.Asked.Last().Loop);

        // The music would begin after five steps, but the stop also cancels what is still waiting:
        // six steps later nothing new is heard.
        snd.snd_resume(Title, 5);
        snd.bgm_stop();
        Steps(6);
        Assert.Equal(["bgm_02"], Sound.Heard);
    }

    [Fact]
    public void One_music_at_a_time_and_none_begins_anew_while_it_plays()
    {
        Steps(5);
        snd.bgm_req(Title);
        IClip first = music.Clip!;
        snd.bgm_req(Title);
        Assert.Equal(["bgm_01"], Sound.Heard);

        snd.bgm_req(WorldMap);
        // Beginning another music lets the old clip go, whereas bgm_stop keeps the clip and only
        // sets the number to -1, so the same music can begin again.
        Assert.Null(snd.audio_data[Title]);
        Assert.Equal("bgm_10", music.Clip?.Name);
        Assert.NotSame(first, music.Clip);
        snd.bgm_stop();
        Assert.False(music.Playing);
        Assert.Equal(-1, snd.bgm_no);
        Assert.NotNull(snd.audio_data[WorldMap]);

        snd.bgm_req(WorldMap);
        Assert.True(music.Playing);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // Effects switched off meanwhile: the music must come back all the same.
    public void A_jingle_silences_the_music_for_its_length_then_it_rises_within_a_second(bool effectsOff)
    {
        Steps(5);
        // With no music playing there is nothing to silence, so no start time is noted.
        snd.snd_req_sub(Victory, Jingle);
        Assert.Equal(0, snd.jingle_time_start);

        snd.bgm_req(Battle);
        snd.snd_req_sub(Victory, Jingle);
        if (effectsOff) play.app.sys_save[Setting.EffectVolume] = 0;
        Assert.Equal(0, music.Volume);
        Assert.True(music.Playing);

        int length = (int)(snd.audio_data[Victory]!.Seconds * 30);
        Steps(length - 1);
        Assert.Equal(0, music.Volume);
        // This is 15 steps past the jingle's end, half of the second in which the music rises, so
        // about half of 0.5. The next 17 steps lead past the end of the rise.
        Steps(16);
        Assert.InRange(music.Volume, 0.2, 0.3);
        Steps(17);
        Assert.Equal(0.5f, music.Volume);
        Assert.Equal(0, snd.jingle_time_start);
    }

    [Fact]
    public void A_second_jingle_begins_the_silence_anew_and_a_stop_of_effects_ends_it()
    {
        Steps(5);
        snd.bgm_req(Battle);
        snd.snd_req_sub(Found, Jingle);
        Steps(60);
        // The silence is counted anew from here, so sixty steps later the music must still be at
        // 0.
        snd.snd_req_sub(Found, Jingle);
        Steps(60);
        Assert.Equal(0, music.Volume);

        snd.se_stop(SoundDriver.CH_SE);
        Steps(31);
        Assert.Equal(0.5f, music.Volume);
    }

    [Fact]
    public void Settings_hold()
    {
        Steps(5);
        snd.bgm_req(Title);
        snd.snd_vol_chg_idx(0, 80);
        Assert.Equal(0.8f, music.Volume);
        snd.snd_vol_chg_idx(0, 0);
        Assert.Null(music.Clip);

        play.app.sys_save[Setting.MusicVolume] = 0;
        // With the volume at 0 the driver remembers the number but loads no clip.
        snd.bgm_req(Battle);
        Assert.Equal(Battle, snd.bgm_no);
        Assert.Null(music.Clip);

        play.app.sys_save[Setting.MusicVolume] = 50;
        play.app.sys_save[Setting.Mute] = 1;
        snd.bgm_req(Title);
        snd.snd_req_sub(Cursor, SoundDriver.CH_SE);
        Assert.Equal(["bgm_01"], Sound.Heard);

        snd.snd_vol_chg_idx(2, 30);
        snd.voice_req(Tone);
        Assert.Equal((2, "se_16", 0.3f), (Sound.Asked[^1].Source, Sound.Asked[^1].Clip, Sound.Asked[^1].Volume));
    }

    [Fact]
    public void Numbers_without_a_sound_are_silent()
    {
        Steps(5);
        snd.bgm_req(Title);
        // Numbers below, between and far beyond the known sounds must neither throw nor disturb
        // the music that plays.
        foreach (int no in (int[])[-1, 38, 40, 140, int.MaxValue])
        {
            snd.bgm_req(no);
            snd.snd_req_sub(no, SoundDriver.CH_SE);
            snd.voice_req(no);
        }
        Assert.Equal(["bgm_01"], Sound.Heard);
        Assert.Equal(Title, snd.bgm_no);
    }

    [Fact]
    public void A_rest_lets_every_clip_go_and_brings_the_same_music_back()
    {
        Steps(5);
        snd.bgm_req(Battle);
        snd.snd_drv_pause(true);
        snd.snd_table_release(1);
        snd.se_stop(-1);
        snd.snd_table_release(0);
        Assert.All(snd.audio_data, Assert.Null);
        // A request during the rest is dropped and not kept for later, so Title is never heard.
        snd.bgm_req(Title);
        Steps(10);
        Assert.Equal(["bgm_02"], Sound.Heard);

        // The table has to be back and the pause lifted before the music is resumed; it then
        // begins after the five steps asked for.
        snd.snd_table_trans();
        snd.snd_drv_pause(false);
        snd.snd_resume(Battle, 5);
        Steps(5);
        Assert.Equal(["bgm_02", "bgm_02"], Sound.Heard);
        snd.snd_req_sub(Cursor, SoundDriver.CH_SE);
        Assert.Equal("se_01", Sound.Heard.Last());
    }

    [Fact]
    public void Every_sound_that_the_game_names_is_built()
    {
        // A missing clip fails the pattern as well as one that is too short, and the message gives
        // its name.
        foreach (AudioTable entry in SoundDriver.sample_table)
            Assert.True(Sound.Load(entry.name) is { Seconds: > 0.03 }, entry.name);
    }
}
