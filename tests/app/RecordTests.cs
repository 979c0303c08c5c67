using System.Diagnostics;
using Tollmire.Data;

namespace Tollmire.Tests.App;

public class RecordTests
{
    [Fact]
    public void The_first_system_save_holds_the_defaults()
    {
        using var folder = new TemporaryFolder();
        using var play = new Play("en", folder.Path);
        play.game.sys.initRecordStore();
        Assert.True(play.game.sys.gamIniFlg);

        GameData data = play.game.data;
        var expected = new byte[256];
        foreach (var (option, place) in data.sys_sav_tbl.Index())
            if (place >= 0) expected[place] = (byte)data.FirstValues[option];
        (expected[Setting.NewOptions], expected[Setting.Language]) = ((byte)data.NewOptions, 1);
        foreach (var (place, value) in new (int, byte)[]        // what has no option
            { (6, 1), (21, 1), (44, 100), (46, 1), (61, 1), (102, 9), (103, 11), (104, 4), (105, 8), (106, 10), (107, 7), (108, 5) }) expected[place] = value;
        // The lottery's stream, seeded with 1 at the full second.
        Convert.FromHexString("6589076C75B83B99F57588A976B9B857").CopyTo(expected, 110);
        Assert.Equal(expected, File.ReadAllBytes(folder["savedata0"]));

        play.game.sys.initRecordStore();
        Assert.True(play.game.sys.gamIniFlg); // nobody has seen the notice yet
    }

    [Fact]
    public void Points_that_were_not_written_are_forgotten()
    {
        using var play = new Play();
        play.game.shop.kakin_dat_set(99_999, 1);
        play.game.shop.kakin_dat_set(0, 0);
        play.game.shop.kakin_dat_read();
        Assert.Equal(99_999, play.game.shop.kakin_dat_get());
    }

    /// <summary>Two copies of the game play on one folder and are killed at any moment. KILLS=1000 does it a thousand times.</summary>
    [Fact]
    public void Games_that_are_killed_lose_nothing_and_start_again()
    {
        int kills = int.Parse(Environment.GetEnvironmentVariable("KILLS") ?? "4"), told = 0;
        using var folder = new TemporaryFolder();
        int[] saved = new int[4];
        var random = new Random(1);
        for (int i = 0; i < kills; i++)
        {
            Process[] games = [Start(), Start()];
            Task<string>[] outputs = [.. games.Select(game => game.StandardOutput.ReadToEndAsync())];
            // Every other time at least one point is earned before; else the games may just be starting.
            DateTime before = File.GetLastWriteTimeUtc(folder["savedata6"]);
            if (i % 2 == 0) SpinWait.SpinUntil(() => File.GetLastWriteTimeUtc(folder["savedata6"]) != before, 60_000);
            Thread.Sleep(random.Next(i % 2 == 0 ? 300 : 1500));
            random.Shuffle(games);
            foreach (Process game in games)
            {
                game.Kill();
                game.WaitForExit();
                Thread.Sleep(random.Next(2) * random.Next(200));
            }
            int[][] points = [.. outputs.Select(output => output.Result.Split('\n')[..^1].Select(int.Parse).ToArray())];
            told = Math.Max(told, points.Max(earned => earned.LastOrDefault()));
            told = CheckRecords(folder, told, saved);
        }
        Assert.True(told > 0);
        using Process last = Start();
        Assert.Equal(told + 1, int.Parse(last.StandardOutput.ReadLine()!));
        last.Kill();
        last.WaitForExit();

        Process Start() => Process.Start(new ProcessStartInfo("dotnet")
            { ArgumentList = { typeof(RecordTests).Assembly.Location, "play", folder.Path }, RedirectStandardOutput = true })!;
    }

    /// <summary>
    /// No point is lost that was told, and each copy may just have been telling one more;
    /// every slot is whole and no older than before. Gives the balance.
    /// </summary>
    static int CheckRecords(TemporaryFolder folder, int told, int[] saved)
    {
        using var play = new Play(saves: folder.Path);
        play.game.shop.kakin_dat_read();
        int points = play.game.shop.kakin_dat_get();
        Assert.InRange(points, told, told + 2);
        for (int slot = 0; slot < saved.Length; slot++)
        {
            if (saved[slot] == 0 && !File.Exists(folder["savedata" + (slot + 2)])) continue;
            Assert.True(play.game.sys.game_load(slot));
            int first = play.game.sys.sint_get(play.app.scr_hensu, 1000), last = play.game.sys.sint_get(play.app.scr_hensu, 7998);
            Assert.Equal(first, last);
            Assert.InRange(first, saved[slot], points);
            saved[slot] = first;
        }
        Assert.Empty(play.host.Machine.Reports);
        return points;
    }
}
