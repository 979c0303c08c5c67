/*
 * Changes options by key and finger and checks what is shown, what is stored and what survives a
 * restart. RowOf finds an option's row in the table of options, and At opens the screen from the
 * title or the field and walks the cursor there. Tests about saving give several Plays the same
 * folder, and dispose of each before the next one starts, so that the later one reads what the
 * earlier one wrote.
 */
using Tollmire.Data;
using Tollmire.Input;
using Tollmire.Menu;
using static Tollmire.SavedGame;

namespace Tollmire.Tests.Menus;

/// <summary>The options as a player changes them.</summary>
public sealed class OptionTests
{
    /// <summary>The row of an option, by where it is saved or by what it does: others may come before it.</summary>
    static int RowOf(object saved) => TableText.Read("options.txt").FindIndex(row => row.Cell("saved").SequenceEqual($"{saved}"));

    /// <summary>Opens the options, and puts the cursor on one of them.</summary>
    static Play At(object saved, bool onField = false, string? saves = null)
    {
        // Must match the rows that the option screen shows on a page, since the walk is reckoned
        // from it. Row 6 takes 6 / 4 = 1 page down and 6 % 4 = 2 presses of "down".
        const int RowsOnPage = 4;
        int option = RowOf(saved);
        Play play = new Play(saves: saves).ToTitle();
        if (onField) play.ToMap(1).game.menu.add_menu(new OptionScreen(play.game));
        else play.Tap(470, 400);
        play.Frames(5);
        // The frames after each key let the page finish turning before the next key is pressed.
        for (int page = 0; page < option / RowsOnPage; page++) play.Press("page down").Frames(12);
        for (int row = 0; row < option % RowsOnPage; row++) play.Press("down");
        return play;
    }

    /// <summary>Encounters can't be switched off, and don't come at every step.</summary>
    [Theory]
    [InlineData(Setting.EncounterRate, "Half Normal Double Half")]
    [InlineData(Setting.Language, "English Japanese English")]
    [InlineData(Setting.Difficulty, "--- ---")]
    public void Each_press_takes_the_next_value(int option, string values)
    {
        using Play play = At(option);
        string[] expected = values.Split(' ');
        int seen = 0;
        // The option may start on any value, so misses are allowed until the first expected one
        // shows. From then on each press must bring the next, or the test fails. Eight rounds
        // bound the search. The message is built even when nothing has been seen yet, hence the
        // Math.Max that keeps its index from falling to -1.
        for (int i = 0; i < 8 && seen < expected.Length; i++, play.Press("enter"))
            if (play.Seen.Contains(expected[seen])) seen++;
            else Assert.True(seen == 0, $"{expected[seen]} does not follow {expected[Math.Max(seen - 1, 0)]}");
        Assert.Equal(expected.Length, seen);
    }

    [Fact]
    public void The_hand_feels_that_vibration_is_on()
    {
        using Play play = At(Setting.Vibration);
        // Vibration starts switched on. Switching it off must not rumble, and switching it on
        // again must do so exactly once.
        Assert.Contains("Vibration\nOn", play.Seen);
        play.Press("enter").Frames(3);
        Assert.Equal((0, 0), (play.app.sys_save[Setting.Vibration], play.host.Controls.Rumbles));
        play.Press("enter").Frames(3);
        Assert.Equal((1, 1), (play.app.sys_save[Setting.Vibration], play.host.Controls.Rumbles));
    }

    [Fact]
    public void The_game_opens_as_large_as_the_player_wants_it()
    {
        using var saves = new TemporaryFolder();
        // The using block closes this game before the next one opens the same folder.
        using (Play play = At(Setting.FullScreen, saves: saves.Path)) Assert.True(play.Press("enter").Frames(3).host.Window.FillsScreen);
        using (Play again = new Play(saves: saves.Path).ToTitle())
        {
            Assert.True(again.host.Window.FillsScreen);
            Assert.False(again.Press("f11").host.Window.FillsScreen);
        }
        // The key has changed the option, too.
        using Play last = At(Setting.FullScreen, saves: saves.Path);
        Assert.False(last.host.Window.FillsScreen);
        Assert.Contains("Screen\nWindow", last.Seen);
    }

    [Fact]
    public void The_difficulty_changes_in_a_running_game()
    {
        using Play play = At(Setting.Difficulty, onField: true);
        // The value from the system's settings is compared with the flag of the running game, so
        // the change must reach the game itself and not only the options.
        int before = play.app.sys_save[Setting.Difficulty];
        play.Press("enter").Press("escape").Frames(5);
        Assert.Equal(before + 1, play.app.scr_flg[flg_difficulty]);
    }

    /// <summary>The button on the field leads back to the way to tap that was chosen, not to one that was only passed.</summary>
    [Fact]
    public void Who_tries_the_stick_comes_back_to_his_own_controls()
    {
        using Play play = At(Setting.Controls, onField: true);
        // Two presses go past another way to tap and arrive at the stick. The stored touch mode
        // must still be 0, the one in use before.
        play.Press("enter").Frames(3).Press("enter").Frames(3).Press("escape").Frames(5);
        Assert.Equal((InputControls.FirstStickMode, 0), (play.app.sys_save[Setting.Controls], play.app.sys_save[Setting.TouchMode]));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_volume_is_kept_when_the_window_is_closed_over_the_options(bool onField)
    {
        using var saves = new TemporaryFolder();
        // Ends the game with the options still open, so no closing of the screen can do the
        // saving. One press takes 5 from the volume of 50.
        using (Play play = At(Setting.MusicVolume, onField, saves.Path)) play.Press("left").game.sys.End();
        using Play again = new(saves: saves.Path);
        Assert.Equal(45, again.ToTitle().app.sys_save[Setting.MusicVolume]);
    }

    [Fact]
    public void A_volume_follows_the_finger_and_the_keys_and_can_be_reset()
    {
        using Play play = At(Setting.MusicVolume);
        int Volume() => play.app.sys_save[Setting.MusicVolume];
        // The finger ends far to the right of the slider and well below it. The volume must still
        // follow and stop at 100.
        play.TouchDown(492, 96).Frames(2).TouchMove(700, 300).Frames(2).TouchUp(700, 300).Frames(2);
        Assert.Equal(100, Volume());
        play.Press("left", frames: 1);
        Assert.Equal(95, Volume());
        for (int i = 0; i < RowOf("reset"); i++) play.Press("down");
        // The first Enter opens the question and the second takes the answer already chosen, which
        // is no. Below, "up" moves to yes, and the volume returns to 50.
        play.Press("enter").Frames(3).Press("enter").Frames(3);
        Assert.Equal(95, Volume()); // the chosen answer is no
        play.Press("enter").Frames(3).Press("up").Press("enter").Frames(3);
        Assert.Equal(50, Volume());
        for (int i = 0; i < RowOf("reset"); i++) play.Press("up");
        // Held for 90 frames, the key repeats often enough to bring 50 down to 0 in steps of 5.
        play.Press("left", frames: 90);
        Assert.Equal(0, Volume());
        play.Press("left");
        Assert.Equal(0, Volume());  // silence never becomes noise
    }

    [Fact]
    public void The_stick_stays_in_its_area_and_where_it_was_put()
    {
        using Play play = At("stick");
        play.Press("enter").Frames(5);
        // Drags the stick far beyond the lower left of its area. It must stop at the edge, whose
        // lower limit depends on the height of an image, so the expected offset is worked out from
        // the loaded data.
        play.TouchDown(60, 200).Frames(2).TouchMove(-300, 900).Frames(2).TouchUp(-300, 900).Frames(2);
        play.Tap(530, 338).Frames(5);
        Assert.IsType<OptionScreen>(play.game.menu.Top);
        var (x, y) = (play.game.input.key_disp_ofs[0].ofsX, play.game.input.key_disp_ofs[0].ofsY);
        Assert.Equal((-8, 210 - play.game.data.image_file_size[5]), (x, y));
    }
}
