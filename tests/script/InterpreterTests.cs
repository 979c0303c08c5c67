/*
 * Runs the script interpreter on scripts written byte by byte in hexadecimal and checks that good
 * ones do their work and broken ones leave the player free. Scripts get in by three ways:
 * SceneStage enters a map with both parts, Load puts bytes straight into the interpreter's memory,
 * and Files with Arrive lets the game read them from a folder. In the bytes FFFC and a number set
 * a label, FC and a number refer to it, and numbers of two bytes have the low one first. After
 * loading, scr_go runs one frame at a time, and variable 0 tells whether an event is running.
 */
using System.Runtime.InteropServices;
using System.Text;
using Tollmire.Content.Scripts;
using Tollmire.Host.Headless;

namespace Tollmire.Tests.Script;

public sealed class InterpreterTests : IDisposable
{
    /// <summary>
    /// Fresh for each test and each row, since xUnit makes a new instance every time; a script file
    /// written for one row can't be found by the next.
    /// </summary>
    readonly TemporaryFolder files = new TemporaryFolder().WithLists();
    public void Dispose() => files.Dispose();

    /// <summary>The part of all maps goes to label 100, where a map begins.</summary>
    const string Common = "FFFC0001FC64FFFCC700";

    /// <summary>A hero and a townsperson who asks a question: label 104 rests, 106 is the message.</summary>
    static readonly string townsperson = string.Concat(
        "FFFC64" + "20FC65FC66" + "180100FC65" + "20FC65FC67" + "180F00FC65" + "1803000000" + "1800000000",
        "FFFC68" + "00",                                                // 104: end of the frame
        "1AF70000000000FC68" + "1AF600030001" + "00FC69" + "02FC6A",    // event 1 shows message 106
        "FFFC69" + "1800000000" + "1803000000" + "1724000000" + "01FC68",
        "FFFC65" + "0000",                                              // 101: a work variable
        "FFFC66" + "FF010300050500010100000000000000",                  // 102: the hero,
        "FF000300000000010100000000000000" + "FD41",                    // somebody who is never there,
        "FF390300070500010100000000000000" + "FE",                      // and the townsperson
        "FFFC67" + "FF01ED02FE",                                        // 103: event 1 with character 2
        "FFFC6A" + Text("Do you like our town?\\K\\M2\\P%G0%Yes\\P\0\\P%G0%No\\P\\U\\4000\0I am glad.\\E\\4001\0What a pity.\\E"),
        "FFFCC700");

    /// <summary>
    /// Two hex digits for each ASCII character. A \0 in the text becomes the byte 00, while a
    /// doubled backslash stays a backslash and begins a text code.
    /// </summary>
    static string Text(string text) => Convert.ToHexString(Encoding.ASCII.GetBytes(text));

    /// <summary>
    /// Puts a script into memory without any file. scr_data is larger than the script, so scr_init
    /// has to be told the length. With variable 0 at 3, the next scr_go runs the script. The caller
    /// owns the Play and disposes it.
    /// </summary>
    static (Play, gameSystem) Load(byte[] bytes)
    {
        var play = new Play();
        bytes.CopyTo(play.game.script.scr_data, 0);
        play.game.script.scr_init(bytes.Length);
        play.app.scr_hensu[0] = 3;
        return (play, play.game);
    }

    /// <summary>
    /// Follows one talk from the touch to the end. Event() reads variable 0, variable 3 and flag
    /// 36, the three that the script itself clears at label 105, so (0, 0, 0) at the end proves
    /// that the script got there.
    /// </summary>
    [Theory]
    [InlineData(0, "I am glad.")]
    [InlineData(1, "What a pity.")]
    public void A_townsperson_asks_a_question_and_the_player_is_free_again(int answer, string reply)
    {
        using var stage = new SceneStage(Language.English);
        gameSystem game = stage.game;
        stage.Enter(19, Convert.FromHexString(Common), Convert.FromHexString(townsperson), []);
        stage.Play.Frames(3);
        Assert.Equal([true, false, true], stage.app.gchr[..3].Select(chr => chr.IsPresent));
        // Character 1 is the one who is never there, so no event can start with it.
        Assert.False(game.script.Scr_event_go_chk_sub(1));
        Assert.Equal((0, 0, 0), Event());
        Assert.True(stage.Touch(2));
        Assert.Equal((2, 1, 1), Event());

        // The frames give the text time to appear: the question comes first, and its answers only
        // in the next ten.
        stage.Play.Frames(10);
        Assert.True(game.script.Scr_lock_chk());
        Assert.Contains("Do you like our town?", stage.Play.Seen);
        stage.Play.Frames(10);
        Assert.Contains("Yes\nNo", stage.Play.Seen);
        Assert.True(game.script.Scr_lock_chk());
        Assert.Equal(0, game.sys.sys_window_flg & 0x100);               // a choice is no window of the event
        // The cursor begins on "Yes", so one step down reaches "No". The choice ends up in
        // variable 4 as 0 or 1.
        if (answer == 1) stage.Play.Press("down");
        stage.Play.Press("enter").Until(() => !game.talk.question.IsOpen).Frames(10);
        Assert.Contains(reply, stage.Play.Seen);
        // The reply waits for a key of its own; only then does the script go on to clear the
        // event.
        stage.Play.Press("enter").Frames(3);
        Assert.Equal(((0, 0, 0), answer), (Event(), stage.v[4]));
        Assert.False(game.script.Scr_lock_chk());

        (int, int, int) Event() => (stage.v[0], stage.v[3], stage.f[36]);
    }

    /// <summary>
    /// A command is an operator byte, a variable number that is skipped here, and two numbers. So 5
    /// - 7 is -2, kept as FFFE, and 65535 + 3 is 65538, of which 2 is left. Dividing by zero has to
    /// give 0 and not throw.
    /// </summary>
    [Theory]
    [InlineData("1000000500" + "0700", 0xFFFE)]     // 5 - 7
    [InlineData("1200000500" + "0000", 0)]          // 5 / 0
    [InlineData("1300000700" + "0500", 2)]          // 7 mod 5
    [InlineData("0F0000FFFF" + "0300", 2)]          // 65535 + 3
    public void Arithmetic_keeps_sixteen_bits(string command, int expected)
    {
        // let cell = first number; cell = cell op second number; end
        byte op = Convert.FromHexString(command)[0];
        string first = command[6..10], second = command[10..14];
        // Label 1 marks two bytes behind the code that serve as the cell. The 00 before them ends
        // the frame; without it the cell's bytes would be run as commands.
        var (play, game) = Load(Convert.FromHexString($"FFFC0015FC01{first}{op:X2}FC01{second}00FFFC010000FFFCC700"));
        using var _ = play;
        game.script.scr_go();
        // scr_label gives the place in scr_data just behind the label's mark, where the low byte
        // of the cell lies.
        int cell = game.script.scr_label[1];
        Assert.Equal(expected, game.script.scr_data[cell] | game.script.scr_data[cell + 1] << 8);
    }

    /// <summary>
    /// The rows are a jump to itself without end, a label that isn't set, a jump to 5000 (8813 with
    /// the low byte first), a target that is no label, and variable 8256, which is 2040 in
    /// hexadecimal.
    /// </summary>
    [Theory]
    [InlineData("01FC00", "finds no end")]
    [InlineData("01FC09", "names label 9")]
    [InlineData("1E8813", "jumps out")]
    [InlineData("150500" + "0600", "no work variable")]
    [InlineData("184020" + "0100", "writes variable 8256")]
    public void A_broken_event_ends_is_told_once_and_leaves_the_player_free(string command, string reason)
    {
        // The script rests at label 1; an event (variable 0) runs into the broken command.
        var (play, game) = Load(Convert.FromHexString($"FFFC01001AF70000000000FC01FFFC00{command}00FFFCC700"));
        using var _ = play;
        // With variable 0 at 0 the script goes back to label 1 and rests, so the broken command
        // isn't reached before the loop below starts an event.
        game.app.scr_hensu[0] = 0;
        game.script.scr_go();
        // The second round breaks in the same place again; the player must be freed again, but
        // Single below allows no second report.
        for (int round = 0; round < 2; round++)
        {
            game.app.scr_hensu[0] = 2;
            game.app.scr_flg[SavedGame.flg_event_running] = 1;
            game.chars.Set("chr_mov_flg", 1);                                   // somebody was walking
            for (int frame = 0; frame < 3; frame++) game.script.scr_go();
            Assert.False(game.script.Scr_lock_chk());
            Assert.Equal(0, game.app.scr_hensu[0]);
        }
        string told = Assert.Single(play.host.Machine.Reports.Values);
        Assert.Contains(reason, told);
    }

    /// <summary>A script may search long texts again and again; that must not hold up the game either.</summary>
    [Fact]
    public void Endless_searches_end_soon()
    {
        // Label 0 holds a search and a jump back to it, followed by 100,000 spaces to search
        // through. Few commands can thus take a long time, which the limit of two seconds for one
        // frame catches.
        var (play, game) = Load(Convert.FromHexString("FFFC00" + "25FF00" + "1027" + "01FC00" + string.Concat(Enumerable.Repeat("20", 100_000)) + "FFFCC700"));
        using var _ = play;
        var watch = System.Diagnostics.Stopwatch.StartNew();
        game.script.scr_go();
        Assert.True(watch.ElapsedMilliseconds < 2000, $"a frame took {watch.ElapsedMilliseconds} ms");
        Assert.Single(play.host.Machine.Reports);
    }

    /// <summary>
    /// Three ways to have no usable map script: no file, one too long, and one that refers to a
    /// label it doesn't set. Byte 4 in the last counts from 0 within the map's own file, not from
    /// the start of the common part.
    /// </summary>
    [Theory]
    [InlineData(null, "emstr_020: there is no such script")]
    [InlineData("", "emstr_020: the script is too long")]
    [InlineData("FFFC64" + "01FC01" + "FFFCC700", "emstr_020, byte 4: the script names label 1")]
    public void Without_a_usable_script_the_hero_is_there_and_every_event_ends(string? map, string told)
    {
        // 280,000 hex digits make 140,000 bytes, which is refused as too long. With null no file
        // is written.
        using var host = new HeadlessHost(Files(Common, map == "" ? new string('0', 280_000) : map), null);
        gameSystem game = Arrive(host);

        // Two places for characters are left, the hero and an empty one. An event is then set
        // running by hand, and a single frame has to end it.
        Assert.Equal([true, false], game.script.makFlgIdx[..game.script.makFlgCnt].Select(at => at > 0));
        (game.app.scr_hensu[0], game.app.scr_hensu[SavedGame.hensu_event_kind], game.app.scr_flg[SavedGame.flg_event_running]) = (1, 25, 1);
        game.script.scr_go();
        Assert.False(game.script.Scr_lock_chk());
        Assert.StartsWith(told, host.Machine.Reports.Values.First());
    }

    /// <summary>
    /// The same script stands once as the common part and once as the map's. Either way the three
    /// characters are found, and the missing part causes one report, no more.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Either_part_of_a_script_can_do_without_the_other(bool common)
    {
        using var host = new HeadlessHost(common ? Files(townsperson, null) : Files(null, townsperson), null);
        gameSystem game = Arrive(host);
        Assert.Equal([true, false, true], game.script.makFlgIdx[..game.script.makFlgCnt].Select(at => at > 0));
        Assert.Single(host.Machine.Reports);
    }

    /// <summary>A folder of game files with these scripts.</summary>
    string Files(string? common, string? map)
    {
        // Number 000 is the part of all maps. A map's file has its number plus one, so map 19
        // reads emstr_020.bin.
        if (common != null) File.WriteAllBytes(files["emstr_000.bin"], Convert.FromHexString(common));
        if (map != null) File.WriteAllBytes(files["emstr_020.bin"], Convert.FromHexString(map));
        return files.Path;
    }

    /// <summary>
    /// Enters map 19 from the files and runs three frames, so that the script has set up its
    /// characters before a test looks. The caller keeps the host and disposes it.
    /// </summary>
    static gameSystem Arrive(HeadlessHost host)
    {
        var game = new gameSystem(host);
        game.app.scr_hensu[SavedGame.hensu_map] = 19;
        game.script.scr_load(19);
        for (int frame = 0; frame < 3; frame++) game.script.scr_go();
        return game;
    }

    /// <summary>SCRIPTS=1000000 in the environment runs so many.</summary>
    [Fact]
    public void Random_scripts_neither_crash_nor_hang()
    {
        // Without the variable, or with one that is no number, 100,000 scripts run.
        int count = int.TryParse(Environment.GetEnvironmentVariable("SCRIPTS"), out int wanted) ? wanted : 100_000;
        // Eight parts share the numbers, part 3 taking 3, 11, 19 and so on, each with its own game
        // and a seed equal to its number. A part reuses its game, so what one script leaves behind
        // meets the next; to repeat a failure, run the part from its beginning. Nothing is
        // asserted: an exception fails the test.
        Parallel.For(0, 8, part =>
        {
            var random = new Random(part);
            var (play, game) = Load([]);
            using var _ = play;
            for (int n = part; n < count; n += 8)
            {
                // True for every eighth script of a part, as n goes up by 8. Variables 0 and 1 are
                // set again below, so the script still starts, at a random place within its
                // length.
                if (n % 64 == part) random.NextBytes(MemoryMarshal.AsBytes(game.app.scr_hensu.AsSpan()));      // as in a damaged save
                byte[] bytes = RandomScript(random);
                bytes.CopyTo(game.script.scr_data, 0);
                game.script.scr_init(bytes.Length);
                game.app.scr_hensu[0] = 3;
                game.app.scr_hensu[1] = (short)random.Next(bytes.Length);
                for (int frame = 0; frame < 4; frame++) game.script.scr_go();
                game.script.Scr_event_go_chk_sub(random.Next(180));
                game.script.scr_go();
            }
        });
    }

    /// <summary>By turns any bytes, a good script with some wrong bytes, and what looks like labels, commands, operands and tables.</summary>
    static byte[] RandomScript(Random random)
    {
        // 0 is the good script with one to five bytes changed, 1 is left as plain noise, and 2 and
        // 3 get the look of a script laid over the noise, which makes that kind twice as likely.
        int way = random.Next(4);
        byte[] bytes = way == 0 ? Convert.FromHexString(Common + townsperson) : new byte[120];
        if (way > 0) random.NextBytes(bytes);
        if (way == 0)
            for (int wrong = random.Next(1, 6); wrong > 0; wrong--) bytes[random.Next(bytes.Length)] = (byte)random.Next(256);
        // Steps of 1 to 12 leave some noise between the pieces and let a piece overwrite the end
        // of the one before.
        for (int i = 0; way > 1 && i < bytes.Length; i += 1 + random.Next(12))
        {
            // Labels and references both use only 0 to 7, so that many references find their
            // label. A piece that would run over the end falls through to the last case and writes
            // one high byte instead.
            int kind = random.Next(4);
            if (kind == 0 && i + 3 < bytes.Length) (bytes[i], bytes[i + 1], bytes[i + 2]) = (0xFF, 0xFC, (byte)random.Next(8));
            else if (kind == 1) bytes[i] = (byte)random.Next(46);
            else if (kind == 2 && i + 1 < bytes.Length) (bytes[i], bytes[i + 1]) = (0xFC, (byte)random.Next(8));
            else bytes[i] = (byte)random.Next(230, 256);
        }
        return bytes;
    }
}
