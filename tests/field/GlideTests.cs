using Tollmire.Host;

namespace Tollmire.Tests.Field;

public sealed class GlideTests
{
    const int Step = 16, Cell = 64;

    static Play Corridor(string things = "") =>
        Play.OnField($"{new string('#', 40)}\n#{new string('.', 18)}@{new string('.', 19)}#\n{new string('#', 40)}\n{things}");

    /// <summary>While the hero walks the ground passes by below him, and half-way between two steps the window shows it there. All else stands.</summary>
    [Fact]
    public void Only_what_moves_on_the_field_is_seen_half_way()
    {
        using Play play = Corridor();
        Assert.Equal([0], Ways(play.Frames(30), 0));
        play.host.Controls.Down("right");
        play.Frames(6);
        Assert.Equal([-Step, 0], Ways(play, 0));
        for (int layer = 1; layer < play.host.Graphics.Layers.Count; layer++) Assert.DoesNotContain(-Step, Ways(play, layer));

        float left = 0, right = 0;
        foreach (Vertex corner in play.host.Graphics.Layers[0].Corners)
            (left, right) = (Math.Min(left, corner.X - corner.MovedX / 2), Math.Max(right, corner.X - corner.MovedX / 2));
        Assert.True(left <= 0 && right >= play.game.sys.screen_width);      // the ground reaches both edges there, too
    }

    /// <summary>Whoever the hero leaves behind is cut off where the picture ends, and half-way it ends further on.</summary>
    [Fact]
    public void Nobody_is_cut_off_before_the_edge()
    {
        using Play play = Corridor("person miller 5 yard 15,1");
        play.Frames(30).host.Controls.Down("right");
        var cut = new List<float>();
        for (int frame = 0; frame < 30; frame++)
            foreach (var (picture, corners) in play.Frames().host.Graphics.Quads)
                if (picture == "set_002" && corners[1].X - corners[0].X < Cell) cut.Add(corners[0].X - corners[0].MovedX / 2);
        Assert.NotEmpty(cut);
        Assert.All(cut, left => Assert.InRange(left, -Cell, 0));
    }

    /// <summary>Whoever is put down elsewhere is there at once: an airship that somebody boards doesn't come towards him.</summary>
    [Fact]
    public void Nobody_glides_who_did_not_go()
    {
        using Play play = Corridor("person miller 5 yard 17,1");
        FieldCharacter miller = play.Frames(30).app.gchr.First(chr => chr is { IsPresent: true, image_num: 5 });
        Tollmire.Field.Chars.FieldCharacters.PutDown(miller, miller.x - Cell, miller.y, miller.muki);
        Assert.Equal([0], Ways(play.Frames(), 0));
        play.game.map.ShowViews(0, 0);
        play.Frames(10).host.Controls.Down("right");
        Assert.Equal([0], Ways(play.Frames(6), 0));         // of two views neither glides into the other one
    }

    /// <summary>There are two pictures for each step where there is time for both, and thirty steps a second in any case.</summary>
    [Theory]
    [InlineData(0, 60)]
    [InlineData(0.010, 60)]
    [InlineData(0.020, 30)]
    public void Steps_do_not_wait_for_pictures(double pictureTakes, int pictures)
    {
        using Play play = Corridor();
        play.host.PictureTakes = pictureTakes;
        play.Frames(30).host.Controls.Down("right");
        play.Frames(5);
        var (begin, before) = (play.host.Clock.Seconds, play.host.Pictures);
        play.Frames(30);
        Assert.InRange(play.host.Clock.Seconds - begin, 0.98, 1.02);
        Assert.Equal(pictures, play.host.Pictures - before);
    }

    [Fact]
    public void Sparks_alone_are_not_worth_a_second_picture()
    {
        using var play = Play.OnMap(14, "f1 20,8", "v20=98");
        int before = play.Frames(30).host.Pictures;
        play.Frames(30);
        Assert.Equal(30, play.host.Pictures - before);
        Assert.NotEqual([0], Ways(play, 0));
    }

    static float[] Ways(Play play, int layer)
    {
        var ways = new SortedSet<float>();
        foreach (Vertex corner in play.host.Graphics.Layers[layer].Corners) ways.Add(corner.MovedX);
        return [.. ways];
    }
}
