/*
 * Counts the balloons drawn over characters' heads, by the size of their pictures, while time
 * passes, pages turn and the hero comes and goes. One open balloon gives two such pictures, its
 * frame and what is in it, so 2 means one balloon and 0 none. Balloons come from a direct call,
 * from a scene's text, from what a map or script lets somebody think, and from Greets, which
 * depends on how near the hero is. The tests play some frames before counting, as the pictures are
 * those of the frame drawn last.
 */
namespace Tollmire.Tests.Interface;

public sealed class BalloonTests
{
    /// <summary>
    /// The first character a map places has index 3 in gchr; the scene's FUKI takes the same
    /// number.
    /// </summary>
    const int Miller = 3;

    static Play Field() => Play.OnField("""
        ############
        #@.........#
        ############
        person miller 5 yard 4,1
        """);

    /// <summary>Balloons have a size that no other picture of the field has.</summary>
    static int Pictures(Play play) => play.host.Graphics.Quads.Select(quad => quad.Corners)
        .Count(corners => Math.Abs(corners[2].X - corners[0].X) == 64 && Math.Abs(corners[2].Y - corners[0].Y) == 44);

    /// <summary>It opens without its picture, and shows that from the fourth frame on.</summary>
    [Fact]
    public void A_balloon_lasts_for_its_time_its_page_or_its_message()
    {
        using Play play = Field();
        play.game.hud.ShowBalloon(Miller, 1, 30);
        // The counts add up to frames 1, 10, 30 and 31: a balloon given 30 frames is still there
        // in the last of them and gone in the next.
        Assert.Equal([1, 2, 2, 0], new[] { 1, 9, 20, 1 }.Select(frames => Pictures(play.Frames(frames))));

        using var scene = Play.OnField("""
            ############
            #@.........#
            ############
            person miller 5 yard 4,1
            """, $"""
            on arrive
              raw "%c(FUKI={Miller},3,{Hud.UntilPageEnds})%For a page."
              "None." 「なし。」
              raw "%c(FUKI={Miller},3,{Hud.UntilMessageEnds})%For all that follows."
              "The end." 「おわり。」
            """);
        // One reading for each of the four texts and one after the scene. The second balloon
        // outlasts the turn to "The end.", the first does not outlast its page.
        foreach (int pictures in new[] { 2, 0, 2, 2, 0 })
        {
            Assert.Equal(pictures, Pictures(scene.Frames(100)));
            scene.Press("enter");
        }
    }

    /// <summary>
    /// As long as somebody has a request, NEW hangs over him, in a saved game, too. Who is talked to thinks of nothing else, and no scene ends for it.
    /// </summary>
    [Fact]
    public void Whoever_has_a_request_thinks_of_it()
    {
        using var play = Play.OnField("""
            ############
            #@.........#
            ############
            person miller 5 yard 4,1
            thing hiding 0 yard 8,1 greets
            """, """
            miller is man
            miller thinks new if quest 82 unknown
            on talk miller if quest 82 running
              miller thinks dots
              miller "Well?" 「どうだ？」
              quest 82 solved
            on talk miller
              miller "Would you?" 「たのめるか？」
              quest 82 starts
            on talk hiding
              "Somebody." 「だれかいる」
            """);
        Assert.Equal(2, Pictures(play));
        Assert.Equal(2, Pictures(play.SaveAndGoOn()));
        // WalkTo leaves open which way he looks, so one press turns him towards the miller before
        // he is spoken to.
        play.WalkTo(3, 1).Press("right", 1).Press("enter").Frames(20);
        Assert.Equal(0, Pictures(play));
        // The talk has started quest 82, so "unknown" no longer holds and NEW stays away after the
        // scene.
        Assert.Equal(0, Pictures(play.PastScenes().Frames(20)));
        play.Press("enter").Frames(20);
        // Now the quest is running, so the first of the two talks is played, and the dots are its
        // own.
        Assert.Equal(2, Pictures(play));
    }

    [Fact]
    public void Who_sleeps_wakes_up_when_somebody_talks_to_him()
    {
        using var play = Play.OnField("""
            ############
            #@.........#
            ############
            person miller 5 yard 4,1 thinks asleep
            """, """
            miller is man
            on talk miller
              miller "Well?" 「どうだ？」
            """);
        Assert.True(play.game.hud.Sleeps(Miller));
        play.WalkTo(3, 1).Press("right", 1).Press("enter").Frames(20);
        Assert.False(play.game.hud.Sleeps(Miller));
    }

    [Fact]
    public void Who_hides_gives_himself_away()
    {
        using var play = Play.OnField("""
            ############
            #@.........#
            ############
            thing hiding 0 yard 6,1 greets
            """, """
            on talk hiding
              hero thinks surprise
              "Somebody." 「だれかいる」
            """);
        Assert.Equal(0, Pictures(play.WalkTo(4, 1).Frames(20)));
        // At 4,1 he was two cells away and nothing showed; it takes the cell next to the thing.
        Assert.Equal(2, Pictures(play.WalkTo(5, 1).Frames(20)));
        play.Press("right", 1).Press("enter").Frames(20);
        Assert.Equal(2, Pictures(play));                // the hero's own
        // His surprise has run out, but the scene is still open, and until it ends the thing does
        // not greet.
        Assert.Equal(0, Pictures(play.Frames(60)));
        Assert.Equal(2, Pictures(play.PastScenes().Frames(20)));
    }

    [Fact]
    public void Some_notice_the_hero_and_some_think_of_what_a_script_says()
    {
        using Play play = Field();
        FieldCharacter miller = play.app.gchr[Miller];
        miller.eve = 2;
        Assert.Equal(0, Pictures(play.Frames()));
        play.app.scr_hensu[60] = 24;
        // The variable is looked at while the field runs: the next frame has both pictures,
        // without the opening that ShowBalloon has.
        Assert.Equal(2, Pictures(play.Frames()));
        (miller.eve, miller.flg) = (0, miller.flg | CharacterMark.Greets);
        Assert.Equal(0, Pictures(play.Frames(20)));
        play.Press("right", 12).Frames(20);
        Assert.Equal(2, Pictures(play));
        play.Press("left", 12).Frames(2);
        // Two frames after he has walked off it is gone, while coming near was given 20.
        Assert.Equal(0, Pictures(play));
    }
}
