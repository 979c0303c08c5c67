using System.Text;

namespace Tollmire.Tests.Script;

public sealed class RuleTests : IDisposable
{
    readonly Play play = new();
    GameLib app => play.app;
    public void Dispose() => play.Dispose();

    void Load(string hex)
    {
        byte[] bytes = Convert.FromHexString(hex);
        bytes.CopyTo(play.game.script.scr_data, 0);
        play.game.script.scr_init(bytes.Length);
    }

    /// <summary>The hero at cell 2,3 touches character 3; variable 20 is 30, one lottery ticket (group 4, 26) is held.</summary>
    [Theory]
    [InlineData("", true)]
    [InlineData("FB141E" + "F7141E", true)]                             // v20 >= 30, = 30
    [InlineData("F9141E", false)]                                       // v20 > 30
    [InlineData("E7100203", true)]                                      // at 2,3
    [InlineData("E71101020101", true)]                                  // inside 1,2 1x1: edges count
    [InlineData("E71101010101", false)]
    [InlineData("ED0503", true)]                                        // with character 5 or 3
    [InlineData("ED0504", false)]
    [InlineData("EF041A01", true)]                                      // a ticket is held
    [InlineData("EF041A0102", false)]                                   // two are
    [InlineData("FC41" + "5B", false)]                                  // flag 65 is set
    [InlineData("FD41", true)]
    [InlineData("EA6407" + "ECC805", true, 7, -56, 5)]                  // variable 100 becomes 7; parameters have signs
    [InlineData("F9141E" + "EA6407", false)]                            // behind a test that fails nothing acts
    public void The_conditions_of_an_entry_say_whether_its_event_starts(string codes, bool starts, int written = 0, params int[] parameters)
    {
        Load("FFFC00" + "00" + "FFFC01" + "FF07" + codes + "FE" + "FFFCC700");
        (app.scr_hensu[SavedGame.hensu_event_table], app.scr_hensu[20], app.scr_flg[SavedGame.flg_tub_parked]) = ((short)play.game.script.scr_label[1], 30, 1);
        (app.gchr[0].object_x, app.gchr[0].object_y) = (2 * 64, 3 * 64);
        play.game.party.item_chk(321, 1);

        Assert.Equal(starts, play.game.script.Scr_event_go_chk_sub(3));
        Assert.Equal((starts ? 7 : 0, written), (app.scr_hensu[SavedGame.hensu_event_kind], app.scr_hensu[100]));
        Assert.Equal(parameters, play.game.script.makParDat[..play.game.script.makParCnt]);
    }

    [Fact]
    public void Messages_write_only_what_belongs_to_them()
    {
        var script = play.game.script;
        bool Flag(int n) { app.scr_flg[n] = 0; script.scr_flg_set(n, 3); return app.scr_flg[n] == 3; }
        bool Variable(int n) { app.scr_hensu[n] = 0; script.scr_hensu_set(n, 3); return app.scr_hensu[n] == 3; }
        Assert.Equal([false, true, false, true, true, false], new[] { 26, 27, 52, 53, 599, 600 }.Select(Flag));
        Assert.Equal([false, true, true, false], new[] { 17, 18, 268, 269 }.Select(Variable));
        script.scr_hensu_set(9999, 1);
        Assert.True(Flag(600) && Variable(269));

        script.flg_eve_sys_set(30);
        script.flg_eve_sys_set(169);
        Assert.Equal((0, 1), (app.scr_flg[260], app.scr_flg[399]));     // event 30 comes again and again
    }

    /// <summary>Objects find their text by what their entry hands over; the touched character is number 7.</summary>
    [Theory]
    [InlineData("", 7)]
    [InlineData("EC02", 2007)]
    [InlineData("EC0205", 2005)]
    [InlineData("EC010203", 40203)]
    [InlineData("EC04020305", 70203)]                                   // too large for a cell: the next message takes it
    [InlineData("EC01020300", 8888)]                                    // flag 3 is on, and should be off
    public void An_object_has_a_text_of_its_own(string codes, int number)
    {
        app.scr_flg[3] = 1;
        Load("FFFC00" + "26FC02" + "00" + "FFFC01" + "FF01" + codes + "FE" + "FFFC020000" + "FFFCC700");
        app.scr_hensu[SavedGame.hensu_event_table] = (short)play.game.script.scr_label[1];
        Assert.True(play.game.script.Scr_event_go_chk_sub(7));
        play.game.script.scr_go();
        int cell = play.game.script.scr_data[play.game.script.scr_label[2]] | play.game.script.scr_data[play.game.script.scr_label[2] + 1] << 8;
        Assert.Equal(number, play.game.script.scr_work32 != 0 ? play.game.script.scr_work32 : cell);
    }

    [Fact]
    public void Chance_keeps_to_its_range()
    {
        var script = play.game.script;
        var drawn = new SortedSet<int>();
        for (int i = 0; i < 200; i++)
        {
            script.flg_hen_rnd_set(1, 500, 4, 0);                       // 0 to 3, but not 0
            drawn.Add(app.scr_hensu[500]);
        }
        Assert.Equal([1, 2, 3], drawn);
        script.flg_hen_rnd_set(1, 500, 1, 0);
        Assert.Equal(0, app.scr_hensu[500]);
        script.flg_hen_rnd_set(1, 500, 1, -2);                          // no other number is left: it stays
        Assert.Equal(0, app.scr_hensu[500]);

        (app.scr_hensu[257], app.scr_hensu[289]) = (5, 99);
        script.hen_calc_chk(289);
        Assert.InRange(app.scr_hensu[289], 0, 4);
        Assert.Equal(0, app.scr_hensu[257]);
    }

    /// <summary>Each 300 that were spent are one chance in three; nobody holds more than 99 tickets.</summary>
    [Theory]
    [InlineData(0, 299, 0, 0, 0)]
    [InlineData(1, 0, 0, 45, 99)]                                       // 65,536: 218 chances
    [InlineData(1, 0, 95, 4, 4)]
    public void Money_spent_becomes_tickets(short high, short low, int held, int least, int most)
    {
        if (held > 0) play.game.party.item_chk(321, 1, held);
        (app.scr_hensu[26], app.scr_hensu[154]) = (high, low);
        play.game.script.scr_hensu_set(154, 9999);
        Assert.InRange(app.scr_hensu[154], least, most);
        Assert.Equal(0, app.scr_hensu[26]);
    }

    /// <summary>Label 0 calls label 1, which calls itself. The eighth call is passed over, and all seven come back.</summary>
    [Fact]
    public void Seven_calls_nest()
    {
        Load("FFFC00" + "1DFC01" + "00" + "FFFC01" + "0FFC020100" + "1DFC01" + "1F" + "FFFC020000" + "FFFCC700");
        play.game.script.scr_go();
        // Each of the seven adds 1 on its way in; the last one goes on behind its refused call.
        Assert.Equal((7, 0), (play.game.script.scr_data[play.game.script.scr_label[2]], play.game.script.ret_cnt));
        Assert.Equal(play.game.script.scr_label[0] + 4, play.game.script.scr_idx);
    }

    [Fact]
    public void The_table_of_letters_reads_shift_jis()
    {
        Encoding codePage = CodePagesEncodingProvider.Instance.GetEncoding(932)!;
        string letters = "Az 09。「」ｱ１ａあアヶ亜腕弌熙～－∥①髙";
        Assert.Equal(letters, Read(codePage.GetBytes(letters)));
        Assert.Equal("AあB", Read([0x41, 0x82, 0xA0, 0x85, 0x40, 0x42]));       // 8540 is no letter
        Assert.Equal("A", Read([0x41, 0x82]));                                  // nor is half of one

        string Read(byte[] text)
        {
            Load(Convert.ToHexString(text));
            var read = new StringBuilder();
            for (int at = 0; at < text.Length;)
                if (play.game.script.ReadLetter(ref at, out char letter)) read.Append(letter);
            return read.ToString();
        }
    }
}
