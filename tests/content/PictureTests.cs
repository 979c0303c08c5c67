/*
 * Builds small made-up pictures and their text tables in a temporary folder and checks which
 * sources the picture build refuses and what it writes. Picture and Text lay sources under
 * content/pictures, and Faults runs the build into data and returns its messages, so sources must
 * be in place before it is called. The packing test goes on to read the built sheet and cut table
 * back from data. One test works on the game's own pictures instead and only reads them.
 */
using Tollmire.Content;
using Tollmire.Content.Pictures;
using Tollmire.Data;
using Tollmire.Host;

namespace Tollmire.Tests.Building;

public sealed class PictureTests : IDisposable
{
    readonly TemporaryFolder folder = new();
    string root => folder.Path;

    public void Dispose() => folder.Dispose();

    /// <summary>
    /// Hides System.IO.Path within this class, which is why the framework's class is written out in
    /// full here.
    /// </summary>
    string Path(string name) => System.IO.Path.Combine(root, "content/pictures", name);

    /// <summary>
    /// Fills the whole picture with one colour, so that a test can tell by any pixel which picture
    /// it came from.
    /// </summary>
    void Picture(string name, int width, int height, uint colour = 0xFF0000FF)
    {
        Directory.CreateDirectory(System.IO.Path.GetDirectoryName(Path(name))!);
        var picture = new Pixels(width, height);
        for (int y = 0; y < height; y++)
            for (int x = 0; x < width; x++) picture[x, y] = colour;
        File.WriteAllBytes(Path(name), picture.ToPng());
    }

    void Text(string name, string text)
    {
        Directory.CreateDirectory(System.IO.Path.GetDirectoryName(Path(name))!);
        File.WriteAllText(Path(name), text);
    }

    /// <summary>
    /// Takes a new Builder for each call, so faults of an earlier run are not counted again.
    /// </summary>
    IReadOnlyList<string> Faults()
    {
        var builder = new Builder(root, root + "/data");
        builder.Run(new PictureFamily());
        return builder.Faults;
    }

    [Theory]
    [InlineData("set_005.png", "no picture at all", "set_005.png: error: this is no PNG file")]
    [InlineData("cuts.txt", "[a_ptn set_050]\n0: 0 0 214 134\n1: 10 0 214 134", "cuts.txt(3): error: cut 1 (10, 0, 214, 134) leaves set_050")]
    [InlineData("cuts.txt", "[a_ptn set_051]\n0: 0 0 1 1", "cuts.txt(1): error: there is no set_051.png")]
    [InlineData("cuts.txt", "[a_ptn]\n0: 0 0 1 1\n2: 0 0 1 1", "cuts.txt: error: a_ptn: cut 1 is missing")]
    [InlineData("cuts.txt", "[a_ptn]\n0-3: 0 0 1 1\n2: 0 0 1 1", "cuts.txt(3): error: cut 2 is given twice")]
    [InlineData("cuts.txt", "[a_ptn]\n0: 0 0 32768 1", "cuts.txt(2): error: a number is too large")]
    [InlineData("patterns/patterns.txt", "9999999999 8 8 dot", "patterns.txt(1): error: a number is too large")]
    [InlineData("cuts.txt", "[a_ptn]\n0: 0 0 1", "cuts.txt(2): error: a cut is written")]
    [InlineData("patterns/patterns.txt", "5 8 8 dot\n6 8 8 dash", "patterns.txt(2): error: there is no 006.png")]
    [InlineData("patterns/patterns.txt", "# dots\n5 8 9 dot", "patterns.txt(2): error: 005.png is 8 x 8, not 8 x 9")]
    [InlineData("patterns/patterns.txt", "4 8 8 at 0 0 dot", "005.png: error: no line of patterns.txt names this picture")]
    public void A_broken_source_is_refused(string file, string text, string fault)
    {
        Picture("set_050.png", 214, 134);
        Picture("patterns/005.png", 8, 8);
        Text("patterns/patterns.txt", "5 8 8 dot");
        // The base must build cleanly first, so that the one fault found later comes from the text
        // written next.
        Assert.Empty(Faults());
        // Adds a file or replaces one of the base. In the second case cut 1 runs from 10 to 10 +
        // 214 = 224, past the sheet's width of 214; in the sixth, 32768 is one more than a short
        // can hold.
        Text(file, text);
        Assert.Contains(fault, Assert.Single(Faults()));
    }

    /// <summary>What the tables of the game name, and what the program itself asks for.</summary>
    [Fact]
    public void A_missing_picture_is_missed()
    {
        string pictures = SourceTree.Root + "/content/pictures";
        string[] tables = NeededPictures.Tables(pictures), all = Directory.GetFiles(pictures, "*.png", SearchOption.AllDirectories);
        Assert.Empty(NeededPictures.Check(pictures, tables, all));
        // The three pictures are only left out of the list handed to Check; nothing is deleted
        // from the source tree.
        IEnumerable<string> others = all.Where(file => System.IO.Path.GetFileName(file) is not ("mon07p4.png" or "leaf.png" or "set_003.png"));
        var faults = Assert.Throws<AggregateException>(() => NeededPictures.Check(pictures, tables, others));
        string[] told = [.. faults.InnerExceptions.Select(fault => $"{fault}")];
        // set_003.png is reported against the picture folder, the other two against the line of
        // the table that names them. The patterns below accept any line number, so the tables may
        // grow.
        Assert.Contains($"{pictures}: error: the picture set_003.png is missing, and the game needs it", told);
        Assert.Contains(told, fault => System.Text.RegularExpressions.Regex.IsMatch(fault,
            @"^src/game/data/monsters\.txt\(\d+\): error: its picture mon07p4\.png is missing"));
        Assert.Contains(told, fault => System.Text.RegularExpressions.Regex.IsMatch(fault,
            @"^src/game/data/battlefields\.txt\(\d+\): error: its picture leaf\.png is missing"));
    }

    /// <summary>The game would show nothing in its place.</summary>
    [Theory]
    [InlineData(0.5, "the picture breaks off")]
    [InlineData(0, "this file is empty")]
    public void A_picture_that_was_cut_is_refused(double share, string fault)
    {
        Picture("battle/cha00_a.png", 320, 160);
        byte[] whole = File.ReadAllBytes(Path("battle/cha00_a.png"));
        // A share of 0.5 keeps the first half of the bytes, and 0 leaves a file of no length,
        // which has its own message.
        File.WriteAllBytes(Path("battle/cha00_a.png"), whole[..(int)(share * whole.Length)]);
        Assert.EndsWith($"cha00_a.png: error: {fault}", Assert.Single(Faults()));
    }

    [Fact]
    public void A_picture_of_the_wrong_size_is_refused()
    {
        Picture("tiles/m_map_png.png", 256, 240);
        // Four cells of 24 would make 96 x 24, so a width of 100 fits no strip.
        Picture("mon03p1.png", 100, 24);
        // The order counts too: the monster's fault comes before that of the tile sheet, though it
        // was written second. Adding 7 skips "error: " itself and leaves the bare message.
        Assert.Equal(["a monster is a strip of four square cells of 24, 32, 64 or 128, not 100 x 24", "a tile sheet is 256 x 256, not 256 x 240"],
            Faults().Select(f => f[(f.IndexOf("error: ") + 7)..]));
    }

    [Fact]
    public void Packed_patterns_lie_where_their_list_says_and_never_on_each_other()
    {
        // Widths run from 30 to 79 and heights from 10 to 49. The colour n + 1 differs for each
        // picture, so an overlap would show as a wrong pixel.
        for (int n = 0; n < 60; n++) Picture($"patterns/{n:D3}.png", 30 + 7 * n % 50, 10 + 11 * n % 40, 0xFF000000 | (uint)(n + 1));
        // The sizes repeat the formulas above and must change with them, or the build reports a
        // mismatch. Only picture 7 is given a fixed place.
        Text("patterns/patterns.txt",
            string.Join('\n', Enumerable.Range(0, 60).Select(n => $"{n} {30 + 7 * n % 50} {10 + 11 * n % 40}{(n == 7 ? " at 100 20" : "")} dot")));
        Assert.Empty(Faults());

        // Four numbers to a cut: x, y, width and height. Cut 7 therefore starts at 4 * 7 = 28, and
        // its first two numbers must be the 100 and 20 from the list.
        var cuts = new short[4 * 262];
        CutTable.Read(new AssetFolder(root + "/data"), "sys00_ptn", cuts);
        Assert.Equal([100, 20], cuts[28..30]);
        var sheet = Pixels.Read(root + "/data/set_006.png");
        for (int n = 0; n < 60; n++)
            for (int y = 0; y < cuts[4 * n + 3]; y++)
                for (int x = 0; x < cuts[4 * n + 2]; x++)
                    Assert.Equal(0xFF000000 | (uint)(n + 1), sheet[cuts[4 * n] + x, cuts[4 * n + 1] + y]);
    }
}
