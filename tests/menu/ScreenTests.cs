/*
 * Puts the screens listed in TestRoom.Screens through the same treatment, once with everything
 * owned and once with nothing. ScreenTests adds a screen to the menu of a fresh game, lets it
 * settle for 20 frames, and then measures a still frame, presses keys, or compares quick presses
 * with slow ones. ScreenPictures runs only when asked for, and writes an image for each language,
 * state, screen and window size.
 */
namespace Tollmire.Tests.Menus;

/// <summary>What every screen must stand, with everything there can be and with nothing.</summary>
public sealed class ScreenTests
{
    static readonly string[] keys =
        ["down", "down", "right", "right", "page down", "enter", "up", "enter", "left", "page up", "enter", "escape", "up", "enter"];

    /// <summary>
    /// Each name comes twice, with true and with false, so a screen added to TestRoom.Screens is
    /// tested without a change here.
    /// </summary>
    public static IEnumerable<object[]> Rooms() => from name in TestRoom.Screens.Keys from full in (bool[])[true, false] select new object[] { name, full };

    [Theory]
    [MemberData(nameof(Rooms))]
    public void It_stands_still_without_litter_and_lives_through_all_keys(string name, bool full)
    {
        using Play play = new Play().ToTitle();
        if (full) play.WithEverything();
        else play.WithNothing();
        play.game.menu.add_menu(TestRoom.Screens[name](play.game));
        play.Frames(20);
        // Measured before any key is pressed and after the 20 frames, so what a screen makes while
        // it opens does not count.
        Assert.Equal(0, Litter.Of(() => play.Frames()));
        // Nothing is asserted afterwards: the keys only must not throw, even if they lead to other
        // screens or close this one.
        foreach (string key in keys) play.Press(key).Frames(12);
    }

    /// <summary>Pages take a moment to turn. Nobody has to wait for them.</summary>
    [Theory]
    [InlineData("BagScreen")]
    [InlineData("JobChoice")]
    [InlineData("LoadScreen")]
    [InlineData("LotteryPrizes")]
    [InlineData("MonsterBookScreen")]
    [InlineData("MonsterPageScreen")]
    [InlineData("OptionScreen")]
    [InlineData("QuestPagesScreen of requests")]
    [InlineData("SaveScreen")]
    [InlineData("ShopScreen that buys")]
    [InlineData("SkillScreen")]
    [InlineData("SkillsScreen")]
    public void Quick_presses_lead_where_slow_ones_do(string name)
    {
        Assert.Equal(SeenAfter(pause: 12), SeenAfter(pause: 0));

        string SeenAfter(int pause)
        {
            using Play play = new Play().ToTitle().WithEverything();
            play.game.menu.add_menu(TestRoom.Screens[name](play.game));
            play.Frames(20);
            foreach (string key in (string[])["down", "page down", "right", "enter", "page down"]) play.Press(key).Frames(pause);
            // The last 12 frames let the final page arrive in the quick run, too. Without them the
            // texts would differ merely because it still turns.
            return play.Frames(12).Seen;
        }
    }
}

/// <summary>Every screen as a picture, or with TEST_SCREENS=Shop,Name only those whose names have one of these in them.</summary>
public sealed class ScreenPictures
{
    /// <summary>
    /// Upper and lower case count, and blanks are not trimmed: Shop finds "ShopScreen that buys",
    /// shop does not.
    /// </summary>
    static readonly string[] parts = (Environment.GetEnvironmentVariable("TEST_SCREENS") ?? "").Split(',');

    [WhenAskedFor]
    public void Screens_as_pictures()
    {
        foreach (string language in (string[])["ja", "en"])
        {
            using Play play = new Play(language, window: true).ToTitle();
            foreach (bool full in (bool[])[false, true])
            {
                if (full) play.WithEverything();
                else play.WithNothing();
                foreach (var (name, make) in TestRoom.Screens.Where(screen => parts.Any(screen.Key.Contains)))
                {
                    play.game.menu.add_menu(make(play.game));
                    foreach (var (width, height) in ((int, int)[])[(1280, 720), (960, 720)])
                        play.Resize(width, height).Frames(20)
                            .Shot(Path.Combine(WhenAskedForAttribute.Folder, $"screen-{name}-{(full ? "full" : "empty")}-{language}-{width}.png"));
                    // One game serves all pictures of a language, and the menu holds no more than
                    // ten screens, so each must go before the next comes.
                    play.game.menu.kill_menu_ret_all();
                }
            }
        }
    }
}
