/*
 * Takes the width limit out of .editorconfig and lists, as file and line number, the lines under
 * src and tests that exceed it.
 */
namespace Tollmire.Tests;

public sealed class SourceTests
{
    /// <summary>The build doesn't see to this rule of .editorconfig by itself.</summary>
    [Fact]
    public void No_line_of_code_is_wider_than_the_rules_allow()
    {
        // Single throws unless exactly one line begins with this key.
        string rule = File.ReadLines(SourceTree.Root + "/.editorconfig").Single(line => line.StartsWith("max_line_length"));
        int widest = int.Parse(rule.Split('=')[1]);
        Assert.Empty(from folder in (string[])["src", "tests"]
            from file in Directory.GetFiles($"{SourceTree.Root}/{folder}", "*.cs", SearchOption.AllDirectories)
            from line in File.ReadLines(file).Index()
            where line.Item.Length > widest select $"{file}({line.Index + 1})");
    }
}
