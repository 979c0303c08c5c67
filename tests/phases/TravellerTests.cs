namespace Tollmire.Tests.Phases;

/// <summary>The story itself, played through the game's fingers and keys from "New Game" on.</summary>
public class TravellerTests
{
    /// <summary>As far as takes seconds. "dotnet run --project tests -c Release -- journey" goes on from there.</summary>
    const int LastChapter = 11;

    [Theory]
    [InlineData("en", 1)]
    [InlineData("ja", 2)]
    public void A_player_gets_through_the_first_chapters(string language, int seed)
    {
        using var play = new Play(language);
        var diary = new StringWriter();
        new Traveller(play, diary).Begin(seed).Follow(Chapter.All().TakeWhile(chapter => chapter.Number <= LastChapter));
        Assert.Equal(45, play.app.scr_hensu[20]);
        Assert.DoesNotContain("!", diary.ToString());
    }
}
