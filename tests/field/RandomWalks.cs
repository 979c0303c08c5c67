namespace Tollmire.Tests.Field;

/// <summary>Whatever hands do on the field, in scenes, on belts, while a map is read and the window changes: the player can play on.</summary>
public sealed class RandomWalks
{
    const int Minute = 60 * 30;

    /// <summary>
    /// An hour with a finger, on maps of every kind. "dotnet run --project tests -c Release -- restless finger 1 60 v20=55" plays it on each map.
    /// </summary>
    [Theory]
    [InlineData(Hands.Finger, 1, "v20=55", 20)]
    [InlineData(Hands.Finger, 0, "v20=190", 15)]
    [InlineData(Hands.Finger, 25, "v20=190", 15)]
    [InlineData(Hands.Finger, 19, "", 10)]
    [InlineData(Hands.Keys, 29, "v20=190", 10)]
    [InlineData(Hands.Keys, 18, "v20=192", 10)]
    [InlineData(Hands.Gamepad, 14, "v20=115", 10)]
    [InlineData(Hands.Gamepad, 0, "v20=185", 10)]
    [InlineData(Hands.Finger, 25, "v20=175", 5, "strong 2,4")]
    [InlineData(Hands.Keys, 27, "v20=175", 5, "long 2,7")]
    [InlineData(Hands.Gamepad, 13, "v20=88", 5, "siding 3,6")]
    [InlineData(Hands.Finger, 15, "v20=122", 5, "choir 17,8")]
    [InlineData(Hands.Finger, 0, "v20=195 f65=1", 5, "world 117,131")]
    public void Nobody_is_locked_in(Hands hands, int map, string moment, int minutes, string at = "")
    {
        using var play = Play.OnMap(map, at, moment);
        var player = new RestlessPlayer(play, hands, seed: map);
        for (int i = 0; i < minutes; i++)
        {
            player.Fidget(Minute);
            player.PlayOn();
        }
    }
}
