namespace Tollmire.Tests.Phases;

/// <summary>
/// The story itself, played through the game's fingers and keys from "New Game" on. Other languages, seeds and difficulties: "journey", see Program.cs.
/// </summary>
[Trait("Category", "Story")]
public class TravellerTests
{
    [Fact]
    public void A_player_gets_through_the_whole_story_to_both_endings()
    {
        var diary = new StringWriter { NewLine = "\n" };
        try { Travel("en", 1, last: 99, diary); }
        finally { File.WriteAllText(SourceTree.Root + "/artifacts/diary.txt", diary.ToString()); }      // ./test prints it
        Assert.EndsWith("The End\n", diary.ToString());
    }

    [Fact]
    public void The_first_chapters_are_the_same_story_in_Japanese()
    {
        var diary = new StringWriter { NewLine = "\n" };
        Travel("ja", 2, last: 11, diary);
        Assert.Contains("\n11 ", diary.ToString());
    }

    /// <summary>Nobody can flee from it, and a second try meets the same enemies.</summary>
    [Fact]
    public void The_first_fight_can_be_won_on_Expert()
    {
        const int Expert = 3;
        for (int seed = 1; seed <= 4; seed++)
        {
            using var play = new Play();
            new Traveller(play, TextWriter.Null).Begin(seed, Expert).Follow(Chapter.All().Take(1));
        }
    }

    /// <summary>He stops with an exception where he cannot go on. His diary notes with "!" what must not happen.</summary>
    static void Travel(string language, int seed, int last, StringWriter diary)
    {
        using var play = new Play(language);
        new Traveller(play, diary).Begin(seed).Follow(Chapter.All().TakeWhile(chapter => chapter.Number <= last));
        Assert.DoesNotContain("!", diary.ToString());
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
        play.ToTitle().Tap(ContinueX, ContinueY).Until(() => play.Phase == game_phase_field);
        Assert.Equal((Shrine, SolvedQuest), (play.app.scr_hensu[SavedGame.hensu_map], play.app.scr_flg[LastQuest]));
    }

    /// <summary>Each from its moment in the story, with what the quest log promises: see quests.txt.</summary>
    [Theory]
    [MemberData(nameof(Quests))]
    public void A_side_quest_can_be_solved(int number, string language)
    {
        using var play = new Play(language);
        var diary = new StringWriter();
        Chapter quest = Chapter.Quests().Single(quest => quest.Quest == number);
        Traveller traveller = new Traveller(play, diary).BeginAt(quest.Number + 1, seed: 1);
        traveller.Follow([.. Chapter.All().Where(chapter => chapter.Number >= traveller.Next && chapter.Number <= quest.Number), quest]);
        Assert.DoesNotContain("!", diary.ToString());
    }

    public static TheoryData<int, string> Quests()
    {
        var all = new TheoryData<int, string>();
        foreach (Chapter quest in Chapter.Quests()) all.Add(quest.Quest, quest.Quest % 2 == 0 ? "en" : "ja");
        return all;
    }
}
