/*
 * Checks how games, settings and points survive being written and read, in a temporary folder made
 * anew for each test. The constructor starts a game there and resets its data; the tests then
 * save, change or damage the records, load them and compare. Slot n lies in record n + 2, while
 * record 0 holds the settings and record 6 the points. DamagedFiles drives the damage tests: it
 * rewrites one record before handing over each turn, and the loop body reads it back.
 */
using Tollmire.App;

namespace Tollmire.Tests.App;

public class SaveTests : IDisposable
{
    readonly TemporaryFolder folder = new();
    readonly Play play;
    AppFrame sys => play.game.sys;
    GameLib app => play.app;

    public SaveTests()
    {
        play = new Play("en", folder.Path);
        sys.game_data_init();
    }

    public void Dispose()
    {
        // The game goes before its folder because it works in it until it is disposed.
        play.Dispose();
        folder.Dispose();
    }

    string Record(int number) => folder["savedata" + number];

    [Fact]
    public void What_was_saved_comes_back()
    {
        // These are the far ends of both arrays: 2000 flags of one byte and 8000 variables of two
        // make the 18000 bytes expected below.
        app.scr_hensu[7999] = -2;
        app.scr_flg[1999] = -3;
        Assert.Equal(18000, sys.game_save(3725000, 0));
        Assert.Equal(18000, new FileInfo(Record(2)).Length);
        // Copied only after saving, since game_save itself writes into the variables.
        short[] variables = [.. app.scr_hensu];
        sbyte[] flags = [.. app.scr_flg];

        sys.game_data_init();
        Assert.True(sys.game_load(0));
        // Both copies are blanked from hensu_way up to, but not including, hensu_check_sum, so
        // that the comparison leaves this stretch out.
        foreach (short[] hensu in (short[][])[variables, app.scr_hensu])                        // where it comes from is known since it was loaded
            Array.Clear(hensu, SavedGame.hensu_way, SavedGame.hensu_check_sum - SavedGame.hensu_way);
        Assert.Equal(variables, app.scr_hensu);
        Assert.Equal(flags, app.scr_flg);
        Assert.Equal(3725000, sys.get_game_time());
    }

    [Fact]
    public void Nothing_of_another_moment_gets_into_a_save()
    {
        play.game.hero.Set("yuka_dam_ptn", 7);
        sys.game_save(0, 0);
        play.game.hero.Set("yuka_dam_ptn", -1);
        sys.game_save(0, 1);
        // The -1 is stored as 0, and the 7 that the first save put here must not linger.
        Assert.Equal(0, app.scr_hensu[SavedGame.hensu_hurting_floor]);
        Assert.True(sys.game_load(0));
        Assert.Equal(7, app.scr_hensu[SavedGame.hensu_hurting_floor]);

        play.game.shop.kakin_dat_set(500, 1);
        app.fight.btl_shouhi_agp_num = -100; // a battle is left by loading: what was spent in it is paid once
        // The first load takes 500 to 400; the second must find nothing left to pay, or 300 would
        // remain.
        for (int i = 0; i < 2; i++) Assert.True(sys.game_load(0));
        Assert.Equal(400, play.game.shop.kakin_dat_get());
    }

    [Fact]
    public void Slots_tell_what_they_hold()
    {
        sys.game_save(AppFrame.LongestPlay, 1);
        sys.save_item_make();
        Assert.Equal([1], sys.SavedGames.Index().Where(game => game.Item != null).Select(game => game.Index));
        SlotSummary told = sys.SavedGames[1]!;
        Assert.Equal((999, 59, 59), (told.Hours, told.Minutes, told.Seconds));
        // Only the first place is filled after a reset; the other three stay at their default.
        Assert.Equal([play.game.menu.boxes.Of(0), default, default, default], told.Members);
        Assert.False(sys.quick_save_chk());
    }

    [Fact]
    public void Damaged_games_leave_the_running_one_alone()
    {
        sys.game_save(0, 0);
        sys.game_data_init();
        // Sets the running game apart from the saved one, so that even a partly applied load shows
        // in the comparison.
        app.scr_hensu[7999] = 1;
        short[] variables = [.. app.scr_hensu];
        sbyte[] flags = [.. app.scr_flg];
        int refused = 0;
        foreach (int _ in DamagedFiles(2, 7_000))
        {
            if (!sys.game_load(0))
            {
                refused++;
                Assert.True(app.scr_hensu.AsSpan().SequenceEqual(variables) && app.scr_flg.AsSpan().SequenceEqual(flags));
                continue;
            }
            // A load that was accepted has overwritten the running game. It is put back so that
            // later turns still compare with the right state; the count at the end tells of the
            // acceptance.
            variables.CopyTo(app.scr_hensu, 0);
            flags.CopyTo(app.scr_flg, 0);
        }
        Assert.Equal(7_000, refused);

        // Part of the disk was never written. The check sum has gone with it, as if an older game had saved this.
        const int Sector = 512;
        sys.game_save(0, 0);
        byte[] file = File.ReadAllBytes(Record(2));
        // Flags come first in the file, then the variables at two bytes each. Dividing and
        // multiplying by 512 rounds down to the start of the sector that holds the check sum, as
        // 5000 would become 4608.
        file.AsSpan((SavedGame.FlagCount + 2 * SavedGame.hensu_check_sum) / Sector * Sector, Sector).Clear();
        File.WriteAllBytes(Record(2), file);
        Assert.False(sys.game_load(0));
    }

    /// <summary>A game on a map that can't be entered, or with the hero where he can't be, is refused in words.</summary>
    [Theory]
    [InlineData(SavedGame.hensu_pos_muki, 3, true)]
    [InlineData(SavedGame.hensu_pos_muki, 127, false)]
    [InlineData(SavedGame.hensu_pos_muki, -1, false)]
    [InlineData(SavedGame.hensu_map, 29, true)]
    [InlineData(SavedGame.hensu_map, 30, false)]
    [InlineData(SavedGame.hensu_map, 35, false)]
    [InlineData(SavedGame.hensu_pos_x, 0, true)]
    [InlineData(SavedGame.hensu_pos_x, -64, false)]
    [InlineData(SavedGame.hensu_pos_x, 64 * 256, false)]
    [InlineData(SavedGame.hensu_pos_y, 32_000, false)]
    public void Nobody_goes_on_where_he_cannot_be(int place, int value, bool goesOn)
    {
        play.ToTitle();
        sys.game_data_init();
        (app.scr_hensu[SavedGame.hensu_pos_x], app.scr_hensu[SavedGame.hensu_pos_y]) = (640, 640);
        // Only this one place differs from a game that can be entered, so the outcome depends on
        // it alone. The largest value, 32000, still fits a short.
        app.scr_hensu[place] = (short)value;
        play.game.title.Set("clr_save_flg", true);                       // as it is, without a look at the field
        sys.game_save(0, 0);
        Assert.Equal(goesOn, sys.game_load(0));
        // Slot 0 is called File 1 in the window. The message must appear exactly when the load was
        // refused.
        Assert.Equal(!goesOn, play.Frames(5).Seen.Contains("File 1 cannot be read."));
    }

    [Fact]
    public void Damaged_settings_and_points_are_brought_into_their_range()
    {
        play.ToTitle();
        app.sys_save[Setting.PointsRead] = 1; // the points were read before, so that the settings need not be written each time
        // Must come before the loop, because DamagedFiles takes the record as it then stands for
        // its undamaged pattern.
        sys.SaveSystem();
        foreach (int _ in DamagedFiles(0, 20_000))
        {
            sys.ReadSettings();
            // An option with a negative place has no byte in the settings and is passed over. With
            // three choices, for instance, the byte must end up between 0 and 2.
            for (int option = 0; option < play.game.data.sys_sav_tbl.Length; option++)
                if (play.game.data.sys_sav_tbl[option] is var item and >= 0)
                    Assert.InRange(app.sys_save[item], 0, play.game.data.opt_idx_cnt[option] - 1);
        }

        play.game.shop.kakin_dat_set(70_000, 1);
        foreach (int _ in DamagedFiles(6, 10_000))
        {
            play.game.shop.kakin_dat_read();
            Assert.InRange(play.game.shop.kakin_dat_get(), 0, 99_999);
        }
    }

    /// <summary>The settings name the buttons of a controller, and keys play it, too.</summary>
    [Theory]
    [InlineData(77)]
    [InlineData(-1)]
    public void Enter_works_whatever_the_settings_say(sbyte button)
    {
        play.ToTitle();
        app.sys_save[Setting.FirstAction] = button;
        sys.SaveSystem();
        // The folder must be let go before the next game opens it, or that one would find it
        // taken. Dispose runs a second time when the test ends.
        play.Dispose();
        using Play next = new Play(saves: folder.Path).ToTitle();
        next.Press("down").Press("enter").Frames(20);        // a new game
        Assert.NotEqual(game_phase_title_menu, next.Phase);
    }

    /// <summary>Damages a record anew for each turn: cut, extended, scribbled over, or with a single bit turned.</summary>
    IEnumerable<int> DamagedFiles(int record, int count)
    {
        // Read once, when the loop asks for its first turn. Damage starts from this copy and does
        // not pile up from turn to turn.
        byte[] whole = File.ReadAllBytes(Record(record));
        // The record's number is the seed, so a failing turn comes again in the next run.
        var random = new Random(record);
        for (int i = 0; i < count; i++)
        {
            byte[] bytes = [.. whole];
            // The remainder picks the kind of damage: turn 4 cuts to anything from no bytes to one
            // short of whole, 5 appends 1 to 999 zeros, 6 scribbles from a random place to the
            // end, 7 turns one bit.
            if (i % 4 == 0) bytes = whole[..random.Next(whole.Length)];
            else if (i % 4 == 1) bytes = [.. whole, .. new byte[random.Next(1, 1000)]];
            else if (i % 4 == 2) random.NextBytes(bytes.AsSpan(random.Next(bytes.Length)));
            else bytes[random.Next(bytes.Length)] ^= (byte)(1 << random.Next(8));
            using (var file = new FileStream(Record(record), FileMode.Open, FileAccess.Write, FileShare.None, bufferSize: 0))
            {
                // Opening does not shorten the file, so without this a cut record would keep its
                // old tail.
                file.SetLength(bytes.Length);
                file.Write(bytes);
            }
            // The file is closed by now; held open with FileShare.None it could not be read by the
            // loop body.
            yield return i;
        }
    }
}
