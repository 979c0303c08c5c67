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

    /// <summary>On foot, out of the air, in the rooms that the clock of Hilburow turns, and behind doors that ask for a hero.</summary>
    [Theory]
    [InlineData(36, 37)]
    [InlineData(67, 68)]
    [InlineData(77, 77)]
    [InlineData(84, 85)]
    public void The_journey_can_begin_with_any_chapter(int first, int last)
    {
        const int Strong = 90;
        using var play = new Play();
        var diary = new StringWriter();
        Traveller traveller = new Traveller(play, diary).BeginAt(first, seed: 1, Strong);
        traveller.Follow(Chapter.All().Where(chapter => chapter.Number >= traveller.Next && chapter.Number <= last));
        Assert.DoesNotContain("!", diary.ToString());
    }

    [Fact]
    public void After_the_last_line_the_title_leads_back_to_the_table()
    {
        const int ContinueX = 104, ContinueY = 324, Shrine = 19, LastQuest = 449, SolvedQuest = 2;
        using var play = new Play();
        Traveller traveller = new Traveller(play, TextWriter.Null).BeginAt(85, seed: 1, level: 90);
        traveller.Follow(Chapter.All().Where(chapter => chapter.Number >= traveller.Next));
        play.ToTitle().Tap(ContinueX, ContinueY).Until(() => play.app.gamPha == game_phase_field);
        Assert.Equal((Shrine, SolvedQuest), (play.app.scr_hensu[SavedGame.hensu_map], play.app.scr_flg[LastQuest]));
    }
}
