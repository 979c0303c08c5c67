using System.Diagnostics;

namespace Tollmire.Tests.App;

public class RecordTests
{
    [Fact]
    public void The_first_system_save_holds_the_defaults()
    {
        using var folder = new TemporaryFolder();
        using var play = new Play("en", folder.Path);
        play.game.sys.initRecordStore();
        Assert.True(play.app.gamIniFlg);

        var expected = new byte[256];
        foreach (var (item, value) in new (int, byte)[]
        {
            (2, 50), (3, 1), (6, 1), (21, 1), (22, 1), (25, 1), (26, 50), (27, 50), (29, 1), (41, 1), (44, 100), (46, 1),
            (54, 2), (55, 1), (56, 1), (61, 1), (65, 1), (102, 9), (103, 11), (104, 4), (105, 8), (106, 10), (107, 7), (108, 5),
        }) expected[item] = value;
        // The lottery's stream, seeded with 1 at the full second.
        Convert.FromHexString("6589076C75B83B99F57588A976B9B857").CopyTo(expected, 110);
        Assert.Equal(expected, File.ReadAllBytes(folder["savedata0"]));

        play.game.sys.initRecordStore();
        Assert.False(play.app.gamIniFlg);
    }

    [Fact]
    public void A_record_gives_what_it_has()
    {
        using var play = new Play();
        var sys = play.game.sys;
        sbyte[] data = [1, 2, 3, 4];
        Assert.Equal(-1, sys.getRecord(2, data, 4));
        Assert.Equal([1, 2, 3, 4], data);

        Assert.Equal(3, sys.setRecord(2, [7, 8, 9], 3));
        Assert.Equal(2, sys.getRecord(2, data, 2));
        Assert.Equal([7, 8, 3, 4], data);
        Assert.Equal(3, sys.getRecord(2, data, 4));
        Assert.Equal([7, 8, 9, 4], data);

        play.game.shop.kakin_dat_set(99_999, 1);
        play.game.shop.kakin_dat_set(0, 0);
        play.game.shop.kakin_dat_read();
        Assert.Equal(99_999, play.game.shop.kakin_dat_get());
    }

    [Fact]
    public void Without_a_folder_nothing_is_written_anywhere()
    {
        using var folder = new TemporaryFolder();
        string taken = folder["taken"];
        File.WriteAllText(taken, "");
        using var play = new Play(saves: taken);
        Assert.Equal(-1, play.game.sys.setRecord(0, play.app.sys_save, 256));
        Assert.Equal(-1, play.game.sys.getRecord(0, play.app.sys_save, 256));
        Assert.Equal(0, new FileInfo(taken).Length);
        Assert.False(File.Exists("savedata0"));
    }

    [Fact]
    public void A_write_that_fails_leaves_nothing_behind_and_is_told()
    {
        using var folder = new TemporaryFolder();
        using var play = new Play(saves: folder.Path);
        Directory.CreateDirectory(folder["savedata0/in the way"]);
        Assert.Equal(-1, play.game.sys.SaveSystem());
        Assert.Equal([folder["savedata0"]], Directory.GetFileSystemEntries(folder.Path));
        Assert.Contains(folder.Path, play.host.Machine.Reports["write"]);
    }

    /// <summary>Another process saves for ever, and is killed again and again.</summary>
    [Fact]
    public void A_kill_in_the_middle_of_saving_leaves_a_whole_file()
    {
        using var folder = new TemporaryFolder();
        var random = new Random(1);
        var seen = new HashSet<byte>();
        for (int i = 0; i < 12; i++)
        {
            string file = folder["savedata2"];
            File.Delete(file);                          // so that a machine with much to do is waited for each time
            using var saver = Process.Start(new ProcessStartInfo("dotnet") { ArgumentList = { typeof(RecordTests).Assembly.Location, "save", folder.Path } })!;
            while (!File.Exists(file)) Thread.Sleep(1);
            Thread.Sleep(random.Next(100, 250));
            saver.Kill();
            saver.WaitForExit();
            byte[] bytes = File.ReadAllBytes(file);
            Assert.Equal(18000, bytes.Length);
            Assert.All(bytes, b => Assert.Equal(bytes[0], b));
            seen.Add(bytes[0]);
        }
        Assert.True(seen.Count > 1);
    }
}
