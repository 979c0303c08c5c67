using System.Reflection;
using System.Text.RegularExpressions;

namespace Tollmire.Tests.Battle;

public class RoomTests
{
    /// <summary>Whoever wonders what has changed such a value need not look further than its folder.</summary>
    [Theory]
    [InlineData("flow")]
    [InlineData("rules")]
    [InlineData("view")]
    public void What_stands_with_a_room_of_the_battle_is_written_by_that_room_alone(string room)
    {
        const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        string game = Path.GetFullPath(SourceTree.Root + "/src/game"), folder = Path.Combine(game, "battle", room);
        string state = TextOf(Directory.GetFiles(folder, "Fight.*.cs", SearchOption.AllDirectories));
        string others = TextOf(Directory.GetFiles(game, "*.cs", SearchOption.AllDirectories).Where(file => !file.StartsWith(folder, StringComparison.Ordinal)));
        string[] values =
        [
            .. from field in (FieldInfo[])[.. typeof(Fight).GetFields(Own), .. typeof(Turn).GetFields(Own)]
               where Regex.IsMatch(state, $@"^    (public|internal) .*\b{field.Name}( =|,|;)", RegexOptions.Multiline)
               select field.Name,
        ];
        Assert.NotEmpty(values);
        // It is followed by = or ++, or is one of several that get their values together.
        Assert.DoesNotContain(values, value => Regex.IsMatch(others, $@"\b(fight|turn)\.{value}(\[[^]=;]*\])?((, [^=;]*)?\) = | [-+*/%&|^?]*= |\+\+|--)"));
    }

    static string TextOf(IEnumerable<string> files) => string.Concat(files.Select(File.ReadAllText));
}
