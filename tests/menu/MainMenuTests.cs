/*
 * Opens the main menu in a running game and checks its team button, locked entries, quest lines
 * and the ways in and out. Most tests start from Opened, which loads a map, adds teams and opens
 * the menu. They then act through Play by keys or taps, let some frames pass, and read the text in
 * Seen or the screen in menu.Top. The frames in between matter, because the menu answers while the
 * game runs.
 */
using Tollmire.Menu;
using Tollmire.Party;

namespace Tollmire.Tests.Menus;

public sealed class MainMenuTests
{
    /// <summary>
    /// Opens the menu for a party with the given number of teams. The first team is there already,
    /// so the loop begins at 1, and with teams = 1 it adds none.
    /// </summary>
    static Play Opened(int teams)
    {
        Play play = new Play().ToTitle().ToMap(1);
        for (int hero = 1; hero < teams; hero++) play.game.party.add_party(hero, hero);
        play.game.menu.OpenMainMenu();
        return play.Frames(3);
    }

    /// <summary>Up from the upper row and down from the lower one lead to the team's button, and from there on to the other side.</summary>
    [Theory]
    [InlineData("tap", 2)]
    [InlineData("up enter", 2)]
    [InlineData("down down enter", 2)]
    [InlineData("up up up", 1)]             // on the button, the lower row, the upper row
    [InlineData("up up up up enter", 2)]
    [InlineData("up enter enter", 3)]
    [InlineData("up enter enter enter", 1)]
    public void The_button_below_the_entries_changes_the_team(string keys, int team)
    {
        using Play play = Opened(teams: 3);
        // Tap and keys have to reach the same button. With three teams, "up enter enter enter"
        // goes from team 1 over 2 and 3 back to 1.
        if (keys == "tap") play.Tap(120, 326);
        else foreach (string key in keys.Split(' ')) play.Press(key);
        play.Frames(3);
        Assert.Contains("Team " + team, play.Seen);
        play.Press("escape").Frames(3);
        Assert.Null(play.game.menu.Top);
        // The screen counts teams from 1 and the saved variable from 0. It is read after the menu
        // has closed, so the choice must outlast it.
        Assert.Equal(team - 1, play.app.scr_hensu[PartyModel.CurrentTeam]);
    }

    [Fact]
    public void Keys_pass_a_button_by_that_does_nothing()
    {
        using Play play = Opened(teams: 1);
        // With three teams these same keys end on the button. With one team the cursor skips it,
        // the second "down" comes round to the upper row, and Enter opens the first entry.
        foreach (string key in (string[])["down", "down", "enter"]) play.Press(key);
        play.Frames(3);
        Assert.IsType<ItemScreen>(play.game.menu.Top);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_entry_waits_for_its_moment_of_the_story(bool fingers)
    {
        const int Team = 2, Story = 20;
        using Play play = Opened(teams: 1);
        // Locks the entry until story variable 20 reaches 45. It starts at 44, so the first round
        // must stay in the menu; the step at the end of the round makes it 45, which is already
        // enough.
        play.game.data.main_menu_lock_tbl[Team] = [Story, 45];
        play.app.scr_hensu[Story] = 44;
        foreach (bool opens in (bool[])[false, true])
        {
            if (fingers) play.Tap(360, 100);
            else if (opens) play.Press("enter");
            else play.Press("right").Press("right").Press("enter");
            Assert.Equal(opens ? typeof(TeamScreen) : typeof(MainMenu), play.Frames(3).game.menu.Top!.GetType());
            play.app.scr_hensu[Story]++;
        }
    }

    [Fact]
    public void With_a_single_team_the_menu_tells_where_it_is()
    {
        using Play play = Opened(teams: 1);
        Assert.Contains("Beigenthal", play.Seen);
        play.Tap(120, 326).Frames(3);
        Assert.Contains("Team 1", play.Seen);
    }

    /// <summary>At the pass one quest has led to the next, and both are running.</summary>
    [Fact]
    public void The_newest_quest_is_what_the_party_is_on()
    {
        using var play = Play.OnMap(1, moment: "v20=40");
        play.game.menu.OpenMainMenu();
        play.Frames(3);
        Assert.Contains("07: The Man Who Won't Sign", play.Seen);
    }

    /// <summary>From the first minute on; three lines of the log become two.</summary>
    [Theory]
    [InlineData(1, "00: Count the Lamps", "sides, then write the number into the ledger.")]
    [InlineData(2, "01: Report to the King", "must know before the town does. Beigenthal lies south of the shrine.")]
    public void The_menu_tells_how_it_goes_on(int quest, string title, string line)
    {
        using Play play = new Play().ToTitle().ToMap(19);
        play.app.scr_flg[SavedGame.flg_quests + quest] = 1;
        play.game.menu.OpenMainMenu();
        // Split into lines, because Contains on an array wants a whole element to be equal. That
        // checks where the text was broken, and not only that the words appear.
        string[] seen = play.Frames(3).Seen.Split('\n');
        Assert.Contains(title, seen);
        Assert.Contains(line, seen);
    }

    /// <summary>In a scene there is nothing to open: there Escape asks whether to leave, and the mouse does nothing.</summary>
    [Theory]
    [InlineData("escape", true)]
    [InlineData("right mouse button", false)]
    public void The_way_back_opens_the_menu_where_the_hero_is_free(string key, bool asks)
    {
        using var play = Play.OnMap(1, moment: "v20=10");
        // The same key opens the menu and closes it again, so pressing it twice must leave no menu
        // behind.
        play.Press(key).Frames(5);
        Assert.IsType<MainMenu>(play.game.menu.Top);
        play.Press(key).Frames(5);
        Assert.Null(play.game.menu.Top);
        using Play scene = new Play().ToTitle().Tap(352, 324).Frames(5).Tap(275, 293);
        scene.TouchDown(300, 200).Until(() => scene.Phase == game_phase_field).TouchUp(300, 200).Frames(20).Press(key).Frames(5);
        // Neither key may open a menu during the scene; they differ only in whether the question
        // about leaving comes up.
        Assert.Equal((asks, (Menu.Screen?)null), (scene.game.sys.Ends, scene.game.menu.Top));
    }

    [Fact]
    public void Escape_closes_a_menu_that_has_only_just_opened()
    {
        using Play play = new Play().ToTitle().ToMap(1);
        // The key stays down, and Escape comes for a single frame as soon as the menu exists. That
        // one press must close the menu without also counting as a wish to leave the game.
        play.host.Controls.Down("f1");
        play.Until(() => play.game.menu.Top != null).Press("escape", frames: 1);
        Assert.Null(play.game.menu.Top);
        Assert.False(play.game.sys.Ends); // it asks for nothing else
    }

    [Fact]
    public void The_way_back_to_the_title_is_asked_first()
    {
        using Play play = Opened(teams: 1);
        play.Tap(480, 195).Frames(5).TapSystem("Title");
        Assert.Contains("Return to title", play.Seen);
        // The answer chosen beforehand is to stay, so Enter alone leads back to the system screen.
        // Going to the title takes "up" first.
        play.Press("enter").Frames(5);
        Assert.IsType<SystemScreen>(play.game.menu.Top);
        play.TapSystem("Title").Press("up").Press("enter").Until(() => play.Phase == game_phase_title_menu);
        Assert.Null(play.game.menu.Top);
    }
}
