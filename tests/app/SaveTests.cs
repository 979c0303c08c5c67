using Tollmire.App;

namespace Tollmire.Tests.App;

public class SaveTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;
    readonly Play play;
    AppFrame sys => play.game.sys;
    GameLib app => play.app;

    public SaveTests()
    {
        play = new Play("en", folder);
        sys.game_data_init();
    }

    public void Dispose()
    {
        play.Dispose();
        Directory.Delete(folder, true);
    }

    string Record(int number) => Path.Combine(folder, "savedata" + number);

    [Fact]
    public void What_was_saved_comes_back()
    {
        app.scr_hensu[7999] = -2;
        app.scr_flg[1999] = -3;
        Assert.Equal(18000, sys.game_save(3725000, 0));
        Assert.Equal(18000, new FileInfo(Record(2)).Length);
        short[] variables = [.. app.scr_hensu];
        sbyte[] flags = [.. app.scr_flg];

        sys.game_data_init();
        Assert.True(sys.game_load(0));
        Assert.Equal(variables, app.scr_hensu);
        Assert.Equal(flags, app.scr_flg);
        Assert.Equal(3725000, sys.get_game_time());
    }

    [Fact]
    public void Slots_tell_what_they_hold()
    {
        sys.game_save(AppFrame.LongestPlay, 1);
        sys.save_item_make();
        Assert.Equal(["File 1", "File 2", "File 3"], app.menu_one_page_data[..3]);
        Assert.Equal([0, 1, 0], app.sav_tmp_dat.Select(row => (int)row[0]));
        short[] row = app.sav_tmp_dat[1];
        Assert.Equal((999, 59 * 256 + 59), (row[2], row[3]));
        Assert.Equal([0, -1, -1, -1], row[8..12]);
        Assert.Equal(app.ply_name_tbl[0], app.sav_tmp_dat_name[1][0]);
        Assert.Equal(0, sys.quick_save_chk());
    }

    /// <summary>Saved games, settings and points: cut, extended, scribbled over, or with a single bit turned.</summary>
    [Fact]
    public void Damaged_files_leave_the_running_game_alone()
    {
        sys.game_save(0, 0);
        byte[] whole = File.ReadAllBytes(Record(2));
        sys.game_data_init();
        app.scr_hensu[7999] = 1;
        app.menu_sel = -1; // no slot was chosen that the settings would have to remember
        short[] variables = [.. app.scr_hensu];
        sbyte[] flags = [.. app.scr_flg];
        var random = new Random(1);
        int refused = 0;
        using var file = new FileStream(Record(2), FileMode.Open, FileAccess.Write, FileShare.ReadWrite, bufferSize: 0);
        for (int i = 0; i < 70_000; i++)
        {
            byte[] damaged = Damage(whole, random);
            file.SetLength(damaged.Length);
            file.Position = 0;
            file.Write(damaged);
            if (!sys.game_load(0))
            {
                refused++;
                Assert.True(app.scr_hensu.AsSpan().SequenceEqual(variables) && app.scr_flg.AsSpan().SequenceEqual(flags));
                continue;
            }
            variables.CopyTo(app.scr_hensu, 0);
            flags.CopyTo(app.scr_flg, 0);
        }
        Assert.InRange(refused, 50_000, 69_000);
    }

    static byte[] Damage(byte[] whole, Random random)
    {
        byte[] bytes;
        switch (random.Next(4))
        {
            case 0: return whole[..random.Next(whole.Length)];
            case 1:
                bytes = new byte[whole.Length + random.Next(1, 1000)];
                whole.CopyTo(bytes, 0);
                return bytes;
            case 2:
                bytes = [.. whole];
                random.NextBytes(bytes.AsSpan(random.Next(bytes.Length)));
                return bytes;
            default:
                bytes = [.. whole];
                bytes[random.Next(bytes.Length)] ^= (byte)(1 << random.Next(8));
                return bytes;
        }
    }
}
