/*
 * Holds the constants of SavedGame against the rows of saved.txt by reflection, and searches the
 * game's sources for places addressed by a bare number. Both collect the offenders and expect
 * none, so a failure lists them.
 */
using System.Reflection;
using System.Text.RegularExpressions;
using Tollmire.Data;

namespace Tollmire.Tests.App;

/// <summary>saved.txt is the map of the saved game, and the code uses its names.</summary>
public partial class SavedPlacesTests
{
    readonly List<TableText.Row> rows = TableText.Read("saved.txt");

    [Fact]
    public void Code_and_scripts_call_each_place_by_the_same_name()
    {
        // A row "a-b" in the section "flags" becomes flg_a_b; in any other section it becomes
        // hensu_a_b.
        static string NameInCode(TableText.Row row) => (row.Section == "flags" ? "flg_" : "hensu_") + row.Cell("name").ToString().Replace('-', '_');

        // Two rows that give the same name make ToDictionary throw.
        var named = rows.ToDictionary(NameInCode, row => row.Int("no"));
        var wrong = from field in typeof(SavedGame).GetFields(BindingFlags.Public | BindingFlags.Static)
                    where field.Name is not (nameof(SavedGame.VariableCount) or nameof(SavedGame.FlagCount))
                    where !named.TryGetValue(field.Name, out int place) || place != (int)field.GetRawConstantValue()!
                    select field.Name;
        Assert.Empty(wrong);
    }

    /// <summary>Whoever looks for a place finds everybody who uses it.</summary>
    [Fact]
    public void No_place_is_called_by_its_number()
    {
        var bare = from file in Directory.EnumerateFiles($"{SourceTree.Root}/src/game", "*.cs", SearchOption.AllDirectories)
                   from line in File.ReadLines(file).Index()
                   where Bare().IsMatch(line.Item)
                   select $"{Path.GetFileName(file)}({line.Index + 1}): {line.Item.Trim()}";
        Assert.Empty(bare);
    }

    /// <summary>
    /// Finds flags[12] but not flags[place], since a digit must follow the bracket.
    /// </summary>
    [GeneratedRegex(@"\b(hensu|flags|scr_flg)\[\d")] private static partial Regex Bare();
}
