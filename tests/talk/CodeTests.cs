/*
 * Checks the codes inside message texts by playing short scenes and looking at what they leave:
 * variables, flags, the page shown, the pictures drawn. Scenes get in by two ways. Begin writes
 * raw message bytes into the script memory and runs one step without a map, while Read and
 * Play.OnField build a small field from a drawing and run a written scene on it. Tests about
 * portraits turn the drawn pictures into a short string with Seats and compare that. Most of them
 * play on by frames and key presses, so the order of these calls is part of what they check.
 */
using System.Text;

namespace Tollmire.Tests.Talk;

/// <summary>What stands between the words: names, numbers, answers, and everything that happens while one reads.</summary>
public sealed class CodeTests
{
    /// <summary>
    /// The hero starts at the @, column 3 and row 1. Somebody_can_be_sent_to_where_the_map_begins
    /// counts on that cell, so moving it changes the numbers there.
    /// </summary>
    const string Room = """
        #######
        #..@..#
        #.....#
        #######
        person miller 5 yard 2,2
        """;

    /// <summary>
    /// Puts the scene under `on arrive`, each line two spaces deeper so that it belongs to that
    /// block, and deeper lines of the scene keep their depth relative to each other. It returns
    /// five frames after the first page or question appears, and whatever counts frames afterwards
    /// starts from there.
    /// </summary>
    static Play Read(string scene, sbyte speed = 2)
    {
        var play = Play.OnField(Room,
            "memory fed\nmiller is man\non arrive\n" + string.Join('\n', scene.ReplaceLineEndings("\n").Split('\n').Select(line => "  " + line)));
        play.app.sys_save[Setting.MessageSpeed] = speed;
        return play.Until(() => play.game.talk.Shown != null || play.game.talk.question.IsOpen).Frames(5);
    }

    [Fact]
    public void Numbers_are_written_in_several_ways()
    {
        // Number k goes into variable 100 + k. Hexadecimal is written with 0x or with an
        // apostrophe, so '10 gives 16. What is no number, such as 1G or nothing at all, gives 0,
        // and 2.75 loses its fraction. The range 100..108 leaves out 108 and so holds eight
        // values, one for each text.
        string[] numbers = ["12", "-3", "+5", "0x1F", "'10", "1G", "", "2.75"];
        using var play = Read(string.Concat(numbers.Select((number, k) => $"raw \"%H({100 + k},{number})%\"\n")) + "\"Done.\" 「はい。」");
        Assert.Equal([12, -3, 5, 31, 16, 0, 0, 2], play.app.scr_hensu[100..108]);
    }

    /// <summary>A jump reads what the codes before it have just done.</summary>
    [Theory]
    [InlineData("%J(4002)%", "GEQ=0")]                                      // a jump whose condition holds goes first
    [InlineData("%i05%", "IEQ=0,5,1")]
    [InlineData("%i(0,5,3)%%I(0,5)%", "IEQ=0,5,2&ISE=0,5,2&IDE=0,5,2")]
    [InlineData("%H(100,7)%%A(100,-2)%", "HEQ=100,5&HNE=100,7")]
    [InlineData("%U(60)%%f(60,2)%", "FEQ=60,3&FON=60")]
    [InlineData("%U(60)%%D(60)%", "FOF=60")]
    [InlineData("%F(60,7)%", "FHA=60,5&FLA=60,9")]                          // all these bits, whatever others
    [InlineData("%y(30)%%y(-10)%", "GEQ=20")]
    [InlineData("%c(SKLSET=1,40,ESCNUM=3)%", "SKLCHK=1,40&HEQ=268,3")]
    [InlineData("%c(LSET=0,0,5)%", "HEQ=4013,0")]                           // nobody is better than the best
    [InlineData("%c(LSET=0,2,9,LSET=1,0,3)%", "HEQ=4013,8&HEQ=4143,11")]
    [InlineData("%H(154,3)%%i(4,26,9999)%%i(0,5,9999)%", "IEQ=4,26,3&IEQ=0,5,99")]  // tickets, as many as were won
    [InlineData("%c(CON=2,CON=1,CON=2,COF=0)%", "HEQ=269,2&HEQ=270,1&HEQ=271,-1")]
    [InlineData("%c(PSAV=0,CON=3,COF=0,PSAV=1)%", "HEQ=269,0&HEQ=270,-1")]
    [InlineData("%H(9999,1)%%H(4014,512)%%c(CSTC=0)%", "HEQ=4014,0")]
    [InlineData("%c(CON_PARTY=5,CON=1)%%H(9999,1)%%H(4015,0)%%H(4665,0)%%c(COF=0)%", "HEQ=4665,1")]  // somebody has to stand
    public void Codes_act_where_they_stand(string codes, string holds)
    {
        // The condition picks the label: 4001 leads to "Yes." and 4002 to "No.". A label in the
        // text is a backslash, its number and a zero byte. For `%H(100,7)%%A(100,-2)%` the
        // variable becomes 7 and then 5, so both HEQ=100,5 and HNE=100,7 hold and "Yes." is shown.
        // In the first row `%J(4002)%` would lead to "No." if the jump with the condition did not
        // win.
        using var play = Begin($"{codes}%j({holds}:4001:4002)%\\K\\4002\0No.\\K\\4001\0Yes.\\K");
        Assert.Equal("Yes.", play.game.talk.Shown!.Lines[0].Text);
    }

    /// <summary>A text alone, without any map, and its first frame.</summary>
    static Play Begin(string message)
    {
        var play = new Play().ToTitle();
        play.game.sys.game_data_init();
        // The row with `%w2%` in Letters_look_as_the_text_says expects these words. They are set
        // after game_data_init, so that starting the data afresh cannot take them away.
        play.game.talk.code_put_work_str[0] = "a spoon";
        // Three bytes stand before the message and 0xFF ends it. ASCII turns any other character
        // into a question mark, so messages given to Begin have to keep to ASCII.
        byte[] text = [0xFF, 0xFC, 0, .. Encoding.ASCII.GetBytes(message), 0xFF];
        text.CopyTo(play.game.script.scr_data, 0);
        play.game.script.scr_init(text.Length);
        // Reading starts at 3, just behind the bytes put in front. The single step after it is
        // enough to run the codes up to the first page, and tests that need more call scr_msg_ctrl
        // themselves.
        play.game.talk.ReadFrom(3);
        play.game.talk.scr_msg_ctrl();
        return play;
    }

    /// <summary>Who has joined since the last battle counts, too.</summary>
    [Fact]
    public void A_scene_knows_the_places_in_the_battle_that_it_starts()
    {
        using var play = Begin("%c(CON_PARTY=5)%\\K\\G(G=0,P=0,SC=211,SC=220)(TGT=211,ND=221,EC=220,TOP=220,NXT=210)\\K");
        // Numbers from 210 on name places in the team and those from 220 on name enemies, who are
        // counted after the team. With 5 in it the team has two members, at places 0 and 1, so 211
        // becomes 1, 220 becomes 2 and 221 becomes 3. Fighters that can be several are kept as
        // bits, here 1 << 1 | 1 << 2.
        Assert.Equal(
            new EventBattle { btl_menu_sel_chr = 1 << 1 | 1 << 2, btl_eve_target = 1, btl_chr_no_death = 1 << 3, btl_end_chr = 2, begins = 2, follows = 0 },
            play.game.flow.btl_event);
        Assert.Equal(play.game.party.ply_name_tbl[5], play.game.talk.get_pname_chg("%I1"));

        // For a third member, whom the team doesn't have, stands the first; never an enemy. And 209 is nobody.
        using var other = Begin("%c(CON_PARTY=5)%\\K\\G(G=0,P=0,SC=212,TGT=213,TOP=209,NXT=209)\\K");
        // 212 and 213 are beyond the team of two, so both become place 0: bit 1 in the one field,
        // target 0 in the other. For 209 the record keeps the values that a new EventBattle has.
        Assert.Equal(new EventBattle { btl_menu_sel_chr = 1, btl_eve_target = 0 }, other.game.flow.btl_event);
    }

    /// <summary>What a hero wears for his team goes with him.</summary>
    [Fact]
    public void Whoever_leaves_takes_along_what_he_gave()
    {
        const string Worn = "%H(9999,1)%%H(4201,282)%";                     // Abram's first accessory: strength for his team
        // Each call plays in a Play of its own, so nothing worn in one run reaches the next.
        // Character 1 joins first in all of them, and the number returned is that of character 5.
        int StrengthAfter(string codes)
        {
            using var play = Begin($"%c(CON_PARTY=1,1)%{codes}\\KWell.\\K");
            return play.game.party.get_stat(5, 2, 0);
        }
        int alone = StrengthAfter("%c(CON_PARTY=5,1)%");
        Assert.True(StrengthAfter($"{Worn}%c(CON_PARTY=5,1)%") > alone);
        // Once character 1 has left, 5 has to be exactly as strong as beside a 1 who wears
        // nothing. A bonus that stayed behind, or one taken off twice, would show here.
        Assert.Equal(alone, StrengthAfter($"{Worn}%c(CON_PARTY=5,1)%%c(COF_PARTY=1)%"));
    }

    /// <summary>
    /// `%O` takes a size or a change of it: 40 and then -8 make 32, while 999 goes back to the
    /// usual 24. `%B2%` alone brings colour 6, but a colour chosen before it stays, so
    /// `%C4%%B2%%B0%` ends in 4. Assert.Single also makes sure that the codes leave no run of their
    /// own in the line.
    /// </summary>
    [Theory]
    [InlineData("%O(40)%Now!", "Now!", 0, 40, Lettering.Plain)]
    [InlineData("%O(40)%%O(-8)%Now!", "Now!", 0, 32, Lettering.Plain)]
    [InlineData("%O(40)%%O(999)%%B1%Now!", "Now!", 0, 24, Lettering.Bold)]
    [InlineData("%B2%Now!", "Now!", 6, 24, Lettering.Plain)]
    [InlineData("%C4%%B3%Now!", "Now!", 4, 24, Lettering.Edged)]
    [InlineData("%B5%Now!", "Now!", 6, 24, Lettering.Edged)]
    [InlineData("%C4%%B2%%B0%Now!", "Now!", 4, 24, Lettering.Plain)]
    [InlineData("%o(1)%%C2%%C0%Now!", "Now!", 15, 24, Lettering.Plain)]
    [InlineData("%w2%", "a spoon", 0, 24, Lettering.Plain)]
    public void Letters_look_as_the_text_says(string text, string words, int colour, int size, Lettering lettering)
    {
        using var play = Begin(text + "\\K");
        Assert.Equal(new MessageRun(words, colour, -1, size, lettering), Assert.Single(play.game.talk.Shown!.Lines[0].Runs));
    }

    /// <summary>
    /// The first row is the usual place, from which the others differ. A position may be negative
    /// and is taken as written, while MSG_UP=0 only lifts the top from 24 to 6.
    /// </summary>
    [Theory]
    [InlineData("", 20, 24)]
    [InlineData("%p(200,-180)%", 200, -180)]
    [InlineData("%c(MSG_UP=0)%", 20, 6)]
    public void Words_stand_where_the_text_puts_them(string code, int left, int top)
    {
        using var play = Begin(code + "Here.\\K");
        Assert.Equal((left, top), (play.game.talk.Shown!.Left, play.game.talk.Shown.Top));
    }

    /// <summary>While something goes on between two pages, the window and the portraits are gone, unless the text keeps them.</summary>
    [Theory]
    [InlineData("%E(7,90,0,0,0)%\\K", HudLayer.None)]
    [InlineData("%E(7,90,0,0,0)%\\B", HudLayer.Portraits)]
    [InlineData("%E(7,90,0,0,0)%%c(WIN_PUT=1)%\\K", HudLayer.MessageWindow)]
    public void Between_pages_a_text_can_keep_its_window_and_its_portraits(string between, HudLayer stays)
    {
        using var play = Begin(between + "Well.\\K");
        // Begin has already run one step. These ten go on while the transition is still under way,
        // before "Well." is shown.
        for (int frame = 0; frame < 10; frame++) play.game.talk.scr_msg_ctrl();
        Assert.Equal(stays, play.game.talk.Layers);
    }

    /// <summary>
    /// The same code can be written as bare digits or with its numbers in brackets. A colour of 99
    /// ends up as 0, whereas 5 is kept.
    /// </summary>
    [Theory]
    [InlineData("%E110049900%", 0)]
    [InlineData("%E(1,10,4,99,0)%", 0)]
    [InlineData("%E(1,10,4,5,0)%", 5)]
    public void A_transition_has_the_colour_that_its_text_says(string code, int colour)
    {
        using var play = Begin(code + "\\KWell.\\K");
        Assert.Equal(colour, play.game.draw.efe_draw_next_bg);
    }

    [Fact]
    public void What_a_transition_leaves_can_be_looked_at_until_a_key_is_pressed()
    {
        // The last number, 1, makes the text wait for a key. Without it "Well." would be there
        // before the thirty frames are over, and the check for no page would fail.
        using var play = Begin("%E(7,5,0,0,1)%\\KWell.\\K");
        for (int frame = 0; frame < 30; frame++) play.game.talk.scr_msg_ctrl();
        Assert.Null(play.game.talk.Shown);
        play.game.input.PressKeys(_KEY_DIR_SELECT);
        // One step after the key has to be enough to show the page.
        play.game.talk.scr_msg_ctrl();
        Assert.Equal("Well.", play.game.talk.Shown?.Lines[0].Text);
    }

    /// <summary>The miller is character 3.</summary>
    [Theory]
    [InlineData("%c(VCHAR=3)%", 0, 3, 0)]
    [InlineData("%c(VCHAR=3,1)%", 0, 0, 3)]
    [InlineData("%c(VCHAR=3)%%X1%", 0, 0, 0)]
    [InlineData("%X0(0,3)%", 1, 0, 3)]
    [InlineData("%c(VLOCK=1)%%X0(0,3)%", 1, 0, 3)]
    [InlineData("%X0%%X1(3)%", 0, 3, 1)]
    public void The_view_follows_whom_the_text_names(string codes, int views, int first, int second)
    {
        using var play = Read($"raw \"{codes}\"\n\"Look.\" 「見て。」");
        // A count of 0 means that the view is not divided. `%c(VCHAR=3,1)%` sets whom the second
        // view follows and leaves the first with the hero, character 0, while `%X0(0,3)%` divides
        // the view and names both at once.
        Assert.Equal((views, first, second), (play.app.scr_hensu[SavedGame.hensu_view_cnt], play.game.map.v2_scr[0].chr, play.game.map.v2_scr[1].chr));
        Assert.Equal(0, play.app.scr_flg[SavedGame.flg_view_camera]);
        // The names alone would not prove that the view has moved, so whoever the first view
        // follows must also be within the width of the screen.
        FieldCharacter followed = play.app.gchr[first];
        Assert.InRange(play.game.map.ScreenX(followed.x), 0, 720);
    }

    /// <summary>From 4 on whoever sits there blushes, from 7 on too.</summary>
    [Theory]
    [InlineData(1, 1)]
    [InlineData(6, 2)]
    [InlineData(8, 1)]
    public void Portraits_have_their_seats(int number, int seat)
    {
        // The digit after `%l` holds the seat and more: 1 stands for seat 1 itself, 6 for 6 - 4 =
        // 2 and 8 for 8 - 7 = 1.
        using var play = Begin($"%l{number}010203%Well.\\K");
        // Slots without a picture hold -1. The list must contain the one seat and no other, so a
        // portrait loaded twice fails, too.
        Assert.Equal([seat], Enumerable.Range(0, 3).Where(place => play.game.draw.all_img[ImageSlot.Portrait + place] != -1));
    }

    /// <summary>
    /// Who is seen, from the left; a star is on whoever speaks. Abram (1) sits at the right, Sorrel (2) and Ottmar (3) at the left, unless that
    /// would hide whom they talk to. The King (27) sits where people stand, for he is one of them.
    /// </summary>
    [Theory]
    [InlineData("", "abram sorrel abram ottmar sign", "1* 2*1 21* 3*1 31")]
    [InlineData("", "sorrel ottmar sorrel", "2* 23* 2*3")]
    [InlineData("person miller 5 yard 5,2", "abram sorrel abram ottmar sign", "1* 12* 1*2 13* 13")]
    [InlineData("person miller 5 yard 5,2", "sorrel ottmar sign abram", "2* 3* 3 31*")]
    [InlineData("person miller 5 yard 5,2\nperson maid 6 yard 1,2", "abram sorrel sign", "1* 2*1 21")]
    [InlineData("person miller 5 yard 5,2\nperson maid 6 yard 1,2", "abram sorrel sign", "1* 12* 12", "  hero faces right\n")]
    [InlineData("person miller 5 yard 5,2", "sorrel abram narrator abram sorrel", "2* 21*  1* 2*1")]
    [InlineData("", "abram king sign", "1* 27*1 271")]
    [InlineData("person miller 5 yard 5,2", "king abram", "27* 1*27")]
    public void Whoever_has_a_portrait_keeps_his_seat_and_hides_nobody(string people, string speakers, string seats, string before = "")
    {
        string[] all = speakers.Split(' ');
        // A narrator's line has no name before its words, and `before` goes ahead of the first
        // page, where it can turn the hero.
        using var play = Play.OnField($"#######\n#..@..#\n#.....#\n#######\nthing sign 0 yard 3,2\n{people}",
            "sign is man\non arrive\n" + before + string.Join('\n', all.Select(who => $"  {(who == "narrator" ? "" : who + " ")}\"Well.\" 「はい。」")));
        List<string> seen = [];
        foreach (string _ in all)
        {
            play.Until(() => play.game.talk.Shown != null).Frames(20);
            seen.Add(Seats(play));
            play.Press("enter");
        }
        // Pages are parted by one space. The narrator's page shows nobody and adds an empty
        // string, hence the two spaces in "21*  1*", and after him the seats are given out anew. A
        // sign has no portrait either, but those who sat there stay, without a star.
        Assert.Equal(seats, string.Join(' ', seen));
    }

    /// <summary>People stand on both sides, but he talks to somebody as wide as two, who reaches to the right of him, or to the left.</summary>
    [Theory]
    [InlineData(3, "12*")]
    [InlineData(2, "2*1")]
    public void Nobody_sits_before_somebody_large(int spirit, string seats)
    {
        // The hero stands in column 3, just below the spirit, who is two cells wide. From column 3
        // it covers 3 and 4 and so reaches to his right; from column 2 it covers 2 and 3 and
        // reaches to his left. The miller and the maid stand on either side in both cases, so only
        // the spirit's width can decide.
        using var play = Play.OnField($"########\n#......#\n#......#\n#..@...#\n########\n"
            + $"person spirit 75 yard {spirit},1 2x2\nperson miller 5 yard 6,3\nperson maid 6 yard 1,3",
            "on talk spirit\n  abram \"Well.\" 「はい。」\n  sorrel \"Well.\" 「はい。」");
        play.Press("up").Frames(8).Press("enter").Until(() => play.game.talk.Shown != null).Frames(20);
        play.Press("enter").Frames(5).Until(() => play.game.talk.Shown != null).Frames(20);
        Assert.Equal(seats, Seats(play));
    }

    /// <summary>He does not talk to the place where a scene begins, however wide it is.</summary>
    [Fact]
    public void Nobody_makes_room_for_a_place()
    {
        // The gate covers columns 3 to 5 and thus reaches to the right of the hero in column 3,
        // just as a wide person might. The seats must still be the usual ones, with Sorrel left of
        // Abram.
        using var play = Play.OnField("########\n#......#\n#..@...#\n########\narea gate yard 3,1 3x1\nperson miller 5 yard 6,2\nperson maid 6 yard 1,2",
            "on enter gate\n  abram \"Well.\" 「はい。」\n  sorrel \"Well.\" 「はい。」");
        play.Press("up").Until(() => play.game.talk.Shown != null).Frames(20);
        play.Press("enter").Frames(5).Until(() => play.game.talk.Shown != null).Frames(20);
        Assert.Equal("2*1", Seats(play));
    }

    /// <summary>
    /// Writes the portraits in the last drawn picture from left to right, such as "2*1" for a
    /// speaking 2 with a 1 to the right. It reads what was really drawn, not what the talk
    /// believes. Only set1_ pictures taller than 200 count, since people on the field can come from
    /// sheets with such names as well.
    /// </summary>
    static string Seats(Play play)
    {
        const uint Light = 0xFF;
        const int FirstStill = 44;
        SortedList<float, string> portraits = [];
        foreach (var (picture, corners) in play.host.Graphics.Quads)
            if (picture is ['s', 'e', 't', '1', '_', .. var sheet] && corners[2].Y - corners[0].Y > 200)
            {
                int number = int.Parse(sheet);
                // Sheets are numbered from 0 and portraits from 1, so set1_026 is number 27. From
                // sheet 44 on the numbers continue at Portrait.FirstStill instead.
                number += number < FirstStill ? 1 : Portrait.FirstStill - FirstStill;
                // The left edge is the key, which sorts the portraits. A second quad at the same
                // edge is passed over, where Add would throw. The star stands for full brightness
                // in the lowest byte of the colour.
                portraits.TryAdd(corners[0].X, $"{number}{((corners[0].Colour & 0xFF) == Light ? "*" : "")}");
            }
        return string.Concat(portraits.Values);
    }

    /// <summary>There the view goes no further, and he stands where Sorrel would sit.</summary>
    [Fact]
    public void Nobody_sits_before_the_hero_at_the_end_of_a_room()
    {
        // The hero is in the leftmost column, where the view cannot move on to bring him nearer to
        // the middle. Sorrel therefore sits to the right of Abram, the reverse of the usual "21*".
        using var play = Play.OnField("""
            ####################
            #@.................#
            #..................#
            #..................#
            #..................#
            #..................#
            ####################
            """, "on arrive\n  sorrel \"Well.\" 「はい。」\n  abram \"Well.\" 「はい。」");
        play.Until(() => play.game.talk.Shown != null).Frames(20).Press("enter").Until(() => play.game.talk.Shown != null).Frames(20);
        Assert.Equal("1*2", Seats(play));
    }

    [Fact]
    public void Who_comes_back_to_his_first_seat_has_his_own_face()
    {
        using var play = Play.OnField("@..", """
            on arrive
              abram "Here." 「ここ。」
              fade out
              abram left "There." 「あちら。」
              fade out
              sorrel "Well." 「はい。」
              abram "Here." 「ここ。」
              fade in
            """);
        // Three pages are read and the fourth is looked at, before `fade in`. By then Abram has
        // sat at the right, at the left and at the right again, with Sorrel speaking in between.
        for (int page = 0; page < 3; page++) play.Until(() => play.game.talk.Shown != null).Frames(20).Press("enter");
        play.Until(() => play.game.talk.Shown != null).Frames(20);
        Assert.Equal("21*", Seats(play));
    }

    [Fact]
    public void Sorrel_wears_her_crown_as_soon_as_she_has_put_it_on()
    {
        // A number as Seats counts them, which is sheet set1_010. The scene changes only the year
        // between the two pages, and that must be enough to change her portrait on the second.
        const int Crowned = 11;
        using var play = Play.OnField("@..", """
            on arrive
              sorrel "After lunch." 「昼食のあとで。」
              year = 5
              sorrel "Is it straight?" 「まっすぐ？」
            """);
        play.Until(() => play.game.talk.Shown != null).Frames(20);
        Assert.Equal("2*", Seats(play));
        play.Press("enter").Frames(5).Until(() => play.game.talk.Shown != null).Frames(20);
        Assert.Equal($"{Crowned}*", Seats(play));
    }

    /// <summary>The hero can look like anybody in the party. From 30 on he is himself again.</summary>
    [Theory]
    [InlineData("%c(CSET=7)%", "set1_087")]
    [InlineData("%c(CSET=20)%", "set_005")]
    [InlineData("%c(CSET=7)%%c(CSET=30)%", "set_002")]
    public void The_hero_looks_like_somebody_else_while_a_text_wants_it(string codes, string sheet)
    {
        string[] all = ["set_002", "set1_087", "set_005"];
        using var play = Read($"raw \"{codes}\"\n\"Look.\" 「見て。」");
        (int x, int y) = (play.game.map.ScreenX(play.Hero.x) + play.game.sys.screen_ofx, play.game.map.ScreenY(play.Hero.y));
        Assert.Equal(sheet, SheetOf(play));

        // Finds the hero by where he is drawn, not by what the game says he looks like: one of the
        // three sheets, less than 32 away from his place on the screen. If none is there,
        // FirstOrDefault gives an empty quad whose Picture is null, and the comparison fails.
        string? SheetOf(Play play) => play.host.Graphics.Quads.FirstOrDefault(quad =>
            all.Contains(quad.Picture) && Math.Abs(quad.Corners[0].X - x) < 32 && Math.Abs(quad.Corners[0].Y - y) < 32).Picture;
    }

    [Fact]
    public void A_scene_can_go_on_on_another_map()
    {
        const int Beigenthal = 1;
        using var play = Play.OnField(Room, "on arrive\n  raw \"%J(1,20,38,1,11002)%\"");
        // The scene in the room has no words of its own, so a page together with the new map
        // number shows that reading went on at the other end of the jump.
        play.Until(() => play.app.scr_hensu[SavedGame.hensu_map] == Beigenthal && play.game.talk.Shown != null);
        Assert.Equal((20, 38), play.Here);
    }

    /// <summary>A step that breaks off while it draws must not keep anybody on a map.</summary>
    [Fact]
    public void What_cannot_be_drawn_holds_nobody()
    {
        using var play = Read("raw \"%T(360,60,0,5,1,0,60)%Boo\"\n\"Well.\" 「さて。」");
        Assert.Contains("Boo", play.Seen);
        // Failures are allowed only from here on, so the ordinary notice before this must have
        // been drawn without any. The next one, with Notice.Colours in place of a colour, breaks
        // the drawing, and its 1000 frames keep it there while the game has to find its way to the
        // title.
        play.AllowFailures = true;
        play.game.hud.AddNotice(new("", 0, 0, Notice.Colours, 0, 0, 1000));
        play.app.scr_hensu[SavedGame.hensu_event_end_code] = 1;
        play.Until(() => play.Phase == game_phase_title_menu);
    }

    [Fact]
    public void Somebody_can_be_sent_to_where_the_map_begins()
    {
        using var play = Read("raw \"%m3(F)+A00%\"\n\"There.\" 「あっち。」");
        // A cell is 64 wide and high, and the @ of Room is in column 3 and row 1, which makes 192
        // and 64.
        Assert.Equal((3 * 64, 64), (play.app.gchr[3].x, play.app.gchr[3].y));
    }

    [Fact]
    public void Words_show_names_and_numbers_as_they_are_now()
    {
        // 3 + 4 is done before the page, so it has to say 7. The stars cut the line into three
        // runs, of which the outer two share one colour and the middle one has another.
        using var play = Read("fed = 3\nfed + 4\n\"{abram} has {fed} hens, *quite* a lot.\" 「{abram}の、めんどり、{fed}わ。」");
        Assert.Equal(["Abram has 7 hens, ", "quite", " a lot."], play.game.talk.Shown!.Lines[0].Runs.Select(run => run.Text));
        Assert.Equal(2, play.game.talk.Shown.Lines[0].Runs.Select(run => run.Colour).Distinct().Count());
    }

    [Fact]
    public void Notices_come_and_go_while_one_reads_and_can_be_read_again()
    {
        using var play = Read("raw \"%T(360,60,0,0,1,0,60)%The ferry sails.\"\nraw \"%T(360,100,0,3,1,30,60)%It is noon.\"\n\"Well.\" 「さて。」");
        // The last two numbers of `%T` are how long a notice waits and how long it stays. Read has
        // played about 5 frames, so the looks fall at 15, 40, 70 and 100: the first notice is
        // there until 60, the second from 30 to 90. Each look plays on from the one before, so
        // their order matters.
        Assert.Equal([(true, false), (true, true), (false, true), (false, false)], new[] { 10, 25, 30, 30 }.Select(frames =>
        {
            string seen = play.Frames(frames).Seen;
            return (seen.Contains("The ferry sails."), seen.Contains("It is noon."));
        }));
        Assert.Contains("The ferry sails.", play.Press("shift").Frames(3).Seen);
        // Added while the old notices are open for reading. The second press of shift closes them,
        // and only then may the new one appear.
        play.game.hud.AddNotice(new("She is back.", 360, 60, 0, 1, 0, 60));
        Assert.DoesNotContain("She is back.", play.Frames(3).Seen);             // it waits until one has read
        Assert.Contains("She is back.", play.Press("shift").Frames(3).Seen);
    }

    [Theory]
    [InlineData("enter", "Gladly")]
    [InlineData("down enter", "Why?")]
    [InlineData("up enter", "No")]
    [InlineData("escape", "No")]                                 // nothing comes of that one
    [InlineData("tap", "Why?")]
    public void A_question_leads_on_to_what_follows_from_its_answer(string keys, string answer)
    {
        using var play = Read("""
            miller "Would you feed her?" 「えさを、やるかい。」
              - "Gladly" 「はい」
                fed = 1
                "Gladly it is." 「はい」
              - "Why?" 「なぜ」
                "Why? it is." 「なぜ」
              - "No" 「いいえ」
                "No it is." 「いいえ」
            """, speed: 0);
        if (keys == "tap") play.TouchDown(160, 194).Frames(70).TouchUp(160, 194);   // the page has completed itself by then; nothing is answered
        // Neither this key nor this tap may answer, as the answers have only just appeared. If one
        // did, "down enter" could no longer reach "Why?".
        play.Until(() => play.game.talk.question.IsOpen, 70).Press("enter").Tap(160, 194).Frames(12);   // who reads with two presses has not seen the answers
        Assert.Contains("Would you feed her?", play.Seen);                                              // the question stays in sight
        // Taps the middle of the answers at the height of the second one. The keys start on the
        // first answer, and going up from there leads round to the last.
        if (keys == "tap" && play.game.talk.question.Asked is { } asked) play.Tap(asked.Left + asked.Width / 2, 194);
        else
            foreach (string key in keys.Split(' ')) play.Press(key);
        // The question must have closed as well, since its own text stays in sight while it is
        // open and could be taken for the page that follows.
        play.Until(() => play.game.talk.Shown?.IsComplete == true && !play.game.talk.question.IsOpen, 60);
        Assert.Equal($"{answer} it is.", play.game.talk.Shown!.Lines[0].Text);
    }
}
