/*
 * Saves and loads through the real screens, with the files in a temporary folder that belongs to
 * one test case. Field starts a game with its main menu open, and System goes from there to the
 * Save or Load entry. Most tests then tap a slot at (360, 250) and the answer at (360, 234), read
 * the text on the screen, and use script variable 1000 to tell whether a game was loaded. To make
 * writing fail, a directory takes the place of the save file.
 */
using Tollmire.Menu;

namespace Tollmire.Tests.Menus;

/// <summary>Saving and loading as a player does it, from the field and from the title.</summary>
public sealed class SaveScreenTests : IDisposable
{
    /// <summary>
    /// Shared by the games of one test, so that a second Play finds what the first has written.
    /// xUnit makes a new instance for each case, and no case sees the files of another.
    /// </summary>
    readonly TemporaryFolder saves = new();

    public void Dispose() => saves.Dispose();

    Play Field()
    {
        Play play = new Play("en", saves.Path).ToField();
        play.game.menu.OpenMainMenu();
        return play.Frames(3);
    }

    /// <summary>From the main menu to the System screen, and on to one of its entries.</summary>
    static Play System(Play play, string entry)
    {
        // The word Equipment shows that the main menu is on top. After an escape from Save the
        // System screen is open already, and this tap would hit something else there.
        if (play.Seen.Contains("Equipment")) play.Tap(480, 195).Frames(3);
        return play.TapSystem(entry);
    }

    [Theory]
    [InlineData("mouse")]
    [InlineData("keys")]
    public void A_game_is_saved_recognised_and_loaded_again(string with)
    {
        // The first game is disposed at the end of this block, before the second starts on the
        // same folder. Only the files can carry the 77 over.
        using (Play play = Field())
        {
            play.app.scr_hensu[1000] = 77;
            play.game.party.hen_gold_add(500);
            System(play, "Save");
            Assert.Contains("Nothing has been saved here yet.", play.Seen);
            // The first step turns the page from File 1 to File 2, and its 12 frames let the page
            // arrive before the slot is chosen.
            if (with == "mouse") play.Tap(650, 170).Frames(12).Tap(360, 250).Frames(5);
            else play.Press("right").Frames(12).Press("enter").Frames(5);
            Assert.Contains("Save to File 2?", play.Seen);
            if (with == "mouse") play.Tap(360, 234).Frames(8);
            else play.Press("enter").Frames(8);
            Assert.Contains("Saved to File 2.", play.Seen);
            play.Press("enter").Frames(5);
            Assert.Contains("Heroes' Shrine", play.Seen);
        }
        using Play again = new Play("en", saves.Path).ToTitle();
        again.Tap(600, 324).Frames(5);
        Assert.Contains("Heroes' Shrine", again.Seen); // the slot used last
        // The first enter picks the slot and the second takes the cursor's answer, so the Load
        // screen must still be there.
        again.Press("enter").Frames(5).Press("enter").Frames(5); // the chosen answer is to cancel
        Assert.Contains("Load", again.Seen);
        again.Tap(360, 250).Frames(5).Tap(360, 234).Until(() => again.Phase == game_phase_field);
        Assert.Equal((77, false), (again.app.scr_hensu[1000], again.game.title.title_jump));
        Assert.Null(again.game.menu.Top);
        Assert.True(again.game.sys.quick_save_chk()); // Continue leads there, too
    }

    [Fact]
    public void A_game_that_cannot_be_written_or_read_says_so_and_loses_nothing()
    {
        using Play play = Field();
        System(play, "Save").Tap(360, 250).Frames(5).Tap(360, 234).Frames(8).Press("enter").Frames(5);
        // The file has to go first, since CreateDirectory throws where a file of that name exists.
        // File 1 is savedata2 on the disk.
        File.Delete(saves["savedata2"]);
        Directory.CreateDirectory(saves["savedata2"]); // nothing can be written there now
        play.app.scr_hensu[1000] = 5;
        play.Tap(360, 250).Frames(5).Tap(360, 234).Frames(8);
        Assert.Contains("Cannot save to File 1.", play.Seen);
        // Enter dismisses the message, and the three escapes leave the Save screen, the System
        // screen and the main menu.
        play.Press("enter").Frames(5).Press("escape").Press("escape").Press("escape").Frames(10);
        Assert.DoesNotContain("could not be saved", play.Seen); // once is enough
        Assert.Equal(5, play.app.scr_hensu[1000]);
        Assert.Equal(game_phase_field, play.Phase);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_leaves_the_ending_without_a_file_hears_if_it_is_lost(bool diskIsFull)
    {
        using Play play = Field();
        if (diskIsFull)
        {
            // File.Delete does not mind if there is no such file, so this works whether or not the
            // game has written one.
            File.Delete(saves["savedata5"]);
            Directory.CreateDirectory(saves["savedata5"]); // nothing can be written there now
        }
        play.game.title.AskToKeepGame();
        // Enter leads on to the Save screen, and escape tries to leave it without a save.
        play.Frames(3).Press("enter").Frames(5).Press("escape").Frames(5);
        Assert.Contains("Return to title?", play.Seen);
        Assert.Equal(diskIsFull, play.Seen.Contains("will be lost"));
    }

    /// <summary>The answer to the question lies where the button was.</summary>
    [Fact]
    public void A_double_click_on_Save_writes_over_nothing()
    {
        using Play play = Field();
        System(play, "Save").Tap(360, 250).Frames(5).Tap(360, 234).Frames(8).Press("enter").Frames(5);
        // The second tap comes two frames later and two pixels away, as in a double click. It must
        // not count as the answer.
        play.Tap(360, 250).Frames(2).Tap(358, 247).Frames(20);
        Assert.Contains("Overwrite File 1?", play.Seen);
        // After 20 frames the same place does answer, which shows that the first double click was
        // held off by time alone.
        play.Tap(360, 250).Frames(8);
        Assert.Contains("Saved to File 1.", play.Seen);
    }

    [Fact]
    public void A_slot_that_went_bad_meanwhile_is_not_loaded()
    {
        using Play play = Field();
        System(play, "Save").Tap(360, 250).Frames(5).Tap(360, 234).Frames(8).Press("enter").Press("escape").Frames(5);
        System(play, "Load");
        // Spoilt only after the Load screen has opened, so the slot was still good when the screen
        // first showed it.
        File.WriteAllText(saves["savedata2"], "?");
        // The save was made before this, so a 5 that is still there proves that nothing was
        // loaded.
        play.app.scr_hensu[1000] = 5;
        play.Tap(360, 250).Frames(5).Tap(360, 234).Frames(8);
        Assert.Contains("cannot be read any more", play.Seen);
        Assert.Equal((5, game_phase_field), (play.app.scr_hensu[1000], play.Phase));
    }

    /// <summary>Shops want the game saved for something bought. Their answer is the slot, and a running shop is not in the save.</summary>
    [Fact]
    public void Who_wants_a_save_learns_where_it_is()
    {
        using Play play = Field();
        // Three outcomes are told apart: -1 if the opener was not called, null if the player left
        // without saving, otherwise the slot, here 0.
        int? answer = -1;
        play.app.scr_hensu[SavedGame.hensu_side_mode] = 8;
        play.game.menu.add_menu(new SaveScreen(play.game, SaveFor.Purchase), slot => answer = slot);
        play.Frames(3).Press("escape").Frames(3);
        Assert.Null(answer);
        play.game.menu.add_menu(new SaveScreen(play.game, SaveFor.Purchase), slot => answer = slot);
        play.Frames(3).Tap(360, 250).Frames(5).Tap(360, 234).Frames(8).Press("enter").Frames(3);
        // The running game keeps its 8. Only the load below shows that 0 went into the file.
        Assert.Equal((0, 8), (answer ?? -1, play.app.scr_hensu[SavedGame.hensu_side_mode]));
        Assert.IsType<MainMenu>(play.game.menu.Top);
        Assert.True(play.game.sys.game_load(0));
        Assert.Equal(0, play.app.scr_hensu[SavedGame.hensu_side_mode]);
    }

    [Fact]
    public void After_the_ending_leaving_without_a_save_is_asked_first()
    {
        using Play play = new Play("en", saves.Path).ToField();
        play.game.sys.game_save(0, Tollmire.App.AppFrame.AutomaticSlot); // as the game does on the way there
        play.game.title.AskToKeepGame();
        play.Frames(3).Press("enter").Frames(5).Press("escape").Frames(5);
        Assert.Contains("Return to title?", play.Seen);
        play.Press("enter").Frames(5); // no
        play.Tap(360, 250).Frames(5).Tap(360, 234).Frames(8).Press("enter").Frames(5);
        Assert.Contains("◆", play.Seen);
        // The same escape and enter that kept the player here before the save now lead to the
        // title.
        play.Press("escape").Frames(5).Press("enter").Until(() => play.Phase == game_phase_title_menu);
    }
}
