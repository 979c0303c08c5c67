using Tollmire.Host;
using Tollmire.Host.Desktop;
using Tollmire.Host.Headless;

namespace Tollmire.Tests.Platform;

/// <summary>Letters come out of files that the game did not write.</summary>
public sealed class FontTests
{
    const string Family = "BIZUDGothic";

    /// <summary>Four bytes anywhere, most of them where the file tells what lies where. The game's own font is refused then, or every letter can be drawn.</summary>
    [Fact]
    public void A_damaged_font_never_ends_the_program()
    {
        var assets = new AssetFolder(AssetFolder.Find());
        byte[] whole = assets.Read(Family + ".ttf")!;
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
            var files = new ChangedFiles(assets) { [Family + ".ttf"] = bytes };
            FontFile font = FontFile.Find(Family, files, machine)!;
            foreach (char letter in "Ag1目漢。")
                if (font.Measure(letter, 24) is { } glyph) font.Draw(letter, 24, covers, 64, glyph);
        }
        Assert.InRange(refused, 500, 600);
        foreach (int length in (int[])[0, 3, 11, 12, 100, whole.Length / 2, whole.Length - 1]) Assert.False(FontTables.AreWhole(whole.AsSpan(0, length)));
    }
}
