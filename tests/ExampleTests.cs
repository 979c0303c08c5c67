/*
 * Holds ARCHITECTURE.md to code that runs: one test looks for its csharp blocks in the source text
 * of these tests and of the greeting screen, while the others drive the game through Play and
 * check the texts seen, the phase or the menu.
 */
using System.Text.RegularExpressions;
using Tollmire.Menu;

namespace Tollmire.Tests;

/// <summary>The examples of ARCHITECTURE.md. Its screen has a file of its own, menu/GreetingScreen.cs.</summary>
public class ExampleTests
{
    /// <summary>Whoever changes an example changes it in both places.</summary>
    [Fact]
    public void The_tour_has_the_very_lines_that_run_here()
    {
        // Trimmed lines match at any indentation, but a line added in the midst of a quoted
        // example, even a comment or a blank one, breaks the match.
        static string Lines(string file) => string.Join('\n', File.ReadLines(Path.Combine(SourceTree.Root, file)).Select(line => line.Trim()));

        string run = Lines("tests/ExampleTests.cs") + Lines("tests/menu/GreetingScreen.cs");
        MatchCollection examples = Regex.Matches(Lines("ARCHITECTURE.md"), "```csharp\n(.+?)\n```", RegexOptions.Singleline);
        // With no block found, the loop would check nothing and the test would pass.
        Assert.NotEmpty(examples);
        foreach (Match example in examples) Assert.Contains(example.Groups[1].Value, run);
    }

    [Fact]
    public void The_first_test_reads_the_title_and_opens_the_options()
    {
        using var play = new Play(language: "en").ToTitle();
        Assert.Contains("New Game", play.Seen);
        play.Tap(470, 392).Frames(5);
        Assert.Contains("Music Volume", play.Seen);
    }

    [Fact]
    public void A_play_begins_in_a_town_on_a_drawn_field_or_in_a_fight()
    {
        using var town = Play.OnMap(1, "world", "v20=55");
        using var yard = Play.OnField("""
            #####
            #@.~#
            #####
            """);
        using var fight = new Play().Battle(group: 0, seed: 1, level: 5);

        Assert.Equal((game_phase_field, game_phase_field), (town.Phase, yard.Phase));
        fight.Until(() => fight.Phase == game_phase_battle);
    }

    /// <summary>
    /// The first tap leaves the greeting's text on the screen; the second, 60 lower, leaves no menu
    /// on top.
    /// </summary>
    [Fact]
    public void The_greeting_is_repeated_until_one_closes_it()
    {
        using Play play = new Play().ToTitle().ToMap(1);
        play.game.menu.add_menu(new GreetingScreen(play.game));
        play.Frames(5).Tap(360, 284).Frames(5);
        Assert.Contains("Welcome!", play.Seen);
        play.Tap(360, 344).Frames(5);
        Assert.Null(play.game.menu.Top);
    }
}
