/*
 * Checks the stack of open screens: who is stepped, closed and answered, in which order, and what
 * the player sees while a screen or page changes. Noted writes each call into a list, so that
 * order can be compared as text, while Poster is a page that only shows something. The tests about
 * pictures hook EachFrame and look at the text only when the host has drawn a new picture, which
 * catches a wrong one that lasts a single frame.
 */
using Tollmire.Menu;

namespace Tollmire.Tests.Menus;

public class StackTests
{
    /// <summary>A screen that notes what is done to it, and has something open within it.</summary>
    sealed class Noted(gameSystem game, string name, List<string> notes, bool inner = false) : Screen<int>(game)
    {
        /// <summary>
        /// The field starts with the constructor's value and hides the parameter in the methods
        /// below, so Back can change it.
        /// </summary>
        bool inner = inner;

        public override Text Title => new(name, name);
        public override void Open() => notes.Add("open " + name);
        public override void Step() => notes.Add("step " + name);
        public override void Draw() { }
        public override void Close() => notes.Add("close " + name);

        /// <summary>
        /// Returns whether the screen may close. With something open inside, the first call only
        /// closes that and returns false, and the second returns true. Result is set both times,
        /// but the opener gets it once, on closing.
        /// </summary>
        public override bool Back()
        {
            Result = 7;
            bool closes = !inner;
            inner = false;
            return closes;
        }
    }

    [Fact]
    public void Only_the_uppermost_screen_lives_and_its_opener_gets_one_answer()
    {
        using Play play = new Play().ToTitle();
        var (menu, notes) = (play.game.menu, new List<string>());
        menu.add_menu(new Noted(play.game, "A", notes));
        menu.add_menu(new Noted(play.game, "B", notes, inner: true), answer => notes.Add("answer " + answer));
        play.game.sys.GoTo(game_phase_over_title);
        play.Frames(2);
        // Two frames give two steps for B and none for A. Opening happens at once in add_menu,
        // before any frame.
        Assert.Equal(["open A", "open B", "step B", "step B"], notes);
        notes.Clear();
        play.Press("escape", frames: 1);
        Assert.DoesNotContain("close B", notes); // only what was open within it
        notes.Clear();
        play.Press("escape", frames: 1);
        // Distinct drops repeated steps. What counts is the order: B closes, its opener hears 7,
        // and only then A lives again.
        Assert.Equal(["close B", "answer 7", "step A"], notes.Distinct());
    }

    /// <summary>What its first picture would show for a moment: another entry under the cursor, and the name of a button where no mouse is.</summary>
    [Fact]
    public void A_screen_is_seen_when_the_mouse_has_found_its_buttons()
    {
        const int RoadSword = 117, RiverIron = 118;
        using Play play = new Play().ToTitle().ToMap(1);
        foreach (int item in (int[])[RoadSword, RiverIron]) play.game.party.AddItems(item, 1);
        play.game.menu.add_menu(new ItemScreen(play.game));
        play.Frames(3).Point(520, 100).Frames(2);
        var seen = new HashSet<string>();
        int pictures = play.host.Pictures;
        // The left side is read before the assignment, so the old number is compared with the new
        // one and replaced in the same go. Frames without a new picture add nothing.
        play.EachFrame = () => { if (pictures != (pictures = play.host.Pictures)) seen.Add(play.Seen); };
        play.Tap(520, 100).Frames(5);
        // The set keeps each text once. Had the other sword flashed up first, there would be two
        // different texts with ATK+.
        Assert.Single(seen, picture => picture.Contains("ATK+"));
        play.Point(672, 440).Tap(672, 440).Frames(5).Tap(672, 440).Frames(5);
        Assert.Null(play.game.menu.Top);
        Assert.DoesNotContain(seen, picture => picture.Contains("Menu [Esc]"));

        int menuButton = play.game.hud.ButtonsLeft + 28;
        play.Point(menuButton, 228).Frames(10);
        // Forgets the pictures from before the click, which need not contain the word looked for
        // below.
        seen.Clear();
        play.Tap(menuButton, 228).Frames(5);
        Assert.IsType<MainMenu>(play.game.menu.Top);
        Assert.All(seen, picture => Assert.Contains("Menu", picture)); // the button's name, then the caption, and nothing between them
    }

    [Fact]
    public void A_page_is_seen_with_the_cursor_where_the_mouse_is()
    {
        using Play play = new Play().ToTitle().ToMap(1);
        play.game.menu.add_menu(new OptionScreen(play.game));
        // The mouse rests away from the first row. If the new page were drawn with its cursor
        // there first, the hook below would catch that row's help text.
        play.Frames(3).Point(200, 150).Point(200, 156);
        int pictures = play.host.Pictures;
        play.EachFrame = () =>
        {
            if (pictures != (pictures = play.host.Pictures)) Assert.DoesNotContain("battles flow more quickly", play.Seen); // the first row
        };
        play.Turn(1).Frames(15);
        Assert.Contains("Causes the result screen", play.Seen);
    }

    /// <summary>Pages that still turn wait for none of the clicks, and the third is no double click on what has led here.</summary>
    [Fact]
    public void Who_clicks_on_an_arrow_again_and_again_turns_on()
    {
        using Play play = new Play().ToTitle().ToMap(1);
        // Owning everything gives the slot's list enough pages to turn three times.
        for (int item = 0; item < play.game.data.ItemCount; item++) play.game.party.item_chk(item, 1);
        play.game.menu.add_menu(new SlotScreen(play.game, 0, 0));
        play.Frames(20);
        int heard = play.host.Sound.Heard.Count();
        for (int i = 0; i < 3; i++) play.Tap(672, 170).Frames(3);
        // Each tap that turns a page is heard once, so a swallowed tap would leave fewer than 3
        // sounds.
        Assert.Equal(3, play.host.Sound.Heard.Count() - heard);
    }

    [Fact]
    public void Nobody_goes_back_while_a_page_turns()
    {
        using Play play = new Play().ToTitle().ToMap(1);
        play.game.menu.add_menu(new OptionScreen(play.game));
        // One frame for each key, so that escape arrives while the page still turns. It is dropped
        // and not kept for later: ten frames on, the screen still has to be closed by a new press.
        play.Frames(3).Press("page down", frames: 1).Press("escape", frames: 1);
        Assert.IsType<OptionScreen>(play.game.menu.Top);
        play.Frames(10).Press("escape", frames: 1);
        Assert.Null(play.game.menu.Top);
    }

    [Fact]
    public void All_close_from_the_uppermost_down_and_a_loaded_game_forgets_them_silently()
    {
        using var play = new Play();
        var (menu, notes) = (play.game.menu, new List<string>());
        for (int i = 0; i < 11; i++) menu.add_menu(new Noted(play.game, i.ToString(), notes));
        // Eleven were added, but the eleventh is refused and not even opened.
        Assert.Equal(10, notes.Count); // no deeper
        notes.Clear();
        menu.kill_menu_ret_all();
        Assert.Equal(("close 9", "close 0", 10), (notes[0], notes[^1], notes.Count));

        menu.add_menu(new Noted(play.game, "A", notes), _ => notes.Add("answer"));
        notes.Clear();
        // Unlike kill_menu_ret_all, this empties the stack without Close and without an answer to
        // the opener.
        menu.menu_work_init();
        Assert.Empty(notes);
        Assert.Null(menu.Top);
    }

    sealed class Poster(gameSystem game) : Screen(game)
    {
        public override Text Title => new("はり紙", "Poster");
        /// <summary>
        /// This makes enter act as going back. Step does nothing, so the page could not close by
        /// itself.
        /// </summary>
        public override bool OnlyShows => true;
        public override void Step() { }
        public override void Draw() { }
    }

    [Fact]
    public void The_decide_key_leaves_a_page_on_which_nothing_can_be_decided()
    {
        using Play play = new Play().ToTitle().ToMap(1);
        play.game.menu.OpenMainMenu();
        play.game.menu.add_menu(new Poster(play.game));
        play.Frames(5).Press("enter").Frames(5);
        Assert.IsType<MainMenu>(play.game.menu.Top);
    }
}
