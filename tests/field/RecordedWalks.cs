namespace Tollmire.Tests.Field;

/// <summary>What one does on the field, from the first room to the air: with each kind of hands alone, and in both languages.</summary>
public sealed class RecordedWalks
{
    /// <summary>Where and when each begins, what is done (see <see cref="Leader.Do"/>), and the place to which that must lead.</summary>
    static readonly (int Map, string At, string Moment, string Deeds, string End)[] walks =
    [
        (19, "", "", "use f1 3,12 | use f1 7,7 | go f1 14,6", "19 f1 14,6"),
        (0, "firwood", "v20=55", "go world 40,53", "1 city 20,40"),
        (1, "world", "v20=55", "use city 22,35 | use city 14,38 | use city 23,21 | go city 15,29", "1 inn 6,7"),
        (11, "world", "v20=20", "hold R D* R* D* R* L U* D* L* R U* R* | go f1 18,2 | hold D D D R* U* R D R* D* R* L | go f2 16,8", "11 f3 5,5"),
        (25, "world", "v20=190", "push hall 9,9 L | use hall 7,6 | push hall 9,9 L | push hall 11,9 L | go hall 13,3", "25 b1 3,11"),
        (0, "dunestrand", "v20=145", "use world 196,37 | go world 192,37 | leave world 197,37", "0 world 197,37"),
        (0, "hearken", "v20=190", "use world 163,42 | go world 158,44 | leave", "0 world 158,45"),
    ];

    [Theory]
    [InlineData(Hands.Finger, "ja")]
    [InlineData(Hands.Keys, "ja")]
    [InlineData(Hands.Gamepad, "ja")]
    [InlineData(Hands.Finger, "en")]
    [InlineData(Hands.Keys, "en")]
    [InlineData(Hands.Gamepad, "en")]
    public void All_hands_lead_to_the_same_places(Hands hands, string language)
    {
        using Play play = new Play(language).ToTitle();
        var leader = new Leader(play, hands);
        foreach (var (map, at, moment, deeds, end) in walks)
        {
            play.ToMap(map, at, moment);
            leader.Do(deeds);
            Assert.Equal(end, leader.Place);
        }
    }
}
