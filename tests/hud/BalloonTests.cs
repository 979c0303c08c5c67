namespace Tollmire.Tests.Interface;

public sealed class BalloonTests
{
    const int Miller = 3;

    static Play Field() => Play.OnField("""
        ############
        #@.........#
        ############
        person miller 5 yard 4,1
        """);

    /// <summary>Balloons have a size that no other picture of the field has.</summary>
    static int Pictures(Play play) => play.host.Graphics.Layers.Sum(layer =>
    {
        int at = 0, count = 0;
        foreach (var run in layer.Runs)
            for (int i = 0; i < run.Quads; i++, at += 4)
            {
                var (from, to) = (layer.Corners[at], layer.Corners[at + 2]);
                if (Math.Abs(to.X - from.X) == 64 && Math.Abs(to.Y - from.Y) == 44) count++;
            }
        return count;
    });

    /// <summary>It opens without its picture, and shows that from the fourth frame on.</summary>
    [Fact]
    public void A_balloon_lasts_for_its_time_its_page_or_its_message()
    {
        using Play play = Field();
        play.game.hud.ShowBalloon(Miller, 1, 30);
        Assert.Equal([1, 2, 2, 0], new[] { 1, 9, 20, 1 }.Select(frames => Pictures(play.Frames(frames))));
        foreach (int until in new[] { Hud.UntilPageEnds, Hud.UntilMessageEnds })
        {
            play.game.hud.ShowBalloon(Miller, 3, until);
            Assert.Equal(2, Pictures(play.Frames(200)));
            play.game.hud.fukidasi_ctrl(until);
            Assert.Equal(0, Pictures(play.Frames()));
        }
    }

    [Fact]
    public void Some_notice_the_hero_and_some_think_of_what_a_script_says()
    {
        using Play play = Field();
        FieldCharacter miller = play.app.gchr[Miller];
        miller.eve = 2;
        Assert.Equal(0, Pictures(play.Frames()));
        play.app.scr_hensu[60] = 24;
        Assert.Equal(2, Pictures(play.Frames()));
        (miller.eve, miller.flg) = (0, miller.flg | CharacterMark.Greets);
        Assert.Equal(0, Pictures(play.Frames(20)));
        play.Press("right", 12).Frames(20);
        Assert.Equal(2, Pictures(play));
        play.Press("left", 12).Frames(2);
        Assert.Equal(0, Pictures(play));
    }
}
