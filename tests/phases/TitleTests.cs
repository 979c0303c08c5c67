/*
 * Checks the buttons and questions of the title, and which settings and saves a later start finds
 * again. xUnit makes a new object for each test, so the tests share no folder, while the plays
 * inside one test share theirs. Where something must last, a first Play changes it, writes it with
 * SaveSystem or game_save and is disposed, and a second Play on the same folder then shows what
 * was read back. Title() goes past the first screens, so the test of the notice starts its plays
 * without it.
 */
namespace Tollmire.Tests.Phases;

/// <summary>What the title offers, and what lasts from one start to the next.</summary>
public sealed class TitleTests : IDisposable
{
    readonly TemporaryFolder saves = new();

    /// <summary>
    /// xUnit calls this after the test, when the plays held by "using" are gone, so the folder
    /// outlives whatever writes to it.
    /// </summary>
    public void Dispose() => saves.Dispose();

    /// <summary>One start after another, with the same saves.</summary>
    Play Title(string language = "en") => new Play(language, saves.Path).ToTitle();

    [Fact]
    public void The_notice_comes_once_and_settings_stay()
    {
        using (var first = new Play("en", saves.Path))
        {
            first.Until(() => first.Phase == game_phase_first_notice).Frames(30).Tap(360, 240).Frames(30);
            Assert.Equal(game_phase_first_notice, first.Phase); // too soon
            first.app.sys_save[Setting.MusicVolume] = 20;
            first.app.sys_save[Setting.ResidentModels] = 99; // no such value: the file was damaged
            first.game.sys.SaveSystem();
        }
        using var second = new Play("ja", saves.Path);
        // Either phase ends the wait, so a notice that came again would fail at the next line and
        // not at the end of a long wait.
        second.Until(() => second.Phase is game_phase_first_notice or game_phase_title_menu);
        Assert.Equal(game_phase_title_menu, second.Phase);
        // This start asked for Japanese, but the English kept from the first one wins.
        Assert.False(second.game.japan);
        // The two values show both cases: 20 comes back as it was written, while 99 is out of
        // range and becomes 0.
        Assert.Equal((20, 0), (second.app.sys_save[Setting.MusicVolume], second.app.sys_save[Setting.ResidentModels]));
        // The setting counts in hundredths: 20 gives a volume of 0.2.
        Assert.Equal(0.2f, second.game.snd.bgm_vol);
    }

    [Fact]
    public void As_many_battle_models_as_the_player_chose_are_there_from_the_start()
    {
        using (var before = Title())
        {
            before.app.sys_save[Setting.ResidentModels] = 2;
            before.game.sys.SaveSystem();
        }
        using Play play = Title();
        // Two models fill places 8 and 9 and leave 10 empty, since a range stops before its end.
        // The texture names from 100 on go with them, with an empty text for the free place.
        Assert.Equal([true, true, false], play.game.draw.cobj_data_obj[8..11].Select(model => model != null));
        Assert.Equal(["cha/cha00_q", "cha/cha11_q", ""], play.game.draw.keep_read_tex_name[100..103]);
    }

    [Fact]
    public void Continue_goes_on_with_the_automatic_save()
    {
        using (var before = Title())
        {
            before.Tap(100, 324).Tap(600, 324).Frames(30); // nothing to continue, nothing to load
            Assert.Equal(game_phase_title_menu, before.Phase);
            // The finger stays down to hurry the prologue until the field is there. The button at
            // 445,293 is the difficulty that is found again as 2 below.
            before.Tap(352, 324).Frames(5).Tap(445, 293).TouchDown(300, 100).Until(() => before.Phase == game_phase_field);
            // A mark that a new game would not have, to prove that Continue loads this very game.
            before.app.scr_hensu[1000] = 77;
            Assert.True(before.game.sys.game_save(60000, 3) > 0);
        }
        using var play = Title();
        // The first enter wakes the cursor and the second presses the button under it, which must
        // be Continue now that there is a save.
        play.Press("enter").Press("enter").Until(() => play.Phase == game_phase_field);
        Assert.Equal((77, 2, 2), (play.app.scr_hensu[1000], play.app.scr_flg[SavedGame.flg_difficulty], play.app.sys_save[Setting.Difficulty]));
        // The clock goes on from the 60000 given to game_save. The 5000 above it leave room for
        // the way to the field.
        Assert.InRange(play.game.sys.now_get_game_time(), 60000, 65000);
        play.game.sys.AskToEnd();
        Assert.Contains("The game saves by itself", play.Frames(3).Seen);
    }

    /// <summary>From "Load Game" there is nothing straight above or below.</summary>
    [Theory]
    [InlineData("down", "Music Volume")]
    [InlineData("up", "nothing over the network")]
    public void Keys_lead_on_from_every_button_of_the_title(string key, string opens)
    {
        using (var before = Title())
        {
            // Load Game does nothing while there is no save, so one is made first.
            before.Tap(352, 324).Frames(5).Tap(445, 293).TouchDown(300, 100).Until(() => before.Phase == game_phase_field);
            Assert.True(before.game.sys.game_save(0, 3) > 0);
        }
        using Play play = Title();
        play.Press("right").Press("right").Press(key).Press("enter").Frames(5);
        Assert.Contains(opens, play.Seen);
    }

    [Fact]
    public void The_back_key_asks_before_it_ends_the_game()
    {
        using var play = Title();
        // Each round opens the question and refuses it in another way. Afterwards the title must
        // stand there as before, ready for the next round.
        foreach (string no in new[] { "escape", "backspace", "enter", "pad b" }) // the chosen answer is no
        {
            play.Press("escape").Frames(5);
            Assert.Contains("End game?", play.Seen);
            play.Press(no);
            if (no != "enter") play.Press("escape");                            // one press too many opens nothing
            play.Frames(16);
            Assert.Contains("New Game", play.Seen);
        }
        // A tap at 360,225 is the no of this question; the yes lies at 360,165, as the way back to
        // the title shows below.
        play.Press("escape").Frames(5).Tap(360, 225).Frames(10);
        Assert.Contains("New Game", play.Seen);
        Assert.False(play.host.Window.Closing);

        play.Tap(352, 324).Frames(5).Tap(275, 293).Frames(50).Press("escape").Frames(5);
        Assert.Contains("Return to title?", play.Seen);
        Assert.Contains("will be lost", play.Seen);             // the automatic save is not one of this game
        play.Tap(360, 165).Until(() => play.Phase == game_phase_title_menu, 60);
        // Up moves from the no chosen at first to the yes, and this time the window must close.
        play.Frames(10).Tap(360, 240).Press("escape").Frames(5).Press("up").Press("enter").Frames(2);
        Assert.True(play.host.Window.Closing);
    }

    [Fact]
    public void Other_programs_open_only_when_the_player_asks()
    {
        using var play = Title();
        List<Uri> opened = play.host.Machine.Opened;
        play.Tap(600, 400).Frames(10).Tap(657, 20).Frames(10); // no address is set
        Assert.Contains("New Game", play.Seen);
        Assert.Empty(opened);

        // From here on both buttons have somewhere to lead, and the same two places are tapped
        // again.
        play.game.platform.Set("ContactAddress", "hello@example.org");
        play.game.platform.Set("ReviewPage", new Uri("https://example.org/reviews"));
        play.Frames(2).Tap(657, 20).Frames(20).Tap(600, 400).Frames(5);
        Assert.Contains("Come write a review!", play.Seen);
        // The review page is asked about first: until the tap on the answer nothing is noted as
        // reviewed.
        Assert.Equal(0, play.app.sys_save[Setting.Reviewed]);
        play.Tap(360, 290).Frames(20);
        // Letter first and review second, each opened once, in the order of the taps.
        Assert.Equal(["mailto", "https"], opened.Select(address => address.Scheme));
        Assert.Equal(1, play.app.sys_save[Setting.Reviewed]);
        Assert.Contains("New Game", play.Seen);
    }

    [Fact]
    public void The_terms_are_asked_again_after_the_consent_was_withdrawn()
    {
        using (var play = Title())
        {
            play.Press("left").Press("up").Press("enter").Frames(5);
            Assert.Contains("nothing over the network", play.Seen);
            Assert.DoesNotContain("Review", play.Seen); // the title has no such button
            play.Press("backspace").Frames(16);
            play.Tap(470, 400).Frames(5).Tap(360, 458).Frames(5);
            Assert.Contains("Forget that you accepted the terms?", play.Seen);
            play.Press("up").Press("enter").Frames(5);
        }
        // The first start refuses with escape, so the second must ask again. That one accepts with
        // enter, and the last start must not ask any more.
        for (int start = 0; start < 2; start++) // closing is no consent
            using (var play = Title())
            {
                Assert.Contains("Accept", play.Seen);
                if (start == 0) play.Press("escape");
                else play.Press("enter");
                play.Frames(15);
                Assert.Contains("New Game", play.Seen);
            }
        using var last = Title();
        Assert.DoesNotContain("Accept", last.Seen);
    }
}
