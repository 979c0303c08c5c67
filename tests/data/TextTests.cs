using SkiaSharp;
using Tollmire.Data;
using Tollmire.Host;

namespace Tollmire.Tests.Data;

public class TextTests
{
    public static TheoryData<string> Files => [.. TextRules.Files.Keys];

    static List<string> Problems(string file, string text)
    {
        var check = new Check(file, text);
        TextRules.Files[file](check);
        return check.Problems;
    }

    [Theory, MemberData(nameof(Files))]
    public void Every_text_keeps_its_rules(string file)
    {
        List<string> problems = Problems(file, Check.Source(file));
        Assert.True(problems.Count == 0, string.Join('\n', problems));
    }

    /// <summary>One slip of the pen for each rule, in a file that is otherwise right, and what the rule says to it.</summary>
    [Theory]
    [InlineData("people.txt", "27 | \"国王\"  ", "27 | \"\"  ", "everybody up to 104")]
    [InlineData("party.txt", "\"ソレル\"", "\"空豆\"", "name input")]
    [InlineData("places.txt", "30 | \"\"", "30 | \"沼\"", "have no name")]
    [InlineData("places.txt", "\"Marone Cave\"", "\"\"", "missing in one language")]
    [InlineData("items.txt", "115 | \"けいこ", " 70 | \"けいこ", "[equipment] has no number 70")]
    [InlineData("items.txt", "\"Normal attacks may cause paralysis.\"", "\"Normal attacks sometimes cause paralysis.\"", "reaches the figure")]
    [InlineData("items.txt", "\"味方１人のＨＰを１００回復する。\"", "\"\"", "first line of the description")]
    [InlineData("items.txt", "\"味方１人のＨＰを１００", "\"%P00のＨＰを１００", "would become a name")]
    [InlineData("items.txt", " 1 | \"中級", " 0 | \"中級", "out of order")]
    [InlineData("items.txt", "\"Low Potion\"", "\"Low Potion for Beginners\"", "longer than 21")]
    [InlineData("items.txt", "\"低級きずぐすり\"", "\"とても低級なきずぐすり\"", "wider than 8")]
    [InlineData("skills.txt", "\"Twin Edge\"", "\"\"", "the skill has no name")]
    [InlineData("skills.txt", "\"敵単体を どく にする。\"", "\"\"", "first line of the description")]
    [InlineData("skills.txt", "\"敵単体を どく", "\"敵単体を #どく", "would begin a number")]
    [InlineData("skills.txt", "54 | 324 |", "54 | 325 |", "out of order")]
    [InlineData("skills.txt", "投げるウホ。\" | \"　　　　　　　　　　　　　　　　　　　　いりょく　小　\"", "投げるウホ。\" | \"　　　　　　　　　　　　　　　　　　　　いりょく　中　\"", "different strengths")]
    [InlineData("skills.txt", "Causes poison.\" | \"\"", "Causes poison.\" | \"Strength: E\"", "only one language gives the strength")]
    [InlineData("skills.txt", "|  0 |  5 | 2 |  9 |", "|  0 | 101 | 2 |  9 |", "costs more")]
    [InlineData("skills.txt", "|  0 |  5 | 2 |  9 |", "|  0 |  5 | 2 |  8 |", "there is no kind 8")]
    [InlineData("skills.txt", "\"ファイア\"           | \"Fire\"                           |  0 |  5 | 2 |  0 |", "\"ファイア\" | \"Fire\" | 0 | 5 | 2 | 4 |", "there should be 68 skills of kind 0")]
    [InlineData("skills.txt", "|  0 |  5 | 2 |  9 |  0 |", "|  0 |  5 | 2 |  9 |  1 |", "there is no target 1")]
    [InlineData("skills.txt", "|  0 |  5 | 2 |  9 |  0 | 10 |", "|  0 |  5 | 2 |  9 |  0 | 15 |", "speed is")]
    [InlineData("skills.txt", "|     0 |   9 |  -1 |    2 |", "|     0 |   8 |  -1 |    2 |", "nobody knows the effects 8")]
    [InlineData("skills.txt", "|     0 |   9 |  -1 |    2 |", "|     0 |   9 |  -1 |  237 |", "no effect 237 to be shown")]
    [InlineData("skills.txt", "|  0 |  5 | 2 |  9 |", "|  0 |  5 | 1 |  9 |", "kind of magic differ")]
    [InlineData("skills.txt", "|  0 |  0 | 0 | 12 |  0 | 10 |  0 |    0 |", "|  0 |  0 | 0 | 11 |  0 | 10 |  0 |    0 |", "works by itself")]
    [InlineData("skills.txt", "| 19 |  0 | 10 |  0 |    1 |     1 |", "| 19 |  0 | 10 |  0 |    1 |    10 |", "no step 10")]
    [InlineData("skills.txt", "|   42 |   -1 |  -1 |  58 |", "|   42 |   -1 |  -1 |  57 |", "cannot be thrown")]
    [InlineData("skills.txt", "|     5 | 262 |  -1 |   79 |   61 |", "|     5 | 262 |  -1 |   79 |  115 |", "cannot be used up")]
    [InlineData("skills.txt", "\"敵単体に炎でダメージをあたえる。\" | \"　", "\"敵単体に炎でダメージをあたえる。\" | \"", "after 20 letters")]
    [InlineData("skills.txt", "burning fire.\" | \"Strength: E\"", "burning fire.\" | \"Strength: A\"", "different strengths")]
    [InlineData("skills.txt", "|  999 |   900 |", "|    3 |   900 |", "nobody learns this")]
    [InlineData("monsters.txt", "\"Mire Boar\"", "\"\"", "the monster has no name")]
    [InlineData("monsters.txt", "|   7 |   4 |  3 | 200 |", "|  23 |   4 |  3 | 200 |", "models go to 22")]
    [InlineData("monsters.txt", "| 200 |   6 |      6 |", "| 200 |   0 |      6 |", "no level 0")]
    [InlineData("monsters.txt", "| 200 |   6 |      6 |   1 |", "| 200 |   6 |      6 |  -1 |", "is negative")]
    [InlineData("monsters.txt", "| 200 |   6 |      6 |", "| 200 |   6 |      0 |", "no hit points")]
    [InlineData("monsters.txt", "|   55 |     5 |    21 |", "|  295 |     5 |    21 |", "nobody can drop item 295")]
    [InlineData("monsters.txt", "|    21 |     3 |", "|    21 |   222 |", "no skill set 222")]
    [InlineData("monsters.txt", "217 | \"にせ関守\"             | \"Sham Tollkeeper\"      |  21 |", "217 | \"にせ関守\"             | \"Sham Tollkeeper\"      |  20 |", "look like monster 3")]
    [InlineData("monsters.txt", "\"Wyrmvarg\"", "\"Wyrmvårg\"", "'å' in an English text")]
    [InlineData("monsters.txt", "|   7 |   4 |  3 | 200 |", "|   7 |   4 |  3 | 100 |", "more cells with 200 %")]
    [InlineData("monsters.txt", "|     8 |    40 |     1 |", "|     8 |    75 |     1 |", "no think kind 75")]
    [InlineData("monster_groups.txt", "30, -1, -1, -1, 1, 2, -1, -1 ", "30, -1, -1, -1, 1, 2, -1 ", "are not a group")]
    [InlineData("monster_groups.txt", "30, -1, -1, -1, 1, 2, -1, -1 ", "222, -1, -1, -1, 1, 2, -1, -1 ", "no such monster")]
    [InlineData("monster_groups.txt", "30, -1, -1, -1, 1, 2, -1, -1 ", "2, -1, -1, -1, 1, 2, -1, -1 ", "only comes in formations")]
    [InlineData("monster_groups.txt", "30, -1, -1, -1, 1, 2, -1, -1 ", "30, -1, -1, -1, 2, 1, -1, -1 ", "2 to 1 monsters")]
    [InlineData("monster_groups.txt", "30, -1, -1, -1, 1, 2, -1, -1 ", "30, -1, -1, -1, 1, 2, 30, 1 ", "nobody to come instead")]
    [InlineData("monster_groups.txt", "31, 93, -1, -1, 1, 2, 93, 1", "31, 93, -1, -1, 1, 2, 92, 1", "not in the group")]
    [InlineData("monster_groups.txt", "\"Slime, Red Slime\"", "\"Slime, Big Slime\"", "names are those of other")]
    [InlineData("monster_skills.txt", "| 364 | 390 | 389 |", "| 999 | 390 | 389 |", "a set begins with a skill")]
    [InlineData("monster_skills.txt", "| 364 | 390 | 389 |", "| 364 | 999 | 389 |", "a hole between")]
    [InlineData("monster_skills.txt", "\"Nailed Wyrmvarg\"", "\"Wyrmvarg\"", "it is used by Nailed Wyrmvarg")]
    [InlineData("monster_skills.txt", "| 364 | 390 |", "| 364 | 127 |", "no such skill")]
    [InlineData("thinking.txt", "0 / 0, 0, 8, 0, 0, 0 / -1", "0 / 0, 0, 8, 0, 0 / -1", "make a think kind")]
    [InlineData("thinking.txt", "0 / 11, 1, 107, 0, 354, 1 /", "0 / 3, 1, 107, 0, 354, 1 /", "nobody knows this condition")]
    [InlineData("thinking.txt", "/ 2, 8, 4, 0, 0, 0 /", "/ 2, 0, 4, 0, 0, 0 /", "multiple of 0")]
    [InlineData("thinking.txt", "0 / 11, 1, 107, 0, 354, 1 /", "0 / 11, 1, 107, 0, 354, 0 /", "a skill out of turn")]
    [InlineData("thinking.txt", "0 / 0, 0, 8, 0, 0, 0 / -1", "0 / 0, 0, 51, 0, 0, 0 / -1", "no action set 51")]
    [InlineData("thinking.txt", "0, 0, 8, 0, 0, 0 / -1", "4, 1, 8, 0, 0, 0 / -1", "last row must always hold")]
    [InlineData("events.txt", " 3 |  38 |", " 0 |  38 |", "the maps are out of order")]
    [InlineData("events.txt", " 0 |  39 |", " 0 |  40 |", "stands here twice")]
    [InlineData("events.txt", "flag 76 >= 5", "variable 25 >= 15", "the event above takes its place")]
    [InlineData("quests.txt", "\"村人%P07\"        |", "\"村人%P08\"        |", "another follower")]
    [InlineData("quests.txt", "\"村人の%P07が", "\"村人の%P19が", "%P names nobody")]
    [InlineData("quests.txt", "\"Hodge will join", "\"%P07 will join", "spell the names out")]
    [InlineData("quests.txt", "\"テントｘ2\"", "\"テソトｘ2\"", "no item \"テソト\"")]
    [InlineData("quests.txt", "\"05: A", "\"06: A", "this is chapter 05")]
    [InlineData("options.txt", "Stabilize/", "Stabilize for the sake of everybody/", "wider than its box")]
    [InlineData("prompts.txt", "\"Warp to {0}?\" ", " ", "both languages ask two lines")]
    [InlineData("prompts.txt", "\"Return to title\"", "", "one language has more answers")]
    [InlineData("prompts.txt", "\"Warp to {0}?\"", "\"Warp there?\"", "name is missing")]
    [InlineData("arena.txt", " 4 | \"今夜はシーフード\"", " 4 | \"今夜はカレー\"", "the same group is called")]
    [InlineData("team_effects.txt", "65 | 1 10 ", "65 | 1 15 ", "make no team")]
    [InlineData("team_effects.txt", "Magic skill damage dealt 25％", "Magic skill damage dealt 20％", "different shares")]
    [InlineData("opening.txt", " 4 | \"\"", " 4 | \"・\"", "other lines")]
    [InlineData("help_en.txt", "#010$33$ a", "#072$33$ a", "belongs to another chapter")]
    [InlineData("help_en.txt", "#004$10$@3", "#004@3$10$", "cannot be laid out")]
    [InlineData("help_en.txt", "#004$10$@3", "#004$410$@3", "reaches from 710")]
    [InlineData("staff_en.txt", "0 | \"　\"", "0 | \"\"", "one full-width space")]
    [InlineData("staff_en.txt", "4 | \"Tollmire\"", "4 | \"Tollmire Tollmire Tollmire Tollmire Tollmire Tollmire Tollmire Tollmire Tollmire Tollmire Tollmire Tollmire Tollmire Tollmire \"", "wider than the screen")]
    [InlineData("staff_en.txt", "4 | \"Tollmire\"\n", "", "155 rows instead of 156")]
    [InlineData("staff_en.txt", "4 | \"Tollmire\"", "5 | \"Tollmire\"", "color 5")]
    public void A_slip_is_found_and_told_with_its_line(string file, string right, string wrong, string reason)
    {
        string text = Check.Source(file);
        int at = text.IndexOf(right, StringComparison.Ordinal);
        Assert.True(at >= 0, $"{file} has no {right}");
        int line = text.AsSpan(0, at).Count('\n') + 1;

        List<string> problems = Problems(file, text[..at] + wrong + text[(at + right.Length)..]);

        Assert.Contains(problems, problem => problem.StartsWith($"{file}:{line}: ") && problem.Contains(reason));
    }

    [Fact]
    public void The_font_has_every_letter()
    {
        using var font = SKTypeface.FromFile(AssetFolder.Find() + "/DotGothic16.ttf");
        Assert.Equal("DotGothic16", font?.FamilyName);
        var missing = new SortedDictionary<char, string>();
        foreach (string file in typeof(GameData).Assembly.GetManifestResourceNames().Where(name => name.EndsWith(".txt")))
            foreach (char letter in Check.Source(file))
                if (letter >= ' ' && !font!.ContainsGlyph(letter)) missing.TryAdd(letter, file);
        Assert.Empty(missing);
    }
}
