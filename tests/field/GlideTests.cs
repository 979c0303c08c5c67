using Tollmire.Host;

namespace Tollmire.Tests.Field;

public sealed class GlideTests
{
    /// <summary>While the hero walks the ground passes by below him, and half-way between two steps the window shows it there. All else stands.</summary>
    [Fact]
    public void Only_what_moves_on_the_field_is_seen_half_way()
    {
        const int Step = 16;
        using var play = Play.OnField($"{new string('#', 40)}\n#{new string('.', 18)}@{new string('.', 19)}#\n{new string('#', 40)}");
        Assert.Equal([0], Ways(play.Frames(30), 0));
        play.host.Controls.Down("right");
        play.Frames(6);
        Assert.Equal([-Step, 0], Ways(play, 0));
        for (int layer = 1; layer < play.host.Graphics.Layers.Count; layer++) Assert.DoesNotContain(-Step, Ways(play, layer));
    }

    static float[] Ways(Play play, int layer)
    {
        var ways = new SortedSet<float>();
        foreach (Vertex corner in play.host.Graphics.Layers[layer].Corners) ways.Add(corner.MovedX);
        return [.. ways];
    }
}
