/*
 * Follows the game from its first start through notice, logo, title, difficulty and prologue to
 * the field, and from its end through the staff roll back to the title. The tests steer a Play
 * with taps, presses or held controls and then read its phase, the text in Seen and the numbers of
 * the saved game. Until runs frames until its condition holds, so several conditions also gather
 * what was shown or press keys themselves. The endings are reached by setting story numbers or a
 * map instead of playing up to them. Where one start must find what another left, both get the
 * same folder.
 */
using Tollmire.App;
using Tollmire.Host;
using Tollmire.Menu;

namespace Tollmire.Tests.Phases;

/// <summary>From the first start to the first lines of the story, as different players go there.</summary>
public class StoryTests
{
    [Theory]
    [InlineData("ja", "mouse")]
    [InlineData("en", "mouse")]
    [InlineData("en", "enter")]
    [InlineData("ja", "pad a")]
    public void From_the_first_start_to_the_field(string language, string with)
    {
        using var play = new Play(language);
        string Say(string japanese, string english) => language == "ja" ? japanese : english;

        play.Until(() => play.Phase == game_phase_first_notice);
        Assert.Contains(Say("はじめに", "Notice"), play.Seen);
        // A tap 30 frames into the notice has no effect, as TitleTests checks, so the first press
        // comes well after that.
        play.Frames(95);
        GoOn(game_phase_logo, 360, 240);
        play.Until(() => play.Phase == game_phase_title_menu);
        // The phase is the title menu already, so a phase as the goal would be reached without a
        // press. The condition makes GoOn press until the title is ready.
        GoOn(() => play.game.title.IsReady, 360, 240);
        play.Frames(10);
        Assert.Contains(Say("はじめから", "New Game"), play.Seen);
        Assert.Equal(0, play.game.snd.bgm_no);

        GoOn(game_phase_over_title, 352, 324);
        Assert.Contains(Say("難易度選択", "Difficulty Select"), play.Seen);
        GoOn(game_phase_pictures, 275, 293);
        // The button at 275,293 stands for difficulty 1. The one at 445,293, which TitleTests
        // taps, gives 2.
        Assert.Equal(1, play.app.scr_flg[SavedGame.flg_difficulty]);
        Assert.Equal(8, play.game.snd.bgm_no);

        var told = new HashSet<string>();
        int frames = 0;
        // The condition does the gathering: it notes each line on the screen and counts how often
        // it was asked until the prologue is over.
        play.Until(() =>
        {
            foreach (string line in play.Seen.Split('\n')) told.Add(line);
            frames++;
            return play.Phase != game_phase_pictures;
        });
        int words = language == "ja" ? 1215 : 1111;               // until the last of them have gone
        // Japanese must take 1225 to 1245 counts and English 1121 to 1141, so a text that is cut
        // short fails as well as one that hangs.
        Assert.InRange(frames, words + 10, words + 30);           // and a short fade
        play.Until(() => play.Phase == game_phase_field);
        string[] story = [.. play.game.data.prologue_str.Select(line => language == "ja" ? line.Ja : line.En)];
        // The set is asked for whole lines, so half a line on the screen would not do. Blank lines
        // only make space and are left out.
        Assert.All(story.Where(line => line.Trim() != ""), line => Assert.Contains(line.Trim(), told));

        FieldCharacter hero = play.Hero;
        play.PastScenes().Frames(10);
        int y = hero.y;
        play.Press("down", 8);
        // Down makes y grow. Eight frames must move the hero by at least 1 and at most 192, which
        // is 3 times 64.
        Assert.InRange(hero.y, y + 1, y + 3 * 64);

        // The goal is a phase or a condition. A lambda given as object arrives as Func<bool>;
        // anything else is unboxed as GamePhase, and another type would throw at the first look.
        void GoOn(object to, float x, float y)
        {
            Func<bool> there = to as Func<bool> ?? (() => play.Phase == (GamePhase)to);
            // Keys and pads wake the cursor with their first press.
            for (int i = 0; i < 4 && !there(); i++)
            {
                if (with == "mouse") play.Tap(x, y);
                else play.Press(with);
                for (int wait = 0; wait < 60 && !there(); wait++) play.Frames();
            }
            Assert.True(there());
        }
    }

    /// <summary>The difficulties lie partly where the button was, and below them stands what will be lost.</summary>
    [Fact]
    public void A_double_click_on_New_Game_begins_none()
    {
        using var play = new Play().ToTitle();
        // The point lies on New Game and, once that has opened, on a difficulty too. The second
        // tap of the pair must be ignored, and the single tap after it proves that the place does
        // begin a game.
        play.Tap(275, 318).Tap(275, 318).Frames(20);
        Assert.Equal(game_phase_over_title, play.Phase);
        play.Tap(275, 318).Frames(5);
        Assert.Equal(game_phase_pictures, play.Phase);
    }

    [Theory]
    [InlineData("enter")]
    [InlineData("pad a")]
    public void A_key_that_hurries_the_prologue_reads_nothing_of_the_first_conversation(string key)
    {
        using var play = new Play().ToTitle();
        play.Tap(352, 324).Frames(5).Tap(275, 293);
        // The key goes down and stays down through the whole prologue, as with a player who
        // hurries it.
        play.host.Controls.Down(key);
        play.Until(() => play.game.talk.WaitsForReader);
        string first = play.Seen;
        // For 150 frames the first page must stand, although the key is still held.
        Assert.Equal(first, play.Frames(150).Seen);

        play.host.Controls.Up(key);
        // Letting go turns no page either; it takes a new press.
        Assert.Equal(first, play.Frames(10).Seen);
        play.host.Controls.Down(key);
        Assert.NotEqual(first, play.Frames(10).Seen);
        // The key is still down from that new press, and from the second page on holding it is
        // enough to read on.
        play.Until(() => play.game.talk.WaitsForReader);
        string next = play.Seen;
        play.Frames(60);                                          // from here on it hurries again
        Assert.NotEqual(next, play.Seen);
    }

    [Fact]
    public void A_finger_that_hurries_the_staff_roll_leaves_the_question_after_it()
    {
        using var play = new Play();
        // With this number set on the field the staff roll begins within 300 frames, without the
        // story before it.
        play.ToField().app.scr_hensu[6] = 10;
        play.Frames(300);
        Assert.Contains("Production Staff", play.Seen);
        // The finger holds on until the question is there and is lifted 5 frames later. That lift
        // must not count as an answer, so the question still has to stand.
        play.TouchDown(300, 200).Until(() => play.Phase == game_phase_clear_save).Frames(5).TouchUp(300, 200).Frames(5);
        Assert.Contains("Saving the Clear Data", play.Seen);
        play.Tap(300, 200);
        Assert.Contains("Save", play.Frames(2).Seen);
        // The new tap has saved: the game lies on map 20 and the settings know that it was
        // cleared.
        Assert.Equal((20, 1), (play.app.scr_hensu[SavedGame.hensu_map], play.app.sys_save[Setting.Cleared]));
    }

    /// <summary>Many leave when the last enemy has fallen, or while the names go by. Whoever came from a file has no game under Continue yet.</summary>
    [Theory]
    [InlineData("He does not fall", true)]
    [InlineData("Production Staff", true)]
    [InlineData("Saving the Clear Data", true)]
    [InlineData("He does not fall", false)]
    [InlineData("Production Staff", false)]
    public void Whoever_leaves_after_the_last_fight_has_won(string seen, bool closesWindow)
    {
        using var saves = new TemporaryFolder();
        // The inner block ends this play before the next one starts on the same folder, so that
        // what the second start finds comes from the files.
        using (Play play = new Play("en", saves.Path).ToTitle().ToMap(20, "roof 10,5", "v21=45"))
        {
            // The condition plays on by itself: it answers a question with its first answer,
            // closes a screen if one is open, and presses enter otherwise, until the wanted text
            // appears or 20,000 frames are over.
            play.SaveAndGoOn(slot: 0).Press("up").Press("enter").Until(() =>
            {
                if (play.game.talk.question.Asked != null) play.Answer(0);
                else if (!play.CloseScreen()) play.Press("enter", 1);
                return play.Seen.Contains(seen);
            }, frames: 20_000);
            // Closing the window goes straight to End from the moment that was reached. The other
            // way first returns to the title through the question, and ends there.
            if (!closesWindow)
            {
                play.Press("escape").Frames(5);
                Assert.Contains("leads into the game that follows", play.Seen);
                play.Press("up").Press("enter").Until(() => play.Phase == game_phase_title_menu);
            }
            play.game.sys.End();
        }
        using Play again = new Play("en", saves.Path).ToTitle();
        again.Tap(104, 324).Until(() => again.Phase == game_phase_field);
        // Continue must lead to round 1 on map 20, although the player himself never saved after
        // the fight.
        Assert.Equal((1, 20), (again.app.scr_hensu[SavedGame.hensu_round], again.app.scr_hensu[SavedGame.hensu_map]));
        Assert.True(again.game.flow.HasMet(1));     // the last of all, whom this game has still before it
    }

    [Fact]
    public void When_everything_is_told_the_staff_roll_looks_back_on_it_and_returns_to_the_title()
    {
        using var play = new Play();
        GameLib app = play.ToField().app;
        (app.scr_hensu[90], app.scr_hensu[55], app.scr_hensu[6]) = (1, 3, 10);
        List<string> seen = [];
        bool listenerHasName = false;
        // Asked again and again until the title is back, the condition keeps each set1_ texture in
        // the order in which it first appeared. The limit is 180 seconds' worth of frames.
        play.Until(() =>
        {
            string[] lines = play.Seen.Split('\n');
            // Both lines must stand on the screen at once. After that the flag stays true,
            // whatever follows.
            listenerHasName |= lines.Contains("― Listener ―") && lines.Contains("Tollmire");
            foreach (Run run in play.host.Graphics.Layers.SelectMany(layer => layer.Runs))
                if (run.Texture?.Name is { } name && name.StartsWith("set1_") && !seen.Contains(name)) seen.Add(name);
            return play.Phase == game_phase_title_menu;
        }, 180 * AppFrame.FPS);
        // Pictures from before set1_028 are skipped. From there on the list must match exactly, so
        // a missing, additional or misplaced picture fails.
        Assert.Equal(["set1_028", "set1_029", "set1_035", "set1_030", "set1_031", "set1_038",
            "set1_033", "set1_032", "set1_034", "set1_040", "set1_039", "set1_042"],
            seen.SkipWhile(name => name != "set1_028"));
        Assert.True(listenerHasName);
    }

    [Fact]
    public void Every_phase_has_a_way_back_to_the_title()
    {
        using var play = new Play();
        GameLib app = play.ToField().app;
        foreach (GamePhase phase in Enum.GetValues<GamePhase>().Where(phase => phase != game_phase_already_open))
        {
            // One play serves for all these phases, so each is entered from the field, whatever
            // the one before it left behind.
            play.game.sys.GoTo(game_phase_field);
            play.Frames(2);
            play.game.sys.GoTo(phase);
            play.game.input.SoftKeys(0);
            // Each try presses escape and then takes what that opened: the main menu leads on
            // through its Title entry, a question is answered with yes. After 20 tries the phase
            // counts as a dead end.
            for (int i = 0; i < 20 && play.Phase != game_phase_title_menu; i++)
            {
                play.Press("escape").Frames(20);
                if (play.game.menu.Top is MainMenu) play.Tap(480, 195).Frames(5).TapSystem("Title");
                // Without its first letter the text is found whether the R is large or small.
                if (play.Seen.Contains("eturn to title?")) play.Tap(360, 165).Frames(20);
            }
            Assert.True(play.Phase == game_phase_title_menu, $"from {phase} nothing leads back to the title. Seen: {play.Seen.ReplaceLineEndings(" ")}");
        }
    }
}
