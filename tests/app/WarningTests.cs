/*
 * Checks what the player is told when records cannot be read or written, and what then becomes of
 * the files. Most tests prepare a folder, by SaveAll or by hand, start a game on it and look for
 * words in what the window has shown. Obstacles are ordinary things of the file system: a folder,
 * a pipe or a file where a record should be. The last tests use UserFolder directly, for the hold
 * that one copy keeps on its folder and for symbolic links.
 */
using System.Diagnostics;
using Tollmire.App;
using Tollmire.Host;

namespace Tollmire.Tests.App;

/// <summary>What goes wrong with saves is told in the window, and nothing that a player had is written over.</summary>
public sealed class WarningTests : IDisposable
{
    readonly TemporaryFolder folder = new();

    public void Dispose() => folder.Dispose();

    /// <summary>A folder in which everything was saved once.</summary>
    void SaveAll()
    {
        using Play play = new Play(saves: folder.Path).ToTitle();
        play.game.sys.game_data_init();
        play.game.shop.kakin_dat_set(500, 1);
        // Slots 0 to 3 become savedata2 to savedata5.
        for (int slot = 0; slot < 4; slot++) Assert.Equal(18000, play.game.sys.game_save(0, slot));
    }

    [Theory]
    [InlineData(0, "cut", "Your settings cannot be read.")]
    [InlineData(0, "folder", "Your settings cannot be read.")]
    [InlineData(0, "pipe", "Your settings cannot be read.")]
    [InlineData(6, "cut", "Your Tollmire Points cannot be read.")]
    [InlineData(6, "longer", "Your Tollmire Points cannot be read.")]
    [InlineData(6, "pipe", "Your Tollmire Points cannot be read.")]
    [InlineData(3, "pipe", "File 2 cannot be read.")]
    [InlineData(0, "empty", "Your settings cannot be read.")]
    [InlineData(6, "empty", "Your Tollmire Points cannot be read.")]
    [InlineData(4, "empty", "File 3 cannot be read.")]
    [InlineData(5, "empty", "The game to continue cannot be read.")]
    [InlineData(5, "folder", "The game to continue cannot be read.")]
    public void What_cannot_be_read_stays_and_is_told_once(int record, string damage, string told)
    {
        if (damage == "pipe" && !OperatingSystem.IsLinux()) return;
        SaveAll();
        string file = folder["savedata" + record];
        byte[] bytes = File.ReadAllBytes(file);
        // For "cut" and "longer", bytes takes on the damaged content, which must still be there at
        // the end. For "empty" it keeps the whole record, whose length is expected once the game
        // has saved again.
        if (damage == "cut") File.WriteAllBytes(file, bytes = bytes[1..]);
        else if (damage == "empty") File.WriteAllBytes(file, []);
        else if (damage == "longer") File.WriteAllBytes(file, bytes = [.. bytes, 0]);
        else File.Delete(file);
        if (damage == "folder") Directory.CreateDirectory(file);
        // A named pipe blocks whoever simply opens it to read, so the start of the game also shows
        // that it does not wait there.
        if (damage == "pipe") Process.Start("mkfifo", file).WaitForExit();

        using Play play = new Play(saves: folder.Path).ToTitle();
        Assert.Contains(told, play.Seen);
        Assert.Contains(file, play.Seen);
        // The message takes a tap only after it has stood for ReadingTime.
        play.Frames(AppFrame.ReadingTime).Tap(360, 240).Frames(10);
        Assert.Contains("New Game", play.Seen);
        // Settings and points are both written now, so whichever record is damaged meets an
        // attempt to write over it.
        play.game.sys.SaveSystem();
        play.game.shop.kakin_point_add(1, 0);
        // An empty slot holds nothing to keep and is saved to; a folder or pipe in its place makes
        // the save give -1. Record 3, for example, is slot 1.
        if (record is not (0 or 6)) Assert.Equal(damage == "empty" ? 18000 : -1, play.game.sys.game_save(0, record - 2));
        // Goes through the title's setup once more, where a second telling would show.
        play.game.sys.GoTo(game_phase_title_setup);
        play.Frames(2).Until(() => play.Phase == game_phase_title_menu).Tap(360, 240).Frames(10);
        Assert.DoesNotContain(told, play.Seen);
        if (damage == "empty") Assert.Equal(bytes.Length, new FileInfo(file).Length);       // nothing is lost with it
        else if (damage is "cut" or "longer") Assert.Equal(bytes, File.ReadAllBytes(file));
        else Assert.Equal(damage == "folder", Directory.Exists(file));
        // A pipe exists with length 0, and it must still be there. A folder is no file to
        // FileInfo, and the other records have content by now.
        Assert.Equal(damage == "pipe", Path.Exists(file) && new FileInfo(file) is { Exists: true, Length: 0 });
    }

    [Fact]
    public void A_damaged_slot_can_be_saved_to_and_what_was_in_it_is_kept()
    {
        SaveAll();
        File.WriteAllText(folder["savedata3"], "?");
        File.WriteAllBytes(folder["savedata4"], new byte[18000]); // as a computer leaves it that lost its power
        using Play play = new Play(saves: folder.Path).ToTitle();
        // Slots 1 and 2 are damaged and not offered. Slot 3 was saved too, but SavedGames does not
        // list it.
        Assert.Equal([0], play.game.sys.SavedGames.Index().Where(game => game.Item != null).Select(game => game.Index));
        play.game.sys.game_data_init();
        Assert.Equal(18000, play.game.sys.game_save(0, 1));
        Assert.True(play.game.sys.game_load(1));
        // Saving moved the unreadable content aside under this name instead of dropping it.
        Assert.Equal("?", File.ReadAllText(folder["savedata3.damaged"]));
        // The damaged file vanishes after the game has looked at it, and saving to the slot must
        // work all the same.
        File.Delete(folder["savedata4"]);
        Assert.Equal(18000, play.game.sys.game_save(0, 2));
    }

    [Fact]
    public void Settings_that_were_never_written_are_not_read()
    {
        File.WriteAllBytes(folder["savedata0"], new byte[256]);
        // The second start meets whatever the first one left in the folder.
        for (int start = 0; start < 2; start++)
        {
            using Play play = new Play(saves: folder.Path).ToTitle();
            Assert.Contains("New Game", play.Seen);
            Assert.Equal(50, play.app.sys_save[Setting.MusicVolume]);
        }
    }

    [Fact]
    public void A_save_that_fails_is_told_once_until_it_succeeds()
    {
        using Play play = new Play(saves: folder.Path).ToTitle();
        // A folder with something in it occupies the name savedata0.new, which makes writing
        // savedata0 fail.
        string inTheWay = folder["savedata0.new/file"];
        for (int time = 0; time < 2; time++)
        {
            Directory.CreateDirectory(inTheWay);
            play.app.sys_save[Setting.MusicVolume]++;
            play.game.sys.SaveSystem();
            play.Frames(AppFrame.ReadingTime);
            Assert.Contains("could not be saved", play.Seen);
            play.Tap(360, 240).Frames(10);
            // This fails again but must stay silent, so the title is what is seen afterwards.
            play.game.sys.SaveSystem();
            play.Frames(10);
            Assert.Contains("New Game", play.Seen);
            Directory.Delete(folder["savedata0.new"], recursive: true);
            // A successful save, 256 bytes long, ends the silence: the second time around, the
            // failure must be told anew.
            Assert.Equal(256, play.game.sys.SaveSystem());
        }
    }

    [Fact]
    public void Points_that_could_not_be_written_are_kept_in_mind()
    {
        using Play play = new Play(saves: folder.Path).ToTitle();
        Directory.CreateDirectory(folder["savedata6.new/file"]);
        play.game.shop.kakin_point_add(5, 0);
        play.game.shop.kakin_dat_read(); // as on every way to the title
        // Reading must not replace the five unwritten points with what the folder holds.
        Assert.Equal(5, play.game.shop.kakin_dat_get());
        Directory.Delete(folder["savedata6.new"], recursive: true);
        // With the way clear, this call also writes the points that were waiting.
        play.game.shop.kakin_dat_read();
        Assert.Equal(5, File.ReadAllBytes(folder["savedata6"])[0]);
    }

    [Fact]
    public void Without_a_folder_the_game_says_that_nothing_is_kept_and_promises_nothing()
    {
        File.WriteAllText(folder["taken"], "");
        using var play = new Play(saves: folder["taken"]);
        // Waiting for either phase lets a wrongly shown first notice fail the next line instead of
        // being waited past.
        play.Until(() => play.Phase is game_phase_first_notice or game_phase_title_menu);
        Assert.Equal(game_phase_title_menu, play.Phase);
        // Tap and Enter come before ReadingTime is over, so neither may close the message.
        play.Until(() => play.Seen.Contains("Nothing that you do will be kept.")).Tap(360, 240).Press("enter").Frames(10);
        Assert.Contains("Nothing that you do will be kept.", play.Seen); // nobody has read it yet
        play.Frames(AppFrame.ReadingTime).Tap(360, 240).Frames(10);
        Assert.Contains("New Game", play.Seen);
        Assert.Equal(-1, play.game.sys.SaveSystem());
        Assert.Equal("", File.ReadAllText(folder["taken"]));
    }

    [Fact]
    public void A_second_copy_says_so_ends_and_writes_nothing()
    {
        using (Play first = new Play(saves: folder.Path).ToTitle())
        {
            byte[] settings = File.ReadAllBytes(folder["savedata0"]);
            // Started in Japanese, yet the English words are expected below, because the saved
            // settings decide.
            using var second = new Play("ja", folder.Path);
            second.Until(() => second.Phase == game_phase_already_open).Until(() => second.Seen != "");
            Assert.Contains("already open", second.Seen); // in the language that the player has chosen
            // Must leave the file alone, as the comparison with the first copy's settings shows.
            second.game.sys.SaveSystem();
            second.Press("escape");
            Assert.True(second.host.Window.Closing);
            Assert.Equal(settings, File.ReadAllBytes(folder["savedata0"]));
        }
        using Play third = new Play(saves: folder.Path).ToTitle();
        Assert.Contains("New Game", third.Seen);
    }

    [Fact]
    public void A_folder_that_is_made_anew_is_held_again()
    {
        if (OperatingSystem.IsWindows()) return; // there nobody can delete it while it is held
        using var first = new UserFolder(folder["saves"]);
        Assert.True(first.Write("one", [1]));
        Directory.Delete(folder["saves"], recursive: true);
        Directory.CreateDirectory(folder["saves"]);
        // The hold went with the deleted folder. This write has to take hold of the new one, which
        // the second UserFolder then finds taken.
        Assert.True(first.Write("one", [1]));
        using (var second = new UserFolder(folder["saves"])) Assert.Equal(FolderState.Taken, second.State);

        Directory.Delete(folder["saves"], recursive: true);
        using var third = new UserFolder(folder["saves"]);
        Assert.Equal(FolderState.Ours, third.State);
        // The third has made and taken the folder in the meantime, so the first must refuse rather
        // than write into it.
        Assert.False(first.Write("one", [1]));
        Assert.True(third.Write("one", [3]));
    }

    [Fact]
    public void Links_stay_links_and_what_they_lead_to_is_written()
    {
        if (OperatingSystem.IsWindows()) return; // there they need special rights
        Directory.CreateDirectory(folder["elsewhere"]);
        // The target does not exist yet; the first write has to create it through the link.
        File.CreateSymbolicLink(folder["one"], folder["elsewhere/one"]);
        File.CreateSymbolicLink(folder["nowhere"], "/dev/null");
        using var saves = new UserFolder(folder.Path);
        Assert.True(saves.Write("one", [1]) && saves.Write("one", [2, 3]));
        // What this link leads to is a device and no ordinary file, so the write is refused.
        Assert.False(saves.Write("nowhere", [1]));
        Assert.Equal([2, 3], File.ReadAllBytes(folder["elsewhere/one"]));
        Assert.Equal(folder["elsewhere/one"], new FileInfo(folder["one"]).LinkTarget);
        // Besides the lock, nothing may be left over from writing, such as a file ending in .new.
        Assert.Equal(["elsewhere", "lock", "nowhere", "one"], Directory.GetFileSystemEntries(folder.Path).Select(Path.GetFileName).Order());
    }
}
