/*
 * Plays small scripted scenes frame by frame and checks how messages are shown, turned, answered,
 * skipped and looked up again. Each test builds its own Play from a map and a script, waits with
 * Until for a state of the game, and then sends keys or taps. What comes of it is read from
 * game.talk, from the drawn text in Seen, or from the script's flags and variables. The frame
 * counts between the steps matter: the same press can complete a page, turn it or count for
 * nothing, depending on when it comes.
 */
using Tollmire.Draw;
using static Tollmire.SavedGame;

namespace Tollmire.Tests.Talk;

/// <summary>How messages are read: what a press does, what one sees meanwhile, and that one can read it again.</summary>
public sealed class ReadingTests
{
    /// <summary>
    /// The player starts at (3, 1), counted from the upper left corner at (0, 0), and the miller
    /// stands at (2, 2). Tests rely on these places for walking and tapping, and some of them
    /// append to this text.
    /// </summary>
    const string Room = """
        #######
        #..@..#
        #.....#
        #######
        person miller 5 yard 2,2
        """;

    /// <summary>
    /// Three pages: a spoken one of two lines, then two without a speaker. Tests tell the pages
    /// apart by their first lines and count presses by them, so another page or wording changes
    /// many of them.
    /// </summary>
    const string Talk = """
        miller is man
        on arrive
          miller
            "My hen has stopped counting.
             Would you feed her?"
            「めんどりが、かぞえなくなってね。
             えさを、やってくれないか。」
          "She looks up." 「見上げている。」
          "She looks down." 「下を見ている。」
        """;

    /// <summary>The pages that the message has, by their first words.</summary>
    static string Page(Play play) => play.game.talk.Shown?.Lines[0].Text ?? "";

    [Theory]
    [InlineData("enter")]
    [InlineData("pad a")]
    [InlineData("tap")]
    public void A_press_completes_a_page_and_the_next_one_turns_it(string with)
    {
        // No message speed is set here. Six frames after the page has begun, its first letters
        // must be there and its last word not yet, or the first press would have nothing to
        // complete.
        using var play = Play.OnField(Room, Talk);
        play.Until(() => Page(play) != "").Frames(6);
        Assert.Contains("My he", play.Seen);
        Assert.DoesNotContain("counting.", play.Seen);

        // The first press brings up the rest of both lines but leaves the page where it is.
        Press();
        Assert.Contains("My hen has stopped counting.\nWould you feed her?", play.Seen);
        Assert.StartsWith("My hen", Page(play));
        Press();
        Assert.Equal("She looks up.", Page(play));
        play.Frames(60);
        Assert.Contains("She looks up.", play.Seen);     // it has completed itself, and waits
        Press();
        // The last page gets time to complete itself, so that the one press behind it closes the
        // message instead of completing the page.
        play.Frames(60);
        Press();
        Assert.Null(play.game.talk.Shown);
        // The script ends a little after its last page closes, so the lock on the player is looked
        // at a few frames later.
        play.Frames(5);
        Assert.False(play.game.script.Scr_lock_chk());

        void Press() { if (with == "tap") play.Tap(500, 150); else play.Press(with); }
    }

    /// <summary>What is in it is said by another message, and between the two the window would flicker.</summary>
    [Fact]
    public void The_window_stays_while_a_scene_opens_its_box()
    {
        using var play = Play.OnField("""
            #####
            #...#
            #.@.#
            #####
            box chest 113 yard 2,1 holds tent
            """, """
            on open chest
              "It snores." 「いびきをかいている。」
              open box
            """);
        // Gathers over all watched frames whether the window was missing in even one, which a look
        // at the end would not show.
        bool gone = false;
        play.Press("up", 1).Press("enter", 1).Until(() => play.game.talk.WaitsForReader).Frames(5);
        // Watching starts when the first message already waits, as there is rightly no window
        // before it.
        play.EachFrame = () => gone |= play.game.talk.Seen == null;
        // An empty page does not end the wait, so a gap between the two messages is watched too.
        // The wait ends with the text that opening the box brings.
        play.Press("enter").Until(() => Page(play) is not ("" or "It snores."), 60);
        Assert.False(gone);
    }

    /// <summary>No word of it is left for a frame when its window has gone.</summary>
    [Fact]
    public void A_line_goes_as_a_whole_when_the_screen_fades()
    {
        using var play = Play.OnField(Room, """
            miller is man
            on arrive
              miller "Good night." 「おやすみ。」
              fade out
              fade in
            """);
        // The key is put down and not pressed, so that the next wait follows frame by frame and
        // stops as soon as the fade begins.
        play.Until(() => play.game.talk.WaitsForReader).Frames(6).host.Controls.Down("enter");
        play.Until(() => play.game.draw.ChangesScreen, 10);
        Assert.DoesNotContain("Good night.", play.Seen);
        Assert.Equal(HudLayer.None, play.game.talk.Layers);
    }

    /// <summary>Who goes between two fades is not seen to go.</summary>
    [Fact]
    public void Between_two_fades_it_is_dark()
    {
        using var play = Play.OnField(Room, "miller is man\non arrive\n  fade out\n  miller vanishes\n  fade in");
        // Two waits in this order: the screen first goes to black, the miller vanishes, and then
        // it comes back. The check falls at the start of the way back, when the fill must still be
        // on.
        play.Until(() => play.game.draw.efe_draw_flg == Transition.FadeToBlack).Until(() => play.game.draw.efe_draw_flg == Transition.FadeFromBlack);
        Assert.NotEqual(0, play.app.scr_flg[flg_screen_fill]);
    }

    [Fact]
    public void What_has_faded_to_white_comes_back_out_of_white()
    {
        using var play = Play.OnField(Room, "on arrive\n  fade out white\n  fade in");
        play.Until(() => play.game.draw.efe_draw_flg == Transition.FadeToWhite);
        // Either colour ends the wait, so a return out of black fails at the comparison below,
        // which names both values.
        play.Until(() => play.game.draw.efe_draw_flg is Transition.FadeFromWhite or Transition.FadeFromBlack);
        Assert.Equal(Transition.FadeFromWhite, play.game.draw.efe_draw_flg);
    }

    /// <summary>The second click of the last page is none for the ground behind it. A little later he listens again.</summary>
    [Fact]
    public void A_double_click_ends_a_talk_and_sends_nobody_away()
    {
        using var play = Play.OnField(Room, Talk);
        // A spot of ground two steps to the right of the player, which he can reach in a straight
        // line.
        var (x, y) = play.OnScreen(5, 1);
        play.Until(() =>
        {
            // The condition itself presses on through the earlier pages. It leaves the last one
            // alone, since that has to be closed by the first of the two taps.
            if (play.game.talk.WaitsForReader && Page(play) != "She looks down.") play.Press("enter");
            return play.game.talk.WaitsForReader && Page(play) == "She looks down.";
        }).Frames(6);
        // The first tap closes the page and the second follows at once. Thirty frames would show
        // him walking if the second had reached the ground.
        play.Tap(x, y).Tap(x, y).Frames(30);
        Assert.Equal((3, 1), play.Here);
        play.Tap(x, y).Frames(40);
        Assert.Equal((5, 1), play.Here);
    }

    /// <summary>He has not seen the answers yet, and does not want to hear it all again. A press behind a pause counts.</summary>
    [Fact]
    public void Who_taps_through_the_pages_answers_nothing_and_begins_nothing_anew()
    {
        using var play = Play.OnField(Room, """
            miller is man
            on talk miller
              miller "Well?" 「さて」
                - "Yes" 「はい」
                - "No" 「いいえ」
              "Good." 「よし」
            """);
        // The question opens by itself once its text is complete, so no press is needed between
        // the greeting and the answers.
        play.WalkBefore(2, 2).Frames(10).Press("enter").Until(() => play.game.talk.question.IsOpen);
        TapOn(4);
        Assert.True(play.game.talk.question is { IsOpen: true, IsAnswered: false });
        // Ten frames after the useless taps a press does answer. The next one closes "Good.", and
        // the taps right behind it must not start the talk again.
        play.Frames(10).Press("enter").Until(() => play.game.talk.WaitsForReader).Frames(10).Press("enter");
        TapOn(4);
        Assert.Null(play.game.talk.Shown);
        play.Frames(10).Press("enter").Until(() => play.game.talk.Shown != null, 10);
        play.Until(() => play.game.talk.question.IsOpen);
        // The same quick taps as the first time, but now they answer. The check holds whether the
        // question has closed already or is still open with its answer taken.
        TapOn(4);
        Assert.False(play.game.talk.question is { IsOpen: true, IsAnswered: false });   // he knows that one by now

        void TapOn(int times) { for (int i = 0; i < times; i++) play.Press("enter").Frames(); }
    }

    /// <summary>Going back says no, although the same key skips what is said before. While the question still appears it only completes it.</summary>
    [Theory]
    [InlineData("escape")]
    [InlineData("backspace")]
    [InlineData("pad b")]
    public void One_says_no_and_is_not_too_early(string back)
    {
        using var play = Play.OnField(Room, """
            miller is man
            on arrive skippable
              miller "Good night!" 「おやすみなさい」
              miller "Or will you stay?" 「お泊まりですか」
                - "Yes." 「はい」
                  give tent
                - "No." 「いいえ」
                  miller "The bed will still be there." 「ベッドは逃げませんので」
            """);
        // Reads past the first message and stops while the text of the question is still
        // appearing, the moment at which going back must complete it and not decline.
        play.Until(() =>
        {
            if (play.game.talk.WaitsForReader) play.Press("enter");
            return play.game.talk.Shown is { IsComplete: false } && play.game.talk.WillAsk;
        });
        play.Frames(6).Press(back).Until(() => play.game.talk.question.IsOpen, 10);
        Assert.False(play.game.sys.Ends);
        Assert.True(play.Press("shift").Frames(5).game.hud.rireki_disp_flg);
        play.Tap(664, 434).Frames(5);                                               // what was said before has an arrow back of its own
        Assert.Equal((false, true), (play.game.hud.rireki_disp_flg, play.game.talk.question.IsOpen));
        // Only the branch of "No." has a message, so its text proves which answer was taken.
        play.Frames(20).Press(back).Until(() => play.game.talk.WaitsForReader, 60);
        Assert.Equal("The bed will still be there.", Page(play));
    }

    /// <summary>A skip ends where a battle begins. What is said behind it can be skipped as well.</summary>
    [Fact]
    public void Who_skips_to_a_battle_may_skip_on_behind_it()
    {
        using var play = Play.OnField(Room, "on arrive skippable\n  \"One.\" 「一」\n  battle 0\n  \"Two.\" 「二」\n  \"Three.\" 「三」");
        // The first skip must stop at the battle. CloseScreen serves as the condition here, and
        // "Two." has to appear afterwards instead of being skipped along with "One.".
        play.Until(() => play.game.talk.MaySkip).Press("f1").Until(play.CloseScreen);
        play.Until(() => Page(play) == "Two.").Press("f1").Until(() => play.game.hud.FieldIsFree, 60);
    }

    /// <summary>The screen would turn dark, and the same question begin anew.</summary>
    [Fact]
    public void Who_is_asked_has_nothing_to_skip_before_he_has_answered()
    {
        using var play = Play.OnField(Room, "on arrive skippable\n  \"One.\" 「一」\n  \"Two?\" 「二」\n    - \"Yes.\" 「はい」\n    - \"No.\" 「いいえ」\n  \"Three.\" 「三」");
        play.Until(() => play.game.talk.MaySkip).Frames(20).Press("enter").Until(() => play.game.talk.WillAsk, 20);
        // A skip would run a screen effect, so each frame is checked while the skip key is pressed
        // twice: once as the question appears and once when it has long been open.
        play.EachFrame = () => Assert.False(play.game.draw.efe_runs);
        play.Press("f1").Until(() => play.game.talk.question.IsOpen, 40).Frames(30).Press("f1").Frames(5).Answer(0);
        // The check has to go before "Three.", since the skip behind the answer is a real one.
        play.EachFrame = null;
        play.Until(() => Page(play) == "Three.", 20).Press("f1").Until(() => play.game.hud.FieldIsFree, 60);
    }

    /// <summary>He presses until something happens, and the last press comes when the scene is over.</summary>
    [Fact]
    public void Who_skips_with_a_press_too_many_opens_no_menu()
    {
        using var play = Play.OnField(Room, "on arrive skippable\n  \"One.\" 「一」\n  \"Two.\" 「二」");
        // The extra press comes four frames after the field is free and must be swallowed. Some
        // fifteen frames later the same key opens the menu again.
        play.Until(() => play.game.talk.MaySkip).Press("f1").Until(() => play.game.hud.FieldIsFree, 60).Frames(4).Press("f1").Frames(3);
        Assert.Null(play.game.menu.Top);
        play.Frames(12).Press("f1").Frames(3);
        Assert.NotNull(play.game.menu.Top);
    }

    /// <summary>On the field the same key opens the menu.</summary>
    [Fact]
    public void Who_wants_the_menu_as_a_scene_begins_does_not_skip_it()
    {
        // The gate covers the whole upper row, so one step up from (2, 2) enters it and begins the
        // scene.
        using var play = Play.OnField("#####\n#...#\n#.@.#\n#####\narea gate yard 1,1 3x1",
            "on enter gate skippable\n  \"One.\" 「一」\n  \"Two.\" 「二」");
        // This press comes with the first page and is taken as meant for the menu: twelve frames
        // later "One." still stands. The next press skips.
        play.Press("up").Until(() => Page(play) != "").Press("f1").Frames(12);
        Assert.Equal("One.", Page(play));
        play.Press("f1").Until(() => play.game.hud.FieldIsFree, 60);
    }

    /// <summary>They have one name, and two faces.</summary>
    [Fact]
    public void What_was_said_before_tells_strangers_apart()
    {
        using var play = Play.OnField(Room, "on arrive\n  sorrel-unknown \"You?\" 「だれ」\n  sorrel-unknown \"Who?\" 「だれ」\n  berrit-unknown \"Me.\" 「あたし」");
        // At this speed pages appear at once, so six frames are enough before each press.
        play.app.sys_save[Setting.MessageSpeed] = 2;
        play.Until(() => play.game.talk.WaitsForReader).Frames(6).Press("enter").Frames(6).Press("enter").Frames(6).Press("shift").Frames(3);
        // Every second drawn line is taken. The name stands once above the two messages of the
        // first stranger and again above the other's, though both read "???".
        Assert.Equal(["???", "You?", "Who?", "???", "Me."], play.Seen.Split('\n').Where((_, line) => line % 2 == 0).Take(5));
    }

    [Fact]
    public void A_key_that_is_held_reads_on_but_not_past_the_last_page()
    {
        using var play = Play.OnField(Room, Talk);
        play.Until(() => Page(play) != "");
        play.host.Controls.Down("enter");
        // Holding the key must turn the first two pages within 300 frames, and then 200 more must
        // not close the last one. That takes a new press after letting go.
        play.Until(() => Page(play) == "She looks down.", 300).Frames(200);
        Assert.Equal("She looks down.", Page(play));
        play.host.Controls.Up("enter");
        play.Frames(3).Press("enter");
        Assert.Null(play.game.talk.Shown);
    }

    /// <summary>Frames from the first to the last letter; at the quickest speed there is but one. Both languages take about as long.</summary>
    [Theory]
    [InlineData(0, "en", 80, 120)]
    [InlineData(0, "ja", 80, 120)]
    [InlineData(1, "en", 40, 60)]
    [InlineData(2, "en", 0, 1)]
    public void Letters_come_at_the_speed_that_the_player_has_chosen(int speed, string language, int least, int most)
    {
        // The first page has 47 characters in English and 29 in Japanese, without the brackets. To
        // fit the same 80 to 120 frames, an English letter takes about two frames and a Japanese
        // one three or four.
        using var play = Play.OnField(Room, Talk, language);
        play.app.sys_save[Setting.MessageSpeed] = (sbyte)speed;
        play.Until(() => Page(play) != "");
        int frames = 0;
        // Completion is checked before a frame is counted, so a page that is complete at once
        // gives 0.
        for (; !play.game.talk.Shown!.IsComplete; frames++) play.Frames();
        Assert.InRange(frames, least, most);
    }

    /// <summary>Also when pages appear at once.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void What_was_said_can_be_read_again_while_the_message_waits(int speed)
    {
        using var play = Play.OnField(Room, Talk);
        play.app.sys_save[Setting.MessageSpeed] = (sbyte)speed;
        // At speed 0 the first press completes the page and the second turns it. At speed 2 the
        // first one turns it already, and the second comes too soon to turn another. Both cases
        // therefore end on "She looks up.".
        play.Until(() => Page(play) != "").Frames(10).Press("enter").Press("enter").Frames(60);
        play.Press("shift").Frames(3);
        // Lines are drawn more than once, so repeats are dropped before the order is compared.
        Assert.Contains("Man\nMy hen has stopped counting.\nWould you feed her?\nShe looks up.", string.Join('\n', play.Seen.Split('\n').Distinct()));
        // With the earlier messages open, this press must not turn the page beneath them. Shift
        // closes them, and then the same key turns it.
        play.Press("enter").Frames(30);
        Assert.Equal("She looks up.", Page(play));
        play.Press("shift").Frames(3);
        Assert.DoesNotContain("Would you feed her?", play.Seen);
        play.Press("enter");
        Assert.Equal("She looks down.", Page(play));
    }

    [Fact]
    public void What_was_said_goes_by_line_for_line()
    {
        using var play = Play.OnField(Room,
            "on arrive\n" + string.Concat(Enumerable.Range(1, 20).Select(line => $"  \"Line {line}.\" 「{new string('あ', line)}」\n")));
        // Nineteen of the twenty lines are read, so the last one is still waiting when the list is
        // opened.
        for (int line = 1; line < 20; line++) play.Until(() => play.game.talk.WaitsForReader).Frames(6).Press("enter");
        play.Until(() => play.game.talk.WaitsForReader).Press("shift").Frames(3);
        foreach (var (key, first) in ((string, int)[])[("", 8), ("up", 7), ("up", 6), ("down", 7)])
        {
            if (key != "") play.Press(key);
            Assert.StartsWith($"Line {first}.", play.Seen[play.Seen.IndexOf("Line")..]);
        }
    }

    [Fact]
    public void Whoever_walks_his_rounds_holds_no_message()
    {
        // The numbers of the two in the game's table of characters, in the order in which the map
        // lists them.
        const int Miller = 3, Patrol = 4;
        using var play = Play.OnField(Room + "\nperson patrol 15 yard 4,2 walks R1 W3 L1 W3", Talk.Replace("on arrive", "on talk miller"));
        play.PastScenes().Until(() => play.game.chars.WalkOf(Patrol) != null);
        // Starts the talk directly, without walking up to him, while the patrol is already on his
        // way.
        Assert.True(play.game.script.Scr_event_go_chk_sub(Miller));
        for (int page = 0; page < 3; page++) play.Until(() => play.game.talk.WaitsForReader, 150).Frames(5).Press("enter");
        play.Until(() => !play.game.script.Scr_lock_chk(), 10);
        int x = play.app.gchr[Patrol].x;
        // The patrol must still be walking after the talk. His position is taken once the lock is
        // gone, so earlier steps do not count.
        play.Until(() => play.app.gchr[Patrol].x != x, 100);
    }

    [Fact]
    public void A_message_that_waits_leaves_no_litter()
    {
        using var play = Play.OnField(Room, Talk + "\n  abram sad \"Well?\" 「さて」\n    - \"Yes\" 「はい」\n    - \"No\" 「いいえ」");
        // The page is left to complete and settle first, so that the measured frame is one of mere
        // waiting. The open question is measured the same way below.
        play.Until(() => Page(play) != "").Frames(150);
        Assert.Equal(0, Litter.Of(() => play.Frames()));
        // Presses stop once the question is open, or one of them could answer it.
        play.Until(() => { if (!play.game.talk.question.IsOpen) play.Press("enter"); return play.game.talk.question.IsOpen; }).Frames(20);
        Assert.Equal(0, Litter.Of(() => play.Frames()));
    }

    /// <summary>Who asks in a hurry takes the answer under the cursor, also where the rows are shuffled. Looking at what was said before gives time.</summary>
    [Theory]
    [InlineData("hurried", false)]
    [InlineData("hurried", true)]
    [InlineData("shuffled hurried", true)]
    public void Who_asks_in_a_hurry_takes_the_answer_at_which_one_looks(string how, bool moves)
    {
        using var play = Play.OnField(Room, $"""
            miller is man
            on arrive
              miller {how} "Left or right?" 「左か右か」
                - "Left" 「左」
                - "Right" 「右」
            """);
        play.Until(() => play.game.talk.Shown is { IsComplete: true }).Until(() => play.game.talk.question.IsOpen, 12);    // the answers come by themselves
        if (moves) play.Press("down");
        // The text is noted and not the row, because shuffled rows say nothing about the number of
        // the answer.
        string looksAt = play.game.talk.question.Asked!.Answers[play.game.talk.question.Answer].En;
        // The earlier messages stay open for 300 frames, far longer than the time to answer. That
        // 30 to 60 frames are left another 60 frames after closing shows that the clock stood
        // still or began anew.
        play.Press("shift").Frames(300).Press("shift").Frames(60);
        Assert.InRange(play.game.talk.TimeLeft ?? 0, 30, 60);
        play.Until(() => !play.game.talk.question.IsOpen, 90).Frames(10);
        // The script gets the number by the order in which it lists the answers, 0 for "Left" and
        // 1 for "Right", whichever row they stood in.
        Assert.Equal(looksAt == "Left" ? 0 : 1, play.app.scr_hensu[hensu_answer]);
    }

    [Fact]
    public void Three_answers_that_are_shuffled_have_eight_orders()
    {
        const string Question = """

              miller shuffled "Which?" 「どれ？」
                - "0" 「０」
                - "1" 「１」
                - "2" 「２」
            """;
        // Indexed by the number that is drawn. All six orders of three answers occur, and 120 and
        // 201 come twice.
        string[] orders = ["012", "102", "021", "120", "201", "210", "120", "201"];
        using var play = Play.OnField(Room, "miller is man\non arrive" + string.Concat(Enumerable.Repeat(Question, orders.Length)));
        for (int luck = 0; luck < orders.Length; luck++)
        {
            play.game.sys.LaidOut.Clear();
            // The same number is laid out many times over, so the shuffle gets it even if other
            // draws come first. The queue is cleared before, or leftovers of the last round would
            // be drawn.
            for (int draw = 0; draw < 500; draw++) play.game.sys.LaidOut.Enqueue(luck);
            play.Until(() => play.game.talk.question.IsOpen);
            Assert.Equal(orders[luck], string.Concat(play.game.talk.question.Asked!.Answers.Select(answer => answer.En)));
            play.Frames(10).Answer(0);
        }
    }

    /// <summary>He walks into it with a key held down.</summary>
    [Fact]
    public void A_question_stands_on_its_first_answer_until_a_key_is_pressed_anew()
    {
        using var play = Play.OnField("#####\n#...#\n#...#\n#.@.#\n#####\narea gate yard 1,1 3x1",
            "on enter gate\n  \"Go?\" 「行く？」\n    - \"Yes\" 「はい」\n      wait 1\n    - \"No\" 「いいえ」\n      wait 1\n");
        // The key stays down from two steps below the gate until the question is open, so it is
        // still held when the answers appear.
        play.host.Controls.Down("up");
        play.Until(() => play.game.talk.question.IsOpen);
        for (int frame = 0; frame < 60; frame++) Assert.Equal(0, play.Frames().game.talk.question.Answer);
        play.host.Controls.Up("up");
        // Up from the first answer leads round to the last, here number 1, so a changed number
        // proves that the new press counted.
        Assert.Equal(1, play.Frames(2).Press("up").game.talk.question.Answer);
    }
}
