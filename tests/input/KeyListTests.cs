/*
 * Holds the README, the help and the names of buttons to the table of keys that the game reads.
 * One test compares the README's rows with the loaded lines, in order; the other changes a row and
 * looks for the change in input, help and caption.
 */
using Tollmire.Data;

namespace Tollmire.Tests.Input;

/// <summary>keys.txt is the one place where a key is changed.</summary>
public class KeyListTests
{
    [Fact]
    public void README_lists_the_keys_that_the_game_hears()
    {
        // Skips the heading and the rule under it. A row starts with a bar, so its first cell is
        // empty and cells 2 and 3 are the second and third columns.
        IEnumerable<string> list = File.ReadLines(SourceTree.Root + "/README.md").SkipWhile(line => !line.Contains("| Keyboard |")).Skip(2);
        var told = from line in list.TakeWhile(line => line.StartsWith('|'))
                   let cells = line.Split('|', StringSplitOptions.TrimEntries)
                   select (cells[2], cells[3]);
        Assert.Equal(new Screen().Game.data.Controls.Lines.Select(line => (line.Keys.En, line.Buttons.En)), told);
    }

    [Fact]
    public void Input_Help_and_the_names_of_buttons_follow_the_table()
    {
        string table = File.ReadAllText(SourceTree.Root + "/src/game/data/keys.txt"), row = table.Split('\n').First(line => line.StartsWith("  map "));
        // The row is changed just in the text handed to this screen; the file stays as it is. Then
        // x must do nothing and m must open the map.
        var screen = new Screen(keys: table.Replace(row, "map | n, m |")).Shows(() => { });
        GameData data = screen.Game.data;
        screen.Draws = () => screen.Input.icase_joy_act_req(Setting.FirstAction + 3);
        Assert.Equal((0, _KEY_DIR_SOFT2), (screen.Step().Press("x").Input.joyTrg, screen.Press("m").Input.joyTrg));
        Assert.Contains(data.help[0].En, line => line.Contains("World map") && line.Contains("N or M"));
        Assert.Contains(data.help[0].Ja, line => line.Contains("※Nは、会話では"));
        Assert.Equal("World Map [N]", data.Controls.Named(new("World Map"), Tollmire.Input.Control.Map).En);
    }
}
