/*
 * Walks through the pages of party members by finger and by key, and checks that a scene can
 * forbid changes there. Both tests act through Play and judge by the text seen or by the screen on
 * top of the menu.
 */
using Tollmire.Menu;

namespace Tollmire.Tests.Menus;

public sealed class MemberScreenTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Members_show_what_they_are_and_can_do(bool fingers)
    {
        using var play = Play.OnMap(1, moment: "v20=45");
        play.game.menu.OpenMainMenu();
        // Each row holds taps, the keys that do the same, and a text to be seen afterwards. The
        // flag picks one of the two ways, so both columns must lead to the same page: two taps on
        // the back button stand beside two escapes.
        play.Frames(5).Follow(fingers,
            ("240 190", "down, right, enter", "Select a character to view their status."),
            ("200 95", "enter", "Road Sword"),                                  // a hero, and what he wears
            ("360 390", "enter", "Attacks twice."),
            ("672 440, 672 440", "escape, escape", "Organize"),
            ("500 95", "right, enter", "View Job Rank"),                       // a companion, and his jobs
            ("360 290", "enter", "Chevalier"),
            ("672 440", "escape", "View Job Rank"),
            ("360 390", "down, enter", "Strength: E"),
            ("672 440, 672 440, 672 440, 672 440", "escape, escape, escape, escape", ""));
        Assert.Null(play.game.menu.Top);
    }

    [Fact]
    public void A_scene_may_let_the_player_only_look()
    {
        const int Abram = 0, OnlyToLookAt = 305;
        using var play = Play.OnMap(1);
        play.app.scr_hensu[OnlyToLookAt] = 1;
        // The page is kept so that Assert.Same can tell that neither tap nor Enter has put another
        // screen on top of it. Escape still has to close it.
        var page = new MemberScreen(play.game, Abram);
        play.game.menu.add_menu(page);
        play.Frames(3).Tap(360, 390).Press("enter").Press("enter").Frames(3);
        Assert.Same(page, play.game.menu.Top);
        play.Press("escape").Frames(3);
        Assert.Null(play.game.menu.Top);
    }
}
