using System.Text;

namespace Tollmire.Tests.Script;

public class InterpreterTests
{
    /// <summary>The part of all maps goes to label 100, where a map begins.</summary>
    const string Common = "FFFC0001FC64";

    /// <summary>A hero and a townsperson who asks a question: label 104 rests, 106 is the message.</summary>
    static readonly string Townsperson = string.Concat(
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

    static string Text(string text) => Convert.ToHexString(Encoding.ASCII.GetBytes(text));

    static (Play, gameSystem) Load(byte[] bytes)
    {
        var play = new Play();
        bytes.CopyTo(play.app.scr_data, 0);
        play.game.script.scr_init(bytes.Length);
        play.app.scr_hensu[0] = 3;
        return (play, play.game);
    }

    [Theory]
    [InlineData(0, "I am glad.")]
    [InlineData(1, "What a pity.")]
    public void A_townsperson_asks_a_question_and_the_player_is_free_again(int answer, string reply)
    {
        using var play = new Play();
        GameLib app = play.app;
        var field = new SceneField(play.game, 19, Convert.FromHexString(Common), Convert.FromHexString(Townsperson));

        Assert.Equal(Seen.Free, field.Frame());
        Assert.Equal([0, 2], field.People);
        Assert.False(play.game.script.Scr_event_go_chk_sub(1, 0));
        Assert.True(play.game.script.Scr_event_go_chk_sub(2, 1));
        Assert.Equal((0, 0, 0), Event());                               // that only asked
        Assert.True(field.Touch(2));
        Assert.Equal((2, 1, 1), Event());

        field.Frame();
        Assert.Equal(155, app.scr_msg_idx);
        Assert.True(play.game.script.Scr_lock_chk());
        Assert.Equal((Seen.Box, "Do you like our town?"), (field.Frame(), field.Text[0]));
        field.Frame(Key.Decide);
        Assert.Equal((Seen.Choice, "Yes No"), (field.Frame(), string.Join(' ', field.Text)));
        field.Frame(Key.Answer(answer));
        Assert.Equal((Seen.Box, reply), (field.Frame(), field.Text[0]));
        field.Frame(Key.Decide);
        field.Frame();
        Assert.Equal((Seen.Free, (0, 0, 0), answer), (field.Frame(), Event(), app.scr_hensu[4]));
        Assert.False(play.game.script.Scr_lock_chk());

        (int, int, int) Event() => (app.scr_hensu[0], app.scr_hensu[3], app.scr_flg[36]);
    }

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
        var (play, game) = Load(Convert.FromHexString($"FFFC0015FC01{first}{op:X2}FC01{second}00FFFC010000FFFCC700"));
        using var _ = play;
        game.script.scr_go();
        int cell = game.app.scr_label[1];
        Assert.Equal(expected, game.app.scr_data[cell] | game.app.scr_data[cell + 1] << 8);
    }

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
        game.app.scr_hensu[0] = 0;
        game.script.scr_go();
        for (int round = 0; round < 2; round++)
        {
            game.app.scr_hensu[0] = 2;
            game.app.scr_flg[36] = 1;
            for (int frame = 0; frame < 3; frame++) game.script.scr_go();
            Assert.False(game.script.Scr_lock_chk());
            Assert.Equal(0, game.app.scr_hensu[0]);
        }
        string told = Assert.Single(((Host.Headless.HeadlessMachine)game.host.Machine).Reports.Values);
        Assert.Contains(reason, told);
    }

    [Fact]
    public void Random_scripts_neither_crash_nor_hang()
    {
        var random = new Random(1);
        var bytes = new byte[120];
        var (play, game) = Load([]);
        using var _ = play;
        for (int n = 0; n < 100_000; n++)
        {
            random.NextBytes(bytes);
            for (int i = 0; i < bytes.Length; i += 1 + random.Next(12))
            {
                // Most of them look like scripts: labels, commands with their operands, tables.
                int kind = random.Next(4);
                if (kind == 0 && i + 3 < bytes.Length) (bytes[i], bytes[i + 1], bytes[i + 2]) = (0xFF, 0xFC, (byte)random.Next(8));
                else if (kind == 1) bytes[i] = (byte)random.Next(46);
                else if (kind == 2 && i + 1 < bytes.Length) (bytes[i], bytes[i + 1]) = (0xFC, (byte)random.Next(8));
                else bytes[i] = (byte)random.Next(230, 256);
            }
            bytes.CopyTo(game.app.scr_data, 0);
            game.script.scr_init(bytes.Length);
            game.app.scr_hensu[1] = (short)random.Next(100);
            for (int frame = 0; frame < 4; frame++) game.script.scr_go();
            game.script.Scr_event_go_chk_sub(random.Next(180), random.Next(2));
        }
    }
}
