namespace Tollmire.Tests.Field;

/// <summary>What the hero lifts, carries and throws.</summary>
public sealed class HandsTests
{
    const string Yard = """
        ############
        #@..=..#.###
        #......#...#
        #..O...#...#
        ############
        thing crate 161 yard 1,2 lift 2
        thing plate 143 yard 5,1 flat holds-down open
        thing gate 140 yard 8,2 if no open
        person talker 5 yard 6,3
        """;
    const string Scenes = "on talk talker\n  \"Strong.\" 「力持ち」";

    static FieldCharacter Crate(Play play) => play.app.gchr.First(chr => chr.CanBeLifted);

    static (int, int) At(FieldCharacter chr) => (chr.x / 64, chr.y / 64);

    static bool GateIsOpen(Play play) => !play.app.gchr.Any(chr => chr is { image_num: 140, IsPresent: true });

    static void Tap(Play play, int x, int y)
    {
        var (screenX, screenY) = play.OnScreen(x, y);
        play.Tap(screenX, screenY).Frames(25);
    }

    /// <summary>He goes somewhere, and on to the next cell on the right.</summary>
    static void GoRight(Play play, string key, int x, int y)
    {
        if (key != "tap") play.WalkTo(x, y).Press("right", 1).Frames(6);
        else
        {
            Tap(play, x, y);
            Tap(play, x + 1, y);
        }
    }

    static void Decide(Play play, string key)
    {
        if (key == "tap") play.Tap(650 + play.game.sys.screen_ofx, 410 + play.game.sys.screen_ofy);
        else play.Press(key);
        play.Frames(15);
    }

    static Play LiftIt(Play play) => play.Press("down", 1).Press("enter", 1).Frames(12);

    /// <summary>Keys, gamepad and finger do the same. What he carries is in nobody's way, and plates feel it come and go.</summary>
    [Theory]
    [InlineData("enter", "escape")]
    [InlineData("pad a", "pad b")]
    [InlineData("tap", "tap")]
    public void He_lifts_a_crate_throws_it_and_puts_it_down(string decide, string back)
    {
        using var play = Play.OnField(Yard, Scenes);
        FieldCharacter crate = Crate(play);
        if (decide == "tap") Tap(play, 1, 2);
        else Decide(play.Press("down", 1), decide);
        Assert.Equal((true, 55, (1, 1)), (play.game.hero.Carries, crate.Height, At(crate)));

        GoRight(play, decide, 1, 2);
        Assert.Equal(((2, 2), (2, 2)), (At(crate), play.Here));
        GoRight(play, decide, 1, 1);
        Decide(play, decide);
        Assert.Equal(((5, 1), 0, true), (At(crate), crate.Height, GateIsOpen(play)));

        if (decide == "tap") Tap(play, 5, 1);
        else Decide(play.WalkBefore(5, 1), decide);
        Assert.Equal((true, false), (play.game.hero.Carries, GateIsOpen(play)));

        GoRight(play, decide, 1, 3);
        if (back == "tap") Tap(play, play.Here.X, play.Here.Y);
        else play.Press(back).Frames(15);
        Assert.Equal((false, (1, 2), false), (play.game.hero.Carries, At(crate), play.game.menu.Top != null));      // out of the hole, back to its place
    }

    /// <summary>Talking comes first, and a throw needs room.</summary>
    [Fact]
    public void With_full_hands_he_still_talks()
    {
        using var play = Play.OnField(Yard, Scenes);
        LiftIt(play).WalkBefore(6, 3).Press("enter", 1).Frames(40);
        Assert.Contains("Strong.", play.Seen);
        play.PastScenes().Press("enter", 1);
        Assert.True(play.PastScenes().game.hero.Carries);
        play.WalkTo(1, 1).Press("up", 1).Press("enter", 1).Press("escape").Frames(10);
        Assert.True(play.game.hero.Carries);
    }
}
