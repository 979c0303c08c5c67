namespace Tollmire.Tests.Phases;

/// <summary>The story itself, played through the game's fingers and keys from "New Game" on. Other languages, seeds and difficulties: "journey", see Program.cs.</summary>
public class TravellerTests
{
    [Fact]
    public void A_player_gets_through_the_whole_story_to_both_endings() =>
        Assert.EndsWith("The End\n", Travel("en", 1, last: 99));

    [Fact]
    public void The_first_chapters_are_the_same_story_in_Japanese() =>
        Assert.Contains("\n11 ", Travel("ja", 2, last: 11));

    /// <summary>He stops with an exception where he cannot go on. His diary notes with "!" what must not happen.</summary>
    static string Travel(string language, int seed, int last)
    {
        using var play = new Play(language);
        var diary = new StringWriter { NewLine = "\n" };
        new Traveller(play, diary).Begin(seed).Follow(Chapter.All().TakeWhile(chapter => chapter.Number <= last));
        Assert.DoesNotContain("!", diary.ToString());
        return diary.ToString();
    }
}
