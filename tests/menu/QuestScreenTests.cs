/*
 * Sets quest states directly in the game's flags and checks what the quest log makes of them. Each
 * test loads a map, writes the states, adds a quest screen to the menu and reads Seen after a few
 * frames. The states are written before the screen is built, and most tests clear all 100 first,
 * so that quests begun by the new game don't count.
 */
using Tollmire.Menu;
using static Tollmire.Menu.Menus;

namespace Tollmire.Tests.Menus;

public sealed class QuestScreenTests
{
    /// <summary>
    /// Quests of the story and what has become of them: 1 in progress, 2 done. The log opens on the newest in progress, and its button leads on.
    /// </summary>
    [Theory]
    [InlineData("2=2 3=1 4=2 5=1", 5, 3, 5)]
    [InlineData("2=2 3=1 4=2", 3, 3, 3)]
    [InlineData("2=2 3=2", 2, 2, 2)]
    public void The_log_leads_from_one_quest_in_progress_to_the_next(string states, params int[] seen)
    {
        using Play play = new Play().ToTitle().ToMap(1);
        play.app.scr_flg.AsSpan(QuestStates, 100).Clear();
        // Reads "3=1" as quest 3 in state 1. It takes single characters, so quest and state must
        // each have one digit.
        foreach (string quest in states.Split(' ')) play.app.scr_flg[QuestStates + quest[0] - '0'] = (sbyte)(quest[2] - '0');
        play.game.menu.add_menu(new QuestPagesScreen(play.game, requests: false));
        play.Frames(3);
        // With 3 and 5 in progress the log opens on 5, the button leads to 3 and then round to 5,
        // passing the finished 4. With nothing in progress it stays on 2.
        foreach (int quest in seen)
        {
            Assert.Contains(play.game.data.quest_name_tbl[quest].En, play.Seen);
            play.Tap(668, 68).Frames(12);
        }
    }

    /// <summary>What people ask for is done in any order: log and main menu begin with the first.</summary>
    [Fact]
    public void Of_several_requests_the_first_is_shown()
    {
        using Play play = new Play().ToTitle().ToMap(1);
        play.app.scr_flg.AsSpan(QuestStates, 100).Clear();
        (play.app.scr_flg[QuestStates + 72], play.app.scr_flg[QuestStates + 75]) = (1, 1);
        play.game.menu.add_menu(new QuestPagesScreen(play.game, requests: true));
        // The log must agree with the quest that the menu itself picks. The title goes through
        // get_pname_chg before it is compared with the text on screen.
        string first = play.game.data.quest_name_tbl[play.game.menu.get_now_quest(requests: true)].En;
        Assert.Contains(play.game.talk.get_pname_chg(first), play.Frames(3).Seen);
    }

    [Fact]
    public void The_log_tells_how_much_is_done()
    {
        using Play play = new Play().ToTitle().ToMap(1);
        play.app.scr_flg.AsSpan(QuestStates, 100).Clear();
        // Quests 2 to 4 belong to the story, and two of those three are done. Of the requests 69
        // and 82 the first counts as done, since state 3 does so as well as state 2.
        foreach (var (quest, state) in new[] { (2, 2), (3, 1), (4, 2), (69, 3), (82, 1) }) play.app.scr_flg[QuestStates + quest] = (sbyte)state;
        play.game.menu.add_menu(new QuestScreen(play.game));
        string seen = play.Frames(3).Seen;
        Assert.Contains("2/3 done", seen);
        Assert.Contains("1/2 done", seen);    // the one that can be done again
    }

    [Theory]
    [InlineData(1, 1, "2 to go")]
    [InlineData(1, 3, "0 to go")]
    [InlineData(2, 3, "Resolved")]
    public void A_hunt_says_how_many_monsters_are_left(int state, int felled, string seen)
    {
        const int Hunt = 82, Felled = 1999, Slime = 30;
        using Play play = new Play().ToTitle().ToMap(1);
        // Replaces the table by a single hunt that asks for 3 monsters and counts them in flag
        // 1999. One felled leaves 3 - 1 = 2 to go. With 3 felled it says 0 until the state becomes
        // 2, and only then "Resolved".
        play.game.data.sub_quest_mon_cnt = new short[,] { { Hunt, QuestStates + Hunt, 3, Felled, Slime } };
        (play.app.scr_flg[QuestStates + Hunt], play.app.scr_flg[Felled]) = ((sbyte)state, (sbyte)felled);
        play.game.menu.add_menu(new QuestPagesScreen(play.game, requests: true));
        Assert.Contains(seen, play.Frames(3).Seen);
    }
}
