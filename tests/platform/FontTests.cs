using Tollmire.Host;
using Tollmire.Host.Desktop;
using Tollmire.Host.Headless;

namespace Tollmire.Tests.Platform;

/// <summary>Letters come out of files that the game did not write.</summary>
public sealed class FontTests
{
    /// <summary>
    /// Four bytes anywhere, most of them where the file tells what lies where. The game's own font is refused then, or every letter can be drawn.
    /// </summary>
    [Theory]
    [InlineData(Typeface.Latin)]
    [InlineData(Typeface.Other)]
    public void A_damaged_font_never_ends_the_program(string name)
    {
        var assets = new AssetFolder(AssetFolder.Find());
        byte[] whole = assets.Read(name + ".ttf")!;
        Assert.True(FontTables.AreWhole(whole));
        int tables = 12 + 16 * whole[5], refused = 0;
        var random = new Random(4);
        byte[] covers = new byte[64 * 64];
        var machine = new HeadlessHost(AssetFolder.Find(), null, "en").Machine;
        for (int turn = 0; turn < 600; turn++)
        {
            byte[] bytes = [.. whole];
            int at = turn < 400 ? turn % (tables - 3) : random.Next(bytes.Length - 4);
            random.NextBytes(bytes.AsSpan(at, 4));
            if (!FontTables.AreWhole(bytes))
            {
                refused++;
                continue;
            }
            var files = new ChangedFiles(assets) { [name + ".ttf"] = bytes };
            var (latin, other) = FontFile.Find(files, machine);
            FontFile font = (name == Typeface.Latin ? latin : other)!;
            foreach (char letter in "Ag1目漢。")
                if (font.Measure(letter, 24) is { } glyph) font.Draw(letter, 24, covers, 64, glyph);
        }
        Assert.InRange(refused, 500, 600);
        foreach (int length in (int[])[0, 3, 11, 12, 100, whole.Length / 2, whole.Length - 8]) Assert.False(FontTables.AreWhole(whole.AsSpan(0, length)));
    }
}
