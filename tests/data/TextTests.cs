using SkiaSharp;
using Tollmire.Data;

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

    /// <summary>A slip of the pen in a file that is otherwise right, and what the rules say to it.</summary>
    [Theory]
    [InlineData("items.txt", "  1 | \"中級", "  2 | \"中級", "number 1 is expected")]
    [InlineData("items.txt", "\"Low Potion\"", "\"Low Potion for Beginners\"", "longer than 21")]
    [InlineData("items.txt", "\"低級きずぐすり\"", "\"とても低級なきずぐすり\"", "wider than 9")]
    [InlineData("people.txt", "\"ソレル\"", "\"空豆\"", "name input")]
    [InlineData("places.txt", "| 10 | \"マッ", "| 11 | \"マッ", "out of order")]
    [InlineData("skills.txt", "\"敵単体に炎でダメージをあたえる。\" | \"　", "\"敵単体に炎でダメージをあたえる。\" | \"", "after 20 letters")]
    [InlineData("skills.txt", "burning fire.\" | \"Strength: E\"", "burning fire.\" | \"Strength: A\"", "different strengths")]
    [InlineData("team_effects.txt", "Magic skill damage dealt 25％", "Magic skill damage dealt 20％", "different shares")]
    [InlineData("monsters.txt", "\"Wyrmvarg\"", "\"Wyrmvårg\"", "'å' in an English text")]
    [InlineData("monsters.txt", "|   7 |   4 |  3 | 200 |", "|   7 |   4 |  3 | 100 |", "more cells with 200 %")]
    [InlineData("monsters.txt", "|     8 |    40 |     1 |", "|     8 |    75 |     1 |", "no think kind 75")]
    [InlineData("skills.txt", "|  999 |   900 |", "|    3 |   900 |", "nobody learns this")]
    [InlineData("monster_groups.txt", "31, 93, -1, -1, 1, 2, 93, 1", "31, 93, -1, -1, 1, 2, 92, 1", "not in the group")]
    [InlineData("monster_groups.txt", "\"Slime, Red Slime\"", "\"Slime, Big Slime\"", "names are those of other")]
    [InlineData("monster_skills.txt", "| 364 | 390 |", "| 364 | 127 |", "no such skill")]
    [InlineData("thinking.txt", "0, 0, 8, 0, 0, 0 / -1", "4, 1, 8, 0, 0, 0 / -1", "last row must always hold")]
    [InlineData("events.txt", "flag 76 >= 5", "variable 25 >= 15", "the event above takes its place")]
    [InlineData("quests.txt", "\"テントｘ2\"", "\"テソトｘ2\"", "no item \"テソト\"")]
    [InlineData("quests.txt", "\"05: A", "\"06: A", "this is chapter 05")]
    [InlineData("prompts.txt", "\"Warp to {0}?\"", "\"Warp there?\"", "name is missing")]
    [InlineData("help_en.txt", "#004$10$@3", "#004@3$10$", "cannot be laid out")]
    [InlineData("help_en.txt", "#004$10$@3", "#004$410$@3", "reaches from 710")]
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
        using SKTypeface font = SKFontManager.Default.MatchFamily("DotGothic16");
        Assert.Equal("DotGothic16", font?.FamilyName);
        var missing = new SortedDictionary<char, string>();
        foreach (string file in typeof(GameData).Assembly.GetManifestResourceNames().Where(name => name.EndsWith(".txt")))
            foreach (char letter in Check.Source(file))
                if (letter >= ' ' && !font!.ContainsGlyph(letter)) missing.TryAdd(letter, file);
        Assert.Empty(missing);
    }
}
